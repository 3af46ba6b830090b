import { resolve } from "node:path";
import { chromium, type Browser, type BrowserContext, type Page } from "playwright-core";
import { afterAll, beforeAll, onTestFailed, test as base } from "vitest";
import { createDemo } from "#server/demo/index.ts";
import { startServer, type RunningService } from "#server/start.ts";
import { findBrowser, patience } from "./browser.ts";

export const password = "demo";
export type Person = "owner" | "admin" | "recruiter" | "employee";
type Window = { width?: number; height?: number; dark?: boolean };

let browser: Browser;
let running: RunningService;

beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ["--disable-background-networking", "--disable-component-update"],
  });
  running = await startServer({ test: true, client: resolve(process.env.CLIENT_DIR ?? "build/client") });
  await createDemo(running.service, password);
});
afterAll(async () => {
  await browser?.close();
  await running?.close();
});

/** Lines of the browser about refused requests are its own; anything else that is red is a fault of ours. */
const isOrdinary = (text: string) => text.startsWith("Failed to load resource") || text.includes("GPU stall");

/** A test that uses the client as people do: each window is a person's own browser. */
export const journey = base.extend<{ company: Company }>({
  // eslint-disable-next-line no-empty-pattern
  company: async ({}, provide) => {
    const company = new Company();
    onTestFailed(() => company.photograph());
    await provide(company);
    await company.close();
  },
});

export class Company {
  readonly complaints: string[] = [];
  private contexts: BrowserContext[] = [];

  get url() {
    return running.url.replace("127.0.0.1", "localhost");
  }
  get service() {
    return running.service;
  }

  /** A new browser that has never been here. */
  async visit(path = "/", { width = 1440, height = 900, dark = false }: Window = {}): Promise<Page> {
    const context = await browser.newContext({
      baseURL: this.url,
      viewport: { width, height },
      colorScheme: dark ? "dark" : "light",
      locale: "en-GB",
      // falling snow keeps a processor busy
      reducedMotion: "reduce",
    });
    context.setDefaultTimeout(patience);
    this.contexts.push(context);
    context.on("page", (page) => this.listen(page));
    const page = await context.newPage();
    await page.goto(path);
    return page;
  }

  /** Signs a person of the demo company in and opens an address. */
  async signIn(person: Person, path = "/", window?: Window): Promise<Page> {
    const page = await this.visit("/auth", window);
    await page.getByLabel("Email").fill(`${person}@vorkan.test`);
    await page.getByLabel("Password", { exact: true }).fill(password);
    await page.getByRole("button", { name: "Login" }).click();
    await page.waitForURL("**/dashboard");
    if (path !== "/") await page.goto(path);
    return page;
  }

  private listen(page: Page) {
    page.on("pageerror", (error) => this.complaints.push(String(error.stack ?? error)));
    page.on("console", (message) => {
      if (message.type() === "error" && !isOrdinary(message.text())) this.complaints.push(message.text());
    });
  }

  /** Keeps what the windows showed when a test failed. */
  async photograph() {
    const pages = this.contexts.flatMap((context) => context.pages());
    await Promise.all(pages.map((page, index) => page.screenshot({ path: `test-results/${Date.now()}-${index}.png` })));
  }

  async close() {
    await Promise.all(this.contexts.map((context) => context.close()));
    if (this.complaints.length) throw new Error(`The browser's console showed:\n${this.complaints.join("\n")}`);
  }
}
