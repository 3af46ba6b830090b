/*
 * Checks that changes made through the API reach windows that are already open. The pages sign in
 * and render first, then a request changes a user or the owner, and the pages must follow without
 * being loaded again.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { role } from "#common/records/role.ts";
import { journey } from "./support/journey.ts";

journey("a new name and email appear in the user's other windows without a reload", async ({ company }) => {
  const page = await company.signIn("admin");
  await page.getByRole("button", { name: /Bondar/ }).waitFor();
  await company.api("admin").patch("/profile", { lastName: "Бондаренко", email: "oleh@vorkan.test" });
  await page.getByRole("button", { name: /Бондаренко/ }).click();
  await page.getByText("oleh@vorkan.test").waitFor();
});

journey("a new owner gets all permissions immediately, and the former one keeps only those of a new role", async ({ company }) => {
  const [formerOwner, newOwner] = await Promise.all([company.signIn("owner"), company.signIn("employee")]);
  const settingsLink = (page: Page) => page.getByRole("link", { name: "Settings" });
  await Promise.all([settingsLink(formerOwner).waitFor(), newOwner.getByRole("navigation").getByRole("link").first().waitFor()]);
  // `count` does not wait, and an empty page would also give 0, which is why the navigation had to
  // render before.
  expect(await settingsLink(newOwner).count()).toBe(0);

  const owner = company.api("owner");
  const [employeeRole] = company.store.find(role, "name = 'Employee'");
  // `roleId` is the role that the former owner takes, so their settings link has to disappear
  // while the new owner's appears.
  const response = await owner.patch(`/users/owner/${owner.id}`, { ownerId: company.api("employee").id, roleId: employeeRole!.id });
  expect(response.status).toBe(200);

  await settingsLink(newOwner).waitFor();
  await settingsLink(formerOwner).waitFor({ state: "detached" });
});
