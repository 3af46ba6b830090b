/*
 * Follows candidates through their hirings on the pages of a recruiter or admin, and compares the
 * result with the store. `addApplicant` creates the candidate through the API and returns
 * `hirings`, which sums up the stored state, and `apply`, which starts a further hiring.
 * `openSteps` and `selectCommand` operate the pages, mostly by keyboard. Several journeys let the
 * admin change the same hiring through the API while a dialog is open, to see that the dialog
 * follows. Changed permissions and inserted automations are put back at the end of a journey.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { Id } from "#common/api.ts";
import { automation, automationArchivation } from "#common/records/automation.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { role } from "#common/records/role.ts";
import { step as stepRecord } from "#common/records/step.ts";
import { quiz, quizQuizQuestion } from "#common/records/quiz.ts";
import { quizQuestion } from "#common/records/quizQuestion.ts";
import { survey } from "#common/records/survey.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { dayOf } from "#server/engine/calendar.ts";
import { setSetting } from "#server/engine/settings.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { waitForTitle } from "./support/page.ts";

/** Creates a candidate at the first step of these vacancies. */
async function addApplicant(company: Company, lastName: string, ...vacancies: string[]) {
  const recruiter = company.api("recruiter");
  // The last name also becomes part of the e-mail address, which keeps candidates with different
  // last names apart.
  const id = (await recruiter.post("/candidates/common", { firstName: "Нестор", lastName, email: `${lastName}@ship.test` })).body
    .result as Id;
  async function apply(name: string) {
    // The vacancy has to exist under this exact name. Otherwise `opening` is undefined and the
    // next line throws.
    const [opening] = company.store.find(vacancy, "name = ?", name);
    // The lowest `ordering` is the first step, which the pages show as "New application".
    const [first] = company.store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", opening!.id);
    await recruiter.post("/candidates/vacancies", { candidateId: id, vacancyId: opening!.id, steps: [{ stepId: first!.stepId }] });
  }
  // The requests run one after another, so the hirings are created in the order of the arguments.
  for (const name of vacancies) await apply(name);
  /** Returns all hirings of the candidate, such as "QA engineer: archived rejected". */
  const hirings = () =>
    company.store
      .find(candidateHiring, "candidateId = ?", id)
      .map(({ vacancyId, status, closedStatus }) => `${company.store.get(vacancy, vacancyId!)!.name}: ${status} ${closedStatus}`);
  return { id, name: `Нестор ${lastName}`, apply, hirings };
}

/** Selects a command in the menu of the page or of a card. */
async function selectCommand(page: Page, command: string, container = page.locator("body")) {
  // With the default container, the first menu button of the page is used. A card or dialog has to
  // be passed if its own menu is meant.
  await container.getByRole("button", { name: "Open menu" }).first().press("Enter");
  // The item is searched in the whole page and not in the container, so it is found wherever the
  // menu is rendered.
  await page.getByRole("menuitem", { name: command, exact: true }).press("Enter");
}

