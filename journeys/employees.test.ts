import { expect } from "vitest";
import { journey as test } from "./support/journey.ts";

test("the company map leads to a person, to whoever leads them, and back", async ({ company }) => {
  const page = await company.signIn("owner", "/departments");
  await page
    .getByRole("link", { name: "Company map" })
    .or(page.getByRole("button", { name: "Company map" }))
    .first()
    .click();
  const map = page.getByRole("group", { name: "Company Map" });
  await map.getByRole("button", { name: "Management", exact: true }).press("Enter");
  await map.getByRole("button", { name: "Engineering", exact: true }).press("Enter");
  const people = map.getByRole("link", { name: "@vorkan.test" });
  await people.first().waitFor();
  const [name, email] = (await people.nth(1).locator("span span, b").allTextContents()) as [string, string];
  await people.nth(1).press("Enter");

  await page.getByRole("heading", { name, level: 1 }).waitFor();
  await page.getByText(email, { exact: true }).waitFor();
  await page.getByRole("button", { name: "Show full list" }).click();
  await page.getByRole("row", { name: "Immediate supervisor" }).click();
  await page.getByRole("link", { name: "Back to leaders" }).click();
  await page.getByRole("link", { name: `Back to ${name}` }).click();
  await page.getByRole("heading", { name: "Job info" }).waitFor();
  expect(await page.title()).toContain("| Employees |");
});
