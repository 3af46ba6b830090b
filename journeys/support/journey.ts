import { resolve } from "node:path";
import { chromium, type Browser, type Page } from "playwright-core";
import { afterAll, beforeAll, test as base } from "vitest";
import { createDemo } from "#server/demo/index.ts";
import { userByEmail } from "#server/features/users/kind.ts";
import { startServer, type RunningService } from "#server/start.ts";
import { SignedIn } from "#server/testing.ts";
import { findBrowser } from "./browser.ts";
import { Windows, windowsFor } from "./Windows.ts";

export const password = "demo";
export type Person = "owner" | "admin" | "recruiter" | "employee" | "hr";
type Window = {
  width?: number;
  height?: number;
  dark?: boolean;
  /** Without the offline worker, past which a request may slip that a test wants to answer itself. */
  isPlain?: boolean;
};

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

export class Company extends Windows {
  get url() {
    return running.url.replace("127.0.0.1", "localhost");
  }
  get service() {
    return running.service;
  }

  /** Somebody at another device, who asks the service without a window. */
  elsewhere(person: Person) {
    const tenant = running.service.tenants.default!;
    return new SignedIn(this.url, running.service, tenant, userByEmail(tenant.store, `${person}@vorkan.test`)!.id);
  }

  /** A new browser that has never been here. */
  async visit(path = "/", { width = 1440, height = 900, dark = false, isPlain = false }: Window = {}): Promise<Page> {
    const page = await this.open(browser, {
      baseURL: this.url,
      viewport: { width, height },
      colorScheme: dark ? "dark" : "light",
      serviceWorkers: isPlain ? "block" : "allow",
      // falling snow keeps a processor busy
      reducedMotion: "reduce",
    });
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
}

/** A test that uses the client as people do: each window is a person's own browser. */
export const journey = base.extend<{ company: Company }>({ company: windowsFor(Company) });
