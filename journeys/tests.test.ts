/*
 * Plays the life of a test in several browsers at once: building, assigning, answering, reviewing
 * and previewing it. Each journey combines pages with direct access to the store and with API
 * calls that act as a colleague, mostly to change data while a page is open. Because pages react
 * to such changes without a reload, waits for messages start before the action that causes them,
 * and event streams must be connected first. What a page shows is often checked against the stored
 * record at the end.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { location } from "#common/records/location.ts";
import { quiz, quizQuizQuestion, quizResponsible } from "#common/records/quiz.ts";
import { quizQuestion } from "#common/records/quizQuestion.ts";
import { quizAnswer, quizResult } from "#common/records/quizResult.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { makeTest } from "#server/features/quizzes/testing.ts";
import { journey, mainJourney, type Company, type Person } from "./support/journey.ts";
import { watchScripts } from "./support/scripts.ts";
import { clickButton } from "./support/page.ts";

const phone = { width: 390, height: 844 };
/**
 * Joins the names as the pages show them, so the result serves both to search for a person and to
 * recognize messages.
 */
const nameOf = (company: Company, person: Person) => {
  const { firstName, lastName } = company.user(person);
  return `${firstName} ${lastName}`;
};
const waitForHeading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true }).waitFor();

/** Selects an entry in the dialog of a field. */
async function pick(page: Page, option: string) {
  // The dialog of a field can open above another one, as when employees are picked inside "Test
  // assignment". The last dialog is then the one of the field.
  const dialog = page.getByRole("dialog").last();
  await dialog.getByPlaceholder("Search").fill(option);
  // Waits for the filtered list, because the remaining rows move.
  await expect.poll(() => dialog.getByRole("option").count()).toBe(1);
  await dialog.getByText(option, { exact: true }).click();
}

/** Creates a test from the question bank. */
async function buildTest(page: Page, name: string, questions: string[], responsible: string) {
  // Expects the page to show the list of tests, where this link is.
  await page.getByRole("link", { name: "Add test" }).click();
  await page.getByLabel("Name").fill(name);
  // A fraction checks that the grade is not rounded: line by line it must come back as "66.5%"
  // after saving.
  await page.getByLabel("Passing grade (%)").fill("66.5");
  await clickButton(page, "Add responsible");
  await page.getByText("Select employee", { exact: true }).click();
  await pick(page, responsible);
  await clickButton(page, "Select questions");
  const dialog = page.getByRole("dialog", { name: "Select questions" });
  // Each search replaces the previous one, while the questions that were selected before stay
  // selected.
  for (const question of questions) {
    await dialog.getByRole("textbox", { name: "Search test questions" }).fill(question);
    // Waits until the filter has left one row, so that the click does not hit a list that still
    // changes.
    await expect.poll(() => dialog.getByRole("list").last().getByRole("listitem").count()).toBe(1);
    await dialog.getByRole("button", { name: question, exact: true }).click();
  }
  await clickButton(dialog, "Select");
  // Appears because a selected question has a written answer, which a person must judge. So the
  // questions passed in must include such a one.
  await page.getByText("the result must be determined by the responsible employee").waitFor();
  await clickButton(page, "Create");
  await waitForHeading(page, name);
  await page.getByText("66.5%", { exact: true }).waitFor();
}

