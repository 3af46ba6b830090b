/*
 * Drives the process pages in real browser pages, with up to three people signed in at once, and
 * checks both what the pages show and what the store holds. The journeys prepare their data
 * through API clients and direct store updates, sign in, and then act by accessible roles and
 * visible texts. A change by one person reaches the open pages of others through the server, so
 * the order of steps matters: a page has to be loaded, and sometimes its event stream open, before
 * the change that it must show.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { department } from "#common/records/department.ts";
import { processAssign, processAssignTread, processAssignTreadChecklistOption } from "#common/records/processAssign.ts";
import { role } from "#common/records/role.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { user } from "#common/records/user.ts";
import { startProcess, makeTemplate, stepOf } from "#server/features/processes/testing.ts";
import { makeForm } from "#server/features/surveys/testing.ts";
import { extraJourney, journey, mainJourney } from "./support/journey.ts";

/**
 * `exact` keeps "Assign" from also matching "Assign process". `first()` is needed because a click
 * on a locator with several matches throws an error.
 */
const clickFirstButton = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).first().click();

/** Opens the latest notification. */
async function openNotification(page: Page, title: string) {
  // The pattern is anchored only at its start, so the button is found whatever follows the word in
  // its name.
  await page.getByRole("button", { name: /^Notifications/ }).click();
  await page.getByRole("listitem").filter({ hasText: title }).getByRole("link").first().click();
}

journey("a process is assigned, worked on with a phone, and completed by the head of the department", async ({ company }) => {
  const { store } = company;
  const { id: newcomer, departmentId } = company.user("employee");
  // The head of the department has no permissions for processes.
  store.update(department, departmentId!, { headUserId: company.user("recruiter").id });
  const hrClient = company.api("hr");
  const form = await makeForm(hrClient, {
    name: "How do you like it?",
    fields: [{ fieldType: "text", question: "What is missing?", isRequired: true }],
  });
  // Three options cover three outcomes below: "Lamp" stays checked, "Plant" is checked and
  // unchecked again, and "Keys" is the last to be checked.
  const checklist = { name: "On your desk", options: ["Lamp", "Plant", "Keys"].map((text) => ({ text })) };
  // The two steps with an empty list are completed below by the employee, and the third by the
  // recruiter, whom the update above has made the head of the department.
  const steps = [
    stepOf([], { name: "Look around", type: "checklist", checklist }),
    stepOf([], { name: "Tell us", type: "form", surveyIds: [form] }),
    stepOf(["departmentHead"], { name: "Have lunch together" }),
  ];
  const template = await makeTemplate(hrClient, steps, { name: "Warm welcome", strict: true });

  const [hr, phone, head] = await Promise.all([
    company.signIn("hr", `/processes/${template}`),
    company.signIn("employee", "/dashboard", { width: 390, height: 844 }),
    company.signIn("recruiter"),
  ]);
  await clickFirstButton(hr, "Open menu");
  await hr.getByRole("menuitem", { name: "Assign process" }).click();
  await hr
    .getByRole("dialog")
    .getByRole("button", { name: /^Employee/ })
    .click();
  // More than one dialog can be open here. `last()` takes the one that comes latest in the
  // document.
  await hr.getByRole("dialog").last().getByText("Marko Lysenko").click();
  // The employee's page is not reloaded before its message is expected, so its stream must be open
  // before the process is assigned.
  await company.waitForEventStream("employee");
  // The elements are evaluated in order, so both waits are already running when the button is
  // clicked. A message that is displayed only briefly is therefore not missed.
  await Promise.all([
    hr.getByText("The process 'Warm welcome' is successfully assigned to employee").waitFor(),
    phone.getByText("You have been assigned to the process: Warm welcome").waitFor(),
    clickFirstButton(hr, "Assign"),
  ]);
  const [process] = store.find(processAssign, "name = 'Warm welcome'");
  await hr.goto(`/processes/active/${process!.id}`);

  await phone.goto(`/processes/active/${process!.id}`);
  // Counts how often this checkbox changes.
  await phone.getByRole("checkbox", { name: "Lamp" }).evaluate((box: HTMLInputElement) => {
    let isOn = box.checked;
    // A change of the `checked` property creates no mutation record, so the observer watches the
    // class of the surrounding element instead.
    const frame = box.closest(".MuiCheckbox-root")!;
    new MutationObserver(() => {
      // A class can also change for other reasons, hence the comparison with `isOn`. Without the
      // attribute, `Number(null)` is 0, so the first change writes "1", and a change back and
      // forth would end at "3".
      if (box.checked !== isOn) frame.setAttribute("data-changes", String(Number(frame.getAttribute("data-changes")) + 1));
      isOn = box.checked;
    }).observe(frame, { attributes: true, attributeFilter: ["class"] });
  });
  // Nothing waits for a response between the clicks, so requests can overlap. That is the
  // situation in which an older response could reset a newer choice.
  for (const option of ["Lamp", "Plant", "Keys"]) await phone.getByRole("checkbox", { name: option }).check();
  await phone.getByRole("checkbox", { name: "Plant" }).uncheck();
  await hr.getByRole("checkbox", { name: "Keys", checked: true }).waitFor();
  await clickFirstButton(phone, "Complete");
  // The listener is registered before the click and awaited after it, since the form opens in a
  // new tab whose event could otherwise be missed.
  const openedPage = phone.context().waitForEvent("page");
  await phone.getByRole("button", { name: /How do you like it/ }).click();
  const questions = await openedPage;
  await questions.getByRole("textbox").fill("A coat hook");
  await clickFirstButton(questions, "Submit");
  await expect.poll(() => store.find(surveyResult, "surveyId = ? AND userId = ?", form, newcomer)).toHaveLength(1);
  // The answer was given in another tab. The phone's page must have learned of it before it
  // completes the step.
  await phone.getByRole("button", { name: /How do you like it/ }).waitFor({ state: "hidden" });
  await Promise.all([clickFirstButton(phone, "Complete"), head.getByText("Step: Have lunch together").waitFor()]);
  await openNotification(head, "New process step activated: Responsible");
  await clickFirstButton(head, "Complete");
  await Promise.all([hr, phone, head].map((page) => page.getByText("Finished", { exact: true }).waitFor()));

  // The checkbox has changed only once, so no older response has reverted it.
  expect(await phone.locator("[data-changes]").getAttribute("data-changes")).toBe("1");
  const completed = store.find(processAssignTread, "assignId = ? ORDER BY ordering", process!.id);
  expect(completed.map(({ closedById }) => closedById)).toEqual([newcomer, newcomer, company.user("recruiter").id]);
  const checked = store.find(processAssignTreadChecklistOption, "status = 1 AND text IN ('Lamp', 'Plant', 'Keys')");
  expect(checked.map(({ text }) => text)).toEqual(["Lamp", "Keys"]);
  // In the employee's time zone, the new year has already begun.
  store.update(user, newcomer, { timezone: "Pacific/Kiritimati" });
  // Noon in UTC plus 14 hours is 02:00 on 1 January 2027 in Kiritimati, while the date in UTC is
  // still 31 December. `completed[0]` is the checklist step, because the rows are sorted by
  // `ordering`.
  store.update(processAssignTread, completed[0]!.id, { closedAt: "2026-12-31T12:00:00.000Z" });
  await phone.reload();
  await phone.getByRole("checkbox", { name: "Lamp", checked: true }).waitFor();
  await phone.getByText("1 January 2027", { exact: true }).waitFor();
});