// The dialog is opened for one hiring, and the data changes twice before it is submitted: a
// colleague moves that hiring, and a second one begins.
mainJourney("archiving a candidate ends each hiring, and archives those that have started meanwhile", async ({ company }) => {
  const { id, name, apply, hirings } = await addApplicant(company, "Sailor", "Backend engineer");
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  await selectCommand(page, "Archive");
  const dialog = page.getByRole("dialog");
  // The name of the box contains the current step, so finding it also checks which step the dialog
  // considers active.
  await dialog.getByRole("combobox", { name: "Active step status: New application" }).press("Enter");
  await page.getByRole("option", { name: "Step rejected" }).press("Enter");
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  // A status alone is not enough: ending a hiring this way requires a final step too.
  await dialog.getByText("Step is required field").waitFor();
  await dialog.getByRole("button", { name: "Final step of hiring" }).press("Enter");
  await page.getByRole("dialog").last().getByText("Rejected", { exact: true }).click();
  // A colleague moves the candidate to the next step.
  const [hiring] = company.store.find(candidateHiring, "candidateId = ?", id);
  // Skips the first step and takes the second, which the dialog shows as "CV review".
  const [, next] = company.store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", hiring!.vacancyId);
  await company.api("admin").patch(`/candidates/vacancies/${hiring!.id}`, { steps: [{ stepId: next!.stepId, status: "pending" }] });
  // The open dialog has to follow the move. The status is selected again for the new step, while
  // the final step selected earlier still applies.
  await dialog.getByRole("combobox", { name: "Active step status: CV review" }).press("Enter");
  await page.getByRole("option", { name: "Step rejected" }).press("Enter");
  // This hiring starts after the dialog was filled in, so no result was selected for it.
  await apply("QA engineer");
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  await dialog.waitFor({ state: "detached" });
  await page.getByText("Archived vacancies").waitFor();
  // The first hiring gets the selected result. The second is archived as well, but its closed
  // status stays null.
  expect(hirings()).toEqual(["Backend engineer: archived rejected", "QA engineer: archived null"]);

  await selectCommand(page, "Activate");
  await page.getByText("Active", { exact: true }).waitFor();
  // The first wait covers the open page, the second one what has been saved.
  await page.reload();
  await page.getByText("Active", { exact: true }).waitFor();
});

journey("a hiring is archived, activated and deleted from its menu", async ({ company }) => {
  const { id, name, hirings } = await addApplicant(company, "Pilot", "Backend engineer");
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  // The locator is evaluated anew at each use, so it still finds the hiring after it has moved
  // between the active and the archived list.
  const hiring = page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: "Backend engineer" }) });
  await selectCommand(page, "Archive hiring", hiring);
  await page.getByRole("heading", { name: "Archived vacancies" }).waitFor();
  // Archiving from the menu asks for no result, so the closed status is null.
  expect(hirings()).toEqual(["Backend engineer: archived null"]);
  // The focus follows the hiring to its new position.
  await hiring.locator(":focus").waitFor();
  await selectCommand(page, "Active hiring", hiring);
  await page.getByRole("heading", { name: "Vacancies", exact: true }).waitFor();
  await hiring.locator(":focus").waitFor();
  await selectCommand(page, "Delete hiring", hiring);
  await page.getByRole("button", { name: "Delete" }).press("Enter");
  // Only the hiring is deleted here, and its entry has to disappear without a reload.
  await hiring.waitFor({ state: "detached" });
  expect(hirings()).toEqual([]);
});

journey("a candidate becomes an employee, and their pages link to each other", async ({ company }) => {
  const { id, name } = await addApplicant(company, "Newcomer", "Backend engineer");
  const page = await company.signIn("admin", `/candidates/${id}`);
  await waitForTitle(page, name);
  await selectCommand(page, "Create employee");
  await page.getByRole("dialog").getByRole("button", { name: "Submit" }).click();
  await waitForTitle(page, "Add Employee");
  // The form for the employee takes over the candidate's data after it has opened, so the value is
  // polled.
  await expect.poll(() => page.getByLabel("Last name").inputValue()).toBe("Newcomer");
  // Deleting the draft keeps the fields that the company has added.
  const customFields = page.getByRole("heading", { name: "Gifts and events" });
  await customFields.waitFor();
  const deleteDraft = page.getByRole("button", { name: /Click to delete the draft/ });
  await deleteDraft.click();
  // The button exists only as long as there is a draft, so its disappearance marks the end of the
  // deletion.
  await deleteDraft.waitFor({ state: "detached" });
  await customFields.waitFor();
  await page.getByRole("button", { name: "Create", exact: true }).press("Enter");
  // Nothing is typed after the draft is deleted, so this title shows that the names taken from the
  // candidate were kept.
  await waitForTitle(page, name);
  await page.reload();
  // The text of the link combines the candidate's name with the vacancy, here "Backend engineer".
  await page.getByRole("link", { name: `${name} Backend engineer` }).press("Enter");
  await page.waitForURL(`**/candidates/${id}`);
  await page.reload();
  await page.getByText("Associated employee").waitFor();
  await page.getByRole("button", { name: "Open menu" }).first().press("Enter");
  // The menu has to be open before the count below, or a missing command would prove nothing.
  await page.getByRole("menuitem", { name: "Archive" }).waitFor();
  expect(await page.getByRole("menuitem", { name: "Create employee" }).count()).toBe(0);
});

