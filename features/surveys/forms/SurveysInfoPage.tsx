import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { SurveysFieldViewList } from "../questions/SurveysFieldViewList.tsx";
import { surveys } from "../store.ts";
import { ApplicationBlocksView } from "./ApplicationBlocksView.tsx";
import { MainInfoBox } from "./MainInfoBox.tsx";
import { useSurveyCommands } from "./useSurveyCommands.tsx";

/** Shows a survey with its questions. */
export const SurveysInfoPage = () => (
  <RecordPage of={surveys} commands={useSurveyCommands("page")}>
    {(survey) => (
      <>
        <MainInfoBox item={survey} />
        <DescriptionBox description={survey.description} titleName="description" />
        <ApplicationBlocksView list={survey.applicationBlocks ?? []} />
        <SurveysFieldViewList list={survey.fields ?? []} scale={survey.scale} />
      </>
    )}
  </RecordPage>
);
