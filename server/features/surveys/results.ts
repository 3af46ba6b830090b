import {
  candidateSurveyResults,
  surveyResult,
  surveysAnswer,
  surveysAnswerGridOption,
  surveysAnswerGridOptionAnswer,
  surveysFieldOption,
  userSurveyResults,
} from "#common/records/surveyResult.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf } from "../../engine/filters.ts";
import { resource } from "../../engine/resource.ts";

const served = resource({
  path: "/surveys/results",
  record: surveyResult,
  rights: { read: "surveys.results.users.other.read", write: "surveys.module.write" },
  event: "surveys:result.update",
  orderBy: ["created_at", "reviewStatus"],
  sorts: { survey: ["survey.name"] },
  filters: {
    surveysIds: oneOf("surveyId"),
    candidateIds: oneOf("candidateId"),
    userIds: oneOf("userId"),
    reviewStatus: oneOf("reviewStatus"),
    status: oneOf("status"),
  },
  asked: { survey: ["survey", "surveys"], user: ["user", "users"], candidate: ["candidate", "candidates"], answers: "answers" },
  words: { review_status: "reviewStatus" },
  rows: [
    { record: surveysAnswer, brings: ["skill"] },
    { record: surveysFieldOption },
    { record: surveysAnswerGridOption },
    { record: surveysAnswerGridOptionAnswer },
  ],
});

export const surveyResults = {
  ...served,
  extensions: [{ adds: userSurveyResults }, { adds: candidateSurveyResults }],
} satisfies Feature;