mainJourney("a process that is assigned on an employee's page appears there, and its step is completed", async ({ company }) => {
  const helper = company.user("recruiter").id;
  // "First week" is already assigned, whereas "Second week" exists only as a template, so its link
  // can appear only after the assignment through the page.
  await startProcess(company.api("hr"), helper, [stepOf([])], { name: "First week" });
  await makeTemplate(company.api("hr"), [stepOf([])], { name: "Second week" });
  const page = await company.signIn("hr", `/users/${helper}`);
  await page.getByRole("link", { name: "First week" }).waitFor();
  await clickFirstButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Assign", exact: true }).click();
  await page.getByRole("menuitem", { name: "Assign process" }).click();
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /^Process/ })
    .click();
  await page.getByRole("dialog").last().getByText("Second week", { exact: true }).click();
  await clickFirstButton(page, "Assign");
  await page.getByRole("link", { name: "Second week" }).click();
  await clickFirstButton(page, "Complete");
  await page.getByText("Finished", { exact: true }).waitFor();
});

journey(
  "a responsible employee without access to the list sees why a step is rejected, and can delete the process",
  async ({ company }) => {
    const { store } = company;
    const { id: helper, roleId } = company.user("recruiter");
    // The update replaces the whole list, so the existing permissions are repeated. Only the
    // permission to write is added, not one to read.
    store.update(role, roleId!, { permissions: [...store.get(role, roleId!)!.permissions, "processes.module.write"] });
    const { id, steps } = await startProcess(
      company.api("hr"),
      company.user("employee").id,
      [stepOf([helper], { name: "Order a laptop" }), stepOf([helper], { name: "Set it up" })],
      { name: "New laptop", strict: true },
    );
    const page = await company.signIn("recruiter", `/processes/active/${id}`);
    // The button has to be displayed before the status changes. Otherwise the page could load the
    // changed step and offer nothing to click.
    await page.getByRole("button", { name: "Complete" }).waitFor();
    // Changes the step without an event, so that the page still shows it as active.
    store.update(processAssignTread, steps[0]!, { status: "unset" });
    await clickFirstButton(page, "Complete");
    await page.getByText("this one has not had its turn yet").waitFor();
    // After the rejection, the page also catches up with the changed status, and the button
    // disappears without a reload.
    await page.getByRole("button", { name: "Complete" }).waitFor({ state: "hidden" });

    await clickFirstButton(page, "Open menu");
    await page.getByRole("menuitem", { name: "Delete" }).click();
    await clickFirstButton(page, "Delete");
    await page.getByText("The employee has been successfully removed from the process.").waitFor();
    await page.waitForURL("**/dashboard");
  },
);

extraJourney("the page of a process is replaced when its employee is deleted", async ({ company }) => {
  const employee = { firstName: "Taras", lastName: "Melnyk", email: "taras.melnyk@vorkan.test" };
  const { result: userId } = (await company.api("owner").post("/users/common", employee)).body;
  const { id } = await startProcess(company.api("owner"), userId, [stepOf([])], { name: "First day" });
  const page = await company.signIn("hr", `/processes/active/${id}`);
  // Proves that the process was displayed first, so that the text expected at the end can only
  // result from the deletion.
  await page.getByRole("heading", { level: 1, name: "First day" }).waitFor();
  await company.waitForEventStream("hr");
  await company.api("owner").delete(`/users/common/${userId}`);
  await page.getByText("Page not found").waitFor();
});
