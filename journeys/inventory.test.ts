/*
 * Takes inventory items through their life in the browser: creation, assignment, return, archiving
 * and edits from an employee's form. The journeys chain two helpers, one that opens a command's
 * dialog from the item's menu and one that picks an entry in a search dialog. While HR works in
 * one page, a second page watches for the effects or a colleague changes the same item through the
 * API. Results are checked in the page and in the store.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { Id } from "#common/api.ts";
import { inventory, inventoryHistory } from "#common/records/inventory.ts";
import { journey, type Company } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/**
 * The item must already be stored; for an unknown name the first element is undefined and reading
 * its id throws.
 */
const idOf = (company: Company, name: string): Id => company.store.find(inventory, "name = ?", name)[0]!.id;

/** The misspelled text of the command that assigns an item. */
const assignCommand = "Assing";
/** Selects a command of the current item, and returns its dialog. */
async function selectCommand(page: Page, command: string) {
  // The search is limited to the header, so a button of the same name elsewhere on the page cannot
  // match.
  await page.locator("header").getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: command, exact: true }).click();
  // A locator is looked up anew at each use. Callers can therefore keep it while the dialog's
  // content changes, but a direct action on it needs a single open dialog.
  return page.getByRole("dialog");
}

async function selectOption(page: Page, field: string, name: string) {
  await page.getByText(field).click();
  // When the field itself is in a dialog, as in the assignment, two dialogs are open. The last one
  // is the list that was just opened.
  const dialog = page.getByRole("dialog").last();
  await dialog.getByPlaceholder("Search").fill(name);
  await dialog.getByText(name, { exact: true }).click();
}

