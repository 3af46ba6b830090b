/*
 * Drives the forms for inventory types and items in real pages, then compares the store with what
 * was typed. Each journey combines up to three routes into the same data: a signed-in page, the
 * API of a colleague who changes things meanwhile, and the store itself for set-up and checks. The
 * store is read only after the page has shown a result of the save. Blocks are compared as nested
 * arrays of names, so a missing, extra or moved block or field makes the comparison fail.
 */
import { expect } from "vitest";
import type { Id } from "#common/api.ts";
import { inventory, inventoryFieldValue } from "#common/records/inventory.ts";
import { inventoryType, inventoryTypeBlock, inventoryTypeBlockField } from "#common/records/inventoryType.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/** Returns the names of the stored blocks, each with the names of its fields. */
function storedBlocks({ store }: Company, name: string): { id: Id; blocks: [string, string[]][] } {
  // The name must exist: without a match, the destructuring of undefined throws here instead of
  // returning an empty result.
  const { id } = store.find(inventoryType, "name = ?", name)[0]!;
  // Both queries sort by ordering, so the comparisons also check positions. A block without fields
  // yields an empty array, and a missing name becomes an empty string.
  const blocks = store
    .find(inventoryTypeBlock, "inventoryTypeId = ? ORDER BY ordering", id)
    .map((block): [string, string[]] => [
      block.name ?? "",
      store.find(inventoryTypeBlockField, "blockId = ? ORDER BY ordering", block.id).map((field) => field.name ?? ""),
    ]);
  return { id, blocks };
}

journey("HR creates a type, corrects errors, and is warned before values of items are deleted", async ({ company }) => {
  const page = await company.signIn("hr", "/inventory/types/new");
  await page.getByLabel("Name").first().fill("Camera");
  await clickButton(page, "Add block");
  await clickButton(page, "Fields group");
  await page.locator("[id='blocks.0.name']").fill("Hardware");
  // The index is both the order of adding and the position in the input's id: "Serial number" goes
  // to blocks.0.fields.0.name and "Paid" to blocks.0.fields.1.name.
  for (const [index, [type, name]] of [["Text field", "Serial number"] as const, ["Price", "Paid"] as const].entries()) {
    await clickButton(page, "Add field");
    await clickButton(page, type);
    await page.locator(`[id='blocks.0.fields.${index}.name']`).fill(name);
  }
  await clickButton(page, /^Currency/);
  const currencies = page.getByRole("dialog");
  // The search narrows the list first. The text "EUR - " with its separator then picks the entry
  // that begins with the code, not another text that merely contains the letters.
  for (const code of ["EUR", "USD"]) {
    await currencies.getByPlaceholder("Search").fill(code);
    await currencies.getByText(`${code} - `).first().click();
  }
  await clickButton(currencies, "Select");
  await clickButton(page, "Add block");
  await page.getByRole("button", { name: "Group of checkboxes" }).last().click();
  await page.locator("[id='blocks.1.name']").fill("With it");
  await clickButton(page, "Add option");
  await page.locator("[id='blocks.1.options.0.label']").fill("Bag");
  // One option is too few.
  await clickButton(page, "Create");
  await page.getByText("Add at least 2 parameters").waitFor();
  // The form carries aria-busy only for a while. Waiting for the selector to match nothing passes
  // at once if the attribute is already gone, and otherwise delays the next input until then.
  await page.locator("form[aria-busy]").waitFor({ state: "detached" });
  await clickButton(page, "Add option");
  await page.locator("[id='blocks.1.options.1.label']").fill("Lens");
  await clickButton(page, "Create");
  // The page of the new type opens, which says that its items have no files.
  await page.getByText("Without files").waitFor();
  // The id is kept because the type gets another name further down, while its address stays the
  // same.
  const { id, blocks } = storedBlocks(company, "Camera");
  // "Bag" and "Lens" are options, not fields, so the block of checkboxes is expected with an empty
  // list.
  expect(blocks).toEqual([
    ["Hardware", ["Serial number", "Paid"]],
    ["With it", []],
  ]);

  await page.goto(`/inventory/types/${id}/edit`);
  // A list item that encloses another one matches as well, since it also contains the button.
  // Outer elements come first in document order, so the last match is the innermost item, that of
  // the field itself.
  const serial = page.locator("li", { has: page.getByRole("button", { name: "Serial number Text field" }) }).last();
  await serial.getByRole("button", { name: "Delete" }).click();
  await clickButton(page.getByRole("dialog"), "Delete");
  await clickButton(page, "Save");
  // Save only opens the warning here. Waiting for its Submit button guarantees that the rename
  // below happens after the form was loaded and before the change is sent.
  const submit = page.getByRole("dialog").getByRole("button", { name: "Submit" });
  await submit.waitFor();
  // Meanwhile, a colleague renames the type.
  await company.api("admin").patch(`/inventories/types/${id}`, { name: "Film camera" });
  await submit.click();
  // The type keeps the name that the colleague gave it.
  await page.getByText("Without files").waitFor();
  await page.getByRole("heading", { name: "Film camera" }).waitFor();
  // The lookup by the new name is a check too: it would throw if the save had written "Camera"
  // back. Of the first block's two fields, only "Paid" remains.
  expect(storedBlocks(company, "Film camera").blocks[0]).toEqual(["Hardware", ["Paid"]]);
});

