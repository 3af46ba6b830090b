import { mkdir, writeFile } from "node:fs/promises";
import { setTimeout as wait } from "node:timers/promises";
import { chromium, type Browser, type BrowserContext, type BrowserContextOptions, type Page, type Request } from "playwright-core";
import { expect, test, type TestContext } from "vitest";
import { findBrowser, patience } from "./browser.ts";

/** Tests that run in sequence share a browser, with separate profiles. */
export const browserTest = test
  .extend("openBrowser", { scope: "worker" }, async ({}, { onCleanup }) => {
    let browser: Browser | undefined;
    onCleanup(() => browser?.close());
    // After a crash, the next test starts a new browser.
    return async () =>
      browser?.isConnected()
        ? browser
        : (browser = await chromium.launch({
            executablePath: findBrowser(),
            args: ["--disable-background-networking", "--disable-component-update"],
          }));
  })
  .extend("browser", ({ openBrowser }) => openBrowser());

/** Ignores errors that the browser logs for failed requests. */
const isOrdinary = (text: string) =>
  /^(Failed to load resource|An unknown error occurred when fetching the script)/.test(text) || text.includes("GPU stall");

/** Event streams and media stay open. */
const isStream = (request: Request) => request.url().endsWith("/api/sse") || request.resourceType() === "media";

/** Windows of a test, each with its own browser profile. */
export class Windows {
  /** Errors in the consoles. Tests that expect an error remove it. */
  readonly complaints: string[] = [];
  private contexts: BrowserContext[] = [];
  private unanswered = new Map<Page, Set<Request>>();
  /** Requests with timestamps, to analyse race conditions. */
  private traffic: string[] = [];
  private opened = 0;
  private readonly browser: Browser;

  constructor(browser: Browser) {
    this.browser = browser;
  }

  protected async open(options: BrowserContextOptions): Promise<Page> {
    const context = await this.browser.newContext({ locale: "en-GB", ...options });
    context.setDefaultTimeout(patience);
    this.contexts.push(context);
    // React logs recovered errors by number, with the original error as cause.
    await context.addInitScript(() => addEventListener("error", ({ error }) => error?.cause && console.error("Because of", error.cause)));
    context.on("page", (page) => this.listen(page));
    const setOffline = context.setOffline.bind(context);
    context.setOffline = async (isOffline) => {
      await Promise.all(context.pages().map((page) => this.untilAnswered(page)));
      await setOffline(isOffline);
    };
    return context.newPage();
  }

  /** Waits until all requests of a page have completed, before a reload or an interruption of the connection. */
  private async untilAnswered(page: Page) {
    const open = this.unanswered.get(page)!;
    do {
      await expect.poll(() => [...open].map((request) => request.url())).toEqual([]);
      // Responses can cause further requests.
      await wait(100);
    } while (open.size);
  }

  private listen(page: Page) {
    const open = new Set<Request>();
    this.unanswered.set(page, open);
    page.on("request", (request) => void (isStream(request) || open.add(request)));
    // Responses whose body is not read never finish.
    page.on("response", (response) => void open.delete(response.request()));
    page.on("requestfailed", (request) => void open.delete(request));
    const reload = page.reload.bind(page);
    page.reload = async (options) => {
      await this.untilAnswered(page);
      return reload(options);
    };

    const number = ++this.opened;
    const note = (text: string) => void this.traffic.push(`${new Date().toISOString().slice(11, 23)} ${number} ${text}`);
    const noteRequest = (does: string) => (request: Request) =>
      void (request.url().includes("/api/") && note(`${does} ${request.method()} ${request.url()}`));
    page.on("framenavigated", (frame) => note(`is at ${frame.url()}`));
    page.on("request", noteRequest("asks"));
    page.on("requestfinished", noteRequest("has"));
    page.on("pageerror", (error) => this.complaints.push(String(error.stack ?? error)));
    page.on("console", (message) => {
      if (message.type() === "error" && !isOrdinary(message.text())) this.complaints.push(message.text());
    });
  }

  /** Saves screenshots and requests of all windows. */
  async photograph() {
    const pages = this.contexts.flatMap((context) => context.pages());
    await mkdir("test-results", { recursive: true });
    await writeFile(`test-results/${Date.now()}.log`, this.traffic.join("\n"));
    await Promise.all(pages.map((page, index) => page.screenshot({ path: `test-results/${Date.now()}-${index}.png` })));
  }

  async close() {
    await Promise.all(this.contexts.map((context) => context.close()));
    if (this.complaints.length) throw new Error(`The browser's console showed:\n${this.complaints.join("\n")}`);
  }
}

/** Closes the windows after a test. Failed tests save screenshots and requests in `test-results/`. */
export async function closeAfter(windows: Windows, { result }: TestContext["task"]) {
  if (result?.state === "fail") await windows.photograph();
  await windows.close();
}
