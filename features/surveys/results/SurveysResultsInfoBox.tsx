import { FormRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { surveyResultReviewStatusIcons } from "../constants.tsx";
import type { SurveyResultEntry } from "../store.ts";

const texts = "surveys:components.resultsInfoBox";

/** Which form was answered, and how far its review is. */
export function SurveysResultsInfoBox({ item: { survey, reviewStatus } }: { item: SurveyResultEntry }) {
  const { t } = useTranslation("surveys");
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        { icon: FormRegular, text: survey?.name, tooltip: t(`${texts}.iconTooltip.form`) },
        {
          icon: <ActionIcon {...surveyResultReviewStatusIcons[reviewStatus]} />,
          text: t(`surveys:constants.resultStatus.${reviewStatus}`),
          tooltip: t(`${texts}.iconTooltip.status`),
        },
      ]}
    />
  );
}
