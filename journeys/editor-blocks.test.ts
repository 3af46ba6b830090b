/*
 * Tests the table and accordion blocks of a text editor that a gallery page shows, by mouse,
 * keyboard, touch and simulated text composition. The gallery prints the stored values as JSON;
 * helpers read the block from there and flatten it to short strings, so most checks compare the
 * document rather than the markup. Key presses wait for rendering, because the next key depends on
 * the cursor and content that the previous one left. Within a test the steps build on each other,
 * so the expected rows or items follow from all the changes before them.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { elementsOf, readDocument, textOf } from "#common/document/document.ts";
import type { Element } from "#common/document/types.ts";
import { waitForRender, galleryTest as test } from "./support/gallery.ts";

const editor = (page: Page) => page.getByRole("textbox").first();
/**
 * Waits after each key, as a key that arrives before the editor has rendered could act on an
 * outdated selection.
 */
const pressKeys = async (page: Page, ...keys: string[]) => {
  for (const key of keys) {
    await page.keyboard.press(key);
    await waitForRender(page);
  }
};

/** Returns the content of the first stored block of a type. */
async function stored(page: Page, type: string): Promise<Element> {
  // The printed values are JSON whose `text` is itself a serialised document, so it takes two
  // steps to read it.
  const { text } = JSON.parse((await page.getByLabel("Values").textContent())!) as { text: string };
  // Takes the first block of the type in document order, which matters once a second table is
  // pasted. A missing block makes this throw.
  return readDocument(text).find((block) => block.type === type)!.value[0]!;
}
/** Returns the cells of the table by row. */
const cells = async (page: Page) => elementsOf(await stored(page, "Table")).map((row) => elementsOf(row).map(textOf).join(" | "));
/** Returns the items of the accordion, such as "+Question: Answer". Open ones start with a plus, others with a minus. */
const items = async (page: Page) =>
  elementsOf(await stored(page, "Accordion")).map((item) => (item.props?.isExpanded ? "+" : "-") + elementsOf(item).map(textOf).join(": "));

/**
 * Drags the mouse from one text to another. The offsets put the pointer into the first line, 10
 * pixels from the left edge, so a selection may start after the first letter. Each text must occur
 * once in the editor, because Playwright refuses to measure an ambiguous match.
 */
async function selectFrom(page: Page, first: string, last: string) {
  const boxes = await Promise.all([first, last].map((text) => editor(page).getByText(text).boundingBox()));
  const [from, to] = boxes.map((box) => ({ x: box!.x + 10, y: box!.y + 8 }));
  await page.mouse.move(from!.x, from!.y);
  await page.mouse.down();
  // Moves in five steps, so that the page receives several move events as in a real drag.
  await page.mouse.move(to!.x, to!.y, { steps: 5 });
  await page.mouse.up();
  await waitForRender(page);
}

test("columns and rows are added, moved and deleted by their menus", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  const open = async (menu: "Column" | "Row", index: number) => {
    const button = page.getByRole("button", { name: menu, exact: true }).nth(index);
    await button.hover();
    await button.click();
  };
  const selectItems = async (...names: string[]) => {
    for (const name of names) await page.getByRole("menuitem", { name, exact: true }).click();
  };

  // The index counts from zero, and for rows it includes the header row, so row 1 is the first one
  // below the headers.
  await open("Column", 0);
  // The menu stays open. The third click does nothing, because the column is already the last one.
  await selectItems("Move right", "Move right", "Move right");
  expect((await cells(page))[0]).toBe("With whom | What about | Day");
  // "With whom | What about | Day" becomes "With whom | Day | What about", and the new column goes
  // to the left of "Day". The text typed next lands in its top cell, so inserting also moves the
  // cursor there.
  await selectItems("Move left", "Insert left");
  await page.keyboard.type("Hour");
  expect((await cells(page)).slice(0, 2)).toEqual([
    "With whom | Hour | Day | What about",
    "Sofiia Bondar |  | Monday | Contract, insurance",
  ]);

  await open("Column", 0);
  await selectItems("Delete");
  await open("Row", 1);
  // Row 1 is "Monday". It changes places with "Tuesday", and the new row is inserted above it at
  // its new place.
  await selectItems("Move down", "Insert above");
  await page.keyboard.type("New");
  expect(await cells(page)).toEqual([
    "Hour | Day | What about",
    " | Tuesday | How the team works",
    "New |  | ",
    " | Monday | Contract, insurance",
    " | Thursday | The instruments",
  ]);
  await open("Row", 0);
  await selectItems("Delete row");
  expect((await cells(page))[0]).toBe(" | Tuesday | How the team works");

  await page.getByRole("tab", { name: "Preview" }).click();
  // The former header row is deleted, so the next row takes its role. Being a header depends on
  // the place of the row, not on what was written there.
  expect(await page.getByRole("columnheader").allTextContents()).toEqual(["", "Tuesday", "How the team works"]);
  expect(await page.getByRole("button", { name: "Column", exact: true }).count()).toBe(0);
});

