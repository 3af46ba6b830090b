/*
 * Shows one report with its status, description, results and dates, and offers a command that
 * deletes the schedule behind it. The schedule comes from the report itself or from a separate
 * lookup, and the command is shown only for an active schedule and users with the write
 * permission. After a deletion both sources are refreshed, so the command reflects the new state.
 */
import { CalendarCancelRegular } from "@fluentui/react-icons";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { AnalyticsBlocksBox } from "../results/AnalyticsBlocksBox.tsx";
import { useScheduleLookup, useScheduleRequests } from "../reports/scheduleRequests.ts";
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
          text: status && t(`${texts}.text.status.${status}`),
        },
      ]}
    />
  );
}

/** Returns the schedule that created the displayed report. If the report does not name it, it is looked up for users who can delete it. */
function useSchedule(canDelete: boolean) {
  const { item: report } = reports.hooks.useItem();
  const { find } = useScheduleLookup();
  // The lookup runs only if `regularReportId` is undefined. Any other value, null included, means
  // that the report's own `regularReport` is used.
  const lookupId = canDelete && report && report.regularReportId === undefined ? report.id : undefined;
  // The id of the report is kept with the answer, so that a schedule found for one report is not
  // offered on the page of another.
  const [found, setFound] = useState<{ reportId: Id; schedule: Awaited<ReturnType<typeof find>> }>();
  // Raising this number runs the effect again for the same report.
  const [version, setVersion] = useState(0);
  useEffect(() => {
    if (lookupId) void find(lookupId).then((schedule) => setFound({ reportId: lookupId, schedule }));
  }, [lookupId, version, find]);
  // While a lookup has no matching answer this is false or undefined, so callers have to test it
  // before reading its status.
  const schedule = lookupId ? found?.reportId === lookupId && found.schedule : report?.regularReport;
  return { schedule, reload: () => setVersion(version + 1) };
}

/** Returns the command that deletes the schedule of a repeated report. Schedules have no page, so their reports offer it. */
function useScheduleCommand() {
  const { t } = useTranslation("analytics.reports");
  const canWrite = useCan()("analytics.reports.write");
  const { load } = reports.hooks.useOperations();
  const { deleteRegularReport } = useScheduleRequests();
  const { schedule, reload } = useSchedule(canWrite);
  // The hooks above run once per render, and the returned function, which calls none, builds the
  // menu items for a given report.
  return ({ id }: ReportEntry): ActionsMenuItem[] => [
    {
      type: "action",
      text: t("analytics.reports:components.actionMenu.deleteSchedule.title"),
      icon: <CalendarCancelRegular />,
      show: canWrite && !!schedule && schedule.status === "active",
      isDelete: true,
      title: t("analytics.reports:components.actionMenu.deleteSchedule.title"),
      message: t("analytics.reports:components.actionMenu.deleteSchedule.message"),
      async action() {
        // If the schedule is gone or the deletion returns a falsy result, nothing is refreshed.
        if (!schedule || !(await deleteRegularReport(schedule))) return;
        // Repeats the lookup, which has an effect only if the schedule was looked up. Loading the
        // report afterwards covers a schedule that came with the report.
        reload();
        await load(id);
      },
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
