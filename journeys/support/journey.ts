import { cp, mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import type { Browser, Page } from "playwright-core";
import { afterAll, beforeAll, inject, test as base, vi } from "vitest";
import type { Sent } from "#server/engine/outbox.ts";
import { userByEmail } from "#server/features/users/kind.ts";
import { startServer, type RunningService } from "#server/start.ts";
import { SignedIn } from "#server/testing.ts";
import { patience } from "./browser.ts";
import { delayAnswers } from "./delays.ts";
import { openBrowser, Windows, windowsFor } from "./Windows.ts";

export { password } from "./demoSetup.ts";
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
let delays: Awaited<ReturnType<typeof delayAnswers>> | undefined;
let data: string;

beforeAll(async () => {
  data = await mkdtemp(join(tmpdir(), "vorkan-journey-"));
  [browser] = await Promise.all([openBrowser(), cp(inject("demo"), data, { recursive: true })]);
  running = await startServer({ test: true, data, client: resolve(process.env.CLIENT_DIR ?? "build/client") });
  const seed = inject("seed");
  if (!seed) return;
  delays = await delayAnswers(running.url, seed);
  running.service.settings.web = delays.url.replace("127.0.0.1", "{tenant}.localhost");
});
afterAll(async () => {
  await browser?.close();
  delays?.close();
  await running?.close();
  await rm(data, { recursive: true });
});

export class Company extends Windows {
  get url() {
    return (delays ?? running).url.replace("127.0.0.1", "localhost");
  }
  get service() {
    return running.service;
  }

  /** Somebody at another device, who asks the service without a window. */
  elsewhere(person: Person) {
    const tenant = running.service.tenants.default!;
    return new SignedIn(running.url, running.service, tenant, userByEmail(tenant.store, `${person}@vorkan.test`)!.id);
  }

  /** The text of the newest letter to an address. */
  async letterTo(email: string): Promise<string> {
    const outbox = join(data, "outbox");
    return vi.waitFor(async () => {
      const names = (await readdir(outbox)).sort();
      const sent = await Promise.all(names.map(async (name) => JSON.parse(await readFile(join(outbox, name), "utf8")) as Sent));
      const letter = sent.findLast((entry) => entry.kind === "letter" && entry.to === email);
      if (!letter) throw new Error(`No letter went to ${email}`);
      return letter.text;
    }, patience);
  }

  /** A new browser that has never been here. */
  visit(path = "/", window?: Window): Promise<Page> {
    return this.begin(path, window);
  }

  /** A browser in which a person of the demo company has signed in before. */
  async signIn(person: Person, path = "/dashboard", window?: Window): Promise<Page> {
    const { store } = running.service.tenants.default!;
    const auth = running.service.sessions.start(store, userByEmail(store, `${person}@vorkan.test`)!.id, true);
    return this.begin(path, window, [{ name: "state", value: JSON.stringify({ auth }) }]);
  }

  private async begin(
    path: string,
    { width = 1440, height = 900, dark = false, isPlain = false }: Window = {},
    localStorage?: { name: string; value: string }[],
  ) {
    const page = await this.open(browser, {
      baseURL: this.url,
      viewport: { width, height },
      colorScheme: dark ? "dark" : "light",
      serviceWorkers: isPlain ? "block" : "allow",
      // falling snow keeps a processor busy
      reducedMotion: "reduce",
      storageState: localStorage && { cookies: [], origins: [{ origin: this.url, localStorage }] },
    });
    await page.goto(path);
    return page;
  }
}

/** A test that uses the client as people do: each window is a person's own browser. */
export const journey = base.extend<{ company: Company }>({ company: windowsFor(Company) });
