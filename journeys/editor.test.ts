/*
 * Exercises the block editor as a user would, by typing, shortcuts, mouse, touch and clipboard,
 * and compares the result with the text that the form holds. Each test opens a gallery example,
 * and after its actions the JSON shown under "Values" is parsed into blocks and condensed to one
 * string per block, so expectations read like an outline. Comparing the form's value rather than
 * the editor's elements also proves that changes reach the form. Copy tests leave the reading view
 * for an empty editor in the same page and paste there, as the clipboard survives the navigation.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { readDocument, textOfBlock } from "#common/document/document.ts";
import { waitForRender, galleryTest as test } from "./support/gallery.ts";

/**
 * Presses one after the other, each awaited, because later keys depend on the effect of earlier
 * ones. A name such as "Shift+ArrowDown" holds the modifier during the press.
 */
const pressKeys = async (page: Page, ...names: string[]) => {
  for (const name of names) await page.keyboard.press(name);
};
/** Returns type, indentation and text of all blocks in the form. */
async function stored(page: Page): Promise<string[]> {
  // Missing content makes the parser throw on the empty string, so a broken page does not pass for
  // an empty document.
  const { text } = JSON.parse((await page.getByLabel("Values").textContent()) ?? "") as { text: string };
  // A depth of 0 is left out: an item at the top level gives "NumberedList: Badge", one indented
  // once gives "NumberedList1: Charger".
  return readDocument(text).map((block) => `${block.type}${block.meta.depth || ""}: ${textOfBlock(block)}`);
}
/** Returns the names of the changed form fields. */
const changed = (page: Page) => page.getByLabel("Changed").textContent();
const editor = (page: Page, index = 0) => page.getByRole("textbox").nth(index);

/** Pastes HTML from another program. */
async function paste(page: Page, html: string, text = "") {
  // The event is dispatched directly in the page, so the editor has to be up to date with the keys
  // pressed before.
  await waitForRender(page);
  await editor(page).evaluate(
    (element, [html, text]) => {
      // Programs put several formats on the clipboard, and the editor may choose between them.
      // Both strings are passed as arguments, since the function runs in the browser and cannot
      // see the variables of the test.
      const clipboardData = new DataTransfer();
      clipboardData.setData("text/html", html!);
      clipboardData.setData("text/plain", text!);
      element.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
    },
    [html, text],
  );
}

test("a document can be written and undone by keyboard only", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  // The test types without clicking first, so it relies on the editor having the focus once it is
  // shown.
  await editor(page).waitFor();
  await page.keyboard.type("# Welcome");
  await pressKeys(page, "Enter");
  await page.keyboard.type("1. Badge");
  await pressKeys(page, "Enter");
  await page.keyboard.type("Laptop");
  await pressKeys(page, "Enter", "Tab");
  await page.keyboard.type("Charger");
  // Enter in an empty item removes its indentation, then the item.
  await pressKeys(page, "Enter", "Enter", "Enter");
  // A part of the name is enough for the menu, and Enter takes its first option. Typing then
  // continues in a line below the divider.
  await page.keyboard.type("/divi");
  await pressKeys(page, "Enter");
  await page.keyboard.type("/todo");
  await pressKeys(page, "Enter");
  // The slash between spaces belongs to the sentence. If a menu stayed open here, it would take
  // the following Enter, which is meant to add the next item.
  await page.keyboard.type("Say hello, table 3 / or");
  await pressKeys(page, "Enter");

  const written = ["HeadingOne: Welcome", "NumberedList: Badge", "NumberedList: Laptop", "NumberedList1: Charger", "Divider: "];
  // The seventh entry is the empty item added by the last Enter.
  expect((await stored(page)).slice(0, 7)).toEqual([...written, "TodoList: Say hello, table 3 / or", "TodoList: "]);
  expect(await changed(page)).toBe("text");

  await page.getByRole("tab", { name: "Preview" }).click();
  const preview = page.getByRole("tabpanel");
  await preview.getByRole("heading", { name: "Welcome" }).waitFor();
  // The preview is for reading only, so nothing in it can be edited.
  expect(await preview.getByRole("textbox").count()).toBe(0);
  // The numbers restart in the nested list: Badge is 1, Laptop is 2, and Charger below Laptop is 1
  // again.
  expect(await preview.locator("[data-count]").evaluateAll((items) => items.map((item) => item.getAttribute("data-count")))).toEqual([
    "1.",
    "2.",
    "1.",
  ]);

  // The undo history survives the preview, and ends at the initial text.
  await page.getByRole("tab", { name: "Editor" }).click();
  await editor(page).waitFor();
  // More steps than the text needs, as the number of undo steps depends on how typing is grouped.
  // Surplus presses must do no harm.
  for (let steps = 0; steps < 40; steps++) await pressKeys(page, "Control+z");
  // The value has to be the initial empty string itself, not a document with an empty paragraph.
  // Otherwise the form would still count as changed.
  expect(JSON.parse((await page.getByLabel("Values").textContent())!)).toEqual({ text: "" });
  expect(await changed(page)).toBe("");

  // Tab moves the focus only after Escape.
  await pressKeys(page, "Escape", "Tab", "Tab", "Tab");
  // Checks the element that really has the focus, because the editor remains visible either way.
  expect(await editor(page).evaluate((element) => element.contains(document.activeElement))).toBe(false);
});

