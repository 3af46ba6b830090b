import { useEffect } from "react";
import type { PageVisit } from "#core/feature.ts";
import { setTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector, type RootState } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { loadProfile, readOwnRecord } from "./store.ts";

/** Returns the user's time zone, or the company's as a fallback. */
function zoneOf(root: RootState) {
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

/** Matches the profile pages, which need the complete record. */
const profilePages = /^\/profile(\/|$)/;

/**
 * Loads the profile before the first page renders, since all pages show the user and use their time zone. The profile pages reload it on
 * every visit, except directly after saving.
 */
export async function prefetchProfile({ store, location }: Pick<PageVisit, "store" | "location">) {
  const isProfilePage = profilePages.test(location.pathname);
  const { dontLoad } = (location.state ?? {}) as { dontLoad?: boolean };
  const needsReload = isProfilePage && !dontLoad;
  if (readOwnRecord(store.getState()) && !needsReload) return;
  await store.dispatch(loadProfile({ isComplete: isProfilePage }));
  setTimezone(zoneOf(store.getState()));
}
