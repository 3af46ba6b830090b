import { useEffect } from "react";
import { setTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector, type RootState } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { readOwnRecord } from "./store.ts";

/** Returns the user's time zone, or the company's as a fallback. */
export function zoneOf(root: RootState) {
  const company = readSettings(root)["main.timezone"];
  return readOwnRecord(root)?.timezone || (company ? String(company) : undefined);
}

/** Sets the time zone for all dates while the user is signed in. */
export function UserTimezone() {
  const zone = useAppSelector(zoneOf);
  useEffect(() => {
    setTimezone(zone);
    return () => setTimezone(undefined);
  }, [zone]);
  return null;
}
