// The subset of Electron's API that the host uses, implemented with Chromium, for tests and machines without Electron.
import { EventEmitter } from "node:events";
import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { homedir } from "node:os";
import { extname, join, parse } from "node:path";
import { fileURLToPath } from "node:url";
import { runInNewContext } from "node:vm";
import type { BrowserWindowConstructorOptions, CustomScheme, HandlerDetails, Privileges, WebPreferences } from "electron";
import { chromium, type BrowserContext, type CDPSession, type Download, type Page } from "playwright-core";
import { findBrowser } from "../journeys/support/browser.ts";

type ShellOptions = {
  /** Parent folder of `build/`. */
  root: string;
  isPackaged: boolean;
  isShown?: boolean;
  /** Folder of the browser profile. Without it, nothing is saved. */
  profile?: string;
  /** Replaces the user agent. The preload script then does not run, as in a shell that only changes the user agent. */
  userAgent?: string;
  /** Opens a URL outside the window. */
  openExternal: (url: string) => void;
};
type PermissionHandler = (contents: unknown, permission: string, callback: (isGranted: boolean) => void) => void;
type RequestHandler = (request: Request) => Promise<Response>;

const contentTypes: Record<string, string> = {
  ".css": "text/css",
  ".html": "text/html",
  ".js": "text/javascript",
  ".json": "application/json",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".woff2": "font/woff2",
};

/** Chromium does not support custom schemes, so the page uses a secure URL instead. */
const [appOrigin, pageOrigin] = ["app://localhost", "https://localhost"];
const toPageUrl = (url: string) => url.replace(appOrigin, pageOrigin);
const toAppUrl = (url: string) => (url.startsWith(`${pageOrigin}/`) ? url.replace(pageOrigin, appOrigin) : url);

const requiredPrivileges: (keyof Privileges)[] = ["standard", "secure", "supportFetchAPI", "corsEnabled"];

const report = ({ message }: Error) => console.error(message);

/** Saves downloads before the browser deletes them. */
async function saveDownload(download: Download) {
  // Most downloads are canceled, because the host opens their URLs in the system's browser instead.
  const isCanceled = !!(await download.failure());
  if (isCanceled) return;
  const { name, ext } = parse(download.suggestedFilename());
  const pathWith = (suffix = "") => join(homedir(), "Downloads", name + suffix + ext);
  let file = pathWith();
  for (let number = 1; existsSync(file); number += 1) file = pathWith(` (${number})`);
  await download.saveAs(file);
}

