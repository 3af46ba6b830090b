/*
 * Drives the forms for creating and editing an employee in a browser and checks what ends up in
 * the store or on the page. The journeys that save first wait for the profile's title or URL, and
 * only then read the stored rows or reload. The later ones let something compete with the open
 * form, such as a second signed-in page, a direct API call or a saved draft, and check which
 * values survive. The last one checks who may open the form at all.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { usersContact } from "#common/records/userRows.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { dayOf } from "#server/engine/calendar.ts";
import { setSetting } from "#server/engine/settings.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { clickButton, waitForTitle } from "./support/page.ts";

/**
 * Queries the store on each call, so a call after a save sees the saved row. An unknown email
 * gives undefined despite the `!`, and the journey then fails where the result is used.
 */
const byEmail = (company: Company, email: string) => company.store.find(user, "email = ?", email)[0]!;
/**
 * A string name matches as a case-insensitive part of the accessible name. Labels that occur
 * several times, such as "Value", therefore need `.last()` or a similar choice.
 */
const field = (page: Page, label: string) => page.getByRole("textbox", { name: label });
/**
 * Finds the card by its exact level 2 heading, because every card may have a button with the same
 * name. The click fails if more than one button matches.
 */
const open = (page: Page, name: string) =>
  page
    .locator("section")
    .filter({ has: page.getByRole("heading", { level: 2, name, exact: true }) })
    .getByRole("button", { name: "Open dropdown" })
    .click();

/** Presses Tab until an element has the focus. */
async function tabTo(page: Page, target: Locator) {
  // The focus is checked before each press, so nothing is pressed if the target already has it.
  // The limit of 80 ends the loop for a target that Tab can't reach; no error is thrown then, and
  // later key presses go to whatever has the focus.
  for (let steps = 0; steps < 80 && !(await target.evaluate((element) => element === document.activeElement)); steps++)
    await page.keyboard.press("Tab");
}

journey("an employee can be created by keyboard, after the form has rejected a used email", async ({ company }) => {
  const { store } = company;
  setSetting(store, "users.defaultRoleId", store.find(role, "name = 'Employee'")[0]!.id);
  // The hire date is the current day of the company, although the next day has already started for the admin.
  setSetting(store, "main.timezone", "Pacific/Pago_Pago");
  // The two zones are 25 hours apart (UTC-11 and UTC+14), so their dates differ at any time the
  // test runs. For example, noon UTC on 10 May is 01:00 on 10 May for the company and 02:00 on 11
  // May for the admin.
  store.update(user, byEmail(company, "admin@vorkan.test").id, { timezone: "Pacific/Kiritimati" });
  const page = await company.signIn("admin", "/users/new");
  await waitForTitle(page, "Add Employee");
  await field(page, "First name").focus();
  await page.keyboard.type("Їжак");
  await tabTo(page, field(page, "Last name"));
  await page.keyboard.type("Ґудзь");
  await tabTo(page, field(page, "Email"));
  await page.keyboard.type("owner@vorkan.test");
  // This message has to appear before Create is pressed; the one awaited after the key press is
  // the answer to submitting.
  await page.getByText("Email is already in use").waitFor();
  await tabTo(page, page.getByRole("button", { name: "Create", exact: true }));
  await page.keyboard.press("Space");
  await page.getByText("This value is already in use", { exact: true }).waitFor();

  await field(page, "Email").focus();
  // Selects the rejected address so that typing replaces it instead of adding to it.
  await page.keyboard.press("ControlOrMeta+A");
  await page.keyboard.type("hedgehog@vorkan.test");
  // `count()` doesn't wait, so the message must be gone as soon as the new address has been typed.
  expect(await page.getByText("Email is already in use").count()).toBe(0);
  await tabTo(page, page.getByRole("button", { name: "Create", exact: true }));
  // Enter is used here and Space for the rejected attempt, so both keys that activate a button are
  // covered.
  await page.keyboard.press("Enter");
  await waitForTitle(page, "Їжак Ґудзь");
  const hireDate = dayOf(store, store.now());
  expect(byEmail(company, "hedgehog@vorkan.test")).toMatchObject({ firstName: "Їжак", status: "active", isTmpPassword: true, hireDate });
  // The profile also shows a test period on its last day.
  store.update(user, byEmail(company, "hedgehog@vorkan.test").id, { testPeriod: hireDate });
  await page.reload();
  await page.getByText("Test period", { exact: true }).first().waitFor();
});

