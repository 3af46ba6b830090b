/*
 * Creates and edits process templates through the form, and checks the stored result by reading it
 * back through the API. The helpers that fill in a step act on the last matching button or field,
 * so a step must be completed before the next one is added. The first journey builds a process,
 * corrects validation errors on the way and copies it by means of a draft. The second lets a
 * colleague change the same process while the form is open, and expects the work of both to
 * survive.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { process, processTread } from "#common/records/process.ts";
import { survey } from "#common/records/survey.ts";
import type { SignedIn } from "#server/testing.ts";
import { journey } from "./support/journey.ts";

/**
 * Steps repeat buttons of the same name, and a new step is added at the end, so the last button
 * belongs to the newest step. For a name that occurs once, it is simply that button.
 */
const clickLastButton = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).last().click();
/** The name fields of the process and of all its steps. */
const names = (page: Page) => page.getByRole("textbox", { name: "Name", exact: true });

/** Adds a step of the process, called "tread" on the page. */
async function addTread(page: Page, type: string, name: string) {
  await clickLastButton(page, "Add tread");
  await clickLastButton(page, type);
  // Waits for the field of the new step, since the previous one has a name.
  await expect.poll(() => names(page).last().inputValue()).toBe("");
  await names(page).last().fill(name);
}
/** Selects an option in the dialog of a field. If the field accepts several, the dialog has a button to confirm. */
async function pick(page: Page, field: RegExp, option: string) {
  await page.getByRole("main").getByRole("button", { name: field }).last().click();
  const dialog = page.getByRole("dialog");
  await dialog.getByText(option, { exact: true }).click();
  const select = dialog.getByRole("button", { name: "Select", exact: true });
  // `isVisible` answers at once instead of waiting. If the choice of an option has already closed
  // the dialog, it returns false and the click is skipped.
  if (await select.isVisible()) await select.click();
  // Makes sure that the dialog no longer covers the form when the next helper clicks.
  await dialog.waitFor({ state: "hidden" });
}
/**
 * Sets only the type. For "Particular employee", the caller has to choose the person with `pick`
 * afterwards.
 */
async function addResponsible(page: Page, type: string) {
  await clickLastButton(page, "Add responsible");
  await page.getByRole("combobox", { name: "Select type" }).last().click();
  await page.getByRole("option", { name: type, exact: true }).click();
}

/** Returns the steps of a template, with names and types in place of the ids of related records. */
async function readTemplate(by: SignedIn, id: string) {
  // The response groups records by kind and then by id: `data.process[id].treads` holds ids, and
  // the steps themselves are in `data.processTread`.
  const { data } = (await by.get(`/processes/${id}?relations=treads`)).body;
  // Without ids the result is an empty list, and `data[kind]` is not read at all, so the response
  // may lack that kind. The records keep the order of the ids.
  const recordsOf = (kind: string, ids: string[] = []) => ids.map((one) => data[kind][one]);
  return recordsOf("processTread", data.process[id].treads).map(
    ({ name, type, selfApproved, responsible, surveys, quizzes, checklist }) => ({
      name,
      type,
      selfApproved,
      responsible: recordsOf("processTreadResponsible", responsible).map((row) => row.type),
      materials: [...recordsOf("survey", surveys), ...recordsOf("quiz", quizzes)].map((one) => one.name),
      options: recordsOf("processTreadChecklistOption", data.processTreadChecklist?.[checklist]?.options).map((option) => option.text),
    }),
  );
}

