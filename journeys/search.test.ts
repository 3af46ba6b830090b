/*
 * Drives the search dialog with the keyboard, opens a result from it, and repeats a search after
 * the connection was lost. One page serves the whole journey, so the dialog has to be gone before
 * it is opened again for the second part.
 */
import { expect } from "vitest";
import { mainJourney } from "./support/journey.ts";

mainJourney("three letters find a person from every page, and a link opens their page", async ({ company }) => {
  const page = await company.signIn("admin", "/files/home");
  await page.getByRole("button", { name: "Search", exact: true }).click();
  const bar = page.getByRole("dialog", { name: "Search" });
  await bar.getByPlaceholder("Search").fill("їжа");
  await bar.getByRole("heading", { name: "CANDIDATES" }).waitFor();
  // From the field to the second result, and back to the first.
  for (const key of ["ArrowDown", "ArrowDown", "ArrowUp"]) await page.keyboard.press(key);
  // Counting the field as 0, the keys lead to positions 1, 2 and 1, so the focus has to end on the
  // first link.
  expect(await page.locator(":focus").textContent()).toBe(await bar.getByRole("link").first().textContent());
  await bar.getByRole("link", { name: "Остап Їжак" }).first().press("Enter");
  await page.getByRole("heading", { name: "Остап Їжак" }).waitFor();
  await bar.waitFor({ state: "detached" });

  // A search that failed can be repeated.
  await page.getByRole("button", { name: "Search", exact: true }).click();
  await page.context().setOffline(true);
  await bar.getByPlaceholder("Search").fill("nobody");
  const reloadButton = bar.getByRole("button", { name: "Reload" });
  await reloadButton.waitFor();
  await page.context().setOffline(false);
  await reloadButton.click();
  await bar.getByText("Not found").waitFor();
  await page.keyboard.press("Escape");
  await bar.waitFor({ state: "detached" });
});
