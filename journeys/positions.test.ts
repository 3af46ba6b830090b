import { expect } from "vitest";
import { journey } from "./support/journey.ts";

journey("a renamed position shows its new name in a colleague's window and after a reload", async ({ company }) => {
  const [owner, admin] = await Promise.all([company.signIn("owner", "/positions"), company.signIn("admin", "/positions")]);
  const [before, after] = [/Data analyst/, /Data scientist/];
  await admin.getByRole("link", { name: before }).waitFor();

  await owner.getByRole("link", { name: before }).click();
  await owner.getByLabel("Name").fill("Data scientist");
  await owner.getByRole("button", { name: "Save", exact: true }).click();
  await owner.getByText("The position 'Data scientist' is successfully updated").waitFor();

  await admin.getByRole("link", { name: after }).waitFor();
  await owner.reload();
  await owner.getByRole("link", { name: after }).waitFor();
  expect(owner.url()).toMatch(/\/positions$/);
});
