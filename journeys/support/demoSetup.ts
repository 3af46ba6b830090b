import { randomInt } from "node:crypto";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { TestProject } from "vitest/node";
import { createDemo } from "#server/demo/index.ts";
import { startServer } from "#server/start.ts";

declare module "vitest" {
  interface ProvidedContext {
    /** Data folder of the demo company. */
    demo: string;
    /** Seed for delayed responses; undefined for none. */
    seed: number | undefined;
  }
}

export const password = "demo";

/** Creates the demo company once per run. Each journey uses a copy. */
export async function setup({ provide }: TestProject) {
  const data = await mkdtemp(join(tmpdir(), "vorkan-demo-"));
  const { service, close } = await startServer({ data });
  await createDemo(service, password);
  await close();
  provide("demo", data);

  // `DELAYS` is a seed, or "random" for a new one.
  const { DELAYS } = process.env;
  const seed = DELAYS === "random" ? randomInt(100_000) : DELAYS && Number(DELAYS);
  if (seed) console.log(`Responses of the service are delayed. Set DELAYS=${seed} to repeat the same delays.`);
  provide("seed", seed || undefined);
  return () => rm(data, { recursive: true });
}
