import { candidate } from "#common/records/candidate.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { user } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { searchNames } from "../../engine/searchNames.ts";

export const searchResults = (call: Call) => searchNames(call, { surveyId: survey, userId: user, candidateId: candidate });

export const searchRuns = (call: Call) =>
  searchNames(call, { id: surveyEvaluationResult, evaluateeId: user, evaluatee_candidateId: candidate });
