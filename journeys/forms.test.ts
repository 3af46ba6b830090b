/*
 * Takes one form through its whole life on the pages of HR: it is created, previewed, copied,
 * blocked and deleted. The steps build on each other, and the different names keep the original
 * and its copy apart. The store supplies the id of the original, and confirms the copied questions
 * and the deletion.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { survey, surveysField, surveysOption } from "#common/records/survey.ts";
import { mainJourney, type Company } from "./support/journey.ts";
import { clickButton, waitForTitle } from "./support/page.ts";

/**
 * Gives an empty array if no form has the name, which is how the deletion is checked at the end.
 */
const formsCalled = (company: Company, name: string) => company.store.find(survey, "name = ?", name);

async function selectCommand(page: Page, name: string) {
  // The items exist only while the menu is open, so each command opens it first.
  await clickButton(page, "Open menu");
  await page.getByRole("menuitem", { name, exact: true }).click();
}

/** Adds a question of a type. */
async function addQuestion(page: Page, type: string, question: string) {
  await clickButton(page, "Add field");
  await page.getByRole("main").getByRole("button", { name: type, exact: true }).click();
  // Each question has a text box of this name, and the new question is the last one.
  await page.getByRole("textbox", { name: "Question" }).last().fill(question);
}

mainJourney("HR creates, previews and copies a form, then blocks and deletes the original", async ({ company }) => {
  const page = await company.signIn("hr", "/forms");
  await page.getByRole("link", { name: "Add form" }).click();
  await waitForTitle(page, "Add Form");
  await page.getByRole("textbox", { name: "Name" }).fill("Перший тиждень");
  await page.getByRole("combobox", { name: "Type" }).click();
  await page.getByRole("option", { name: "Survey" }).click();
  await clickButton(page, "Mood");
  await addQuestion(page, "Survey", "How do you feel?");
  // The asterisks are formatting. The copy has to contain them unchanged, as the comparison below
  // expects.
  await addQuestion(page, "One from the list", "Who helped **most**?");
  for (const answer of ["My buddy", "Nobody"]) {
    await clickButton(page, "Add option");
    // The field of the new option has the focus.
    await page
      .getByLabel(/^Answer/)
      .last()
      .and(page.locator(":focus"))
      .waitFor();
    // These keys go to whichever element has the focus, so typing before the wait above is over
    // could lose letters.
    await page.keyboard.type(answer);
  }
  await clickButton(page, "Create");
  await waitForTitle(page, "Перший тиждень");
  await page.getByText("How do you feel?").waitFor();

  await selectCommand(page, "Preview");
  const goodMood = page.getByRole("radio", { name: "Good", exact: true });
  await goodMood.waitFor();
  // `force` skips the check that the radio itself would receive the click.
  await goodMood.click({ force: true });
  await page.getByRole("radio", { name: "My buddy" }).check();
  // A preview can be filled in but not sent. The answers above have already shown that the page is
  // complete, so the count is not taken too early.
  expect(await page.getByRole("button", { name: "Submit" }).count()).toBe(0);
  await page.getByRole("link", { name: "Back to form" }).click();

  await selectCommand(page, "Copy");
  await page.getByRole("textbox", { name: "Name" }).fill("Другий тиждень");
  await clickButton(page, "Create");
  await waitForTitle(page, "Другий тиждень");
  // The order of the names decides which record is which.
  const [original, copy] = ["Перший тиждень", "Другий тиждень"].map((name) => formsCalled(company, name)[0]!);
  const questions = company.store.find(surveysField, "surveyId = ? ORDER BY ordering", copy!.id);
  expect(questions.map(({ question }) => question)).toEqual(["How do you feel?", "Who helped **most**?"]);
  // Index 1 is the question with the list, so its two options must have been copied as well.
  expect(company.store.find(surveysOption, "fieldId = ?", questions[1]!.id)).toHaveLength(2);

  // The page still shows the copy at this point.
  await page.goto(`/forms/${original!.id}`);
  await selectCommand(page, "Block");
  await page.getByText("Blocked").waitFor();
  await clickButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Delete" }).waitFor();
  // The menu is known to be open, as "Delete" is visible, so the zero shows that a blocked form
  // cannot be assigned.
  expect(await page.getByRole("menuitem", { name: "Assign form" }).count()).toBe(0);
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await waitForTitle(page, "Forms");
  // Waiting for the copy ensures that the list has loaded, and shows that the copy outlives its
  // original.
  await page.getByRole("link", { name: "Другий тиждень" }).waitFor();
  expect(formsCalled(company, "Перший тиждень")).toEqual([]);
});
