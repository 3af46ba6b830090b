import { useEffect, useEffectEvent, useRef } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { dayOf, parseDate } from "./dates.ts";
import { useEachMinute } from "./useEachMinute.ts";

/** Returns the current calendar day in the user's or another time zone, updated at midnight. */
export function useToday(zone?: string) {
  const userTimezone = useTimezone().timezone;
  const timezone = zone ?? userTimezone;
  return useEachMinute(() => dayOf(parseDate()!, timezone));
}

/** Calls back when a new day starts. */
export function useNewDay(onNewDay: (today: string, before: string) => void) {
  const today = useToday();
  const last = useRef(today);
  const notify = useEffectEvent(onNewDay);
  useEffect(() => {
    const before = last.current;
    last.current = today;
    if (before !== today) notify(today, before);
  }, [today]);
}
