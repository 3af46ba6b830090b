import { readdirSync, statSync, existsSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { availableParallelism } from "node:os";
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { promisify } from "node:util";
import { brotliCompress } from "node:zlib";
import tailwind from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vitest/config";
import { relations } from "./core/records/relations.ts";
import { patience } from "./journeys/support/browser.ts";
import { offlineWorker } from "./offline-worker/plugin.ts";
import packageJson from "./package.json" with { type: "json" };
import { chunks, findNeeds } from "./scripts/chunks.ts";
import { emojis } from "./scripts/emojis.ts";

const menuTexts = "virtual:menu-texts/";

/**
 * The menu, the window's title and the dashboard say something of every section, but a section's texts load with the section.
 * This gathers the few texts of each feature that show there into one small module a language.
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
        const { navMenu, tray, helmet, helmetRegistration, helmetExternal, widgets } = texts;
        gathered[feature] = { navMenu, tray, helmet, helmetRegistration, helmetExternal, widgets };
      }
      return `export default ${JSON.stringify(gathered)}`;
    },
  };
}

const icons = /import \{([^}]*)\} from "@fluentui\/react-icons";/g;
/** "Add20Regular" and "AddFilled" stand in "add". */
const fileOf = (icon: string) =>
  icon
    .replace(/\d*(Regular|Filled)$/, "")
    .replace(/(?<=[a-z])(?=[A-Z0-9])|(?<=[0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, "-")
    .toLowerCase();

/**
 * Takes each icon by itself, or a page would fetch those of others. The icon set also brings a style engine along, and asks it anew
 * for every icon that is drawn; two lines of CSS do the same.
 */
const plainIcons: Plugin = {
  name: "plain-icons",
  apply: "build",
  enforce: "pre",
  transform: (code, id) =>
    id.includes("node_modules")
      ? undefined
      : code.replace(icons, (_, names: string) =>
          (names.match(/\w+(Regular|Filled)/g) ?? [])
            .map((icon) => `import { ${icon} } from "@fluentui/react-icons/headless/svg/${fileOf(icon)}";`)
            .join(" "),
        ),
};

/**
 * Every page needs to know how records hang together, but few need their fields and limits. So that is worked out here, and what a
 * page does not use of the declarations is left out of its code.
 */
const leanRecords: Plugin = {
  name: "lean-records",
  apply: "build",
  enforce: "pre",
  load: (id) => (id.endsWith("/core/records/relations.ts") ? `export const relations = ${JSON.stringify(relations)};` : undefined),
  transform(code, id) {
    // calls of what stands there change nothing, so those with an unused result can go
    if (id.endsWith("/common/record.ts")) return code.replace(/^export (?=const|function)/gm, "/* @__NO_SIDE_EFFECTS__ */ $&");
    // whoever adds to a record needs its name alone
    if (id.includes("/common/records/added/"))
      return code.replace(/^import .* from "\.\.\/\w+\.ts";$/gm, "").replace(/\bextend\(\s*(\w+),/g, 'extend({ kind: "$1" },');
  },
};

/** Large parts of libraries that nothing asks for. */
const unused: Record<string, string> = {
  // the theme lets no control ripple
  "./TouchRipple.mjs": "export default () => null;",
  // rules of series in English sentences
  "./nlp/index": "export const [fromText, parseText, toText, isFullyConvertible] = [];",
};
const withoutUnused: Plugin = {
  name: "without-unused",
  apply: "build",
  enforce: "pre",
  resolveId: (id) => (Object.hasOwn(unused, id) ? `\0unused:${id}` : undefined),
  load: (id) => unused[id.replace("\0unused:", "")],
};

/** What those who are signed in need next, on their panel or elsewhere; the page names it ahead of the code that imports it. */
const soon = [/\/(MainLayout|DashboardRoot|DashboardPage)\.tsx$/, /\/(MainLayout|RecordListPage)\.tsx$/];

/** The client's code starts a frame after the page's first paint, but what everybody needs is fetched from the first moment on. */
const fetchEarly: Plugin = {
  name: "fetch-early",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler(_html, { path, chunk, bundle = {} }) {
      // the gallery would fetch all that it could show
      if (path !== "/index.html") return;
      const part = (name: string) => {
        const file = bundle[name];
        return file?.type === "chunk" ? file : undefined;
      };
      // the entry's own imports are named in the page already
      const named = new Set(chunk?.imports);
      /** These files with all that they import, beyond what is named. */
      const whole = (names: string[]) => {
        const files = new Set<string>();
        const add = (name: string) => {
          if (named.has(name) || files.has(name) || !part(name)) return;
          files.add(name);
          part(name)!.imports.forEach(add);
        };
        names.forEach(add);
        return [...files];
      };
      const first = whole([...named].flatMap((name) => part(name)!.dynamicImports));
      first.forEach((name) => named.add(name));
      const [panel, others] = soon.map((code) => {
        const names = Object.keys(bundle).filter((name) => part(name)?.moduleIds.some((id) => code.test(id)));
        return JSON.stringify(whole(names).map((name) => `/${name}`));
      });
      return [
        ...first.map((file) => ({
          tag: "link",
          attrs: { rel: "modulepreload", crossorigin: true, href: `/${file}` },
          injectTo: "head" as const,
        })),
        {
          tag: "script",
          children: `try {
  if (!location.pathname.startsWith("/x/") && localStorage.state.includes('"token":"'))
    (document.hidden ? setTimeout : (load) => requestAnimationFrame(() => setTimeout(load)))(() => {
      for (const href of /^.(dashboard)?$/.test(location.pathname) ? ${panel} : ${others}) document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", href }));
    });
} catch {}`,
          injectTo: "head",
        },
      ];
    },
  },
};

/** Packs the files that people get as tightly as it goes, which would take too long while somebody waits for them. */
const packed: Plugin = {
  name: "packed",
  apply: ({ build }, { command }) => command === "build" && build?.minify !== false,
  async writeBundle({ dir = "" }, bundle) {
    const pack = promisify(brotliCompress);
    const files = Object.keys(bundle).filter((name) => /\.(js|css)$/.test(name));
    await Promise.all(
      files.map(async (name) => {
        const file = join(dir, name);
        await writeFile(`${file}.br`, await pack(await readFile(file)));
      }),
    );
  },
};

const service = process.env.VORKAN_SERVICE ?? "http://localhost:3000";

export default defineConfig({
  plugins: [
    frameTexts(),
    emojis,
    plainIcons,
    leanRecords,
    withoutUnused,
    findNeeds,
    fetchEarly,
    tailwind(),
    react(),
    packed,
    offlineWorker(),
  ],
  define: {
    __BUILD_TIME__: JSON.stringify(new Date().toISOString()),
    __VERSION__: JSON.stringify(packageJson.version),
  },
  cacheDir: process.env.VITE_CACHE_DIR,
  build: {
    outDir: process.env.CLIENT_DIR ?? "build/client",
    emptyOutDir: true,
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
          include: ["{core,kit,editor,features,app,desktop,offline-worker,packaging}/**/*.test.{ts,tsx}"],
        },
      },
    ],
  },
});
