import { useEffect } from "react";
import type { PageVisit } from "#core/feature.ts";
import { setTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector, type RootState } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { loadProfile, readOwnRecord } from "./store.ts";

/** The user's own zone, or else the company's. */
function zoneOf(root: RootState) {
  const company = readSettings(root)["main.timezone"];
  return readOwnRecord(root)?.timezone || (company ? String(company) : undefined);
}

/** Shows all times in the user's zone as long as the user is signed in. */
export function UserTimezone() {
  const zone = useAppSelector(zoneOf);
  useEffect(() => {
    setTimezone(zone);
    return () => setTimezone(undefined);
  }, [zone]);
  return null;
}

/** Every page shows who is signed in, and tells times in that person's zone: known before the first is drawn, it is drawn once. */
export async function prepareProfile({ store }: Pick<PageVisit, "store">) {
  if (readOwnRecord(store.getState())) return;
  await store.dispatch(loadProfile({ relations: [], background: true }));
  setTimezone(zoneOf(store.getState()));
}