journey("a candidate who is deleted in a dialog above the board disappears from it", async ({ company }) => {
  const { id, name } = await addApplicant(company, "Ghost", "Backend engineer");
  const [opening] = company.store.find(vacancy, "name = 'Backend engineer'");
  const page = await company.signIn("recruiter", `/kanban/${opening!.id}`);
  const card = page.getByRole("article").filter({ hasText: name });
  await card.getByRole("button", { name, exact: true }).press("Enter");
  // Opening the card puts the candidate's id at the end of the address, while the board remains
  // underneath.
  await page.waitForURL(`**/${id}`);
  // The dialog is passed as the container, since the first menu button of the page could belong to
  // the board.
  await selectCommand(page, "Delete", page.getByRole("dialog"));
  await page.getByRole("button", { name: "Delete" }).press("Enter");
  // After the deletion, the address has to return to the board, where the card must vanish without
  // a reload.
  await page.waitForURL(`**/kanban/${opening!.id}`);
  await card.waitFor({ state: "detached" });
});

journey("a candidate's page stays open if the service rejects their deletion", async ({ company }) => {
  // No vacancy is given, so this candidate has no hirings.
  const { id, name } = await addApplicant(company, "Stayer");
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  // The open page still offers the command after the permission was removed.
  const { store } = company;
  const { roleId } = store.get(user, company.api("recruiter").id)!;
  const { permissions } = store.get(role, roleId!)!;
  // `filter` creates a new array, so `permissions` keeps the full list for the last line. The
  // change goes directly into the store and not through the service.
  store.update(role, roleId!, { permissions: permissions.filter((key) => key !== "candidates.archive.delete") });
  await selectCommand(page, "Delete");
  await page.getByRole("button", { name: "Delete" }).press("Enter");
  // The alert has to appear, and the title after it shows that the page did not leave the
  // candidate.
  await page.getByRole("alert").waitFor();
  await waitForTitle(page, name);
  // Restores the role, as it would otherwise lack the permission for as long as this store is
  // used.
  store.update(role, roleId!, { permissions });
});

/** Opens the steps of a candidate's only hiring. */
async function openSteps(page: Page) {
  // The pattern has to match a single button. With several collapsed hirings, the press would fail
  // as ambiguous.
  await page.getByRole("button", { name: /: Expand more$/ }).press("Enter");
  return {
    current: page.locator("[aria-current=step]"),
    /** Expands a step and presses its buttons one after another. */
    async pressButtons(step: string, ...names: string[]) {
      const header = page.getByRole("button", { name: step });
      // The header toggles the step, so pressing it while the step is open would hide the buttons
      // that are needed next.
      if ((await header.getAttribute("aria-expanded")) === "false") await header.press("Enter");
      // A button is enabled when the previous move has been saved.
      for (const name of names) await page.getByRole("button", { name, exact: true }).and(page.locator(":enabled")).press("Enter");
    },
  };
}

