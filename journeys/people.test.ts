import { expect } from "vitest";
import { role } from "#common/records/role.ts";
import { journey } from "./support/journey.ts";

journey("a new name and address show in one's other windows without a reload", async ({ company }) => {
  const page = await company.signIn("admin");
  await page.getByRole("button", { name: /Bondar/ }).waitFor();
  await company.elsewhere("admin").patch("/profile", { lastName: "Бондаренко", email: "oleh@vorkan.test" });
  await page.getByRole("button", { name: /Бондаренко/ }).click();
  await page.getByText("oleh@vorkan.test").waitFor();
});

journey("whoever is handed the company can do everything at once, and the former owner no more than agreed", async ({ company }) => {
  const [former, heir] = await Promise.all([company.signIn("owner"), company.signIn("employee")]);
  const settings = { name: "Settings" };
  await Promise.all([former.getByRole("link", settings).waitFor(), heir.getByRole("navigation").getByRole("link").first().waitFor()]);
  expect(await heir.getByRole("link", settings).count()).toBe(0);

  const owner = company.elsewhere("owner");
  const [kept] = company.service.tenants.default!.store.find(role, "name = 'Employee'");
  const answer = await owner.patch(`/users/owner/${owner.id}`, { ownerId: company.elsewhere("employee").id, roleId: kept!.id });
  expect(answer.status).toBe(200);

  await heir.getByRole("link", settings).waitFor();
  await former.getByRole("link", settings).waitFor({ state: "detached" });
});