test("a document loaded by the form replaces the previous one, which undo does not restore", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Loaded" });
  await editor(page).getByText("You have arrived").click();
  // Creates an undo step that belongs to the first document and must be gone after loading.
  await page.keyboard.type("!");
  expect(await changed(page)).toBe("text");
  await page.getByRole("button", { name: "Load the other one" }).click();
  await editor(page).getByText("Another article").click();
  // Undo must not bring back the first article. End then places the cursor behind the text, where
  // typing continues.
  await pressKeys(page, "Control+z", "End");
  expect(await stored(page)).toEqual(["Paragraph: Another article"]);
  // The loaded document counts as the new initial state, although the form had been changed
  // before.
  expect(await changed(page)).toBe("");
  await page.keyboard.type(" of mine", { delay: 5 });
  expect(await stored(page)).toEqual(["Paragraph: Another article of mine"]);
  // On slow machines, typing creates several undo steps.
  await pressKeys(page, ...Array.from({ length: 10 }, () => "Control+z"));
  expect(await stored(page)).toEqual(["Paragraph: Another article"]);
});

test("whole blocks are selected, copied, moved and deleted", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Writing" });
  const items = ["NumberedList: Badge and keys at the front desk", "NumberedList: Laptop from the workshop"];
  await editor(page).getByText("Badge and keys at").click();
  // Escape selects the block that contains the cursor, and Shift with an arrow extends the
  // selection to the next one. Both items are cut together.
  await pressKeys(page, "Escape", "Shift+ArrowDown", "Control+x");
  expect(await stored(page)).not.toContain(items[0]);
  await editor(page).getByRole("heading").click();
  // Enter adds an empty line below the heading. The first paste uses it up, so no blank paragraph
  // is left between the heading and the items.
  await pressKeys(page, "End", "Enter", "Control+v", "Control+v");
  expect((await stored(page)).slice(1, 5)).toEqual([...items, ...items]);

  // After pasting, the cursor is in the last of the four items. Moving that one up by one place
  // turns the order badge, laptop, badge, laptop into badge, laptop, laptop, badge.
  await pressKeys(page, "Escape", "Alt+Shift+ArrowUp");
  expect((await stored(page)).slice(1, 5)).toEqual([items[0], items[1], items[1], items[0]]);

  // The handle appears next to the block under the mouse.
  await editor(page).getByText("Nobody expects").hover();
  // The locator is evaluated at each use, so it finds whichever handle is shown at that moment.
  // The label starts with "Drag", while a plain click on it opens the menu of the block.
  const handle = page.getByRole("button", { name: /^Drag/ });
  // Drags the block straight up to the top.
  await handle.dragTo(page.getByRole("tabpanel"), { targetPosition: { x: 40, y: 8 } });
  await expect.poll(async () => (await stored(page))[0]).toBe("Blockquote: Nobody expects results this week.");

  // The quotation is at the top now, so the mouse has to find it again before its handle can be
  // clicked.
  await editor(page).getByText("Nobody expects").hover();
  await handle.click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  expect((await stored(page))[0]).toBe("HeadingTwo: First week");

  // A click between two blocks places the cursor in the upper one.
  const heading = (await editor(page).getByRole("heading").boundingBox())!;
  // 300 pixels to the right of the heading's left edge and 4 below its lower edge, so the click
  // hits no text.
  await page.mouse.click(heading.x + 300, heading.y + heading.height + 4);
  await page.keyboard.type("!");
  expect((await stored(page))[0]).toBe("HeadingTwo: First week!");

  // A click below the last block adds a paragraph.
  await page.getByRole("tabpanel").click({ position: { x: 300, y: (await page.getByRole("tabpanel").boundingBox())!.height - 6 } });
  await page.keyboard.type("below");
  expect((await stored(page)).at(-1)).toBe("Paragraph: below");
});

