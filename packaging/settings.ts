import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { parseEnv } from "node:util";

export type Settings = Record<string, string | undefined>;

/** Marks what is built into the page. */
export const prefix = "VITE_";
export const desktopFile = ".env.desktop";
const usualFiles = [".env.production.local", ".env.local", ".env.production", ".env"];

const read = (root: string, name: string): Settings => {
  const file = join(root, name);
  return existsSync(file) ? parseEnv(readFileSync(file, "utf8")) : {};
};

/** With what the page of the desktop window is built. Its own file counts most, then the environment, then the usual files. */
export function pageSettings(root: string, env: Settings): Settings {
  const given = Object.entries(env).filter(([name]) => name.toUpperCase().startsWith(prefix));
  const usual = usualFiles.toReversed().map((name) => read(root, name));
  return Object.assign({}, ...usual, Object.fromEntries(given), read(root, desktopFile));
}
