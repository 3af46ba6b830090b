// The part of the framework that the window's host uses, over the machine's Chromium: for tests, and where its own program is missing.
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
  /** The folder above `build/`. */
  root: string;
  isPackaged: boolean;
  isShown?: boolean;
  /** Where the browser keeps what the page stores; without one it forgets. */
  profile?: string;
  /** Stands in for the usual one, in a window without the bridge. */
  userAgent?: string;
  /** Opens an address outside the window. */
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

/** Chromium opens no scheme of our own, so the page stands at an address that it takes for as safe. */
const [own, shown] = ["app://localhost", "https://localhost"];
const toShown = (address: string) => address.replace(own, shown);
const toOwn = (address: string) => (address.startsWith(`${shown}/`) ? address.replace(shown, own) : address);

const needed: (keyof Privileges)[] = ["standard", "secure", "supportFetchAPI", "corsEnabled"];

const report = ({ message }: Error) => console.error(message);

/** Files that the window itself downloads would otherwise go with it. */
async function keep(download: Download) {
  // most of them are handed to the system's browser, and end here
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
    /** Without a handler the framework allows everything. */
    decide: PermissionHandler = (_contents, _permission, answer) => answer(true);
    session = { setPermissionRequestHandler: (handler: PermissionHandler) => void (this.decide = handler) };
  }

  class BrowserWindow {
    static getAllWindows = () => [...windows];
    readonly webContents = new WebContents();
    readonly page: Promise<Page>;
    /** It goes where the host leads it, which the host is not asked about. */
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
        // root cannot have one
        chromiumSandbox: isShown && process.getuid?.() !== 0,
        viewport: isShown ? null : { width, height },
        userAgent,
        // falling snow keeps a processor busy
        reducedMotion: isShown ? null : "reduce",
        serviceWorkers: "block",
        // the service may run on this very machine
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
          // a page that has gone on no longer waits for it
          if (!page.isClosed() && !failure.message.includes("Invalid InterceptionId")) report(failure);
        });
      });
      // all else goes its usual way, by the browser's own store too
      await devtools.send("Fetch.enable", { patterns: [{ resourceType: "Document" }, { urlPattern: `${shown}/*` }] });
      if (isShown) page.on("download", (download) => void keep(download).catch(report));
      // a browser that crashed has closed it already
      page.once("close", () => void context.close().catch(() => {}));
      return page;
    }

    /** Runs the script that comes before the page, and hands on what it publishes. */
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