journey("HR creates a process with all types of steps after validation errors, and copies it", async ({ company }) => {
  const hr = company.api("hr");
  // The page creates the process, so the test does not know its id and looks it up by name. This
  // works only after the message of success, when the record is stored.
  const idOf = (name: string) => company.store.find(process, "name = ?", name)[0]!.id;
  const page = await company.signIn("hr", "/processes/new");
  await names(page).first().fill("Moving in");
  await clickLastButton(page, "Create");
  await page.getByText("Treads is required, add at least 1 tread using button below").waitFor();

  await addTread(page, "Text", "Say hello");
  await clickLastButton(page, "Create");
  await page.getByText("Responsible employees field is required").waitFor();
  // A step that users approve themselves needs nobody responsible, so the error goes away without
  // another attempt to save.
  await page.getByRole("switch", { name: "Self approved" }).check();
  await page.getByText("Responsible employees field is required").waitFor({ state: "hidden" });
  await addTread(page, "Forms", "Tell us");
  await pick(page, /^Forms/, "Equipment for your desk");
  await addResponsible(page, "Immediate Supervisor");
  await addTread(page, "Tests", "Show that you know it");
  await pick(page, /^Tests/, "Security, every year");
  await addResponsible(page, "Particular employee");
  await pick(page, /^Select employee/, "Iryna Marchenko");
  // This is the second responsible entry of the same step; the result below lists both in the
  // order in which they were added.
  await addResponsible(page, "Head of Department");
  await addTread(page, "Checklist", "Take with you");
  await page.getByRole("textbox", { name: "Checklist name" }).fill("In a box");
  await addResponsible(page, "Head of Group");
  await clickLastButton(page, "Create");
  await page.getByText("Field must have at least 1 option").waitFor();
  // The labels count from 1 while the index starts at 0, so "Lamp" goes into "Option 1" and
  // "Plant" into "Option 2".
  for (const [index, text] of ["Lamp", "Plant"].entries()) {
    await clickLastButton(page, "Add option");
    await page.getByRole("textbox", { name: `Option ${index + 1}` }).fill(text);
  }
  // The attempt without a connection must leave the form as it is, because the same input is sent
  // again below without being typed anew.
  await page.context().setOffline(true);
  await clickLastButton(page, "Create");
  await page.getByText("Whatever you have typed is still here").waitFor();
  await page.context().setOffline(false);
  // Moves the last step, the checklist, above the test.
  await page.getByRole("button", { name: "Move up" }).last().click();
  await clickLastButton(page, "Create");
  await page.getByText("The process 'Moving in' is successfully created").waitFor();
  const created = await readTemplate(hr, idOf("Moving in"));
  // The order of this list matters: the checklist was added as the fourth step and is expected as
  // the third.
  expect(created).toEqual([
    { name: "Say hello", type: "text", selfApproved: true, responsible: [], materials: [], options: [] },
    {
      name: "Tell us",
      type: "form",
      selfApproved: false,
      responsible: ["supervisor"],
      materials: ["Equipment for your desk"],
      options: [],
    },
    {
      name: "Take with you",
      type: "checklist",
      selfApproved: false,
      responsible: ["groupHead"],
      materials: [],
      options: ["Lamp", "Plant"],
    },
    {
      name: "Show that you know it",
      type: "test",
      selfApproved: false,
      responsible: ["particular", "departmentHead"],
      materials: ["Security, every year"],
      options: [],
    },
  ]);

  await page.reload();
  await page.getByText("Head of finance").waitFor();
  await clickLastButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Copy" }).click();
  // Only the name of the copy changes, so that its steps can be compared with those of the
  // original.
  await names(page).first().fill("Moving out");
  await clickLastButton(page, "Save draft");
  await page.getByRole("heading", { level: 1, name: "Processes" }).waitFor();
  // The reload discards what the page holds in memory, so the draft has to come from where it was
  // saved.
  await page.reload();
  await page
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  await page.getByRole("link", { name: "Moving out" }).click();
  // Waits until the steps of the draft are in the form, since the process is submitted right
  // after.
  await page.getByRole("textbox", { name: "Checklist name" }).waitFor();
  await clickLastButton(page, "Create");
  await page.getByText("The process 'Moving out' is successfully created").waitFor();
  // `readTemplate` leaves out the ids of steps, so the copy can equal the original although it has
  // records of its own.
  expect(await readTemplate(hr, idOf("Moving out"))).toEqual(created);
});

