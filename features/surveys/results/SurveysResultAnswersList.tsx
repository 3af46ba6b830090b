import { isGrid } from "#common/records/survey.ts";
import { QuestionCard } from "../external/QuestionCard.tsx";
import type { SurveyResultEntry } from "../store.ts";
import { AnswerView } from "./AnswerView.tsx";
import { answersOf, scaleOf } from "./rules.ts";

/** Lists the answers of a result, with the questions as they were when it was submitted. */
export const SurveysResultAnswersList = ({ item }: { item: SurveyResultEntry }) =>
  answersOf(item)?.map((answer, index) => (
    <QuestionCard key={answer.id} number={index + 1} question={answer.question} isWide={isGrid(answer.fieldType)}>
      {(questionId) => <AnswerView answer={answer} scale={scaleOf(item)} labelledBy={questionId} />}
    </QuestionCard>
  ));
