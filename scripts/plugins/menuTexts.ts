import { existsSync, readdirSync } from "node:fs";
import { resolve } from "node:path";
import type { Plugin } from "vite";
import { importUncached } from "./importUncached.ts";

const prefix = "virtual:menu-texts/";

/**
 * Creates a small module per language with the texts of all features that appear in the menu, the window's title and the dashboard. All
 * other texts of a section load with the section.
 */
export const menuTexts: Plugin = {
  name: "menu-texts",
  resolveId: (id) => (id.startsWith(prefix) ? `\0${id}` : undefined),
  async load(id) {
    if (!id.startsWith(`\0${prefix}`)) return;
    const language = id.slice(prefix.length + 1);
    const collected: Record<string, unknown> = {};
    for (const feature of readdirSync("features")) {
      const file = resolve("features", feature, "texts", `${language}.ts`);
      if (!existsSync(file)) continue;
      this.addWatchFile(file);
      const { default: texts } = (await importUncached(file)) as { default: Record<string, unknown> };
      const { navMenu, tray, helmet, helmetRegistration, helmetExternal, widgets } = texts;
      collected[feature] = { navMenu, tray, helmet, helmetRegistration, helmetExternal, widgets };
    }
    return `export default ${JSON.stringify(collected)}`;
  },
};
