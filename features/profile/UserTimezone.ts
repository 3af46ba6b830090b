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

/** Where the own record is shown with all its lists. */
const isOwnPage = /^\/profile(\/|$)/;

/**
 * Every page shows who is signed in, and tells times in that person's zone: known before the first is drawn, it is drawn once.
 * The own pages ask for the record each time, unless they show what has just been saved.
 */
export async function prefetchProfile({ store, location }: Pick<PageVisit, "store" | "location">) {
  const isWhole = isOwnPage.test(location.pathname);
  const { dontLoad } = (location.state ?? {}) as { dontLoad?: boolean };
  if (readOwnRecord(store.getState()) && (!isWhole || dontLoad)) return;
  await store.dispatch(loadProfile({ isWhole }));
  setTimezone(zoneOf(store.getState()));
}
