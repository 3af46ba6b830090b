import type { Page } from "playwright-core";
import { expect } from "vitest";
import { addDays, weekdayOf } from "#common/calendarDays.ts";
import { countLeaveDays } from "#common/leaveDays.ts";
import { leaveAccrualsHistory } from "#common/records/leaveAccrual.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { workScheduleOf } from "#server/features/leave/requests/checkRequest.ts";
import { journey, type Company, type Person } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/** Returns a Friday followed by a free weekend and a working Monday. */
function fridayFor(company: Company, person: Person): string {
  const work = workScheduleOf(company.store, company.user(person));
  const friday = 4;
  const isSuitable = (day: string) => weekdayOf(day) === friday && countLeaveDays({ from: day, to: addDays(day, 3), ...work }) === 2;
  let day = addDays(new Date().toISOString().slice(0, 10), 7);
  while (!isSuitable(day)) day = addDays(day, 1);
  return day;
}

/** Deletes the demo's requests, because the same days cannot be requested twice. */
function deleteRequests(company: Company, person: Person) {
  const { store } = company;
  for (const { id } of store.find(leaveRequest, "userId = ?", company.user(person).id)) store.remove(leaveRequest, id);
}

async function typeDate(page: Page, label: string, day: string) {
  const [year = "", month = "", date = ""] = day.split("-");
  await page.getByRole("group", { name: label }).getByRole("spinbutton").first().click();
  await page.keyboard.type(`${date}${month}${year}`);
  await page.keyboard.press("Tab");
}

async function selectType(page: Page, type: string) {
  await page.getByText("Select type", { exact: true }).click();
  await page.getByRole("dialog").getByText(type, { exact: true }).click();
}

journey("an employee requests Friday to Monday, and all windows show the decision", async ({ company }) => {
  const { id: userId, firstName, lastName } = company.user("employee");
  deleteRequests(company, "employee");
  const friday = fridayFor(company, "employee");
  const [employee, hr] = await Promise.all([company.signIn("employee"), company.signIn("hr")]);
  await clickButton(employee, "Time off request");
  await selectType(employee, "Sick leave");
  await typeDate(employee, "Start date", friday);
  // The end date has moved with the start date, so that it is not earlier.
  await employee.getByText("Request created for 1 day").waitFor();
  expect(await employee.getByText("Start date must be less then end date").count()).toBe(0);
  await typeDate(employee, "End date", addDays(friday, 3));
  await employee.getByText("Request created for 2 days").waitFor();
  const remaining = (await employee.getByText(/^Remaining \d+ days?$/).textContent())!.match(/\d+/)![0];
  await employee.getByRole("textbox", { name: "Notes" }).fill("Surgery");
  await company.waitForEventStream("hr");
  // Waits from now on, because the message disappears automatically.
  const assignedMessage = hr.getByText(/^The time off request "Sick leave, \d.+" is assigned to you$/).waitFor();
  // The response is lost. Submitting again must not create a second request.
  await employee.route("**/api/leave/request?*", async (route) => {
    await route.fetch();
    await route.abort();
  });
  await clickButton(employee, "Create");
  await employee.getByText("There is no connection").first().waitFor();
  await employee.unroute("**/api/leave/request?*");
  const createdMessage = employee.getByText(/^The time off request 'Sick leave, \d.+' is successfully created$/).waitFor();
  await clickButton(employee, "Create");
  await createdMessage;
  await employee.getByText("Surgery").waitFor();
  await employee.getByText("Pending").first().waitFor();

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
  const tab = await hr.context().newPage();
  await tab.goto(hr.url());
  await tab.getByRole("button", { name: "Approve" }).waitFor();

  // A decision that could not be sent can be repeated.
  await hr.context().setOffline(true);
  await clickButton(hr, "Approve");
  await hr.getByText("There is no connection").first().waitFor();
  await hr.getByRole("button", { name: "Approve" }).waitFor();
  await hr.context().setOffline(false);
  await clickButton(hr, "Approve");
  for (const page of [employee, hr, tab]) await page.getByText("Approved", { exact: true }).waitFor();

  await clickButton(tab, "Reject");
  for (const page of [employee, hr, tab]) await page.getByText("Rejected", { exact: true }).waitFor();
  const { store } = company;
  const request = store.find(leaveRequest, "userId = ? AND startDate = ?", userId, friday)[0]!;
  // The approval subtracts two days, which the rejection returns.
  const booked = store.find(leaveAccrualsHistory, "accrualId = ? ORDER BY _row DESC LIMIT 2", request.accrualId!);
  expect(booked.map(({ description, change, balance }) => [description, change, balance])).toEqual([
    ["rejected", 2, Number(remaining) + 2],
    ["request", -2, Number(remaining)],
  ]);
});

journey("a request that violates rules lists them, and HR can create it anyway", async ({ company }) => {
  const today = new Date().toISOString().slice(0, 10);
  const mondayInFourWeeks = addDays(today, 28 - weekdayOf(today));
  deleteRequests(company, "hr");
  const hr = await company.signIn("hr", "/leave/new");
  await selectType(hr, "Vacation");
  await typeDate(hr, "End date", addDays(mondayInFourWeeks, 45));
  await typeDate(hr, "Start date", mondayInFourWeeks);
  await clickButton(hr, "Create");
  await hr.getByText("Maximum allowed number of days per request: 14").waitFor();
  await hr.getByRole("button", { name: "Create anyway" }).waitFor();
  // The violated rules disappear when the dates change, and are checked again by the next "Create".
  await typeDate(hr, "End date", addDays(mondayInFourWeeks, 40));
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
  await page.getByLabel("Partial request").click();
  await typeDate(page, "Time off date", friday);
  await clickButton(page, "Save draft");
  await page.goto("/drafts");
  await page.getByRole("link", { name: `${friday} - ${friday}` }).waitFor();
});
