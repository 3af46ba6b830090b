import type { Page } from "playwright-core";

export const press = (container: Pick<Page, "getByRole">, name: string | RegExp) =>
  container.getByRole("button", { name, exact: true }).click();

export const title = (page: Page, name: string) => page.getByRole("heading", { level: 1, name, exact: true }).waitFor();
