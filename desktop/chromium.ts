// The subset of Electron's API that the host uses, implemented with Chromium, for tests and machines without Electron.
import { EventEmitter } from "node:events";
import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { createRequire } from "node:module";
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
  /** Replaces the user agent, to test a window without the preload script. */
  userAgent?: string;
  /** Opens a URL outside the window. */
  openExternal: (address: string) => void;
};
type PermissionHandler = (contents: unknown, permission: string, answer: (isGranted: boolean) => void) => void;
type Answerer = (request: Request) => Promise<Response>;

const types: Record<string, string> = {
  ".css": "text/css",
  ".html": "text/html",
  ".js": "text/javascript",
  ".json": "application/json",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".woff2": "font/woff2",
};

/** Chromium does not support custom schemes, so the page uses a secure URL instead. */
const [own, shown] = ["app://localhost", "https://localhost"];
const toShown = (address: string) => address.replace(own, shown);
const toOwn = (address: string) => (address.startsWith(`${shown}/`) ? address.replace(shown, own) : address);

const needed: (keyof Privileges)[] = ["standard", "secure", "supportFetchAPI", "corsEnabled"];

const report = ({ message }: Error) => console.error(message);

/** Saves downloads before the browser deletes them. */
async function keep(download: Download) {
  // Most downloads are cancelled and opened in the system's browser.
  if (await download.failure()) return;
  const { name, ext } = parse(download.suggestedFilename());
  const place = (sign = "") => join(homedir(), "Downloads", name + sign + ext);
  let file = place();
  for (let number = 1; existsSync(file); number += 1) file = place(` (${number})`);
  await download.saveAs(file);
}

export function chromiumShell({ root, isPackaged, isShown = false, profile = "", userAgent, openExternal }: ShellOptions) {
  let isReady = false;
  let privileges: Privileges = {};
  let answer: Answerer | undefined;
  const windows = new Set<BrowserWindow>();
  function needReady(isWanted: boolean, what: string) {
    if (isReady !== isWanted) throw new Error(`${what} ${isWanted ? "before" : "after"} the program was ready`);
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
      needReady(false, "The scheme was declared");
      privileges = scheme?.privileges ?? {};
    },
    handle(_scheme: string, answerer: Answerer) {
      needReady(true, "The scheme was answered");
      answer = answerer;
    },
  };

  const net = {
    async fetch(address: string) {
      const file = fileURLToPath(address);
      return new Response(await readFile(file), { headers: { "content-type": types[extname(file)] ?? "application/octet-stream" } });
    },
  };

  class WebContents extends EventEmitter {
    open: (details: Pick<HandlerDetails, "url">) => unknown = () => undefined;
    setWindowOpenHandler = (handler: typeof this.open) => void (this.open = handler);
    openDevTools = () => {};
    /** Electron allows everything by default. */
    decide: PermissionHandler = (_contents, _permission, answer) => answer(true);
    session = { setPermissionRequestHandler: (handler: PermissionHandler) => void (this.decide = handler) };
  }

  class BrowserWindow {
    static getAllWindows = () => [...windows];
    readonly webContents = new WebContents();
    readonly page: Promise<Page>;
    /** Whether the host started the navigation, which skips its own check. */
    #isLed = false;

    constructor(options: BrowserWindowConstructorOptions) {
      needReady(true, "A window was opened");
      windows.add(this);
      this.page = this.#begin(options);
      this.page.catch(() => void (process.exitCode = 1));
    }

    async loadURL(address: string) {
      if (address.startsWith(own) && !(answer && needed.every((name) => privileges[name]))) throw new Error(`Nothing answers ${address}`);
      const page = await this.page;
      this.#isLed = true;
      await page.goto(toShown(address)).finally(() => (this.#isLed = false));
    }

    async #begin({ width = 800, height = 600, webPreferences = {} }: BrowserWindowConstructorOptions) {
      const context = await chromium.launchPersistentContext(profile, {
        executablePath: findBrowser(isShown),
        headless: !isShown,
        // Chromium's sandbox does not support root.
        chromiumSandbox: isShown && process.getuid?.() !== 0,
        viewport: isShown ? null : { width, height },
        userAgent,
        // Disables the snow animation in tests.
        reducedMotion: isShown ? null : "reduce",
        serviceWorkers: "block",
        // Allows access to a local service.
        args: [
          "--disable-features=LocalNetworkAccessChecks",
          ...(isShown ? ["--app=data:text/html,", `--window-size=${width},${height}`] : []),
        ],
      });
      context.once("close", () => {
        windows.delete(this);
        if (windows.size === 0) app.emit("window-all-closed");
      });
      if (!userAgent) await this.#bridge(context, webPreferences);
      const page = context.pages()[0]!;
      context.on("page", (another) => void another.close());
      const devtools = await context.newCDPSession(page);
      await devtools.send("Page.enable");
      devtools.on("Page.windowOpen", ({ url }) => void this.webContents.open({ url: toOwn(url) }));
      const { frameTree } = await devtools.send("Page.getFrameTree");
      devtools.on("Fetch.requestPaused", ({ requestId, request, resourceType, frameId }) => {
        const isPage = resourceType === "Document" && frameId === frameTree.frame.id;
        this.#follow(devtools, requestId, request, isPage).catch((failure: Error) => {
          // The page may have navigated meanwhile.
          if (!page.isClosed() && !failure.message.includes("Invalid InterceptionId")) report(failure);
        });
      });
      // Intercepts only documents and the client's files.
      await devtools.send("Fetch.enable", { patterns: [{ resourceType: "Document" }, { urlPattern: `${shown}/*` }] });
      if (isShown) page.on("download", (download) => void keep(download).catch(report));
      // Already closed after a crash.
      page.once("close", () => void context.close().catch(() => {}));
      return page;
    }

    /** Runs the preload script and exposes its API to the page. */
    async #bridge(context: BrowserContext, { preload, contextIsolation = true, nodeIntegration = false }: WebPreferences) {
      if (!contextIsolation || nodeIntegration) throw new Error("The page could reach the system");
      const published: Record<string, unknown> = {};
      const contextBridge = { exposeInMainWorld: (name: string, value: unknown) => void (published[name] = value) };
      runInNewContext(await readFile(preload!, "utf8"), {
        process: { platform: process.platform },
        require: (name: string) => (name === "electron" ? { contextBridge } : createRequire(import.meta.url)(`no such module: ${name}`)),
      });
      await context.addInitScript((values) => void (window === top && Object.assign(window, values)), published);
    }

    async #follow(devtools: CDPSession, requestId: string, { url, method }: { url: string; method: string }, isPage: boolean) {
      const address = toOwn(url);
      let isPrevented = false;
      const event = { url: address, preventDefault: () => void (isPrevented = true) };
      if (isPage && !this.#isLed) this.webContents.emit("will-navigate", event);
      if (isPrevented) return devtools.send("Fetch.failRequest", { requestId, errorReason: "Aborted" });
      if (!answer || !address.startsWith(own)) return devtools.send("Fetch.continueRequest", { requestId });
      const reply = await answer(new Request(address, { method }));
      return devtools.send("Fetch.fulfillRequest", {
        requestId,
        responseCode: reply.status,
        responseHeaders: [...reply.headers].map(([name, value]) => ({ name, value })),
        body: Buffer.from(await reply.arrayBuffer()).toString("base64"),
      });
    }
  }

  const shell = { openExternal: async (address: string) => openExternal(address) };
  return { app, protocol, net, shell, BrowserWindow };
}
