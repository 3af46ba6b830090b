/*
 * Takes the result of a completed form through rating, conflicting ratings, archiving and
 * deletion. Each journey starts with addResult, which makes a form, assigns it and answers it
 * through the service, and then opens the result in the browser. The outcome is checked in the
 * store, where a rating is a fraction from 0 to 1, while the page shows a scale from 1 to 5.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import type { SignedIn } from "#server/testing.ts";
import { answerForm, assign, makeForm, openQuestion } from "#server/features/surveys/testing.ts";
import { extraJourney, journey, type Company } from "./support/journey.ts";
import { clickButton, waitForTitle } from "./support/page.ts";

/**
 * The cards have radio buttons with the same numbers, so a rating has to be looked up within the
 * card of its question.
 */
const card = (page: Page, question: string) => page.locator("section").filter({ has: page.getByRole("heading", { name: question }) });
const results = ({ store }: Company, surveyId: string) => store.find(surveyResult, "surveyId = ?", surveyId);

/**
 * The answer to the first question is itself a rating. The other two are rated by the reviewer.
 */
const questions = [
  { fieldType: "survey", question: "How was it?" },
  openQuestion,
  { fieldType: "check-group", question: "Who helped?", verify: true, options: [{ text: "Everybody" }, { text: "Nobody" }] },
];

/** Creates a result for the recruiter, Sofia Kravets, reviewed by an employee without permissions for forms. */
async function addResult(company: Company, by: SignedIn, values: object = {}) {
  const [responsible, respondent] = [company.api("employee"), company.api("recruiter")];
  // The given values are spread last, so a journey can replace the name or the responsible
  // employee.
  const form = await makeForm(by, { name: "First month aboard", responsible: responsible.id, fields: questions, ...values });
  const [link] = await assign(by, form, [respondent.id]);
  // A rating of 0.75 is a 4 on the page: three of the four steps from 1 to 5.
  const sent = await answerForm({ visitor: respondent }, link!, { survey: { rating: 0.75 }, text: { text: "The names" } });
  expect(sent.status).toBe(200);
  // The form is new and has one respondent, so its first result is the only one.
  return { form, respondent, id: results(company, form)[0]!.id };
}

journey("the responsible employee rates a form's answers without permission for forms", async ({ company }) => {
  const owner = company.api("owner");
  const { form, id } = await addResult(company, owner);
  const page = await company.signIn("employee", `/forms/results/${id}`);
  await waitForTitle(page, "Sofia Kravets");
  await page.getByText("The names").waitFor();
  await clickButton(page, "Open menu");
  // Without permission for forms, the menu offers rating as its single command. That is also why
  // the click below needs no name.
  await expect.poll(() => page.getByRole("menuitem").allTextContents()).toEqual(["Verify form"]);
  await page.getByRole("menuitem").click();

  // Opened before the rating is finished and not reloaded afterwards, so the average seen here
  // later has arrived as an update.
  const onlooker = await company.signIn("owner", `/forms/results/${id}`);
  await onlooker.getByText("In review").waitFor();
  // One of the two answers is left without a rating, so this submit is held up with a message.
  await card(page, "Who helped?").getByRole("radio", { name: "5" }).check();
  await clickButton(page, "Submit");
  await page.getByText("1 Answer(s) left unappreciated").waitFor();
  // Going back by mistake loses nothing.
  await page.goBack();
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  // Only the missing rating is added. The submit can succeed only if the 5 selected before going
  // back is still there.
  await card(page, openQuestion.question).getByRole("radio", { name: "3" }).check();
  await clickButton(page, "Submit");
  await page.getByText("Completed").waitFor();
  // The ratings are 4, 3 and 5, so the lowest is 3, the highest 5, and the average 12 / 3 = 4.
  for (const text of ["Questions: 3. Rated: 3", "Scale: 1-5", "Max rating: 5", "Min rating: 3", "Average rating: 4"])
    await page.getByText(text, { exact: true }).waitFor();
  await onlooker.getByText("Average rating: 4").waitFor();
  const stored = company.store.find(surveysAnswer, "surveyResultId = ? ORDER BY ordering", id);
  // The respondent's own rating is unchanged. The reviewer's 3 is stored as (3 - 1) / 4 = 0.5, and
  // the 5 as 1.
  expect(stored.map((one) => one.rating)).toEqual([0.75, 0.5, 1]);

  // Rating a form gives no other access to results.
  const reviewer = company.api("employee");
  // The owner is responsible for this second form, so the employee has no part in its review.
  const other = await addResult(company, owner, { responsible: owner.id });
  // The first three requests are refused even though the employee reviewed this very result. The
  // last two concern the other form's result.
  const refused = [
    await reviewer.get("/surveys/results"),
    await reviewer.patch(`/surveys/results/${id}`, { status: "archived" }),
    await reviewer.delete(`/surveys/results/${id}`),
    await reviewer.get(`/surveys/results/${other.id}`),
    await reviewer.patch(`/surveys/results/${other.id}`, { answers: [{ id: stored[1]!.id, rating: 1 }] }),
  ];
  expect(refused.map(({ status }) => status)).toEqual([403, 403, 403, 403, 403]);
  expect(results(company, form)).toMatchObject([{ status: "active", reviewStatus: "completed" }]);
});

