/*
 * Runs the gallery's examples of sortable lists, tables, record menus, list pages and side panels
 * in a browser, by mouse, keyboard and on a phone-sized screen. The tests compare the visible
 * order of rows or the text in the first output element, where an example reports its callbacks.
 * Dragging is split in two: dragTo presses and moves the mouse, and the test releases it, so the
 * state during the drag can be checked as well. Since lists, menus and reports settle some time
 * after an action, most results are polled.
 */
import type { Locator, Page } from "playwright-core";
import { describe, expect } from "vitest";
import { galleryTest } from "./support/gallery.ts";
import { waitUntilDraggable } from "./support/waitUntilDraggable.ts";

/**
 * Returns the items of the moment in document order, without waiting. During a drag this includes
 * the copy of the row, if the given locator covers it.
 */
const namesOf = (list: Locator) => list.getByRole("listitem").allInnerTexts();
/** Returns the text in which the example reports the last call of its callbacks. */
const reportOf = (page: Page) => page.locator("output").first().innerText();

/** Phones are detected by their user agent. */
async function showOnPhone(gallery: { show: (component: string, options: object) => Promise<Page> }, component: string, only: string) {
  const page = await gallery.show(component, { only, width: 390, height: 844, touch: true });
  // Window size and touch alone do not make the page a phone. The property is replaced after the
  // example has loaded, so only code that reads the user agent later, for example when a menu
  // opens, sees the new value.
  await page.evaluate(() => Object.defineProperty(navigator, "userAgent", { value: "Mozilla/5.0 (Linux; Android 16) Mobile" }));
  return page;
}

/** Drags an element over another one, without dropping it. */
async function dragTo(page: Page, from: Locator, to: Locator) {
  // Pressing the mouse before the row reacts to dragging would have no effect, and the later steps
  // would fail for no visible reason.
  await waitUntilDraggable(from);
  const [start, end] = [(await from.boundingBox())!, (await to.boundingBox())!];
  const x = start.x + 20;
  // Gives the first short movement the direction of the target. If a row is dragged onto itself,
  // both positions are equal and the movement starts upwards.
  const direction = end.y > start.y ? 1 : -1;
  await page.mouse.move(x, start.y + 5);
  await page.mouse.down();
  // Starts with 10 px in two steps, so the row receives small movements before the long one to the
  // target.
  await page.mouse.move(x, start.y + 5 + direction * 10, { steps: 2 });
  // Ends at the vertical centre of the target with the button still pressed. The caller has to
  // release it.
  await page.mouse.move(x, end.y + end.height / 2, { steps: 10 });
}

