/*
 * Runs a template through the browser: it is written with placeholders, archived and copied. The
 * helpers find a row by the exact name of its link and act through the menu of that row. The end
 * compares the store with what the pages showed, so the steps must run in order: the copy needs
 * the archived original.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { template } from "#common/records/template.ts";
import { journey } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

const row = (page: Page, name: string) => page.getByRole("listitem").filter({ has: page.getByRole("link", { name, exact: true }) });
async function selectCommand(page: Page, name: string, command: string) {
  await row(page, name).getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: command }).click();
}

journey("a template gets placeholders at the cursor, and is archived and copied", async ({ company }) => {
  const page = await company.signIn("admin", "/templates/new");
  // Queries the store at each call, so the result is the state after the last step.
  const stored = () => company.store.find(template, "name = ?", "Greeting").map(({ text, status }) => ({ text, status }));
  await page.getByLabel("Name").fill("Greeting");
  const text = page.getByRole("textbox", { name: "Text" });
  await text.fill("Hi , or rather !");
  // Index 3 lies between "Hi " and the comma, so a placeholder that is appended at the end would
  // fail.
  await text.evaluate((area: HTMLTextAreaElement) => area.setSelectionRange(3, 3));
  for (const expectedText of ["Hi {{Name}}, or rather !", "Hi {{Name}}{{Name}}, or rather !"]) {
    await clickButton(page, "Add dynamic field");
    await page.getByRole("dialog").getByRole("button", { name: "Use recipient name" }).click();
    await page.getByRole("dialog").waitFor({ state: "detached" });
    await expect.poll(() => text.inputValue()).toBe(expectedText);
  }
  await clickButton(page, "Create");

  // Under the "Active" filter, the row vanishes once archived. The reset brings it back with its
  // icon.
  await clickButton(page, "Toggle filter panel");
  await page.getByRole("combobox", { name: "Status" }).click();
  await page.getByRole("option", { name: "Active" }).click();
  await selectCommand(page, "Greeting", "Archive");
  await row(page, "Greeting").waitFor({ state: "detached" });
  await clickButton(page, "Reset");
  await row(page, "Greeting").getByRole("img", { name: "Archive" }).waitFor();

  await selectCommand(page, "Greeting", "Copy");
  // The form must hold the copied text before "Create" is clicked.
  await expect.poll(() => text.inputValue()).toContain("rather");
  await clickButton(page, "Create");
  await row(page, "Greeting").nth(1).waitFor();
  const greeting = "Hi {{Name}}{{Name}}, or rather !";
  expect(stored()).toEqual([
    { text: greeting, status: "archived" },
    { text: greeting, status: "active" },
  ]);
});
