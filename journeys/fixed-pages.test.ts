/*
 * Visits pages that stand apart from the normal features: errors, the terms, and the notice shown
 * while demo data is loading. Visitors without an account end up at the sign-in address, and a
 * signed-in admin at the dashboard. Failures and loading are brought about from outside the page,
 * by altering a response or the tenant's record.
 */
import { expect } from "vitest";
import { journey } from "./support/journey.ts";

journey("an error page links home, and back only if there is a previous page", async ({ company }) => {
  const page = await company.visit("/forbidden");
  await page.getByRole("heading", { name: "Access Denied" }).waitFor();
  // Counting does not wait, so the heading has to be there first. Otherwise 0 could just mean that
  // nothing has rendered.
  expect(await page.getByRole("button", { name: "Go back" }).count()).toBe(0);
  await page.getByRole("button", { name: "Go Home" }).click();
  await page.waitForURL("**/auth");

  // After a link on another site, "Go back" must not leave the client.
  const guest = await company.visit("about:blank");
  // The blank page is an entry in the history, so a plain step back would lead out of the client.
  // The referer makes the visit look like a followed link.
  await guest.goto("/nowhere", { referer: "https://example.com/" });
  await guest.getByRole("button", { name: "Go back" }).click();
  await guest.waitForURL("**/auth");
});

journey("the terms open without an account, and have a button to go back", async ({ company }) => {
  const page = await company.visit("/terms-of-use");
  expect(await page.getByRole("link", { name: "vorkan.test" }).first().getAttribute("target")).toBe("_blank");
  await page.getByRole("button", { name: "Go back" }).click();
  await page.waitForURL("**/auth");
});

journey("a page that fails to render shows the error, and links home", async ({ company }) => {
  const page = await company.signIn("admin", "/levels");
  await page.route(/\/api\/positions\?/, async (route) => {
    const original = await route.fetch();
    const json = await original.json();
    // The page fails if a name is not a text.
    for (const position of Object.values<{ name: unknown }>(json.data.position)) position.name = {};
    // Only the body is replaced, while status and headers remain those of the real response.
    await route.fulfill({ response: original, json });
  });
  await page.getByRole("link", { name: "Positions", exact: true }).click();
  await page.getByRole("heading", { name: "Something went wrong" }).waitFor();
  await page.getByText("is not a function").waitFor();
  await page.getByRole("button", { name: "Go Home" }).click();
  await page.waitForURL("**/dashboard");
  await page.getByRole("button", { name: "Toggle menu" }).waitFor();
  // Removes the expected error, which would otherwise fail the test.
  company.consoleErrors.length = 0;
});

journey("while demo data is loading, all pages show a message, and then the dashboard opens", async ({ company }) => {
  const { service, tenant } = company;
  const page = await company.signIn("admin", "/levels");
  await page.getByRole("heading", { name: "Position levels" }).waitFor();
  // An event sent before the page listens would be lost, and the dashboard would not open.
  await company.waitForEventStream("admin");
  service.tenants.update(tenant, { demoLoading: true });
  await page.getByRole("link", { name: "Skills", exact: true }).click();
  await page.getByRole("heading", { name: "Demo data processing" }).waitFor();
  // The flag is cleared before the event, so that a page that reacts by asking for the tenant
  // finds the loading finished.
  service.tenants.update(tenant, { demoLoading: false });
  service.events.sendToAll(tenant, "tenants.createDemoData");
  await page.waitForURL("**/dashboard");
  await page.getByRole("button", { name: "Toggle menu" }).waitFor();
});