describe("sortable rows", () => {
  // The initial order, to which both tests compare; a cancelled drag must lead back to it.
  const start = ["Screening", "Interview", "Test task", "Offer", "Hired"];

  galleryTest("a row dropped on another one takes its position; one dropped on itself stays", async ({ gallery }) => {
    const page = await gallery.show("SortableList", { only: "Movable" });
    const row = (name: string) => page.getByRole("button", { name, exact: true });
    const list = page.getByRole("list");
    await row("Test task").waitFor();
    expect(await namesOf(list)).toEqual(start);

    // While a row is dragged, its copy is a second item of the list.
    await dragTo(page, row("Test task"), row("Screening"));
    await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Test task" }).count()).toBe(2);
    // The rows change places during the drag already, before the button is released. Only the
    // first list is read here, because the page also contains the copy.
    await expect.poll(async () => (await namesOf(list.first()))[0]).toBe("Test task");
    await page.mouse.up();
    await expect.poll(() => namesOf(list)).toEqual(["Test task", "Screening", "Interview", "Offer", "Hired"]);
    // The indexes count from 0: "Test task" was third, so it moves from 2 to 0, the position of
    // "Screening", whose id is reported as overId.
    const moved = { id: "task", name: "Test task", activeIndex: 2, overIndex: 0, overId: "screening", ordering: 0 };
    expect(JSON.parse(await reportOf(page))).toEqual(moved);

    // Without a move, the list reports nothing new.
    await dragTo(page, row("Offer"), row("Offer"));
    await page.mouse.up();
    // The report still describes the previous move, so dropping "Offer" on itself has not replaced
    // it.
    expect(JSON.parse(await reportOf(page))).toEqual(moved);
  });

  galleryTest("by keyboard, a row moves with the arrow keys, and returns with Escape", async ({ gallery }) => {
    const page = await gallery.show("SortableList", { only: "Movable" });
    const row = page.getByRole("button", { name: "Interview", exact: true });
    const list = page.getByRole("list").first();
    const expectFocus = () => expect.poll(() => row.evaluate((element) => element === document.activeElement)).toBe(true);
    await waitUntilDraggable(row);
    await row.focus();
    // Waits for the expected order after each key, so the next key does not arrive before the list
    // has reacted.
    const press = async (key: string, order: string[]) => {
      await page.keyboard.press(key);
      await expect.poll(() => namesOf(list)).toEqual(order);
    };
    await press("Space", start);
    // Picking up a row does not change the order, so the second item is the sign that the drag has
    // begun. An arrow key pressed earlier might not move the row.
    await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Interview" }).count()).toBe(2);
    await press("ArrowDown", ["Screening", "Test task", "Interview", "Offer", "Hired"]);
    // Escape undoes the step made by the arrow key. The row must be ready for dragging again
    // before the focus is checked and the next drag starts.
    await press("Escape", start);
    await waitUntilDraggable(row);
    await expectFocus();

    await page.keyboard.press("Space");
    await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Interview" }).count()).toBe(2);
    await press("ArrowUp", ["Interview", "Screening", "Test task", "Offer", "Hired"]);
    // The second Space drops the row. It has moved up by one position, so the report names
    // "Screening", whose place it took.
    await page.keyboard.press("Space");
    await expect.poll(() => reportOf(page)).toContain('"overId":"screening"');
    await expectFocus();
  });
});