test("on a touchscreen, the menu of a block adds a line below it", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Writing", width: 390, touch: true });
  // There is no hovering on a touchscreen, so a tap into the text has to bring up the handle.
  await editor(page).getByText("Nobody expects").tap();
  await page.getByRole("button", { name: /^Drag/ }).tap();
  await page.getByRole("menuitem", { name: "Add block" }).tap();
  await page.keyboard.type("Really.");
  expect((await stored(page)).slice(2, 4)).toEqual(["Blockquote: Nobody expects results this week.", "Paragraph: Really."]);
});

test("the toolbar formats selected text, and does not appear for selected spaces", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  const toolbar = page.getByRole("toolbar");
  await editor(page).waitFor();
  await page.keyboard.type("Read the   handbook");
  // Moves the cursor back over the last word, to the position behind the three spaces.
  for (let steps = 0; steps < "handbook".length; steps++) await pressKeys(page, "ArrowLeft");
  // The clock is replaced only after typing, so that the test controls the timers started by the
  // selection.
  await page.clock.install();
  await pressKeys(page, "Shift+ArrowLeft", "Shift+ArrowLeft");
  // Lets a second pass at once. A toolbar that appears with a delay would be there by now, so its
  // absence is not just a matter of checking too early.
  await page.clock.runFor(1000);
  expect(await toolbar.count()).toBe(0);
  // Time has to run again, or later steps that depend on timers would hang.
  await page.clock.resume();

  // Selects the last word only.
  await pressKeys(page, "End", "Control+Shift+ArrowLeft");
  await toolbar.getByRole("button", { name: "Bold" }).click();
  // A link cannot run a script.
  await toolbar.getByRole("button", { name: "Link" }).click();
  // Browsers ignore leading spaces, tabs and upper case in the scheme of an address, so this
  // variant would still run as a script. A plain comparison of the beginning would miss it.
  await page.keyboard.type(" JaVa\tscript:alert(1)");
  await pressKeys(page, "Enter");
  expect(await editor(page).locator("a").count()).toBe(0);
  await toolbar.getByRole("button", { name: "Link" }).click();
  // The same form accepts an address without a scheme and completes it with https.
  await page.getByRole("textbox", { name: "Address" }).fill("example.com/handbook");
  await pressKeys(page, "Enter");
  const link = editor(page).getByRole("link", { name: "handbook" });
  expect(await link.getAttribute("href")).toBe("https://example.com/handbook");

  // The link form closes when the selection changes.
  await toolbar.getByRole("button", { name: "Link" }).click();
  // A click near the start of the line collapses the selection, for which the form was opened.
  await editor(page)
    .getByText("Read the")
    .click({ position: { x: 4, y: 8 } });
  await page.getByRole("textbox", { name: "Address" }).waitFor({ state: "detached" });
  await pressKeys(page, "End", "Control+Shift+ArrowLeft");

  await toolbar.getByRole("button", { name: "Block type" }).click();
  await page.getByRole("menuitem", { name: "Blockquote" }).click();
  // The text stays selected, and the toolbar accepts clicks while the menu closes.
  await toolbar.getByRole("button", { name: "Italic" }).click();
  // Only the selected word is italic, which shows that changing the block type has kept the
  // selection.
  expect(await editor(page).locator("em").allTextContents()).toEqual(["handbook"]);
  expect(await stored(page)).toEqual(["Blockquote: Read the   handbook"]);

  // The word "handbook" is already bold. The command makes the rest bold too.
  await pressKeys(page, "Control+a", "Control+b");
  // Two elements are expected, because the linked and italic word remains separate from the plain
  // text before it. Were the command a simple toggle for each part, the word would have lost its
  // bold type.
  expect(await editor(page).locator("strong").allTextContents()).toEqual(["Read the   ", "handbook"]);

  // Saving the form also saves a typed URL that was not confirmed.
  await pressKeys(page, "End", "Control+Shift+ArrowLeft");
  await toolbar.getByRole("button", { name: "Link" }).click();
  // The address is not confirmed with Enter. The click on Save has to apply it before the form is
  // submitted.
  await page.getByRole("textbox", { name: "Address" }).fill("example.com/rules");
  await page.getByRole("button", { name: "Save" }).click();
  // The value is read only after the submission has been counted.
  await page.getByLabel("Submits").getByText("1").waitFor();
  expect(await page.getByLabel("Values").textContent()).toContain("example.com/rules");
});

