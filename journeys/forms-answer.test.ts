/*
 * Plays the life of a form in browser pages: HR assigns it, someone answers it by link, and the
 * company's store or the open pages then show the result. `addForm` gives every journey the same
 * four required questions, so answers can be addressed by position and label. `addOpenForm` builds
 * on it and adds a reusable link for visitors. Data is prepared through the API as "hr", while the
 * behaviour under test goes through the pages. The pages change asynchronously, so waits for
 * visible texts separate the steps.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { survey, surveysField } from "#common/records/survey.ts";
import { surveysAnswer } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { watchScripts } from "./support/scripts.ts";
import { clickButton } from "./support/page.ts";

const phone = { width: 390, height: 844 };

/** Options appear in descending order of `ordering`. */
const options = (...texts: string[]) => texts.map((text, index) => ({ text, ordering: texts.length - index }));
/** The rows and columns of a grid appear in ascending order. */
const lines = (...labels: string[]) => labels.map((label, index) => ({ label, ordering: index + 1 }));
/**
 * Every question is required, so an untouched form gives four alerts on submit, the number that
 * the first journey expects. A fifth question here would change that count, and would also collide
 * with the `ordering: 4` of the question that is added later on.
 */
const questions = [
  { fieldType: "survey", question: "How was your *first* week?", isRequired: true },
  { fieldType: "radio-group", question: "Who helped you most?", isRequired: true, options: options("My mentor", "The whole team") },
  {
    fieldType: "check-grid",
    question: "What did you use?",
    isRequired: true,
    grid: { rows: lines("Handbook", "Chat"), columns: lines("Daily", "Once") },
  },
  { fieldType: "text", question: "What would you change?", isRequired: true, verify: true },
];

/** Creates a form whose last answer is reviewed by the admin. */
async function addForm(company: Company, name: string, values: object = {}) {
  // The index of a question becomes its `ordering`, so the four questions get 0 to 3. The
  // responsible user is the admin, who therefore receives the request to verify the last answer.
  const form = {
    name,
    type: "survey",
    description: "Five minutes, **no** grades",
    scale: { type: "mood", payload: { checked: [0, 2, 4] } },
    responsible: company.user("admin").id,
    fields: questions.map((question, ordering) => ({ ...question, ordering })),
  };
  // `values` is spread last and so replaces the defaults, such as the description in
  // `addOpenForm`. The returned id is used in paths and for the link request.
  const { body } = await company.api("hr").post("/surveys/common", { ...form, ...values });
  return body.result as string;
}

/** Selects an entry in the dialog of a field. */
async function pick(page: Page, option: string) {
  // The selection dialog opens above the dialog that contains the field, so both can exist at once
  // and the last one is meant.
  const dialog = page.getByRole("dialog").last();
  await dialog.getByPlaceholder("Search").fill(option);
  // The exact match keeps other entries that merely contain the searched text from being clicked.
  await dialog.getByText(option, { exact: true }).click();
}

