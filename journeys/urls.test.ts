/*
 * Checks where the browser ends up for a given address: after a login, a reload, Back, an unknown
 * path and a missing permission. Each journey opens an address and waits for the resulting URL or
 * heading.
 */
import { journey, password } from "./support/journey.ts";

journey("after a login, the dashboard opens instead of the requested page", async ({ company }) => {
  const page = await company.visit("/levels");
  await page.waitForURL("**/auth");
  await page.getByLabel("Email").fill("owner@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill(password);
  await page.getByRole("button", { name: "Login" }).click();
  await page.waitForURL("**/dashboard");
});

journey("a URL survives a reload, and Back skips redirects", async ({ company }) => {
  const page = await company.signIn("owner", "/levels?from=mail");
  const waitForLevels = () => page.getByRole("heading", { name: "Position levels" }).waitFor();
  await waitForLevels();
  await page.reload();
  await waitForLevels();
  // Compares path and query together, so losing "?from=mail" would fail.
  await page.waitForURL((url) => url.pathname + url.search === "/levels?from=mail");

  await page.goto("/settings");
  await page.waitForURL("**/settings/main");
  // If the redirect had left "/settings" in the history, Back would open it and be sent forward
  // again, never reaching the levels.
  await page.goBack();
  await waitForLevels();
});

journey("an unknown URL shows an error page", async ({ company }) => {
  const page = await company.signIn("owner", "/levels/one/too/many");
  await page.getByRole("heading", { name: "Page not found" }).waitFor();
});

journey("a section without permission redirects to the dashboard", async ({ company }) => {
  const page = await company.signIn("employee", "/roles");
  await page.waitForURL("**/dashboard");
});
