/*
 * Drives the gallery's text editor, Markdown viewer and dialog for generated texts in a browser.
 * Each test opens one example with `gallery.show`, acts through keys and visible controls, and
 * reads the result from the page: the form's values as JSON, the changed fields, or the rendered
 * text. Helpers such as `values` take a single snapshot, so a change that arrives later is awaited
 * with `expect.poll` or `waitFor`.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";
import { clickButton } from "./support/page.ts";

/** Returns the form's values, which the gallery displays. */
const values = async (page: Page) => JSON.parse((await page.getByLabel("Values").textContent())!);
/** Returns the names of the changed fields. */
const changed = (page: Page) => page.getByLabel("Changed").textContent();

test("text is formatted by keys, toolbar and context menu, and undo only reverts changes to this text", async ({ gallery }) => {
  const page = await gallery.show("TextEditor", { only: "Email" });
  const message = page.getByLabel("Message");
  const readMessage = async () => (await values(page)).message;
  const initial = await readMessage();

  await message.press("Control+a");
  await page.keyboard.type("- badge");
  // Enter continues the bulleted list. That is why the expected text has a second "- " although
  // the test types only one.
  await page.keyboard.press("Enter");
  await page.keyboard.type("keys");
  // Selects "keys", the word before the cursor. Bold and strikethrough apply to this selection,
  // and "phone" replaces it but must keep both formats.
  await page.keyboard.press("Control+Shift+ArrowLeft");
  await page.keyboard.press("Control+b");
  await clickButton(page, "Strikethrough");
  await page.keyboard.type("phone");
  expect(await readMessage()).toBe("- badge\n- **~~phone~~**");

  await message.click({ button: "right" });
  await page.getByRole("menuitem", { name: "Code" }).click();
  await page.keyboard.type("VPN");
  expect(await readMessage()).toBe("- badge\n- **~~phone~~**`VPN`");
  expect(await changed(page)).toBe("message");

  // A change to another field and a visit to the preview come between the edits and their undoing.
  // The history must survive both, and undoing must leave "First week" alone.
  await page.getByLabel("Subject").fill("First week");
  await page.getByRole("tab", { name: "Preview" }).click();
  await page.getByRole("tabpanel").getByText("VPN", { exact: true }).waitFor();
  await page.getByRole("tab", { name: "Editor" }).click();
  // One more click than necessary must change neither the message nor the subject.
  while ((await readMessage()) !== initial) await clickButton(page, "Undo");
  await clickButton(page, "Undo");
  expect(await values(page)).toEqual({ subject: "First week", message: initial });
  expect(await changed(page)).toBe("subject");
  // One redo need not restore the whole text, so only the first character, the "-" of the list, is
  // checked.
  await message.press("Control+Shift+z");
  expect(await readMessage()).toMatch(/^-/);
});

test("a placeholder is inserted at the cursor, also twice in a row, but not during the preview", async ({ gallery }) => {
  const page = await gallery.show("TextEditor", { only: "Email" });
  const message = page.getByLabel("Message");
  const start = async () => (await values(page)).message.split("\n")[0];
  const add = () => clickButton(page, "Add dynamic field");

  await add();
  await expect.poll(start).toBe("{{FullName}}Dear ,");
  // Moves the cursor behind "Dear ".
  await message.press("Control+Home");
  // One key press per character: 12 for the placeholder and 5 for "Dear " make 17, which puts the
  // cursor before the comma.
  for (const _ of "{{FullName}}Dear ") await page.keyboard.press("ArrowRight");
  await add();
  await expect.poll(start).toBe("{{FullName}}Dear {{FullName}},");
  await add();
  await expect.poll(start).toBe("{{FullName}}Dear {{FullName}}{{FullName}},");

  await page.getByRole("tab", { name: "Preview" }).click();
  await add();
  await page.getByRole("tab", { name: "Editor" }).click();
  // Read only after the return to the editor, so an insertion that was merely postponed until then
  // would show here too.
  expect(await start()).toBe("{{FullName}}Dear {{FullName}}{{FullName}},");
  await add();
  // Counts the placeholders instead of comparing the line, so the check holds wherever the cursor
  // is after the change of tabs. The line had three before.
  await expect.poll(async () => (await start()).match(/{{FullName}}/g)).toHaveLength(4);
});

test("a form can add tools, hide others with their shortcuts, and receives Ctrl+Enter", async ({ gallery }) => {
  const page = await gallery.show("TextEditor", { only: "Email" });
  const message = page.getByLabel("Message");
  const tools = page.getByRole("toolbar").getByRole("button");
  // `evaluateAll` does not wait and would return an empty list before the toolbar is rendered.
  await tools.first().waitFor();
  expect(await tools.evaluateAll((list) => list.map((tool) => tool.getAttribute("aria-label")).join(", "))).toBe(
    "Bold, Italic, Strikethrough, Heading, Quote, Code, Bulleted list, Numbered list, Undo, Redo, Guide, Attach file",
  );
  // Ctrl+K would add a link, but the form has hidden this tool.
  await message.press("Control+k");
  await message.press("Control+Enter");
  // The last tool is "Attach file".
  await message.press("Shift+Tab");
  await page.keyboard.press("End");
  await page.keyboard.press("Space");
  await page.getByText("Sent: 1, files: 1").waitFor();
  // No change means that neither shortcut reached the text: Ctrl+K added no link and Ctrl+Enter no
  // line break.
  expect(await changed(page)).toBe("");
});

