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
  /**
   * With the offline worker, which keeps the client's files. Elsewhere it would take time from all tests, and requests may slip
   * past those that answer them themselves.
   */
  isKept?: boolean;
};

/** A service with the demo company in a folder of its own. */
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
    /** Where the service answers at once, and where windows ask it. */
    direct: url,
    url: (delays ? delays.url : url).replace("127.0.0.1", "localhost"),
    async close() {
      if (delays) delays.close();
      await close();
      // an answer that its window no longer waited for may still be writing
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

  /** Somebody at another device, who asks the service without a window. */
  elsewhere(person: Person) {
    const tenant = this.service.tenants.default!;
    return new SignedIn(this.demo.direct, this.service, tenant, userByEmail(tenant.store, `${person}@vorkan.test`)!.id);
  }

  /** Waits until a person's window hears what happens. A message that came before that is never shown. */
  async untilListening(person: Person) {
    const { events, tenants } = this.service;
    const { id } = this.elsewhere(person);
    await vi.waitUntil(() => events.audience(tenants.default!, () => true).has(id), patience);
  }

  /** The text of the newest letter to an address. */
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

  /** A new browser that has never been here. */
  visit(path = "/", window?: Window): Promise<Page> {
    return this.begin(path, window);
  }

  /** A browser in which a person of the demo company has signed in before. */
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
      // falling snow keeps a processor busy
      reducedMotion: "reduce",
    });
    // the library's own way would open another page for it; what is embedded has no storage
    const remember = kept && (await page.addInitScript((state) => void (parent === window && (localStorage.state = state)), kept));
    await page.goto(path);
    if (remember) await remember.dispose();
    return page;
  }
}

/** A test that uses the client as people do: each window is a person's own browser. The tests of a file work in one company. */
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
