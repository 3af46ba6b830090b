/*
 * Follows the links between the company map, an employee's profile and the lists behind its cards,
 * and checks what different users find there. Elements are located by role and visible text, and
 * the steps wait for a heading, row or URL before relying on a new page. Names and ids come from
 * the page or the store, so they aren't repeated as constants. The journeys also cover dialogs,
 * which have to follow the browser's history and survive a reload.
 */
import { expect } from "vitest";
import { department } from "#common/records/department.ts";
import { user } from "#common/records/user.ts";
import { journey as test } from "./support/journey.ts";

test("the company map links to an employee, whose page links to leaders and back", async ({ company }) => {
  const page = await company.signIn("owner", "/departments");
  // Accepts the map control as a link or as a button; `.first()` avoids an error if both are
  // present.
  await page
    .getByRole("link", { name: "Company map" })
    .or(page.getByRole("button", { name: "Company map" }))
    .first()
    .click();
  const map = page.getByRole("group", { name: "Company Map" });
  await map.getByRole("button", { name: "Management", exact: true }).press("Enter");
  await map.getByRole("button", { name: "Engineering", exact: true }).press("Enter");
  // The last match is the department itself; the others are the departments around it.
  const engineering = map
    .getByRole("listitem")
    .filter({ has: page.getByRole("button", { name: "Engineering", exact: true }) })
    .last();
  const people = engineering.getByRole("link", { name: "@vorkan.test" });
  // Waits for the second person, because `allTextContents()` below doesn't wait and would return
  // an empty list.
  await people.nth(1).waitFor();
  // Relies on the name coming before the address in the link. Both are compared with the profile
  // that the link opens.
  const [name, email] = (await people.nth(1).locator("span span, b").allTextContents()) as [string, string];
  await people.nth(1).press("Enter");

  await page.getByRole("heading", { name, level: 1 }).waitFor();
  await page.getByText(email, { exact: true }).waitFor();
  const leaders = page.locator("section").filter({ has: page.getByRole("heading", { name: "Leaders" }) });
  await leaders.getByRole("button", { name: "Show full list" }).click();
  // Leads from the list of leaders to the supervisor. The two links that follow go back the same
  // way, first to the list and then to the employee.
  await page.getByRole("row", { name: "Immediate supervisor" }).click();
  await page.getByRole("link", { name: "Back to leaders" }).click();
  await page.getByRole("link", { name: `Back to ${name}` }).click();
  await page.getByRole("heading", { name: "Job info" }).waitFor();
  // The title may change later than the heading, so it is polled.
  await expect.poll(() => page.title()).toContain("| Employees |");
});

test("the company map shows departments that a search hides on their page, and no former employee as a head", async ({ company }) => {
  const [formerEmployee] = company.store.find(user, "status = 'archived'");
  // Inserted before signing in, so the pages load with a department whose head is archived.
  company.store.insert(department, { name: "Archive", headUserId: formerEmployee!.id });
  const page = await company.signIn("owner", "/departments");
  await page.getByPlaceholder("Search").fill("Engineering");
  // Waits until the search has taken effect, so that the map is opened while the department is
  // hidden in the list.
  await page.getByText("Archive", { exact: true }).waitFor({ state: "detached" });
  await page.getByRole("button", { name: "Company map" }).first().click();
  const map = page.getByRole("group", { name: "Company Map" });
  await map.getByText("Archive", { exact: true }).waitFor();
  // Stands in place of the archived head, although the department still has a `headUserId`.
  await map.getByText("Supervisor not assigned").waitFor();
});

test("an employee's own page links only to lists that the employee can open", async ({ company }) => {
  const page = await company.signIn("employee", `/users/${company.user("employee").id}`);
  const card = (title: string) => page.locator("section").filter({ has: page.getByRole("heading", { name: title, exact: true }) });
  // `count()` returns at once, so a card that is still loading would also give 0. The waits for
  // the contents of Files and Processes must therefore come first.
  const links = (title: string) => card(title).getByRole("button", { name: "Show full list" }).count();
  await card("Files").getByText("Contract").waitFor();
  await card("Processes").getByRole("listitem").first().waitFor();
  // The results keep the order of the titles: one link for Leaders, none for Files and Processes.
  expect(await Promise.all(["Leaders", "Files", "Processes"].map(links))).toEqual([1, 0, 0]);

  await card("Assigned forms and tests").getByRole("button", { name: "Show full list" }).click();
  // Makes sure that the table has rows before the absence of links is checked.
  await page.locator("tbody tr").first().waitFor();
  expect(await page.locator("tbody").getByRole("link").count()).toBe(0);
});

test("a dialog closes when the browser goes back to another page of the same employee", async ({ company }) => {
  const { id, firstName, lastName } = company.user("employee");
  // Starting on the leave page puts it into the history, so that going back from the profile
  // returns there.
  const page = await company.signIn("admin", `/users/${id}/leave`);
  await page.getByRole("link", { name: "Back to" }).click();
  await page.getByRole("heading", { name: `${firstName} ${lastName}`, level: 1 }).waitFor();
  await page.getByRole("main").getByRole("button", { name: "Open menu" }).first().click();
  // Only opens the dialog; nothing is confirmed, so the employee stays as they are.
  await page.getByRole("menuitem", { name: "Dismiss" }).click();
  await page.getByRole("dialog").waitFor();
  await page.goBack();
  await page.getByRole("heading", { name: "Leave requests", level: 1 }).waitFor();
  await page.getByRole("dialog").waitFor({ state: "detached" });
});

test("an employee's file can be opened, downloaded and deleted on the page of their files", async ({ company }) => {
  const { id } = company.user("employee");
  const page = await company.signIn("admin", `/users/${id}`);
  const box = page.locator("section").filter({ hasText: "Certificate of React course" });
  await box.getByRole("button", { name: "Show full list" }).click();
  await page.getByRole("button", { name: "Contract", exact: true }).click();
  // The locator is looked up again on each use, so it serves for the file's dialog, for the same
  // dialog after the reload and for the confirmation of the deletion.
  const dialog = page.getByRole("dialog");
  await dialog.getByText("Owner: Oleh Bondar").waitFor();
  // Listening starts before the click, since a quick download could otherwise be over before
  // anyone waits for it.
  const [download] = await Promise.all([page.waitForEvent("download"), dialog.getByRole("button", { name: "Download" }).click()]);
  expect(download.suggestedFilename()).toBe("Contract.pdf");

  await page.reload();
  // The dialog must be open again after the reload without another click.
  await dialog.getByText("Name: Contract").waitFor();
  // `press` focuses the button first, so Escape is sent from inside the dialog.
  await dialog.getByRole("button", { name: "Download" }).press("Escape");
  await page.waitForURL(`**/users/${id}/files`);
  await dialog.waitFor({ state: "detached" });

  const contract = page.getByRole("listitem").filter({ hasText: "Contract" });
  await contract.getByRole("button").first().click();
  await page.getByRole("menuitem", { name: "Move to trash" }).click();
  await dialog.getByRole("button", { name: "Delete" }).click();
  await page.getByText("File was moved to trash").waitFor();
  // The message alone doesn't prove that the list was updated, so the entry itself must disappear
  // too.
  await contract.waitFor({ state: "detached" });
});
