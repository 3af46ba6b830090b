/*
 * Runs real child processes to test the limits on expensive work and the read-only access of
 * calculations. A reading that fails ends in status 422, while one refused by a full or closed
 * pool ends in 429.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { startTesting } from "../testing.ts";
import { Heavy } from "./heavy.ts";
import { collectRows } from "./heavy/gather.ts";
import { misbehave } from "./heavy/misdeeds.ts";

/**
 * The patience is long so that `eat` meets the memory limit first: its 10 buffers of 50 MiB exceed
 * 250 MiB.
 */
const service = { heavy: new Heavy({ patience: 60_000, mostMemory: 250 * 2 ** 20 }) };
afterAll(() => service.heavy.close());

it("refuses files that end their reader, and reads the next", async () => {
  const outcomes = (["eat", "die", "talk", "nothing"] as const).map((deed) => misbehave({ service }, deed).catch(({ status }) => status));
  expect(await Promise.all(outcomes)).toEqual([422, 422, 422, "done"]);
});

it("refuses a file that takes too long", async () => {
  const hasty = new Heavy({ patience: 1000 });
  await expect(misbehave({ service: { heavy: hasty } }, "loop")).rejects.toMatchObject({ status: 422 });
  hasty.close();
});

it("lets only so many wait, and ends at once when the service does", async () => {
  const heavy = new Heavy();
  const asked = Array.from({ length: 23 }, () => misbehave({ service: { heavy } }, "loop").catch(({ status }) => status));
  // Two run and 20 wait, so the 23rd call turns away the oldest waiting one, at index 2.
  expect(await asked[2]).toBe(429);
  heavy.close();
  // Closing kills the two running processes; tasks that get their turn afterwards are refused
  // before a process starts.
  expect(await Promise.all(asked)).toEqual(Array(23).fill(429));
});

it("counts by a connection of its own that sees every change and makes none", async () => {
  // Work from `declareCounting` stays in this process when the database has no file, so the test
  // needs one on disk.
  const data = mkdtempSync(join(tmpdir(), "vorkan-"));
  const vorkan = await startTesting({ data });
  const count = async () =>
    (await collectRows<{ total: number }>(vorkan, { sql: "SELECT count(*) AS total FROM position", values: [] }))[0]!.total;
  const before = await count();
  vorkan.store.insert(position, { name: "Baker" });
  expect(await count()).toBe(before + 1);
  await expect(collectRows(vorkan, { sql: "DELETE FROM position", values: [] })).rejects.toThrow(/readonly/);
  expect(await count()).toBe(before + 1);
  await vorkan.close();
  rmSync(data, { recursive: true });
});