extraJourney("concurrent ratings of the same answers are shown as conflicts", async ({ company }) => {
  const { id } = await addResult(company, company.api("owner"), { name: "Rated twice" });
  const page = await company.signIn("employee", `/forms/results/${id}/verify`);
  const owner = company.api("owner");
  const { data } = (await owner.get(`/surveys/results/${id}?relations=answers`)).body;
  // Only answers marked for verification get a rating from a reviewer, so the first question is
  // left out.
  const toRate = Object.values<{ id: string; verify: boolean }>(data.surveysAnswer).filter(({ verify }) => verify);
  // The owner's ratings arrive while those of the user are being sent.
  await page.route(`**/api/surveys/results/${id}*`, async (route) => {
    // The owner's request is completed before the user's is passed on, so the service already has
    // other ratings when the user's arrive. It does not come from the page and so is not caught by
    // this route.
    if (route.request().method() === "PATCH")
      await owner.patch(`/surveys/results/${id}`, { answers: toRate.map((one) => ({ id: one.id, rating: 1 })) });
    await route.continue();
  });
  await card(page, openQuestion.question).getByRole("radio", { name: "2" }).check();
  await card(page, "Who helped?").getByRole("radio", { name: "2" }).check();
  await clickButton(page, "Submit");
  const conflicts = page.locator(".ContestedField");
  // Positions count from 0, so this waits until both conflicts are shown.
  await conflicts.nth(1).waitFor();
  const [first, second] = [conflicts.nth(0), conflicts.nth(1)];
  await first.getByRole("button", { name: "Yours" }).click();
  await second.getByRole("button", { name: "Theirs" }).click();
  // Without this, the owner would rate again ahead of the second submit.
  await page.unroute(`**/api/surveys/results/${id}*`);
  await clickButton(page, "Submit");
  await page.getByText("Completed").waitFor();
  const stored = company.store.find(surveysAnswer, "surveyResultId = ? AND verify ORDER BY ordering", id);
  // The user's own 2 is kept for the first answer, as (2 - 1) / 4 = 0.25, and the owner's 1 is
  // taken for the second.
  expect(stored.map(({ rating }) => rating)).toEqual([0.25, 1]);
});

journey("results are found by their form, archived, restored and deleted, and appear on the respondent's page", async ({ company }) => {
  const { form, respondent } = await addResult(company, company.api("owner"), { name: "Second month aboard" });
  const page = await company.signIn("owner", `/users/${respondent.id}`);
  await page.getByRole("link", { name: "Second month aboard" }).click();
  await waitForTitle(page, "Sofia Kravets");
  // The link back follows from where the result was opened, here the respondent's page.
  await page.getByRole("link", { name: "Back to employee" }).waitFor();

  await page.goto("/forms/results");
  await page.getByPlaceholder("Search forms results").fill("second month");
  const row = page.getByRole("row").filter({ hasText: "Second month aboard" });
  // Waits until the search has left a single result. Counting menu buttons instead of rows leaves
  // out rows that have none.
  await expect.poll(() => page.getByRole("row").getByRole("button", { name: "Open menu" }).count()).toBe(1);
  const selectCommand = async (name: string) => {
    await row.getByRole("button", { name: "Open menu" }).click();
    await page.getByRole("menuitem", { name }).click();
  };
  await selectCommand("Archive");
  // The click returns before the service has stored the change, so the status is polled before the
  // next command is selected.
  await expect.poll(() => results(company, form)[0]!.status).toBe("archived");
  await selectCommand("Activate");
  await expect.poll(() => results(company, form)[0]!.status).toBe("active");
  await selectCommand("Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  // The row goes away after the deletion, and only then is the store read.
  await row.waitFor({ state: "detached" });
  expect(results(company, form)).toEqual([]);
  await page.goto(`/users/${respondent.id}/forms`);
  await waitForTitle(page, "Form results");
  // Counting does not wait, so the title has to show first that the page has opened.
  expect(await page.getByText("Second month aboard").count()).toBe(0);
});