// Four windows take part: HR, the employee and the admin are signed in, and the respondent opens
// the employee's link in a separate page without an account.
mainJourney("a form is assigned, answered on a phone without an account, and sent to its reviewer", async ({ company }) => {
  const id = await addForm(company, "First days");
  const { firstName, lastName } = company.user("employee");
  const name = `${firstName} ${lastName}`;
  const [hr, employee, admin] = await Promise.all([
    company.signIn("hr", `/forms/${id}/assign`),
    company.signIn("employee"),
    company.signIn("admin"),
  ]);
  // The empty list shows that the row found later comes from this assignment.
  await hr.getByText("No data").waitFor();
  await hr.getByRole("link", { name: "Back to First days form" }).click();
  await hr.getByRole("button", { name: "Open menu" }).click();
  await hr.getByRole("menuitem", { name: "Assign form" }).click();
  const dialog = hr.getByRole("dialog", { name: "Form assignment" });
  await clickButton(dialog, "Assign form");
  // Submitting without a respondent must show the error and keep the dialog open. The error has to
  // vanish as soon as somebody is selected, before the next submit.
  await dialog.getByText("Respondents must have at least 1 respondent").waitFor();
  await dialog.getByRole("button", { name: "Employees", expanded: false }).click();
  await clickButton(dialog, "Select employees");
  await pick(hr, name);
  await clickButton(hr, "Select");
  await dialog.getByText("Respondents must have at least 1 respondent").waitFor({ state: "detached" });
  // The messages reach the open windows through their event streams. Without this wait, the
  // assignment could happen before a window is connected, and its message would never appear.
  for (const person of ["employee", "admin"] as const) await company.waitForEventStream(person);
  // Messages disappear automatically, so each window waits for its own in advance.
  const assignedMessage = employee.getByText("You have been assigned to the form 'First days'").waitFor();
  await clickButton(dialog, "Assign form");
  await clickButton(dialog, "Show links");
  const row = hr.getByRole("row").filter({ hasText: name });
  await row.waitFor();

  await assignedMessage;
  await employee.getByRole("button", { name: "Notifications" }).click();
  // The address is read instead of clicked, because a click would open the form in the employee's
  // own session.
  const link = await employee.getByRole("listitem").filter({ hasText: "First days" }).getByRole("link").first().getAttribute("href");

  // `new URL` without a base needs an absolute link. Only its path is passed on, so the host in
  // the link does not matter.
  const page = await company.visit(new URL(link!).pathname, phone);
  await page.getByRole("heading", { name: "First days", exact: true }).waitFor();
  await clickButton(page, "Submit");
  const errors = page.getByRole("alert");
  // One alert for each of the four required questions. Polling is needed because `count` itself
  // does not wait for rendering.
  await expect.poll(() => errors.count()).toBe(4);
  // Index 2 is the third radio of the page and still belongs to the mood scale, because that
  // question comes before the radio group.
  await page.getByRole("radio").nth(2).press("Space");
  await page.getByLabel("My mentor").check();
  await page.getByLabel("Handbook: Daily").check();
  // A second mark in the same row is allowed, but it does not count for the other row. The grid
  // error therefore stays until "Chat" has a mark too.
  await page.getByLabel("Handbook: Once").check();
  await page.getByRole("textbox").fill("More tea");
  await page.getByText("You must select the lest one item in each row").waitFor();
  await page.getByLabel("Chat: Once").check();
  await expect.poll(() => errors.count()).toBe(0);

  // The submit has to fail without losing the input, so the text is compared after the connection
  // is back and before the second attempt.
  await page.context().setOffline(true);
  await clickButton(page, "Submit");
  await page.getByText("Your answers are still here").waitFor();
  await page.context().setOffline(false);
  expect(await page.getByRole("textbox").inputValue()).toBe("More tea");
  // The answer to the question with `verify` triggers this message, so the wait has to begin
  // before the submit that succeeds.
  const reviewMessage = admin.getByText("You need verify form 'First days'").waitFor();
  await clickButton(page, "Submit");
  await page.getByRole("heading", { name: "Thank you!" }).waitFor();
  // The link accepts only one response.
  await page.reload();
  await page.getByText("Page not found").waitFor();

  await reviewMessage;
  // HR's window was not reloaded, so the answered assignment has to leave the open list by itself.
  await row.waitFor({ state: "detached" });
});

/** Creates a public form and returns its URL. */
async function addOpenForm(company: Company, name: string) {
  // The link in this description doubles as a signal: once it is visible, the formatted texts have
  // been rendered.
  const id = await addForm(company, name, { description: "With a [link](https://vorkan.test)" });
  await company.api("hr").post("/surveys/common/links", { surveyId: id, reusableLink: true });
  // The token exists only after the request above, so the order of the two lines matters. The path
  // then has the form `/qna-form/` plus the token.
  return `/qna-form/${company.store.find(token, "surveyId = ?", id)[0]!.token}`;
}

journey("visitors load no code of staff pages for a form", async ({ company }) => {
  // Starts with an image, so that the scripts of the first page are counted too.
  const page = await company.visit("/favicon.png", phone);
  // Counting has to start before the form is opened, and the returned function checks the result
  // at the end, after preloading had its chance.
  const expectLittleCode = watchScripts(page);
  // The clock is replaced before the navigation, so the timers of the form's page run on it and
  // ten seconds can pass without real waiting.
  await page.clock.install();
  await page.goto(await addOpenForm(company, "Open to all"));
  await page.getByRole("link", { name: "link" }).waitFor();
  await page.clock.runFor(10_000); // Preloading starts after a delay.
  await page.getByRole("button", { name: /Change theme/ }).waitFor();
  await expectLittleCode();
});

journey("a form can be answered with an expired session", async ({ company }) => {
  // An image gives access to the client's storage without starting the client.
  const page = await company.signIn("employee", "/favicon.png");
  await page.evaluate(() => {
    const state = JSON.parse(localStorage.state!);
    // Replaces each entry of `auth` whose name contains "token" in any case, and leaves the others
    // alone, so the client still starts with a stored session.
    for (const name of Object.keys(state.auth)) if (/token/i.test(name)) state.auth[name] = "expired";
    localStorage.state = JSON.stringify(state);
  });
  await page.goto(await addOpenForm(company, "After the holidays"));
  // The fields move when the formatted texts are rendered.
  await page.getByRole("link", { name: "link", exact: true }).waitFor();
  await page.getByRole("radio").first().press("Space");
  await page.getByLabel("The whole team").check();
  // One mark in each row is the least that the required grid accepts.
  for (const row of ["Handbook", "Chat"]) await page.getByLabel(`${row}: Daily`).check();
  await page.getByRole("textbox").fill("Nothing");
  await clickButton(page, "Submit");
  await page.getByRole("heading", { name: "Thank you!" }).waitFor();
});

