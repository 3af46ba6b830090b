/*
 * Creates, edits, copies and drafts leave policies through their form and compares the stored rows
 * with what was entered. The form repeats field names in its sections and rules, so `selectOption`
 * and `pick` take the last match by default, which is the one added most recently. Steps therefore
 * have to fill in a section before the next one is added. The second journey lets a colleague
 * change the same policy over the API while the form has unsaved input.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { leavePoliciesResponsibles, leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { journey } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/** Selects an option in the last field with this name, or in the one at `index`. */
async function selectOption(page: Page, field: string, option: string, index = -1) {
  // `nth(-1)` is the last match and `nth(0)` the first. The first is needed to reach the accrual
  // period once a renewal period follows it.
  await page.getByRole("combobox", { name: field }).nth(index).click();
  await page.getByRole("option", { name: option, exact: true }).click();
}
/** Selects an entry in the dialog of a field. */
async function pick(page: Page, field: string | RegExp, option: string) {
  await page.getByRole("button", { name: field }).last().click();
  await page.getByRole("dialog").getByText(option, { exact: true }).click();
  // The next lookup of a dialog is not limited to a field, so the closed one must be gone before
  // it.
  await page.getByRole("dialog").waitFor({ state: "hidden" });
}

journey("a type and a policy are created after validation errors, and the policy is copied", async ({ company }) => {
  const { store } = company;
  const page = await company.signIn("owner", "/leave/types/new");
  await page.getByLabel("Name").fill("Parents");
  await selectOption(page, "Icon", "Leaf");
  await clickButton(page, "Create");
  await page.getByText("The policy type 'Parents' is successfully created").waitFor();
  // The stored value differs from the label "Leaf", so the check compares the value and not the
  // text on the screen.
  const leafIcon = "selfImprovement";
  expect(store.find(leavePolicyType, "name = ?", "Parents")[0]!.icon).toBe(leafIcon);

  await page.goto("/leave/policies/new");
  await page.getByLabel("Name").fill("Young families");
  // Submitted with only a name, to show that the form reports the missing responsible and can be
  // completed afterwards.
  await clickButton(page, "Create");
  await page.getByText("To create a policy, add at least one responsible employee using button below").waitFor();
  await pick(page, "Policy type", "Parents");
  await selectOption(page, "Period metric", "Month");
  await page.getByRole("spinbutton", { name: "Accrual date" }).fill("15");
  await page.getByRole("spinbutton", { name: "Days amount" }).fill("1.5");
  await page.getByRole("spinbutton", { name: "Max days" }).fill("2");
  await selectOption(page, "When to make the first accrual", "With delay (from hire date)");
  await selectOption(page, "Delay metric", "Week");

  await clickButton(page, "Add renewal period");
  // The form now has two fields with this name. The default index selects the one of the renewal
  // period, and the accrual period keeps "Month".
  await selectOption(page, "Period metric", "Week");
  await selectOption(page, "Period start day", "Friday");
  await selectOption(page, "Transfer to the next period", "Transfer %");

  await clickButton(page, "Add responsible");
  await clickButton(page, "Immediate Supervisor");
  await clickButton(page, "Add responsible");
  await clickButton(page, "Particular employee");
  await clickButton(page, "Create");
  // The step was added without a person, so the submission is refused until an employee is
  // selected.
  await page.getByText("No particular employee selected").waitFor();
  await clickButton(page, "Add employee");
  await page.getByRole("button", { name: "Select employee" }).last().click();
  await page.getByRole("dialog").getByRole("option").first().click();

  // The minimum of 5 exceeds the maximum of 3, so the two rules contradict each other. Each pass
  // fills in the last "Days" field, which belongs to the rule just added.
  for (const [rule, days] of [
    ["Maximum number of days per request", "3"],
    ["Minimum number of days per request", "5"],
  ] as const) {
    await clickButton(page, "Add rule");
    await pick(page, /^Rule/, rule);
    await page.getByRole("spinbutton", { name: "Days", exact: true }).last().fill(days);
  }
  // Matches the messages for both "Maximum" and "Minimum", so a count of 2 means that both rules
  // are marked.
  const limitErrors = page.getByText(/^M\w+ number of days per request must not/);
  await expect.poll(() => limitErrors.count()).toBe(2);
  // The last field is the minimum. With 2 it no longer exceeds 3, and both messages go, although
  // only one field was changed.
  await page.getByRole("spinbutton", { name: "Days", exact: true }).last().fill("2");
  await expect.poll(() => limitErrors.count()).toBe(0);

  await clickButton(page, "Add rule");
  await pick(page, /^Rule/, "Allow partial request");
  // Names match as parts of longer ones, regardless of case, so "Metric" also fits "Period metric"
  // and "Delay metric". Taking the last match reaches the field of the new rule.
  await selectOption(page, "Metric", "Number of hours");
  await clickButton(page, "Create");
  await page.getByText("The policy 'Young families' is successfully created").waitFor();
  // The percentage and the step were not entered, so both show the form's initial value, 1.
  await page.getByText("Transfer %: 1, Without limit, Standard rounding, Step (Day): 1").waitFor();
  await page.getByText("Allow partial request: Step - 1").waitFor();

  const [created] = store.find(leavePolicy, "name = ?", "Young families");
  // Weekdays are counted from Monday as 0 and stored as text, like the "15" for the day of the
  // month.
  const friday = "4";
  expect(created).toMatchObject({ accrualPeriodDetail: "15", daysAmount: 1.5, delayPeriodMetric: "weekly", transferPeriodDetail: friday });
  // A function, because the order is read again after the edit and after the copy.
  const steps = () => store.find(leavePoliciesResponsibles, "policyId = ? ORDER BY ordering", created!.id).map(({ type }) => type);
  expect(steps()).toEqual(["supervisor", "particular"]);

  await page.reload();
  await page.getByRole("link", { name: "Edit" }).click();
  // Moves the last step up.
  await page.getByRole("button", { name: "Move up" }).last().click();
  await selectOption(page, "When to make the first accrual", "At the hire date");
  await clickButton(page, "Save");
  await page.getByText("The policy 'Young families' is successfully updated").waitFor();
  // Moving the last of two steps up swaps them.
  expect(steps()).toEqual(["particular", "supervisor"]);
  // A first accrual at the hire date has no delay, so its metric is cleared. The rules must be
  // unchanged, including their ids.
  expect(store.get(leavePolicy, created!.id)).toMatchObject({ delayPeriodMetric: null, transferActionValue: 1, rules: created!.rules });
  await page.getByRole("heading", { name: "Young families" }).waitFor();
  await page.locator("header").getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Copy" }).click();
  await page.getByLabel("Name").fill("Young families abroad");
  await clickButton(page, "Create");
  await page.getByText("The policy 'Young families abroad' is successfully created").waitFor();
  // The copy equals its source, except for its name, the ids and the dates.
  const [source, copy] = ["Young families", "Young families abroad"].map((name) => store.find(leavePolicy, "name = ?", name)[0]!);
  const { id, name, createdAt, updatedAt } = copy!;
  // A copied rule has an id of its own, so the ids are left out of the expectation.
  // `toMatchObject` ignores the additional property in the copy, but still requires the same
  // number of rules in the same order.
  const rules = source!.rules.map(({ id: _, ...rule }) => rule);
  expect(copy).toMatchObject({ ...source!, id, name, createdAt, updatedAt, rules });
  expect(store.find(leavePoliciesResponsibles, "policyId = ? ORDER BY ordering", copy!.id).map(({ type }) => type)).toEqual(steps());
});

