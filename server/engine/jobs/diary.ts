/*
 * Writes a row for each due day and makes the next day due, so that missed days are caught up one
 * by one.
 */
import { dayOf, startOfDay } from "../calendar.ts";
import { declareRecord, text } from "#common/record.ts";
import type { Feature } from "../feature.ts";
import { startServer } from "../../start.ts";

// Test feature that records every day. Runs as a separate process, which is killed in the middle of a year.

export const writtenDay = declareRecord("writtenDay", { day: text({ required: true }) });

export const diary = (killedOn?: string): Feature => ({
  kinds: [{ record: writtenDay }],
  jobs: {
    diary: {
      firstDueAt: (now) => now,
      run({ tenant: { store }, dueAt }) {
        const day = dayOf(store, dueAt);
        store.insert(writtenDay, { day });
        // Kills before the transaction commits, so the row and the next due time are lost together
        // and a restart repeats the day.
        if (day === killedOn) process.kill(process.pid, "SIGKILL");
        const nextDay = startOfDay(store, day, 1)!;
        return new Date(nextDay);
      },
    },
  },
});

if (import.meta.main) {
  const [data, first, killedOn] = process.argv.slice(2) as [string, string, string];
  const { service } = await startServer({ data, test: true }, [diary(killedOn)]);
  const now = service.clock.now();
  // Set back before the company exists, so that its first job is due at `first`.
  service.clock.moveTo(new Date(first));
  service.tenants.create(service.settings.tenant);
  await service.jobs.runDue();
  service.clock.moveTo(now);
  await service.jobs.runDue();
}
