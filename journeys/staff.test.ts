/*
 * Drives the employee pages in browser windows with Playwright and compares what they show with
 * the records in the company's store. A journey signs a user in to get a page, works through the
 * helpers below, and waits for visible text before it reads the store, because those reads happen
 * once and do not retry. Several journeys also write to the store directly, to create a state that
 * the open page has not caused. Those that take permissions from a role put them back as their
 * last step.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { quizResult } from "#common/records/quizResult.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { day } from "#server/engine/clock.ts";
import { userByEmail } from "#server/features/users/kind.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";

/**
 * Counts from the service's clock rather than the system time, so the result is in the future for
 * the service even if the two differ.
 */
const inDays = ({ service }: Company, days: number) => new Date(service.clock.now().getTime() + days * day);

/**
 * A locator is evaluated again at each use, so polling it sees the current rows. The heading row
 * is outside `tbody` and is not counted.
 */
const rows = (page: Page) => page.locator("tbody tr");
const search = (page: Page, text: string) => page.getByPlaceholder("Search employees").fill(text);
/**
 * Part of a row's text is enough as `name`, such as a last name or an email, but it must match a
 * single row, because Playwright refuses to click when several elements match. The menu item is
 * looked up in the whole page, so it is found even if the menu renders outside its row.
 */
async function selectCommand(page: Page, name: string, command: string) {
  await page.getByRole("row", { name }).getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: command, exact: true }).click();
}
const submit = (page: Page) => page.getByRole("dialog").getByRole("button", { name: "Submit" }).click();
/** Closes a dialog with a message, which has a single button. */
const closeMessage = (page: Page) => page.getByRole("dialog").getByRole("button").click();

/** Types a date into a field that consists of a day, a month and a year. */
async function typeDate(page: Page, label: string, date: Date) {
  // The date is taken in UTC: 2024-12-11 gives "2024", "12" and "11", which are typed below as
  // "11122024". Only the first part gets a click, so the field itself must move the focus on after
  // the day and the month.
  const [year, month, dayOfMonth] = date.toISOString().slice(0, 10).split("-") as [string, string, string];
  await page.getByRole("dialog").getByRole("group", { name: label }).getByRole("spinbutton").first().click();
  await page.keyboard.type(dayOfMonth + month + year);
}