journey("a save keeps a colleague's concurrent changes to a policy", async ({ company }) => {
  const { store } = company;
  const [policy] = store.find(leavePolicy, "name = ?", "Sick leave");
  const page = await company.signIn("owner", `/leave/policies/${policy!.id}/edit`);
  await page.getByLabel("Name").fill("Illness");
  await clickButton(page, "Add rule");
  await pick(page, /^Rule/, "Note required");

  // The list replaces the policy's rules as a whole, so it starts with the existing ones.
  const rules = [...policy!.rules, { name: "maxDaysPerRequest", value: "9" }];
  await company.api("admin").patch(`/leave/policy/${policy!.id}`, { rules, accrualPeriodDetail: "03-05" });
  // "03-05" is month and day. The wait makes sure that the form has taken in the colleague's
  // change before it is saved.
  await page.getByText("5 of march").waitFor();
  await clickButton(page, "Save");
  await page.getByText("The policy 'Illness' is successfully updated").waitFor();
  const saved = store.get(leavePolicy, policy!.id)!;
  expect(saved).toMatchObject({ name: "Illness", accrualPeriodDetail: "03-05", transferAction: policy!.transferAction });
  // Both sides are sorted because only the presence of the rules matters: the colleague's, the one
  // from the form, and the earlier ones.
  expect(saved.rules.map(({ name }) => name).toSorted()).toEqual(
    [...policy!.rules.map(({ name }) => name), "maxDaysPerRequest", "noteRequired"].toSorted(),
  );
});

journey("a draft keeps the days of both periods, and changing a period clears only its own day", async ({ company }) => {
  const { store } = company;
  const page = await company.signIn("owner", "/leave/policies");
  // A row's name consists of the text of all its cells, so the pattern matches only its beginning.
  await page
    .getByRole("row", { name: /^Unpaid leave/ })
    .getByRole("button", { name: "Open menu" })
    .click();
  await page.getByRole("menuitem", { name: "Copy" }).click();
  await page.getByLabel("Name").fill("Sabbatical");
  await clickButton(page, "Save draft");
  await page
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  await page.getByRole("link", { name: "Sabbatical" }).click();
  // One text belongs to the accrual period and one to the transfer period, so the draft has kept
  // both.
  await expect.poll(() => page.getByText("1 of january").count()).toBe(2);

  // Index 0 is the accrual period. The default would change the renewal period instead.
  await selectOption(page, "Period metric", "Month", 0);
  await expect.poll(() => page.getByText("1 of january").count()).toBe(1);
  await clickButton(page, "Create");
  // The old day does not fit a monthly period and was cleared, so a new one has to be entered
  // before the policy can be created.
  await page.getByText("Accrual period detail is required field").waitFor();
  await page.getByRole("spinbutton", { name: "Accrual date" }).fill("7");
  await clickButton(page, "Create");
  await page.getByText("The policy 'Sabbatical' is successfully created").waitFor();
  const [created] = store.find(leavePolicy, "name = ?", "Sabbatical");
  // The accrual day is the new one, and the transfer day still comes from the copied policy.
  expect(created).toMatchObject({ accrualPeriodDetail: "7", transferPeriodDetail: "01-01" });
});
