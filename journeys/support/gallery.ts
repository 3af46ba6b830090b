import type { Browser, Page } from "playwright-core";
import { inject } from "vitest";
import { browserTest, closeWindows, TestWindows } from "./TestWindows.ts";

type GalleryOptions = {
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

class GalleryWindows extends TestWindows {
  private readonly url: string;

  constructor(browser: Browser, url: string) {
    super(browser);
    this.url = url;
  }

  /** Opens the page of a component: "InputTextField" for `InputTextField.gallery.tsx`. */
  async show(
    component: string,
    { only, width = 1440, height = 900, dark = false, language = "EN", timezoneId, touch }: GalleryOptions = {},
  ): Promise<Page> {
    const page = await this.open({
      viewport: { width, height },
      timezoneId,
      hasTouch: touch,
      reducedMotion: "reduce",
    });
    const query = only ? `?only=${encodeURIComponent(only)}` : "";
    await page.goto(`${this.url}#/${component}${query}`);
    await page.locator("[data-example]").first().waitFor();
    if (dark) await page.getByRole("button", { name: "Light / dark" }).click();
    if (language !== "EN") await page.getByRole("button", { name: language, exact: true }).click();
    return page;
  }
}

/** Waits until the page has rendered and processed a change of the text selection. */
export const waitForRender = (page: Page) =>
  page.evaluate(() => new Promise<void>((done) => requestAnimationFrame(() => setTimeout(done))));

/** Test that uses a component in the gallery. */
export const galleryTest = browserTest
  .extend("galleryUrl", { scope: "worker" }, async () => {
    const url = inject("gallery");
    // The first test waits for the build.
    const response = await fetch(url);
    if (!response.ok) throw new Error(`The gallery could not be built: ${await response.text()}`);
    return url;
  })
  .extend("gallery", async ({ browser, galleryUrl, task }, { onCleanup }) => {
    const windows = new GalleryWindows(browser, galleryUrl);
    onCleanup(() => closeWindows(windows, task));
    return windows;
  });
