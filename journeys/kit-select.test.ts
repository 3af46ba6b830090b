/*
 * Tests the fields that open a dialog for choosing records: how records are found, selected,
 * limited, loaded and saved. Tests usually open the dialog through `opener`, choose with `row` or
 * the keyboard, and compare the form's values, which hold ids or the form's own format rather than
 * the displayed names. Where a field takes several records, Select saves them; where it takes one,
 * choosing a row is enough. Some examples also list the requests to their service, which shows
 * what is loaded and how often.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";
import { clickButton } from "./support/page.ts";

/** Returns the form's values, which the gallery displays. */
const values = async (page: Page) => JSON.parse((await page.getByLabel("Values").textContent())!);
/** The field that opens a dialog. Its name also contains the selected records. */
const opener = (page: Page, name: string) => page.getByRole("button", { name: new RegExp(`^${name}`) });
const rows = (page: Page) => page.getByRole("option");
/**
 * Matches only the beginning, because an option's name may go on after it. The name becomes part
 * of a regular expression unescaped, so it must not contain special characters such as "(" or "+".
 */
const row = (page: Page, name: string) => page.getByRole("option", { name: new RegExp(`^${name}`) });
const waitForClose = (page: Page) => page.getByRole("dialog").waitFor({ state: "detached" });

test("a record is found and selected by keyboard only", async ({ gallery }) => {
  const page = await gallery.show("SelectModalField", { only: "One" });
  await opener(page, "Tag").press("Space");
  expect(await row(page, "Remote").getAttribute("aria-selected")).toBe("true");
  // Typing without a click requires that the opened dialog has focused its search. Remote,
  // Referral and Core team all contain "re"; the arrow key then moves to the one whose id is
  // `core`.
  await page.keyboard.type("re");
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await waitForClose(page);
  expect((await values(page)).tag).toBe("core");
  expect(await page.getByLabel("Changed").textContent()).toBe("tag");
  await expect.poll(() => opener(page, "Tag").evaluate((button) => button === document.activeElement)).toBe(true);

  await opener(page, "One of 1,000").press("Space");
  // Fewer than 100 of the 1,000 rows may exist in the page at once. The arrow key must
  // nevertheless reach the last record.
  expect(await rows(page).count()).toBeLessThan(100);
  // From the first name, the up arrow moves to the last one in the alphabet, Tomasz Wrona 9.
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("Enter");
  await waitForClose(page);
  expect((await values(page)).person).toBe("person-933");
});

test("a dialog closes with the page from which it was opened", async ({ gallery }) => {
  const page = await gallery.show("CardList");
  await page.getByRole("link", { name: "CountrySelectField" }).click();
  await opener(page, "Country").first().click();
  await page.getByRole("dialog").waitFor();
  // The dialog is still open here, and nothing but the navigation may close it.
  await page.goBack();
  await waitForClose(page);
});

test("several records are saved in the order of selection, up to the limit; Cancel saves none", async ({ gallery }) => {
  const page = await gallery.show("SelectModalField", { only: "Filter" });
  await opener(page, "Tags").click();
  await row(page, "Remote").click();
  await clickButton(page, "Cancel");
  // Remote was selected already, so the click deselected it. Cancel must bring it back.
  expect((await values(page)).tags).toEqual(["mentor", "remote"]);

  await opener(page, "Tags").click();
  // Mentor and Remote are selected already, so First aid and Core team bring the selection to
  // four, the limit, and the click on Referral must do nothing. `force` is needed because
  // Playwright would otherwise wait for the disabled row to become enabled.
  for (const name of ["First aid", "Core team", "Referral"]) await row(page, name).click({ force: true });
  // No more tags can be selected until one is deselected.
  expect(await page.getByRole("dialog").getByRole("status").textContent()).toBe("0");
  expect(await row(page, "Referral").getAttribute("aria-disabled")).toBe("true");
  await row(page, "Mentor").click();
  await row(page, "Referral").click();
  await clickButton(page, "Select");
  await waitForClose(page);
  expect((await values(page)).tags).toEqual(["remote", "first-aid", "core", "referral"]);

  await clickButton(page, "Delete First aid");
  expect((await values(page)).tags).toEqual(["remote", "core", "referral"]);
  // The focus moves to the next chip, and after the last one to the field.
  for (const _ of ["core", "referral", "remote"]) await page.keyboard.press("Enter");
  expect((await values(page)).tags).toEqual([]);
  expect(await opener(page, "Tags").evaluate((button) => button === document.activeElement)).toBe(true);
  // The limit of this field is 0.
  expect(await opener(page, "Skills").isDisabled()).toBe(true);
});

test("deselected records stay deselected when more records load", async ({ gallery }) => {
  const page = await gallery.show("SelectModal", { only: "Refreshed" });
  await opener(page, "Grows").click();
  // Deselects one of the two selected people.
  await row(page, "Oksana Marchenko").click();
  await clickButton(page, "Load more...");
  await row(page, "Lucía Wrona").click();
  await clickButton(page, "Select");
  await waitForClose(page);
  // The records loaded later must not bring back the initial selection. One of two people was
  // removed and one was added, so two ids remain.
  expect((await values(page)).people).toEqual(["person-1", "person-34"]);
});

