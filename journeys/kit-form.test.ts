/*
 * Runs the form examples of the gallery in a browser page and checks what their fields display,
 * store and submit. Each test opens an example with gallery.show, acts on it like a user, and
 * reads the outcome from labelled elements of the page, such as "Values", "Changed", "Submits" or
 * "Sent". The helpers return the text of the moment and do not wait for a change, so results that
 * arrive later are read inside expect.poll or after waiting for a locator. A direct expect, by
 * contrast, requires the page to be up to date as soon as the action has finished. The steps
 * within a test build on each other, because the form keeps its state between them.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";
import { clickButton } from "./support/page.ts";

/** Returns the form's values, which the gallery displays. */
const values = async (page: Page) => JSON.parse((await page.getByLabel("Values").textContent())!);
/** Returns the names of the changed fields. */
const changed = (page: Page) => page.getByLabel("Changed", { exact: true }).textContent();
/** Waits for another page of the gallery, to which the form's links point. */
const waitForNextPage = (page: Page) => page.getByRole("button", { name: "Ask" }).waitFor();

test("Enter in a field submits only forms that allow it, and adds a line to multiline fields", async ({ gallery }) => {
  const page = await gallery.show("InputTextField", { only: "Person" });
  await page.getByLabel("First name").press("Enter");
  await page.getByLabel("Note").fill("One");
  // Enter has to insert the line break itself. The next word is typed key by key at the caret,
  // because fill would replace the text and hide whether the break was added.
  await page.getByLabel("Note").press("Enter");
  await page.getByLabel("Note").pressSequentially("Two");
  expect((await values(page)).note).toBe("One\nTwo");
  // Enter has been pressed once in a single-line and once in a multiline field by now, and neither
  // press has submitted the form.
  expect(await page.getByLabel("Submits").textContent()).toBe("0");
  // Enter on the focused button is a regular submission, so the count goes from 0 to 1 in a form
  // whose fields ignore Enter.
  await page.getByRole("button", { name: "Save" }).press("Enter");
  await page.getByLabel("Submits").getByText("1").waitFor();

  const search = await gallery.show("InputTextField", { only: "Search" });
  await search.getByLabel("Enter submits this form").press("Enter");
  await search.getByLabel("Submits").getByText("1").waitFor();
});

test("numbers are typed, stepped and kept within their bounds", async ({ gallery }) => {
  const page = await gallery.show("InputNumberField");
  const [days, balance] = [page.getByLabel("Days a year"), page.getByLabel("Balance")];

  await days.fill("200");
  // fill leaves the focus in the field, so 200 is reduced to the upper bound 100 during input and
  // not only on blur.
  expect(await days.inputValue()).toBe("100");
  expect(await changed(page)).toBe("days");
  await days.fill("20");
  // Returning to 20 empties the list of changes: a field counts as changed if its value differs
  // from the initial one, not because it was edited.
  expect(await changed(page)).toBe("");

  await balance.focus();
  // Moves the caret behind the existing 12, where a minus could not simply be inserted: that would
  // give "12-5".
  await balance.press("End");
  // A minus is only valid at the start, so it replaces the previous value 12.
  await page.keyboard.type("-5");
  expect((await values(page)).balance).toBe("-5");

  // "-5e" is invalid: the value is cleared at once, and the text when the field loses the focus.
  await balance.press("e");
  // The third "Add" button belongs to the field "Rate", which starts at 0.
  await page.getByRole("button", { name: "Add" }).nth(2).click();
  expect((await values(page)).rate).toBe("0");
  // The stored value alone would not prove that the text is gone, because a number input also
  // returns an empty value for text that it cannot parse. The check of badInput below tells the
  // two cases apart.
  expect((await values(page)).balance).toBe("");
  expect(await balance.evaluate((input: HTMLInputElement) => input.validity.badInput)).toBe(false);
  // The mouse wheel takes the focus from the field, because it would change the number. It turns only a little, so that the field stays below
  // the pointer if the page scrolls.
  await days.hover();
  // Hovering does not focus the field, so the focus is set separately. The wheel event then
  // reaches a field that is both focused and below the pointer.
  await days.focus();
  await page.mouse.wheel(0, 2);
  await expect.poll(() => days.evaluate((input) => input === document.activeElement)).toBe(false);
});

