import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { startTesting, type Testing } from "../testing.ts";
import { day, hour, minute } from "./clock.ts";
import type { Job } from "./jobs.ts";
import { diary, written } from "./jobs/diary.ts";

const done: string[] = [];
let fails = 0;
let isHeld = false;
const jobs: Record<string, Job> = {
  remind: { run: ({ payload }) => void done.push(String(payload)) },
  daily: {
    first: (now) => new Date(now.getTime() + day),
    run: ({ dueAt }) => {
      done.push("daily");
      return new Date(dueAt.getTime() + day);
    },
  },
  clean: { every: day, run: () => void done.push("clean") },
  slow: {
    runOutside: async ({ signal }) => {
      done.push("begun");
      if (isHeld) await new Promise((_, leave) => signal.addEventListener("abort", () => leave(signal.reason)));
      done.push("slow");
    },
  },
  shaky: {
    run: ({ dueAt }) => {
      if (fails-- > 0) throw new Error("no luck");
      done.push(dueAt.toISOString());
    },
  },
};

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting({}, [{ jobs }])));
afterAll(() => vorkan.close());

async function after(milliseconds: number): Promise<string[]> {
  done.length = 0;
  const now = new Date(vorkan.service.clock.now().getTime() + milliseconds);
  await vorkan.visitor.post("/system/clock", { now });
  return done;
}
const schedule = (name: string, milliseconds: number, payload?: string) =>
  vorkan.service.jobs.schedule(vorkan.tenant, name, new Date(vorkan.service.clock.now().getTime() + milliseconds), payload);

it("does what fell due, in order and once; of missed days each or one counts", async () => {
  await after(0);
  schedule("remind", 2 * hour, "second");
  schedule("remind", hour, "first");
  expect(await after(minute)).toEqual([]);
  expect(await after(3 * hour)).toEqual(["first", "second"]);
  expect((await after(3 * day)).toSorted()).toEqual(["clean", "daily", "daily", "daily"]);
});

it("goes on every day after the clock was years ahead", async () => {
  const now = vorkan.service.clock.now();
  await after(400 * day);
  schedule("remind", 0, "at once");
  await vorkan.visitor.post("/system/clock", { now });
  expect(done).toContain("at once");
  expect((await after(day)).toSorted()).toEqual(["clean", "daily"]);
});

it("tries again what failed, and goes on with the rest", async () => {
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  fails = 1;
  const dueAt = vorkan.service.clock.now();
  vorkan.service.jobs.schedule(vorkan.tenant, "shaky", dueAt);
  schedule("remind", 1, "other");
  expect(await after(minute)).toEqual(["other"]);
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ message: "no luck" }));
  expect(await after(11 * minute)).toEqual([dueAt.toISOString()]);
});

it("is not held up by a job that waits when the service ends, and begins that anew", async () => {
  const data = mkdtempSync(join(tmpdir(), "vorkan-jobs-"));
  isHeld = true;
  done.length = 0;
  const first = await startTesting({ data }, [{ jobs }]);
  first.service.jobs.schedule(first.tenant, "slow", first.service.clock.now());
  void first.service.jobs.runDue();
  await expect.poll(() => done).toContain("begun");
  await first.close();
  isHeld = false;
  done.length = 0;
  const second = await startTesting({ data }, [{ jobs }]);
  await second.service.jobs.runDue();
  await second.close();
  rmSync(data, { recursive: true });
  expect(done).toContain("slow");
});

it.each(["waits for its work", "cannot be read"])("goes on in other companies while one %s", async (fault) => {
  isHeld = true;
  done.length = 0;
  const { service, tenant, store, close } = await startTesting({}, [{ jobs }]);
  vi.spyOn(service, "report").mockImplementation(() => {});
  service.jobs.schedule(tenant, "slow", service.clock.now());
  if (fault === "cannot be read")
    vi.spyOn(store, "transaction").mockImplementation(() => {
      throw new Error("malformed");
    });
  service.jobs.schedule(service.tenants.create("other"), "remind", service.clock.now(), "other");
  void service.jobs.runDue();
  await expect.poll(() => done).toContain("other");
  isHeld = false;
  await close();
});

it("loses no day and doubles none when the service is killed while it makes up for a year", async () => {
  const data = mkdtempSync(join(tmpdir(), "vorkan-killed-"));
  const daysAgo = (days: number) => new Date(Date.now() - days * day).toISOString();
  const program = join(import.meta.dirname, "jobs/diary.ts");
  const killed = spawn(process.execPath, [program, data, daysAgo(365), daysAgo(100).slice(0, 10)], { stdio: "inherit" });
  expect(await once(killed, "exit")).toEqual([null, "SIGKILL"]);

  const again = await startTesting({ data }, [diary()]);
  await again.service.jobs.runDue();
  const days = again.store.find(written, "true ORDER BY _row").map((row) => row.day);
  await again.close();
  rmSync(data, { recursive: true });
  expect([days.length, new Set(days).size, days]).toEqual([366, 366, days.toSorted()]);
});
