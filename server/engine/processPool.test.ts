/*
 * Runs parsers that misbehave on purpose, and queries in a separate process, and checks what the
 * caller receives. The first test uses a shared pool, while the later ones need their own for a
 * shorter timeout, a full queue or a database file. A failed parser arrives as status 422, and a
 * busy or closed pool as 429.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { startTesting } from "../testing.ts";
import { ProcessPool } from "./processPool.ts";
import { collectRows } from "./processPool/collectRows.ts";
import { misbehave } from "./processPool/misbehave.ts";

const service = { processPool: new ProcessPool({ timeout: 60_000, maxMemory: 250 * 2 ** 20 }) };
afterAll(() => service.processPool.close());

it("rejects files that crash their parser, and parses the next", async () => {
  // The 500 MiB of `exhaustMemory` exceed the limit of 250, and the 5 MiB of `returnTooMuch`
  // exceed the 4 that an outcome may have.
  const outcomes = (["exhaustMemory", "exit", "returnTooMuch", "none"] as const).map((effect) =>
    misbehave({ service }, effect).catch(({ status }) => status),
  );
  expect(await Promise.all(outcomes)).toEqual([422, 422, 422, "done"]);
});

it("refuses a file that takes too long", async () => {
  const impatient = new ProcessPool({ timeout: 1000 });
  await expect(misbehave({ service: { processPool: impatient } }, "loop")).rejects.toMatchObject({ status: 422 });
  impatient.close();
});

it("rejects the oldest waiting task if there are too many, and all tasks when the service stops", async () => {
  const processPool = new ProcessPool();
  // Two run and 20 wait, so one is too many.
  const outcomes = Array.from({ length: 23 }, () => misbehave({ service: { processPool } }, "loop").catch(({ status }) => status));
  expect(await outcomes[2]).toBe(429);
  // Kills the two running processes; tasks still waiting then fail when they try to start.
  processPool.close();
  expect(await Promise.all(outcomes)).toEqual(Array(23).fill(429));
});

it("calculates with a separate read-only connection that sees all changes", async () => {
  // Needs a database file, because one in memory would be queried directly, without the read-only
  // connection.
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
