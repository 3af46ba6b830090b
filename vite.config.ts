import { availableParallelism } from "node:os";
import tailwind from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig } from "vitest/config";
import { patience } from "./journeys/support/browser.ts";
import { offlineWorker } from "./offline-worker/plugin.ts";
import packageJson from "./package.json" with { type: "json" };
import { chunks, findNeeds } from "./scripts/chunks.ts";
import { emojis } from "./scripts/plugins/emojis.ts";
import { fetchEarly } from "./scripts/plugins/fetchEarly.ts";
import { knownRecords } from "./scripts/plugins/knownRecords.ts";
import { menuTexts } from "./scripts/plugins/menuTexts.ts";
import { ownFolder } from "./scripts/plugins/ownFolder.ts";
import { packed } from "./scripts/plugins/packed.ts";
import { singleIcons } from "./scripts/plugins/singleIcons.ts";
import { withoutUnused } from "./scripts/plugins/withoutUnused.ts";
import { clientFolder } from "./server/environment.ts";

const service = process.env.VORKAN_SERVICE || "http://localhost:3000";

export default defineConfig({
  plugins: [
    menuTexts,
    emojis,
    singleIcons,
    knownRecords(),
    withoutUnused,
    findNeeds,
    fetchEarly,
    tailwind(),
    react(),
    packed,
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
    // the folder is looked at before (ownFolder)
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
    // on a busy machine everything takes its time
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: patience } },
    // the windows of journeys wait about half of their time, as people do
    maxWorkers: Math.ceil(availableParallelism() * 1.5),
    // They run side by side and begin in the order of these names, which puts the longest first. What the service's tests and the
    // journeys import takes longer to load than most of them take, so files that run one after the other share it.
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
