/*
 * Checks the editors of lists, grids, skills and languages in a browser, together with the form
 * values they produce. The tests act on the controls and then read the page's "Values" and
 * "Changed" outputs through the helpers below, so they compare both what is displayed and what the
 * form would contain. Form values are mostly polled, because they can change later than the action
 * that causes it. Locators are evaluated again on each use: after a move or a deletion, the same
 * locator with first() or nth() can mean a different row. Rows are dragged in two parts, so that
 * the state before the drop can be checked too.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";
import { waitUntilDraggable } from "./support/waitUntilDraggable.ts";

/** Returns the form's values, which the gallery displays. */
const values = async (page: Page) => JSON.parse((await page.getByLabel("Values").textContent())!);
/** Returns the names of the changed fields. */
const changed = (page: Page) => page.getByLabel("Changed").textContent();
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
/**
 * Searches inside the dialog because the page behind it can have a button with the same name.
 */
const clickInDialog = (page: Page, name: "Delete" | "Cancel") =>
  page.getByRole("dialog").getByRole("button", { name, exact: true }).click();

/** Drags a row by its handle up or down by a number of pixels, without dropping it. */
async function dragRow(page: Page, handle: Locator, distance: number) {
  await waitUntilDraggable(handle);
  const { x, y, width, height } = (await handle.boundingBox())!;
  const [left, top] = [x + width / 2, y + height / 2];
  await page.mouse.move(left, top);
  await page.mouse.down();
  // The first move is always 10 pixels in the direction of the drag, so that even a short drag
  // begins with a clear movement. For a distance of 90 the pointer goes to 10 and then in five
  // steps to 90; for a distance of 5 it goes to 10 and then back to 5.
  await page.mouse.move(left, top + Math.sign(distance) * 10);
  // The mouse button stays pressed, so the caller has to call page.mouse.up() after its checks.
  await page.mouse.move(left, top + distance, { steps: 5 });
}

test("deleting a saved row is a change; deleting an added one is not", async ({ gallery }) => {
  const page = await gallery.show("DynamicArrayField", { only: "Languages" });
  const names = page.getByRole("textbox", { name: "Language" });
  // Only opens the question; the row is deleted after "Delete" in the dialog. The index counts the
  // rows displayed at that moment, so after a deletion the following rows move up by one.
  const remove = (index: number) => button(page, "Delete language").nth(index).click();

  await button(page, "Add language").click();
  await names.nth(2).fill("Polish");
  await remove(2);
  await clickInDialog(page, "Delete");
  await expect.poll(() => changed(page)).toBe("");
  expect(await page.getByText(/^Removed/).count()).toBe(0);

  await remove(0);
  await clickInDialog(page, "Cancel");
  // Still two rows, because the deletion was canceled. The canceled attempt must not appear in the
  // list of calls below either, which has one "added" and two "removed".
  await expect.poll(() => names.count()).toBe(2);
  await remove(0);
  await clickInDialog(page, "Delete");
  await page.getByText("Removed : 1").waitFor();
  // The focus moves to the next row.
  await expect.poll(() => page.locator(":focus").getAttribute("aria-label")).toBe("Delete language");
  expect(await values(page)).toEqual({ languages: [{ id: "language-2", name: "English", level: "Advanced" }] });
  expect(await page.locator(".is-changed").count()).toBe(0);
  expect(await page.getByLabel("Calls").textContent()).toBe("added, removed, removed");

  // The list still counts as changed after a field was changed and restored.
  await names.fill("Dutch");
  await names.fill("English");
  // The name is "English" again, but the first language is still deleted, so the list differs from
  // the saved one.
  expect(await changed(page)).toBe("languages");
});

test("typing re-renders the field, but not its list", async ({ gallery }) => {
  const page = await gallery.show("DynamicArrayField", { only: "Languages" });
  const renderCounts = () => page.locator("[data-drawn]").evaluateAll((rows) => rows.map((row) => row.getAttribute("data-drawn")));
  const fill = (name: string, text: string) => page.getByRole("textbox", { name }).first().fill(text);
  await fill("Language", "Crimean Tatar");
  // Counted after a first change, so that a render caused by the form becoming changed is not
  // blamed on the typing that follows.
  const before = await renderCounts();
  await fill("Language", "Hungarian");
  await fill("Level", "Basic");
  expect(await renderCounts()).toEqual(before);
  await button(page, "Add language").click();
  // Shows that the counters do react when the list renders. Otherwise the comparison above would
  // also pass with counters that never change.
  expect(await renderCounts()).not.toEqual(before);
});

