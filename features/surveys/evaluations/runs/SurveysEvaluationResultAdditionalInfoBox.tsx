import { AdditionalInfoBox } from "../../AdditionalInfoBox.tsx";
import type { SurveyEvaluationResultEntry } from "../../store.ts";
import { lastFinisher } from "./respondents.ts";

/** Shows when an evaluation run started, and when and by whom it was finished. The last respondent is shown as the reviewer. */
export function SurveysEvaluationResultAdditionalInfoBox({ item }: { item: SurveyEvaluationResultEntry }) {
  const last = lastFinisher(item.respondents ?? []);
  return <AdditionalInfoBox assignedAt={item.assignedAt} answeredAt={last?.surveyResult?.createdAt} reviewer={last?.user?.name} />;
}