test("the Markdown renderer loads with the first preview, not with the field", async ({ gallery }) => {
  const page = await gallery.show("TextEditor", { only: "Email" });
  const fetched: string[] = [];
  // Records only requests made from now on. If the field had loaded the renderer already, the
  // preview would not request it again and the last check would fail.
  page.on("request", (request) => fetched.push(request.url()));
  await page.getByLabel("Message").fill("**Welcome**");
  expect(fetched.join()).not.toContain("RenderedMarkdown");
  await page.getByRole("tab", { name: "Preview" }).click();
  await page.locator("strong", { hasText: "Welcome" }).waitFor();
  expect(fetched.join()).toContain("RenderedMarkdown");
});

test("a link to a heading scrolls there without changing the URL", async ({ gallery }) => {
  const page = await gallery.show("MarkdownViewer", { only: "Article", height: 300 });
  const url = page.url();
  await page.getByRole("link", { name: "what helps" }).click();
  // Runs in the browser, so it can use page globals such as `innerHeight` but no variables of the
  // test.
  const isVisible = () => {
    const { top } = document.getElementById("what-helps")!.getBoundingClientRect();
    return top > 0 && top < innerHeight;
  };
  await page.waitForFunction(isVisible);
  expect(page.url()).toBe(url);
});

test("a read-only text ignores keys and clicks until editing is enabled", async ({ gallery }) => {
  const page = await gallery.show("TextEditor", { only: "Lockable" });
  const editButton = page.getByRole("button", { name: "Own description" });
  // The text above the button cannot be focused, so the focus leaves the example.
  await editButton.focus();
  await page.keyboard.press("Shift+Tab");
  expect(await page.evaluate(() => !!document.activeElement?.closest("[data-example]"))).toBe(false);
  await editButton.click();
  await page.getByLabel("Description").fill("Leads the design.");
  expect(await changed(page)).toBe("description");
});

test("a generated text opens in the preview, and changes only with Save", async ({ gallery }) => {
  const page = await gallery.show("TextRecraftButton", { only: "Automation" });
  const dialog = page.getByRole("dialog", { name: "Automation" });
  const buttons = () => dialog.locator(".MuiDialogActions-root button").allTextContents();
  const openTab = (name: string) => dialog.getByRole("tab", { name }).click();
  const text = dialog.getByRole("textbox");

  await clickButton(page, "Preview");
  await expect.poll(buttons).toEqual(["Back"]);
  await openTab("Editor");
  await expect.poll(buttons).toEqual(["Back", "Save"]);
  await openTab("Preview");
  await expect.poll(buttons).toEqual(["Back"]);

  await openTab("Editor");
  // A single space counts as an empty text. Save then reports an error and must leave the dialog
  // open, since the next steps use the same field.
  await text.fill(" ");
  await dialog.getByRole("button", { name: "Save" }).click();
  await dialog.getByText("Text is required field").waitFor();
  await text.fill("Dear Oksana, see you on **Friday**.");
  await openTab("Preview");
  await expect.poll(buttons).toEqual(["Back", "Save"]);
  await dialog.getByRole("button", { name: "Save" }).click();
  await page.locator("strong", { hasText: "Friday" }).waitFor();

  await clickButton(page, "Preview: changed");
  await openTab("Editor");
  await text.fill("Never mind");
  await dialog.getByRole("button", { name: "Back" }).click();
  await dialog.waitFor({ state: "hidden" });
  // `count` does not wait, therefore the dialog must be gone first. Back has discarded "Never
  // mind", so the page still shows the saved text.
  expect(await page.locator("strong", { hasText: "Friday" }).count()).toBe(1);
});

test("text that cannot be rendered is displayed as typed", async ({ gallery }) => {
  const page = await gallery.show("MarkdownViewer", { only: "Typed" });
  // The first text has 5,000 nested quotes, the second 5,000 unclosed tags with bold words in
  // between. Equal text content proves that nothing was interpreted, because rendering would
  // remove the markup characters.
  for (const text of [`${">".repeat(5000)} deep`, `${"<div>".repeat(1000)}**words**`.repeat(5)]) {
    await page.getByLabel("Markdown").fill(text);
    await expect.poll(() => page.getByRole("article").textContent()).toBe(text);
  }
  await page.getByLabel("Markdown").fill("**fine**");
  await page.getByRole("article").getByText("fine", { exact: true }).waitFor();
  // Removes the expected rendering errors, which would otherwise fail the test.
  gallery.consoleErrors.length = 0;
});
