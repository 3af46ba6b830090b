import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { parseEnv } from "node:util";

export type Settings = Record<string, string | undefined>;

/** Prefix of settings that the build includes in the page. */
export const vitePrefix = "VITE_";
export const desktopFile = ".env.desktop";
const defaultFiles = [".env.production.local", ".env.local", ".env.production", ".env"];

const read = (root: string, name: string): Settings => {
  const file = join(root, name);
  return existsSync(file) ? parseEnv(readFileSync(file, "utf8")) : {};
};

/** Returns the settings of the desktop build. `.env.desktop` has priority, then the environment, then the general files. */
export function pageSettings(root: string, env: Settings): Settings {
  const fromEnvironment = Object.entries(env).filter(([name]) => name.toUpperCase().startsWith(vitePrefix));
  const fromFiles = defaultFiles.toReversed().map((name) => read(root, name));
  return Object.assign({}, ...fromFiles, Object.fromEntries(fromEnvironment), read(root, desktopFile));
}
