import { useEffect, useEffectEvent, useRef } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { dayOf, parseDate } from "./moments.ts";
import { useEachMinute } from "./useEachMinute.ts";

/** The calendar day where the user is, or in another zone. Midnight makes it another one. */
export function useToday(zone?: string) {
  const own = useTimezone().timezone;
  const timezone = zone ?? own;
  return useEachMinute(() => dayOf(parseDate()!, timezone));
}

/** Calls back when another day has begun while the page stood open. */
export function useNewDay(begin: (today: string, before: string) => void) {
  const today = useToday();
  const last = useRef(today);
  const tell = useEffectEvent(begin);
  useEffect(() => {
    const before = last.current;
    last.current = today;
    if (before !== today) tell(today, before);
  }, [today]);
}