mainJourney("a test is created and assigned, taken on a phone, and reviewed", async ({ company }) => {
  const name = nameOf(company, "employee");
  const [hr, employee, admin] = await Promise.all([company.signIn("hr", "/tests"), company.signIn("employee"), company.signIn("admin")]);
  // The admin is responsible for the test, and therefore gets the message when it is finished and
  // can verify it below.
  await buildTest(hr, "First month", ["Screen lock", "Slow query"], nameOf(company, "admin"));
  await hr.getByRole("button", { name: "Open menu" }).click();
  await hr.getByRole("menuitem", { name: "Assign test" }).click();
  const dialog = hr.getByRole("dialog", { name: "Test assignment" });
  await dialog.getByRole("button", { name: "Employees", expanded: false }).click();
  await clickButton(dialog, "Select employees");
  await pick(hr, name);
  await clickButton(hr, "Select");
  // Both people must be connected before anything is sent, because their pages are not reloaded
  // before the messages are expected.
  for (const person of ["employee", "admin"] as const) await company.waitForEventStream(person);
  // Starts to wait before the message appears, because it disappears after some seconds.
  const assignedMessage = employee.getByText('You have been assigned a test "First month"').waitFor();
  await clickButton(dialog, "Assign test");
  await clickButton(dialog, "Show links");
  // A locator searches anew at each use, so the same constant later serves to see the row
  // disappear.
  const linkRow = hr.getByRole("row").filter({ hasText: name });
  await linkRow.waitFor();

  await assignedMessage;
  await employee.getByRole("button", { name: /^Notifications/ }).click();
  // The address must be absolute, or the URL constructor below throws. Only its path is used for
  // the visit.
  const link = await employee.getByRole("listitem").filter({ hasText: "First month" }).getByRole("link").first().getAttribute("href");
  // The link also opens on a phone where nobody is signed in.
  const page = await company.visit(new URL(link!).pathname, phone);
  await waitForHeading(page, "First month");
  await clickButton(page, "Start");
  await page.getByText("When do you lock your screen?").waitFor();
  await page.getByLabel("Whenever I leave it").check();
  // An answer that is given offline is sent when the connection returns.
  await page.context().setOffline(true);
  // The page moves on to the second question although the first answer cannot be sent yet.
  await clickButton(page, "Next");
  await page.getByRole("textbox").fill("Measure first");
  // Must precede the reload, which needs the connection to fetch the page.
  await page.context().setOffline(false);
  // Sent and unsent answers survive a reload.
  page.once("dialog", (confirmation) => confirmation.accept());
  // At this point the second answer is only typed, not submitted, so it must come from what the
  // page has kept itself.
  await page.reload();
  await expect.poll(() => page.getByRole("textbox").inputValue()).toBe("Measure first");
  // Listens before "Finish" is clicked, since the message may come before the phone shows its last
  // page.
  const finishedMessage = admin.getByText(`${name} finished the test"First month"`).waitFor();
  await clickButton(page, "Finish");
  await waitForHeading(page, "Thank you!");
  // The link can no longer be used.
  await page.reload();
  // Either the error text or a status element is accepted. Both may be there at once, and a
  // locator that matches two elements would make the wait fail, hence the first.
  await page.getByText("Page not found").or(page.getByRole("status")).first().waitFor();
  // The page of HR drops the link without a reload once the test is finished.
  await linkRow.waitFor({ state: "detached" });

  await finishedMessage;
  await admin.getByRole("button", { name: /^Notifications/ }).click();
  await admin.getByRole("listitem").filter({ hasText: "First month" }).getByRole("link").first().click();
  await admin.getByText("In review").waitFor();
  await clickButton(admin, "Open menu");
  await admin.getByRole("menuitem", { name: "Verify" }).click();
  await admin.getByText("Measure first").waitFor();
  // The test has two questions, but the count is out of 1: only the written answer needs a
  // reviewer.
  await admin.getByText("Checked 0 / 1").waitFor();
  await clickButton(admin, "Correct");
  await admin.getByText("Checked 1 / 1").waitFor();
  await admin.getByRole("textbox", { name: "Comment 2" }).fill("Well said");
  await clickButton(admin, "Save");
  await admin.getByText("Well said").waitFor();
  await admin.getByText("Passed", { exact: true }).waitFor();

  const [test] = company.store.find(quiz, "name = 'First month'");
  // The array must match in length too, so there is exactly one result. One right answer of two
  // would be 50%, under the 66.5% needed, so passing takes both.
  expect(company.store.find(quizResult, "quizId = ?", test!.id)).toMatchObject([{ status: "passed", grade: expect.any(Number) }]);
});

journey("two reviewers who judge an answer differently see which one it is", async ({ company }) => {
  const { store } = company;
  // Takes a written answer from a result that is finished but not yet verified, which the example
  // data must contain.
  const answer = store.find(quizAnswer, "questionType = 'open' AND resultId IN (SELECT id FROM quizResult WHERE status = 'finished')")[0]!;
  // Longer than the screen is wide, which must not move the buttons out of it.
  const questionName = "Which steps do you take when a colleague reports that the database responds slowly?";
  // Must happen before the page opens, because the card is found by this name.
  store.update(quizAnswer, answer.id, { questionName });
  const page = await company.signIn("admin", `/tests/results/${answer.resultId}/verify`, phone);
  const card = page.locator("section").filter({ has: page.getByRole("heading", { name: questionName }) });
  await clickButton(card, "Correct");
  // The colleague decides the opposite while "Correct" is still unsaved on the page.
  await company.api("owner").patch(`/quizzes/results/${answer.resultId}`, { answers: [{ id: answer.id, status: "minus" }] });
  // This first attempt must not overwrite the other decision. It brings up the conflict instead.
  await clickButton(page, "Save");
  await page.getByText(`${questionName}” was changed by somebody else too`).waitFor();
  // Choosing a side only settles the conflict on the page; the second "Save" is what completes the
  // review.
  await clickButton(page, "Theirs");
  await clickButton(page, "Save");
  await page.getByRole("link", { name: "Back to results" }).waitFor();
  // The answer keeps the colleague's "minus", not the "Correct" that was clicked first.
  expect(store.get(quizAnswer, answer.id)!.status).toBe("minus");
});

