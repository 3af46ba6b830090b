// Opens the client of `npm start` in a desktop window: Electron, or the system's browser if Electron cannot be installed.
import { spawnSync } from "node:child_process";
import { registerHooks } from "node:module";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { buildHost } from "../desktop/build.ts";
import { findBrowser } from "../journeys/support/browser.ts";
import { runProgram } from "./runProgram.mjs";

const { env } = process;
env.VORKAN_WINDOW ||= `http://localhost:${env.PORT || 3000}`;
const isServed = await fetch(env.VORKAN_WINDOW).then(
  ({ ok }) => ok,
  () => false,
);
if (!isServed) {
  console.error(`Nothing answers at ${env.VORKAN_WINDOW}. Start the service first: npm start`);
  process.exit(1);
}
await buildHost();

// The npm package of Electron does not contain the program, and its download can fail.
const installation = spawnSync("node", ["node_modules/electron/install.js"], { stdio: "ignore" });
if (installation.status === 0) process.exit(await runProgram("electron", ["."]));

if (!findBrowser(true)) {
  console.error(
    "The window needs Electron, which could not be installed, or a browser. Install Chromium or Chrome, or set CHROMIUM to the path of one.",
  );
  process.exit(1);
}
console.log("The desktop program is not available here, so a window of the system's browser is used.");
const replacement = pathToFileURL(resolve("desktop/chromiumProgram.ts")).href;
registerHooks({ resolve: (name, context, next) => (name === "electron" ? { url: replacement, shortCircuit: true } : next(name, context)) });
await import(pathToFileURL(resolve("build/desktop/host.js")).href);