journey("HR creates, assigns, returns and archives a laptop, and its holder sees the changes", async ({ company }) => {
  // The employee's page stays open without a reload, so what appears and disappears there shows
  // that changes reach a page already in use.
  const [hr, employee] = await Promise.all([company.signIn("hr", "/inventory/new"), company.signIn("employee", "/profile")]);
  await hr.getByLabel("Name").fill("Laptop of the trainee");
  await selectOption(hr, "Select inventory type", "Laptop");
  await hr.getByLabel("Serial number").fill("C7-2204");
  await hr.getByRole("combobox", { name: "Memory" }).click();
  await hr.getByRole("option", { name: "32 GB" }).click();
  await hr.getByLabel("Docking station").check();
  const leased = hr.getByRole("radio", { name: "Leased" });
  await leased.check();
  // A second click deselects the option.
  await leased.click();
  await clickButton(hr, "Create");
  await hr.getByText("C7-2204").waitFor();
  await hr.getByText("32 GB").waitFor();
  const id = idOf(company, "Laptop of the trainee");

  const dialog = await selectCommand(hr, assignCommand);
  // The first attempt leaves out the employee on purpose: the dialog must show the error and stay
  // open for the next steps.
  await clickButton(dialog, "Assign");
  await dialog.getByText("Employee is required field").waitFor();
  await selectOption(hr, "Select employee", "Marko Lysenko");
  await dialog.getByRole("textbox", { name: "Notes" }).fill("Until the **summer**");
  // The response is lost. Submitting again must not assign the item twice.
  const itemUrl = `**/api/inventories/${id}?*`;
  // Reads pass through. For a write, fetch lets the server carry out the request, and abort then
  // gives the page a network error. The item is thus already assigned when the message about the
  // connection appears.
  await hr.route(itemUrl, async (route) => {
    if (route.request().method() === "GET") return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await clickButton(dialog, "Assign");
  await hr.getByText("There is no connection").first().waitFor();
  // The interception has to end before the second attempt, otherwise that response would be lost
  // as well.
  await hr.unroute(itemUrl);
  await clickButton(dialog, "Assign");
  await hr.getByRole("link", { name: "Marko Lysenko" }).waitFor();
  await employee.getByRole("tab", { name: "Inventories" }).click();
  await employee.getByText("Laptop of the trainee").waitFor();

  await clickButton(await selectCommand(hr, "Return"), "Revoke");
  await employee.getByText("Laptop of the trainee").waitFor({ state: "detached" });
  await clickButton(await selectCommand(hr, "Archive"), "Archive");
  await hr.getByText("Archived").waitFor();
  const history = company.store.find(inventoryHistory, "inventoryId = ? ORDER BY _row", id);
  // Changes by one person within a minute are displayed as one, so the first one is moved to an earlier day.
  company.store.update(inventoryHistory, history[0]!.id, { changeDate: "2026-02-09T08:30:00.000Z" });
  await hr.reload();
  await hr.locator("header").getByRole("button", { name: "Open menu" }).click();
  await hr.getByRole("menuitem", { name: "History" }).click();
  // The page shows the note as formatted text, without the asterisks that the store keeps.
  await hr.getByText("Until the summer").waitFor();
  // These rows were read before the date was changed. Exactly three entries, with a single
  // "inUse", show that the repeated submission added no second assignment.
  expect(history.map(({ status, note }) => [status, note])).toEqual([
    ["inUse", "Until the **summer**"],
    ["available", null],
    ["archived", null],
  ]);
});

journey("a colleague's concurrent changes to an item are not overwritten", async ({ company }) => {
  const id = idOf(company, "Second projector");
  const colleague = company.api("admin");
  const hr = await company.signIn("hr", `/inventory/${id}/edit`);
  await hr.getByLabel("Serial number").fill("C7-1");
  const { fieldValues } = (await colleague.get(`/inventories/${id}`)).body.data.inventory[id];
  // The item has values that the saves could overwrite.
  expect(fieldValues).not.toHaveLength(0);
  // The form was opened with the old name, and the colleague renames the item before it is saved.
  // Afterwards both the new name and the serial number from the form must be there.
  await colleague.patch(`/inventories/${id}`, { name: "Second projector, new lamp" });
  await clickButton(hr, "Save");
  await hr.getByRole("heading", { name: "Second projector, new lamp" }).waitFor();
  await hr.getByText("C7-1").waitFor();

  const dialog = await selectCommand(hr, assignCommand);
  await selectOption(hr, "Select employee", "Marko Lysenko");
  // The assignment by the colleague comes after the dialog is filled in, so the dialog still rests
  // on the item's earlier state and its submission must be refused.
  await colleague.patch(`/inventories/${id}`, { status: "inUse", userId: colleague.id });
  await clickButton(dialog, "Assign");
  await hr.getByText("Somebody else has changed this meanwhile").waitFor();
  expect(company.store.get(inventory, id)!.userId).toBe(colleague.id);
  await clickButton(dialog, "Cancel");
  // The page shows the colleague as the holder.
  await hr.getByRole("link", { name: "Oleh Bondar" }).waitFor();
});

journey("in an employee's form, one item is returned and another one assigned", async ({ company }) => {
  const { store } = company;
  const { id } = company.user("employee");
  // The names are queried anew at each call, once before the edit and again after it. The sort
  // order makes the choice of the first item repeatable.
  const assignedNames = () => store.find(inventory, "userId = ? ORDER BY name_key", id).map(({ name }) => name);
  const [first] = assignedNames();
  const hr = await company.signIn("hr", `/users/${id}/edit`);
  await hr.getByRole("heading", { name: "Inventories", exact: true }).click();
  await clickButton(hr, `Delete ${first}`);
  // One item remains after the deletion, so the employee has to start with two. The exact match in
  // the helper matters here, because "Second projector" also contains the word.
  await selectOption(hr, "1 selected", "Projector");
  // In this list a click only marks the entry; the selection is confirmed separately.
  await clickButton(hr.getByRole("dialog"), "Select");
  await clickButton(hr, "Save");
  await hr.getByRole("link", { name: "Projector" }).waitFor();
  expect(assignedNames()).toContain("Projector");
  expect(assignedNames()).not.toContain(first);
});
