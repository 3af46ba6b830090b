/*
 * Passes the questions and the scale of the current survey to `SurveysExternalForm`. The record
 * comes from the store, and as long as there is none, the header appears without a title and
 * without the drafts indicator.
 */
import { useTranslation } from "react-i18next";
import { DraftsIndicator } from "#kit/drafts/DraftsIndicator.tsx";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { SurveysExternalForm } from "../external/SurveysExternalForm.tsx";
import { surveys } from "../store.ts";

/** Shows a survey as respondents see it. Answers are not sent. */
export function SurveysPreviewPage() {
  const { t } = useTranslation("surveys");
  const { item } = surveys.hooks.useItem();
  // The form is left out if `fields` is missing, but an empty array is truthy and still renders
  // it.
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item?.name}
          subtitle={<GoBackButton text={t("surveys:pages.preview.button.backToSurvey")} />}
          end={item && <DraftsIndicator id={item.id} />}
        />
        {item?.fields && <SurveysExternalForm data={{ fields: item.fields, scale: item.scale }} />}
      </PageContainer>
    </PageWrapper>
  );
}
