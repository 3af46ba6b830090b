import { useEffect, useRef } from "react";
import type { Id } from "#common/api.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { postOfEvent, usePostOperations } from "../store.ts";

/** Delay in milliseconds, because several events can report the same post. */
const reloadDelay = 50;

/** Reloads an open wall when others add a post, or a comment in a group. `group` is the id of the wall's group, if it has one. */
export function useNewPosts(load: () => unknown, group?: Id) {
  const { get } = usePostOperations();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  function reload() {
    clearTimeout(timer.current);
    timer.current = setTimeout(load, reloadDelay);
  }
  function reloadIfNew(event: unknown) {
    const isNew = !get(eventRecordId(event));
    if (isNew) reload();
  }
  useServerEvents({
    // also reports changes of posts that are already loaded
    "posts:item.update": reloadIfNew,
    "posts:item.notification.create": reloadIfNew,
    // contains the id of the group instead of the post's
    "posts:group.item.notification.create": (event) => group && eventRecordId(event) === group && reload(),
    // Not every server counts the comments in the response for a single post of a group.
    "comments:item.update": (event) => group && get(postOfEvent(event)) && reload(),
  });
}
