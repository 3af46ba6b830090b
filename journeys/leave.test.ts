/*
 * Follows leave requests from the form to the decision, in the windows of the employee and of HR.
 * The dates are computed from today and the person's work schedule, because fixed ones would pass
 * or fall on holidays. `fridayFor` finds a Friday, `typeDate` enters it, and `enterSickLeave`
 * combines both dates into a request of two counted days. Journeys that submit a request first
 * remove the person's earlier ones with `deleteRequests`.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { addDays, weekdayOf } from "#common/calendarDays.ts";
import { countLeaveDays } from "#common/leaveDays.ts";
import { leaveBalanceHistory } from "#common/records/leaveBalance.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { workScheduleOf } from "#server/features/leave/requests/checkRequest.ts";
import { extraJourney, journey, mainJourney, type Company, type Person } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/** Returns a Friday followed by a free weekend and a working Monday. */
function fridayFor(company: Company, person: Person): string {
  // The schedule is the one that the server uses to check requests, so the form and this search
  // count the same days.
  const work = workScheduleOf(company.store, company.user(person));
  const friday = 4;
  // Friday to Monday is four calendar days, and 2 means that only two of them are worked. If that
  // Monday is a holiday, the count is 1 and the search goes on.
  const isSuitable = (day: string) => weekdayOf(day) === friday && countLeaveDays({ from: day, to: addDays(day, 3), ...work }) === 2;
  // Starts a week from today in UTC. On a Wednesday, the first candidate is the next Wednesday and
  // the first Friday is nine days away.
  let day = addDays(new Date().toISOString().slice(0, 10), 7);
  // Only a suitable day ends the loop, so the person's schedule must contain one.
  while (!isSuitable(day)) day = addDays(day, 1);
  return day;
}

/** Deletes the demo's requests, because the same days cannot be requested twice. */
function deleteRequests(company: Company, person: Person) {
  const { store } = company;
  for (const { id } of store.find(leaveRequest, "userId = ?", company.user(person).id)) store.remove(leaveRequest, id);
}

async function typeDate(page: Page, label: string, day: string) {
  // "2030-05-10" is typed as "10052030", because the field's parts are ordered day, month, year.
  const [year = "", month = "", date = ""] = day.split("-");
  // The date consists of separate parts. The click puts the focus on the first one, and the
  // keyboard types into whatever has the focus.
  await page.getByRole("group", { name: label }).getByRole("spinbutton").first().click();
  await page.keyboard.type(`${date}${month}${year}`);
  await page.keyboard.press("Tab");
}

async function selectType(page: Page, type: string) {
  // Finds the field by its placeholder, so this works once per form, while no type has been
  // selected.
  await page.getByText("Select type", { exact: true }).click();
  await page.getByRole("dialog").getByText(type, { exact: true }).click();
}

/** Opens the form for a request and enters sick leave from Friday to Monday. Returns the remaining days. */
async function enterSickLeave(page: Page, friday: string): Promise<number> {
  await clickButton(page, "Time off request");
  await selectType(page, "Sick leave");
  await typeDate(page, "Start date", friday);
  // The end date has moved with the start date, so that it is not earlier.
  await page.getByText("Request created for 1 day").waitFor();
  // `count` does not wait, so the check comes after the form has shown the new duration.
  expect(await page.getByText("Start date must be less then end date").count()).toBe(0);
  await typeDate(page, "End date", addDays(friday, 3));
  await page.getByText("Request created for 2 days").waitFor();
  // Read after both dates are entered, so the number already has the two days taken off. The
  // optional "s" also accepts "1 day".
  const remaining = await page.getByText(/^Remaining \d+ days?$/).textContent();
  await page.getByRole("textbox", { name: "Notes" }).fill("Surgery");
  return Number(remaining!.match(/\d+/)![0]);
}

mainJourney("an employee requests Friday to Monday, and all windows show the decision", async ({ company }) => {
  const { firstName, lastName } = company.user("employee");
  deleteRequests(company, "employee");
  const friday = fridayFor(company, "employee");
  const [employee, hr] = await Promise.all([company.signIn("employee"), company.signIn("hr")]);
  const remaining = await enterSickLeave(employee, friday);
  // An event sent before HR's window listens could be missed, so the request is created only after
  // this.
  await company.waitForEventStream("hr");
  // Waits from now on, because the message disappears automatically.
  const assignedMessage = hr.getByText(/^(The time off request "Sick leave, \d.+"|A time off request) is assigned to you$/).waitFor();
  await clickButton(employee, "Create");
  await employee.getByText("Surgery").waitFor();
  await employee.getByText("Pending").first().waitFor();

  // The wait began before the request was created. Only its result is collected here.
  await assignedMessage;
  // Not `clickButton`, because the exact name also contains the number of unread notifications.
  await hr.getByRole("button", { name: "Notifications" }).click();
  await hr
    .getByRole("listitem")
    .filter({ hasText: `${firstName} ${lastName}` })
    .getByRole("link")
    .first()
    .click();
  await hr.getByText("Surgery").waitFor();
  await clickButton(hr, "Approve");
  // The employee's window is not reloaded, so the decision has to reach it by itself.
  for (const page of [employee, hr]) await page.getByText("Approved", { exact: true }).waitFor();
  await hr.reload();
  await clickButton(hr, "Reject");
  for (const page of [employee, hr]) await page.getByText("Rejected", { exact: true }).waitFor();
  const { store } = company;
  // The earlier requests were deleted, so this start date belongs to the new request only.
  const request = store.find(leaveRequest, "userId = ? AND startDate = ?", company.user("employee").id, friday)[0]!;
  // The approval subtracts two days, which the rejection returns.
  const booked = store.find(leaveBalanceHistory, "accrualId = ? ORDER BY _row DESC LIMIT 2", request.accrualId!);
  // Newest entry first. If the form showed 8 remaining days, the approval booked -2 and left 8,
  // and the rejection booked +2 and left 10.
  expect(booked.map(({ description, change, balance }) => [description, change, balance])).toEqual([
    ["rejected", 2, remaining + 2],
    ["request", -2, remaining],
  ]);
});

