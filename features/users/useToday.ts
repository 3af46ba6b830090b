import { useSyncExternalStore } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { dayOf, readMoment } from "#kit/text/moments.ts";

const minute = 60_000;
function eachMinute(look: () => void) {
  const timer = setInterval(look, minute);
  return () => clearInterval(timer);
}

/** The calendar day where the user is, or in another zone. Midnight makes it another one. */
export function useToday(zone?: string) {
  const own = useTimezone().timezone;
  const timezone = zone ?? own;
  return useSyncExternalStore(eachMinute, () => dayOf(readMoment()!, timezone));
}

/** So many days later, or earlier. */
export const shiftDay = (day: string, by: number) => new Date(Date.parse(day) + by * 86_400_000).toISOString().slice(0, 10);