test("an option is moved by pointer and keyboard, and its drag copy shows unsaved input", async ({ gallery }) => {
  const page = await gallery.show("DynamicOptionEditField", { only: "Skill levels" });
  const order = async () => (await values(page)).ranges.map(({ id }: { id: string }) => id).join(" ");
  const handles = button(page, "Drag");
  await page.getByLabel("Name").first().fill("First steps");

  // The rows start as basic, advanced, expert. 90 pixels take the first one past both others,
  // which gives "advanced expert basic" after the drop, and its unsaved name has to move with it
  // to index 2.
  await dragRow(page, handles.first(), 90);
  const copy = page.locator("[data-dnd-overlay]").getByRole("textbox");
  await expect.poll(() => copy.inputValue()).toBe("First steps");
  // The other rows have moved.
  await expect.poll(() => page.getByRole("textbox", { name: "Name" }).nth(1).inputValue()).toBe("Expert");
  await page.mouse.up();
  await expect.poll(order).toBe("advanced expert basic");
  expect((await values(page)).ranges[2].range).toBe("First steps");

  // Dropped at its own position, a row stays.
  await dragRow(page, handles.first(), 5);
  await page.mouse.up();
  await copy.waitFor({ state: "detached" });
  expect(await order()).toBe("advanced expert basic");

  await handles.first().focus();
  // The first Space picks the row up, the arrow moves it by one place, and the second Space drops
  // it. The waits in between matter: a key pressed before the copy is shown or the rows have moved
  // could be lost.
  await page.keyboard.press("Space");
  await copy.waitFor();
  await page.keyboard.press("ArrowDown");
  await expect.poll(() => page.getByRole("textbox", { name: "Name" }).first().inputValue()).toBe("Expert");
  await page.keyboard.press("Space");
  await expect.poll(order).toBe("expert advanced basic");
});

test("a row dragged in a dialog is displayed above the dialog", async ({ gallery }) => {
  const page = await gallery.show("DynamicOptionEditField", { only: "In a dialog" });
  await button(page, "Open").click();
  await dragRow(page, button(page, "Drag").first(), 40);
  // The browser shows an open popover above everything else.
  await page.locator("[data-dnd-overlay]:popover-open").waitFor();
  await expect.poll(() => page.locator("[role=dialog]").getByLabel("Name").first().inputValue()).toBe("Advanced");
  await page.mouse.up();
  await expect.poll(async () => (await values(page)).ranges[0].id).toBe("advanced");
});

test("every submit scrolls to a required list that is empty", async ({ gallery }) => {
  const page = await gallery.show("DynamicOptionEditField", { only: "Required" });
  const message = page.getByText("Ranges is required field");
  // In the second pass the message is already displayed, so this also covers a submit that changes
  // nothing on the page but still has to scroll.
  for (let submit = 0; submit < 2; submit++) {
    await button(page, "Save").click();
    await message.waitFor();
    // The box is measured from the top of the window, so a positive y means that the message is
    // not above the visible part. If it has no box, -1 makes the check fail and poll again.
    await expect.poll(async () => ((await message.boundingBox())?.y ?? -1) > 0).toBe(true);
  }
  await button(page, "Add range").click();
  await message.waitFor({ state: "detached" });
});

