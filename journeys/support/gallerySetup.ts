import { execFile } from "node:child_process";
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { preview } from "vite";
import type { TestProject } from "vitest/node";

declare module "vitest" {
  interface ProvidedContext {
    /** URL of the gallery. */
    gallery: string;
  }
}

/**
 * Serves the gallery to all journeys of a run. The first request builds it, because loading the icons from their sources would take seconds
 * per page.
 */
export async function setup({ provide }: TestProject) {
  const outDir = await mkdtemp(join(tmpdir(), "gallery-"));
  const build = () => promisify(execFile)(process.execPath, [join(import.meta.dirname, "buildGallery.ts"), outDir]);
  let buildResult: Promise<unknown> | undefined;
  const server = await preview({
    logLevel: "error",
    build: { outDir },
    preview: { port: 0 },
    plugins: [
      {
        name: "build-on-request",
        configurePreviewServer({ middlewares }) {
          middlewares.use((_request, _response, next) => {
            buildResult ??= build();
            buildResult.then(() => next(), next);
          });
        },
      },
    ],
  });
  provide("gallery", `${server.resolvedUrls!.local[0]}kit/gallery/index.html`);
  return async () => {
    await server.close();
    await rm(outDir, { recursive: true, force: true });
  };
}
