/*
 * Drives the candidate form in a browser and checks how it validates, saves, copies and merges
 * data. The journeys sign in as a recruiter, fill in the form by role and label, and then compare
 * the page, the sent requests or the records in `company.store`. `addCandidate` prepares a
 * candidate through the API, and its functions change or read the hirings while a form is open, as
 * a colleague would. Order matters throughout: listeners and held routes are registered before the
 * key press that triggers a request, and a visible result is awaited before the store is read.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { RecordDeclaration } from "#common/record.ts";
import { automation } from "#common/records/automation.ts";
import { candidate, candidatesPortfolio } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { messageAccount } from "#common/records/message.ts";
import { survey } from "#common/records/survey.ts";
import { template } from "#common/records/template.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { pdf } from "#server/features/candidates/cv/samples.ts";
import { journey, type Company } from "./support/journey.ts";
import { waitForTitle } from "./support/page.ts";

// Only matches an enabled button, because key presses do not wait until it is enabled, as clicks do.
const pressButton = (page: Page, name: string) => page.getByRole("button", { name, exact: true, disabled: false }).press("Enter");
/**
 * Without `exact`, the label matches any part of the accessible name, ignoring case. Where several
 * textboxes match, an action on the locator fails, so the caller has to choose one, as `.last()`
 * does for "Salary".
 */
const field = (page: Page, label: string) => page.getByRole("textbox", { name: label });
/**
 * The name "Open dropdown" does not tell which card a button belongs to, so the section is found
 * first by its own heading.
 */
const openCard = (page: Page, name: string) =>
  page
    .locator("section")
    .filter({ has: page.getByRole("heading", { level: 2, name, exact: true }) })
    .getByRole("button", { name: "Open dropdown" })
    .press("Enter");

/** Returns a list to which the body of each request that saves a candidate is added. */
function recordRequests(page: Page) {
  // The caller gets this same array, and it grows while the page works. Call the function before
  // the save, since earlier requests are not recorded.
  const sent: object[] = [];
  page.on("request", (request) => {
    // The method is checked too, because loading a candidate uses the same path but has no body to
    // parse.
    if (/POST|PATCH/.test(request.method()) && request.url().includes("/candidates/common")) sent.push(request.postDataJSON() as object);
  });
  return sent;
}

/** Creates a candidate with a hiring. `addHiring` adds a second one, for another vacancy. */
async function addCandidate(company: Company, lastName: string) {
  const { store } = company;
  const recruiter = company.api("recruiter");
  // Vacancies without steps are left out because `hire` reads the first step of a vacancy and
  // would fail on an empty list.
  const [first, second] = store.find(vacancy, "status = 'open' AND id IN (SELECT vacancyId FROM vacancyStep) LIMIT 2");
  const { result: id } = (await recruiter.post("/candidates/common", { firstName: "Остап", lastName, city: "Luts'k" })).body;
  // Puts the candidate on the first step by `ordering`, so the new hiring has a current step from
  // the start.
  const hire = ({ id: vacancyId }: { id: string }) => {
    const [step] = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", vacancyId);
    return recruiter.post("/candidates/vacancies", { candidateId: id, vacancyId, steps: [{ stepId: step!.stepId }] });
  };
  await hire(first!);
  // `addHiring` waits for its call, so a journey can open the form first and add the second hiring
  // behind its back. `hirings` queries the store again on each call and therefore also sees what a
  // save has changed.
  return { id: id as string, addHiring: () => hire(second!), hirings: () => store.find(candidateHiring, "candidateId = ?", id) };
}

