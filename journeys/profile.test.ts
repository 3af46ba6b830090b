/*
 * Follows an employee through the profile: editing data, uploading and deleting files, opening
 * tasks and changing settings. The pages are operated as a user would, while the store shows what
 * was really saved. Several steps deliberately overlap with another change or upload, so their
 * order is part of what is tested.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { notificationSetting } from "#common/records/notification.ts";
import { pairsOf } from "#server/engine/data/responseBuilder.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/**
 * The start anchor lets a tab match even if more text follows its name. The name becomes part of a
 * pattern, so characters with a special meaning there would need escaping.
 */
const openTab = (page: Page, name: string) => page.getByRole("tab", { name: new RegExp(`^${name}`) }).click();
/**
 * The content is the file's own name, so files with different names also differ in content.
 */
const textFile = (name: string) => ({ name, mimeType: "text/plain", buffer: Buffer.from(name) });

/** Returns the names of a person's files. */
function fileNames(company: Company, id: string) {
  const { store } = company;
  const fileIds = pairsOf(store, "user", "files", store.kinds.get("user")!.record.relations.files!, [id]).map(({ to }) => to);
  // All ids are passed as one JSON array, which `json_each` turns into rows. One placeholder thus
  // serves any number of files, and an empty array gives an empty result.
  return store
    .all<{ name: string }>("SELECT name FROM file WHERE id IN (SELECT value FROM json_each(?)) ORDER BY name", JSON.stringify(fileIds))
    .map(({ name }) => name);
}

mainJourney("an employee changes a phone number and adds files, without losing concurrent changes by others", async ({ company }) => {
  const { id } = company.user("employee");
  const before = fileNames(company, id);
  const hr = company.api("hr");
  const page = await company.signIn("employee", "/profile");
  await page.getByRole("link", { name: "Edit profile" }).click();
  await page.getByRole("textbox", { name: "Phone" }).fill("+380441234567");
  // The open form was loaded before this change and still holds the old middle name. If saving
  // sent all fields back, it would overwrite "Petrovych".
  await hr.patch(`/users/common/${id}`, { middleName: "Petrovych" });
  await clickButton(page, "Save");
  await page.getByText("Profile data updated successfully").waitFor();
  await page.getByText("+380441234567").waitFor();
  expect(company.user("employee")).toMatchObject({ phone: "+380441234567", middleName: "Petrovych" });
  expect(fileNames(company, id)).toEqual(before);

  await openTab(page, "Files");
  await page.getByText("Contract.pdf").waitFor();
  const fileInput = page.locator("input[type=file]");
  // A third file is selected while the first two are uploading.
  await fileInput.setInputFiles([textFile("Insurance.txt"), textFile("Licence.txt")]);
  await fileInput.setInputFiles([textFile("Passport.txt")]);
  await page.getByText("Passport.txt").waitFor();
  // The new file also appears if the list cannot be reloaded after the upload.
  await page.route(/\/api\/profile\?/, (route) => (route.request().method() === "GET" ? route.abort() : route.continue()), { times: 1 });
  await fileInput.setInputFiles([textFile("Visa.txt")]);
  await page.getByText("Visa.txt").waitFor();
  // The store keeps the names without their extension, so "Visa.txt" on the page is "Visa" here.
  // Both lists are sorted, which makes the order of the uploads irrelevant.
  expect(fileNames(company, id)).toEqual([...before, "Insurance", "Licence", "Passport", "Visa"].sort());

  await page.reload();
  // A reload restores the selected tab.
  await page.getByText("Insurance.txt").click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await expect.poll(() => fileNames(company, id)).toEqual([...before, "Licence", "Passport", "Visa"].sort());
  await page.getByText("Insurance.txt").waitFor({ state: "detached" });
});

journey("the profile lists open tasks, and its settings change notifications, time zone and password", async ({ company }) => {
  const { id } = company.user("employee");
  const page = await company.signIn("employee", "/profile");
  await openTab(page, "Tests");
  // The test opens in a new tab, so the wait for it starts before the click. The first result is
  // the new page.
  const [test] = await Promise.all([page.context().waitForEvent("page"), page.getByRole("row", { name: "First week" }).click()]);
  await test.getByRole("heading", { name: "First week" }).waitFor();
  await test.close();
  await openTab(page, "Requests");
  await page.getByRole("row", { name: "Vacation" }).first().click();
  await page.getByRole("link", { name: "Go back to profile" }).click();
  // The profile opens with the tab that was selected before.
  await page.getByRole("tab", { name: "Requests", selected: true }).waitFor();

  await page.getByRole("link", { name: "Settings", exact: true }).last().click();
  await openTab(page, "Notifications");
  await page.getByRole("switch", { name: "Form assigned" }).click();
  await page.getByRole("switch", { name: "Assignment of test" }).click();
  // Runs the query anew for each poll. After two switches are turned off, two rows without a set
  // `state` are expected.
  const disabledTypes = () => company.store.find(notificationSetting, "userId = ? AND NOT state", id).map(({ type }) => type);
  await expect.poll(disabledTypes).toHaveLength(2);
  await page.reload();
  // Polls because the switch can be displayed before the saved settings have arrived.
  await expect.poll(() => page.getByRole("switch", { name: "Form assigned" }).isChecked()).toBe(false);

  await openTab(page, "Personal");
  await page.getByText("Select time zone").click();
  const zones = page.getByRole("dialog");
  await zones.getByLabel("Search").fill("Lisbon");
  await zones
    .getByText(/Lisbon/)
    .first()
    .click();
  await clickButton(page, "Save");
  await page.waitForURL("**/profile");
  // Can be checked without polling, since the page returns to the profile after saving.
  expect(company.user("employee").timezone).toBe("Europe/Lisbon");

  await page.getByRole("link", { name: "Settings", exact: true }).last().click();
  await openTab(page, "Password");
  // Spaces around a password are removed.
  await page.getByRole("textbox", { name: "Password" }).fill(" my own words ");
  await clickButton(page, "Save");
  await page.waitForURL("**/profile");
  const visitor = company.api("employee");
  // Signs in with the trimmed password: the outer spaces are gone, while those between the words
  // still count.
  expect((await visitor.post("/auth", { email: "employee@vorkan.test", password: "my own words" })).status).toBe(200);
});
