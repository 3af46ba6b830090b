import type { Browser, Page } from "playwright-core";
import { inject } from "vitest";
import { browserTest, closeAfter, Windows } from "./Windows.ts";

type Look = {
  /** Title of a single example. */
  only?: string;
  width?: number;
  height?: number;
  dark?: boolean;
  language?: "EN" | "UA" | "RU";
  /** Time zone of the browser. */
  timezoneId?: string;
  touch?: boolean;
};

class GalleryWindows extends Windows {
  private readonly address: string;

  constructor(browser: Browser, address: string) {
    super(browser);
    this.address = address;
  }

  /** Opens the page of a component: "InputTextField" for `InputTextField.gallery.tsx`. */
  async show(
    piece: string,
    { only, width = 1440, height = 900, dark = false, language = "EN", timezoneId, touch }: Look = {},
  ): Promise<Page> {
    const page = await this.open({
      viewport: { width, height },
      timezoneId,
      hasTouch: touch,
      reducedMotion: "reduce",
    });
    const query = only ? `?only=${encodeURIComponent(only)}` : "";
    await page.goto(`${this.address}#/${piece}${query}`);
    await page.locator("[data-example]").first().waitFor();
    if (dark) await page.getByRole("button", { name: "Light / dark" }).click();
    if (language !== "EN") await page.getByRole("button", { name: language, exact: true }).click();
    return page;
  }
}

/** Waits for rendering, after which the page also knows the cursor position. */
export const rendered = (page: Page) => page.evaluate(() => new Promise<void>((done) => requestAnimationFrame(() => setTimeout(done))));

/** Test that uses a component in the gallery. */
export const galleryTest = browserTest
  .extend("address", { scope: "worker" }, async () => {
    const address = inject("gallery");
    // The first test waits for the build.
    const page = await fetch(address);
    if (!page.ok) throw new Error(`The gallery could not be built: ${await page.text()}`);
    return address;
  })
  .extend("gallery", async ({ browser, address, task }, { onCleanup }) => {
    const windows = new GalleryWindows(browser, address);
    onCleanup(() => closeAfter(windows, task));
    return windows;
  });
