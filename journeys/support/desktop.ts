import { resolve } from "node:path";
import type { Page } from "playwright-core";
import { vi } from "vitest";
import { chromiumShell } from "../../desktop/chromium.ts";
import { patience } from "./browser.ts";

type Program = {
  /** Folder of the installed application. Defaults to the build. */
  root?: string;
  isPackaged?: boolean;
  platform?: NodeJS.Platform;
  userAgent?: string;
};

/** Starts the host like Electron. `outside` collects the URLs that it opens in the system. */
export async function startDesktop({ root = resolve("."), isPackaged = true, platform = "linux", userAgent }: Program = {}) {
  const outside: string[] = [];
  const framework = chromiumShell({ root, isPackaged, userAgent, openExternal: (address) => void outside.push(address) });
  const { app, BrowserWindow } = framework;
  const machine = Object.getOwnPropertyDescriptor(process, "platform")!;
  Object.defineProperty(process, "platform", { ...machine, value: platform });
  const quit = vi.fn();
  app.on("quit", quit);

  vi.resetModules();
  vi.doMock("electron", () => framework);
  await import(/* @vite-ignore */ resolve(root, "build/desktop/host.js"));
  const window = async (): Promise<Page> => {
    const [opened, ...more] = await vi.waitUntil(() => BrowserWindow.getAllWindows().length && BrowserWindow.getAllWindows(), patience);
    if (more.length) throw new Error("There is more than one window");
    const page = await opened!.page;
    page.setDefaultTimeout(patience);
    await page.waitForURL(/^http/);
    return page;
  };
  /** Checks whether an embedded page gets a permission. */
  const allows = (permission: string) =>
    new Promise<boolean>((done) => {
      const { webContents } = BrowserWindow.getAllWindows()[0]!;
      webContents.decide(webContents, permission, done);
    });
  return {
    app,
    allows,
    outside,
    quit,
    window,
    async close() {
      await Promise.all(BrowserWindow.getAllWindows().map(async ({ page }) => (await page).context().close()));
      Object.defineProperty(process, "platform", machine);
    },
  };
}
