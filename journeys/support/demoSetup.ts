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
    /** Seed for the delays of responses. Without it, responses are not delayed. */
    seed: number | undefined;
  }
}

export const password = "demo";

/** Reads the environment variable DELAYS: a seed, or "random" for a new one. */
function readSeed(): number | undefined {
  const { DELAYS } = process.env;
  if (!DELAYS) return undefined;
  return DELAYS === "random" ? randomInt(1, 100_000) : Number(DELAYS);
}

/** Creates the demo company once per run. Each journey uses a copy. */
export async function setup({ provide }: TestProject) {
  const data = await mkdtemp(join(tmpdir(), "vorkan-demo-"));
  const { service, close } = await startServer({ data });
  await createDemo(service, password);
  await close();
  provide("demo", data);

  const seed = readSeed();
  if (seed) console.log(`Responses of the service are delayed. Set DELAYS=${seed} to repeat the same delays.`);
  provide("seed", seed);
  return () => rm(data, { recursive: true });
}
