import { availableParallelism } from "node:os";
import tailwind from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vitest/config";
import { actionTimeout } from "./journeys/support/browser.ts";
import { offlineWorker } from "./offline-worker/plugin.ts";
import packageJson from "./package.json" with { type: "json" };
import { chunks, groupByNeed } from "./scripts/chunks.ts";
import { emojis } from "./scripts/plugins/emojis.ts";
import { fetchEarly } from "./scripts/plugins/fetchEarly.ts";
import { inlineRecords } from "./scripts/plugins/inlineRecords.ts";
import { menuTexts } from "./scripts/plugins/menuTexts.ts";
import { ownFolder } from "./scripts/plugins/ownFolder.ts";
import { compressFiles } from "./scripts/plugins/compressFiles.ts";
import { singleIcons } from "./scripts/plugins/singleIcons.ts";
import { withoutUnused } from "./scripts/plugins/withoutUnused.ts";
import { clientFolder } from "./server/environment.ts";

const service = process.env.VORKAN_SERVICE || "http://localhost:3000";

export default defineConfig({
  plugins: [
    menuTexts,
    emojis,
    singleIcons,
    inlineRecords(),
    // Replaces large unused parts of libraries.
    withoutUnused,
    // Assigns modules to chunks by the pages that need them.
    groupByNeed,
    // Preloads the code that signed-in users need next.
    fetchEarly,
    tailwind(),
    react(),
    compressFiles,
    offlineWorker(),
    ownFolder(),
  ],
  define: {
    __BUILD_TIME__: JSON.stringify(new Date().toISOString()),
    __VERSION__: JSON.stringify(packageJson.version),
  },
  cacheDir: process.env.VITE_CACHE_DIR || undefined,
  build: {
    outDir: clientFolder(),
    // Checked and emptied by `ownFolder`.
    emptyOutDir: false,
    license: { fileName: "licenses/client.txt" },
    rolldownOptions: {
      output: {
        codeSplitting: { groups: chunks },
      },
    },
    target: "es2024",
    sourcemap: false,
    modulePreload: { polyfill: false },
  },
  server: { proxy: { "/api": { target: service, changeOrigin: false } } },
  test: {
    // Generous, because busy machines are slow.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: actionTimeout } },
    // Journeys spend about half of their time waiting.
    maxWorkers: Math.ceil(availableParallelism() * 1.5),
    // Projects run in parallel and start in the order of their names, which puts the longest first. Loading the imports of service
    // tests and journeys takes longer than most of these tests, so files that run in sequence share them.
    projects: [
      {
        extends: true,
        test: {
          name: "journeys",
          include: ["journeys/**/*.test.ts"],
          globalSetup: ["journeys/support/gallerySetup.ts", "journeys/support/demoSetup.ts"],
          testTimeout: 600_000,
          hookTimeout: 600_000,
          isolate: false,
        },
      },
      { extends: true, test: { name: "service", include: ["{common,server}/**/*.test.ts"], isolate: false } },
      {
        extends: true,
        test: {
          name: "unit",
          execArgv: ["--no-experimental-webstorage"],
          include: ["{core,kit,editor,features,app,desktop,offline-worker,packaging,scripts}/**/*.test.{ts,tsx}"],
        },
      },
    ],
  },
});
