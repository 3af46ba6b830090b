/*
 * Puts together the page of one result. `RecordPage` works on the `surveyResults` store and passes
 * the record to the functions for the title and the content, which hand it on to the boxes. The
 * rating box decides for itself whether there is something to show, so the page needs no condition
 * for it.
 */
import { useTranslation } from "react-i18next";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { respondentOf } from "#features/tokens/public.ts";
import { AdditionalInfoBox } from "../AdditionalInfoBox.tsx";
import { surveyResults } from "../store.ts";
import { SurveysResultAnswersList } from "./SurveysResultAnswersList.tsx";
import { SurveysResultRatingBox } from "./SurveysResultRatingBox.tsx";
import { SurveysResultsInfoBox } from "./SurveysResultsInfoBox.tsx";
import { useResultCommands } from "./useResultCommands.tsx";

/** Shows a result: the answers of a respondent and their ratings. */
export function SurveysResultPage() {
  const { t } = useTranslation("surveys");
  // The argument tells the hook where its commands appear; the list of results passes "list"
  // instead.
  const commands = useResultCommands("page");
  // A result whose respondent has no name gets the title for anonymous results.
  return (
    <RecordPage
      of={surveyResults}
      title={(result) => respondentOf(result)?.name ?? t("surveys.results:pages.info.title.anonymous")}
      commands={commands}
    >
      {(result) => (
        <>
          <SurveysResultsInfoBox item={result} />
          <AdditionalInfoBox
            assignedBy={result.assignedBy?.name}
            assignedAt={result.assignedAt}
            answeredAt={result.createdAt}
            responsible={result.survey?.responsible?.name}
          />
          <SurveysResultRatingBox item={result} />
          <SurveysResultAnswersList item={result} />
          <SystemInfoBox createdAt={result.createdAt} />
        </>
      )}
    </RecordPage>
  );
}