journey("a candidate moves along the steps to a final one and back, and all pages show the same history", async ({ company }) => {
  const { id, name, hirings } = await addApplicant(company, "Climber", "Backend engineer");
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  const steps = await openSteps(page);
  // The click goes close to the corner of the button, and the mouse stays there. The next button
  // takes that place, so the second click can hit it without moving the mouse.
  await page.getByRole("button", { name: "Accept", exact: true }).click({ position: { x: 9, y: 9 } });
  await page.getByRole("button", { name: "Reset step" }).and(page.locator(":enabled")).waitFor();
  // "Reset step" is now at the same position, but ignores the second click of a double click.
  await page.mouse.down({ clickCount: 2 });
  // A click count of 2 marks these events as the second half of a double click. A reset here would
  // undo the accepted step.
  await page.mouse.up({ clickCount: 2 });
  // "Accept" completes a step but does not enter the next one, which has to be activated
  // separately.
  await steps.pressButtons("CV review", "Activate step", "Accept");
  await steps.pressButtons("Hired", "Successful");
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox").fill("Begins in **May**");
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  await dialog.waitFor({ state: "detached" });
  await steps.current.getByText("Hired").waitFor();
  // Reaching a final step sets the closed status but does not archive the hiring, hence "active
  // successful".
  expect(hirings()).toEqual(["Backend engineer: active successful"]);

  // After its final step is reset, the hiring continues at the previous one.
  await page.reload();
  // The reload discards the expanded state, so the steps are opened again. The locators in `steps`
  // search the page at each use and remain valid.
  await (await openSteps(page)).pressButtons("Hired", "Reset step");
  await steps.current.getByText("CV review").waitFor();
  // The first check covers the page after the reset, and the one after this reload covers the
  // saved step.
  await page.reload();
  await openSteps(page);
  await steps.current.getByText("CV review").waitFor();

  await selectCommand(
    page,
    "Hiring history",
    page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: "Backend engineer" }) }),
  );
  // The duration depends on how long the journey has taken, so the pattern accepts any number of
  // minutes and both "minute" and "minutes".
  await dialog.getByText(/^In hiring process \(\d+ minutes?\)$/).waitFor();
  await dialog.getByRole("button", { name: "Hired" }).click();
  // The history keeps the completion although it was reset, so both events have to be listed.
  for (const event of ["Hiring completion date", "Reset date"]) await dialog.getByRole("img", { name: event }).waitFor();
  // The note was entered as "Begins in **May**" and is shown formatted, without the asterisks.
  await dialog.getByText("Begins in May").waitFor();
  await page.keyboard.press("Escape");
  await dialog.waitFor({ state: "detached" });
  await selectCommand(page, "History");
  await waitForTitle(page, `History of ${name}`);
  // Index 1 is the second match. Waiting for it ensures that the history has loaded, so the count
  // below can rule out a third.
  await page.getByText("Hired").nth(1).waitFor();
  expect(await page.getByText("Hired").count()).toBe(2);
});

// Covers two kinds of failure: the service refuses the input, and later the request does not get
// through at all.
journey("a failed save keeps the current step and the input", async ({ company }) => {
  const { id, name } = await addApplicant(company, "Writer", "Backend engineer");
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  const steps = await openSteps(page);
  await steps.pressButtons("New application", "Reject");
  const dialog = page.getByRole("dialog");
  const reason = dialog.getByRole("textbox");
  // The phrase has 12 characters including its last space, so 500 repetitions give 6000, more than
  // is accepted for a reason.
  const tooLong = "Late again. ".repeat(500);
  await reason.fill(tooLong);
  await dialog.getByRole("button", { name: "Confirm" }).press("Enter");
  await page.getByText("Validation error").waitFor();
  // The dialog must stay open with the complete text, so that the user can shorten it.
  expect(await reason.inputValue()).toBe(tooLong);
  await reason.fill("Late");
  await dialog.getByRole("button", { name: "Confirm" }).press("Enter");
  await dialog.waitFor({ state: "detached" });
  await steps.pressButtons("New application", "Comment");
  // Opening the comment again shows that the second, short reason was saved.
  await dialog.getByText("Late", { exact: true }).waitFor();
  await page.keyboard.press("Escape");
  await dialog.waitFor({ state: "detached" });

  // The asterisk stands for the id of the hiring, so requests that change an existing hiring are
  // caught.
  const moveUrl = "**/api/candidates/vacancies/*";
  await page.route(moveUrl, (route) => route.abort("internetdisconnected"));
  await steps.pressButtons("New application", "Reset step");
  await page.getByText("There is no connection.").waitFor();
  // The step must still appear as rejected. A page that showed the reset before it was saved, and
  // did not take it back, would fail here.
  await steps.current.getByRole("img", { name: "Rejected" }).waitFor();
  await page.unroute(moveUrl);
  // `pressButtons` waits for an enabled button, so this also shows that the failed request did not
  // leave it locked.
  await steps.pressButtons("New application", "Reset step");
  await steps.current.getByRole("img", { name: "In progress" }).waitFor();
});