test("the insertion menu names its first option, and further presses of Escape after it has closed do not select the text", async ({
  gallery,
}) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  await page.keyboard.type("Tea /ta");
  const option = page.getByRole("option").first();
  // The focus stays in the editor while the menu is open, so this attribute is what tells
  // assistive technology which option is active.
  await expect.poll(() => editor(page).getAttribute("aria-activedescendant")).toBe(await option.getAttribute("id"));
  await pressKeys(page, "Escape");
  await option.waitFor({ state: "detached" });
  // Elsewhere Escape selects the whole block. If it did so here, the next letter would replace the
  // text instead of turning "/ta" into "/tax".
  await pressKeys(page, "Escape");
  // No option matches this name, and Escape must not select the block in this case either.
  await page.keyboard.type("x /none");
  await pressKeys(page, "Escape");
  await page.keyboard.type("!");
  expect(await stored(page)).toEqual(["Paragraph: Tea /tax /none!"]);
});

test("quick typing causes no errors if a busy device delays updates by React", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  // React schedules updates with messages, except those that belong to an event.
  await page.evaluate(() => void (MessagePort.prototype.postMessage = () => {}));
  // Work that React hands over by message is now held back entirely, which is harsher than a
  // delay. The text has 8 × 9 − 1 = 71 characters, enough for updates to pile up.
  const typed = "Welcome! ".repeat(8).trim();
  await page.keyboard.type(typed);
  expect(await stored(page)).toEqual([`Paragraph: ${typed}`]);
});

test("undo restores the typed characters that created a list", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  await page.keyboard.type("- ");
  expect(await stored(page)).toEqual(["BulletedList: "]);
  // A single undo takes back the conversion, but not the typing: the hyphen and the space return
  // as text. The characters typed next follow them and do not create a list again.
  await pressKeys(page, "Control+z");
  await page.keyboard.type("5 degrees");
  expect(await stored(page)).toEqual(["Paragraph: - 5 degrees"]);
});

test("wide tables and long lines of code fit on paper", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty", width: 500 });
  await editor(page).waitFor();
  // One line of 20 × 12 = 240 characters, far wider than the window of 500 pixels. The line breaks
  // are typed as Enter and lead out of the code block, so that the table is inserted below it.
  await page.keyboard.type(`\`\`\` ${"npm install ".repeat(20)}\n\n\n/table`);
  await pressKeys(page, "Enter");
  await page.getByRole("tab", { name: "Preview" }).click();
  await page.getByRole("cell").first().waitFor();
  // Applies the print styles without printing.
  await page.emulateMedia({ media: "print" });
  const tooWide = await page.getByRole("tabpanel").evaluate((panel) => {
    const { right } = panel.getBoundingClientRect();
    // The scroll width includes content hidden behind a scrollbar, which nobody can scroll to on
    // paper. An element fits if its left edge plus this width does not exceed the right edge of
    // the panel.
    return [...panel.querySelectorAll("pre, td")].filter((element) => element.getBoundingClientRect().left + element.scrollWidth > right);
  });
  expect(tooWide).toEqual([]);
});

test("code is pasted with its whitespace", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  await page.keyboard.type("``` ");
  // The HTML has lost the blank line and the indentation, which only the plain text contains. Its
  // Windows line breaks have to become simple ones.
  await paste(page, "<p>if (a) {</p><p>b();</p>", "if (a) {\r\n\r\n  b();");
  expect(await stored(page)).toEqual(["Code: if (a) {\n\n  b();"]);
});

test("a single spreadsheet cell is pasted as text", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  // The two spaces are intended: moving back by the 7 characters of " people" leaves the cursor
  // between them, so the pasted number gets a space on either side.
  await page.keyboard.type("We are  people");
  for (let steps = 0; steps < " people".length; steps++) await pressKeys(page, "ArrowLeft");
  // The HTML describes a table, and the plain text ends with a line break. Neither may split the
  // paragraph.
  await paste(page, "<style>td {}</style><table><col width=64><tr height=20><td>42</td></tr></table>", "42\r\n");
  expect(await stored(page)).toEqual(["Paragraph: We are 42 people"]);
});

