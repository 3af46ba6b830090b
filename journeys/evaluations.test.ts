/*
 * These journeys run evaluations through the web interface and the API, and compare what pages
 * show with what the store holds. `addForm` creates the survey forms whose ids the evaluations
 * refer to. Once an evaluation is assigned, `answer` submits ratings through a respondent's token,
 * and `respondentsOf` supplies the respondent ids for that. The second journey checks that
 * identities stay hidden, the third that an edit requires a responsible employee and merges with a
 * colleague's change.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { skill } from "#common/records/skill.ts";
import {
  surveyEvaluation,
  surveyEvaluationRespondent,
  surveyEvaluationResult,
  surveyEvaluationResultRespondent,
} from "#common/records/surveyEvaluation.ts";
import { token } from "#common/records/token.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { clickButton, waitForTitle } from "./support/page.ts";

/**
 * A locator is evaluated anew on each use, so a card kept in a constant still works after a
 * reload. The exact heading keeps cards with longer, similar titles out.
 */
const card = (page: Page, name: string) => page.locator("section").filter({ has: page.getByRole("heading", { name, exact: true }) });
const nameOf = ({ firstName, lastName }: { firstName: string; lastName: string }) => `${firstName} ${lastName}`;

/** Selects an option in the dialog of a field. */
async function pick(page: Page, field: string, option: string, container: Pick<Page, "getByRole"> = page) {
  // The container narrows down the button but not the dialog, which is searched for on the whole
  // page. The field itself may be inside a dialog, as when assigning respondents, so the last
  // dialog is the one just opened.
  await container.getByRole("button", { name: field }).click();
  const dialog = page.getByRole("dialog").last();
  const search = dialog.getByPlaceholder("Search");
  await search.fill(option);
  await dialog.getByText(option, { exact: true }).click();
  // Without this wait, the next call could take the closing dialog for its own, because it also
  // looks for the last one.
  await search.waitFor({ state: "detached" });
}

/**
 * The order matters: `addForm` turns it into the order of the questions, and the ratings given to
 * `answer` are listed in the same order.
 */
const skills = ["SQL", "React", "Negotiation"];

/** Creates a form with a question about each skill. With `verify`, an employee rates the answers. */
async function addForm(company: Company, name: string, skillNames: string[], { verify = false } = {}) {
  // `{{evaluatee}}` has no dollar sign, so the template string leaves it as it is and it reaches
  // the server literally. Each skill must already exist in the store, or reading its `id` throws.
  const fields = skillNames.map((skillName, ordering) => ({
    fieldType: "evaluation",
    question: `How is {{evaluatee}} at ${skillName}?`,
    isRequired: true,
    verify,
    ordering,
    skill: company.store.find(skill, "name = ?", skillName)[0]!.id,
  }));
  const { body } = await company.api("hr").post("/surveys/common", { name, type: "evaluation", fields });
  return body.result as string;
}

/** Answers the form of a respondent with one rating per question. */
async function answer(company: Company, respondentId: string, ratings: number[]) {
  // The token is looked up by respondent, so the evaluation must have been assigned to that person
  // before.
  const [link] = company.store.find(token, "respondentId = ?", respondentId);
  const visitor = company.api("employee");
  const { body } = await visitor.get(`/surveys/external/${link!.token}`);
  // Ratings are matched to fields by position, in the order in which the server returns the
  // fields. The first of [1, 0.56, 0.11] goes to the first question.
  const answers = body.data.fields.map(({ id }: { id: string }, index: number) => ({ fieldId: id, rating: ratings[index] }));
  const sent = await visitor.post(`/surveys/external/${link!.token}`, { answers });
  expect(sent.status).toBe(200);
}

/**
 * Sorting by `ordering` lets callers destructure the rows in the order in which the respondents
 * were defined, here the lead before the colleague.
 */
const respondentsOf = (company: Company, runId: string) =>
  company.store.find(surveyEvaluationResultRespondent, "evaluationResultsId = ? ORDER BY ordering", runId);

