import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { startTesting, type Testing } from "../testing.ts";
import { day, hour, minute } from "./clock.ts";
import type { Job } from "./jobs.ts";

const done: string[] = [];
let fails = 0;
const jobs: Record<string, Job> = {
  remind: { run: ({ payload }) => void done.push(String(payload)) },
  daily: {
    first: (now) => new Date(now.getTime() + day),
    run: ({ dueAt }) => {
      done.push("daily");
      return new Date(dueAt.getTime() + day);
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

it("does what fell due, in order and once, and makes up for each missed day", async () => {
  expect(await after(0)).toEqual([]);
  schedule("remind", 2 * hour, "second");
  schedule("remind", hour, "first");
  expect(await after(minute)).toEqual([]);
  expect(await after(3 * hour)).toEqual(["first", "second"]);
  expect(await after(3 * day)).toEqual(["daily", "daily", "daily"]);
});

it("goes on every day after the clock was years ahead", async () => {
  const now = vorkan.service.clock.now();
  await after(400 * day);
  await vorkan.visitor.post("/system/clock", { now });
  expect(await after(day)).toEqual(["daily"]);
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
