import { spawnSync } from "node:child_process";
import { chromium } from "playwright-core";
import { findBrowser } from "../journeys/support/browser.ts";
import { installPackage } from "./packages.mjs";

/** A browser can be present without the system's libraries that it needs. */
const canLaunch = async () => {
  try {
    await (await chromium.launch({ executablePath: findBrowser() })).close();
    return true;
  } catch {
    return false;
  }
};

/** Installs a browser for the journeys if there is none: the system's package, or the library's download. */
export async function installBrowser(): Promise<void> {
  if (await canLaunch()) return;
  console.log("Installing a browser …");
  if (installPackage("chromium-headless-shell", "chromium") && (await canLaunch())) return;
  const download = ["install", "--only-shell", "chromium"];
  const isDownloaded = spawnSync("playwright-core", download, { stdio: "inherit", shell: process.platform === "win32" }).status === 0;
  if (isDownloaded && (await canLaunch())) return;
  console.error(
    "\nThe journeys need a browser, and none that starts here could be installed. Install Chromium or Chrome, or set CHROMIUM to the path of one.",
  );
  process.exit(1);
}