journey("an employee is invited, blocked, dismissed and hired again", async ({ company }) => {
  const email = "zoriana@vorkan.test";
  const usedEmail = "admin@vorkan.test";
  const hr = await company.signIn("hr", "/users");
  await hr.getByRole("button", { name: "Invite employee" }).click();
  // Without `exact`, "Invite" would also match the button "Invite employee". The form is still
  // empty here, which brings up the message about the hire date.
  await hr.getByRole("button", { name: "Invite", exact: true }).click();
  await hr.getByText("Hire date is required field").waitFor();
  await typeDate(hr, "Hire date", new Date("2024-12-11"));
  await hr.getByLabel("Email").fill(usedEmail);
  await hr.getByText("Email is already in use. You can navigate to its employee").waitFor();
  // The message has already appeared while the address was filled in. Submitting anyway must mark
  // the field as invalid and keep the message.
  await hr.getByRole("button", { name: "Invite", exact: true }).click();
  await hr.locator("[aria-invalid=true][type=email]").waitFor();
  await hr.getByText("Email is already in use. You can navigate to its employee").waitFor();
  await hr.getByLabel("Email").fill(email);
  await hr.getByRole("button", { name: "Invite", exact: true }).click();
  await hr.getByText("Invitation successfully sent to email").waitFor();
  await hr.getByRole("dialog").getByRole("button", { name: "Close", exact: true }).last().click();

  // Takes the path from the email's text, from "/auth/registration" up to the next whitespace, so
  // that whatever follows the path in the link is included. If the email has no such link, the
  // match is null and the test fails here.
  const newcomer = await company.visit(/\/auth\/registration\S+/.exec(await company.latestEmailTo(email))![0]);
  await newcomer.getByLabel("First name").fill("Зоряна");
  await newcomer.getByLabel("Last name").fill("Їжак");
  await newcomer.getByLabel("Password", { exact: true }).fill("a long secret");
  await newcomer.getByLabel("I have read the").check();
  await newcomer.getByRole("button", { name: "Registration" }).click();
  await newcomer.waitForURL("**/dashboard");

  // The last name comes first, in lower case, and the first name is cut short, so the search must
  // ignore case and the order of the names. HR's page has been open since before the registration
  // and is not reloaded.
  await search(hr, "їжак зор");
  await expect.poll(() => rows(hr).count()).toBe(1);
  await hr.getByRole("row", { name: "Їжак" }).getByText("Active").waitFor();
  await selectCommand(hr, "Їжак", "Block");
  // The test does nothing in the newcomer's window, so the block alone must take the open
  // dashboard back to the login.
  await newcomer.getByRole("button", { name: "Login" }).waitFor();
  await selectCommand(hr, "Їжак", "Activate");
  await hr.getByRole("row", { name: "Їжак" }).getByText("Active").waitFor();

  // A function, so that each expectation reads the record again instead of comparing an earlier
  // state.
  const stored = () => userByEmail(company.store, email)!;
  const lastDay = inDays(company, 5);
  await selectCommand(hr, "Їжак", "Dismiss");
  await typeDate(hr, "Choose a dismissal date", lastDay);
  await hr.getByLabel("Comment").fill("Moves to Lviv");
  await submit(hr);
  await hr.getByText("The employee will be dismissed, dismissal date").waitFor();
  // Five days ahead, the dismissal is only planned, so the status stays "active". The expected
  // date is cut from the same UTC string that `typeDate` types, so both name the same day.
  const planned = { status: "active", dismissalDate: lastDay.toISOString().slice(0, 10), dismissalComment: "Moves to Lviv" };
  expect(stored()).toMatchObject(planned);
  await closeMessage(hr);

  // The dialog contains the planned dismissal, so that changing a part of it keeps the rest.
  await selectCommand(hr, "Їжак", "Dismiss");
  await hr.getByRole("combobox", { name: "Dismissal type" }).click();
  await hr.getByRole("option", { name: "Resigned" }).click();
  await submit(hr);
  await hr.getByText("The employee will be dismissed, dismissal date").waitFor();
  expect(stored()).toMatchObject({ ...planned, dismissalType: "resigned" });
  await closeMessage(hr);

  await selectCommand(hr, "Їжак", "Dismiss");
  await hr.getByText("You can change the date of dismissal or cancel").waitFor();
  await hr.getByRole("dialog").getByRole("button", { name: "cancel dismissal" }).click();
  await submit(hr);
  await hr.getByText("Employee dismissal canceled").waitFor();
  expect(stored()).toMatchObject({ status: "active", dismissalDate: null, dismissalType: null });
  await closeMessage(hr);

  // No date is entered after the cancellation, so the dismissal takes effect at once: the message
  // says "has been" instead of "will be".
  await selectCommand(hr, "Їжак", "Dismiss");
  await submit(hr);
  await hr.getByText("The employee has been dismissed").waitFor();
  await closeMessage(hr);
  // The search still matches only this employee, so the list becomes empty once the current status
  // filter no longer includes them. The filter has to change before the next command can find the
  // row.
  await hr.getByText("You have no items for selected parameters").waitFor();

  await hr.getByRole("button", { name: "Toggle filter panel" }).click();
  await hr.getByRole("combobox", { name: "Status" }).click();
  await hr.getByRole("option", { name: "Dismiss" }).click();
  await selectCommand(hr, "Їжак", "Activate");
  await hr.getByLabel("Resume previous hire").check();
  await submit(hr);
  // The store is read once, without polling, so the test first waits for the dialog to disappear.
  await hr.getByRole("dialog").waitFor({ state: "detached" });
  // The hire date is the one typed into the invitation, which shows that the previous hire goes
  // on.
  expect(stored()).toMatchObject({ status: "active", dismissalDate: null, hireDate: "2024-12-11" });
});

mainJourney("an invitation that is sent again with another role shows this role", async ({ company }) => {
  const idOf = (name: string) => company.store.find(role, "name = ?", name)[0]!.id;
  await company.api("hr").post("/users/common/invite", { email: "oles@vorkan.test", role_id: idOf("Employee"), hireDate: "2027-02-01" });
  const hr = await company.signIn("hr", "/users/invite");
  await selectCommand(hr, "oles@vorkan.test", "Invite again");
  // The button's name contains the selected role. Here it proves that the dialog starts with the
  // role of the first invitation, and "Role Recruiter" below proves that sending it again has
  // replaced that role.
  await hr.getByRole("button", { name: "Role Employee" }).click();
  await hr.getByRole("dialog").getByText("Recruiter", { exact: true }).click();
  await hr.getByRole("button", { name: "Invite", exact: true }).click();
  await hr.getByText("Invitation successfully sent to email").waitFor();
  await hr.getByRole("dialog").getByRole("button", { name: "Close", exact: true }).last().click();
  // Any archived user will do. Giving it the invited address makes the invitation belong to
  // somebody who already has an account, which the last message depends on.
  const [newcomer] = company.store.find(user, "status = 'archived'");
  company.store.update(user, newcomer!.id, { email: "oles@vorkan.test" });
  await selectCommand(hr, "oles@vorkan.test", "Invite again");
  await hr.getByRole("button", { name: "Role Recruiter" }).waitFor();
  await hr.getByText("This person has already signed up").waitFor();
});

