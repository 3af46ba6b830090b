import { useTranslation } from "react-i18next";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { AnalyticsBlocksBox } from "../results/AnalyticsBlocksBox.tsx";
import { reports, type ReportEntry } from "../store.ts";
import { analyticsReportStatusStyles } from "./status.ts";

const texts = "analytics.reports:components.mainInfoBox";

/** Shows whether the report is being calculated, is ready or has failed. */
function AnalyticsReportsMainInfoBox({ report: { status } }: { report: ReportEntry }) {
  const { t } = useTranslation("analytics.reports");
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        {
          icon: <ActionIcon {...analyticsReportStatusStyles[status]} />,
          tooltip: t(`${texts}.iconTooltip.status`),
          text: t(`${texts}.text.status.${status}`),
        },
      ]}
    />
  );
}

/** Shows the results of a report. */
export const ReportInfoPage = () => (
  <RecordPage of={reports}>
    {(report) => (
      <>
        <AnalyticsReportsMainInfoBox report={report} />
        <DescriptionBox description={report.description} titleName="description" />
        {report.status === "ready" && report.blocks && <AnalyticsBlocksBox blocks={report.blocks} />}
        <SystemInfoBox createdAt={report.createdAt} updatedAt={report.updatedAt} />
      </>
    )}
  </RecordPage>
);