// The admin's changes arrive while the recruiter has unsaved input, first in the note and later in
// the dialog that finishes the hiring.
journey("open dialogs show a colleague's note, and the step to which the candidate was moved", async ({ company }) => {
  const { id, name, hirings } = await addApplicant(company, "Rower", "Backend engineer");
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  const steps = await openSteps(page);
  await steps.current.getByText("New application").waitFor();
  // The button that expands the steps keeps the focus.
  await page
    .locator(":focus")
    .and(page.getByRole("button", { name: /: Expand less$/ }))
    .waitFor();
  const dialog = page.getByRole("dialog");
  const { store } = company;
  const [hiring] = store.find(candidateHiring, "candidateId = ?", id);
  const [first, next] = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", hiring!.vacancyId);
  // Uses the admin's account, so the changes come from another user than the one with the open
  // page.
  const updateStep = (step: object) => company.api("admin").patch(`/candidates/vacancies/${hiring!.id}`, { steps: [step] });
  await steps.pressButtons("New application", "Add comment");
  const note = dialog.getByRole("textbox");
  await note.fill("Kind");
  await updateStep({ stepId: first!.stepId, note: "Punctual" });
  // The note of the colleague is put in front of the unsaved text, with an empty line in between.
  // Neither text may replace the other.
  await expect.poll(() => note.inputValue()).toBe("Punctual\n\nKind");
  await dialog.getByRole("button", { name: "Confirm" }).press("Enter");
  await dialog.waitFor({ state: "detached" });

  await selectCommand(
    page,
    "Finish hiring",
    page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: "Backend engineer" }) }),
  );
  await dialog.getByRole("combobox", { name: "Active step status: New application" }).waitFor();
  // The dialog is already open for the first step and has to switch to the second one, as the name
  // of the next box shows.
  await updateStep({ stepId: next!.stepId, status: "pending" });
  await dialog.getByRole("combobox", { name: "Active step status: CV review" }).press("Enter");
  await page.getByRole("option", { name: "Step completed successfully" }).press("Enter");
  await dialog.getByRole("button", { name: "Final step of hiring" }).press("Enter");
  // The list of final steps opens in a dialog of its own above the first one, so the last dialog
  // is searched.
  await dialog.last().getByText("Hired", { exact: true }).waitFor();
  // Final steps have the same order as in their dictionary.
  await expect.poll(() => page.getByRole("option").allInnerTexts()).toEqual(["Hired", "Rejected", "Declined by the candidate"]);
  await dialog.last().getByText("Hired", { exact: true }).click();
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  await dialog.waitFor({ state: "detached" });
  await steps.current.getByText("Hired").waitFor();
  // The step that was active in the dialog has to be completed, in addition to the move to
  // "Hired".
  await page.getByRole("listitem").filter({ hasText: "CV review" }).getByRole("img", { name: "Completed" }).first().waitFor();
  expect(hirings()).toEqual(["Backend engineer: active successful"]);
});