// Each row holds the language, the label, the entered text and the stored string. The comma
// depends on language and position: in "1 234,5" it is the decimal separator, in "1,000.5" it
// separates thousands, and the English "1,5" is still read as 1.5 and not as 15.
test.for([
  ["UA", "Balance", "1 234,5", "1234.5"],
  ["EN", "Balance", "1,000.5", "1000.5"],
  ["EN", "Hours a day", "1,5", "1.5"],
] as const)("in %s, the %s %o is saved as %s, typed or pasted", async ([language, label, text, number], { gallery }) => {
  const page = await gallery.show("InputNumberField", { language });
  const input = page.getByLabel(label);
  const property = label === "Balance" ? "balance" : "hours";
  // Removes the initial value, to which the typed characters would otherwise be added.
  await input.fill("");
  await input.pressSequentially(text);
  expect((await values(page))[property]).toBe(number);

  // Without emptying the field again, the number left from typing would satisfy the last check
  // even if pasting did nothing.
  await input.fill("");
  // Puts the text on the clipboard.
  await page.evaluate((copied) => {
    const copyText = (event: ClipboardEvent) => {
      // The browser uses the data set by the handler only if the default action is cancelled.
      // Otherwise it would copy the current selection.
      event.preventDefault();
      event.clipboardData!.setData("text/plain", copied);
    };
    // The listener removes itself after one event, so it serves only the copy command that
    // follows.
    document.addEventListener("copy", copyText, { once: true });
    document.execCommand("copy");
  }, text);
  // A real key press makes the browser paste, so the text arrives in one piece, unlike the single
  // characters typed above.
  await input.press("ControlOrMeta+v");
  expect((await values(page))[property]).toBe(number);
});

test("hiding a field removes its value", async ({ gallery }) => {
  const page = await gallery.show("InputSelectField", { only: "Statuses" });
  await page.getByRole("button", { name: "Hide" }).click();
  // The key itself has to disappear from the values; an empty string or null under "hideable"
  // would still fail.
  await expect.poll(() => values(page)).not.toHaveProperty("hideable");
});

test("an option that is not offered is still displayed if it is selected", async ({ gallery }) => {
  const page = await gallery.show("InputSelectField", { only: "Statuses" });
  const next = page.getByRole("combobox", { name: "Next status" });
  // "Blocked" is the selected value, although the list opened below offers only "Active" and
  // "Dismissed".
  await expect.poll(() => next.textContent()).toBe("Blocked");
  await next.press("ArrowDown");
  // "Dismissed" is matched as a part of the text, because its option may contain more than the
  // name.
  expect(await page.getByRole("option").allTextContents()).toEqual(["Active", expect.stringContaining("Dismissed")]);
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Space");
  await page.getByRole("button", { name: "Clear" }).press("Enter");
  expect((await values(page)).next).toBe("");
  // The field has the focus again.
  await page.keyboard.press("ArrowDown");
  // The key was sent to the page and not to a certain element, so the list opens only if clearing
  // has returned the focus to the combobox.
  await page.getByRole("listbox", { name: "Next status" }).waitFor();
});