test("a table can be edited by keyboard only", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  await editor(page).getByText("Sofiia Bondar").click();
  // Enter adds a line within the cell, as the "\n" in the expected row shows, instead of leaving
  // it.
  await pressKeys(page, "End", "Enter");
  await page.keyboard.type("at ten");
  // Moving into a cell with the arrow keys selects its text, so the "9" replaces "Your mentor".
  // The same happens to "Workshop" when "Tour" is typed.
  await pressKeys(page, "ArrowDown");
  // Together with the last character of a cell, Chromium deletes the element that contains the text.
  await page.keyboard.type("9");
  await pressKeys(page, "Backspace");
  await page.keyboard.type("Olha");
  // Adds a row below the current one and moves to its first cell. The next shortcut adds a row
  // above that one, which is why "above" comes before "below" in the result.
  await pressKeys(page, "Shift+Enter");
  await page.keyboard.type("below");
  await pressKeys(page, "Control+Shift+Enter");
  await page.keyboard.type("above");
  // Adds a column to the right of the first one, where the cursor is, and moves to its header
  // cell.
  await pressKeys(page, "Control+Shift+ArrowRight");
  await page.keyboard.type("right");
  expect(await cells(page)).toEqual([
    "Day | right | With whom | What about",
    "Monday |  | Sofiia Bondar\nat ten | Contract, insurance",
    "Tuesday |  | Olha | How the team works",
    "above |  |  | ",
    "below |  |  | ",
    "Thursday |  | Workshop | The instruments",
  ]);
  // Deletes the column "right", then goes down past "Monday" and "Tuesday" to the row "above", and
  // deletes that.
  await pressKeys(page, "Control+Alt+Delete", "ArrowDown", "ArrowDown", "ArrowDown", "Control+Shift+Delete");
  // In the last row, pressing the arrow key again does nothing.
  await pressKeys(page, "ArrowDown", "ArrowDown", "ArrowDown");
  await page.keyboard.type("Tour");
  expect((await cells(page)).slice(2)).toEqual(["Tuesday | Olha | How the team works", "below |  | ", "Thursday | Tour | The instruments"]);

  // The shortcuts for headers only exist on macOS, which reports lower-case letters despite Shift. An upper-case V pastes without formatting.
  const pressExactly = (key: string) =>
    editor(page).dispatchEvent("keydown", { key, ctrlKey: true, shiftKey: true, bubbles: true, cancelable: true });
  const headers = () => editor(page).locator("th").allTextContents();
  await pressExactly("V");
  // The upper-case letter must leave the headers alone, so the header row is unchanged.
  expect(await headers()).toEqual(["Day", "With whom", "What about"]);
  await pressExactly("v");
  await pressExactly("h");
  // Together, the two lower-case shortcuts turn the header row into a header column. "Day" stays,
  // because the corner cell belongs to both.
  expect(await headers()).toEqual(["Day", "Monday", "Tuesday", "below", "Thursday"]);

  // From the last cell, Tab moves the cursor below the table.
  await pressKeys(page, "Shift+Tab");
  await page.keyboard.type("Week");
  // The first two presses go through "Tour" to "The instruments", the last cell. The third leaves
  // the table.
  await pressKeys(page, "Tab", "Tab", "Tab");
  await page.keyboard.type("Below");
  expect((await cells(page)).at(-1)).toBe("Week | Tour | The instruments");
  expect(await editor(page).locator(":scope > *").last().textContent()).toBe("Below");
  await editor(page).getByText("Tour").click();
  await pressKeys(page, "Control+a", "Control+a", "Delete");
  await expect.poll(() => editor(page).locator("table").count()).toBe(0);
});

