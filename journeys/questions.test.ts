/*
 * Exercises the question bank: creating and editing questions, filtering them by collection, and
 * rearranging the tree of collections by pointer, by keyboard and from another session. The pages
 * are compared with the stored tree, which `titlesIn` reads one level at a time. Drags are
 * sensitive to timing, so they wait for measured positions before they drop anything.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { quizQuestion, quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { extraJourney, journey, type Company } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

const waitForHeading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true }).waitFor();
/** Returns the titles of the collections in the parent, or of those at the top level without one. */
const titlesIn = (company: Company, parent: string | null) => {
  // Without a parent, the expression stays null. With one, its title is looked up and must exist,
  // since the first result is used without a check.
  const parentId = parent && company.store.find(quizQuestionCollection, "title = ?", parent)[0]!.id;
  // `IS` compares ids like `=`, but also matches NULL with NULL. With `=`, the query for the top
  // level would find nothing.
  return company.store.find(quizQuestionCollection, "parentId IS ? ORDER BY ordering", parentId).map((found) => found.title);
};

async function write(page: Page, field: string, text: string) {
  // The keyboard types into whatever has the focus, so the click must come first. Unlike `fill`,
  // this sends the text as single key presses.
  await page.getByRole("textbox", { name: field, exact: true }).click();
  await page.keyboard.type(text);
}

journey("a question is created in a new collection, changed by two users and found again", async ({ company }) => {
  const page = await company.signIn("admin", "/tests/questions");
  await clickButton(page, "Add collection");
  await page.getByLabel("Title").fill("Ovens");
  await page.getByText("Select collection").click();
  const dialog = page.getByRole("dialog");
  // Part of the title in lower case is enough for the search to find "Quality".
  await dialog.getByRole("textbox").fill("quali");
  await dialog.getByRole("button", { name: "Quality" }).click();
  await clickButton(page, "Create");
  // The new collection is selected, and has no questions.
  await page.getByRole("heading", { name: "Test Questions" }).waitFor();
  await page.getByRole("button", { name: "Ovens", exact: true, pressed: true }).waitFor();
  await page.getByText("You have no items for selected parameters").waitFor();

  await clickButton(page, "Add question");
  await waitForHeading(page, "Add question");
  await page.getByLabel("Name").fill("How hot?");
  await page.getByRole("combobox", { name: "Type" }).click();
  await page.getByRole("option", { name: "Variants" }).click();
  await write(page, "Text", "How hot is an oven for **bread**?");
  await page.getByRole("textbox", { name: "Variant 1" }).fill("230 °C");
  await page.getByRole("textbox", { name: "Variant 2" }).fill("80 °C");
  // Unmarks the first variant, the only one that is correct by default.
  await page.getByRole("switch", { name: "Correct option" }).first().click();
  await clickButton(page, "Create");
  // With the first variant unmarked, there are no correct and two incorrect ones, so the form is
  // rejected. The next click on the same switch marks the variant again.
  await page.getByText("Minimal 1 correct and 1 incorrect variants").waitFor();
  await page.getByRole("switch", { name: "Correct option" }).first().click();
  await clickButton(page, "Create");
  await waitForHeading(page, "How hot?");
  await page.getByRole("listitem").filter({ hasText: "230 °C" }).waitFor();

  // Two people edit the question, one of them its options.
  const colleague = await company.signIn("owner", "/tests/questions");
  // The colleague opens the form while the question is still called "How hot?", so the form starts
  // with a name that is outdated by the time it is saved.
  await colleague.getByRole("link", { name: "How hot?" }).click();
  await colleague.getByRole("link", { name: "Edit", exact: true }).click();
  await clickButton(colleague, "Add variant");
  await colleague.getByRole("textbox", { name: "Variant 3" }).fill("400 °C");
  await page.getByRole("link", { name: "Edit", exact: true }).click();
  await page.getByLabel("Name").fill("How hot, baker?");
  await clickButton(page, "Save");
  await waitForHeading(page, "How hot, baker?");
  await clickButton(colleague, "Save");
  // The colleague's save adds the third variant but must leave the newer name alone, because that
  // field was not changed in this form.
  await waitForHeading(colleague, "How hot, baker?");
  await page.getByText("400 °C").waitFor();

  await page.getByRole("link", { name: "Back to questions" }).click();
  await page.getByRole("link", { name: "How hot, baker?" }).waitFor();
  await page.getByRole("button", { name: "Ovens", exact: true, pressed: true }).waitFor();
  // The selected collection has to survive both the way back from a question and a reload.
  await page.reload();
  await page.getByRole("link", { name: "How hot, baker?" }).waitFor();
  // Without a selected collection, the list contains all questions.
  await page.getByRole("button", { name: "No collection", exact: true }).click();
  await page.getByRole("link", { name: "Index of a foreign key" }).waitFor();
  // Variants are shuffled by default.
  expect(company.store.find(quizQuestion, "name LIKE 'How hot%'")).toMatchObject([{ type: "variants", shuffle: true }]);
});

