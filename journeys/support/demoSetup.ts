import { randomInt } from "node:crypto";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { TestProject } from "vitest/node";
import { createDemo } from "#server/demo/index.ts";
import { startServer } from "#server/start.ts";

declare module "vitest" {
  interface ProvidedContext {
    /** The folder that holds the demo company's data. */
    demo: string;
    /** From which the delays of the service's answers follow; without one they come at once. */
    seed: number | undefined;
  }
}

export const password = "demo";

/** Fills the demo company once for all journeys of a run. Each works with a copy of it. */
export async function setup({ provide }: TestProject) {
  const data = await mkdtemp(join(tmpdir(), "vorkan-demo-"));
  const { service, close } = await startServer({ data });
  await createDemo(service, password);
  await close();
  provide("demo", data);

  const { DELAYS } = process.env;
  const seed = DELAYS === "random" ? randomInt(100_000) : DELAYS && Number(DELAYS);
  if (seed) console.log(`The service's answers are held back. DELAYS=${seed} holds them back alike.`);
  provide("seed", seed || undefined);
  return () => rm(data, { recursive: true });
}
