/*
 * Tests the scheduler with jobs that note their runs in the shared `runs`, while
 * `remainingFailures` and `isBlocked` make some fail or wait. The tests up to the one about
 * retries share one service and move its clock, so each begins with the time and recurring jobs
 * that the previous one left. The later tests start services of their own.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { startTesting, type Testing } from "../testing.ts";
import { day, hour, minute } from "./clock.ts";
import type { Job } from "./jobs.ts";
import { diary, writtenDay } from "./jobs/diary.ts";

const runs: string[] = [];
let remainingFailures = 0;
let isBlocked = false;
const jobs: Record<string, Job> = {
  remind: { run: ({ payload }) => void runs.push(String(payload)) },
  daily: {
    firstDueAt: (now) => new Date(now.getTime() + day),
    run: ({ dueAt }) => {
      runs.push("daily");
      // Counts from the due time and not from the clock, so that each missed day gets its own run.
      return new Date(dueAt.getTime() + day);
    },
  },
  clean: { every: day, run: () => void runs.push("clean") },
  slow: {
    runOutside: async ({ signal }) => {
      runs.push("begun");
      // Rejects once the service shuts down and never resolves, so a blocked run does not note
      // "slow".
      if (isBlocked) await new Promise((_, reject) => signal.addEventListener("abort", () => reject(signal.reason)));
      runs.push("slow");
    },
  },
  shaky: {
    run: ({ dueAt }) => {
      // With 1, the first run throws and leaves 0, so the second one passes.
      if (remainingFailures-- > 0) throw new Error("no luck");
      runs.push(dueAt.toISOString());
    },
  },
};

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting({}, [{ jobs }])));
afterAll(() => vorkan.close());

async function runAfter(milliseconds: number): Promise<string[]> {
  // Empties the array that the jobs write to. The same one is returned, so check it before the
  // next call.
  runs.length = 0;
  const now = new Date(vorkan.service.clock.now().getTime() + milliseconds);
  await vorkan.visitor.post("/system/clock", { now });
  return runs;
}
const schedule = (name: string, milliseconds: number, payload?: string) =>
  vorkan.service.jobs.schedule(vorkan.tenant, name, new Date(vorkan.service.clock.now().getTime() + milliseconds), payload);

it("runs each due job once, in order", async () => {
  await runAfter(0);
  schedule("remind", 2 * hour, "second");
  schedule("remind", hour, "first");
  expect(await runAfter(minute)).toEqual([]);
  expect(await runAfter(3 * hour)).toEqual(["first", "second"]);
});

it("runs a recurring job for each missed time, but only once if it uses `every`", async () => {
  // Three days passed: `daily` names the next day after each run, while `clean` moves on to the
  // first interval after the clock.
  expect((await runAfter(3 * day)).toSorted()).toEqual(["clean", "daily", "daily", "daily"]);
});

it("continues daily jobs after the clock was ahead by more than a year", async () => {
  const now = vorkan.service.clock.now();
  await runAfter(400 * day);
  // Due at the advanced time, which is 400 days away once the clock is back. A job without a delay
  // then becomes due at once.
  schedule("remind", 0, "at once");
  await vorkan.visitor.post("/system/clock", { now });
  expect(runs).toContain("at once");
  expect((await runAfter(day)).toSorted()).toEqual(["clean", "daily"]);
});

it("retries a failed job, and continues with the others", async () => {
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  remainingFailures = 1;
  // A failure moves only `runAt`, so the second run still gets this time.
  const dueAt = vorkan.service.clock.now();
  vorkan.service.jobs.schedule(vorkan.tenant, "shaky", dueAt);
  // Due 1 ms later, so it shows that a failure does not stop the jobs behind it.
  schedule("remind", 1, "other");
  expect(await runAfter(minute)).toEqual(["other"]);
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ message: "no luck" }));
  // A failed job is repeated after 10 minutes.
  expect(await runAfter(11 * minute)).toEqual([dueAt.toISOString()]);
});

it("shuts down during an asynchronous job, and starts it again with the service", async () => {
  const data = mkdtempSync(join(tmpdir(), "vorkan-jobs-"));
  isBlocked = true;
  runs.length = 0;
  const first = await startTesting({ data }, [{ jobs }]);
  first.service.jobs.schedule(first.tenant, "slow", first.service.clock.now());
  // Not awaited, since the blocked job ends only with the shutdown. Interrupted, it is not
  // postponed and stays due for the second service.
  void first.service.jobs.runDue();
  await expect.poll(() => runs).toContain("begun");
  await first.close();
  isBlocked = false;
  runs.length = 0;
  const second = await startTesting({ data }, [{ jobs }]);
  await second.service.jobs.runDue();
  await second.close();
  rmSync(data, { recursive: true });
  expect(runs).toContain("slow");
});

it.each(["waits for its work", "cannot be read"])("runs the jobs of other companies while one %s", async (problem) => {
  isBlocked = true;
  runs.length = 0;
  const { service, tenant, store, close } = await startTesting({}, [{ jobs }]);
  vi.spyOn(service, "report").mockImplementation(() => {});
  service.jobs.schedule(tenant, "slow", service.clock.now());
  // Breaks only the first company's store. Its error ends that company's run and is reported,
  // without reaching the others.
  if (problem === "cannot be read")
    vi.spyOn(store, "transaction").mockImplementation(() => {
      throw new Error("malformed");
    });
  service.jobs.schedule(service.tenants.create("other"), "remind", service.clock.now(), "other");
  void service.jobs.runDue();
  await expect.poll(() => runs).toContain("other");
  isBlocked = false;
  await close();
});

it("runs each missed day exactly once, even if the service is killed meanwhile", async () => {
  const data = mkdtempSync(join(tmpdir(), "vorkan-killed-"));
  const daysAgo = (days: number) => new Date(Date.now() - days * day).toISOString();
  const program = join(import.meta.dirname, "jobs/diary.ts");
  const [firstDueAt, killedOn] = [daysAgo(365), daysAgo(100).slice(0, 10)];
  const killedService = spawn(process.execPath, [program, data, firstDueAt, killedOn], { stdio: "inherit" });
  // Ending by the signal proves that the program reached the chosen day instead of failing or
  // finishing.
  expect(await once(killedService, "exit")).toEqual([null, "SIGKILL"]);

  const again = await startTesting({ data }, [diary()]);
  await again.service.jobs.runDue();
  const days = again.store.find(writtenDay, "true ORDER BY _row").map((row) => row.day);
  await again.close();
  rmSync(data, { recursive: true });
  // The past 365 days and today.
  expect([days.length, new Set(days).size, days]).toEqual([366, 366, days.toSorted()]);
});
