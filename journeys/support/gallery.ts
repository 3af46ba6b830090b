import type { Browser, Page } from "playwright-core";
import { inject } from "vitest";
import { browserTest, closeAfter, Windows } from "./Windows.ts";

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

class GalleryWindows extends Windows {
  private readonly address: string;

  constructor(browser: Browser, address: string) {
    super(browser);
    this.address = address;
  }

  /** Opens the page of a piece: "InputTextField" for `InputTextField.gallery.tsx`. */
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

/** Nobody presses the next key before the last one is drawn. By then the page also knows where the browser has put the caret. */
export const rendered = (page: Page) => page.evaluate(() => new Promise<void>((done) => requestAnimationFrame(() => setTimeout(done))));

/** A test that uses a piece of the kit in the builders' gallery. */
export const galleryTest = browserTest
  .extend("address", { scope: "worker" }, async () => {
    const address = inject("gallery");
    // whoever comes first waits until it is built
    const page = await fetch(address);
    if (!page.ok) throw new Error(`The gallery could not be built: ${await page.text()}`);
    return address;
  })
  .extend("gallery", async ({ browser, address, task }, { onCleanup }) => {
    const windows = new GalleryWindows(browser, address);
    onCleanup(() => closeAfter(windows, task));
    return windows;
  });
