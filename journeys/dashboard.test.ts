import type { Page } from "playwright-core";
import { expect } from "vitest";
import { dashboardPanel } from "#common/records/dashboard.ts";
import { journey, type Company, type Person } from "./support/journey.ts";

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const numberOf = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
const panelsOf = async (company: Company, name: Person): Promise<string[]> => {
  const person = company.elsewhere(name);
  return (await person.get(`/dashboard/user/${person.id}`)).body.result;
};

async function command(page: Page, name: string) {
  await page.getByRole("button", { name: "Open menu" }).first().click();
  await page.getByRole("menuitem", { name }).click();
}
async function addWidget(page: Page, type: string, fill?: (dialog: ReturnType<Page["getByRole"]>) => Promise<unknown>) {
  await press(page, "Add widget");
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Widget").click();
  await page.getByRole("option", { name: type }).click();
  await fill?.(dialog);
  await press(page, "Add");
  await dialog.waitFor({ state: "detached" });
}

journey("somebody new puts a panel together, and it is all there after a reload", async ({ company }) => {
  const person = company.elsewhere("employee");
  for (const id of await panelsOf(company, "employee")) await person.delete(`/dashboard/${id}`);
  const page = await company.signIn("employee");
  await page.getByRole("link", { name: "Add panel" }).click();
  await page.getByLabel("Name").fill("Morning");
  await addWidget(page, "Employees: Birthdays");
  await addWidget(page, "Employees: number", (dialog) => dialog.getByLabel("Name").fill("Colleagues"));
  await press(page, "Create");
  await page.getByRole("tab", { name: "Morning", selected: true }).waitFor();

  await page.reload();
  await page.getByRole("heading", { name: "Employees: Birthdays" }).waitFor();
  const { data } = (await person.get("/users/widget/count-preview")).body;
  await numberOf(page, "Colleagues").getByText(String(data), { exact: true }).waitFor();
  expect(data).toBeGreaterThan(100);
});

journey("a number is narrowed where it stands, tells by what, and follows in another window", async ({ company }) => {
  const [page, other] = await Promise.all([company.signIn("owner"), company.signIn("owner")]);
  const engineering = numberOf(page, "Engineering");
  const before = await numberOf(other, "Engineering").locator("b").textContent();
  await engineering.getByRole("button").focus();
  await page.keyboard.press("Enter");
  await page.getByRole("menuitem", { name: "Settings" }).click();
  await page.getByRole("dialog").getByLabel("Name").fill("Sellers");
  await page.getByRole("tab", { name: "Filters" }).click();
  for (const name of ["Engineering", "Web team", "Quality"])
    await page.getByRole("dialog").getByText(name, { exact: true }).locator("..").getByRole("button").click();
  await page.getByRole("dialog").getByLabel("Status").click();
  await page.getByRole("option", { name: "Blocked" }).click();
  await press(page, "Save");

  const person = company.elsewhere("owner");
  const { data } = (await person.get("/users/widget/count-preview?status=blocked")).body;
  await numberOf(other, "Sellers").getByText(String(data), { exact: true }).waitFor();
  expect(String(data)).not.toBe(before);
  await numberOf(page, "Sellers").getByRole("button").click();
  await page.getByRole("menuitem", { name: "Info" }).click();
  await page.getByRole("dialog").getByText("Status: Blocked").waitFor();
  expect(await page.getByRole("dialog").getByText("Departments").count()).toBe(0);
});

journey("what was put on a panel survives a draft, a refusal and a lost connection", async ({ company }) => {
  const page = await company.signIn("hr", "/dashboard");
  await command(page, "Edit panel");
  await page.getByRole("listitem", { name: "Invited" }).getByRole("button").click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await addWidget(page, "Employees: number", (dialog) => dialog.getByLabel("Name").fill("New one"));
  await press(page, "Save draft");
  await page.getByRole("link", { name: /^Drafts/ }).click();
  await page.getByRole("link", { name: "People" }).click();
  await page.getByRole("listitem", { name: "New one" }).waitFor();
  await page.getByRole("listitem", { name: "New one" }).press("ArrowRight");

  await page.context().setOffline(true);
  await press(page, "Save");
  await page.getByText("Error", { exact: true }).waitFor();
  await page.context().setOffline(false);
  await press(page, "Save");
  await page.getByRole("tab", { name: "People" }).waitFor();
  await numberOf(page, "New one").waitFor();
  expect(await numberOf(page, "Invited").count()).toBe(0);
  const [panel] = await panelsOf(company, "hr");
  const { data } = (await company.elsewhere("hr").get(`/dashboard/${panel}?relations=widgets`)).body;
  const stored = Object.values<{ name: string; coordinates: string[] }>(data.dashboardPanelsWidgets);
  expect(stored.find(({ name }) => name === "New one")!.coordinates[0]).toBe("1");
});

journey("of two panels with one name the chosen one is deleted; its address leads back", async ({ company }) => {
  const { store } = company.service.tenants.default!;
  const { id: userId } = company.elsewhere("recruiter");
  const twin = store.insert(dashboardPanel, { name: "Team", userId });
  const page = await company.signIn("recruiter");
  await page.getByRole("tab", { name: "Team" }).nth(1).click();
  await page.getByRole("tab", { name: "Team", selected: true }).waitFor();
  await command(page, "Delete panel");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await page.getByRole("tab", { name: "Recruiting", selected: true }).waitFor();
  expect(store.get(dashboardPanel, twin)).toBeUndefined();
  expect(await panelsOf(company, "recruiter")).toHaveLength(2);
  await page.goto(`/dashboard/panel/${twin}/edit`);
  await page.waitForURL(/\/dashboard$/);
});

journey("what two windows change on a panel at once is all there", async ({ company }) => {
  const [page, other] = await Promise.all([company.signIn("admin"), company.signIn("admin")]);
  await command(page, "Edit panel");
  await page.getByRole("listitem", { name: "Sales" }).press("ArrowDown");
  await numberOf(other, "On probation").getByRole("button").focus();
  await other.keyboard.press("Enter");
  await other.getByRole("menuitem", { name: "Settings" }).click();
  await other.getByRole("dialog").getByLabel("Name").fill("New colleagues");
  await press(other, "Save");
  await numberOf(other, "New colleagues").waitFor();
  await command(other, "Edit panel");
  await other.getByRole("listitem", { name: "Engineering" }).getByRole("button").click();
  await other.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await press(other, "Save");
  await other.waitForURL(/\/dashboard$/);

  await press(page, "Save");
  await numberOf(page, "New colleagues").waitFor();
  await numberOf(page, "Sales").waitFor();
  expect([await numberOf(page, "On probation").count(), await numberOf(page, "Engineering").count()]).toEqual([0, 0]);
});

journey("what could not be counted without a connection comes with it", async ({ company }) => {
  const page = await company.signIn("owner", "/dashboard");
  await page.getByRole("img", { name: /Offer/ }).waitFor();
  await page.context().setOffline(true);
  await page.getByRole("tab", { name: "Recruiting" }).click();
  await page.getByText("This part could not be loaded").first().waitFor();
  await page.context().setOffline(false);
  await numberOf(page, "Open vacancies")
    .getByText(/^[1-9]/)
    .waitFor();
  await page.getByRole("img", { name: /LinkedIn/ }).waitFor();
});
