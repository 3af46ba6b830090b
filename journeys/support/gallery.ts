import { chromium, type Browser, type BrowserContext, type Page } from "playwright-core";
import { afterAll, beforeAll, inject, onTestFailed, test as base } from "vitest";
import { findBrowser, patience } from "./browser.ts";

type Look = {
  /** One example alone, by its title. */
  only?: string;
  width?: number;
  height?: number;
  dark?: boolean;
  language?: "EN" | "UA" | "RU";
  /** The zone of the machine that the browser runs on. */
  timezoneId?: string;
  touch?: boolean;
};

const address = inject("gallery");
let browser: Browser;

beforeAll(async () => {
  const [started, page] = await Promise.all([chromium.launch({ executablePath: findBrowser() }), fetch(address)]);
  browser = started;
  if (!page.ok) throw new Error(`The gallery could not be built: ${await page.text()}`);
});
afterAll(() => browser?.close());

/** A test that uses a piece of the kit in the builders' gallery, in a browser of its own. */
export const galleryTest = base.extend<{ gallery: GalleryWindows }>({
  // eslint-disable-next-line no-empty-pattern
  gallery: async ({}, provide) => {
    const windows = new GalleryWindows();
    onTestFailed(() => windows.photograph());
    await provide(windows);
    await windows.close();
  },
});

class GalleryWindows {
  /** What the browser's console complained about; a test that expects a complaint takes it out. */
  readonly complaints: string[] = [];
  private contexts: BrowserContext[] = [];

  /** Opens the page of a piece: "InputTextField" for `InputTextField.gallery.tsx`. */
  async show(
    piece: string,
    { only, width = 1440, height = 900, dark = false, language = "EN", timezoneId, touch }: Look = {},
  ): Promise<Page> {
    const context = await browser.newContext({
      viewport: { width, height },
      locale: "en-GB",
      timezoneId,
      hasTouch: touch,
      reducedMotion: "reduce",
    });
    context.setDefaultTimeout(patience);
    this.contexts.push(context);
    const page = await context.newPage();
    page.on("pageerror", (error) => this.complaints.push(String(error.stack ?? error)));
    page.on("console", (message) => {
      if (message.type() === "error" && !message.text().startsWith("Failed to load resource")) this.complaints.push(message.text());
    });

    const query = only ? `?only=${encodeURIComponent(only)}` : "";
    await page.goto(`${address}#/${piece}${query}`);
    await page.locator("[data-example]").first().waitFor();
    if (dark) await page.getByRole("button", { name: "Light / dark" }).click();
    if (language !== "EN") await page.getByRole("button", { name: language, exact: true }).click();
    return page;
  }

  /** Keeps what the windows showed when a test failed. */
  async photograph() {
    const pages = this.contexts.flatMap((context) => context.pages());
    await Promise.all(pages.map((page, index) => page.screenshot({ path: `test-results/gallery-${Date.now()}-${index}.png` })));
  }

  async close() {
    await Promise.all(this.contexts.map((context) => context.close()));
    if (this.complaints.length) throw new Error(`The browser's console showed:\n${this.complaints.join("\n")}`);
  }
}