journey("a candidate is created from a CV and then edited", async ({ company }) => {
  const page = await company.signIn("recruiter", "/candidates/new");
  await waitForTitle(page, "Add Candidate");
  // The names stay empty and the phone is too short, so one press of "Create" has to report both a
  // missing value and a wrong format.
  await field(page, "Phone").fill("050 123");
  await pressButton(page, "Create");
  await page.getByText("First name is required field").waitFor();
  await page.getByText("Phone must be format").waitFor();
  // Typed by hand before the upload. The CV below holds another number, which must not replace
  // this one.
  await field(page, "Phone").fill("+380501234567");

  const uploadCv = async (name: string, ...lines: string[]) => {
    // Waits until the form offers the upload, which matters for the second file, as the first may
    // still be processed.
    await page.getByRole("button", { name: "Extract CV data" }).waitFor();
    // The PDF is built in memory from the given lines, so a call without lines gives a document
    // with no text to extract.
    const file = { name, mimeType: "application/pdf", buffer: Buffer.from(pdf(lines)) };
    await page.locator("input[type=file]").first().setInputFiles(file);
  };
  await uploadCv("Scan.pdf");
  await page.getByText("It holds no text").waitFor();
  await uploadCv("CV.pdf", "Solomiia Vitruk", "Baker", "solomiia@bakery.test, +380 67 123 45 67", "linkedin.com/in/solomiia");
  // Polls because the extracted values arrive some time after the upload. Once the last name is
  // there, the phone can be compared directly.
  await expect.poll(() => field(page, "Last name").inputValue()).toBe("Vitruk");
  expect(await field(page, "Phone").inputValue()).toBe("+380501234567");
  await expect.poll(() => field(page, "Link").inputValue()).toBe("https://linkedin.com/in/solomiia");

  // A failed save loses nothing.
  await page.context().setOffline(true);
  // The request fails while the browser is offline. The second press below sends the same form
  // without anything being typed again.
  await pressButton(page, "Create");
  await page.getByRole("alert").filter({ hasText: "Whatever you have typed is still here" }).first().waitFor();
  await page.context().setOffline(false);
  await pressButton(page, "Create");
  await waitForTitle(page, "Solomiia Vitruk");
  // The email was never typed, so finding the record by it also proves that the value from the CV
  // was saved.
  const [created] = company.store.find(candidate, "email = 'solomiia@bakery.test'");
  expect(created).toMatchObject({ firstName: "Solomiia", phone: "+380501234567", status: "active" });
  // The platform is derived from the address of the link, as nobody selected it.
  expect(company.store.find(candidatesPortfolio, "candidateId = ?", created!.id)).toMatchObject([{ platform: "linkedIn" }]);
  // Both uploads are kept as files of the candidate, even the scan that gave no data. They are
  // listed without their extension.
  for (const name of ["Scan", "CV"]) await page.getByText(name, { exact: true }).waitFor();

  // The recruiter can open the candidate's files without permission for all files of the company.
  await page.goto(`/candidates/${created!.id}/files`);
  await page.getByRole("button", { name: "Open menu" }).first().press("Enter");
  await page.getByRole("menuitem", { name: "View" }).waitFor();

  // An edit sends only the changes.
  await page.goto(`/candidates/${created!.id}/edit`);
  // Starts recording after the form is opened and before it is saved, so the list holds just the
  // requests of this edit.
  const sent = recordRequests(page);
  // The separators are dropped before saving: "+380 (50) 123-45-68" becomes "+380501234568", both
  // on the page and in the request.
  await field(page, "Phone").fill("+380 (50) 123-45-68");
  await pressButton(page, "Save");
  await waitForTitle(page, "Solomiia Vitruk");
  await page.getByText("+380501234568").waitFor();
  // Compares the whole list, so a second request or an additional unchanged field in the body
  // would fail the test.
  expect(sent).toEqual([{ phone: "+380501234568" }]);
});