describe("rows with links", () => {
  galleryTest("a click anywhere in a row opens the record, also in a new tab, except on buttons", async ({ gallery }) => {
    const page = await gallery.show("CommonTable", { only: "Employees" });
    const row = page.getByRole("row").filter({ hasText: "Amara Okafor" });
    // Waiting for the new tab has to begin before the click; otherwise the tab could open before
    // anybody listens. The click hits plain text and not the link, which shows that the whole row
    // reacts.
    const [tab] = await Promise.all([page.context().waitForEvent("page"), row.getByText("Recruiter").click({ modifiers: ["Control"] })]);
    await tab.waitForURL(/#\/users\/person-2$/);
    await tab.close();

    await row.getByRole("button", { name: "Open menu" }).click();
    await page.getByRole("menuitem", { name: "View" }).waitFor();
    await page.keyboard.press("Escape");
    // Neither the button nor the menu has opened the record, although both clicks began inside the
    // row.
    expect(page.url()).toContain("CommonTable");

    await row.getByText("2 hours ago").click();
    await page.waitForURL(/#\/users\/person-2$/);
  });

  galleryTest("a thousand rows scroll to the last one, and a search returns to the top", async ({ gallery }) => {
    const page = await gallery.show("CommonTable", { only: "Thousand" });
    const table = page.getByRole("table");
    await table.getByText("Oksana Marchenko", { exact: true }).hover();
    // Scrolls much further than one screen, so the table ends at its last row.
    await page.mouse.wheel(0, 100_000);
    await table.getByText("Nadia Haddad 76").waitFor();
    // Only a part of the thousand rows is on the page at a time, which keeps the table fast. Rows
    // outside the visible area cannot be found by a locator.
    expect(await table.getByRole("row").count()).toBeLessThan(100);

    // The first person is on the page only near the top, so finding her again proves that the
    // search has reset the scroll position.
    await page.getByPlaceholder("Search employees").fill("a");
    await table.getByText("Oksana Marchenko", { exact: true }).waitFor();
    // Ten rows are expected: 1 for the header, 1 for the number 7 and 8 for the numbers 70 to 77.
    await page.getByPlaceholder("Search employees").fill("lindqvist 7");
    // The header, and the people with the numbers 7 and 70 to 77.
    await expect.poll(() => table.getByRole("row").count()).toBe(10);
    await page.getByPlaceholder("Search employees").fill("nobody");
    await page.getByText("You have no items for selected parameters").waitFor();
  });
});

galleryTest("only the row of a changed record re-renders", async ({ gallery }) => {
  const page = await gallery.show("CommonTable", { only: "Live" });
  const reportButton = page.getByRole("button", { name: "Which were drawn?" });
  await page.getByRole("link", { name: "Oksana Marchenko" }).waitFor();
  await reportButton.click();
  // The first report names all four rows. Each click on the button starts a new report, so the
  // next one contains only what was drawn in between.
  await expect.poll(() => reportOf(page)).toBe("Oksana Marchenko, Jonas Lindqvist, Amara Okafor, Tomasz Wrona");
  await page.getByRole("button", { name: "Rename the second" }).click();
  // The new name has to be visible before the second report, which would otherwise be requested
  // before the row is drawn.
  await page.getByRole("link", { name: "Jonas Berg" }).waitFor();
  await reportButton.click();
  await expect.poll(() => reportOf(page)).toBe("Jonas Berg");
});

galleryTest("a list that could not be loaded can be reloaded", async ({ gallery }) => {
  const page = await gallery.show("SortableList", { only: "States" });
  await page.getByText("The list could not be loaded").waitFor();
  await page.getByRole("button", { name: "Reload" }).click();
  // Polls until the message is gone, since loading again takes a moment.
  await expect.poll(() => page.getByText("The list could not be loaded").count()).toBe(0);
});

describe("the menu of a record", () => {
  galleryTest("opens submenus by keyboard, skips disabled entries and confirms deletions", async ({ gallery }) => {
    const page = await gallery.show("ActionsMenu", { only: "Record" });
    // Looks for the focused element by its text and waits for it, because the focus moves only
    // after the menu has reacted to the key.
    const expectFocus = (name: string) => page.locator(":focus").filter({ hasText: name }).waitFor();
    const press = async (key: string, name: string) => {
      await page.keyboard.press(key);
      await expectFocus(name);
    };
    await page.getByRole("button", { name: "Open menu" }).focus();
    await press("Enter", "View");
    await press("ArrowDown", "Edit");
    await press("ArrowDown", "Copy");
    await press("ArrowDown", "Add chat");
    await press("ArrowDown", "Assign");
    // The right arrow opens the submenu and focuses its first entry. Escape then closes only this
    // level and returns to the parent entry, so that End still works in the main menu.
    await press("ArrowRight", "Assign test");
    await press("Escape", "Assign");
    await press("End", "Delete");
    await page.keyboard.press("Enter");
    // Enter on the entry only opens the dialog; the deletion is reported after its own button is
    // clicked.
    await page.getByRole("dialog", { name: "Delete item?" }).getByRole("button", { name: "Delete" }).click();
    await expect.poll(() => reportOf(page)).toBe("Deleted oksana");

    // The second click of a double click neither closes nor confirms the dialog.
    await page.getByRole("button", { name: "Open menu" }).click();
    // The dialog may appear below the pointer between the two clicks, so the second one could hit
    // its backdrop or a button.
    await page.getByRole("menuitem", { name: "Delete" }).dblclick();
    // The dialog must still be open to be cancelled, which fails if the second click has closed
    // it.
    await page.getByRole("dialog", { name: "Delete item?" }).getByRole("button", { name: "Cancel" }).click();
    await page.getByRole("dialog").waitFor({ state: "detached" });
  });

  galleryTest("stays open until a person is selected in the dialog of an entry", async ({ gallery }) => {
    const page = await gallery.show("ActionsMenu", { only: "Picker" });
    await page.getByRole("button", { name: "Open menu" }).click();
    // Opens the submenu by hovering, the way of the mouse, whereas the previous test uses the
    // arrow key.
    await page.getByRole("menuitem", { name: "Add" }).hover();
    await page.getByRole("menuitem", { name: "Add head" }).click();
    const dialog = page.getByRole("dialog", { name: "Add head" });
    // The letters must not reach the menu, which would search its entries.
    await dialog.getByLabel("Search").pressSequentially("view a");
    // The text starts like the entry "View" and contains a space, a key that activates menu
    // entries. It arrives complete only if the menu does not handle these keys.
    expect(await dialog.getByLabel("Search").inputValue()).toBe("view a");
    await dialog.getByRole("button", { name: "Amara Okafor" }).click();
    await expect.poll(() => reportOf(page)).toBe("Head Amara Okafor");
    // Selecting a person closes the dialog and the menu behind it together.
    await expect.poll(() => page.getByRole("menu").count()).toBe(0);
  });

  galleryTest("is a sheet on phones, with submenus in place and the confirmation above it", async ({ gallery }) => {
    const page = await showOnPhone(gallery, "ActionsMenu", "Record");
    await page.getByRole("button", { name: "Open menu" }).click();
    // An exact match is needed, because the names of the entries in the submenu also start with
    // "Assign".
    await page.getByRole("menuitem", { name: "Assign", exact: true }).click();
    await page.getByRole("menuitem", { name: "Assign form" }).click();
    await expect.poll(() => reportOf(page)).toBe("Form for oksana");

    await page.getByRole("button", { name: "Open menu" }).click();
    await page.getByRole("menuitem", { name: "Delete" }).click();
    await page.getByRole("dialog", { name: "Delete item?" }).getByRole("button", { name: "Cancel" }).click();
    // The report is unchanged, so cancelling has deleted nothing.
    expect(await reportOf(page)).toBe("Form for oksana");
  });
});

galleryTest("a list page sorts, paginates and filters, and shows cards on a phone", async ({ gallery }) => {
  const page = await gallery.show("ListPage");
  // Row 0 is the header, so the first record has the index 1.
  const first = () => page.getByRole("row").nth(1).innerText();
  await page.getByRole("button", { name: "Name" }).click();
  await expect.poll(first).toContain("Amara Okafor");
  await page.getByRole("button", { name: "Go to next page" }).click();
  // With 25 records a page, the second page shows 26 to 50.
  await page.getByText("26–50 of 148").waitFor();
  await page.getByRole("button", { name: "Toggle filter panel" }).click();
  await page.getByRole("combobox", { name: "Role" }).click();
  await page.getByRole("option", { name: "Recruiter" }).click();
  // The filter is applied on the second page, but only 12 records match. The list therefore has to
  // return to the first page, where it would otherwise show nothing.
  await page.getByText("1–12 of 12").waitFor();
  await page.getByRole("button", { name: "Reset" }).click();
  await page.getByText("1–25 of 148").waitFor();
  const reload = page.getByRole("button", { name: "Reload employees list" });
  await reload.press("Enter");
  // The button can be used again only when loading is finished. The focus is checked after that,
  // because keyboard users would lose their place if it had moved elsewhere.
  await expect.poll(() => reload.isEnabled()).toBe(true);
  await expect.poll(() => reload.evaluate((button) => button === document.activeElement)).toBe(true);

  await page.getByRole("button", { name: "Close" }).click();
  // Here the width alone switches from the table to cards; the user agent stays that of a desktop
  // browser.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole("listitem").filter({ hasText: "Amara Okafor" }).first().waitFor();
  expect(await page.getByRole("table").count()).toBe(0);
});

galleryTest("a panel is next to the chat, or covers it if there is not enough space", async ({ gallery }) => {
  const page = await gallery.show("ColumnDrawer", { only: "Messages" });
  const chat = page.getByText("Shall we meet on Monday?");
  const chatWidth = async () => (await chat.boundingBox())!.width;
  // Measured before the panel opens, as the reference for the space that the panel takes.
  const initialWidth = await chatWidth();
  const panelWidth = 384;
  await page.getByRole("button", { name: "Toggle menu" }).click();
  await expect.poll(chatWidth).toBeCloseTo(initialWidth - panelWidth, -1); // Allows a difference of 5 px.
  // Next to the chat, the panel has no button of its own for closing. It appears only when the
  // panel covers the chat in the narrower window below.
  expect(await page.getByRole("button", { name: "Close" }).count()).toBe(0);

  // The chat can only be clicked after the panel that covers it is closed.
  await page.setViewportSize({ width: 800, height: 900 });
  await page.getByRole("button", { name: "Close" }).click();
  // Playwright clicks only if the element itself would receive the click, so a panel that is still
  // on top would make this step time out.
  await chat.click();
  await expect.poll(chatWidth).toBeGreaterThan(400);
});
