import { CheckmarkCircleRegular, ClockRegular, DismissCircleRegular } from "@fluentui/react-icons";
import type { PaletteColor } from "#common/kinds.ts";
import type { AnalyticsReportStatus } from "#common/records/analyticReport.ts";
import type { IconComponent } from "#core/feature.ts";

/** Icons and colours for the statuses of reports. */
export const analyticsReportStatusStyles: Record<AnalyticsReportStatus, { icon: IconComponent; color: PaletteColor }> = {
  pending: { icon: ClockRegular, color: "blue" },
  ready: { icon: CheckmarkCircleRegular, color: "lime" },
  error: { icon: DismissCircleRegular, color: "red" },
};
