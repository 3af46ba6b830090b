/*
 * Edits forms in the browser and compares the outcome with the records in the company's store.
 * Existing forms are made through the service, while new ones are filled in from an empty page.
 * Long forms render only the questions near the viewport, so texts read from the page may be just
 * a part of the form, whereas those read from the store are complete. The store is read once,
 * without retrying, so each journey first waits for the message or heading that follows a
 * successful save.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { survey, surveysApplicationBlock, surveysField, surveysOption, surveyScale } from "#common/records/survey.ts";
import { makeForm } from "#server/features/surveys/testing.ts";
import { journey, type Company } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/**
 * The locator is evaluated anew on each use, so first and last mean the first and last question
 * rendered at that moment.
 */
const questions = (page: Page) => page.getByRole("textbox", { name: "Question" });
/**
 * Reads the value of each field, which includes text typed since it rendered. This does not wait
 * and gives an empty list if there are no questions yet, so callers poll or wait beforehand.
 */
const questionTexts = (page: Page) => questions(page).evaluateAll((all) => all.map((one) => (one as HTMLTextAreaElement).value));
const storedQuestions = (company: Company, id: string) =>
  company.store.find(surveysField, "surveyId = ? ORDER BY ordering", id).map(({ question }) => question);
const text = (question: string) => ({ fieldType: "text", question });

/**
 * The option has to match exactly, because Playwright otherwise accepts any name that contains the
 * text.
 */
async function selectOption(page: Page, field: string, option: string) {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name: option, exact: true }).click();
}
/**
 * Relies on a new question being added at the end of the form and being rendered, since it fills
 * the last question found.
 */
async function addQuestion(page: Page, type: string, question: string) {
  await clickButton(page, "Add field");
  await page.getByRole("main").getByRole("button", { name: type, exact: true }).click();
  await questions(page).last().fill(question);
}

journey("a typed question is kept when the form becomes so long that only visible questions render", async ({ company }) => {
  // The form opens with 20 questions, and the one added below is the 21st, which makes it long
  // enough to render only in part.
  const fields = Array.from({ length: 20 }, (_, index) => text(`Question ${index + 1}`));
  const id = await makeForm(company.api("admin"), { name: "Exit interview", type: "data", fields });
  const page = await company.signIn("hr", `/forms/${id}/edit`);
  await questions(page).last().fill("Question 20?");
  await addQuestion(page, "One from the list", "And the last one?");
  // Only the end is compared, as the number of questions rendered above it depends on the
  // viewport.
  expect((await questionTexts(page)).slice(-2)).toEqual(["Question 20?", "And the last one?"]);
});

journey("a colleague's changes to a form are merged with the user's own", async ({ company }) => {
  const colleague = company.api("admin");
  const id = await makeForm(colleague, { name: "Onboarding", type: "data", fields: [text("Who are you?"), text("What do you need?")] });
  const page = await company.signIn("hr", `/forms/${id}/edit`);
  await questions(page).first().fill("Who are you, and since when?");
  await addQuestion(page, "One from the list", "Which laptop?");
  await clickButton(page, "Add option");
  await page.getByLabel("Answer 1").fill("The small one");

  // The response holds records by their id: "result" is the id of the form, and its fields are
  // again ids. The changes below need them to refer to existing questions.
  const { data, result } = (await colleague.get(`/surveys/common/${id}?relations=fields`)).body;
  const [first, second] = data.survey[result].fields as string[];
  // The first question is sent unchanged, the second with a new text, and the third has no id, so
  // it is added.
  const change = {
    fields: [{ id: first, ...text("Who are you?") }, { id: second, ...text("What do you still need?") }, text("Anything else?")],
  };
  // This happens after the user's page has loaded and been edited, so the user saves on the basis
  // of an outdated form.
  expect((await colleague.patch(`/surveys/common/${id}`, change)).status).toBe(200);
  await clickButton(page, "Save");
  await page.getByText("The form 'Onboarding' is successfully updated").waitFor();
  // Each side's change to a different question is kept. Both added a question at the end, and the
  // user's own comes before that of the colleague.
  const all = ["Who are you, and since when?", "What do you still need?", "Which laptop?", "Anything else?"];
  expect(storedQuestions(company, id)).toEqual(all);

  // Both changed the same question, so the user has to select a version. The first button selects their own.
  await page.goto(`/forms/${id}/edit`);
  await questions(page).first().fill("Your name?");
  await colleague.patch(`/surveys/common/${id}`, { fields: [{ id: first, ...text("Your full name?") }] });
  // This save brings up the conflict instead of finishing. The form is saved by the second click,
  // after a version has been selected.
  await clickButton(page, "Save");
  const question = page.getByRole("group", { name: /Question/ });
  await question.getByRole("button").first().click();
  await clickButton(page, "Save");
  await page.getByText("The form 'Onboarding' is successfully updated").last().waitFor();
  expect(storedQuestions(company, id)[0]).toBe("Your name?");
});