journey("a link to a collection lists only its questions, and their forms lead back to it", async ({ company }) => {
  const [sales] = company.store.find(quizQuestionCollection, "title = 'Sales'");
  const page = await company.signIn("hr", `/tests/questions?questionCollectionId=${sales!.id}`);
  await page.getByRole("link", { name: "First call" }).waitFor();
  // Checked after "First call" has appeared, as a list that is still empty would also lack this
  // question.
  await page.getByRole("link", { name: "Index of a foreign key" }).waitFor({ state: "detached" });
  await page.getByRole("row").filter({ hasText: "First call" }).getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Edit" }).click();
  await clickButton(page, "Cancel");
  await page.getByRole("button", { name: "Sales", exact: true, pressed: true }).waitFor();
});

journey("collections are moved by pointer and keyboard", async ({ company }) => {
  const page = await company.signIn("admin", "/tests/questions");
  await clickButton(page, "Toggle sorting");
  const dragHandle = page.getByRole("button", { name: "Drag Sales" });
  // Measured before the drag. These coordinates remain the starting point for all later moves and
  // comparisons.
  const { x, y } = (await dragHandle.boundingBox())!;
  const target = (await page.getByRole("button", { name: "Drag Working here" }).boundingBox())!;
  await page.mouse.move(x + 4, y + 4);
  await page.mouse.down();
  await page.mouse.move(x + 10, y - 12, { steps: 4 });
  // The pointer was pressed 4 pixels below the top of the handle and ends 4 pixels below the top
  // of the target, so the row should arrive at `target.y`. Horizontally it goes from `x + 4` to `x
  // + 22`, which is 18 pixels to the right and indents the row.
  await page.mouse.move(x + 22, target.y + 4, { steps: 6 });
  // The row follows the pointer with a delay.
  const isAtTarget = async () => {
    // During a drag there can be two handles with this name, the original and a dragged copy,
    // hence `first()`.
    const box = (await dragHandle.first().boundingBox())!;
    return box.x > x + 10 && Math.abs(box.y - target.y) < 4;
  };
  await expect.poll(isAtTarget).toBe(true);
  // The drop takes effect where the row is at that moment, so the button is released only after
  // the poll has seen it at the target.
  await page.mouse.up();
  // Dropped further to the right, the collection belongs to the one above it.
  await expect.poll(() => titlesIn(company, "Languages")).toEqual(["English", "Polish", "Sales"]);

  // By keyboard, a collection is moved into a collapsed one, which expands.
  await clickButton(page, "Expand less Languages");
  const handles = page.getByRole("button", { name: "Drag Working here" });
  const left = async () => (await handles.first().boundingBox())!.x;
  await handles.focus();
  await page.keyboard.press("Space");
  // The second handle belongs to the dragged copy.
  await expect.poll(() => handles.count()).toBe(2);
  // Measured only once the copy exists, that is, after the drag has really begun. An arrow key
  // pressed earlier would not move the collection.
  const before = await left();
  await page.keyboard.press("ArrowRight");
  // The second press of Space drops the collection, so the indentation must be visible first.
  // Otherwise it could be dropped at its old level.
  await expect.poll(left).toBeGreaterThan(before + 10);
  await page.keyboard.press("Space");
  await expect.poll(() => titlesIn(company, null)).toEqual(["Engineering", "Customer care", "Languages"]);
  expect(titlesIn(company, "Languages")).toContain("Working here");
  // Only the moved collection's handle is left, and has the focus.
  await expect.poll(() => handles.evaluateAll((all) => all.map((handle) => handle === document.activeElement))).toEqual([true]);
});

extraJourney("a collection that a colleague moves also moves in other windows", async ({ company }) => {
  const page = await company.signIn("owner", "/tests/questions");
  const collection = page.getByRole("button", { name: "Customer care", exact: true });
  await collection.waitFor();
  await company.waitForEventStream("owner");
  // Both ids are looked up in the order of the titles, so the first belongs to the collection that
  // moves and the second to its new parent.
  const [moved, parent] = ["Customer care", "Engineering"].map(
    (title) => company.store.find(quizQuestionCollection, "title = ?", title)[0]!.id,
  );
  await company.api("admin").patch(`/quizzes/questions/collections/${moved}`, { parent_id: parent, ordering: 0 });
  // The collection first disappears from the top level, because its new parent is collapsed.
  // Expanding "Engineering" then brings it back, all without a reload.
  await collection.waitFor({ state: "detached" });
  await clickButton(page, "Expand more Engineering");
  await collection.waitFor();
});
