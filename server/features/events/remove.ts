import { event } from "#common/records/event.ts";
import type { Call } from "../../engine/call.ts";
import type { Stored } from "../../engine/data/table.ts";
import { changeResponse } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { remove } from "../../engine/writing.ts";
import { readScope } from "./change.ts";
import { childrenOf, endWith, hasRemainingOccurrence, findOccurrence, timesBefore } from "./series.ts";

/** Deletes an event or, by the requested scope, a part of its series. Responds with the deleted event, or with the rest of the series. */
export function removeEvent(call: Call, kind: Resource<typeof event>, target: Stored<typeof event>, series: Stored<typeof event>) {
  const { store, query } = call;
  const removeAll = () => remove({ ...call, params: { id: series.id } }, kind);
  if (!series.recurrence) return removeAll();
  const scope = readScope(call, series, query.text("updateRecurrence"));
  // an occurrence that was changed separately has a record of its own, the child
  const { times, child } = findOccurrence(store, series, target, query.text("childrenStartDate"));
  if (scope === "all") return removeAll();
  if (scope === "thisEvent") {
    const exclude = [...series.exclude, times.start];
    if (!hasRemainingOccurrence(series, exclude)) return removeAll();
    if (child) store.remove(event, child.id);
    store.update(event, series.id, { exclude });
    return changeResponse(call, kind, series.id);
  }
  const earlierTimes = timesBefore(series, times);
  if (!earlierTimes.some(({ start }) => !series.exclude.includes(start))) return removeAll();
  for (const laterChild of childrenOf(store, series.id))
    if (laterChild.childrenStartDate! >= times.start) store.remove(event, laterChild.id);
  endWith(store, series, earlierTimes);
  return changeResponse(call, kind, series.id);
}
