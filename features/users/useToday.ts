import { useTimezone } from "#core/hooks/useTimezone.ts";
import { readMoment, toDay } from "#kit/text/moments.ts";

/** The calendar day where the user is. */
export function useToday() {
  const { timezone } = useTimezone();
  return new Date(toDay(readMoment()!, timezone).time).toISOString().slice(0, 10);
}
