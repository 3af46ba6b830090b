import { spawnSync } from "node:child_process";
import { findBrowser } from "../journeys/support/browser.ts";
import { installPackage } from "./packages.mjs";

/** Installs a browser for the journeys if there is none: the system's package, or the library's download. */
export function installBrowser() {
  if (findBrowser()) return;
  console.log("Installing a browser …");
  if (installPackage("chromium-headless-shell", "chromium") && findBrowser()) return;
  const download = ["install", "--only-shell", "chromium"];
  if (spawnSync("playwright-core", download, { stdio: "inherit", shell: process.platform === "win32" }).status === 0) return;
  console.error(
    "\nThe journeys need a browser, and none could be installed. Install Chromium or Chrome, or set CHROMIUM to the path of one.",
  );
  process.exit(1);
}
