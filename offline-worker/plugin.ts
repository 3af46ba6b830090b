import { resolve } from "node:path";
import { build, type Plugin } from "vite";

/** Adds the service worker to the build, with the list of precached files. */
export function offlineWorker(): Plugin {
  let outDir = "";
  let precache: { url: string; revision: null }[] = [];
  return {
    name: "offline-worker",
    apply: "build",
    configResolved: (config) => void (outDir = config.build.outDir),
    generateBundle(_options, bundle) {
      // Only the libraries that all pages need. The worker caches other scripts when they are first requested.
      const files = Object.keys(bundle).filter((file) => /(^|\/)vendors-/.test(file));
      precache = files.toSorted().map((file) => ({ url: `/${file}`, revision: null }));
    },
    async writeBundle() {
      await build({
        configFile: false,
        publicDir: false,
        logLevel: "error",
        define: { __BUILT_AT__: String(Date.now()), __PRECACHE__: JSON.stringify(precache), "process.env.NODE_ENV": '"production"' },
        build: {
          outDir,
          emptyOutDir: false,
          license: { fileName: "licenses/offline-worker.txt" },
          lib: { entry: resolve("offline-worker/worker.ts"), formats: ["iife"], name: "worker", fileName: () => "service-worker.js" },
        },
      });
    },
  };
}
