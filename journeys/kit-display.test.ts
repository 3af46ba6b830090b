/*
 * Checks the behavior of display components in a browser: truncated texts, collapsing cards,
 * dialogs, popovers, drawers, rendered Markdown and messages. The tests open a gallery page, often
 * reduced to one example, act as a user would, and then wait for visible results. Several of them
 * first replace something in the page, such as the clock, the clipboard or a global function, and
 * this has to happen before the action that depends on it. Checks that something is absent follow
 * a wait for something present, so that they do not pass merely because the page has not reacted
 * yet.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

/**
 * Returns the text of the focused element with that of its descendants, so a focused container
 * returns everything inside it. Comparisons with the result are case-sensitive: the button "Open
 * window 2" contains "window 2", but the title "Window 2" does not.
 */
const focused = (page: Page) => page.evaluate(() => document.activeElement?.textContent);

test("texts are truncated to the width of their container, and can be expanded", async ({ gallery }) => {
  const page = await gallery.show("Texts", { only: "Cut" });
  const width = page.getByRole("slider", { name: "Width" });
  const [line, showMore] = [page.getByText("Lead product designer"), page.getByRole("button", { name: "Show more" })];
  await line.hover();
  // While the text fits, there must be neither a button nor a tooltip. The same hover is repeated
  // below in the narrow container, where both have to appear.
  expect([await showMore.count(), await page.getByRole("tooltip").count()]).toEqual([0, 0]);

  // The slider only makes the container narrower, without rendering the texts again.
  await width.press("Home");
  await showMore.waitFor();
  await line.hover();
  await page.getByRole("tooltip", { name: "Lead product designer, Kyiv" }).waitFor();

  await showMore.click();
  await page.getByRole("button", { name: "Show less" }).click();
  // The card counts the presses that reach it. Both clicks on the toggle must stay out of this
  // count, because otherwise expanding a text would also trigger the card around it.
  await page.getByText("Presses that reached the card: 0").waitFor();
});

test("collapsed cards keep their input, and cannot be reached by keyboard", async ({ gallery }) => {
  const page = await gallery.show("CardBox", { only: "Form" });
  const name = page.getByLabel("First name").first();
  await name.fill("Olha");
  await page.getByRole("heading", { name: "Main information" }).click();
  await name.waitFor({ state: "hidden" });
  // press focuses the button before it sends the key, so Tab starts from the header of the first
  // card, whatever had the focus before.
  await page.getByRole("button", { name: "Open dropdown" }).first().press("Tab");
  // Tab skips the collapsed fields and reaches the switch that opens the next card, "Password".
  expect(await page.evaluate(() => document.activeElement?.getAttribute("aria-label"))).toBe("Password");
  await page.keyboard.press("Space");
  // All cards of this example contain the same fields.
  await page.getByLabel("First name").nth(1).waitFor();
  await page.getByRole("button", { name: "Open dropdown" }).first().press("Enter");
  expect(await name.inputValue()).toBe("Olha");
});

test("only the last of several dialogs is visible, and the others keep their focus and input", async ({ gallery }) => {
  const page = await gallery.show("Modal", { only: "Stack" });
  const [dialog, opener] = [page.getByRole("dialog"), page.getByRole("button", { name: "Open window 2" })];
  await page.getByRole("button", { name: "Open window 1" }).click();
  await page.getByLabel("Note 1").fill("kept");
  await opener.press("Enter");
  await page.getByRole("dialog", { name: "Window 2" }).waitFor();
  expect(await dialog.count()).toBe(1);
  // Role locators skip hidden elements, so the count above is 1 although window 1 is still in the
  // page with its input. This CSS locator counts hidden elements too, so a second backdrop would
  // be found even if it were invisible.
  expect(await page.locator(".MuiBackdrop-root").count()).toBe(1);
  // The hidden window 1 contains the button "Open window 2", which the keyboard must not reach.
  for (let press = 0; press < 8; press++) {
    await page.keyboard.press("Tab");
    expect(await focused(page)).not.toContain("window 2");
  }

  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name: "Window 1" }).waitFor();
  // Window 2 was opened with Enter on this button, so the focus has to return to it. It is polled
  // because the focus may move only after window 1 is visible again.
  await expect.poll(() => focused(page)).toBe("Open window 2");
  expect(await page.getByLabel("Note 1").inputValue()).toBe("kept");
  // A click outside closes the dialog.
  await page.mouse.click(5, 5);
  await dialog.waitFor({ state: "detached" });
  await expect.poll(() => focused(page)).toBe("Open window 1");
});

