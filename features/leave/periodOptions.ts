import { periodMetrics } from "#common/periods.ts";

const texts = "leave:components.policy.form.options.label";
const weekdays = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"];

// The labels are keys of texts; whoever shows them translates them.

/** In what periods are counted: days, weeks, months or years. */
export const leavePeriodOptions = periodMetrics.map((value) => ({ label: `${texts}.${value}`, value }));

/** The weekdays as periods have them: from "0", Monday. */
export const leaveWeekdayOptions = weekdays.map((day, place) => ({ label: `${texts}.${day}`, value: String(place) }));