test("cards are moved, opened and deleted by their buttons, with the editors inside them", async ({ gallery }) => {
  const page = await gallery.show("DynamicBoxEditField", { only: "On the page" });
  const order = async () => (await values(page)).questions.map(({ type }: { type: string }) => type).join(" ");
  // Finds a card by its heading, which starts with the current position. After a move the same
  // card has another title: "1. Text" becomes "2. Text", so each call has to use the number valid
  // at that time.
  const cardButton = (title: string, label: string) =>
    page.locator("li", { has: page.getByRole("heading", { name: title }) }).locator(`[aria-label="${label}"]`);

  expect(await cardButton("1. Text", "Move up").isDisabled()).toBe(true);
  expect(await cardButton("3. Several from the list", "Move down").isDisabled()).toBe(true);
  await cardButton("1. Text", "Move down").click();
  await expect.poll(order).toBe("radio-group text check-group");
  // At the end, "Move down" is disabled, so the focus moves to "Move up".
  await cardButton("2. Text", "Move down").press("Enter");
  await expect.poll(() => page.locator(":focus").getAttribute("aria-label")).toBe("Move up");
  await page.keyboard.press("Enter");
  // The same order as before the two key presses: the first moved the text card from second to
  // last place, and the second moved it back. The wait for the focus above ensures that the first
  // move had already happened.
  await expect.poll(order).toBe("radio-group text check-group");

  await page.getByRole("textbox", { name: "Option 1" }).first().fill("My lead");
  // A list item inside another one is an option within a card. The first card is now the one with
  // the type "radio-group", so its options are in questions[0].
  const first = page.locator("li li").first();
  await dragRow(page, first.getByRole("button", { name: "Drag" }), 45);
  await expect.poll(() => first.getByRole("textbox").inputValue()).toBe("The whole team");
  await page.mouse.up();
  const options = async () => (await values(page)).questions[0].options.map(({ text }: { text: string }) => text);
  await expect.poll(options).toEqual(["The whole team", "My lead", "I found my own way"]);

  // Moves the whole card after its options were changed and reordered, to check that the inner
  // editor keeps its state at the new position.
  await cardButton("1. One from the list", "Move down").click();
  await expect.poll(order).toBe("text radio-group check-group");
  expect(await page.getByRole("textbox", { name: "Option 2" }).inputValue()).toBe("My lead");

  await button(page, "Expand less").first().click();
  await page.getByLabel("Question").first().waitFor({ state: "hidden" });
  // The card is deleted while it is collapsed, so its hidden fields must not prevent this.
  await button(page, "Delete").first().click();
  await clickInDialog(page, "Delete");
  await expect.poll(order).toBe("radio-group check-group");
});

test("marking a period as current clears and disables its end", async ({ gallery }) => {
  const page = await gallery.show("PersonLists", { only: "Filled" });
  const end = page.getByLabel("End year (YYYY)").first();
  const studies = page.getByLabel("Currently studying").first();
  await studies.check();
  expect(await end.isDisabled()).toBe(true);
  await studies.uncheck();
  expect(await end.isEnabled()).toBe(true);
  // Unchecking enables the field again but does not bring back the year that was cleared.
  expect((await values(page)).educations[0]).toMatchObject({ endYear: "", currentlyStudying: false });
  expect(await changed(page)).toBe("educations");
  // In the empty field, the arrow key starts from the current year and not from 0 or 1.
  await end.press("ArrowUp");
  expect(await end.inputValue()).toBe(String(new Date().getFullYear()));

  await page.getByLabel("Current place of work").nth(1).check();
  await expect.poll(async () => (await values(page)).experiences[1].endDate).toBeNull();
});

test("a contact is reported as copied only if it is on the clipboard", async ({ gallery }) => {
  const page = await gallery.show("PersonBoxes", { only: "Record" });
  await page.evaluate(() => {
    // The clipboard accepts the first text and refuses the second one.
    const copied: string[] = [];
    const writeText = async (text: string) => (copied.length ? Promise.reject(new Error("refused")) : void copied.push(text));
    Object.defineProperty(navigator, "clipboard", { value: { writeText } });
  });
  const copy = button(page, "Copy contact");
  await copy.first().click();
  await page.getByText("Contact copied").waitFor();
  await copy.nth(1).click();
  await page.getByRole("alert").waitFor();
  // The first message may have disappeared automatically.
  expect(await page.getByText("Contact copied").count()).toBeLessThan(2);
});

test("on a phone, a tap shows the note of a contact", async ({ gallery }) => {
  const page = await gallery.show("PersonBoxes", { only: "Record", width: 390, touch: true });
  // Taps repeatedly, because the code of tooltips only loads while the browser is idle.
  await expect
    .poll(async () => {
      await page.getByRole("button", { name: "Husband, Oleh" }).tap();
      return page.getByRole("tooltip").allInnerTexts();
    })
    .toEqual(["Husband, Oleh"]);
});

test("a grid question is answered by keyboard, and its error disappears with the last answer", async ({ gallery }) => {
  const page = await gallery.show("GridField", { only: "Answer" });
  const cell = (row: string, column: string) => page.getByLabel(`${row}: ${column}`);
  const message = page.getByText("Answer every row");
  await cell("Mentor", "Very").check();
  await message.waitFor();
  // The options of one row form a radio group, so the arrow key both moves the focus and selects
  // the neighbor. The message stays until all three rows have an answer.
  await cell("Mentor", "Very").press("ArrowLeft");
  expect(await cell("Mentor", "A little").isChecked()).toBe(true);
  expect(await cell("Mentor", "Very").isChecked()).toBe(false);
  await cell("Handbook for the first weeks", "Very").check();
  await cell("Team lunch", "Not at all").check();
  await message.waitFor({ state: "detached" });
});

