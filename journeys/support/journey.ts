import { cp, mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser, Page } from "playwright-core";
import { inject, vi } from "vitest";
import type { OutboxEntry } from "#server/engine/outbox.ts";
import { userByEmail } from "#server/features/users/kind.ts";
import { startServer } from "#server/start.ts";
import { SignedIn } from "#server/testing.ts";
import { actionTimeout } from "./browser.ts";
import { delayResponses } from "./delays.ts";
import { startPlainService } from "./plainService.ts";
import { browserTest, closeWindows, TestWindows } from "./TestWindows.ts";

export { password } from "./demoSetup.ts";
export type Person = "owner" | "admin" | "recruiter" | "employee" | "hr";
type WindowOptions = {
  width?: number;
  height?: number;
  dark?: boolean;
  /** Enables the service worker. It is disabled by default, because it slows tests down and can bypass intercepted requests. */
  usesServiceWorker?: boolean;
};

/** Starts a service with a copy of the demo company. `isPlain` reduces it to the interface that every server offers. */
async function startDemo(isPlain: boolean) {
  const data = await mkdtemp(join(tmpdir(), "vorkan-journey-"));
  await cp(inject("demo"), data, { recursive: true });
  const { url, service, close } = await startServer({ test: true, data });
  const seed = inject("seed");
  const plainProxy = isPlain ? await startPlainService(url) : undefined;
  const slowProxy = seed ? await delayResponses(plainProxy?.url ?? url, seed) : undefined;
  const proxy = slowProxy ?? plainProxy;
  // Links in emails use the proxy too.
  if (proxy) service.settings.web = proxy.url.replace("127.0.0.1", "{tenant}.localhost");
  return {
    isPlain,
    data,
    service,
    /** URL for requests of the tests, which are not delayed. */
    directUrl: url,
    /** URL for windows. */
    url: (proxy?.url ?? url).replace("127.0.0.1", "localhost"),
    async close() {
      slowProxy?.close();
      plainProxy?.close();
      await close();
      // Tries again if aborted requests are still writing files.
      await rm(data, { recursive: true, maxRetries: 10 });
    },
  };
}
type Demo = Awaited<ReturnType<typeof startDemo>>;

export class Company extends TestWindows {
  readonly url: string;
  readonly service: Demo["service"];
  private readonly demo: Demo;

  constructor(browser: Browser, demo: Demo) {
    super(browser);
    this.url = demo.url;
    this.service = demo.service;
    this.demo = demo;
  }

  get tenant() {
    return this.service.tenants.default!;
  }

  /** Whether the service only offers what every server does. */
  get isPlain() {
    return this.demo.isPlain;
  }

  /** Reads and writes records directly. */
  get store() {
    return this.tenant.store;
  }

  /** Returns the stored record of a person. */
  user(person: Person) {
    return userByEmail(this.store, `${person}@vorkan.test`)!;
  }

  /** Returns a client that sends requests as a person, without a window. */
  api(person: Person) {
    return new SignedIn(this.demo.directUrl, this.service, this.tenant, this.user(person).id);
  }

  /** Waits until a person's window is connected to the event stream. The window does not receive earlier events. */
  async waitForEventStream(person: Person) {
    const { id } = this.api(person);
    await vi.waitUntil(() => this.service.events.audience(this.tenant, () => true).has(id), actionTimeout);
  }

  /** Returns the text of the latest email to an address. */
  async latestEmailTo(email: string): Promise<string> {
    const outbox = join(this.demo.data, "outbox");
    return vi.waitFor(async () => {
      const names = (await readdir(outbox)).filter((name) => name.endsWith(".json")).sort();
      const sent = await Promise.all(names.map(async (name) => JSON.parse(await readFile(join(outbox, name), "utf8")) as OutboxEntry));
      const latest = sent.findLast((entry) => entry.kind === "letter" && entry.to === email);
      if (!latest) throw new Error(`No email was sent to ${email}`);
      return latest.text;
    }, actionTimeout);
  }

  /** Opens a page in a new browser without a session. */
  visit(path = "/", options?: WindowOptions): Promise<Page> {
    return this.openPage(path, options);
  }

  /** Opens a page in a new browser with a session. */
  async signIn(person: Person, path = "/dashboard", options?: WindowOptions): Promise<Page> {
    const remember = true;
    const auth = this.service.sessions.start(this.store, this.user(person).id, remember);
    return this.openPage(path, options, JSON.stringify({ auth }));
  }

  private async openPage(
    path: string,
    { width = 1440, height = 900, dark = false, usesServiceWorker = false }: WindowOptions = {},
    savedState?: string,
  ) {
    const page = await this.open({
      baseURL: this.url,
      viewport: { width, height },
      colorScheme: dark ? "dark" : "light",
      serviceWorkers: usesServiceWorker ? "allow" : "block",
      // Disables the snow animation.
      reducedMotion: "reduce",
    });
    if (!savedState) {
      await page.goto(path);
      return page;
    }
    // Writes the storage by a script, since Playwright's `storageState` would open another page first.
    const stateScript = await page.addInitScript((state) => {
      // The script also runs in frames, some of which have no storage.
      if (parent === window) localStorage.state = state;
    }, savedState);
    await page.goto(path);
    await stateScript.dispose();
    return page;
  }
}

const createJourney = (isPlain: boolean) =>
  browserTest
    .extend("demo", { scope: "file" }, async ({}, { onCleanup }) => {
      const demo = await startDemo(isPlain);
      onCleanup(demo.close);
      return demo;
    })
    .extend("company", async ({ browser, demo, task }, { onCleanup }) => {
      const company = new Company(browser, demo);
      onCleanup(() => closeWindows(company, task));
      return company;
    });

const runsAllPlain = !!process.env.PLAIN;

/** Test that uses the client, in a separate browser per person. The tests of a file share the data of their company. */
export const journey = createJourney(runsAllPlain);

/** Test of something that not every server offers, such as the warning before a colleague's change is overwritten. */
export const extraJourney = journey.skipIf(runsAllPlain);

const plainJourney = createJourney(true);

/**
 * Journey through the main tasks of an area. It also runs with a service that only offers what every server does, and must not depend on
 * the data of other tests.
 */
export function mainJourney(title: string, run: (context: { company: Company }) => Promise<void>) {
  journey(title, run);
  if (!runsAllPlain) plainJourney(`${title}, with any server`, run);
}