mainJourney("an evaluation completes with its last answer, and three charts show its results", async ({ company }) => {
  await addForm(company, "Seen by the lead", skills);
  // Leaves out "Negotiation", so the colleague's own chart has to show it as not rated.
  await addForm(company, "Seen by a colleague", skills.slice(0, 2));
  const [evaluated, lead, peer] = [company.user("employee"), company.user("admin"), company.user("recruiter")];
  const page = await company.signIn("hr", "/forms/evaluations");

  await page.getByRole("link", { name: "Add evaluation" }).first().click();
  await page.getByRole("textbox", { name: "Name" }).fill("Half a year");
  // Submits the form too early on purpose: both the missing respondents and the missing scale must
  // be reported.
  await clickButton(page, "Create");
  await page.getByText("Add at least 1 respondent to create Evaluation").waitFor();
  await page.getByText("Scale type is required field").waitFor();
  await clickButton(page, "1-10 Scale");
  for (const [index, [respondent, form]] of [
    ["Lead", "Seen by the lead"] as const,
    ["Colleague", "Seen by a colleague"] as const,
  ].entries()) {
    await clickButton(page, "Add respondent");
    // Headings count from 1 while `entries` counts from 0, so index 0 finds "1. Respondent".
    const box = page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: `${index + 1}. Respondent` }) });
    await box.getByRole("textbox", { name: "Name" }).fill(respondent);
    await pick(page, "Form", form, box);
  }
  await clickButton(page, "Create");
  await waitForTitle(page, "Half a year");

  await clickButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Assign" }).click();
  await page.getByRole("menuitem", { name: "Evaluate employee" }).click();
  const dialog = page.getByRole("dialog").first();
  // The dialog has a field for the evaluated person and one per respondent, labelled with the
  // names typed into the form above.
  await pick(page, "Evaluatee", nameOf(evaluated), dialog);
  await pick(page, "Lead", nameOf(lead), dialog);
  await pick(page, "Colleague", nameOf(peer), dialog);
  await dialog.getByRole("button", { name: "Assign" }).click();
  await page.getByText("The evaluation is successfully assigned").waitFor();
  await dialog.getByRole("button", { name: "To result" }).click();
  await waitForTitle(page, nameOf(evaluated));

  // The page is not reloaded between the answers, so each new status has to reach the open page by
  // itself.
  const waitForStatus = (word: string) => card(page, "Main information").getByText(word, { exact: true }).waitFor();
  await waitForStatus("Assigned");
  // Takes the newest result of this employee, since older ones would match the condition too.
  const [run] = company.store.find(surveyEvaluationResult, "evaluateeId = ? ORDER BY createdAt DESC", evaluated.id);
  const [first, second] = respondentsOf(company, run!.id);
  // On the scale from 1 to 10, a rating r becomes 1 + 9r: 1 gives 10, 0.56 gives 6.04 and 0.11
  // gives 1.99. With the colleague's 0.56, SQL averages (10 + 6.04) / 2 = 8.02, shown as 8.
  await answer(company, first!.id, [1, 0.56, 0.11]);
  await waitForStatus("Started");
  await answer(company, second!.id, [0.56, 0.56]);
  await waitForStatus("Completed");

  const result = card(page, "Overall result");
  const waitForChart = (chart: string) => result.getByRole("img", { name: chart, exact: true }).waitFor();
  // Ratings from 0 to 1 appear on a scale from 1 to 10. Only the lead rated negotiation, which does not lower its average.
  await waitForChart("SQL: 8, React: 6, Negotiation: 2");
  // The accessible name of the image lists the values, so the same text is expected whichever kind
  // of chart is selected.
  await result.getByRole("button", { name: "Bar chart", exact: true }).click();
  await waitForChart("SQL: 8, React: 6, Negotiation: 2");
  await result.getByRole("button", { name: "Horizontal bar chart" }).click();
  await page.reload();
  // Narrows the result to one respondent, whose 0.56 for SQL now counts alone and is shown as 6
  // instead of 8.
  await result.getByRole("button", { name: nameOf(peer) }).click();
  await waitForChart("SQL: 6, React: 6, Negotiation: not rated");
});

