import { mkdir, writeFile } from "node:fs/promises";
import { chromium, type Browser, type BrowserContext, type BrowserContextOptions, type Page, type Request } from "playwright-core";
import type { TestContext } from "vitest";
import { findBrowser, patience } from "./browser.ts";

export const openBrowser = () =>
  chromium.launch({ executablePath: findBrowser(), args: ["--disable-background-networking", "--disable-component-update"] });

/** Lines of the browser about requests that were refused or found no connection are its own; anything else that is red is a fault of ours. */
const isOrdinary = (text: string) =>
  /^(Failed to load resource|An unknown error occurred when fetching the script)/.test(text) || text.includes("GPU stall");

/** The windows that a test opens, each with a browser profile of its own. */
export class Windows {
  /** What the consoles complained about; a test that expects a complaint takes it out. */
  readonly complaints: string[] = [];
  private contexts: BrowserContext[] = [];
  /** What the pages asked the service and when, which tells more of a race than a picture. */
  private traffic: string[] = [];
  private opened = 0;

  protected async open(browser: Browser, options: BrowserContextOptions): Promise<Page> {
    const context = await browser.newContext({ locale: "en-GB", ...options });
    context.setDefaultTimeout(patience);
    this.contexts.push(context);
    context.on("page", (page) => this.listen(page));
    return context.newPage();
  }

  private listen(page: Page) {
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

  /** Keeps what the windows showed and asked for. */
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

/** Gives a test its windows and closes them after it; one that failed leaves pictures and requests of them in `test-results/`. */
export const windowsFor =
  <Own extends Windows>(Kind: new () => Own) =>
  async ({ task }: TestContext, provide: (windows: Own) => Promise<void>) => {
    const windows = new Kind();
    await provide(windows);
    if (task.result?.state === "fail") await windows.photograph();
    await windows.close();
  };
