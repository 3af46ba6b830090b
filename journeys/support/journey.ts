import { cp, mkdtemp, readdir, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser, Page } from "playwright-core";
import { inject, vi } from "vitest";
import type { Sent } from "#server/engine/outbox.ts";
import { userByEmail } from "#server/features/users/kind.ts";
import { startServer } from "#server/start.ts";
import { SignedIn } from "#server/testing.ts";
import { patience } from "./browser.ts";
import { delayAnswers } from "./delays.ts";
import { browserTest, closeAfter, Windows } from "./Windows.ts";

export { password } from "./demoSetup.ts";
export type Person = "owner" | "admin" | "recruiter" | "employee" | "hr";
type Window = {
  width?: number;
  height?: number;
  dark?: boolean;
  /** Enables the service worker. It is disabled by default, because it slows tests down and can bypass intercepted requests. */
  isKept?: boolean;
};

/** Starts a service with a copy of the demo company. */
async function openDemo() {
  const data = await mkdtemp(join(tmpdir(), "vorkan-journey-"));
  await cp(inject("demo"), data, { recursive: true });
  const { url, service, close } = await startServer({ test: true, data });
  const seed = inject("seed");
  const delays = seed && (await delayAnswers(url, seed));
  if (delays) service.settings.web = delays.url.replace("127.0.0.1", "{tenant}.localhost");
  return {
    data,
    service,
    /** URL without delays, and the URL for windows. */
    direct: url,
    url: (delays ? delays.url : url).replace("127.0.0.1", "localhost"),
    async close() {
      if (delays) delays.close();
      await close();
      // Aborted responses may still be writing.
      await rm(data, { recursive: true, maxRetries: 10 });
    },
  };
}
type Demo = Awaited<ReturnType<typeof openDemo>>;

export class Company extends Windows {
  readonly url: string;
  readonly service: Demo["service"];
  private readonly demo: Demo;

  constructor(browser: Browser, demo: Demo) {
    super(browser);
    this.url = demo.url;
    this.service = demo.service;
    this.demo = demo;
  }

  /** Returns a client that sends requests as a person, without a window. */
  elsewhere(person: Person) {
    const tenant = this.service.tenants.default!;
    return new SignedIn(this.demo.direct, this.service, tenant, userByEmail(tenant.store, `${person}@vorkan.test`)!.id);
  }

  /** Waits until a person's window is connected to the event stream. Earlier messages are never shown. */
  async untilListening(person: Person) {
    const { events, tenants } = this.service;
    const { id } = this.elsewhere(person);
    await vi.waitUntil(() => events.audience(tenants.default!, () => true).has(id), patience);
  }

  /** Returns the text of the latest email to an address. */
  async letterTo(email: string): Promise<string> {
    const outbox = join(this.demo.data, "outbox");
    return vi.waitFor(async () => {
      const names = (await readdir(outbox)).filter((name) => name.endsWith(".json")).sort();
      const sent = await Promise.all(names.map(async (name) => JSON.parse(await readFile(join(outbox, name), "utf8")) as Sent));
      const letter = sent.findLast((entry) => entry.kind === "letter" && entry.to === email);
      if (!letter) throw new Error(`No letter went to ${email}`);
      return letter.text;
    }, patience);
  }

  /** Opens a page in a new browser without a session. */
  visit(path = "/", window?: Window): Promise<Page> {
    return this.begin(path, window);
  }

  /** Opens a page in a new browser with a session. */
  async signIn(person: Person, path = "/dashboard", window?: Window): Promise<Page> {
    const { store } = this.service.tenants.default!;
    const auth = this.service.sessions.start(store, userByEmail(store, `${person}@vorkan.test`)!.id, true);
    return this.begin(path, window, JSON.stringify({ auth }));
  }

  private async begin(path: string, { width = 1440, height = 900, dark = false, isKept = false }: Window = {}, kept?: string) {
    const page = await this.open({
      baseURL: this.url,
      viewport: { width, height },
      colorScheme: dark ? "dark" : "light",
      serviceWorkers: isKept ? "allow" : "block",
      // Disables the snow animation.
      reducedMotion: "reduce",
    });
    // The library's own function would open another page first. Frames have no storage.
    const remember = kept && (await page.addInitScript((state) => void (parent === window && (localStorage.state = state)), kept));
    await page.goto(path);
    if (remember) await remember.dispose();
    return page;
  }
}

/** Test that uses the client in separate browsers per person. The tests of a file share a company. */
export const journey = browserTest
  .extend("demo", { scope: "file" }, async ({}, { onCleanup }) => {
    const demo = await openDemo();
    onCleanup(demo.close);
    return demo;
  })
  .extend("company", async ({ browser, demo, task }, { onCleanup }) => {
    const company = new Company(browser, demo);
    onCleanup(() => closeAfter(company, task));
    return company;
  });
