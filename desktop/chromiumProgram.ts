// Replaces the `electron` module if `npm run desktop` cannot install Electron.
import { spawn } from "node:child_process";
import { resolve } from "node:path";
import { chromiumShell } from "./chromium.ts";

const openers: Partial<Record<NodeJS.Platform, [string, ...string[]]>> = {
  darwin: ["open"],
  win32: ["rundll32", "url.dll,FileProtocolHandler"],
};
/**
 * Windows gives the opener "rundll32" with one option, while a platform without an entry, such as
 * linux, gets "xdg-open" and no options.
 */
const [opener, ...options] = openers[process.platform] ?? ["xdg-open"];

export const { app, protocol, net, shell, BrowserWindow } = chromiumShell({
  root: resolve("."),
  isPackaged: false,
  isShown: true,
  profile: resolve("build/window"),
  // A missing opener arrives as an error event, which would end this process if no listener
  // handled it.
  openExternal: (url) =>
    void spawn(opener, [...options, url], { stdio: "ignore", detached: true })
      .on("error", () => console.log(`Open it in a browser: ${url}`))
      .unref(),
});