test("header row and column are switched in the menu of the table, which stays open", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  const headers = () => page.locator("th").allTextContents();
  // Reads the flags that are stored in the cells, which can differ from the header cells that the
  // page shows.
  const headerTexts = async () =>
    elementsOf(await stored(page, "Table")).flatMap((row) => elementsOf(row).flatMap((cell) => (cell.props?.asHeader ? textOf(cell) : [])));
  await editor(page).locator("table").hover();
  await page.getByRole("button", { name: "Options" }).click();
  const column = page.getByRole("menuitemcheckbox", { name: "Header column" });
  await column.click();
  expect(await column.getAttribute("aria-checked")).toBe("true");
  expect(await headers()).toEqual(["Day", "With whom", "What about", "Monday", "Tuesday", "Thursday"]);
  // The corner cell is missing: it was stored as a header because of the header row, and switching the column reverses that.
  expect(await headerTexts()).toEqual(["With whom", "What about", "Monday", "Tuesday", "Thursday"]);
  // Clicks the next item without opening the menu again, which works only if the menu is still
  // open.
  await page.getByRole("menuitemcheckbox", { name: "Header row" }).click();
  expect(await headers()).toEqual(["Day", "Monday", "Tuesday", "Thursday"]);
});

test("resizing a column is a single undo step", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  const widths = async () =>
    elementsOf(await stored(page, "Table")).map((row) =>
      elementsOf(row)
        .map(({ props }) => props?.width)
        .join(" "),
    );
  const edge = page.getByRole("slider", { name: "Column width" }).nth(1);
  const { x, y } = (await edge.boundingBox())!;
  await page.mouse.move(x + 5, y + 60);
  await page.mouse.down();
  // Goes 40 pixels to the right and then 10 back, so the second column grows from 200 to 230. The
  // pointer leaves the handle vertically on the way, and the drag has to continue regardless.
  await page.mouse.move(x + 45, y + 300, { steps: 8 });
  await page.mouse.move(x + 35, y + 300, { steps: 3 });
  await page.mouse.up();
  // Moving on after the button is released must not change the width any more.
  await page.mouse.move(x + 200, y);
  expect(await widths()).toEqual(Array(4).fill("200 230 200"));
  expect((await editor(page).getByRole("columnheader").nth(1).boundingBox())!.width).toBe(230);

  await edge.focus();
  // One press of the arrow key takes 10 pixels off, from 230 to 220.
  await pressKeys(page, "ArrowLeft");
  expect((await widths())[0]).toBe("200 220 200");
  await editor(page).focus();
  // The first undo reverts the arrow key, the second the whole drag. If each mouse move were a
  // step of its own, the widths would not be back at 200.
  await pressKeys(page, "Control+z", "Control+z");
  expect(await widths()).toEqual(Array(4).fill("200 200 200"));
  expect(await page.getByLabel("Changed").textContent()).toBe("");
});

/** Simulates dragging the selected text from one cell into another. */
const drag = (page: Page, from: string, to: string) =>
  editor(page).evaluate(
    (root, texts) => {
      // Both events share one object, so the drop finds what the start of the drag has stored in
      // it.
      const data = new DataTransfer();
      for (const [index, type] of ["dragstart", "drop"].entries()) {
        // The whole text of the cell has to match, and only normal cells are searched, not header
        // cells.
        const cell = [...root.querySelectorAll("td > div")].find(({ textContent }) => textContent === texts[index])!;
        const { left, top } = cell.getBoundingClientRect();
        // One pixel from the left edge is before the first letter, so the dropped text goes in
        // front of the existing one.
        const position = { clientX: left + 1, clientY: top + 8 };
        cell.dispatchEvent(new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer: data, ...position }));
      }
    },
    [from, to],
  );

