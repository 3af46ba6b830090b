import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { evaluateeOf, fillInEvaluatee } from "../../evaluatee.ts";
import { surveyEvaluationResults } from "../../store.ts";
import { ScaleBox } from "../ScaleBox.tsx";
import { SurveysEvaluationResultAdditionalInfoBox } from "./SurveysEvaluationResultAdditionalInfoBox.tsx";
import { SurveysEvaluationResultMainInfoBox } from "./SurveysEvaluationResultMainInfoBox.tsx";
import { SurveysEvaluationResultOverallBox } from "./SurveysEvaluationResultOverallBox.tsx";
import { SurveysEvaluationResultRespondentBox } from "./SurveysEvaluationResultRespondentBox.tsx";

/** Shows an evaluation run: its respondents and, once completed, its ratings. */
export const SurveysEvaluationResultPage = () => (
  <RecordPage of={surveyEvaluationResults} title={(run) => evaluateeOf(run)?.name}>
    {(run) => (
      <>
        <SurveysEvaluationResultMainInfoBox item={run} />
        <SurveysEvaluationResultAdditionalInfoBox item={run} />
        <DescriptionBox description={fillInEvaluatee(run.description, run)} titleName="description" />
        <ScaleBox scale={run.scale} disabled />
        {run.status === "completed" && <SurveysEvaluationResultOverallBox item={run} />}
        <SurveysEvaluationResultRespondentBox item={run} />
      </>
    )}
  </RecordPage>
);
