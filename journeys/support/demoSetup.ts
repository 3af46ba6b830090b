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
  return () => rm(data, { recursive: true });
}