journey("the draft of a test still names its questions after a reload", async ({ company }) => {
  const page = await company.signIn("hr", "/tests/new");
  await page.getByLabel("Name").fill("Second month");
  await page.getByLabel("Passing grade (%)").fill("50");
  await clickButton(page, "Select questions");
  const dialog = page.getByRole("dialog", { name: "Select questions" });
  await clickButton(dialog, "Slow query");
  await clickButton(dialog, "Select");
  await clickButton(page, "Save draft");
  // The list opens once the draft is saved. Reloading earlier could interrupt the saving.
  await waitForHeading(page, "Tests");
  // Discards what the page holds in memory, so the name of the question has to be found again from
  // the draft.
  await page.reload();
  await page
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  await page.getByRole("link", { name: "Second month" }).click();
  await page.getByText("Slow query", { exact: true }).waitFor();
  await page.getByText("the result must be determined by the responsible employee").waitFor();
});

journey("a question that a colleague adds while the user selects another is kept", async ({ company }) => {
  const { store } = company;
  const colleague = company.api("owner");
  const id = await makeTest(colleague);
  // The new test has a question already. The colleague's change below must refer to it to keep it.
  const [first] = store.find(quizQuizQuestion, "quizId = ?", id);
  const page = await company.signIn("admin", `/tests/${id}/edit`);
  // The colleague's change has to reach the open form by itself, so the connection must exist
  // before the change is made.
  await company.waitForEventStream("admin");
  await clickButton(page, "Select questions");
  const dialog = page.getByRole("dialog", { name: "Select questions" });
  // Selected but not confirmed yet: the dialog stays open while the colleague saves.
  await clickButton(dialog, "Slow query");
  const added = store.find(quizQuestion, "name = 'Event loop'")[0]!;
  // The existing question is named by the id of its link to the test, the new one by its id in the
  // question bank. Ordering 1 puts it second.
  await colleague.patch(`/quizzes/${id}`, { questions: [{ id: first!.id }, { quizQuestionId: added.id, ordering: 1 }] });
  // Makes sure that the form below the dialog has the colleague's question before the selection is
  // confirmed. Otherwise the order of the two changes would be left to chance.
  await page.getByText("Question 2", { exact: true }).waitFor();
  await clickButton(dialog, "Select");
  await clickButton(page, "Save");
  // The numbers prove that nothing was replaced: the original question is 1, the colleague's is 2
  // and the user's own is 3.
  await page.getByRole("heading", { name: "3. Slow query" }).waitFor();
  await page.getByRole("heading", { name: "2. Event loop" }).waitFor();
});

