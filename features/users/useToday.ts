export { useToday } from "#kit/text/useToday.ts";

/** Adds a number of days to a date; negative numbers subtract. */
export const shiftDay = (day: string, by: number) => new Date(Date.parse(day) + by * 86_400_000).toISOString().slice(0, 10);
