import { readdirSync, statSync, existsSync } from "node:fs";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import tailwind from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vitest/config";
import { offlineWorker } from "./offline-worker/plugin.ts";
import packageJson from "./package.json" with { type: "json" };

const menuTexts = "virtual:menu-texts/";

/**
 * The menu and the window's title name every section, but a section's texts load with the section.
 * This gathers the few texts of each feature that the frame shows into one small module a language.
 */
function frameTexts(): Plugin {
  return {
    name: "frame-texts",
    resolveId: (id) => (id.startsWith(menuTexts) ? `\0${id}` : undefined),
    async load(id) {
      if (!id.startsWith(`\0${menuTexts}`)) return;
      const language = id.slice(menuTexts.length + 1);
      const gathered: Record<string, unknown> = {};
      for (const feature of readdirSync("features")) {
        const file = resolve("features", feature, "texts", `${language}.ts`);
        if (!existsSync(file)) continue;
        this.addWatchFile(file);
        const { default: texts } = await import(`${pathToFileURL(file).href}?at=${statSync(file).mtimeMs}`);
        const { navMenu, helmet, helmetRegistration, helmetExternal } = texts;
        gathered[feature] = { navMenu, helmet, helmetRegistration, helmetExternal };
      }
      return `export default ${JSON.stringify(gathered)}`;
    },
  };
}

/** The client's code starts a frame after the page's first paint, but it is fetched from the first moment on. */
function fetchEarly(...modules: string[]): Plugin {
  return {
    name: "fetch-early",
    apply: "build",
    transformIndexHtml: {
      order: "post",
      handler(_html, { bundle = {} }) {
        const files = new Set<string>();
        const add = (name: string) => {
          const chunk = bundle[name];
          if (files.has(name) || chunk?.type !== "chunk" || chunk.isEntry) return;
          files.add(name);
          chunk.imports.forEach(add);
        };
        for (const chunk of Object.values(bundle))
          if (chunk.type === "chunk" && modules.some((module) => chunk.facadeModuleId?.endsWith(module))) add(chunk.fileName);
        return [...files].map((file) => ({
          tag: "link",
          attrs: { rel: "modulepreload", crossorigin: true, href: `/${file}` },
          injectTo: "head",
        }));
      },
    },
  };
}

/** What every page needs and a new version of the client seldom changes: kept ahead by the offline worker. */
const lasting =
  /node_modules\/(react|react-dom|react-router|react-redux|redux|@reduxjs\/toolkit|immer|axios|i18next|react-i18next|@emotion\/\w+|stylis|scheduler)\//;

const service = process.env.VORKAN_SERVICE ?? "http://localhost:3000";

export default defineConfig({
  plugins: [frameTexts(), fetchEarly("app/main.tsx", "app/workers/coreWorkers.ts"), tailwind(), react(), offlineWorker()],
  define: {
    __BUILD_TIME__: JSON.stringify(new Date().toISOString()),
    __VERSION__: JSON.stringify(packageJson.version),
  },
  cacheDir: process.env.VITE_CACHE_DIR,
  build: {
    outDir: process.env.CLIENT_DIR ?? "build/client",
    emptyOutDir: true,
    rolldownOptions: { output: { codeSplitting: { groups: [{ name: "vendors", test: lasting }] } } },
    target: "es2024",
    sourcemap: false,
    modulePreload: { polyfill: false },
  },
  server: { proxy: { "/api": { target: service, changeOrigin: false } } },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: "unit",
          execArgv: ["--no-experimental-webstorage"],
          include: ["{common,core,kit,editor,features,app,server}/**/*.test.{ts,tsx}"],
        },
      },
      {
        extends: true,
        test: { name: "journeys", include: ["journeys/**/*.test.ts"], testTimeout: 60_000, hookTimeout: 60_000, pool: "forks" },
      },
    ],
  },
});
