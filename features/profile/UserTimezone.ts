import { useEffect } from "react";
import { setTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useSettings } from "#features/settings/public.ts";
import { readOwnRecord } from "./store.ts";

/** Shows all times in the user's own zone, or else in the company's, as long as the user is signed in. */
export function UserTimezone() {
  const own = useAppSelector((root) => readOwnRecord(root)?.timezone);
  const company = useSettings().data?.["main.timezone"];
  const zone = own || (company ? String(company) : undefined);
  useEffect(() => {
    setTimezone(zone);
    return () => setTimezone(undefined);
  }, [zone]);
  return null;
}
