/*
 * Walks the inbox letters in ascending `_row` order, has each batch converted by `makeWhole`
 * before a transaction opens, and stores the changed ones together. Progress lives in the local
 * `last`, so a new run starts at the first row again, but finished letters contain "<html" and
 * come back unchanged.
 */
import type { Id } from "#common/api.ts";
import { day } from "../../engine/clock.ts";
import type { Job, Work } from "../../engine/jobs.ts";
import { isForLater } from "./round.ts";
import { makeWhole } from "./wholePages.ts";

const atOnce = 50;
const never = 1000 * 365 * day;

/** Converts letters of older versions, of which only the first paragraph was shown, to complete documents. Runs once. */
export const wholeLetters = {
  first: (now) => now,
  async runOutside({ service, tenant: { store }, dueAt, signal }: Work & { signal: AbortSignal }) {
    for (let last = 0; ;) {
      signal.throwIfAborted();
      const letters = store.all<{ _row: number; id: Id; messageRaw: string }>(
        "SELECT _row, id, messageRaw FROM message WHERE _row > ? AND messageType = 'inbox' AND messageRaw <> '' ORDER BY _row LIMIT ?",
        last,
        atOnce,
      );
      if (letters.length === 0) break;
      // Moves on before the conversion, so that a batch that fails is passed over instead of being
      // selected again.
      last = letters.at(-1)!._row;
      const pages = await makeWhole(
        { service },
        letters.map(({ messageRaw }) => messageRaw),
      ).catch((error: unknown) => {
        if (isForLater(error)) throw error;
        service.report(error);
        // With no pages, `pages[place]` is undefined for the whole batch, and its letters stay as
        // they are.
        return [];
      });
      store.transaction(() => {
        for (const [place, { id, messageRaw }] of letters.entries())
          if (pages[place] && pages[place] !== messageRaw) store.run("UPDATE message SET messageRaw = ? WHERE id = ?", pages[place], id);
      });
    }
    return new Date(dueAt.getTime() + never);
  },
} satisfies Job;