test("west of Greenwich, a typed or selected date keeps its day, and restoring the initial one is no change", async ({ gallery }) => {
  // New York is behind UTC: midnight UTC on 2 September 2019 is still the evening of 1 September
  // there. A date that is converted carelessly between the two would therefore show "01" instead
  // of "02".
  const page = await gallery.show("DateField", { only: "Days", timezoneId: "America/New_York" });
  const hired = page.getByRole("group", { name: "Hire date" });
  const shown = () => hired.getByRole("spinbutton").allTextContents();
  // Starts in the section for the day; the digits then run on into the next sections, so
  // "03092019" fills 03, 09 and 2019. The text is not confirmed here, which lets the tests check
  // the value before and after Enter or Tab.
  const type = async (text: string) => {
    await hired.getByRole("spinbutton", { name: "Day" }).click();
    await page.keyboard.type(text);
  };
  await hired.getByRole("spinbutton").first().waitFor();
  expect(await shown()).toEqual(["02", "09", "2019"]);

  await type("03092019");
  // The value changes only on Enter or when the field loses the focus, so that dependent dates do not change with each digit.
  expect((await values(page)).hireDate).toBe("2019-09-02");
  await page.keyboard.press("Enter");
  // Only the start is compared, so the test fixes the day but not what may follow it in the stored
  // text.
  expect((await values(page)).hireDate).toMatch(/^2019-09-03/);
  // Types 4 September and then 3 September again without confirming either, so that Tab has to
  // store the text typed last.
  await type("04092019");
  await type("03092019");
  await page.keyboard.press("Tab");
  expect((await values(page)).hireDate).toMatch(/^2019-09-03/);
  expect(await changed(page)).toBe("hireDate");
  await page.keyboard.press("Enter");
  // Enter has been pressed in the date field and after leaving it, and the form has still not been
  // submitted.
  expect(await page.getByLabel("Submits").textContent()).toBe("0");
  // A dot ends a section early, so single digits are enough: "1.2.2019" becomes 01, 02 and 2019.
  await type("1.2.2019");
  expect(await shown()).toEqual(["01", "02", "2019"]);
  await type("3.9.2019");

  // On a zoomed page, there is no space for the calendar above or below the field.
  await page.setViewportSize({ width: 720, height: 400 });
  // The name of the button contains the selected date, so finding it also proves that "3.9.2019"
  // was understood.
  await page.getByRole("button", { name: "Choose date, selected date is 03/09/2019" }).click();
  // The 30th is in the last row of September 2019. With a window height of 400, a position above
  // 370 means that the calendar has moved far enough into view to reach this row.
  await expect.poll(async () => (await page.getByRole("gridcell", { name: "30", exact: true }).boundingBox())!.y).toBeLessThan(370);
  // Without an exact match, "2" would also find days such as 12 and 20.
  await page.getByRole("gridcell", { name: "2", exact: true }).click();
  await expect.poll(shown).toEqual(["02", "09", "2019"]);
  // The initial day is selected again, so the field no longer counts as changed, even though it
  // was edited several times.
  expect(await changed(page)).toBe("");

  const born = page.getByRole("group", { name: "Birth date" });
  await born.hover();
  await born.getByRole("button", { name: "Clear birth date" }).click();
  // A cleared date is stored as null, whereas a cleared number or selection is an empty string.
  expect((await values(page)).birthDate).toBeNull();
  expect(await changed(page)).toBe("birthDate");
});

test("29 February can be typed without a year in any year", async ({ gallery }) => {
  const page = await gallery.show("DateField", { only: "Days" });
  // 2027 is not a leap year, so 29 February does not exist in the current year and the field has
  // to find another one.
  await page.clock.setFixedTime("2027-01-04");
  await page.getByRole("group", { name: "Holiday" }).getByRole("spinbutton", { name: "Day" }).click();
  // The first entry moves to 2028, the next leap year. The second one shows that the field then
  // keeps this year: 1 March becomes 2028-03-01, although 1 March 2027 is also still ahead of the
  // fixed date.
  for (const [typed, day] of [
    ["2902", "2028-02-29"],
    ["0103", "2028-03-01"],
  ]) {
    await page.keyboard.type(typed!);
    await page.keyboard.press("Enter");
    await expect.poll(async () => (await values(page)).holiday).toContain(day);
    // Returns to the section for the day, where the next round starts typing.
    await page.getByRole("group", { name: "Holiday" }).getByRole("spinbutton", { name: "Day" }).click();
  }
});

