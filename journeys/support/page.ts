import type { Page } from "playwright-core";

/** Clicks the button with exactly this name. */
export const clickButton = (container: Pick<Page, "getByRole">, name: string | RegExp) =>
  container.getByRole("button", { name, exact: true }).click();

/** Waits until a page with this title is open. */
export const waitForTitle = (page: Page, name: string) => page.getByRole("heading", { level: 1, name, exact: true }).waitFor();