journey("a field is validated again when the field that it depends on changes", async ({ company }) => {
  const page = await company.signIn("recruiter", "/candidates/new");
  await openCard(page, "Education");
  await pressButton(page, "Add education");
  // The end year comes first on purpose: with no start year to compare, the form asks for one.
  await page.getByLabel("End year").fill("1999");
  await page.getByText("Select the start year").waitFor();
  // 2000 is later than the end year 1999, so the error appears at the end year although only the
  // start year was edited. With 1998 it has to disappear in the same way.
  await page.getByLabel("Start year").fill("2000");
  await page.getByText("End year must not be less than start year").waitFor();
  await page.getByLabel("Start year").fill("1998");
  await page.getByText("End year must not be less than start year").waitFor({ state: "detached" });

  await openCard(page, "Additional contacts");
  await pressButton(page, "Add Contact");
  // "nina" is entered before a type is chosen. Choosing "Email" afterwards must validate the value
  // again, without another edit of it.
  await field(page, "Value").fill("nina");
  await page.getByRole("combobox", { name: "Type" }).press("Enter");
  await page.getByRole("option", { name: "Email" }).press("Enter");
  await page.getByText("Email must be a valid email").waitFor();
});

journey("the assignment of a step shows the address to which it is sent, also after a change", async ({ company }) => {
  const { store } = company;
  const [opening] = store.find(vacancy, "name = 'QA engineer'");
  const [first] = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", opening!.id);
  // The automation needs existing records to refer to, but their content does not matter here.
  const anyOf = (record: RecordDeclaration) => store.find(record, "true LIMIT 1")[0]!.id;
  const email = { theme: "Welcome", templateId: anyOf(template), messageAccountId: anyOf(messageAccount) };
  // Inserted before the page is opened, on the first step, which is the one that the form shows
  // for a newly added vacancy.
  const automationId = store.insert(automation, { vacancyStepId: first!.id, type: "form", surveyId: anyOf(survey), ...email });
  const page = await company.signIn("recruiter", "/candidates/new");
  await field(page, "Email").fill("old@mail.test");
  await openCard(page, "Vacancy information");
  await pressButton(page, "Add vacancy");
  await page.getByRole("button", { name: /^Vacancy/ }).press("Enter");
  await page.getByRole("dialog").getByText(opening!.name, { exact: true }).click();
  await page.getByRole("group", { name: "Automations" }).waitFor();
  await field(page, "Email").fill("new@mail.test");
  await pressButton(page, "Edit");
  await page.getByText("a letter with a link will be sent to new@mail.test").waitFor();
  // Removes the automation so that the vacancy's first step is left as it was found.
  store.remove(automation, automationId);
});

journey("a copy of a candidate can be saved as a draft, and creates a new candidate with the same hirings", async ({ company }) => {
  const { id, hirings } = await addCandidate(company, "Первак");
  // The second hiring has no steps, so the copy is also tested with a hiring that has no current
  // step.
  const vacancyWithoutSteps = company.store.insert(vacancy, { name: "Вільна" });
  await company.api("recruiter").post("/candidates/vacancies", {
    candidateId: id,
    vacancyId: vacancyWithoutSteps,
    candidateCashSalary: "900",
    candidateCashCurrency: "PLN",
    steps: [],
  });
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await waitForTitle(page, "Остап Первак");
  await page.locator("header").getByRole("button", { name: "Open menu" }).press("Enter");
  await page.getByRole("menuitem", { name: "Copy" }).press("Enter");
  await field(page, "Last name").fill("Другак");
  await pressButton(page, "Save draft");
  await page.waitForURL(`**/candidates/${id}`);
  // After a reload, the draft can no longer come from the memory of the page that saved it.
  await page.reload();
  await page.getByRole("link", { name: "Drafts" }).press("Enter");
  // The draft is listed under the changed last name, while the original candidate keeps "Первак".
  await page.getByRole("link", { name: "Остап Другак" }).press("Enter");
  await expect.poll(() => field(page, "Last name").inputValue()).toBe("Другак");
  await openCard(page, "Vacancy information");
  // Each hiring has its own salary field. The last one belongs to the hiring without steps, where
  // 900 was set above.
  await expect.poll(() => field(page, "Salary").last().inputValue()).toBe("900");
  await pressButton(page, "Create");
  await waitForTitle(page, "Остап Другак");
  const copy = company.store.find(candidate, "lastName = 'Другак'");
  expect(copy).toMatchObject([{ city: "Luts'k" }]);
  // Selects the values that a copy shares with its source. The ids of the hirings and of the
  // candidate differ by nature.
  const copiedValues = hirings().map(({ vacancyId, currentStepId, candidateCashCurrency, status }) => ({
    vacancyId,
    currentStepId,
    candidateCashCurrency,
    status,
  }));
  // `toMatchObject` also requires arrays of equal length, so a missing or duplicated hiring fails
  // here.
  expect(company.store.find(candidateHiring, "candidateId = ?", copy[0]!.id)).toMatchObject(copiedValues);
});

