/*
 * Gives a component the current local time and renders it again as each minute begins, through a
 * single timer that schedules its own successor.
 */
import { useEffect, useState } from "react";
import { formatLocalTime } from "#common/localTime.ts";
import { clockTime } from "../text/dates.ts";

const minute = 60_000;
const readClock = (timezone: string) => formatLocalTime(clockTime({ time: Date.now(), isDay: false }, timezone));

/** Returns the current local time, "yyyy-MM-dd HH:mm", updated every minute. */
export function useClock(timezone: string): string {
  const [time, setTime] = useState(() => readClock(timezone));
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const tick = () => {
      setTime(readClock(timezone));
      // Waits for the rest of the minute only: at 20 seconds past, 60000 - 20000 = 40000 ms, so
      // delays do not add up.
      timer = setTimeout(tick, minute - (Date.now() % minute));
    };
    tick();
    return () => clearTimeout(timer);
  }, [timezone]);
  return time;
}
