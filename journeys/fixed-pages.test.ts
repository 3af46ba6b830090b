import { expect } from "vitest";
import { journey } from "./support/journey.ts";

journey("an error page leads home, and back only where one came from", async ({ company }) => {
  const page = await company.visit("/forbidden");
  await page.getByRole("heading", { name: "Access Denied" }).waitFor();
  expect(await page.getByRole("button", { name: "Go back" }).count()).toBe(0);
  await page.getByRole("button", { name: "Go Home" }).click();
  await page.waitForURL("**/auth");

  // Coming from another site, going back would leave the client.
  const guest = await company.visit("about:blank");
  await guest.goto("/nowhere", { referer: "https://example.com/" });
  await guest.getByRole("button", { name: "Go back" }).click();
  await guest.waitForURL("**/auth");
});

journey("the terms open without an account, and lead back", async ({ company }) => {
  const page = await company.visit("/terms-of-use");
  expect(await page.getByRole("link", { name: "vorkan.test" }).first().getAttribute("target")).toBe("_blank");
  await page.getByRole("button", { name: "Go back" }).click();
  await page.waitForURL("**/auth");
});

journey("a page that fails while it is drawn says why, and leads home", async ({ company }) => {
  const page = await company.signIn("admin", "/levels");
  await page.route(/\/api\/positions\?/, async (route) => {
    const answer = await route.fetch();
    const json = await answer.json();
    for (const position of Object.values<{ name: unknown }>(json.data.position)) position.name = {};
    await route.fulfill({ response: answer, json });
  });
  await page.getByRole("link", { name: "Positions", exact: true }).click();
  await page.getByRole("heading", { name: "Something went wrong" }).waitFor();
  await page.getByText("is not a function").waitFor();
  await page.getByRole("button", { name: "Go Home" }).click();
  await page.waitForURL("**/dashboard");
  await page.getByRole("button", { name: "Toggle menu" }).waitFor();
  company.complaints.length = 0;
});

journey("while the company's data are replaced, its pages say so, and begin anew after it", async ({ company }) => {
  const { tenants, events } = company.service;
  const tenant = tenants.default!;
  const page = await company.signIn("admin", "/levels");
  await page.getByRole("heading", { name: "Position levels" }).waitFor();
  await company.untilListening("admin");
  tenants.update(tenant, { demoLoading: true });
  await page.getByRole("link", { name: "Skills", exact: true }).click();
  await page.getByRole("heading", { name: "Demo data processing" }).waitFor();
  tenants.update(tenant, { demoLoading: false });
  events.sendToAll(tenant, "tenants.createDemoData");
  await page.waitForURL("**/dashboard");
  await page.getByRole("button", { name: "Toggle menu" }).waitFor();
});
