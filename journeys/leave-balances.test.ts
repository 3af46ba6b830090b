/*
 * Changes leave balances in the browser and over the API, and compares what the windows show with
 * the stored rows. A balance row is current while its `endedAt` is null; moving an employee to
 * another policy ends one row and starts another. `balanceOf` therefore returns undefined for a
 * policy that was left. The last two journeys depend on their order: the form is filled in first,
 * then `subtractDays` changes the balance behind it, and only then is the form saved.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { leavePolicy } from "#common/records/leavePolicy.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { user } from "#common/records/user.ts";
import { setSetting } from "#server/engine/settings.ts";
import { journey, type Company, type Person } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/** Returns the employee's balance under a policy, or undefined if they do not have this policy. */
function balanceOf(company: Company, name: string) {
  // The policy itself must exist. Only the employee's balance under it may be missing.
  const { id } = company.store.find(leavePolicy, "name = ?", name)[0]!;
  // Ended rows stay in the table, so the condition on `endedAt` is what separates the current
  // balance from earlier ones.
  const [assignment] = company.store.find(leaveBalance, "userId = ? AND policyId = ? AND endedAt IS NULL", company.user("employee").id, id);
  return assignment?.daysCount;
}

journey("a balance is adjusted manually, and its history updates in a colleague's window", async ({ company }) => {
  const { id } = company.user("employee");
  // Both windows are open before the change, so the history page has to receive the new entry
  // without a reload.
  const [hr, admin] = await Promise.all([company.signIn("hr", `/users/${id}`), company.signIn("admin", `/users/${id}/accruals-history`)]);
  await admin.getByRole("heading", { name: "Time off accruals history" }).waitFor();
  const before = balanceOf(company, "Vacation, full time")!;

  await hr.getByRole("button", { name: "Open menu" }).first().click();
  await hr.getByText("Change time off balance").click();
  // The list of accrual types opens as a second dialog, so the form is addressed as the first and
  // the list as the last.
  const dialog = hr.getByRole("dialog").first();
  await dialog.getByRole("button", { name: "Type of accrual" }).click();
  await hr.getByRole("dialog").last().getByText("Vacation", { exact: true }).click();
  await dialog.getByRole("spinbutton", { name: /^Change/ }).fill("2.5");
  // The dialog shows the result before it is submitted. With 10 days before, this waits for "12.5
  // days".
  await dialog
    .getByText(`${before + 2.5} days`)
    .first()
    .waitFor();
  await clickButton(dialog, "Submit");
  await dialog.waitFor({ state: "hidden" });
  await hr.getByText("The policy assign 'Vacation' is successfully updated").waitFor();

  await hr
    .getByText(`${before + 2.5} days`)
    .first()
    .waitFor();
  // No action was taken in this window since it was opened, so the entry arrived by itself.
  await admin.getByText("Adjustment").first().waitFor();
  expect(balanceOf(company, "Vacation, full time")).toBe(before + 2.5);
});

journey("a new policy starts with the previous balance or with its own, as selected", async ({ company }) => {
  const { id, firstName, lastName } = company.user("employee");
  const before = balanceOf(company, "Vacation, full time")!;
  // The first accrual of a policy that starts today is booked at once, although the next day has already started for the HR manager.
  const { store } = company;
  // These zones are UTC-11 and UTC+14, 25 hours apart, so the manager's date is later than the
  // company's at any time of day. At 12:00 UTC on the 5th, it is 01:00 on the 5th for the company
  // and 02:00 on the 6th for the manager.
  setSetting(store, "main.timezone", "Pacific/Pago_Pago");
  store.update(user, store.find(user, "email = 'hr@vorkan.test'")[0]!.id, { timezone: "Pacific/Kiritimati" });
  const hr = await company.signIn("hr", `/users/${id}/edit`);
  // `from` is the policy shown in the form at the moment, because its name is what opens the list.
  // Waiting for the list to close keeps later dialog lookups from finding it.
  async function selectPolicy(from: string, to: string) {
    await hr.getByText(from, { exact: true }).first().click();
    await hr.getByRole("dialog").getByText(to, { exact: true }).click();
    await hr.getByRole("dialog").waitFor({ state: "hidden" });
  }
  async function save() {
    await clickButton(hr, "Save");
    // The pattern covers the whole address, so the edit page, which ends with `/edit`, does not
    // match. Leaving it means that the save was accepted.
    await hr.waitForURL(`**/users/${id}`);
  }
  await hr.getByText("Time-offs Policies").click();
  await selectPolicy("Vacation, full time", "Vacation, research");
  await hr.getByRole("spinbutton", { name: /First accrual amount/ }).fill("");
  // The empty amount belongs to the other policy. It does not prevent saving after the first policy is selected again.
  await selectPolicy("Vacation, research", "Vacation, full time");
  // Gives the form a change that has nothing to do with policies, so that a real save is made
  // while the balance must stay as it was.
  await hr.getByRole("textbox", { name: "Phone" }).fill("+380501112233");
  await save();
  expect(balanceOf(company, "Vacation, full time")).toBe(before);

  await hr.getByRole("link", { name: "Edit" }).click();
  await hr.getByText("Time-offs Policies").click();
  await selectPolicy("Vacation, full time", "Vacation, research");
  await hr.getByLabel("New Policy from Current State").check();
  await save();
  // The old policy has no current row any more, and the new one took over its days.
  expect([balanceOf(company, "Vacation, full time"), balanceOf(company, "Vacation, research")]).toEqual([undefined, before]);

  // On the page of a policy, it is assigned with its own first accrual, 12 days.
  const policy = company.store.find(leavePolicy, "name = 'Vacation, part time'")[0]!;
  await hr.goto(`/leave/policies/${policy.id}/assignments`);
  await clickButton(hr, "Assign policy to employee");
  await hr.getByRole("dialog").getByPlaceholder("Search").fill(lastName);
  await hr.getByRole("dialog").getByText(`${firstName} ${lastName}`).click();
  await hr.getByText("Policy change", { exact: true }).waitFor();
  await clickButton(hr, "Submit");
  await hr.getByRole("link", { name: `${firstName} ${lastName}` }).waitFor();
  // "New Policy from Current State" was not checked this time, so the previous days are not
  // carried over and the policy opens with its own 12.
  expect([balanceOf(company, "Vacation, research"), balanceOf(company, "Vacation, part time")]).toEqual([undefined, 12]);
});