mainJourney("an employee keeps all details when others are added", async ({ company }) => {
  const { id } = byEmail(company, "daniel.novak@vorkan.test");
  const page = await company.signIn("admin", `/users/${id}/edit`);
  async function add(card: string, button: string, name: string) {
    await open(page, card);
    await clickButton(page, button);
    const dialog = page.getByRole("dialog");
    await dialog.getByLabel("Search").fill(name);
    await dialog.getByText(name, { exact: true }).click();
    await dialog.getByRole("button", { name: "Select" }).click();
  }
  await add("Languages", "Add language", "Polish");
  await add("Skills", "Add skill", "SQL");
  await open(page, "Gifts and events");
  await field(page, "Hobby").fill("Beekeeping");
  await clickButton(page, "Save");
  // The pattern has to match the whole URL, so the address ending in `/edit` doesn't satisfy it
  // and the wait ends only after the form has been left.
  await page.waitForURL(`**/users/${id}`);
  await page.reload();
  // Only Polish, SQL and Beekeeping were entered above. The other details were there before and
  // would be missing if the save replaced the lists with the new entries.
  for (const detail of ["English", "Ukrainian", "Polish", "Negotiation", "SQL", "Beekeeping", "@daniel_novak"])
    await page.getByText(detail, { exact: true }).waitFor();
});

journey("concurrent changes to an employee are both saved", async ({ company }) => {
  const { id } = byEmail(company, "daniel.novak@vorkan.test");
  // Both forms are opened before either one saves, so neither starts from the other's result.
  const [mine, theirs] = [await company.signIn("admin", `/users/${id}/edit`), await company.signIn("owner", `/users/${id}/edit`)];
  const add = async (page: Page, contact: string) => {
    await open(page, "Additional contacts");
    await clickButton(page, "Add Contact");
    // Existing contacts have a "Value" field too, and the new row is the last one.
    await field(page, "Value").last().fill(contact);
  };
  await field(mine, "Phone").fill("+380441234567");
  await add(mine, "mine");
  await field(theirs, "Middle name").fill("Petrovych");
  await add(theirs, "theirs");
  await clickButton(theirs, "Save");
  await theirs.waitForURL(`**/users/${id}`);

  // Nothing reloads this page, so the other user's value must reach the open form by itself.
  // Polling gives it time to arrive before the save.
  await expect.poll(() => field(mine, "Middle name").inputValue()).toBe("Petrovych");
  await clickButton(mine, "Save");
  await mine.waitForURL(`**/users/${id}`);
  expect(byEmail(company, "daniel.novak@vorkan.test")).toMatchObject({ middleName: "Petrovych", phone: "+380441234567" });
  const contacts = company.store.find(usersContact, "userId = ?", id);
  // Order and further contacts don't matter here, but the earlier contact and both new ones must
  // be present.
  expect(contacts.map(({ value }) => value)).toEqual(expect.arrayContaining(["@daniel_novak", "mine", "theirs"]));
});