journey("a request for a free day explains why it is not sent", async ({ company }) => {
  // The day after such a Friday is the free Saturday.
  const saturday = addDays(fridayFor(company, "employee"), 1);
  const page = await company.signIn("employee", "/leave/new");
  await selectType(page, "Sick leave");
  await typeDate(page, "Start date", saturday);
  // Only the start date was typed. The end date moved along with it, so the request covers a
  // single free day.
  await page.getByText("Request created for 0 days").waitFor();
  await clickButton(page, "Create");
  await page.getByText("A non-working day has been selected").waitFor();
  await typeDate(page, "End date", addDays(saturday, 2));
  // Saturday to Monday contains one working day, so the request is no longer empty.
  await page.getByText("Request created for 1 day").waitFor();
});

extraJourney("a request and a decision can be repeated after a lost response and without a connection", async ({ company }) => {
  deleteRequests(company, "employee");
  const employee = await company.signIn("employee");
  await enterSickLeave(employee, fridayFor(company, "employee"));
  // The response is lost. Submitting again must not create a second request.
  await employee.route("**/api/leave/request?*", async (route) => {
    // Sends the request to the server, which processes it. The page then gets a network failure
    // instead of the answer.
    await route.fetch();
    await route.abort();
  });
  await clickButton(employee, "Create");
  await employee.getByText("There is no connection").first().waitFor();
  // The second attempt must receive its answer.
  await employee.unroute("**/api/leave/request?*");
  // Starts waiting before the click, so that a message shown only briefly is not missed.
  const createdMessage = employee.getByText(/^The time off request 'Sick leave, \d.+' is successfully created$/).waitFor();
  await clickButton(employee, "Create");
  await createdMessage;
  await employee.getByText("Surgery").waitFor();

  // HR opens the request under the path that the employee's window has reached.
  const hr = await company.signIn("hr", new URL(employee.url()).pathname);
  await hr.getByRole("button", { name: "Approve" }).waitFor();
  await hr.context().setOffline(true);
  await clickButton(hr, "Approve");
  await hr.getByText("There is no connection").first().waitFor();
  // The button has to be available again after the failure, because the decision is repeated with
  // it.
  await hr.getByRole("button", { name: "Approve" }).waitFor();
  await hr.context().setOffline(false);
  await clickButton(hr, "Approve");
  for (const page of [employee, hr]) await page.getByText("Approved", { exact: true }).waitFor();
});

journey("a request that violates rules lists them, and HR can create it anyway", async ({ company }) => {
  const today = new Date().toISOString().slice(0, 10);
  // Monday counts as 0, so the result is a Monday 22 to 28 days ahead. On a Wednesday, 28 - 2 adds
  // 26 days.
  const mondayInFourWeeks = addDays(today, 28 - weekdayOf(today));
  deleteRequests(company, "hr");
  const hr = await company.signIn("hr", "/leave/new");
  await selectType(hr, "Vacation");
  // The end is typed before the start. In the other order, the start would move the end along with
  // it first.
  await typeDate(hr, "End date", addDays(mondayInFourWeeks, 45));
  await typeDate(hr, "Start date", mondayInFourWeeks);
  await clickButton(hr, "Create");
  await hr.getByText("Maximum allowed number of days per request: 14").waitFor();
  await hr.getByRole("button", { name: "Create anyway" }).waitFor();
  // The violated rules disappear when the dates change, and are checked again by the next "Create".
  await typeDate(hr, "End date", addDays(mondayInFourWeeks, 40));
  // Monday plus 40 days is still far above 14, so the rule is violated again. Its disappearance
  // here comes from the changed date alone.
  await hr.getByText("Maximum allowed number of days per request: 14").waitFor({ state: "detached" });
  await clickButton(hr, "Create");
  await clickButton(hr, "Create anyway");
  await hr.getByRole("link", { name: "Go back to requests" }).waitFor();
  await clickButton(hr, "Open menu");
  await hr.getByRole("menuitem", { name: "Cancel" }).click();
  await hr.getByText("Canceled", { exact: true }).waitFor();
});

journey("the draft of a partial request is named after its day", async ({ company }) => {
  const page = await company.signIn("employee", "/leave/new");
  const friday = fridayFor(company, "employee");
  await selectType(page, "Vacation");
  // A partial request has a single date, so the field is now called "Time off date".
  await page.getByLabel("Partial request").click();
  await typeDate(page, "Time off date", friday);
  await clickButton(page, "Save draft");
  await page.goto("/drafts");
  // The one day serves as both start and end, which gives a name such as "2030-05-10 -
  // 2030-05-10".
  await page.getByRole("link", { name: `${friday} - ${friday}` }).waitFor();
});
