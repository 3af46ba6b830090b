/*
 * Follows the editing of positions across the windows of two users and through a failed save. One
 * window saves a new name, and another that is already open has to show it, at once or after it
 * becomes visible again. The last journey holds the request of a form, then drops it, and types at
 * each stage to see which input is accepted.
 */
import { expect } from "vitest";
import { extraJourney, journey, password } from "./support/journey.ts";

journey("a renamed position shows its new name in a colleague's window and after a reload", async ({ company }) => {
  const [owner, admin] = await Promise.all([company.signIn("owner", "/positions"), company.signIn("admin", "/positions")]);
  const [before, after] = [/Data analyst/, /Data scientist/];
  // The old name must be on the colleague's page before the change. Otherwise the list could load
  // with the new name, and no update would be tested.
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

extraJourney("a hidden window closes its event stream, and updates when it is visible again", async ({ company }) => {
  const [owner, admin] = await Promise.all([company.signIn("owner", "/positions"), company.visit("/auth")]);
  // Installed before the login, so that the timers of the pages that follow run on this clock.
  await admin.clock.install();
  await admin.getByLabel("Email").fill("admin@vorkan.test");
  await admin.getByLabel("Password", { exact: true }).fill(password);
  await admin.getByRole("button", { name: "Login" }).click();
  await admin.waitForURL("**/dashboard");
  await admin.goto("/positions");
  await admin.getByRole("link", { name: "Legal counsel" }).waitFor();

  const setVisibility = (state: "hidden" | "visible") =>
    admin.evaluate((value) => {
      // An own property hides the getter that `document` inherits. It must be configurable, since
      // the second call defines it again.
      Object.defineProperty(document, "visibilityState", { configurable: true, value });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  // The stream closes after ten seconds.
  await setVisibility("hidden");
  // Passes eleven seconds of the page's time without a real wait, one more than the stream needs
  // to close.
  await admin.clock.runFor(11_000);

  await owner.getByRole("link", { name: "Legal counsel" }).click();
  await owner.getByLabel("Name").fill("Company lawyer");
  await owner.getByRole("button", { name: "Save", exact: true }).click();
  await owner.getByText("The position 'Company lawyer' is successfully updated").waitFor();
  // The owner's change is already confirmed, so only the closed stream keeps it from this list.
  expect(await admin.getByRole("link", { name: "Company lawyer" }).count()).toBe(0);

  await setVisibility("visible");
  await admin.getByRole("link", { name: "Company lawyer" }).waitFor();
});

journey("a form ignores input while it is saved, and restores the focus if that fails", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  await page.getByRole("link", { name: "Product designer" }).click();
  const name = page.getByLabel("Name");
  const save = () => page.getByRole("button", { name: "Save", exact: true }).click();
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  await page.route("**/api/positions/*", async (route) => {
    // Loading a position uses the same address, so only the save is held and dropped.
    if (route.request().method() !== "PATCH") return route.continue();
    await released;
    await route.abort();
  });
  await name.fill("Writer");
  await save();
  // The save is still held, so the text typed next must have no effect.
  await name.click();
  await page.keyboard.type(" of letters");
  expect(await name.inputValue()).toBe("Writer");
  release();
  await page.getByRole("alert").waitFor();
  // No click comes before this: the keys reach the field only if it has regained the focus. "End"
  // puts the cursor after "Writer", which gives "Writer of books".
  await page.keyboard.press("End");
  await page.keyboard.type(" of books");
  expect(await name.inputValue()).toBe("Writer of books");
  await page.unroute("**/api/positions/*");
  await save();
  await page.getByRole("link", { name: "Writer of books" }).waitFor();
});