test("a dialog whose list could not be loaded can reload it", async ({ gallery }) => {
  const page = await gallery.show("SelectModal", { only: "Refreshed" });
  await opener(page, "Fails at first").click();
  await page.getByText("The list could not be loaded").waitFor();
  await clickButton(page, "Reload");
  await row(page, "Referral").click();
  expect((await values(page)).late).toBe("referral");
});

test("callers can add filters to the dialog, or replace its content", async ({ gallery }) => {
  const page = await gallery.show("SelectModal", { only: "Tools" });
  await opener(page, "Tags").click();
  // This tag is disabled, so the click does not select it.
  await row(page, "First aid").click({ force: true });
  await clickButton(page, "Filters");
  await page.getByRole("checkbox", { name: "All tags" }).click();
  await row(page, "First aid").waitFor({ state: "detached" });
  // Escape must close only the filters, because the dialog below them is used next.
  await page.keyboard.press("Escape");
  await row(page, "Relocated").click();
  await clickButton(page, "Select");
  await waitForClose(page);

  await opener(page, "From a tree").click();
  await clickButton(page, "Kyiv / Podil");
  await waitForClose(page);
  // First aid is missing from the tags, which shows that the forced click on the disabled row had
  // no effect. `toMatchObject` ignores the form's other values.
  expect(await values(page)).toMatchObject({ tags: ["relocated"], place: "Kyiv / Podil" });
});

test("a form can save selected records in its own format", async ({ gallery }) => {
  const page = await gallery.show("CurrenciesSelectField");
  await opener(page, "Prices in").click();
  // Keys go to whatever has the focus, so anything typed before the dialog is open would not reach
  // its search.
  await page.getByRole("dialog").waitFor();
  await page.keyboard.type("hryvnia");
  await page.keyboard.press("Enter");
  await clickButton(page, "Select");
  await waitForClose(page);
  // Enter only selected the found row, and Select saved it. UAH follows EUR, which the form had
  // before.
  expect((await values(page)).prices).toEqual([{ code: "EUR" }, { code: "UAH" }]);
});

test("pickers share one list, which the service searches and paginates, and load selected records by id", async ({ gallery }) => {
  const page = await gallery.show("recordPickers", { only: "Paged" });
  const requests = () => page.getByLabel("Requests").locator("li").allTextContents();
  const first = "/people?page=1&perPage=25";
  await opener(page, "Team lead Priya Dvořák 9").waitFor();
  await page.getByText("Tomasz Marchenko").waitFor();
  await opener(page, "Was deleted Not available").waitFor();
  // The pickers cause only one request for the list, while three selected ids are each requested
  // separately. `nobody` has no record, hence "Not available". The waits above ensure that the
  // fields show their answers before the requests are compared.
  expect(await requests()).toEqual([expect.stringContaining(first), "/people/person-987", "/people/person-3", "/people/nobody"]);

  // Forget empties the displayed requests: the next comparison expects two, not six.
  await clickButton(page, "Forget");
  await opener(page, "Team lead").click();
  await row(page, "Amara Bondar 9").waitFor();
  // Inserts the whole name at once, because a pause between two letters would start another search.
  await page.keyboard.insertText("okafor");
  await page.keyboard.press("Enter"); // Does nothing during the search.
  await row(page, "Amara Okafor 9").waitFor();
  // The picker shows the cached records and reloads them when it opens. Then it searches.
  expect(await requests()).toEqual([expect.stringContaining(`${first}&status`), expect.stringContaining(`${first}&search=okafor`)]);
  // First a typo without matches, then the correct name.
  await page.keyboard.type("x");
  await page.getByText("There are no items matching").waitFor();
  await page.keyboard.press("Backspace");
  await row(page, "Amara Okafor 9").waitFor();
  // Enter acts on the active row, so the test waits until the search result has one.
  await expect.poll(() => page.getByRole("combobox").getAttribute("aria-activedescendant")).toBeTruthy();
  await page.keyboard.press("Enter");
  await waitForClose(page);

  await opener(page, "Team lead Amara Okafor").click();
  await clickButton(page, "Load more...");
  expect(await page.getByRole("combobox").evaluate((field) => field === document.activeElement)).toBe(true);
  await row(page, "Hannah Okafor 3").click();
  await opener(page, "Team lead Hannah Okafor 3").waitFor();
});

test("removing a picker keeps the list for the others", async ({ gallery }) => {
  const page = await gallery.show("recordPickers", { only: "Whole" });
  const requests = page.getByLabel("Requests").locator("li");
  await opener(page, "Tag of the first row Mentor").waitFor();
  await clickButton(page, "Remove a row");
  // Both pickers rely on this single request. Removing one must neither repeat it nor drop its
  // records, which the second row needs next.
  expect(await requests.count()).toBe(1);
  await opener(page, "Tag of the second row").click();
  await row(page, "Core team").click();
  await waitForClose(page);
});

test("a field whose list could not be loaded can reload it", async ({ gallery }) => {
  const page = await gallery.show("recordPickers", { only: "Down" });
  await page.getByText("The list could not be loaded").waitFor();
  // Ends the simulated failure.
  await clickButton(page, "Service is down");
  // More than one field may offer Reload, and Playwright rejects a click that matches several
  // elements.
  await page.getByRole("button", { name: "Reload" }).first().click();
  await opener(page, "Tag Mentor for new hires").waitFor();
});