test("on a phone, going back closes one dialog after the other before it leaves the page", async ({ gallery }) => {
  const page = await gallery.show("CardList");
  const waitForTitle = (title: string) => page.getByRole("heading", { name: title, level: 1 }).waitFor();
  await page.getByRole("link", { name: "Modal", exact: true }).click();
  await waitForTitle("Dialogs and the popover");
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole("button", { name: "Open window 1" }).click();
  await page.getByLabel("Note 1").fill("kept");
  await page.getByRole("button", { name: "Open window 2" }).click();
  await page.getByRole("dialog", { name: "Window 2" }).waitFor();

  // There are three steps back: the first closes window 2 and shows window 1 with its input, the
  // second closes window 1 on the same page, and the third returns to "Lists of cards". Going
  // forward then has to reach the page with the dialogs again.
  await page.goBack();
  await page.getByRole("dialog", { name: "Window 1" }).waitFor();
  expect(await page.getByLabel("Note 1").inputValue()).toBe("kept");
  await page.goBack();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await waitForTitle("Dialogs and the popover");
  await page.goBack();
  await waitForTitle("Lists of cards");
  await page.goForward();
  await waitForTitle("Dialogs and the popover");
});

test("a dialog asks for confirmation, and cannot be closed while it submits", async ({ gallery }) => {
  const page = await gallery.show("Modal");
  const askButton = page.getByRole("button", { name: "Ask" });
  await askButton.click();
  // Closing the question must not count as a confirmation. One closing and one "Delete" have to
  // give "Deleted: 1"; if closing deleted too, the counter would reach 2.
  await page.getByRole("button", { name: "Close" }).click();
  await askButton.click();
  await page.getByRole("button", { name: "Delete" }).click();
  await page.getByText("Deleted: 1").waitFor();

  await page.getByRole("button", { name: "Open", exact: true }).click();
  const [dialog, submit] = [page.getByRole("dialog", { name: "Change password" }), page.getByRole("button", { name: "Submit" })];
  await dialog.waitFor();
  // Stops the time, so that the submission does not finish before the checks.
  await page.clock.install();
  // The clock can only be paused at a time that it has not passed yet, so the test jumps a minute
  // ahead. Timers started after this line wait until the clock is resumed.
  await page.clock.pauseAt(Date.now() + 60_000);
  await submit.click();
  expect(await submit.isDisabled()).toBe(true);
  await page.keyboard.press("Escape");
  // click waits until a button is enabled, so "Cancel" has to stay enabled during the submission
  // and simply have no effect. Only "Submit" is expected to be disabled.
  await page.getByRole("button", { name: "Cancel" }).click();
  expect(await dialog.isVisible()).toBe(true);
  await page.clock.resume();
  await dialog.waitFor({ state: "detached" });
});

test("the popover reports a dismissal once, and none if its content closes it", async ({ gallery }) => {
  const page = await gallery.show("Modal", { only: "Popover" });
  await page.getByRole("button", { name: "Drop" }).click();
  await page.getByRole("button", { name: "passed" }).press("Escape");
  await page.getByText("Closed, dismissed: 1").waitFor();
  await page.getByRole("button", { name: "Drop" }).click();
  // This button in the popover closes it.
  await page.getByRole("button", { name: "passed" }).click();
  // The count is still 1 from the Escape above. If closing from inside were reported as a
  // dismissal as well, it would be 2.
  await page.getByText("Closed, dismissed: 1").waitFor();
});

