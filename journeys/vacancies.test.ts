/*
 * Drives the form of a vacancy in the browser and compares the outcome with the store. A vacancy
 * takes over the default steps and can adapt the description and automation of each one, which the
 * helpers open by name and read back from the records. The journeys also let a colleague save or
 * delete something while the form is open, and check that the user's input is merged with it.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { automation, automationArchivation } from "#common/records/automation.ts";
import { role } from "#common/records/role.ts";
import { step } from "#common/records/step.ts";
import { user } from "#common/records/user.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { extraJourney, journey, mainJourney, type Company } from "./support/journey.ts";
import { clickButton, waitForTitle } from "./support/page.ts";

/**
 * Matches part of the text, so a name can be given with its number, as "6. Hired", or without.
 */
const stepItem = (page: Page, name: string) => page.getByRole("listitem").filter({ hasText: name });
/**
 * A click on the heading toggles the card: a second one closes it again.
 */
const expandStep = (page: Page, name: string) => stepItem(page, name).getByRole("heading").first().click();
const vacancyNamed = (company: Company, name: string) => company.store.find(vacancy, "name = ?", name)[0]!;

/** Returns for each step of a vacancy its own description, or null, and the numbers of days of its own archiving rules. */
function adaptedSteps(company: Company, name: string) {
  const { store } = company;
  // One entry per step in the order of the vacancy. A step with its own text and a rule of 12 days
  // gives [text, 12], an unchanged one [null].
  return store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", vacancyNamed(company, name).id).map(({ id, description }) => {
    const days = store
      .find(automation, "vacancyStepId = ?", id)
      .flatMap((record) => store.find(automationArchivation, "automationId = ?", record.id).map((rule) => rule.days));
    return [description, ...days];
  });
}

mainJourney("a vacancy starts with the default steps, adapts one of them, and is copied and closed", async ({ company }) => {
  // Reads the default steps and their automations anew at each call, for a comparison before and
  // after.
  const dictionary = () => [company.store.find(step, "true"), company.store.find(automation, "stepId IS NOT NULL")];
  const dictionaryBefore = dictionary();
  const page = await company.signIn("recruiter", "/vacancies/new");
  await page.getByLabel("Name").fill("Ship's carpenter");
  const call = stepItem(page, "3. Call with a recruiter");
  await expandStep(page, "3. Call with a recruiter");
  await call.getByLabel("Use an adapted description").check();
  await call.getByRole("textbox", { name: "Description" }).fill("Ask for a **knot**");
  await call.getByLabel("Use adapted automation").check();
  // The default rule of 30 days is the starting point of the adapted automation, and is changed to
  // 12 below.
  await call.getByRole("listitem").filter({ hasText: "after 30 days" }).getByRole("button").click();
  await page.getByRole("menuitem", { name: "Edit" }).click();
  // Found anew at each use, so this constant serves every dialog that the page opens later.
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Number of days").fill("12");
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await call.getByRole("button", { name: "Add automation" }).click();
  await dialog.getByRole("button", { name: "Test assignment" }).click();
  await dialog.getByText("Select test").click();
  await page.getByRole("option", { name: "First week" }).click();
  await dialog.getByRole("button", { name: "Confirm" }).click();
  await call.getByText("First week").waitFor();
  // Starts to wait before the click, or a fast request would be missed.
  const creation = page.waitForRequest((request) => request.method() === "POST" && request.url().includes("/vacancies/common"));
  await clickButton(page, "Create");
  // Other servers expect these properties even if they are empty.
  expect((await creation).postDataJSON()).toMatchObject({ experienceFrom: "", experienceTo: "" });
  await waitForTitle(page, "Ship's carpenter");
  await page.getByRole("listitem").filter({ hasText: "Call with a recruiter" }).waitFor();

  await clickButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Copy" }).click();
  await page.getByLabel("Name").fill("Ship's cook");
  await clickButton(page, "Save draft");
  await page.getByRole("link", { name: /^Drafts/ }).click();
  await page.getByRole("link", { name: "Ship's cook" }).click();
  const hired = stepItem(page, "6. Hired");
  await expandStep(page, "6. Hired");
  // The copy first gets its own automation for this step, which is then deleted.
  await hired.getByLabel("Use adapted automation").check();
  await hired.getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await dialog.getByRole("button", { name: "Delete" }).click();
  // With its last own automation gone, the step falls back to the defaults, so nothing adapted is
  // stored for it.
  await hired.getByText("Using default automations").waitFor();
  await clickButton(page, "Create");
  await waitForTitle(page, "Ship's cook");
  await page.goto("/vacancies");
  const originalRow = page.getByRole("row").filter({ hasText: "Ship's carpenter" });
  await originalRow.getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Close" }).click();
  // The lower case letters must still find "Ship's carpenter".
  await page.getByPlaceholder("Search vacancies").fill("ship's");
  await originalRow.getByText("Closed").waitFor();

  // Eight steps, of which only the third is adapted. The added test assignment does not show up,
  // since only archiving rules have days. The copy must have taken over the same adaptations.
  const expectedSteps = [[null], [null], ["Ask for a **knot**", 12], ...Array.from({ length: 5 }, () => [null])];
  for (const name of ["Ship's carpenter", "Ship's cook"]) expect(adaptedSteps(company, name)).toEqual(expectedSteps);
  // Adapting a step must change the vacancy's own records and leave the defaults as they were.
  expect(dictionary()).toEqual(dictionaryBefore);
  await page.getByRole("link", { name: "Ship's cook" }).press("Enter");
  await waitForTitle(page, "Ship's cook");
  await page.reload();
  await page.getByRole("listitem").filter({ hasText: "Call with a recruiter" }).getByRole("button", { name: "Automations" }).click();
  await page.getByRole("dialog").getByText("archived after 12 days").waitFor();
});

