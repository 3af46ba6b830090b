import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey.ts";

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

async function addWidget(page: Page, type: string, fill?: () => Promise<void>) {
  await press(page, "Add widget");
  await page.getByRole("dialog").getByLabel("Widget").click();
  await page.getByRole("option", { name: type }).click();
  await fill?.();
  await press(page, "Add");
  await page.getByRole("dialog").waitFor({ state: "detached" });
}

journey("somebody new puts a panel together, and it is all there after a reload", async ({ company }) => {
  const person = company.elsewhere("employee");
  const panels: string[] = (await person.get(`/dashboard/user/${person.id}`)).body.result;
  await Promise.all(panels.map((id) => person.delete(`/dashboard/${id}`)));
  const page = await company.signIn("employee");
  await page.getByRole("link", { name: "Add panel" }).click();
  await page.getByLabel("Name").fill("Morning");
  await addWidget(page, "Employees: Birthdays");
  await addWidget(page, "Employees: number", () => page.getByRole("dialog").getByLabel("Name").fill("Colleagues"));
  await press(page, "Create");
  await page.getByRole("tab", { name: "Morning", selected: true }).waitFor();

  await page.reload();
  await page.getByRole("heading", { name: "Employees: Birthdays" }).waitFor();
  const { data } = (await person.get("/users/widget/count-preview")).body;
  await page.getByRole("region", { name: "Colleagues" }).getByText(String(data), { exact: true }).waitFor();
  expect(data).toBeGreaterThan(100);
});