journey("when the time is up, all selected answers count, despite a double click, Back and lost responses", async ({ company }) => {
  const { store } = company;
  const { id: quizId } = store.find(quiz, "name = 'Security, every year'")[0]!;
  const { id: userId } = store.find(user, "email = 'hr@vorkan.test'")[0]!;
  const response = await company
    .api("owner")
    .post("/quizzes/links", { quizId, respondents: [{ entityType: "users", entityIds: [userId] }] });
  // Opens a picture first, to install the clock and record the scripts before the test page loads.
  const page = await company.visit("/favicon.png", phone);
  const expectLittleCode = watchScripts(page);
  // The test page must find the replaced clock when it loads, or its timers would run in real time
  // and the 15 minutes would really pass.
  await page.clock.install();
  await page.goto(new URL(response.body.data[0].link).pathname);
  await clickButton(page, "Start");
  await page.getByText("Time left: 15 min").waitFor();
  await page.clock.runFor(10_000); // Preloading starts after a delay.
  // Checked only after the delay, so that preloaded scripts count towards the limit as well.
  await expectLittleCode();
  const next = page.getByRole("button", { name: "Next", exact: true });
  await page.getByLabel("Report it, and touch nothing in it").check();
  // A double click does not skip the next question.
  await next.dblclick();
  // Had both clicks counted, this would be "3/3".
  await page.getByText("2/3").waitFor();
  expect(await page.getByRole("dialog").count()).toBe(0);

  // Listens before going back. Once somebody listens, the dialog stays open and blocks the page
  // until it is answered.
  const confirmation = page.waitForEvent("dialog");
  // Runs in the page and does not wait for a navigation, which the dismissed dialog prevents.
  await page.evaluate(() => history.back());
  await (await confirmation).dismiss();
  // This answer is selected without "Next", then left by "Back". It must count in the end all the
  // same.
  await page.getByLabel("Whenever I leave it").check();
  await clickButton(page, "Back");
  await page.getByText("1/3").waitFor();
  expect(await page.getByLabel("Report it, and touch nothing in it").isChecked()).toBe(true);

  // Loses two responses, although their requests arrive.
  let lostResponses = 0;
  // The server handles the first two requests, but the page sees them fail and has to repeat them.
  // So the same answers may arrive twice without harm to the result. Later requests pass
  // unchanged.
  await page.route("**/quizzes/external/*", async (route) => {
    if (lostResponses >= 2) return route.continue();
    lostResponses += 1;
    await route.fetch();
    await route.abort();
  });
  // Fifteen steps of 60,000 ms make up the whole time limit of 15 minutes.
  for (let minute = 0; minute < 15; minute += 1) await page.clock.runFor(60_000);
  const timeIsUp = page.getByRole("heading", { name: "Your time is up." });
  // The retries after lost responses also wait for the clock.
  await expect
    .poll(async () => {
      // Each attempt moves the clock by two more seconds, because a retry that waits for a timer
      // would otherwise never start.
      await page.clock.runFor(2000);
      return timeIsUp.count();
    })
    .toBe(1);
  // Two of three questions were answered rightly and the third was never answered: 2 / 3 = 66.67%.
  await page.getByText("You answered 66.67% of the questions correctly").waitFor();
  // Newest first, because the user may have earlier results of this yearly test.
  const results = store.find(quizResult, "quizId = ? AND userId = ? ORDER BY createdAt DESC", quizId, userId);
  // The count of 2 proves that responses really were lost; without it, the journey could pass
  // without testing any retry.
  expect([lostResponses, results[0]]).toMatchObject([2, { status: "failed", grade: 0.6667 }]);
});

journey("the preview of a test restarts when a colleague deletes the current question", async ({ company }) => {
  const { store } = company;
  const { id } = store.find(quiz, "name = 'Security, every year'")[0]!;
  // Descending order puts the last question first, which is the one the preview shows after two
  // answers.
  const last = store.find(quizQuizQuestion, "quizId = ? ORDER BY ordering DESC", id)[0]!;
  const page = await company.signIn("admin", `/tests/${id}/preview`);
  // The progress text is awaited before an option is checked, so that the choice is made in the
  // new question and not in the one before.
  for (const progress of ["1/3", "2/3"]) {
    await page.getByText(progress).waitFor();
    await page.getByRole("radio").first().check();
    await clickButton(page, "Next");
  }
  await page.getByText("3/3").waitFor();
  await company.api("owner").delete(`/quizzes/questions/${last.questionId}`);
  // One of three questions is gone, and the preview starts again at the first of the remaining
  // two.
  await page.getByText("1/2").waitFor();
});

journey("the page of a result links only to a candidate whom the reviewer can read", async ({ company }) => {
  const { store } = company;
  const { id: userId, roleId, locationId } = company.user("employee");
  // Any office but the employee's own, so that reading the candidate takes a further permission.
  const [otherOffice] = store.find(location, "id <> ?", locationId!);
  const candidateId = store.insert(candidate, { firstName: "Ada", lastName: "Byron", formerLocationId: otherOffice!.id });
  const [result] = store.find(quizResult, "candidateId IS NOT NULL AND status = 'passed' LIMIT 1");
  store.update(quizResult, result!.id, { candidateId });
  // Makes the employee responsible for this test, so that the result can be opened while the
  // candidate cannot.
  store.insert(quizResponsible, { quizId: result!.quizId!, userId });

  store.update(role, roleId!, { permissions: ["candidates.information.main.read"] });
  const page = await company.signIn("employee", `/tests/results/${result!.id}`);
  const person = page.getByRole("listitem").filter({ hasText: "Ada Byron" });
  await person.waitFor();
  // The count does not wait, so the row must be there before. The name is shown, but without a
  // link.
  expect(await person.getByRole("link").count()).toBe(0);
  // The second permission covers other offices. Only this changes between the two loads, so it
  // alone explains the link.
  store.update(role, roleId!, { permissions: ["candidates.information.main.read", "candidates.location.other.read"] });
  await page.reload();
  await person.getByRole("link").click();
  await waitForHeading(page, "Ada Byron");
});