journey("unsaved input survives a colleague's save, and cards with invalid input expand when saving", async ({ company }) => {
  const { id } = vacancyNamed(company, "Data analyst");
  const page = await company.signIn("recruiter", `/vacancies/${id}/edit`);
  const publicationCard = page.locator("section").filter({ has: page.getByRole("heading", { name: "Publication" }) });
  const stepCard = stepItem(page, "1. New application");
  const shortDescription = publicationCard.getByRole("textbox");
  const stepDescription = stepCard.getByRole("textbox");
  await page.getByRole("heading", { name: "Publication" }).click();
  // 9 characters times 40 are 360, more than the 300 allowed.
  await shortDescription.fill("Numbers! ".repeat(40));
  // Closes the card again, so the invalid text is hidden when the form is saved.
  await page.getByRole("heading", { name: "Publication" }).click();
  await expandStep(page, "1. New application");
  await stepCard.getByLabel("Use an adapted description").check();
  // An adapted description must not be empty, which makes this the second invalid field.
  await stepDescription.fill("");
  await stepCard.getByRole("button", { name: "Expand less" }).first().click();

  const colleague = await company.signIn("owner", `/vacancies/${id}/edit`);
  await colleague.getByLabel("Notes").fill("Ask Iryna first");
  await clickButton(colleague, "Save");
  // The colleague's note appears in the open form without a reload, while the fields changed here
  // keep their input.
  await page.getByText("Ask Iryna first").waitFor();

  await clickButton(page, "Save");
  // These waits need visible texts, so they succeed only if saving has opened both closed cards.
  await stepCard.getByText("Description is required field").waitFor();
  await publicationCard.getByText("must not exceed 300 characters").waitFor();
  await stepDescription.fill("Thank them");
  await shortDescription.fill("Numbers!");
  await clickButton(page, "Save");
  await page.getByText("The vacancy 'Data analyst' is successfully updated").waitFor();
  // Holds the work of both: the description from this page and the note from the colleague.
  expect(vacancyNamed(company, "Data analyst")).toMatchObject({ publicShortDescription: "Numbers!", note: "Ask Iryna first" });
  expect(adaptedSteps(company, "Data analyst")[0]).toEqual(["Thank them"]);
});

extraJourney("a step that a colleague deletes disappears from an open form, with a message", async ({ company }) => {
  const owner = company.api("owner");
  // As a default step, it is part of the new vacancy that is opened next.
  const { body } = await owner.post("/steps", { name: "Trial day", type: "process", default: true });
  const page = await company.signIn("recruiter", "/vacancies/new");
  await page.getByLabel("Name").fill("Pastry cook");
  await expandStep(page, "Trial day");
  // Gives the step unsaved input, so that the form has something to lose when the step is deleted.
  await stepItem(page, "Trial day").getByLabel("Use an adapted description").check();
  await owner.delete(`/steps/${body.result}`);
  await page.getByRole("status").filter({ hasText: "Trial day" }).waitFor();
  await clickButton(page, "Create");
  await waitForTitle(page, "Pastry cook");
  // The default steps are counted after the deletion, so the vacancy must not contain the deleted
  // one. The inner quotes are needed because the column's name is an SQL keyword.
  expect(adaptedSteps(company, "Pastry cook")).toHaveLength(company.store.find(step, '"default"').length);
});

journey("users without permission for offices see those of a vacancy without links", async ({ company }) => {
  const { store } = company;
  const permissions = ["vacancies.module.read"];
  // The new role has this single permission and replaces the employee's role before the sign-in.
  store.update(user, company.user("employee").id, { roleId: store.insert(role, { name: "Reader", permissions }) });
  const page = await company.signIn("employee", `/vacancies/${vacancyNamed(company, "Backend engineer").id}`);
  await page.getByText("Kyiv", { exact: true }).waitFor();
  // The count does not wait, so the name must be visible first.
  expect(await page.getByRole("link", { name: "Kyiv" }).count()).toBe(0);
});
