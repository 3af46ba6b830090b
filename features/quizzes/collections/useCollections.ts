import { useMemo } from "react";
import { useServerEvents } from "#core/live/useSse.ts";
import { levelsOf } from "./collections.ts";
import { collections } from "../store.ts";

/** Returns all question collections, and in `levels` the ids below each parent. Reloads them when others change them. */
export function useCollections() {
  // `background`: an error does not replace the page
  const { list, status, load } = collections.hooks.useList({ autoload: true, background: true });
  // reloads the whole list, since moving a collection changes the positions of others
  useServerEvents({ "quizzes:collections.update": () => void load(), "records:item.delete": () => void load() });
  const tree = useMemo(() => ({ levels: levelsOf(list), records: Object.fromEntries(list.map((one) => [one.id, one])) }), [list]);
  return { list, ...tree, status, load };
}
