export { useToday } from "#kit/text/useToday.ts";

/** So many days later, or earlier. */
export const shiftDay = (day: string, by: number) => new Date(Date.parse(day) + by * 86_400_000).toISOString().slice(0, 10);
