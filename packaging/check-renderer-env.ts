// Fails if a desktop build would contain development settings.
import { existsSync } from "node:fs";
import { join } from "node:path";
import { desktopFile, pageSettings, vitePrefix, type Settings } from "./settings.ts";

/**
 * Names without the prefix, which valueOf adds.
 */
const mustBeEmpty = ["DEFAULT_EMAIL", "DEFAULT_PASSWORD", "EMULATE_SETTINGS", "EMULATE_MOBILE_APP"];

/**
 * Returns the message of the first check that fails, or undefined if all pass. A missing setting
 * is treated like an empty one.
 */
function findError(settings: Settings): string | undefined {
  const valueOf = (name: string) => settings[vitePrefix + name] ?? "";
  const [api, multi, environment] = [valueOf("API"), valueOf("MULTI"), valueOf("ENV")];
  if (!api.startsWith("https://")) return `${vitePrefix}API must be an absolute https:// URL, got "${api}"`;
  if (/localhost|127\.0\.0\.1/.test(api)) return `${vitePrefix}API points at a dev host: "${api}"`;
  if (multi !== "true") return `${vitePrefix}MULTI must be "true" for desktop builds, got "${multi}"`;
  if (environment !== "production") return `${vitePrefix}ENV must be "production", got "${environment}"`;
  // An empty string is falsy, so valueOf works as the condition: this finds the first name that
  // has a value.
  const filled = mustBeEmpty.find(valueOf);
  return filled && `${vitePrefix}${filled} must be empty in a shipped build, but has a value`;
}

const root = join(import.meta.dirname, "..");
const settings = pageSettings(root, process.env);
/**
 * The file is required even if the environment already provides valid values, so its absence is
 * reported before any value is checked.
 */
const error = existsSync(join(root, desktopFile))
  ? findError(settings)
  : `${desktopFile} is missing — the desktop bundle would inherit dev values from .env`;
if (error) {
  console.error(`✗ renderer env check failed: ${error}\n  Fix: cp .env.desktop.production ${desktopFile}`);
  // Setting the exit code instead of exiting at once lets the message be written completely.
  process.exitCode = 1;
} else console.log(`✓ renderer env OK — API ${settings[`${vitePrefix}API`]}`);