journey("the automations of a step are confirmed before a candidate is moved there", async ({ company }) => {
  const { id, name, hirings } = await addApplicant(company, "Guest", "QA engineer");
  const { store } = company;
  const [opening] = store.find(vacancy, "name = 'QA engineer'");
  // The automation belongs to the second step, so the candidate does not meet it when the hiring
  // is created at the first one.
  const [, next] = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", opening!.id);
  const automationId = store.insert(automation, { vacancyStepId: next!.id, type: "archivation" });
  // The automation consists of two records: the general one with the step and type, and this one
  // with the rule for archiving.
  store.insert(automationArchivation, { automationId, rule: "immediately" });
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  const steps = await openSteps(page);
  // The vacancy refers to its steps by id only, so the name for the button comes from the step's
  // own record.
  const { name: step } = store.get(stepRecord, next!.stepId)!;
  await steps.pressButtons("New application", "Accept");
  await steps.pressButtons(step, "Activate step");
  // Activating the step opens a dialog first, and the automation takes effect after "Apply".
  await page.getByRole("dialog").getByRole("button", { name: "Apply", exact: true }).press("Enter");
  await page.getByRole("heading", { name: "Archived vacancies" }).waitFor();
  // The step is not a final one, so the hiring is archived without a closed status.
  expect(hirings()).toEqual(["QA engineer: archived null"]);
  // Otherwise, everyone who is moved to this step later in the same store would be asked to
  // confirm the automation.
  store.remove(automation, automationId);
});

/** What a step can assign. `condition` finds the default record, and `values` create another one. */
const assignments = [
  { type: "form", record: survey, condition: "type = 'data' AND status = 'enable'", values: { name: "About the office", type: "survey" } },
  { type: "test", record: quiz, condition: "status = 'active'", values: { name: "About the office" } },
] as const;

// The same journey runs once for each entry of `assignments`, and `$type` in the title is replaced
// by "form" or "test".
journey.for(assignments)(
  "a step assigns a $type, and the user who moves the candidate can select another one",
  async ({ type, record, condition, values }, { company }) => {
    // The two runs use different last names, and therefore different e-mail addresses.
    const { id, name } = await addApplicant(company, type === "form" ? "Writer" : "Reader", "QA engineer");
    const { store } = company;
    const [opening] = store.find(vacancy, "name = 'QA engineer'");
    const [, next] = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", opening!.id);
    // The condition has to match at least one existing record. The first match becomes the default
    // that the dialog offers.
    const [defaultRecord] = store.find<typeof survey | typeof quiz>(record, condition);
    const other = store.insert<typeof survey | typeof quiz>(record, values);
    // Tests without questions cannot be assigned.
    if (type === "test") store.insert(quizQuizQuestion, { quizId: other, questionId: store.find(quizQuestion, "true LIMIT 1")[0]!.id });
    // The same property name serves for the automation here and for the token at the end, so one
    // check covers both types.
    const property = `${record.kind}Id` as const;
    const automationId = store.insert(automation, { vacancyStepId: next!.id, type, [property]: defaultRecord!.id });
    const page = await company.signIn("recruiter", `/candidates/${id}`);
    await waitForTitle(page, name);
    const steps = await openSteps(page);
    await steps.pressButtons("New application", "Accept");
    await steps.pressButtons(store.get(stepRecord, next!.stepId)!.name, "Activate step");
    const dialog = page.getByRole("dialog", { name: "Automation" });
    await dialog.getByText(`A ${type} will be assigned to the candidate ${name}`).waitFor();
    // The user has to answer, so Escape does not close the dialog.
    await page.keyboard.press("Escape");
    // The earlier Escape must have had no effect, since this button is searched in the same
    // dialog. It shows the default record and opens the selection of another one.
    await dialog.getByRole("button", { name: defaultRecord!.name }).press("Enter");
    await page.getByRole("dialog").last().getByText("About the office").click();
    await dialog.getByRole("button", { name: "Apply", exact: true }).press("Enter");
    await page.getByRole("link", { name: /About the office/ }).waitFor();
    // The expected list has one element: the selected record was assigned, and the default one was
    // not assigned in addition.
    expect(store.find(token, "candidateId = ?", id).map((link) => link[property])).toEqual([other]);
    store.remove(automation, automationId);
  },
);

