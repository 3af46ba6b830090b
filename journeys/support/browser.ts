import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

const headless = "chromium-headless-shell";
const executableNames = [
  headless,
  "chromium",
  "chromium-browser",
  "google-chrome-stable",
  "google-chrome",
  "microsoft-edge",
  "chrome.exe",
  "msedge.exe",
];
const defaultPaths = [
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  "C:/Program Files/Google/Chrome/Application/chrome.exe",
  "C:/Program Files (x86)/Microsoft/Edge/Application/msedge.exe",
];

/** Timeout of a single action in milliseconds, generous for busy machines. `TIMEOUT` sets a shorter one, in seconds, to find failures faster. */
export const actionTimeout = Number(process.env.TIMEOUT) * 1000 || 90_000;

/** Returns the path in the environment variable CHROMIUM, or that of an installed browser. Without either, Playwright uses its own. */
export function findBrowser(needsWindow = false): string | undefined {
  const folders = (process.env.PATH ?? "").split(delimiter);
  const suitableNames = needsWindow ? executableNames.filter((name) => name !== headless) : executableNames;
  const candidates = [
    process.env.CHROMIUM ?? "",
    ...folders.flatMap((folder) => suitableNames.map((name) => join(folder, name))),
    ...defaultPaths,
  ];
  return candidates.find((path) => path && existsSync(path));
}