/**
 * The list items are ordinary paragraphs here, recognisable only by their class, styles and
 * marker. The level in the style corresponds to the indentation, and the marker must not become
 * part of the text.
 */
const fromWord = `<html><body><!--StartFragment-->
  <p class=MsoNormal><b>Plan</b> for <span style='font-style:italic'>today</span><o:p></o:p></p>
  <p class=MsoListParagraph style='margin-left:.5in;mso-list:l0 level1 lfo1'><span style='mso-list:Ignore'>1.<span>&nbsp;&nbsp;</span></span>First</p>
  <p class=MsoListParagraph style='mso-list:l0 level2 lfo1'><span style='mso-list:Ignore'>·<span>&nbsp;</span></span>Detail</p>
  <!--EndFragment--></body></html>`;
/**
 * The enclosing bold element has a normal weight, so it formats nothing and merely wraps the
 * blocks. The content of the script must not appear as text.
 */
const fromPage = `<b style="font-weight:normal"><h2>News</h2><ul><li>One<ul><li>Two</li></ul></li></ul>
  <p>Ask <a href="https://example.com">us</a> <a href="javascript:alert(1)">now</a></p><pre>a
b</pre></b><script>alert(1)</script>`;

test.for([
  ["a word processor", fromWord, ["Paragraph: Plan for today", "NumberedList: First", "BulletedList1: Detail"]],
  ["a page", fromPage, ["HeadingTwo: News", "BulletedList: One", "BulletedList1: Two", "Paragraph: Ask us now", "Code: a\nb"]],
] as const)("text from %s is pasted as blocks", async ([, html, blocks], { gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  await paste(page, html);
  // The link with a script address leaves its text "now" behind, but not its address.
  expect(await stored(page)).toEqual(blocks);
  expect(await page.getByLabel("Values").textContent()).not.toContain("javascript");
});

test("readers get the same document without the editor's code", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Reading" });
  await page.getByRole("heading", { name: "First week" }).waitFor();
  // The browser records each resource it has loaded for the page, including modules fetched later
  // by a script.
  const loaded = await page.evaluate(() => performance.getEntriesByType("resource").map(({ name }) => name));
  // The editor's code is recognised by this part of its address. If the module is renamed, the
  // name has to be changed here too, or the check passes without testing anything.
  expect(loaded.filter((name) => name.includes("WritingSurface"))).toEqual([]);
  expect(await page.getByRole("link", { name: "handbook" }).getAttribute("rel")).toBe("noopener noreferrer");

  // Copied text equals the displayed one.
  await page.locator("[data-example]").evaluate((example) => getSelection()!.selectAllChildren(example));
  await pressKeys(page, "Control+c");
  // The new address leads to an empty editor, while the clipboard keeps its content.
  await page.goto(page.url().replace("Reading", "Empty"));
  await editor(page).waitFor();
  await pressKeys(page, "Control+v");
  // Only the last eight blocks are compared. They include an indented item, a divider and code of
  // two lines, which are easily lost in copying.
  expect((await stored(page)).slice(-8)).toEqual([
    "NumberedList: Badge and keys at the front desk",
    "NumberedList: Laptop from the workshop",
    "BulletedList1: Charger and bag",
    "NumberedList: Lunch with the team",
    "Divider: ",
    "TodoList: Collect badge and keys",
    "TodoList: Set your time zone and photo",
    "Code: wifi: northbeam-guest\ndesk: any free one",
  ]);
});

test.for([
  ["a whole accordion", "[data-block-id]:has([data-heading])", "Accordion"],
  ["one line of an accordion", "[data-heading] > div", "Paragraph"],
])("readers can copy %s", async ([, selected, type], { gallery }) => {
  const page = await gallery.show("Accordion", { only: "Reading" });
  // The selection is made by a script because the reading view offers no keyboard selection of
  // blocks.
  await page
    .locator(selected!)
    .first()
    .evaluate((element) => getSelection()!.selectAllChildren(element));
  await pressKeys(page, "Control+c");
  // Changes the component and the example together, since the accordion was shown by another
  // component.
  await page.goto(page.url().replace("Accordion?only=Reading", "BlockEditor?only=Empty"));
  await editor(page).waitFor();
  await pressKeys(page, "Control+v");
  // The expected string may occur anywhere in the entry, so the type is enough and the text is
  // left open.
  expect((await stored(page))[0]).toMatch(type!);
});

