import type { Browser, Page } from "playwright-core";
import { afterAll, beforeAll, inject, test as base } from "vitest";
import { openBrowser, Windows, windowsFor } from "./Windows.ts";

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
  const [started, page] = await Promise.all([openBrowser(), fetch(address)]);
  browser = started;
  if (!page.ok) throw new Error(`The gallery could not be built: ${await page.text()}`);
});
afterAll(() => browser?.close());

class GalleryWindows extends Windows {
  /** Opens the page of a piece: "InputTextField" for `InputTextField.gallery.tsx`. */
  async show(
    piece: string,
    { only, width = 1440, height = 900, dark = false, language = "EN", timezoneId, touch }: Look = {},
  ): Promise<Page> {
    const page = await this.open(browser, {
      viewport: { width, height },
      timezoneId,
      hasTouch: touch,
      reducedMotion: "reduce",
    });
    const query = only ? `?only=${encodeURIComponent(only)}` : "";
    await page.goto(`${address}#/${piece}${query}`);
    await page.locator("[data-example]").first().waitFor();
    if (dark) await page.getByRole("button", { name: "Light / dark" }).click();
    if (language !== "EN") await page.getByRole("button", { name: language, exact: true }).click();
    return page;
  }
}

/** A test that uses a piece of the kit in the builders' gallery, in a browser of its own. */
export const galleryTest = base.extend<{ gallery: GalleryWindows }>({ gallery: windowsFor(GalleryWindows) });
