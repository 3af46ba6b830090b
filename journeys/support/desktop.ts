import { resolve } from "node:path";
import type { Page } from "playwright-core";
import { vi } from "vitest";
import { chromiumShell } from "../../desktop/chromium.ts";
import { actionTimeout } from "./browser.ts";

type DesktopOptions = {
  /** Folder of the installed application. Defaults to this repository, with its build. */
  root?: string;
  isPackaged?: boolean;
  platform?: NodeJS.Platform;
  userAgent?: string;
};

/** Starts the desktop application, with Chromium in place of Electron. `openedUrls` collects the URLs that it opens in the system. */
export async function startDesktop({ root = resolve("."), isPackaged = true, platform = "linux", userAgent }: DesktopOptions = {}) {
  const openedUrls: string[] = [];
  const framework = chromiumShell({ root, isPackaged, userAgent, openExternal: (url) => void openedUrls.push(url) });
  const { app, BrowserWindow } = framework;
  const originalPlatform = Object.getOwnPropertyDescriptor(process, "platform")!;
  Object.defineProperty(process, "platform", { ...originalPlatform, value: platform });
  const quit = vi.fn();
  app.on("quit", quit);

  vi.resetModules();
  vi.doMock("electron", () => framework);
  await import(/* @vite-ignore */ resolve(root, "build/desktop/host.js"));
  const window = async (): Promise<Page> => {
    await vi.waitUntil(() => BrowserWindow.getAllWindows().length > 0, actionTimeout);
    const [firstWindow, ...otherWindows] = BrowserWindow.getAllWindows();
    if (otherWindows.length) throw new Error("There is more than one window");
    const page = await firstWindow!.page;
    page.setDefaultTimeout(actionTimeout);
    await page.waitForURL(/^http/);
    return page;
  };
  /** Checks whether an embedded page gets a permission. */
  const hasPermission = (permission: string) =>
    new Promise<boolean>((done) => {
      const { webContents } = BrowserWindow.getAllWindows()[0]!;
      webContents.decide(webContents, permission, done);
    });
  return {
    app,
    hasPermission,
    openedUrls,
    quit,
    window,
    async close() {
      await Promise.all(BrowserWindow.getAllWindows().map(async ({ page }) => (await page).context().close()));
      Object.defineProperty(process, "platform", originalPlatform);
    },
  };
}
