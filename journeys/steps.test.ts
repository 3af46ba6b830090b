/*
 * Fills in the step form, including its error cases, and checks the records that it stores. The
 * second half edits the step created in the first, so it depends on the rule read in between.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { automation, automationArchivation } from "#common/records/automation.ts";
import { step } from "#common/records/step.ts";
import { journey } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/**
 * The option is matched by part of its name, which must fit a single option in the open list.
 */
async function selectOption(page: Page, field: string, option: string) {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name: option }).click();
}
const stepNames = (page: Page) => page.locator('li a[href$="/edit"]').allTextContents();

journey("a recruiter creates a step with an archiving rule, filters by its type and changes the rule", async ({ company }) => {
  const { store } = company;
  const page = await company.signIn("recruiter", "/steps/new");
  await page.getByLabel("Name").fill("Пробний день");
  await selectOption(page, "Type", "Withdrawn");
  await clickButton(page, "Add automation");
  // The new automation has no type yet, so this attempt must fail with the message below.
  await clickButton(page, "Create");
  await page.getByText("Automation type is required field").waitFor();
  await clickButton(page, "Archive");
  await selectOption(page, "Archiving rules", "Archive on selected date");
  const dayOfMonth = page.getByRole("spinbutton", { name: "Date" });
  // The field corrects 45 to 31 by itself, but may do so after `fill` returns, hence the polling.
  // An empty field is not corrected and is only refused on "Create".
  await dayOfMonth.fill("45");
  await expect.poll(() => dayOfMonth.inputValue()).toBe("31");
  await dayOfMonth.fill("");
  await clickButton(page, "Create");
  await page.getByText("Enter the number of days").waitFor();
  await dayOfMonth.fill("15");
  await page.getByText("monthly on the 15 day").waitFor();
  await clickButton(page, "Create");
  await page.getByText("The step 'Пробний день' is successfully created").waitFor();
  await page.waitForURL("**/steps");

  const [created] = store.find(step, "name = ?", "Пробний день");
  // Rules belong to automations, which belong to the step, so the lookup takes two queries. It
  // runs again at each call and therefore also sees the edited rule.
  const storedRules = () =>
    store.find(automation, "stepId = ?", created!.id).flatMap(({ id }) => store.find(automationArchivation, "automationId = ?", id));
  const [rule] = storedRules();
  expect([created!.type, rule]).toMatchObject(["withdrawn", { rule: "inDate", frequency: "months", days: 15 }]);

  await page.reload();
  await clickButton(page, "Toggle filter panel");
  await selectOption(page, "Type", "Withdrawn");
  await expect.poll(() => stepNames(page)).toEqual(["Declined by the candidate", "Пробний день"]);
  await page.getByRole("link", { name: "Пробний день" }).click();
  await selectOption(page, "Frequency", "Annually");
  await clickButton(page, "Save");
  await page.getByText("The step 'Пробний день' is successfully updated").waitFor();
  const { id, automationId } = rule!;
  // The same `id` shows that the rule was changed in place, and the array's length that no second
  // one was added. Day 15 is kept, while month 1 comes with the new frequency, without being
  // selected here.
  expect(storedRules()).toMatchObject([{ id, automationId, frequency: "years", days: 15, months: 1 }]);
});