// One dialog is used for three vacancies in turn: one that is already taken, one whose response
// gets lost, and one that succeeds.
journey("a candidate is added to a vacancy only once, and a lost response keeps the input", async ({ company }) => {
  const { id, name, hirings } = await addApplicant(company, "Baker", "Backend engineer");
  const { store } = company;
  // The hiring is closed on the current day of the company, although the next day has already started for the recruiter.
  setSetting(store, "main.timezone", "Pacific/Pago_Pago");
  // The first zone is 11 hours behind UTC and this one 14 hours ahead. They are 25 hours apart, so
  // their dates differ at every moment and the check of `closedAt` cannot pass by chance.
  store.update(user, store.find(user, "email = 'recruiter@vorkan.test'")[0]!.id, { timezone: "Pacific/Kiritimati" });
  const hiredStepCondition =
    "vacancyId IN (SELECT id FROM vacancy WHERE name = ?) AND stepId IN (SELECT id FROM step WHERE name = 'Hired')";
  // Finds the "Hired" step of one vacancy by the names of both, as each vacancy has its own record
  // for a step.
  const [hired] = store.find(vacancyStep, hiredStepCondition, "Product manager");
  const automationId = store.insert(automation, { vacancyStepId: hired!.id, type: "archivation" });
  store.insert(automationArchivation, { automationId, rule: "immediately" });

  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, name);
  await selectCommand(page, "Add");
  await page.getByRole("menuitem", { name: "Add vacancy" }).press("Enter");
  const dialog = page.getByRole("dialog");
  const salary = dialog.getByRole("textbox", { name: "Salary" });
  async function pick(field: string, option: string) {
    await dialog.getByRole("button", { name: field }).press("Enter");
    // The options appear in a second dialog above the form, so the last dialog is searched.
    await dialog.last().getByText(option, { exact: true }).click();
  }
  await pick("Select vacancy", "Backend engineer");
  await dialog.getByText("already in active hiring").waitFor();
  // The button of the field bears the selected value, so it is now found as "Backend engineer" and
  // no longer as "Select vacancy".
  await pick("Backend engineer", "QA engineer");
  await salary.fill("2000-2500");

  // The service saves the hiring, but its response is lost. The dialog then shows that the hiring exists.
  const isHiringRequest = ({ pathname }: URL) => pathname.endsWith("/api/candidates/vacancies");
  // `fetch` lets the request reach the service before the page is told that the connection broke.
  // `times: 1` ends the interception after that, so the second submit gets its response.
  await page.route(isHiringRequest, (route) => route.fetch().then(() => route.abort("connectionreset")), { times: 1 });
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  await dialog.getByText("already in active hiring").waitFor();
  // The dialog is still open after the failure, and now moves on to a vacancy that is free.
  await pick("QA engineer", "Product manager");
  await pick("New application", "Hired");
  // The salary was typed before the lost response and must outlast it as well as the change of
  // vacancy and step.
  expect(await salary.inputValue()).toBe("2000-2500");
  // Space switches the archiving off, which is why the hiring is expected to stay active below
  // although its step has that automation.
  await dialog.getByRole("checkbox", { name: "will be archived immediately" }).press("Space");
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  await dialog.waitFor({ state: "detached" });
  await page.getByRole("heading", { name: "Product manager" }).waitFor();
  // "QA engineer" occurs once: the request with the lost response was saved, and was not repeated.
  expect(hirings()).toEqual(["Backend engineer: active null", "QA engineer: active null", "Product manager: active successful"]);
  // Only the hiring that started at "Hired" has a closed status, so the condition finds exactly
  // that one.
  const [closed] = store.find(candidateHiring, "candidateId = ? AND closedStatus IS NOT NULL", id);
  // `closedAt` has to be the day in the company's time zone, not the later date that the
  // recruiter's zone gives.
  expect(closed!.closedAt).toBe(dayOf(store, store.now()));
  // The reload shows that the salary was saved and not merely kept in the page.
  await page.reload();
  await page.getByText("2000-2500").first().waitFor();
  store.remove(automation, automationId);
});
