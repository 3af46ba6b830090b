/*
 * Follows candidates through the list, the profile and the history, and checks search, sorting,
 * stored filters, live updates and permissions. `addApplicant` creates a candidate with a hiring
 * through the recruiter's API, and `moveTo` then advances that hiring while a page is open, so the
 * page has to pick up the change without a reload. Checks that something is absent come after a
 * wait for visible content or for the list to empty, since an unloaded page would pass them too.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { journey, type Company } from "./support/journey.ts";
import { waitForTitle } from "./support/page.ts";

/**
 * Rows without a link, such as a row of headings or a notice, are not counted, so zero rows means
 * an empty list.
 */
const rows = (page: Page) => page.getByRole("row").filter({ has: page.getByRole("link") });

/** Creates a candidate who has just applied for a vacancy of the demo company. */
async function addApplicant(company: Company, values: object) {
  const { store } = company;
  const [opening] = store.find(vacancy, "name = 'Backend engineer'");
  // Sorted by `ordering`, so the position in this array is the index that `moveTo` expects.
  const steps = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", opening!.id).map(({ stepId }) => stepId);
  const recruiter = company.api("recruiter");
  // `values` is spread last and can replace the default name and phone.
  const { result } = (await recruiter.post("/candidates/common", { firstName: "Нестор", phone: "+380507770011", ...values })).body;
  const hiring = (
    await recruiter.post("/candidates/vacancies", { candidateId: result, vacancyId: opening!.id, steps: [{ stepId: steps[0] }] })
  ).body;
  /** Moves the candidate to the next step, with a note on the completed one. */
  const moveTo = (stepIndex: number) =>
    recruiter.patch(`/candidates/vacancies/${hiring.result}`, {
      steps: [
        { stepId: steps[stepIndex - 1], status: "success", note: "Knows his ropes" },
        { stepId: steps[stepIndex], status: "pending" },
      ],
    });
  // `moveTo` needs an index of at least 1, as it also completes the step before. For example,
  // `moveTo(1)` sets `steps[0]` to success with the note and `steps[1]` to pending.
  return { id: result as string, moveTo };
}

journey("a recruiter finds a candidate by name, phone or email, and sees a colleague's moves", async ({ company }) => {
  const { moveTo } = await addApplicant(company, { lastName: "Щупаківський", email: "ropes@ship.test" });
  const page = await company.signIn("recruiter", "/candidates");
  const search = page.getByPlaceholder("Search candidates");
  // These are a lower-case part of the last name, a part of the phone in local notation and the
  // middle of the email. Without separators, "050 777-00" is "05077700", which occurs in
  // "+380507770011".
  for (const text of ["щупак", "050 777-00", "es@shi"]) {
    // Empties the list between searches. Otherwise the row found by the previous text would
    // satisfy the next wait at once.
    await search.fill("nobody at all");
    await rows(page).first().waitFor({ state: "detached" });
    await search.fill(text);
    await page.getByRole("link", { name: "Нестор Щупаківський" }).waitFor();
    await expect.poll(() => rows(page).count()).toBe(1);
  }
  await page.getByRole("link", { name: "Нестор Щупаківський" }).press("Enter");
  await waitForTitle(page, "Нестор Щупаківський");
  await page.getByRole("button", { name: "Backend engineer: Expand more" }).press("Enter");
  const current = page.locator("[aria-current=step]");
  await current.getByText("New application").waitFor();
  // The move is made through the API while the profile stays open, and the current step has to
  // change there by itself.
  await moveTo(1);
  await current.getByText("CV review").waitFor();
  await page.getByRole("button", { name: "Comment", exact: true }).press("Enter");
  const note = page.getByRole("dialog");
  await note.getByText("Knows his ropes").waitFor();
  // The dialog's parent receives the focus, so Escape is pressed there.
  await note.locator("..").press("Escape");

  await page.getByRole("button", { name: "Open menu" }).first().press("Enter");
  await page.getByRole("menuitem", { name: "History" }).press("Enter");
  await waitForTitle(page, "History of Нестор Щупаківський");
  await page.getByText("CV review").waitFor();
  // Moves the candidate again with the history open, so the new entry must also appear without a
  // reload.
  await moveTo(2);
  await page.getByText("Call with a recruiter").waitFor();
  await page.getByRole("link", { name: "Back to candidate" }).press("Enter");
  await waitForTitle(page, "Нестор Щупаківський");
});

