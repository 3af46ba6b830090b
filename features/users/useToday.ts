import { useSyncExternalStore } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { readMoment, toDay } from "#kit/text/moments.ts";

const minute = 60_000;
function eachMinute(look: () => void) {
  const timer = setInterval(look, minute);
  return () => clearInterval(timer);
}

/** The calendar day where the user is. Midnight makes it another one. */
export function useToday() {
  const { timezone } = useTimezone();
  return useSyncExternalStore(eachMinute, () => new Date(toDay(readMoment()!, timezone).time).toISOString().slice(0, 10));
}

/** So many days later, or earlier. */
export const shiftDay = (day: string, by: number) => new Date(Date.parse(day) + by * 86_400_000).toISOString().slice(0, 10);