journey("a save keeps contacts that a colleague has added, even if no event has arrived", async ({ company }) => {
  const { id } = byEmail(company, "hr@vorkan.test");
  const page = await company.signIn("admin", "/dashboard");
  // Set before the form is opened, so that its event requests fail and it can't hear of the
  // colleague's contact before saving.
  await page.route("**/api/sse*", (route) => route.abort());
  await page.goto(`/users/${id}/edit`);
  await open(page, "Additional contacts");
  await clickButton(page, "Add Contact");
  await field(page, "Value").last().fill("mine");
  // Sent after the form was filled but before it is saved, so the form's list lacks "theirs" and
  // the request's list lacks "mine". Both are stored in the end only if the save merges them.
  await company.api("owner").patch(`/users/common/${id}`, { contacts: [{ type: "telegram", value: "theirs" }] });
  await clickButton(page, "Save");
  await page.waitForURL(`**/users/${id}`);
  const contacts = company.store.find(usersContact, "userId = ?", id);
  expect(contacts.map(({ value }) => value)).toEqual(expect.arrayContaining(["mine", "theirs"]));
});

journey("a draft keeps its values until the user accepts a colleague's change", async ({ company }) => {
  const { id } = byEmail(company, "daniel.novak@vorkan.test");
  const page = await company.signIn("admin", `/users/${id}/edit`);
  await open(page, "Address");
  await field(page, "City").fill("Яремче");
  await page.getByRole("link", { name: "Back to employee" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Save draft" }).click();
  await page.waitForURL(`**/users/${id}`);
  // Changes the same field after the draft was stored, which makes the two versions conflict when
  // the form is opened again. The Cyrillic and Latin spellings tell them apart.
  await company.api("owner").patch(`/users/common/${id}`, { city: "Yaremche" });
  await page.goto(`/users/${id}/edit`);
  await page.getByRole("group", { name: "“City” was changed by somebody else too" }).waitFor();
  await clickButton(page, "Theirs");
  expect(await field(page, "City").inputValue()).toBe("Yaremche");
  // Switching back after "Theirs" shows that the choice isn't final until the form is saved.
  await clickButton(page, "Yours");
  await clickButton(page, "Save");
  await page.waitForURL(`**/users/${id}`);
  expect(byEmail(company, "daniel.novak@vorkan.test").city).toBe("Яремче");
});

journey("a draft with an incomplete date keeps the saved one", async ({ company }) => {
  const { id, birthDate } = byEmail(company, "hr@vorkan.test");
  const page = await company.signIn("admin", `/users/${id}/edit`);
  const year = page.getByRole("group", { name: "Birth date" }).getByRole("spinbutton", { name: "Year" });
  // The date starts with the year, so "1990-05-12" would give "1990". Clicking that text puts the
  // focus on the year part, which Backspace then makes incomplete.
  await year.getByText(birthDate!.slice(0, 4)).click();
  await page.keyboard.press("Backspace");
  await clickButton(page, "Save draft");
  await page.waitForURL(`**/users/${id}`);
  await page.goto(`/users/${id}/edit`);
  // Proves that the draft was loaded; without this wait the year could come from a form that
  // ignored the draft.
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).waitFor();
  await year.getByText(birthDate!.slice(0, 4)).waitFor();
});

journey("forms of employees in other offices redirect users who may only read there", async ({ company }) => {
  const { store } = company;
  const { id, roleId, locationId } = company.user("employee");
  const area = "users.information.general.other";
  // Grants writing the information itself, but for other offices only the right to read the
  // location.
  store.update(role, roleId!, { permissions: ["users.module.read", "users.location.other.read", `${area}.read`, `${area}.write`] });
  // Excludes the signed-in user, who works in the same office and would otherwise match as well.
  const [colleague] = store.find(user, "id <> ? AND locationId = ?", id, locationId!);
  const [stranger] = store.find(user, "locationId <> ?", locationId!);
  const page = await company.signIn("employee", `/users/${colleague!.id}/edit`);
  // The colleague's form must open first, which shows that the later redirect depends on the
  // office and not on a general lack of rights.
  await expect.poll(() => field(page, "First name").inputValue()).toBe(colleague!.firstName);
  await page.goto(`/users/${stranger!.id}/edit`);
  await page.waitForURL("**/users");
});
