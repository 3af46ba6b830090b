import { journey, password } from "./support/journey.ts";

journey("a URL survives a reload, Back skips redirects, and an unknown URL shows an error page", async ({ company }) => {
  const page = await company.visit("/levels");
  const waitForHeading = (name: string) => page.getByRole("heading", { name }).waitFor();

  // Without a session, the path is forgotten, and the user starts at the dashboard.
  await page.waitForURL("**/auth");
  await page.getByLabel("Email").fill("owner@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill(password);
  await page.getByRole("button", { name: "Login" }).click();
  await page.waitForURL("**/dashboard");

  await page.goto("/levels?from=mail");
  await waitForHeading("Position levels");
  await page.reload();
  await waitForHeading("Position levels");
  await page.waitForURL((url) => url.pathname + url.search === "/levels?from=mail");

  await page.goto("/settings");
  await page.waitForURL("**/settings/main");
  await page.goBack();
  await waitForHeading("Position levels");

  await page.goto("/levels/one/too/many");
  await waitForHeading("Page not found");
});

journey("a section without permission redirects to the dashboard", async ({ company }) => {
  const page = await company.signIn("employee", "/roles");
  await page.waitForURL("**/dashboard");
});
