/*
 * Shows the name of a result's survey and the status of its review. The status is used as a key
 * twice, for the icon in `surveyResultReviewStatusIcons` and for the text under `resultStatus`, so
 * a new status needs an entry in both.
 */
import { FormRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { surveyResultReviewStatusIcons } from "../constants.tsx";
import type { SurveyResultEntry } from "../store.ts";
import { useSurveyName } from "../useSurveyName.ts";

const texts = "surveys:components.resultsInfoBox";

/** Shows the survey of a result and the status of its review. */
export function SurveysResultsInfoBox({ item }: { item: SurveyResultEntry }) {
  const { t } = useTranslation("surveys");
  // The hook returns a function, which takes the whole result and not just its survey.
  const surveyName = useSurveyName();
  const { reviewStatus } = item;
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        { icon: FormRegular, text: surveyName(item), tooltip: t(`${texts}.iconTooltip.form`) },
        {
          icon: <ActionIcon {...surveyResultReviewStatusIcons[reviewStatus]} />,
          text: t(`surveys:constants.resultStatus.${reviewStatus}`),
          tooltip: t(`${texts}.iconTooltip.status`),
        },
      ]}
    />
  );
}