test("readers can copy the lines of a single cell", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Empty" });
  await editor(page).waitFor();
  await page.keyboard.type("/table");
  await pressKeys(page, "Enter");
  await page.keyboard.type("badge");
  // Enter within a cell adds a line to it, and Tab moves on to the next cell.
  await pressKeys(page, "Enter");
  await page.keyboard.type("keys");
  await pressKeys(page, "Tab");
  await page.keyboard.type("laptop");
  await page.getByRole("tab", { name: "Preview" }).click();
  const cell = page.getByRole("tabpanel").getByRole("cell").first();
  // Covers the content of the first cell only, so neither the table nor "laptop" may appear after
  // pasting.
  await cell.evaluate((element) => getSelection()!.selectAllChildren(element));
  await pressKeys(page, "Control+c");
  // Reloading discards the document, so that the paste goes into an empty editor.
  await page.reload();
  await editor(page).waitFor();
  await pressKeys(page, "Control+v");
  expect(await stored(page)).toEqual(["Paragraph: badge\nkeys"]);
});

test("unknown blocks and marks are shown as text and preserved", async ({ gallery }) => {
  const page = await gallery.show("BlockEditor", { only: "Unknown blocks" });
  await editor(page).getByText("Tea or coffee?").waitFor();
  await editor(page).getByText("Known").click();
  await pressKeys(page, "End");
  await page.keyboard.type("!");
  // Parsed here in full, because the condensed form drops the marks, which matter in this test.
  const { text } = JSON.parse((await page.getByLabel("Values").textContent())!) as { text: string };
  // The unknown mark "glow" has to survive even though its text was edited.
  expect(readDocument(text).map(({ value }) => value[0]!.children)).toEqual([
    [{ text: "Tea or coffee?" }],
    [{ text: "Known!", glow: "red" }],
  ]);
});

test("input from phone keyboards and menus does not merge the headings and texts of an accordion", async ({ gallery }) => {
  const page = await gallery.show("Accordion", { only: "Writing" });
  await editor(page).waitFor();
  const devtools = await page.context().newCDPSession(page);
  /** Simulates an editing command that is sent without its key, as by phone keyboards and the browser's menu. */
  async function command(name: string) {
    // The command bypasses the usual key events, so the editor must have finished the previous
    // step.
    await waitForRender(page);
    await devtools.send("Input.dispatchKeyEvent", {
      type: "rawKeyDown",
      key: "Unidentified",
      windowsVirtualKeyCode: 229, // Phone keyboards send this code for all keys.
      commands: [name],
    });
  }
  async function insert(text: string) {
    await waitForRender(page);
    await page.keyboard.insertText(text);
  }
  /** Returns the first 20 characters of each heading and text. */
  const accordion = async () => (await stored(page))[1]!.split("\n").map((line) => line.slice(0, 20));
  const initial = await accordion();

  // Selects from the third letter of a heading to the position below it, after "An i" in the text "An identity card …".
  for (const [change, question] of [
    [() => insert("Q"), "WhQ"],
    [() => command("DeleteBackward"), "Wh"],
  ] as const) {
    await editor(page).getByText("What do I bring").click();
    // Two steps to the right put the cursor behind "Wh", and the selection then extends into the
    // text below.
    await pressKeys(page, "Home", "ArrowRight", "ArrowRight", "Shift+ArrowDown");
    await change();
    // The heading keeps "Wh" and the text loses "An i", but they remain two separate lines. All
    // later lines are unchanged.
    expect(await accordion()).toEqual([`Accordion: ${question}`, "dentity card and goo", ...initial.slice(2)]);
    // Restores the initial text, so that both variants start from the same state.
    await pressKeys(page, "Control+z");
  }

  // Deleting at the start or the end of a heading changes nothing.
  await editor(page).getByText("Where can I park").click();
  await pressKeys(page, "Home");
  await command("DeleteBackward");
  await pressKeys(page, "End");
  await command("DeleteForward");
  expect(await accordion()).toEqual(initial);
  // The same command within the heading does delete a character. This shows that the commands
  // arrive, and that the unchanged text above is not due to their having no effect.
  await command("DeleteBackward");
  expect((await accordion())[2]).toBe("Where can I park");

  // Inserted text replaces a selected block.
  await editor(page).getByText("Your mentor").click();
  await pressKeys(page, "Escape");
  await insert("Q");
  // A paragraph takes the place of the selected block, and the heading after it stays where it
  // was.
  expect((await stored(page)).slice(2, 4)).toEqual(["Paragraph: Q", "HeadingFour: Keys"]);
});