// The two widths of each page lie on either side of the width where its layout changes: between
// 700 and 800 for ListPage, and between 1250 and 1300 for RecordPage. If that limit moves out of
// such a range, the widths here have to move with it.
test.for([
  { only: "ListPage", name: "Filter", width: 800, position: "next to" },
  { only: "ListPage", name: "Filter", width: 700, position: "above" },
  { only: "RecordPage", name: "Comments", width: 1300, position: "next to" },
  { only: "RecordPage", name: "Comments", width: 1250, position: "above" },
])("at $width px, the drawer $name is displayed $position the page", async ({ only, name, width, position }, { gallery }) => {
  const isOverlay = position === "above";
  const page = await gallery.show("PageWithDrawer", { only, width });
  const drawer = page.getByRole(isOverlay ? "dialog" : "complementary", { name });
  const toggle = page.getByRole("button", { name: only === "ListPage" ? "Toggle filter panel" : name });
  await drawer.waitFor();
  if (isOverlay) {
    await drawer.press("Escape");
    await drawer.waitFor({ state: "detached" });
    // The click succeeds only if nothing covers the button, so it also shows that the page can be
    // used again after the overlay has closed.
    await toggle.click();
    return;
  }

  const [box, title] = [(await drawer.boundingBox())!, (await page.getByRole("heading", { level: 1 }).last().boundingBox())!];
  // The filters are on the left of the title, the comments on the right.
  const [left, right] = only === "ListPage" ? [box, title] : [title, box];
  expect(left.x + left.width).toBeLessThanOrEqual(right.x);
  // Next to the page, the drawer is part of the layout and not a dialog, so Escape must leave it
  // open. Only its own button closes it.
  await page.keyboard.press("Escape");
  expect(await drawer.isVisible()).toBe(true);
  await drawer.getByRole("button", { name: "Close" }).click();
  // A closed drawer may be removed, hidden or shrunk to nothing. Without a box, boundingBox
  // returns null, which counts as width 0 here, so all three are accepted.
  await expect.poll(async () => (await drawer.boundingBox())?.width ?? 0).toBe(0);
});

/**
 * Tries to call hurt() through script tags, event handlers, link addresses and embedded documents,
 * and to cover or hide the page with styles and classes. In this template string, \t becomes a
 * real tab inside an address, and the escaped backticks become a code block whose language name
 * contains a quote and a handler.
 */
const attacks = `<script>hurt()</script><img src=x onerror="hurt()"><svg onload=hurt()><a href="x">a</a></svg>
<iframe srcdoc="<script>parent.hurt()</script>"></iframe><style>body{display:none}</style><math><mi xlink:href="javascript:hurt()">x</mi></math>

[one](javascript:hurt()) [two](<java\tscript:hurt()>) <a href="&#106;avascript:hurt()" onclick="hurt()" style="position:fixed;inset:0" class="fixed inset-0">three</a>
![four](javascript:hurt()) <form action="javascript:hurt()"><button formaction="javascript:hurt()">five</button><input autofocus onfocus=hurt()></form>

\`\`\`js"onclick="hurt()
</code><img src=x onerror=hurt()>
\`\`\`
<noscript><p title="</noscript><img src=x onerror=hurt()>"> <details open ontoggle=hurt()><summary>six</summary></details>
<base href="https://example.com"><meta http-equiv="refresh" content="0;url=https://example.com"><object data="javascript:hurt()"></object>`;

