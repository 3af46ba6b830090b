import { afterAll, expect, it } from "vitest";
import { Heavy } from "./heavy.ts";
import { misbehave } from "./heavy/misdeeds.ts";

const service = { heavy: new Heavy() };
afterAll(() => service.heavy.close());

it.each(["eat", "die", "talk"] as const)("refuses a file that makes its reader %s, and reads the next", async (deed) => {
  await expect(misbehave({ service }, deed)).rejects.toMatchObject({ status: 422 });
  expect(await misbehave({ service }, "nothing")).toBe("done");
});

it("refuses a file that takes too long", async () => {
  const hasty = new Heavy(1000);
  await expect(misbehave({ service: { heavy: hasty } }, "loop")).rejects.toMatchObject({ status: 422 });
  hasty.close();
});

it("lets only so many wait, and ends at once when the service does", async () => {
  const heavy = new Heavy();
  const asked = Array.from({ length: 23 }, () => misbehave({ service: { heavy } }, "loop").catch(({ status }) => status));
  expect(await asked[2]).toBe(429);
  heavy.close();
  expect(await Promise.all(asked)).toEqual([503, 503, 429, ...Array(20).fill(503)]);
});