journey("the list of candidates can be sorted, and its filters survive a reload until they are reset", async ({ company }) => {
  const { id } = await addApplicant(company, { lastName: "Archived" });
  await company.api("recruiter").patch(`/candidates/common/${id}`, { status: "archived" });
  const page = await company.signIn("recruiter", "/candidates");
  // Archived candidates appear only with the filter for their status.
  await page.getByPlaceholder("Search candidates").fill("нестор arch");
  // The text matches the candidate's name, so the list is empty because of the status and not
  // because of the search.
  await rows(page).first().waitFor({ state: "detached" });
  const nameHeader = page.getByRole("columnheader", { name: "Name" });
  await nameHeader.getByText("Name").click();
  await expect.poll(() => nameHeader.getAttribute("aria-sort")).toBe("ascending");
  await page.getByRole("button", { name: "Toggle filter panel" }).press("Enter");
  // Clicks the day, at the start of the date field.
  await page
    .locator("[data-placeholder='Select creation date']")
    .first()
    .click({ position: { x: 6, y: 26 } });
  // The digits fill the day, month and year in turn, which is why the click above has to hit the
  // day.
  await page.keyboard.type("01012000");
  // Waits until the year is complete before the focus moves on to another filter.
  await page.getByRole("spinbutton", { name: "Year" }).first().getByText("2000").waitFor();
  await page.getByRole("combobox", { name: "Status", exact: true }).press("Enter");
  await page.getByRole("option", { name: "Archived" }).press("Enter");
  await page.getByRole("link", { name: "Нестор Archived" }).waitFor();
  // After the reload nothing is entered again, so the candidate can reappear only if the status
  // filter was saved.
  await page.reload();
  await page.getByRole("link", { name: "Нестор Archived" }).waitFor();
  await page.getByRole("button", { name: "Toggle filter panel" }).press("Enter");
  await page.getByRole("button", { name: "Reset" }).press("Enter");
  // Without the status filter, archived candidates are hidden again.
  await rows(page).first().waitFor({ state: "detached" });
});

journey("with permission for the main information only, a user sees nothing else", async ({ company }) => {
  // Each value is a distinctive text from a different part of the profile, so the check below can
  // tell which part is shown by mistake.
  const { id } = await addApplicant(company, { lastName: "Glance", city: "Odesa", contacts: [{ type: "telegram", value: "@glance" }] });
  const { store } = company;
  const colleague = company.api("employee");
  const previousRoleId = store.get(user, colleague.id)!.roleId;
  // The role is created with this one permission, and the colleague holds it only during the
  // journey. The previous role is restored at the end.
  store.update(user, colleague.id, { roleId: store.insert(role, { name: "Glance", permissions: ["candidates.information.main.read"] }) });
  const page = await company.signIn("employee", `/candidates/${id}`);
  await waitForTitle(page, "Нестор Glance");
  // The phone belongs to the main information. Waiting for it also matters for the next line,
  // because `count()` does not wait and would give 0 on a page that is still loading.
  await page.getByText("+380507770011").waitFor();
  for (const hidden of ["Odesa", "@glance", "Backend engineer", "Upload avatar"]) expect(await page.getByText(hidden).count()).toBe(0);
  await page.goto(`/candidates/${id}/history`);
  // The history needs more than this permission, so the user is led away from the candidate pages
  // altogether.
  await page.waitForURL((url) => !url.pathname.startsWith("/candidates"));
  store.update(user, colleague.id, { roleId: previousRoleId });
});
