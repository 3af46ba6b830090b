import type { PageVisit } from "#core/feature.ts";
import { setTimezone } from "#core/hooks/useTimezone.ts";
import { loadProfile, readOwnRecord } from "./store.ts";
import { zoneOf } from "./UserTimezone.ts";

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