test("Markdown can neither run scripts nor cover the page", async ({ gallery }) => {
  const page = await gallery.show("MarkdownViewer", { only: "Typed" });
  // Has to run before the text is entered, because a handler could run as soon as its element is
  // created. Without the function, such a call would only throw an error, and the counter read at
  // the end would not show it.
  await page.evaluate(() => Object.assign(globalThis, { hurts: 0, hurt: () => Object.assign(globalThis, { hurts: 1 }) }));
  await page.getByLabel("Markdown").fill(attacks);
  const text = page.getByRole("article");
  await text.getByText("six").waitFor();
  // Waits until all images have failed to load, which would run their handlers.
  await expect.poll(() => text.evaluate((article) => [...article.querySelectorAll("img")].every((image) => image.complete))).toBe(true);

  // All tags and attributes, with the values of classes and links.
  const found = await text.evaluate((article) =>
    [...article.querySelectorAll("*")].flatMap(({ tagName, attributes }) => [
      tagName.toLowerCase(),
      ...[...attributes].map(({ name, value }) => (name === "class" || name === "href" ? `${name}=${value}` : name)),
    ]),
  );
  const allowed = [
    "p",
    "br",
    "a",
    "img",
    "pre",
    "code",
    "details",
    "summary",
    "input",
    "span",
    "div",
    "alt",
    "src",
    "loading",
    "open",
    "type",
    "disabled",
    "aria-label",
  ];
  // Classes and links are compared with their values. "class=hljs-keyword" would pass, while
  // "class=fixed inset-0" from the typed text would be reported. No entry with "href=" is allowed,
  // so none of these links may keep its address, although the tag "a" itself may stay.
  expect(found.filter((part) => !allowed.includes(part) && !part.startsWith("class=hljs-"))).toEqual([]);
  expect(await page.evaluate(() => (globalThis as unknown as { hurts: number }).hurts)).toBe(0);
  // Removes the expected errors of the broken images, which would otherwise fail the test.
  gallery.consoleErrors.length = 0;
});

test("a link is reported as copied only if it is on the clipboard", async ({ gallery }) => {
  const page = await gallery.show("Controls", { only: "Buttons" });
  const copy = page.getByRole("button", { name: "Copy link" });
  await page.evaluate(() => Object.assign(navigator.clipboard, { writeText: () => Promise.reject(new Error("refused")) }));
  await copy.click();
  await page.getByText("Could not copy").waitFor();
  expect(await page.getByText("Link copied").count()).toBe(0);

  // Pages over plain HTTP have no clipboard API, so the client selects the link and copies the selection.
  await page.evaluate(() => {
    // navigator.clipboard has no setter, so a plain assignment would not replace it. Defining the
    // property on the object itself hides the inherited one.
    Object.defineProperty(navigator, "clipboard", { value: undefined });
    // Stores the selected text in the page title at the moment of copying, because the selection
    // may be gone when the message appears. The test reads it from there.
    document.addEventListener("copy", () => (document.title = getSelection()!.toString()), { once: true });
  });
  await copy.click();
  await page.getByText("Link copied").waitFor();
  expect(await page.title()).toBe("https://northbeam.com/jobs");
});

test("an error disappears when the form is submitted again, and returns if that fails too", async ({ gallery }) => {
  const page = await gallery.show("Controls", { only: "Messages" });
  const [error, success] = [page.getByRole("alert"), page.getByText("successfully created")];
  await page.getByRole("button", { name: "success" }).click();
  await success.waitFor();
  // While another window has the focus, messages stay, so that the test can count them.
  await page.evaluate(() => dispatchEvent(new Event("blur")));
  // Two equal errors in a row must leave one message, not a stack of two.
  for (let times = 0; times < 2; times++) await page.getByRole("button", { name: "error" }).click();
  await expect.poll(() => error.count()).toBe(1);
  await page.getByRole("button", { name: "Try again" }).click();
  await page.getByRole("button", { name: "error" }).click();
  await expect.poll(() => error.count()).toBe(1);
  // The earlier success message has to survive: submitting again removes the error and nothing
  // else.
  expect(await success.count()).toBe(1);
  await page.getByRole("button", { name: "Try again" }).click();
  // The first message may still be closing.
  await expect.poll(() => error.count()).toBe(0);
});