/** Simulates text composition, as on phones and for many languages. Each text replaces the previous one. */
async function compose(page: Page, ...texts: string[]) {
  // Composition is sent through the DevTools protocol, which Playwright offers for Chromium only.
  const browser = await page.context().newCDPSession(page);
  const compositionKeyCode = 229;
  // Browsers report key code 229 for a key that an input method handles, so the editor sees the
  // same start as in real composition.
  await browser.send("Input.dispatchKeyEvent", { type: "rawKeyDown", key: "Process", windowsVirtualKeyCode: compositionKeyCode });
  for (const text of texts) {
    await browser.send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });
    // Waits for rendering before the next character.
    await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 20))));
  }
  // Inserting the last text ends the composition and makes it final. At least one text is
  // therefore needed.
  await browser.send("Input.insertText", { text: texts.at(-1)! });
}

/** Changes of several selected cells, and the expected text of the first one. */
const changes: [name: string, change: (page: Page) => Promise<void>, text: string][] = [
  ["Backspace", (page) => pressKeys(page, "Backspace"), ""],
  ["Delete", (page) => pressKeys(page, "Delete"), ""],
  ["Enter", (page) => pressKeys(page, "Enter"), "\n"],
  ["cutting", (page) => pressKeys(page, "Control+x"), ""],
  ["pasting", (page) => pressKeys(page, "Control+c", "Control+v"), "Sofiia Bondar\nContract, insurance\nTuesday"],
  ["typing", (page) => page.keyboard.type("New"), "New"],
  ["composing", (page) => compose(page, "Н", "Но", "Нове"), "Нове"],
];

test("changes to several selected cells empty them without merging, and can be undone", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  const before = await cells(page);
  // All changes run on the same page, so each has to be undone completely before the next one
  // starts.
  for (const [name, change, text] of changes) {
    await selectFrom(page, "Sofiia Bondar", "Tuesday");
    const selected = editor(page).locator("[data-cell-selected=true]");
    // The selection runs in reading order, so it covers the last two cells of one row and the
    // first cell of the next.
    await expect.poll(() => selected.allTextContents()).toEqual(["Sofiia Bondar", "Contract, insurance", "Tuesday"]);
    await change(page);
    // The name shows which change failed.
    const changed = [before[0], `Monday | ${text} | `, " | Your mentor | How the team works", before[3]];
    expect([name, ...(await cells(page))]).toEqual([name, ...changed]);
    // A single undo has to restore all three cells, also after several typed or composed letters.
    await pressKeys(page, "Control+z");
    expect([name, ...(await cells(page))]).toEqual([name, ...before]);
    // Clears the selection, because the next drag would move the selected text.
    await editor(page).getByText("Workshop").click();
  }
});

test("composed text replaces selected text or a whole table, but no divider", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  const readText = () => editor(page).innerText();
  const before = await readText();
  // Escape selects the whole table.
  await editor(page).getByText("Workshop").click();
  await pressKeys(page, "Escape");
  await compose(page, "Н", "Но", "Нове");
  await expect.poll(readText).toBe("Days and people\n\nНове");
  await pressKeys(page, "Control+z");
  await expect.poll(readText).toBe(before);

  // Selects a text whose first letter is bold.
  await editor(page).getByText("Workshop").click();
  // Makes the "W" bold and then selects the whole word. The text now consists of a bold and a
  // plain piece, and the composed text has to replace both.
  await pressKeys(page, "Home", "Shift+ArrowRight", "Control+b", "Home", "Shift+End");
  await compose(page, "Н", "Но", "Нове");
  await expect.poll(readText).toBe(before.replace("Workshop", "Нове"));

  // A selected divider is not replaced.
  await editor(page).getByText("Days and people").click();
  await pressKeys(page, "End", "Enter");
  // Three hyphens and a space at the start of a paragraph turn into a divider, which the arrow key
  // then selects.
  await page.keyboard.type("--- ");
  await pressKeys(page, "ArrowUp");
  await compose(page, "Н", "Но", "Нове");
  // The composed text ends up in a paragraph beside the divider.
  await expect.poll(() => editor(page).locator("p").allTextContents()).toEqual(["Days and people", "Нове"]);
  expect(await editor(page).locator("hr").count()).toBe(1);
});

