import { expect } from "vitest";
import { journey } from "./support/journey.ts";

journey("an error page leads home, and back only where one came from", async ({ company }) => {
  const page = await company.visit("/forbidden");
  await page.getByRole("heading", { name: "Access Denied" }).waitFor();
  expect(await page.getByRole("button", { name: "Go back" }).count()).toBe(0);
  await page.getByRole("button", { name: "Go Home" }).click();
  await page.waitForURL("**/auth");

  // another site's link: a step back would leave the client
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
