import { CalendarCancelRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { AnalyticsBlocksBox } from "../results/AnalyticsBlocksBox.tsx";
import { useScheduleRequests } from "../reports/scheduleRequests.ts";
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

/** Returns the command that deletes the schedule of a repeated report. Schedules have no page, so their reports offer it. */
function useScheduleCommand() {
  const { t } = useTranslation("analytics.reports");
  const canWrite = useCan()("analytics.reports.write");
  const { load } = reports.hooks.useOperations();
  const { deleteRegularReport } = useScheduleRequests();
  return ({ id, regularReport: schedule }: ReportEntry): ActionsMenuItem[] => [
    {
      type: "action",
      text: t("analytics.reports:components.actionMenu.deleteSchedule.title"),
      icon: <CalendarCancelRegular />,
      show: canWrite && schedule?.status === "active",
      isDelete: true,
      title: t("analytics.reports:components.actionMenu.deleteSchedule.title"),
      message: t("analytics.reports:components.actionMenu.deleteSchedule.message"),
      action: async () => schedule && (await deleteRegularReport(schedule)) && load(id),
    },
  ];
}

/** Shows the results of a report. */
export const ReportInfoPage = () => (
  <RecordPage of={reports} commands={useScheduleCommand()}>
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