export function chromiumShell({ root, isPackaged, isShown = false, profile = "", userAgent, openExternal }: ShellOptions) {
  let isReady = false;
  let privileges: Privileges = {};
  let handleRequest: RequestHandler | undefined;
  const windows = new Set<BrowserWindow>();
  /** Electron allows some calls only before it is ready, and others only after that. */
  function checkCallTime(allowed: "before" | "after", call: string) {
    if (isReady !== (allowed === "after")) throw new Error(`${call} is only allowed ${allowed} the app is ready`);
  }

  const app = Object.assign(new EventEmitter(), {
    isPackaged,
    getAppPath: () => root,
    async whenReady() {
      await new Promise(setImmediate);
      isReady = true;
    },
    quit: () => void app.emit("quit"),
  });

  const protocol = {
    registerSchemesAsPrivileged([scheme]: CustomScheme[]) {
      checkCallTime("before", "protocol.registerSchemesAsPrivileged");
      privileges = scheme?.privileges ?? {};
    },
    handle(_scheme: string, handler: RequestHandler) {
      checkCallTime("after", "protocol.handle");
      handleRequest = handler;
    },
  };

  const net = {
    async fetch(url: string) {
      const file = fileURLToPath(url);
      return new Response(await readFile(file), { headers: { "content-type": contentTypes[extname(file)] ?? "application/octet-stream" } });
    },
  };

  class WebContents extends EventEmitter {
    open: (details: Pick<HandlerDetails, "url">) => unknown = () => undefined;
    setWindowOpenHandler = (handler: typeof this.open) => void (this.open = handler);
    openDevTools = () => {};
    /** Decides on permission requests. Like Electron, grants everything by default. */
    decide: PermissionHandler = (_contents, _permission, callback) => callback(true);
    session = { setPermissionRequestHandler: (handler: PermissionHandler) => void (this.decide = handler) };
  }

  class BrowserWindow {
    static getAllWindows = () => [...windows];
    readonly webContents = new WebContents();
    readonly page: Promise<Page>;
    /** Whether the host started the current navigation. Like in Electron, only navigations that the page starts emit "will-navigate". */
    #isHostNavigation = false;

    constructor(options: BrowserWindowConstructorOptions) {
      checkCallTime("after", "new BrowserWindow");
      windows.add(this);
      this.page = this.#launch(options);
      this.page.catch(() => void (process.exitCode = 1));
    }

    async loadURL(url: string) {
      const canServeApp = handleRequest && requiredPrivileges.every((name) => privileges[name]);
      if (url.startsWith(appOrigin) && !canServeApp) throw new Error(`No protocol handler can serve ${url}`);
      const page = await this.page;
      this.#isHostNavigation = true;
      await page.goto(toPageUrl(url)).finally(() => (this.#isHostNavigation = false));
    }

    async #launch({ width = 800, height = 600, webPreferences = {} }: BrowserWindowConstructorOptions) {
      const context = await chromium.launchPersistentContext(profile, {
        executablePath: findBrowser(isShown),
        headless: !isShown,
        // As root, Chromium only starts without its sandbox.
        chromiumSandbox: isShown && process.getuid?.() !== 0,
        viewport: isShown ? null : { width, height },
        userAgent,
        // Tests run without the snow animation.
        reducedMotion: isShown ? null : "reduce",
        serviceWorkers: "block",
        args: [
          // Chromium would otherwise block requests to a local service.
          "--disable-features=LocalNetworkAccessChecks",
          // Opens the window without tabs and address bar.
          ...(isShown ? ["--app=data:text/html,", `--window-size=${width},${height}`] : []),
        ],
      });
      context.once("close", () => {
        windows.delete(this);
        if (windows.size === 0) app.emit("window-all-closed");
      });
      if (!userAgent) await this.#bridge(context, webPreferences);
      const page = context.pages()[0]!;
      // The host decides where new windows open, so Chromium's own are closed.
      context.on("page", (newWindow) => void newWindow.close());
      const devtools = await context.newCDPSession(page);
      await devtools.send("Page.enable");
      devtools.on("Page.windowOpen", ({ url }) => void this.webContents.open({ url: toAppUrl(url) }));
      const { frameTree } = await devtools.send("Page.getFrameTree");
      devtools.on("Fetch.requestPaused", ({ requestId, request, resourceType, frameId }) => {
        const isPage = resourceType === "Document" && frameId === frameTree.frame.id;
        this.#continueRequest(devtools, requestId, request, isPage).catch((failure: Error) => {
          // The page may have navigated meanwhile.
          if (!page.isClosed() && !failure.message.includes("Invalid InterceptionId")) report(failure);
        });
      });
      // Intercepts only documents and the client's files.
      await devtools.send("Fetch.enable", { patterns: [{ resourceType: "Document" }, { urlPattern: `${pageOrigin}/*` }] });
      if (isShown) page.on("download", (download) => void saveDownload(download).catch(report));
      // After a crash, the context is already closed, and closing it again fails.
      page.once("close", () => void context.close().catch(() => {}));
      return page;
    }

    /** Runs the preload script and exposes its API to the page. */
    async #bridge(context: BrowserContext, { preload, contextIsolation = true, nodeIntegration = false }: WebPreferences) {
      if (!contextIsolation || nodeIntegration) throw new Error("The page could reach the system");
      const exposed: Record<string, unknown> = {};
      const contextBridge = { exposeInMainWorld: (name: string, value: unknown) => void (exposed[name] = value) };
      runInNewContext(await readFile(preload!, "utf8"), {
        process: { platform: process.platform },
        require(name: string) {
          if (name !== "electron") throw new Error(`The preload script cannot load "${name}"`);
          return { contextBridge };
        },
      });
      await context.addInitScript((values) => void (window === top && Object.assign(window, values)), exposed);
    }

    async #continueRequest(devtools: CDPSession, requestId: string, { url, method }: { url: string; method: string }, isPage: boolean) {
      const appUrl = toAppUrl(url);
      let isPrevented = false;
      const event = { url: appUrl, preventDefault: () => void (isPrevented = true) };
      if (isPage && !this.#isHostNavigation) this.webContents.emit("will-navigate", event);
      if (isPrevented) return devtools.send("Fetch.failRequest", { requestId, errorReason: "Aborted" });
      if (!handleRequest || !appUrl.startsWith(appOrigin)) return devtools.send("Fetch.continueRequest", { requestId });
      const response = await handleRequest(new Request(appUrl, { method }));
      return devtools.send("Fetch.fulfillRequest", {
        requestId,
        responseCode: response.status,
        responseHeaders: [...response.headers].map(([name, value]) => ({ name, value })),
        body: Buffer.from(await response.arrayBuffer()).toString("base64"),
      });
    }
  }

  const shell = { openExternal: async (url: string) => openExternal(url) };
  return { app, protocol, net, shell, BrowserWindow };
}