test("a date that is incomplete or in the year 91 is rejected", async ({ gallery }) => {
  const page = await gallery.show("RecordForm");
  const since = page.getByRole("group", { name: "In force since" });
  const clickSection = (name: string) => since.getByRole("spinbutton", { name }).click();
  const shown = async () => (await since.getByRole("spinbutton").allTextContents()).join("/");
  const errorMessage = page.getByText("The value is not valid");
  // Can only be used once something was sent, because JSON.parse throws on an empty text. Within
  // expect.poll, such an error just leads to another attempt.
  const sent = async () => JSON.parse((await page.getByLabel("Sent").textContent())!);
  await clickButton(page, "The record arrives");

  await clickSection("Month");
  // Empties only the month; the day and the year remain, which makes the date incomplete.
  await page.keyboard.press("Backspace");
  await clickButton(page, "Save");
  await errorMessage.waitFor();
  expect(await shown()).toBe("10/MM/2024");

  await clickSection("Month");
  // Typing starts at the month: "03" fills it and "0091" goes into the year, while the day stays
  // 10.
  await page.keyboard.type("030091");
  await clickButton(page, "Save");
  await errorMessage.waitFor();
  // Reads the raw text, since it must still be empty after both rejected attempts and could not be
  // parsed.
  expect([await shown(), await page.getByLabel("Sent").textContent()]).toEqual(["10/03/0091", ""]);

  await clickSection("Year");
  await page.keyboard.type("1991");
  await clickButton(page, "Save");
  // Completing the year to 1991 makes the date valid, and only the changed field is sent.
  await expect.poll(sent).toEqual({ since: "1991-03-10" });
  expect(await errorMessage.count()).toBe(0);

  await clickSection("Day");
  // Selects all sections, so that Delete empties the whole date. Unlike a partly filled date, an
  // empty one is valid and is sent as null.
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Delete");
  await clickButton(page, "Save");
  await expect.poll(sent).toEqual({ since: null });
});

test("a yearly day is limited to the length of its month, and an empty field starts with 1 January", async ({ gallery }) => {
  const page = await gallery.show("DaysMonthsPicker");
  await page.getByRole("button", { name: /^Yearly review/ }).click();
  await page.getByRole("combobox", { name: "Month" }).click();
  await page.getByRole("option", { name: "February" }).click();
  // The day follows the month: February allows at most 28 for a yearly date, as 29 does not exist
  // in each year.
  await expect.poll(async () => (await values(page)).review).toEqual({ day: "28", month: "2" });
  expect(await changed(page)).toBe("review");
  await page.getByRole("button", { name: "Close" }).click();

  await page.getByRole("button", { name: /^Start of the year/ }).click();
  await page.getByRole("spinbutton", { name: "Day" }).waitFor();
  // Opening the empty field is enough to store 1 January; nothing has been selected in it.
  await expect.poll(async () => (await values(page)).start).toEqual({ day: "1", month: "1" });
});

test("a record form adopts changes by others, and asks which version to keep if both have changed a field", async ({ gallery }) => {
  const page = await gallery.show("RecordForm");
  const [name, note] = [page.getByRole("textbox", { name: "Name" }), page.getByLabel("Note", { exact: true })];
  const renderCount = () => page.getByLabel("Drawn").textContent();
  const leave = () => page.getByRole("link", { name: "Leave" }).click();

  // The record is delivered by a button, so the test decides when data arrives relative to the
  // user's input.
  await clickButton(page, "The record arrives");
  await expect.poll(() => name.inputValue()).toBe("Vacation");
  // Typing does not render the form again.
  const before = await renderCount();
  await name.fill("Holidays and bridge days");
  expect(await renderCount()).toBe(before);

  await clickButton(page, "A colleague changes it");
  // The merge works per field: the name typed here survives, while the untouched number of days
  // takes the colleague's 28. It is not listed as changed afterwards, because 28 is now the value
  // to compare with.
  await expect.poll(() => values(page)).toMatchObject({ name: "Holidays and bridge days", days: 28 });
  expect(await changed(page)).toBe("name");

  const conflict = page.getByRole("group", { name: "“Name” was changed by somebody else too" });
  const isConflictFocused = () => conflict.getByRole("button", { name: "Yours" }).evaluate((button) => button === document.activeElement);
  await clickButton(page, "Save");
  // An undecided conflict stops the save and moves the focus to the choice, so nothing has been
  // sent at this point.
  await expect.poll(isConflictFocused).toBe(true);
  await page.getByText("Choose “Yours” or “Theirs”, then save again").waitFor();
  expect(await page.getByLabel("Sent").textContent()).toBe("");
  await clickButton(page, "Theirs");
  // Choosing "Theirs" makes the field equal to the colleague's version, so no change is left.
  expect([await name.inputValue(), await changed(page)]).toEqual(["Paid leave", ""]);
  // The choice can be revised: the user's own text was kept and returns. Only the name is sent
  // then, without the adopted number of days.
  await clickButton(page, "Yours");
  await clickButton(page, "Save");
  await expect.poll(() => page.getByLabel("Sent").textContent()).toBe('{"name":"Holidays and bridge days"}');

  // The gallery refuses the first save. Changes by others are still merged afterwards, and leaving asks for confirmation.
  await clickButton(page, "A colleague changes it");
  await expect.poll(() => values(page)).toMatchObject({ name: "Holidays and bridge days", days: 36 });
  // Creates a change of the user's own, without which leaving would need no confirmation.
  await note.fill("");
  await leave();
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  await clickButton(page, "Save");
  // After the successful save the link works directly. A dialog would keep the form open, and
  // waiting for the next page would time out.
  await leave();
  await waitForNextPage(page);
});

