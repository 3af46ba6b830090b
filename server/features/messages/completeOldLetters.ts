/*
 * Walks the stored inbox emails in ascending `_row` order, 50 at a time, and writes back the
 * documents that `toFullDocuments` changed. Conversion is awaited before each batch's transaction
 * opens. Progress is kept only in `lastRow`, so a run that throws starts again from the first row.
 */
import type { Id } from "#common/api.ts";
import { day } from "../../engine/clock.ts";
import type { Job, JobContext } from "../../engine/jobs.ts";
import { isTemporaryError } from "./mailLoop.ts";
import { toFullDocuments } from "./toFullDocuments.ts";

const batchSize = 50;
const thousandYears = 1000 * 365 * day;

/** Converts emails that older versions stored as HTML fragments to full documents, since only the first block of a fragment is shown. */
export const completeOldEmails = {
  firstDueAt: (now) => now,
  async runOutside({ service, tenant: { store }, dueAt, signal }: JobContext & { signal: AbortSignal }) {
    for (let lastRow = 0; ;) {
      signal.throwIfAborted();
      const emails = store.all<{ _row: number; id: Id; messageRaw: string }>(
        "SELECT _row, id, messageRaw FROM message WHERE _row > ? AND messageType = 'inbox' AND messageRaw <> '' ORDER BY _row LIMIT ?",
        lastRow,
        batchSize,
      );
      if (emails.length === 0) break;
      // Moves on before the conversion, so a batch that fails permanently is passed over instead
      // of being read again forever.
      lastRow = emails.at(-1)!._row;
      const documents = await toFullDocuments(
        { service },
        emails.map(({ messageRaw }) => messageRaw),
      ).catch((error: unknown) => {
        if (isTemporaryError(error)) throw error;
        service.report(error);
        // Without documents, every `documents[index]` below is undefined, so the whole batch keeps
        // its stored HTML.
        return [];
      });
      store.transaction(() => {
        for (const [index, { id, messageRaw }] of emails.entries())
          if (documents[index] && documents[index] !== messageRaw)
            store.run("UPDATE message SET messageRaw = ? WHERE id = ?", documents[index], id);
      });
    }
    // the job only has to run once
    return new Date(dueAt.getTime() + thousandYears);
  },
} satisfies Job;