journey("an anonymous evaluation does not reveal its respondents", async ({ company }) => {
  const hr = company.api("hr");
  const surveyId = await addForm(company, "Told in confidence", skills);
  const evaluation = await hr.post("/surveys/evaluations", {
    name: "In confidence",
    isAnonymous: true,
    scale: { type: "mood", payload: { checked: [0, 2, 4] } },
    respondents: ["One", "Other"].map((name, ordering) => ({ name, required: true, surveyId, ordering })),
  });
  const [evaluated, one, other] = [company.user("employee"), company.user("admin"), company.user("recruiter")];
  const started = await hr.post(`/surveys/evaluations/${evaluation.body.result}`, {
    evaluable: { entityId: evaluated.id, entityType: "evaluatee" },
    respondents: [one, other].map((person, ordering) => ({ surveyId, userId: person.id, ordering })),
  });
  // The response holds the results as an object with their ids as keys. One evaluated person was
  // sent, so the first key is used.
  const [runId] = Object.keys(started.body.data.surveyEvaluationResult);
  for (const { id } of respondentsOf(company, runId!)) await answer(company, id, [1, 0.5, 0]);

  const page = await company.signIn("hr", `/forms/evaluations/results/${runId}`);
  await card(page, "Overall result").getByRole("button", { name: "Anonymous respondent 2" }).click();
  await card(page, "Forms").getByText("Anonymous respondent 1").waitFor();
  // Looks for last names in the main area, after the waits above have made sure that the
  // respondents are displayed.
  for (const person of [one, other]) expect(await page.locator("main").innerText()).not.toContain(person.lastName);
  // Hiding names on the page is not enough. The request asks for the respondents explicitly, and
  // searching the serialized body finds a user id at any depth.
  const response = JSON.stringify((await hr.get(`/surveys/common/evaluations/results/${runId}?relations=respondents,scale`)).body);
  for (const person of [one, other]) expect(response).not.toContain(person.id);
});

journey("a form that is rated manually needs a responsible employee, and a save keeps a colleague's change", async ({ company }) => {
  const [plain, rated] = [
    await addForm(company, "Nobody rates this", skills),
    await addForm(company, "Rated by hand", skills, { verify: true }),
  ];
  const admin = company.api("admin");
  // Both respondents start with the form that nobody rates, so the evaluation can be created
  // without a responsible employee.
  const { body } = await admin.post("/surveys/evaluations", {
    name: "Trial",
    scale: { type: "choice", payload: { variants: "no-yes" } },
    respondents: ["First", "Second"].map((name, ordering) => ({ name, required: true, surveyId: plain, ordering })),
  });
  const path = `/forms/evaluations/${body.result}`;
  // Reads the store again on each call. Respondents become pairs of name and form in their stored
  // order, so comparing them also checks the sorting.
  const stored = () => {
    const { store } = company;
    const { name, responsibleId } = store.get(surveyEvaluation, body.result)!;
    const respondents = store.find(surveyEvaluationRespondent, "evaluationId = ? ORDER BY ordering", body.result);
    return { name, responsibleId, respondents: respondents.map((respondent) => [respondent.name, respondent.surveyId]) };
  };

  const page = await company.signIn("hr", `${path}/edit`);
  const second = page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: "2. Respondent" }) });
  // The form must be selected before the move, because this locator finds a position, not a
  // certain respondent.
  await pick(page, "Form", "Rated by hand", second);
  await card(page, "Responsible").waitFor();
  await second.getByRole("button", { name: "Move up" }).click();
  await clickButton(page, "Save");
  await page.getByText("Responsible is required field").waitFor();
  // The page was opened while the name was still "Trial". The save below must not write that old
  // name back.
  await admin.patch(`/surveys/evaluations/${body.result}`, { name: "Trial period" });
  const reviewer = company.user("recruiter");
  await pick(page, "Select employee", nameOf(reviewer), card(page, "Responsible"));
  await clickButton(page, "Save");
  await page.waitForURL(`**${path}`);
  // The move puts "Second" first, and it takes its newly selected form along.
  const respondents = [
    ["Second", rated],
    ["First", plain],
  ];
  expect(stored()).toEqual({ name: "Trial period", responsibleId: reviewer.id, respondents });

  await page.goto(`${path}/edit`);
  const first = page.getByRole("listitem").filter({ has: page.getByRole("heading", { name: "1. Respondent" }) });
  await card(page, "Responsible").waitFor();
  await pick(page, "Form", "Nobody rates this", first);
  // With the last manually rated form gone, the card disappears, and saving must also clear the
  // stored employee to null.
  await card(page, "Responsible").waitFor({ state: "detached" });
  await clickButton(page, "Save");
  await page.waitForURL(`**${path}`);
  expect(stored()).toMatchObject({
    responsibleId: null,
    respondents: [
      ["Second", plain],
      ["First", plain],
    ],
  });
});