mainJourney("a new block leaves the other blocks of a type and the values of its items unchanged", async ({ company }) => {
  const { store } = company;
  // The blocks are read before the edit and serve as the expected value, so the journey needs no
  // knowledge of what the type contains.
  const { id: typeId, blocks: previousBlocks } = storedBlocks(company, "Laptop");
  const [item] = store.find(inventory, "typeId = ?", typeId);
  // This is a function because it runs before and after the edit. Sorting by _row makes the two
  // results comparable, and the ids reveal a value that was deleted and stored again under another
  // id.
  const readValues = () => store.find(inventoryFieldValue, "inventoryId = ? ORDER BY _row", item!.id).map(({ id, value }) => [id, value]);
  const previousValues = readValues();

  const page = await company.signIn("hr", `/inventory/types/${typeId}/edit`);
  await clickButton(page, "Add block");
  await page.getByRole("button", { name: "Fields group" }).last().click();
  // Indexes start at 0, so the number of earlier blocks is the index of the new one: after three
  // blocks, 0 to 2, the new input is blocks.3.name.
  await page.locator(`[id='blocks.${previousBlocks.length}.name']`).fill("Repairs");
  await page.getByRole("button", { name: "Add field" }).last().click();
  // Buttons of existing fields have names such as "Serial number Text field". Without the exact
  // match they would be found too.
  await page.getByRole("button", { name: "Text field", exact: true }).last().click();
  await page.locator(`[id='blocks.${previousBlocks.length}.fields.0.name']`).fill("Last repair");
  await clickButton(page, "Save");
  await page.getByRole("heading", { name: "Repairs" }).waitFor();
  expect(storedBlocks(company, "Laptop").blocks).toEqual([...previousBlocks, ["Repairs", ["Last repair"]]]);

  await page.goto(`/inventory/${item!.id}/edit`);
  await page.getByLabel("Last repair").fill("New keyboard");
  await clickButton(page, "Save");
  await page.getByText("New keyboard").waitFor();
  // The value just entered is filtered out; what is left must equal the earlier rows in id, value
  // and order.
  expect(readValues().filter(([, value]) => value !== "New keyboard")).toEqual(previousValues);
});

journey("open forms of items show a new field of their type, even without permission for types", async ({ company }) => {
  const { store } = company;
  const keeper = company.api("employee");
  const permissions = ["inventories.module.read", "inventories.module.write"];
  // The role is replaced before signing in. It has the two permissions for inventories and none
  // for their types, which is the situation the title describes.
  store.update(user, keeper.id, { roleId: store.insert(role, { name: "Keeper", permissions }) });
  const { id, typeId } = store.find(inventory, "name = 'Old projector'")[0]!;
  // Only ids are kept, because the patch below uses them to refer to blocks and fields that
  // already exist.
  const blocks = store.find(inventoryTypeBlock, "inventoryTypeId = ? ORDER BY ordering", typeId).map((block) => ({ id: block.id }));
  const fields = store.find(inventoryTypeBlockField, "blockId = ? ORDER BY ordering", blocks[0]!.id).map((field) => ({ id: field.id }));

  // Both forms, one for an existing item and one for a new item, are open and partly filled before
  // the type changes.
  const [page, hr] = await Promise.all([company.signIn("employee", `/inventory/${id}/edit`), company.signIn("hr", "/inventory/new")]);
  await page.getByLabel("Serial number").fill("C7-9");
  await hr.getByLabel("Name").fill("New projector");
  await hr.getByText("Select inventory type").click();
  await hr.getByRole("dialog").getByText("Projector", { exact: true }).click();
  await hr.getByLabel("Serial number").fill("C7-10");
  // The new field has no id and goes first. With existing fields a and b the list becomes Colour,
  // a, b, so each old field moves by one position, and the serial numbers already typed must stay
  // with their field.
  const changed = [{ ...blocks[0], fields: [{ name: "Colour", type: "TEXT" }, ...fields] }, ...blocks.slice(1)];
  await company.api("admin").patch(`/inventories/types/${typeId}`, { blocks: changed });
  for (const [window, colour, button] of [
    [page, "Black", "Save"],
    [hr, "White", "Create"],
  ] as const) {
    // Filling waits for the label to appear. Neither page is reloaded, so the field has to reach
    // the open form.
    await window.getByLabel("Colour").fill(colour);
    await clickButton(window, button);
    await window.getByText(colour).waitFor();
  }
  const savedValues = store.find(inventoryFieldValue, "value IN ('Black', 'C7-9', 'White', 'C7-10')");
  // Sorting removes the dependence on row order. It compares text, so "C7-10" precedes "C7-9".
  // Four exact entries also rule out a value stored twice.
  expect(savedValues.map(({ value }) => value).toSorted()).toEqual(["Black", "C7-10", "C7-9", "White"]);
});
