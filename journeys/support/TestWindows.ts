import { mkdir, writeFile } from "node:fs/promises";
import { setTimeout as wait } from "node:timers/promises";
import { chromium, type Browser, type BrowserContext, type BrowserContextOptions, type Page, type Request } from "playwright-core";
import { expect, test, type TestContext } from "vitest";
import { findBrowser, actionTimeout } from "./browser.ts";

/** Tests that run in sequence share a browser, with separate profiles. */
export const browserTest = test
  .extend("openBrowser", { scope: "worker" }, async ({}, { onCleanup }) => {
    let browser: Browser | undefined;
    onCleanup(() => browser?.close());
    return async () => {
      // After a crash, the next test starts a new browser.
      if (!browser?.isConnected())
        browser = await chromium.launch({
          executablePath: findBrowser(),
          args: ["--disable-background-networking", "--disable-component-update"],
        });
      return browser;
    };
  })
  .extend("browser", ({ openBrowser }) => openBrowser());

/** Errors that the browser itself logs: for failed requests, and for slow graphics. */
const isExpectedError = (text: string) =>
  /^(Failed to load resource|An unknown error occurred when fetching the script)/.test(text) || text.includes("GPU stall");

/** Requests for event streams and media stay open, so nothing waits for their end. */
const isStream = (request: Request) => request.url().endsWith("/api/sse") || request.resourceType() === "media";

/** Windows of a test, each with its own browser profile. */
export class TestWindows {
  /** Errors in the consoles of all windows. They fail the test, unless it removes them because it expects them. */
  readonly consoleErrors: string[] = [];
  private contexts: BrowserContext[] = [];
  private pendingRequests = new Map<Page, Set<Request>>();
  /** Requests with timestamps, to analyse race conditions. */
  private requestLog: string[] = [];
  private pageCount = 0;
  private readonly browser: Browser;

  constructor(browser: Browser) {
    this.browser = browser;
  }

  protected async open(options: BrowserContextOptions): Promise<Page> {
    const context = await this.browser.newContext({ locale: "en-GB", ...options });
    context.setDefaultTimeout(actionTimeout);
    this.contexts.push(context);
    // In the built client, React's messages are only numbers, so the cause is logged too.
    await context.addInitScript(() => addEventListener("error", ({ error }) => error?.cause && console.error("Because of", error.cause)));
    context.on("page", (page) => this.observe(page));
    const setOffline = context.setOffline.bind(context);
    context.setOffline = async (isOffline) => {
      await Promise.all(context.pages().map((page) => this.waitForResponses(page)));
      await setOffline(isOffline);
    };
    return context.newPage();
  }

  /** Waits until all requests of a page have completed, because a reload or a lost connection would abort them. */
  private async waitForResponses(page: Page) {
    const pending = this.pendingRequests.get(page)!;
    do {
      await expect.poll(() => [...pending].map((request) => request.url())).toEqual([]);
      // Responses can cause further requests.
      await wait(100);
    } while (pending.size);
  }

  private observe(page: Page) {
    const pending = new Set<Request>();
    this.pendingRequests.set(page, pending);
    page.on("request", (request) => {
      if (!isStream(request)) pending.add(request);
    });
    // "requestfinished" is not suitable, because it only occurs if the page reads the response's body.
    page.on("response", (response) => void pending.delete(response.request()));
    page.on("requestfailed", (request) => void pending.delete(request));
    const reload = page.reload.bind(page);
    page.reload = async (options) => {
      await this.waitForResponses(page);
      return reload(options);
    };

    const pageNumber = ++this.pageCount;
    const log = (text: string) => void this.requestLog.push(`${new Date().toISOString().slice(11, 23)} ${pageNumber} ${text}`);
    const logRequest = (event: string) => (request: Request) => {
      if (request.url().includes("/api/")) log(`${event} ${request.method()} ${request.url()}`);
    };
    page.on("framenavigated", (frame) => log(`navigated to ${frame.url()}`));
    page.on("request", logRequest("started"));
    page.on("requestfinished", logRequest("finished"));
    page.on("pageerror", (error) => this.consoleErrors.push(String(error.stack ?? error)));
    page.on("console", (message) => {
      if (message.type() === "error" && !isExpectedError(message.text())) this.consoleErrors.push(message.text());
    });
  }

  /** Saves screenshots and requests of all windows. */
  async saveDiagnostics() {
    const pages = this.contexts.flatMap((context) => context.pages());
    await mkdir("test-results", { recursive: true });
    await writeFile(`test-results/${Date.now()}.log`, this.requestLog.join("\n"));
    await Promise.all(pages.map((page, index) => page.screenshot({ path: `test-results/${Date.now()}-${index}.png` })));
  }

  async close() {
    await Promise.all(this.contexts.map((context) => context.close()));
    if (this.consoleErrors.length) throw new Error(`The browser's console showed:\n${this.consoleErrors.join("\n")}`);
  }
}

/** Closes the windows after a test. Failed tests save screenshots and requests in `test-results/`. */
export async function closeWindows(windows: TestWindows, { result }: TestContext["task"]) {
  if (result?.state === "fail") await windows.saveDiagnostics();
  await windows.close();
}
