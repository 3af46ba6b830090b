import { AdditionalInfoBox } from "../../AdditionalInfoBox.tsx";
import type { SurveyEvaluationResultEntry } from "../../store.ts";
import { lastFinisher } from "./respondents.ts";

/** Shows when an evaluation run started, and when and by whom it was finished. The last respondent is shown as the reviewer. */
export function SurveysEvaluationResultAdditionalInfoBox({ item }: { item: SurveyEvaluationResultEntry }) {
  const last = lastFinisher(item.respondents ?? []);
  // Not every server sends when the run was assigned.
  const assignedAt = item.assignedAt === undefined ? item.createdAt : item.assignedAt;
  return <AdditionalInfoBox assignedAt={assignedAt} answeredAt={last?.surveyResult?.createdAt} reviewer={last?.user?.name} />;
}
