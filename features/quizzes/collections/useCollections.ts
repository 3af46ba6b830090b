import { useMemo } from "react";
import { useServerEvents } from "#core/live/useSse.ts";
import { levelsOf } from "./collections.ts";
import { collections } from "../store.ts";

/** All collections of the company, also as others change them. */
export function useCollections() {
  const { list, status, load } = collections.hooks.useList({ autoload: true, background: true });
  // one that moves takes others out of their places
  useServerEvents({ "quizzes:collections.update": () => void load(), "records:item.delete": () => void load() });
  const tree = useMemo(() => ({ levels: levelsOf(list), records: Object.fromEntries(list.map((one) => [one.id, one])) }), [list]);
  return { list, ...tree, status, load };
}