journey("the list sorts by the company's name format, and keeps its search and order after a reload", async ({ company }) => {
  const page = await company.signIn("hr", "/users");
  await search(page, "енко");
  await page.getByRole("button", { name: "Name", exact: true }).click();
  await page.getByRole("button", { name: "Toggle filter panel" }).click();
  await page.getByRole("combobox", { name: "Status" }).click();
  const nameFormat = "first_middle_last";
  const queryParts = ["енко", nameFormat, "active"];
  // The wait starts before the click, or a quick response could be missed. Requiring all three
  // parts skips the responses to the search or the sorting alone. The URL is decoded first,
  // because "енко" is sent as "%D0%B5%D0%BD%D0%BA%D0%BE".
  const listResponse = page.waitForResponse((response) => queryParts.every((part) => decodeURIComponent(response.url()).includes(part)));
  await page.getByRole("option", { name: "Active", exact: true }).click();
  const { result } = (await (await listResponse).json()) as { result: string[] };
  // The previous rows stay until the new ones render.
  const shownLinks = () =>
    rows(page)
      .locator("[data-cover]")
      .evaluateAll((links) => links.map((link) => link.getAttribute("href")));
  // Compares the order as well as the content: a result of ["b", "a"] requires the links
  // "/users/b" and "/users/a", in this sequence.
  await expect.poll(shownLinks).toEqual(result.map((id) => `/users/${id}`));
  const names = () => rows(page).locator("td:first-child .font-semibold").allTextContents();
  const namesBefore = await names();
  // With an empty list or a single name, the comparison after the reload would say nothing about
  // the order.
  expect(namesBefore.length).toBeGreaterThan(3);
  await page.reload();
  await expect.poll(names).toEqual(namesBefore);
  expect(await page.getByPlaceholder("Search employees").inputValue()).toBe("енко");
});

journey("each rejected command shows a new error", async ({ company }) => {
  const { store } = company;
  const page = await company.signIn("hr", "/users");
  await search(page, "Fischer");
  await page.getByRole("row", { name: "Mia Fischer" }).waitFor();
  const hr = company.user("hr");
  const { permissions } = store.get(role, hr.roleId!)!;
  // Removes the permission without an event, so the open page still offers the command.
  store.update(role, hr.roleId!, { permissions: permissions.filter((key) => key !== "users.block.archived.other.write") });
  await selectCommand(page, "Mia Fischer", "Block");
  const alerts = page.getByRole("alert");
  // A handle stays bound to this one element, whereas a locator would find whichever alert is
  // shown later.
  const firstAlert = (await alerts.elementHandle())!;
  await selectCommand(page, "Mia Fischer", "Block");
  const isFirstShown = () => firstAlert.evaluate(({ isConnected }) => isConnected);
  // Both values are polled together. [1, true] would mean that the first alert is still there, [2,
  // true] that the second was added to it. Only [1, false] shows a replacement.
  await expect.poll(async () => [await alerts.count(), await isFirstShown()]).toEqual([1, false]);
  await page.getByRole("row", { name: "Mia Fischer" }).getByText("Active").waitFor();
  // `filter` returned a new array, so `permissions` still holds the full list.
  store.update(role, hr.roleId!, { permissions });
});

journey("without permissions, the list has fewer columns and no commands", async ({ company }) => {
  const { store } = company;
  const { roleId } = company.user("employee");
  const employee = await company.signIn("employee", "/users");
  const headings = async () => (await employee.getByRole("columnheader").allTextContents()).filter(Boolean);
  // Reading the headings does not wait for them, so a row must be visible first. The same holds
  // for the counts of zero below, which would also pass on a page that has not loaded.
  await rows(employee).getByText("Active").first().waitFor();
  expect(await headings()).toEqual(["Name", "Department", "Status", "Updated"]);
  const { permissions: previousPermissions } = store.get(role, roleId!)!;
  store.update(role, roleId!, { permissions: ["users.module.read"] });
  await employee.reload();
  await rows(employee).getByText("Active").first().waitFor();
  expect(await headings()).toEqual(["Name", "Status", "Updated"]);
  expect(await rows(employee).getByRole("button").count()).toBe(0);
  expect(await employee.getByRole("button", { name: /View selection|filter|Invite/ }).count()).toBe(0);

  await employee.goto(`/users/${company.user("employee").id}/leaders`);
  await rows(employee).getByText("Immediate supervisor").waitFor();
  expect(await rows(employee).getByRole("link").count()).toBe(0);
  await employee.getByRole("link", { name: /^Back to/ }).click();
  await employee.waitForURL("**/profile");

  const resultPermissions = ["quizzes.results.users.read", "quizzes.information.users.results.read"];
  store.update(role, roleId!, { permissions: ["users.module.read", ...resultPermissions] });
  // The condition on `userId` guarantees a person whose name can be looked up and awaited on the
  // page.
  const [result] = store.find(quizResult, "status = 'passed' AND userId IS NOT NULL LIMIT 1");
  await employee.goto(`/tests/results/${result!.id}`);
  const { firstName, lastName } = store.get(user, result!.userId!)!;
  await employee
    .getByRole("listitem")
    .filter({ hasText: `${firstName} ${lastName}` })
    .first()
    .waitFor();
  // The name is visible by now, so a count of zero means that it is shown without a link to the
  // employee.
  expect(await employee.locator("a[href^='/users/']").count()).toBe(0);
  store.update(role, roleId!, { permissions: previousPermissions });
});