journey("input survives a cancelled change of type, a rejected save and a draft", async ({ company }) => {
  const page = await company.signIn("hr", "/forms/new");
  await page.getByRole("textbox", { name: "Name" }).fill("How we meet");
  await selectOption(page, "Type", "Survey");
  await clickButton(page, "Custom Scale");
  for (const [index, label] of ["Gladly", "If I must"].entries())
    await page.getByRole("textbox", { name: String(index + 1), exact: true }).fill(label);
  await addQuestion(page, "Survey", "Do you like our meetings?");
  await addQuestion(page, "Text", "Why?");
  await page.getByLabel("Rate after completion").check();

  // Selecting another type asks for confirmation first. After cancelling, both the questions and
  // the answers of the custom scale must be as before.
  await selectOption(page, "Type", "Application");
  // Searches the dialog, because the form also has a button "Cancel".
  await page.getByRole("dialog").getByRole("button", { name: "Cancel" }).click();
  await expect.poll(() => questionTexts(page)).toEqual(["Do you like our meetings?", "Why?"]);
  await page.getByRole("radio", { name: "Gladly" }).waitFor();

  // No responsible employee has been selected yet, so the form is refused and the journey can go
  // on with the same input.
  await clickButton(page, "Create");
  await page.getByText("Responsible is required field").waitFor();
  await page.getByRole("button", { name: /Select employee/ }).click();
  await page.getByRole("dialog").getByText("Iryna Marchenko").click();
  // Cuts off the whole browser context, so this attempt to create the form cannot reach the
  // service.
  await page.context().setOffline(true);
  await clickButton(page, "Create");
  await page.getByText("Whatever you have typed is still here").waitFor();
  await page.context().setOffline(false);

  await clickButton(page, "Save draft");
  await page.getByRole("heading", { level: 1, name: "Forms" }).waitFor();
  // Reloading clears what the page has in memory, so the draft that is opened next must have been
  // stored.
  await page.reload();
  await page
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  await page.getByRole("link", { name: "How we meet" }).click();
  await expect.poll(() => questionTexts(page)).toEqual(["Do you like our meetings?", "Why?"]);
  await clickButton(page, "Create");
  await page.getByText("The form 'How we meet' is successfully created").waitFor();
  const [form] = company.store.find(survey, "name = 'How we meet'");
  expect(form).toMatchObject({ type: "survey", responsibleId: company.api("owner").id });
  const [scale] = company.store.find(surveyScale, "surveyId = ?", form!.id);
  // The custom scale is a record of its own that belongs to the form, and its labels have kept
  // their order through the draft.
  expect(scale!.payload.options!.map(({ label }) => label)).toEqual(["Gladly", "If I must"]);
});

journey("an application form saves the settings of its blocks, as does its copy", async ({ company }) => {
  const page = await company.signIn("hr", "/forms/new");
  const { store } = company;
  // Turns each block into one text, such as "address,false,". Nothing follows the last comma if
  // there is no description, because joining writes null and undefined as empty text.
  const blocks = (name: string) => {
    const [form] = store.find(survey, "name = ?", name);
    return store
      .find(surveysApplicationBlock, "surveyId = ? ORDER BY ordering", form!.id)
      .map(({ originalName, visible, description }) => [originalName, visible, description].join());
  };
  await page.getByRole("textbox", { name: "Name" }).fill("Join us");
  const anonymous = page.getByRole("switch", { name: "Anonymous form" });
  // Switched on first, so that the change to an application has something to undo. Such a form
  // cannot be anonymous, so the switch is turned off and locked.
  await anonymous.check();
  await selectOption(page, "Type", "Application");
  await expect.poll(async () => [await anonymous.isChecked(), await anonymous.isDisabled()]).toEqual([false, true]);
  await page.getByRole("switch", { name: "Address" }).uncheck();
  await page.getByRole("button", { name: /Main information/ }).click();
  expect(await page.getByLabel("First name").isDisabled()).toBe(true);
  // The second description on the page belongs to the block that was just opened, as the stored
  // text of "mainInfo" confirms.
  await page.getByRole("textbox", { name: "Description" }).nth(1).fill("As in your passport");
  await addQuestion(page, "Text", "Why us?");
  await clickButton(page, "Create");
  await page.getByRole("heading", { level: 1, name: "Join us" }).waitFor();
  const createdBlocks = blocks("Join us");
  // A block that is switched off is still stored, with "visible" set to false, so it counts among
  // the ten.
  expect([createdBlocks.length, ...createdBlocks.slice(0, 3)]).toEqual([
    10,
    "mainInfo,true,As in your passport",
    "address,false,",
    "additionalContacts,true,",
  ]);

  await clickButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Copy" }).click();
  await page.getByRole("textbox", { name: "Name" }).first().fill("Join us again");
  await clickButton(page, "Create");
  await page.getByRole("heading", { level: 1, name: "Join us again" }).waitFor();
  expect(blocks("Join us again")).toEqual(createdBlocks);
});