journey("changes by two users to the steps of a process are merged, and hiding the process resets self-approval", async ({ company }) => {
  const [colleague, store] = [company.api("admin"), company.store];
  // Latin letters sort before Cyrillic ones, so `forms[0]` is "Equipment for your desk". The step
  // starts with this form alone, and the colleague adds the other one later.
  const forms = store.find(survey, "name IN (?, ?) ORDER BY name", "Equipment for your desk", "Розмір футболки").map(({ id }) => id);
  const checklist = { name: "Ready", options: [{ text: "Laptop" }] };
  const treads = [
    { name: "Prepare", type: "checklist", selfApproved: true, checklist },
    { name: "Ask", type: "form", selfApproved: true, surveyIds: [forms[0]] },
  ];
  const { result: id } = (await colleague.post("/processes", { name: "First day", treads })).body;
  // Sorted by their place in the process, so the first record is "Prepare" and the second "Ask".
  const [prepare, ask] = store.find(processTread, "processId = ? ORDER BY ordering", id);

  const page = await company.signIn("hr", `/processes/${id}/edit`);
  // Field 0 is the name of the process itself, so the steps start at 1.
  await names(page).nth(1).fill("Prepare the desk");
  await clickLastButton(page, "Add option");
  await names(page).nth(2).fill("Ask what is needed");
  const checklistOptions = (await colleague.get(`/processes/${id}?relations=treads`)).body.data.processTreadChecklistOption;
  // The form now has unsaved changes, and the colleague changes other parts of the same steps.
  // "Laptop" is sent with the id of the existing option, the only one so far, while "Badge" has no
  // id because it is new.
  const changed = await colleague.patch(`/processes/${id}`, {
    treads: [
      { id: prepare!.id, checklist: { options: [{ id: Object.keys(checklistOptions)[0], text: "Laptop" }, { text: "Badge" }] } },
      { id: ask!.id, surveyIds: forms, responsible: [{ type: "supervisor" }] },
    ],
  });
  expect(changed.status).toBe(200);
  // This must still be the empty option added in the form. If it were the colleague's, "Chair"
  // would replace "Badge", and the list below would lack it.
  await page.getByRole("textbox", { name: "Option 2" }).fill("Chair");
  await clickLastButton(page, "Save");
  await page.getByText("The process 'First day' is successfully updated").waitFor();
  const [first, second] = await readTemplate(colleague, id);
  expect(first).toMatchObject({ name: "Prepare the desk", selfApproved: true });
  // Sorted because the order of the options that the two users added is not part of the check.
  expect(first!.options.toSorted()).toEqual(["Badge", "Chair", "Laptop"]);
  // The name comes from the form and the supervisor from the colleague, so neither save may
  // overwrite the whole step.
  expect(second).toMatchObject({ name: "Ask what is needed", responsible: ["supervisor"], selfApproved: true });
  expect(second!.materials).toHaveLength(2);

  // Self-approval stays off after the process is visible again.
  await page.goto(`/processes/${id}/edit`);
  const hidden = page.getByRole("switch", { name: "Hidden process" });
  await hidden.check();
  // "Prepare" has nobody responsible, so it becomes invalid as soon as hiding the process turns
  // its self-approval off.
  await page.getByText("Responsible employees field is required").waitFor();
  await hidden.uncheck();
  // Only the first step is switched on again. The second can be saved without it, as it has a
  // supervisor, hence `[true, false]` below.
  await page.getByRole("switch", { name: "Self approved" }).first().check();
  await clickLastButton(page, "Save");
  await page.getByText("The process 'First day' is successfully updated").last().waitFor();
  expect((await readTemplate(colleague, id)).map(({ selfApproved }) => selfApproved)).toEqual([true, false]);

  // While the form is open, a colleague hides the process and adds a step.
  await page.goto(`/processes/${id}/edit`);
  const approved = page.getByRole("switch", { name: "Self approved" }).first();
  // The switch must be seen on first. Otherwise its being off later could mean that the form had
  // not loaded, not that the colleague's change had arrived.
  await expect.poll(() => approved.isChecked()).toBe(true);
  // This also leaves the cursor in the field, which the check of the focus below relies on.
  await names(page).nth(1).fill("Prepare all");
  const greet = { name: "Greet", type: "text", responsible: [{ type: "supervisor" }] };
  // The first step gets a supervisor because it loses its self-approval when the process is
  // hidden. The second already has one, so its id is enough.
  const changedSteps = [{ id: prepare!.id, responsible: [{ type: "supervisor" }] }, { id: ask!.id }, greet];
  expect((await colleague.patch(`/processes/${id}`, { isHidden: true, treads: changedSteps })).status).toBe(200);
  await expect.poll(() => approved.isChecked()).toBe(false);
  // The form shows the new step without moving the cursor.
  await page.getByText("Tread-3", { exact: true }).waitFor();
  expect(
    await names(page)
      .nth(1)
      .evaluate((field) => field === document.activeElement),
  ).toBe(true);
  await clickLastButton(page, "Save");
  const expected = { name: "Prepare all", responsible: ["supervisor"], selfApproved: false };
  // The click does not wait for the save to finish, so the template is read repeatedly until the
  // new name is stored.
  await expect.poll(async () => (await readTemplate(colleague, id))[0]).toMatchObject(expected);
  // The form was opened with two steps, so saving it must not remove the third, which the
  // colleague added meanwhile.
  expect((await readTemplate(colleague, id)).map(({ name }) => name).at(-1)).toBe("Greet");
});