test("cells that are dragged into another one leave empty cells behind", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  await selectFrom(page, "Sofiia Bondar", "Tuesday");
  // The drag starts in one of the selected cells, but moves the content of all three. They arrive
  // as three lines, the last of which joins the existing text as "TuesdayWorkshop".
  await drag(page, "Contract, insurance", "Workshop");
  expect((await cells(page)).slice(1)).toEqual([
    "Monday |  | ",
    " | Your mentor | How the team works",
    "Thursday | Sofiia Bondar\nContract, insurance\nTuesdayWorkshop | The instruments",
  ]);
});

test("copied cells are pasted as a table", async ({ gallery }) => {
  const page = await gallery.show("Table", { only: "Writing" });
  await selectFrom(page, "Monday", "How the team");
  await pressKeys(page, "Control+c");
  await editor(page).getByText("Days and people").click();
  // The new paragraph is above the original table, so the pasted table is the first in the
  // document and the one that `cells` reads.
  await pressKeys(page, "End", "Enter", "Control+v");
  expect(await cells(page)).toEqual(["Monday | Sofiia Bondar | Contract, insurance", "Tuesday | Your mentor | How the team works"]);
});

test("editing never merges the headings and texts of an accordion", async ({ gallery }) => {
  const page = await gallery.show("Accordion", { only: "Writing" });
  const whatToBring = "+What do I bring on the first day?: An identity card and good shoes. We will walk through the workshop.";
  const whereToPark = "Where can I park?: Behind the second gate, on any free place.";
  // Enter opens an item in its heading, and adds an item in its text. Delete and Backspace between the two change nothing.
  await editor(page).getByText("Where can I park?").click();
  // Delete at the end of the heading must not pull up the text below it. Enter then opens the
  // item, which turns its minus into a plus.
  await pressKeys(page, "End", "Delete", "Enter");
  await editor(page).getByText("Behind the second gate").click();
  await pressKeys(page, "End", "Enter");
  await page.keyboard.type("Who helps?");
  // Goes from the new heading to its empty text, where neither key may remove the item or join its
  // parts.
  await pressKeys(page, "ArrowDown", "Backspace", "Delete");
  await page.keyboard.type("Everybody");
  expect(await items(page)).toEqual([whatToBring, `+${whereToPark}`, "+Who helps?: Everybody"]);

  // Backspace deletes an item only in its empty heading.
  await pressKeys(page, "Control+a", "Backspace", "Backspace", "ArrowUp", "Control+a", "Backspace");
  // Both parts are empty now, yet the item is still there: neither the extra Backspace in its text
  // nor the one that emptied the heading has removed it.
  expect((await items(page))[2]).toBe("+: ");
  await pressKeys(page, "Backspace");
  expect(await items(page)).toEqual([whatToBring, `+${whereToPark}`]);

  // Cutting from the first heading to a paragraph below the accordion empties the items, but keeps them. The selection starts after the "W".
  await selectFrom(page, "What do I bring", "They wait");
  await pressKeys(page, "Control+x");
  expect(await items(page)).toEqual(["+W: ", "+: "]);
  await pressKeys(page, "Control+z");
  const item = (name: string) => editor(page).locator("[data-heading]", { hasText: name });
  await item("Where can I park?").hover();
  await item("Where can I park?").getByRole("button", { name: "Delete item" }).click();
  await item("What do I bring").hover();
  // The new item goes below the one whose button is used, and the cursor moves to its heading,
  // where "Next" is typed.
  await item("What do I bring").getByRole("button", { name: "Add item" }).click();
  await page.keyboard.type("Next");
  expect(await items(page)).toEqual([whatToBring, "+Next: "]);
});