journey("saving an open form keeps a colleague's changes to the candidate", async ({ company }) => {
  const { id, addHiring, hirings } = await addCandidate(company, "Спільний");
  const page = await company.signIn("recruiter", `/candidates/${id}/edit`);
  await openCard(page, "Vacancy information");
  // Typed before the colleague's changes, so the form holds an unsaved value when they arrive.
  await field(page, "Platform fee").fill("10 %");
  await addHiring();
  await company.api("admin").patch(`/candidates/common/${id}`, { middleName: "Іванович" });
  await pressButton(page, "Save");
  await page.waitForURL(`**/candidates/${id}`);
  expect(company.store.get(candidate, id)).toMatchObject({ middleName: "Іванович" });
  // Both hirings must remain, and `expect.any(String)` rejects null, so neither may lose its
  // current step. The fee belongs to the first one.
  expect(hirings()).toMatchObject([{ platformFee: "10 %", currentStepId: expect.any(String) }, { currentStepId: expect.any(String) }]);
});

journey("saving a draft keeps a hiring that a colleague has added since", async ({ company }) => {
  const { id, addHiring, hirings } = await addCandidate(company, "Відкладений");
  const page = await company.signIn("recruiter", `/candidates/${id}/edit`);
  await openCard(page, "Vacancy information");
  await field(page, "Platform fee").fill("10 %");
  // At this point the draft knows a single hiring. The second is created only after the draft has
  // been saved.
  await pressButton(page, "Save draft");
  await page.waitForURL(`**/candidates/${id}`);
  await addHiring();
  await page.goto(`/candidates/${id}/edit`);
  // Waits for the sign that the draft has been applied. An earlier save would send the stored
  // values without the fee.
  await page.getByRole("button", { name: "Document loaded from drafts" }).waitFor();
  await pressButton(page, "Save");
  await page.waitForURL(`**/candidates/${id}`);
  // The first hiring gets the fee from the draft. The second, which the draft does not contain,
  // survives with no fee.
  expect(hirings().map(({ platformFee }) => platformFee)).toEqual(["10 %", null]);
});

journey("a user who opens another page during a save stays there", async ({ company }) => {
  const page = await company.signIn("recruiter", "/candidates/new");
  await field(page, "First name").fill("Леся");
  await field(page, "Last name").fill("Наступна");
  // The test itself decides when the save may continue, so the user leaves while it is certainly
  // still running.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // The pattern ends after "common", so requests for a single candidate, with an id in the path,
  // are not intercepted.
  await page.route(/\/api\/candidates\/common(\?|$)/, async (route) => {
    // Holds back just the creation; a GET to the same path passes at once.
    if (route.request().method() === "POST") await released;
    await route.continue();
  });
  // Registered before the key press, because a request that is sent earlier would be missed.
  const sent = page.waitForRequest((request) => request.method() === "POST" && request.url().includes("/candidates/common"));
  await pressButton(page, "Create");
  await sent;
  await page.getByRole("link", { name: "Vacancies", exact: true }).press("Enter");
  await waitForTitle(page, "Vacancies");
  release();
  // The message with the name shows that the save has finished. Without this wait, the last check
  // could pass before a late redirect had its chance.
  await page.getByText("'Леся Наступна'").waitFor();
  await waitForTitle(page, "Vacancies");
});