test("row names stay visible while many columns scroll", async ({ gallery }) => {
  const page = await gallery.show("GridField", { only: "Answer", width: 390 });
  // The second question has a column for each day.
  const name = page.getByRole("rowheader", { name: "Mentor" }).nth(1);
  const before = await name.boundingBox();
  // check scrolls the far column into view first. The row name must not move in either direction,
  // so the whole box is compared before and after.
  await page.getByLabel("Mentor: On public holidays too").check();
  expect(await name.boundingBox()).toEqual(before);
});

test("rows and columns of a grid question can be edited after its type is selected", async ({ gallery }) => {
  const page = await gallery.show("GridField", { only: "Creator" });
  const rows = page.getByRole("region", { name: "rows" });
  await expect.poll(() => rows.count()).toBe(1);
  await button(page, "Choose the kind").click();
  const newRows = rows.nth(1);
  await newRows.getByRole("textbox").fill("Mentor");
  // A single row has nothing to be reordered with, so the handle appears only from the second row
  // on.
  expect(await newRows.getByRole("button", { name: "Drag" }).count()).toBe(0);
  await newRows.getByRole("button", { name: "Add row" }).click();
  expect(await newRows.getByRole("button", { name: "Drag" }).count()).toBe(2);
  await expect
    .poll(async () => (await values(page)).question.grid)
    .toEqual({ rows: [{ label: "Mentor" }, { label: "" }], columns: [{ label: "" }] });
});

test("a skill can be selected only once, and one that replaces another starts with the highest level", async ({ gallery }) => {
  const page = await gallery.show("Abilities", { only: "Editor" });
  const row = (title: string) => page.getByRole("dialog").getByText(title, { exact: true });
  const addSkill = button(page, "Add skill").first();
  // Reduces each skill to its values in the order of its properties, here the skill and then its
  // level, for example ["sql", "sql-1"].
  const skillValues = async () => (await values(page)).skills.map((skill: object) => Object.values(skill));

  await addSkill.click();
  await row("React").click();
  // SQL is already in the list, so it is not offered. It becomes available again below, after its
  // row has been deleted.
  expect(await row("SQL").count()).toBe(0);
  await row("Figma").click();
  await button(page, "Select").click();
  const added = [
    ["react", ""],
    ["figma", ""],
  ];
  await expect.poll(skillValues).toEqual([["sql", "sql-1"], ["talks", null], ...added]);

  await button(page, "Delete skill").first().click();
  await clickInDialog(page, "Delete");
  await expect.poll(skillValues).toEqual([["talks", null], ...added]);
  await page.getByRole("button", { name: /^Skill Talks/ }).click();
  await row("SQL").waitFor();
  expect(await row("Figma").count()).toBe(0);
  // Replacing a skill takes effect with this click. Adding skills is different: several can be
  // marked, and "Select" confirms them.
  await row("SQL").click();
  // "sql-0" is the highest level.
  await expect.poll(skillValues).toEqual([["sql", "sql-0"], ...added]);
  expect(await changed(page)).toBe("skills");
});

test("language names are translated, and a changed language starts with the lowest level", async ({ gallery }) => {
  const page = await gallery.show("Languages", { language: "UA" });
  const box = page.locator("[data-example]").last().getByRole("listitem");
  await expect.poll(() => box.allInnerTexts()).toEqual(["Українська\nРідна", "Англійська\nB2", "Польська\nНе вибрано"]);

  await page.getByRole("button", { name: /^Мова Англійська/ }).click();
  // The search has to match the translated name, because the typed letters are the beginning of
  // the Ukrainian word.
  await page.getByRole("dialog").getByRole("combobox").fill("нім");
  await page.getByRole("dialog").getByText("Німецька", { exact: true }).click();
  // The language at index 1 is replaced in place, and its former level B2 must not be carried
  // over: "1" is the lowest level.
  await expect.poll(async () => (await values(page)).languageRangeIds[1]).toEqual({ languageId: "de", rangeId: "1" });
});