test("the cursor skips the text of a closed item", async ({ gallery }) => {
  const page = await gallery.show("Accordion", { only: "Writing" });
  await editor(page).getByText("Where can I park?").click();
  // From the end of a closed heading, the cursor goes on to the callout after the accordion,
  // because the text in between is not visible.
  await pressKeys(page, "End", "ArrowRight");
  await page.keyboard.type("Look: ");
  await pressKeys(page, "Home", "ArrowLeft");
  await page.keyboard.type("!");
  // The minus shows that the item stayed closed, and its text is unchanged although the cursor
  // passed it in both directions.
  expect((await items(page))[1]).toBe("-Where can I park?!: Behind the second gate, on any free place.");
  expect(textOf(await stored(page, "Callout"))).toMatch(/^Look: Your mentor/);
});

test("readers can open and close items without changing the document", async ({ gallery }) => {
  const page = await gallery.show("Accordion", { only: "Writing" });
  await page.getByRole("tab", { name: "Preview" }).click();
  const heading = page.getByRole("button", { name: "Where can I park?" });
  const answer = page.getByText("Behind the second gate").first();
  expect(await answer.isVisible()).toBe(false);
  // `force` skips Playwright's checks, such as whether another element would receive the click.
  await page.getByText("Where can I park?").first().click({ force: true });
  await answer.waitFor();
  expect(await heading.getAttribute("aria-expanded")).toBe("true");
  // The text of a heading can be selected.
  const textBox = (await page.getByText("Where can I park?").first().boundingBox())!;
  await page.mouse.move(textBox.x + 1, textBox.y + 8);
  await page.mouse.down();
  await page.mouse.move(textBox.x + 100, textBox.y + 8, { steps: 5 });
  await page.mouse.up();
  expect(await page.evaluate(() => String(getSelection()))).toContain("Where");
  // Releasing the mouse after selecting text must not count as a click that closes the item.
  expect(await heading.getAttribute("aria-expanded")).toBe("true");
  await heading.focus();
  await pressKeys(page, "Space");
  await answer.waitFor({ state: "hidden" });
  expect(await page.getByRole("button", { name: "Add item" }).count()).toBe(0);
  // Opening and closing is a matter of the view, so nothing is reported as changed.
  expect(await page.getByLabel("Changed").textContent()).toBe("");
});

test("on a touchscreen, the buttons of the current cell or item work, but no hidden ones", async ({ gallery }) => {
  const options = { only: "Writing", width: 390, touch: true };
  const table = await gallery.show("Table", options);
  await editor(table).getByText("Sofiia Bondar").tap();
  await table.getByRole("button", { name: "Row", exact: true }).nth(1).tap();
  await table.getByRole("menuitem", { name: "Delete row" }).tap();
  // The table had four rows with the header, so three are left.
  await expect.poll(() => cells(table)).toHaveLength(3);
  // The page must not become wider than the screen, even though the table itself may need more
  // room.
  expect(await table.evaluate(() => document.documentElement.scrollWidth)).toBe(390);

  const accordion = await gallery.show("Accordion", options);
  const before = await items(accordion);
  const deleteButton = accordion.getByRole("button", { name: "Delete item" }).nth(1);
  const { x, y, width, height } = (await deleteButton.boundingBox())!;
  // Taps a fixed point on the screen, as a finger would, whether or not the button is visible
  // there.
  const tap = () => accordion.touchscreen.tap(x + width / 2, y + height / 2);
  // The button is hidden until the first tap selects its item.
  await tap();
  expect(await items(accordion)).toEqual(before);
  // The second tap has to wait until the button is fully visible, because a tap on the hidden
  // button does nothing.
  await expect.poll(() => deleteButton.evaluate((button) => getComputedStyle(button).opacity)).toBe("1");
  await tap();
  await expect.poll(() => items(accordion)).toEqual(before.slice(0, 1));
});
