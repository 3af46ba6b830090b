/*
 * Puts together the page of a single evaluation. `RecordPage` passes the record to the function
 * below, which hands it to the boxes in display order. The commands come from the same hook as in
 * the list, here called with "page".
 */
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { surveyEvaluations } from "../../store.ts";
import { ScaleBox } from "../ScaleBox.tsx";
import { useEvaluationCommands } from "../useEvaluationCommands.tsx";
import { SurveysEvaluationMainInfoBox } from "./SurveysEvaluationMainInfoBox.tsx";

export const SurveysEvaluationPage = () => (
  <RecordPage of={surveyEvaluations} commands={useEvaluationCommands("page")}>
    {(evaluation) => (
      <>
        <SurveysEvaluationMainInfoBox item={evaluation} />
        <DescriptionBox description={evaluation.description} titleName="description" />
        <ScaleBox scale={evaluation.scale} />
      </>
    )}
  </RecordPage>
);
