const two = (part: number) => String(part).padStart(2, "0");
const dayMonth = (moment: Date) => `${two(moment.getMonth() + 1)}-${two(moment.getDate())}`;

/**
 * Tells a birthday or an anniversary from the day on which it all began: "today", "tomorrow", or the given value.
 * A calendar day counts as it is written, whatever the zone.
 */
export function dayMonthLabel(value: string): string {
  const wanted = /^\d{4}-\d\d-\d\d$/.test(value) ? value.slice(5) : dayMonth(new Date(value));
  const now = new Date();
  if (wanted === dayMonth(now)) return "today";
  return wanted === dayMonth(new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1)) ? "tomorrow" : value;
}