test("a draft overrides the record, including cleared fields, until its badge is clicked", async ({ gallery }) => {
  const page = await gallery.show("RecordForm");
  const [name, note] = [page.getByLabel("Name"), page.getByLabel("Note", { exact: true })];
  const returnToForm = () => page.getByRole("link", { name: "RecordForm" }).click();

  await clickButton(page, "The record arrives");
  await expect.poll(() => note.inputValue()).not.toBe("");
  await note.fill("");
  await page.getByRole("link", { name: "Leave" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Save draft" }).click();
  await waitForNextPage(page);
  await returnToForm();
  await clickButton(page, "The record arrives");
  // The record has arrived again with its original note, and the draft is applied on top of it.
  // The empty note has to win, so an empty string in a draft must not be taken for a missing
  // value.
  await expect.poll(() => changed(page)).toBe("note");
  expect(await note.inputValue()).toBe("");

  await name.fill("Holidays");
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).click();
  // The click discards the draft as well as the name typed after it: both fields show the record
  // again.
  await expect.poll(() => values(page)).toMatchObject({ name: "Vacation", note: "Counted from the hire date" });
  await expect.poll(() => changed(page)).toBe("");
});

test("a new record has no changes, with presets or as a copy; only leaving the copy needs confirmation", async ({ gallery }) => {
  const page = await gallery.show("RecordForm");
  await clickButton(page, "copy");
  // The copied values are the starting point of the new record, so they are not changes. Leaving
  // still asks, because the copy itself would be lost.
  expect([await changed(page), (await values(page)).name]).toEqual(["", "Vacation"]);
  await page.getByRole("link", { name: "Leave" }).click();
  await clickButton(page, "Confirm");
  await waitForNextPage(page);

  await page.getByRole("link", { name: "RecordForm" }).click();
  await clickButton(page, "create");
  expect([await changed(page), (await values(page)).days]).toEqual(["", 24]);
  await page.getByLabel("Days a year").fill("2");
  // Returns to the preset 24 after an edit, so the form is unchanged and the link below leaves
  // without a dialog.
  await page.getByLabel("Days a year").fill("24");
  await page.getByRole("link", { name: "Leave" }).click();
  await waitForNextPage(page);
});

test("a form creates one record, even if it is submitted again while the next page loads", async ({ gallery }) => {
  const page = await gallery.show("RecordForm");
  const sent = async () => JSON.parse((await page.getByLabel("Sent").textContent())!).name;
  await clickButton(page, "create");
  // The gallery refuses the first name and stores the second one. The third one is not sent any more.
  for (const [name, lastSent] of [
    ["Refused", "Refused"],
    ["Stored", "Stored"],
    ["Twice", "Stored"],
  ] as const) {
    // The field still accepts "Twice" after the record is stored, but the submission is dropped,
    // so the name sent last remains "Stored".
    await page.getByLabel("Name").fill(name);
    await clickButton(page, "Create");
    await expect.poll(sent).toBe(lastSent);
  }
});

test("each rejected save expands the cards with errors, and focuses the first invalid field", async ({ gallery }) => {
  const page = await gallery.show("FormTools", { only: "Folded" });
  const save = () => page.getByRole("button", { name: "Save" }).click();
  const [office, phone] = [page.getByRole("combobox", { name: "Office" }), page.getByRole("textbox", { name: "Phone" })];
  const expectFocus = (field: Locator) => expect.poll(() => field.evaluate((input) => input === document.activeElement)).toBe(true);
  // The card is collapsed at first, and its fields are not on the page at all.
  expect(await phone.count()).toBe(0);

  // The second round repeats the save after the card was closed by hand. The errors are the same
  // as before, and the card has to open again nevertheless.
  for (let times = 0; times < 2; times++) {
    await save();
    await expectFocus(office);
    expect(await phone.isVisible()).toBe(true);
    await page.getByRole("button", { name: "Close" }).last().click();
    await phone.waitFor({ state: "hidden" });
  }
  await office.press("ArrowDown");
  // With a valid office, the phone number becomes the first invalid field and should receive the
  // focus.
  await page.getByRole("option", { name: "Kyiv" }).click();
  await save();
  await expectFocus(phone);
  // The page may still be scrolling.
  await expect.poll(() => phone.boundingBox()).toMatchObject({ y: expect.toSatisfy((y) => y > 0 && y < 900) });
  // An error that belongs to no field appears as a message.
  await phone.fill("+380 44 123 45 67");
  await save();
  await page.getByRole("alert").getByText("Nobody has agreed").waitFor();
});

test("a search field reports every change immediately, and keeps the focus when it is cleared", async ({ gallery }) => {
  const page = await gallery.show("SearchField", { only: "On a list" });
  const field = page.getByLabel("Search positions", { exact: true }).last();
  const searched = () => page.getByLabel("Searched").textContent();
  await field.fill("design lead");
  // Read without polling, so a delay between typing and reporting would make the test fail.
  expect(await searched()).toBe("design lead");
  await page.getByRole("button", { name: "Clear" }).click();
  expect([await field.inputValue(), await searched()]).toEqual(["", ""]);
  // Types into whatever has the focus, so the letters reach the field only if clearing has left
  // the focus there.
  await page.keyboard.type("qa");
  expect(await searched()).toBe("qa");
});

test("typed text is checked once, after the last letter", async ({ gallery }) => {
  const page = await gallery.show("FormTools");
  // Types without pauses, even on busy machines.
  await page.getByLabel("Email").evaluate((field) => {
    field.focus();
    // All three insertions run in one task, and each fires its own input event, so no timer can
    // elapse between them.
    for (const character of "ada") document.execCommand("insertText", false, character);
  });
  const checkedTexts = page.getByLabel("Checked");
  await checkedTexts.getByText("ada").waitFor();
  // Compares the complete text, so a check of "a" or "ad" that is listed as well would be noticed.
  expect(await checkedTexts.textContent()).toBe("ada");
});

test("filters start with the current values, and can be reset", async ({ gallery }) => {
  const page = await gallery.show("FormTools");
  const selectedFilters = async () => JSON.parse((await page.getByLabel("Chosen").textContent())!);
  // Three departments and one status make four selected values, which the remaining number below
  // is based on.
  await expect.poll(selectedFilters).toEqual({ departments: ["design", "finance", "legal"], status: "active" });
  // Four of at most 20 values are selected.
  expect(await page.getByLabel("Remaining").textContent()).toBe("16");
  await page.getByRole("button", { name: "Reset" }).click();
  // Resetting removes the filters entirely instead of leaving empty lists or strings behind.
  expect(await selectedFilters()).toEqual({});
  expect(await page.getByRole("combobox", { name: "Status" }).textContent()).toBe("Select status");
});
