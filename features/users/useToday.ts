import { useTimezone } from "#core/hooks/useTimezone.ts";
import { readMoment, toDay } from "#kit/text/moments.ts";

/** The calendar day where the user is. */
export function useToday() {
  const { timezone } = useTimezone();
  return new Date(toDay(readMoment()!, timezone).time).toISOString().slice(0, 10);
}

/** So many days later, or earlier. */
export const shiftDay = (day: string, by: number) => new Date(Date.parse(day) + by * 86_400_000).toISOString().slice(0, 10);