/** Subtracts three days of vacation as a colleague, and waits until the window shows the remaining days. */
async function subtractDays(company: Company, person: Person, hr: Page) {
  const { store } = company;
  const { id: policyId } = store.find(leavePolicy, "name = 'Vacation, full time'")[0]!;
  // The same condition as in `balanceOf`, but the row's id is needed too, for the API call and for
  // finding the successor.
  const [balance] = store.find(leaveBalance, "userId = ? AND policyId = ? AND endedAt IS NULL", company.user(person).id, policyId);
  const { id, daysCount } = balance!;
  // The API takes a difference, not a new total: a balance of 20 becomes 17.
  await company.api("hr").patch("/leave/accruals/counts", { accruals: [{ id, change: -3 }] });
  // The open window has to show the new number before the caller saves. Otherwise the save could
  // run before the form has learned about the change.
  await hr
    .getByText(`${daysCount - 3} days`)
    .first()
    .waitFor();
  // The id belongs to the row that the caller's save is about to end. It leads to the new row.
  return { id, remaining: daysCount - 3 };
}

journey("a new policy starts without the days that are subtracted while the form is open", async ({ company }) => {
  const { store } = company;
  // This local `user` hides the imported record type of the same name within the journey.
  const user = company.user("admin");
  const hr = await company.signIn("hr", `/users/${user.id}/edit`);
  await hr.getByText("Time-offs Policies").click();
  await hr.getByText("Vacation, full time", { exact: true }).first().click();
  await hr.getByRole("dialog").getByText("Vacation, research", { exact: true }).click();
  // Checked before the subtraction, so the form has already offered the larger number when the
  // balance changes.
  await hr.getByLabel("New Policy from Current State").check();
  const { id, remaining } = await subtractDays(company, "admin", hr);
  await clickButton(hr, "Save");
  await hr.waitForURL(`**/users/${user.id}`);
  // The ended row points to the one that replaced it, so the new balance is found without naming
  // its policy.
  const { successorId } = store.get(leaveBalance, id)!;
  expect(store.get(leaveBalance, successorId!)!.daysCount).toBe(remaining);
});

journey("a new policy starts without the days that are subtracted while the dialog is open", async ({ company }) => {
  const { store } = company;
  const { firstName, lastName } = company.user("recruiter");
  const { id: policyId } = store.find(leavePolicy, "name = 'Vacation, research'")[0]!;
  const hr = await company.signIn("hr", `/leave/policies/${policyId}/assignments`);
  await clickButton(hr, "Assign policy to employee");
  await hr.getByRole("dialog").getByPlaceholder("Search").fill(lastName);
  await hr.getByRole("dialog").getByText(`${firstName} ${lastName}`).click();
  await hr.getByLabel("New Policy from Current State").check();
  const { id, remaining } = await subtractDays(company, "recruiter", hr);
  await clickButton(hr, "Submit");
  // The address is not checked here, so the message is the sign that the server has stored the
  // assignment.
  await hr.getByText("Employee successfully assigned to the policy").waitFor();
  const { successorId } = store.get(leaveBalance, id)!;
  expect(store.get(leaveBalance, successorId!)!.daysCount).toBe(remaining);
});