journey("in a long form, questions can be moved, and a save scrolls to an invalid one", async ({ company }) => {
  const fields = Array.from({ length: 40 }, (_, index) => ({
    fieldType: "radio-group",
    question: `Question ${index + 1}`,
    options: [{ text: "Yes" }, { text: "No" }],
  }));
  const id = await makeForm(company.api("admin"), { name: "Long", type: "data", fields });
  const page = await company.signIn("hr", `/forms/${id}/edit`);
  // The count below does not wait, and 0 would also be less than 20, so a first question has to be
  // there.
  await questions(page).first().waitFor();
  // Only questions near the viewport render.
  expect(await questions(page).count()).toBeLessThan(20);

  const handle = page.getByRole("button", { name: "Drag" });
  // The question is moved with the keyboard alone: Space on the handle picks it up, the arrows
  // move it, and Space drops it.
  await handle.first().focus();
  await page.keyboard.press("Space");
  // Dragging has started once the copy is visible.
  await page.locator("[data-dnd-overlay] > *").first().waitFor();
  // Gives the position counted from 1 among the first three questions, or 0 if it is not there.
  // The order 2, 1, 3 gives 2.
  const positionOfFirst = async () => (await questionTexts(page)).slice(0, 3).indexOf("Question 1") + 1;
  for (const [key, position] of [
    ["ArrowDown", 2],
    ["ArrowDown", 3],
    ["ArrowUp", 2],
  ] as const) {
    // Each move has to show before the next key is pressed, or a key could arrive while the order
    // is still changing.
    await page.keyboard.press(key);
    await expect.poll(positionOfFirst).toBe(position);
  }
  await page.keyboard.press("Space");
  await expect.poll(async () => (await questionTexts(page)).slice(0, 2)).toEqual(["Question 2", "Question 1"]);

  await questions(page).first().fill("");
  // Scrolls to the other end of the form, far from the question that was just emptied, so that the
  // save has to bring it back into view.
  await page.getByRole("heading", { name: /^40\. / }).scrollIntoViewIfNeeded();
  await questions(page).first().waitFor();
  await clickButton(page, "Save");
  await page.getByText("Question is required field").waitFor();
  await expect.poll(() => page.evaluate(() => document.activeElement!.getAttribute("aria-invalid"))).toBe("true");
  // The keys go to whatever has the focus. The text ends up in the right question only because the
  // failed save moved the focus there.
  await page.keyboard.type("Question 2, in other words");
  await clickButton(page, "Save");
  await page.getByText("The form 'Long' is successfully updated").waitFor();
  expect(storedQuestions(company, id).slice(0, 3)).toEqual(["Question 2, in other words", "Question 1", "Question 3"]);
  // The 40 questions still have two options each.
  expect(company.store.find(surveysOption, "fieldId IN (SELECT id FROM surveysField WHERE surveyId = ?)", id)).toHaveLength(80);
});

journey("the focus moves from a reset scale to its types, and from a new question to its text", async ({ company }) => {
  const page = await company.signIn("hr", "/forms/new");
  // Tells whether the button has the focus right now. The focus moves after a render, so callers
  // poll this.
  const hasFocus = (name: string) => page.getByRole("button", { name, exact: true }).evaluate((one) => one === document.activeElement);
  await selectOption(page, "Type", "Survey");
  // Pressing a key on a locator focuses it first, so each step starts with the focus on the button
  // being used.
  await page.getByRole("button", { name: "Slider", exact: true }).press("Enter");
  await page.getByRole("button", { name: "Reset scale setting" }).press("Enter");
  await expect.poll(() => hasFocus("Mood")).toBe(true);
  await page.getByRole("button", { name: "Add field" }).press("Enter");
  await expect.poll(() => hasFocus("Survey")).toBe(true);
  // Goes to the focused "Survey" button without looking it up, which adds the question just as a
  // keyboard user would.
  await page.keyboard.press("Enter");
  // Evaluating a locator requires exactly one match, which holds here because the form has a
  // single question.
  await expect.poll(() => questions(page).evaluate((one) => one === document.activeElement)).toBe(true);
});
