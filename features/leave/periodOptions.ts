import { periodMetrics } from "#common/periods.ts";

const texts = "leave:components.policy.form.options.label";
const weekdays = ["monday", "tuesday", "wednesday", "thursday", "friday", "saturday", "sunday"];

// Labels are translation keys.

/** Units of periods, from years to days. */
export const leavePeriodOptions = periodMetrics.map((value) => ({ label: `${texts}.${value}`, value }));

/** Weekdays as periods store them: "0" is Monday. */
export const leaveWeekdayOptions = weekdays.map((day, index) => ({ label: `${texts}.${day}`, value: String(index) }));
