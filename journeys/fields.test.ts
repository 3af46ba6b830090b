/*
 * These journeys edit groups of custom fields and check that records keep their identity and that
 * parallel changes are merged. The first builds a group through the form, meets its validation
 * messages on the way, and then saves it again after a field was changed from outside. The second
 * lets two people edit the same group, one of them offline, and expects the additions of both in
 * the store.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { field, fieldGroup, fieldOption } from "#common/records/field.ts";
import { journey } from "./support/journey.ts";

journey("custom fields are created, and keep their ids when they change", async ({ company }) => {
  const page = await company.signIn("admin", "/fields/new");
  const { store } = company;
  // Each field has its own card with buttons of the same names, so `index` selects the card,
  // counted from the top.
  const clickButton = (name: string, index = 0) => page.getByRole("button", { name, exact: true }).nth(index).click();
  const names = page.getByLabel("Name");
  const option = (number: number) => page.getByRole("textbox", { name: `Option ${number}` });
  const confirmDeletion = () => page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  /** Returns the fields as pages show them, with the highest `ordering` first, and their options. */
  const stored = (name: string) => {
    const [group] = store.find(fieldGroup, "name = ?", name);
    // Fields are read in descending order but options in ascending order. The summary joins name,
    // type and options into one string, while the id stays separate to show that a record was
    // kept.
    return store.find(field, "groupId = ? ORDER BY ordering DESC", group!.id).map(({ id, name: fieldName, type }) => {
      return {
        id,
        summary: [fieldName, type, ...store.find(fieldOption, "fieldId = ? ORDER BY ordering", id).map(({ label }) => label)].join(),
      };
    });
  };

  await names.fill("Travel");
  await clickButton("Create");
  await page.getByText("Fields are required, add at least 1 field using button below").waitFor();
  await clickButton("Add field");
  // A new card must first receive a type, so a second one cannot be added meanwhile.
  expect(await page.getByRole("button", { name: "Add field" }).isDisabled()).toBe(true);
  await clickButton("Create");
  await page.getByText("Type is required").waitFor();
  await clickButton("Radio group");
  // The first "Name" input belongs to the group. The last one belongs to the card added most
  // recently.
  await names.last().fill("Seat");
  await clickButton("Create");
  await page.getByText("Options must have at least 1 option").waitFor();
  for (const [index, label] of ["Aisle", "Window"].entries()) {
    await clickButton("Add option");
    await option(index + 1).fill(label);
  }
  await clickButton("Add field");
  await clickButton("Text field");
  await names.last().fill("Passport");
  // Moves the second card up.
  await page.getByRole("button", { name: "Move up" }).last().click();
  await clickButton("Create");
  await page.getByText("The custom fields 'Travel' is successfully created").waitFor();
  // "Passport" was added second and then moved up, so it comes first.
  const [passport, seat] = stored("Travel");
  expect([passport!.summary, seat!.summary]).toEqual(["Passport,text", "Seat,radio-group,Aisle,Window"]);

  await page.getByRole("link", { name: "Travel" }).click();
  await expect.poll(() => names.last().inputValue()).toBe("Seat");
  // Simulates a change by a synchronization with another system.
  store.update(field, seat!.id, { name: "Place" });
  const canReceive = () => true;
  // The store was changed directly, so the event is sent by hand to make the open page fetch the
  // field again.
  company.service.events.send(company.tenant, "fields:item.update", { data: { id: seat!.id } }, canReceive);
  await expect.poll(() => names.last().inputValue()).toBe("Place");
  await option(1).fill("By the aisle");
  await clickButton("Add option");
  await option(3).fill("Anywhere");
  // Index 0 is the top card, "Passport". "Seat", now "Place", is the one that remains.
  await clickButton("Delete");
  await confirmDeletion();
  await clickButton("Save");
  await page.getByText("The custom fields 'Travel' is successfully updated").waitFor();
  // The record has its original id, the name from outside and the options from the form, so the
  // save updated it instead of creating a new one.
  expect(stored("Travel")).toEqual([{ id: seat!.id, summary: "Place,radio-group,By the aisle,Window,Anywhere" }]);

  // A filtered list cannot be sorted, and a list that is being sorted cannot be filtered.
  await clickButton("Toggle filter");
  await page.getByRole("combobox", { name: "Entity" }).click();
  await page.getByRole("option", { name: "Candidates" }).click();
  await page.getByRole("link", { name: "Travel" }).waitFor({ state: "detached" });
  expect(await page.getByRole("button", { name: "Toggle sorting" }).count()).toBe(0);
  await clickButton("Reset");
  await page.getByRole("link", { name: "Travel" }).waitFor();
  await clickButton("Toggle sorting");
  await page.getByRole("button", { name: "Toggle filter" }).waitFor({ state: "detached" });
});

journey("saving an open group of fields keeps a colleague's additions, even if no event has arrived", async ({ company }) => {
  const { store } = company;
  const groupId = store.insert(fieldGroup, { name: "Parking", entity: "users" });
  const fieldId = store.insert(field, { groupId, name: "Car", type: "radio-group" });
  for (const label of ["Own", "Shared"]) store.insert(fieldOption, { fieldId, label });
  const path = `/fields/${groupId}/edit`;
  // Both forms are opened before anything changes, so both start from the same two options.
  const [page, colleague] = [await company.signIn("admin", path), await company.signIn("owner", path)];
  const addOption = async (form: Page, label: string) => {
    // Either form knows two options, so in each the added one is the third.
    await form.getByRole("button", { name: "Add option" }).click();
    await form.getByRole("textbox", { name: "Option 3" }).fill(label);
  };

  await addOption(page, "None");
  await addOption(colleague, "Company's");
  await colleague.getByRole("button", { name: "Add field" }).click();
  await colleague.getByRole("button", { name: "Text field" }).click();
  await colleague.getByLabel("Name").last().fill("Plate");
  const save = (form: Page) => form.getByRole("button", { name: "Save", exact: true }).click();
  const waitUntilSaved = (form: Page) => form.getByText("The custom fields 'Parking' is successfully updated").waitFor();
  // Offline, this page cannot receive the event about the colleague's save. Its form stays
  // outdated until it is saved.
  await page.context().setOffline(true);
  await save(page);
  await page.getByText("Whatever you have typed is still here").waitFor();
  // The button still has the focus, so Enter saves again.
  await expect.poll(() => page.evaluate(() => document.activeElement!.textContent)).toBe("Save");
  await save(colleague);
  await waitUntilSaved(colleague);
  await page.context().setOffline(false);
  // Saves right after reconnecting, without waiting for news of the colleague's change. The
  // server's data must be merged with an outdated form.
  await page.keyboard.press("Enter");
  await waitUntilSaved(page);
  expect(store.find(field, "groupId = ?", groupId).map(({ name }) => name)).toEqual(["Car", "Plate"]);
  const options = store.find(fieldOption, "fieldId = ?", fieldId).map(({ label }) => label);
  // Both additions were third in their own form. The labels are sorted because this test makes no
  // demand on their order.
  expect(options.toSorted()).toEqual(["Company's", "None", "Own", "Shared"]);
});