journey("answers survive a reload and a change of the questions", async ({ company }) => {
  const url = await addOpenForm(company, "In the making");
  const page = await company.visit(url, phone);
  await page.getByRole("radio").first().press("Space");
  await page.getByLabel("The whole team").check();
  for (const row of ["Handbook", "Chat"]) await page.getByLabel(`${row}: Daily`).check();
  await page.getByRole("textbox").fill("A longer answer");
  // The browser asks for confirmation before it leaves the page.
  const confirmation = page.waitForEvent("dialog");
  // The timer lets `evaluate` return before the reload begins. A direct call could leave it
  // hanging behind the confirmation or break it off by the navigation.
  await page.evaluate(() => void setTimeout(() => location.reload()));
  // The wait for the load starts before the confirmation is accepted, as the event could otherwise
  // pass unnoticed.
  const reload = page.waitForEvent("load");
  await (await confirmation).accept();
  await reload;
  await expect.poll(() => page.getByRole("textbox").inputValue()).toBe("A longer answer");

  const hr = company.api("hr");
  const { id } = company.store.find(survey, "name = 'In the making'")[0]!;
  const fields = company.store.find(surveysField, "surveyId = ? ORDER BY ordering", id);
  // The stored questions have the orderings 0 to 3, so 4 puts the new one at the end.
  const added = { fieldType: "text", question: "And what else?", isRequired: true, ordering: 4 };
  // The stored fields are sent along with the new one. The visitor's page still shows the four old
  // questions, so its next submit belongs to an outdated form.
  await hr.patch(`/surveys/common/${id}`, { fields: [...fields, added] });
  await clickButton(page, "Submit");
  await page.getByText("And what else?").waitFor();
  await page.getByText("Your answers are still here").waitFor();
  // The added question comes last, so its text box is the last one. The first still holds the
  // longer answer.
  await page.getByRole("textbox").last().fill("One more answer");
  await clickButton(page, "Submit");
  await page.getByRole("heading", { name: "Thank you!" }).waitFor();
  // The query has no order, so the texts are sorted before the comparison. Finding both proves
  // that the restored answer and the new one were saved.
  const texts = company.store.find(surveysAnswer, "fieldType = 'text' AND text IN ('A longer answer', 'One more answer')");
  expect(texts.map(({ text }) => text).sort()).toEqual(["A longer answer", "One more answer"]);
});

journey("a form is assigned on an employee's page, where its link can be copied and deleted", async ({ company }) => {
  await addForm(company, "About the canteen");
  const { id } = company.user("recruiter");
  const page = await company.signIn("hr", `/users/${id}`);
  // Both the button that copies the link and the `readText` call below depend on these
  // permissions.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.getByRole("button", { name: "Open menu", exact: true }).click();
  await page.getByRole("menuitem", { name: "Assign", exact: true }).click();
  await page.getByRole("menuitem", { name: "Assign form" }).click();
  const dialog = page.getByRole("dialog", { name: "Form assignment" });
  await clickButton(dialog, "Assign form");
  await dialog.getByText("Form is required field").waitFor();
  // The name matches as a substring in any case, so "Assign form" matches as well. The first match
  // is the field.
  await dialog.getByRole("button", { name: "Form", exact: false }).first().click();
  await pick(page, "About the canteen");
  await clickButton(dialog, "Assign form");
  await clickButton(dialog, "Copy link");
  await page.getByText("Form link copied").waitFor();
  const link = await page.evaluate(() => navigator.clipboard.readText());
  // The token is the last segment of the link, so `/qna-form/abc` gives `abc`. One match with this
  // user's id shows that the link belongs to the person whose page was open.
  expect(company.store.find(token, "userId = ? AND token = ?", id, link.split("/").at(-1)!)).toHaveLength(1);

  await clickButton(dialog, "Show link");
  // Colleagues see the form, but not the link, with which they could answer for the other person.
  const reader = await company.signIn("employee", `/users/${id}/assign`);
  const readerRow = reader.getByRole("row").filter({ hasText: "About the canteen" });
  await readerRow.waitFor();
  // `count` does not wait, so a zero means something only because the row has appeared before.
  expect(await readerRow.getByRole("button").count()).toBe(0);
  const row = page.getByRole("row").filter({ hasText: "About the canteen" });
  await row.getByRole("button").last().click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await clickButton(page, "Delete");
  await row.waitFor({ state: "detached" });
  // The copied link has to stop working together with the deleted assignment.
  await page.goto(new URL(link).pathname);
  await page.getByText("Page not found").waitFor();
});
