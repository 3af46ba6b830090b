/*
 * Works with dashboard panels and their widgets as a signed-in user would, and compares what the
 * page shows with the API or the store. Expected numbers come from the same server as the page's,
 * so they hold for whatever data the demo company has. Several tests open two windows for one
 * person, or change data through the API while a dialog or draft is open, to show how the page
 * combines its own state with changes from elsewhere. In these the order of steps matters: the
 * outside change must have finished before the page saves.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { dashboardPanel, dashboardWidget } from "#common/records/dashboard.ts";
import { extraJourney, journey, mainJourney, type Company, type Person } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

const numberWidget = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
/**
 * Asks as the person whose panels are wanted, with that person's own id in the path.
 */
const panelIdsOf = async (company: Company, name: Person): Promise<string[]> => {
  const person = company.api(name);
  return (await person.get(`/dashboard/user/${person.id}`)).body.result;
};

/**
 * Takes the first menu button on the page for that of the panel, so it depends on that button
 * coming before other ones with the same name. Widget menus are opened through numberWidget
 * instead.
 */
async function selectCommand(page: Page, name: string) {
  await page.getByRole("button", { name: "Open menu" }).first().click();
  await page.getByRole("menuitem", { name }).click();
}
/**
 * The callback runs after the type is chosen and before the widget is added, so it can fill in
 * fields of that type. Without it the widget keeps its default name.
 */
async function addWidget(page: Page, type: string, fill?: (dialog: Locator) => Promise<unknown>) {
  await clickButton(page, "Add widget");
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Widget").click();
  await page.getByRole("option", { name: type }).click();
  await fill?.(dialog);
  await clickButton(page, "Add");
  // A dialog that is still closing would be found by the next call, so the function returns only
  // once it is gone.
  await dialog.waitFor({ state: "detached" });
}

mainJourney("a user creates a first panel, which is complete after a reload", async ({ company }) => {
  const person = company.api("employee");
  // Deletes the existing panels before signing in, so that the page opens without one.
  for (const id of await panelIdsOf(company, "employee")) await person.delete(`/dashboard/${id}`);
  const page = await company.signIn("employee");
  await page.getByRole("link", { name: "Add panel" }).click();
  await page.getByLabel("Name").fill("Morning");
  await addWidget(page, "Employees: Birthdays");
  await addWidget(page, "Employees: number", (dialog) => dialog.getByLabel("Name").fill("Colleagues"));
  await clickButton(page, "Create");
  // The selected tab shows that the panel has been created. A reload before that could interrupt
  // the request.
  await page.getByRole("tab", { name: "Morning", selected: true }).waitFor();

  await page.reload();
  await page.getByRole("heading", { name: "Employees: Birthdays" }).waitFor();
  const { data } = (await person.get("/users/widget/count-preview")).body;
  // With exact, an expected 12 is not found inside 112.
  await numberWidget(page, "Colleagues").getByText(String(data), { exact: true }).waitFor();
  // The demo company has more than 100 employees.
  expect(data).toBeGreaterThan(100);
});

extraJourney("changed filters of a number widget are listed in its info, and update its number in another window", async ({ company }) => {
  const [page, other] = await Promise.all([company.signIn("owner"), company.signIn("owner")]);
  // Simulates a slow connection: the other window opens the page before its panels arrive.
  await other.route("**/api/dashboard/user/*", async (route) => {
    await other.getByRole("button", { name: "Toggle menu" }).waitFor();
    await route.continue();
  });
  // The window had already loaded when the route was added, so the delay takes effect with this
  // reload.
  await other.reload();
  const engineering = numberWidget(page, "Engineering");
  // Kept to prove later that the number changed. The text is read before the other window edits
  // the filters.
  const before = await numberWidget(other, "Engineering").locator("b").textContent();
  await engineering.getByRole("button").focus();
  await page.keyboard.press("Enter");
  await page.getByRole("menuitem", { name: "Settings" }).click();
  await page.getByRole("dialog").getByLabel("Name").fill("Sellers");
  await page.getByRole("tab", { name: "Filters" }).click();
  // Removes the departments from the filter.
  for (const name of ["Engineering", "Web team", "Quality"])
    await page.getByRole("dialog").getByText(name, { exact: true }).locator("..").getByRole("button").click();
  await page.getByRole("dialog").getByLabel("Status").click();
  await page.getByRole("option", { name: "Blocked" }).click();
  await clickButton(page, "Save");

  const person = company.api("owner");
  // The status is the sole filter here, because the departments were removed in the dialog.
  const { data } = (await person.get("/users/widget/count-preview?status=blocked")).body;
  await numberWidget(other, "Sellers").getByText(String(data), { exact: true }).waitFor();
  // If both filters gave the same number, the wait above could not tell an update from the old
  // value.
  expect(String(data)).not.toBe(before);
  await numberWidget(page, "Sellers").getByRole("button").click();
  await page.getByRole("menuitem", { name: "Info" }).click();
  await page.getByRole("dialog").getByText("Status: Blocked").waitFor();
  // The status is already displayed, so the info is filled in and a count of 0 is not just an
  // empty dialog.
  expect(await page.getByRole("dialog").getByText("Departments").count()).toBe(0);
});

journey("a missing setting of a diagram is shown, even if the user saves from the filters", async ({ company }) => {
  const page = await company.signIn("owner");
  await clickButton(page, "Settings");
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("Time Range").first().click();
  await page.getByRole("option", { name: "Period: all candidates" }).click();
  // Leaves the tab with the incomplete setting, so that saving has to make its message visible
  // from another tab.
  await page.getByRole("tab", { name: "Filters" }).click();
  await clickButton(dialog, "Save");
  await dialog.getByText("Period is required").waitFor();
});

extraJourney("a widget that is moved while its settings are open stays there when they are saved", async ({ company }) => {
  const page = await company.signIn("hr");
  // The move below is made through the API, and the page learns of it by an event. Without an open
  // stream the event could be missed and the wait for a reload would not end.
  await company.waitForEventStream("hr");
  const [widget] = company.store.find(dashboardWidget, "name = 'Blocked'");
  await numberWidget(page, "Blocked").getByRole("button").focus();
  await page.keyboard.press("Enter");
  await page.getByRole("menuitem", { name: "Settings" }).click();
  await page.getByRole("dialog").getByLabel("Name").fill("Without access");
  // Starts listening before the change is made and is awaited afterwards, because the response
  // could otherwise arrive unnoticed.
  const reloaded = page.waitForResponse(/\/dashboard\/user\//);
  await company.api("hr").patch(`/dashboard/widgets/${widget!.id}`, { coordinates: ["5", "9"] });
  await (await reloaded).finished();
  // The dialog was opened before the move, so this save comes from a form that started with the
  // old position. The new name must be stored without bringing that position back.
  await clickButton(page, "Save");
  await numberWidget(page, "Without access").waitFor();
  expect(company.store.get(dashboardWidget, widget!.id)!.coordinates).toEqual(["5", "9"]);
});

journey("changes to a panel are kept in a draft, without a connection, and if the server does not confirm them", async ({ company }) => {
  const page = await company.signIn("hr", "/dashboard");
  await selectCommand(page, "Edit panel");
  await page.getByRole("listitem", { name: "Invited" }).getByRole("button").click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await addWidget(page, "Employees: number", (dialog) => dialog.getByLabel("Name").fill("New one"));
  await clickButton(page, "Save draft");
  // The pattern fixes just the beginning of the name, so text after "Drafts" does not matter.
  await page.getByRole("link", { name: /^Drafts/ }).click();
  await page.getByRole("link", { name: "People" }).click();
  await page.getByRole("listitem", { name: "New one" }).waitFor();
  // Moves the widget from the first column to the second.
  await page.getByRole("listitem", { name: "New one" }).press("ArrowRight");

  const error = page.getByText("Error", { exact: true });
  // Answers one request with a success status but an empty result. With times set to 1, the later
  // attempts are not answered by this handler.
  await page.route("**/api/dashboard/*", (route) => route.fulfill({ json: { data: {}, result: null } }), { times: 1 });
  await clickButton(page, "Save");
  await error.waitFor();
  await clickButton(page.getByRole("alert"), "Close");
  // The first error must be gone, otherwise the next wait would find it and not the one caused by
  // the lost connection.
  await error.waitFor({ state: "detached" });
  await page.context().setOffline(true);
  await clickButton(page, "Save");
  await error.waitFor();
  await page.context().setOffline(false);
  // Third attempt with the same draft: the unconfirmed and the offline one must not have discarded
  // it.
  await clickButton(page, "Save");
  await page.getByRole("tab", { name: "People" }).waitFor();
  await numberWidget(page, "New one").waitFor();
  expect(await numberWidget(page, "Invited").count()).toBe(0);
  const [panel] = await panelIdsOf(company, "hr");
  const { data } = (await company.api("hr").get(`/dashboard/${panel}?relations=widgets`)).body;
  // The response holds the widgets as an object, so its values are searched by name.
  const stored = Object.values<{ name: string; coordinates: string[] }>(data.dashboardPanelsWidgets);
  // The first coordinate is the column, counted from 0 and stored as text. One step to the right
  // from the first column gives "1".
  const [columnIndex] = stored.find(({ name }) => name === "New one")!.coordinates;
  expect(columnIndex).toBe("1");
});

journey("of two panels with the same name, the selected one is deleted, and its URL redirects to the dashboard", async ({ company }) => {
  const { store } = company;
  const { id: userId } = company.api("recruiter");
  const secondId = store.insert(dashboardPanel, { name: "Team", userId });
  const page = await company.signIn("recruiter");
  // Both tabs have the same name, so the panel is chosen by position: nth(1) is the second. The
  // store check below confirms that this was the inserted one.
  await page.getByRole("tab", { name: "Team" }).nth(1).click();
  await page.getByRole("tab", { name: "Team", selected: true }).waitFor();
  await selectCommand(page, "Delete panel");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await page.getByRole("tab", { name: "Recruiting", selected: true }).waitFor();
  expect(store.get(dashboardPanel, secondId)).toBeUndefined();
  expect(await panelIdsOf(company, "recruiter")).toHaveLength(2);
  await page.goto(`/dashboard/panel/${secondId}/edit`);
  await page.waitForURL(/\/dashboard$/);

  // A panel that another device deleted disappears when the user tries to change it, even if the server did not report the deletion.
  const team = page.getByRole("tab", { name: "Team" });
  // One panel named "Team" is left, so the locator now matches a single tab.
  await team.click();
  // Limited to this user, because the name alone could also match a panel of another person.
  const [lastTeam] = store.find(dashboardPanel, "name = 'Team' AND userId = ?", userId);
  store.remove(dashboardPanel, lastTeam!.id);
  await selectCommand(page, "Delete panel");
  // The server no longer has this panel, yet the tab has to disappear as it does after a normal
  // deletion.
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await team.waitFor({ state: "detached" });
});

journey("concurrent changes to a panel in two windows are merged", async ({ company }) => {
  const [page, other] = await Promise.all([company.signIn("admin"), company.signIn("admin")]);
  await selectCommand(page, "Edit panel");
  // Moves the widget down.
  await page.getByRole("listitem", { name: "Sales" }).press("ArrowDown");
  await numberWidget(other, "On probation").getByRole("button").focus();
  await other.keyboard.press("Enter");
  await other.getByRole("menuitem", { name: "Settings" }).click();
  await other.getByRole("dialog").getByLabel("Name").fill("New colleagues");
  await clickButton(other, "Save");
  // The new name must be visible before the panel is edited, so that the draft in this window
  // starts from it.
  await numberWidget(other, "New colleagues").waitFor();
  await selectCommand(other, "Edit panel");
  await other.getByRole("listitem", { name: "Engineering" }).getByRole("button").click();
  await other.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await clickButton(other, "Save");
  // Returning to the dashboard shows that this window has finished saving. The first window must
  // save last, since its draft dates from before the rename and the deletion.
  await other.waitForURL(/\/dashboard$/);

  await clickButton(page, "Save");
  await numberWidget(page, "New colleagues").waitFor();
  await numberWidget(page, "Sales").waitFor();
  // The old name and the deleted widget would reappear if the older draft simply replaced the
  // panel.
  expect([await numberWidget(page, "On probation").count(), await numberWidget(page, "Engineering").count()]).toEqual([0, 0]);
});

journey("widgets that could not be loaded load when the connection returns", async ({ company }) => {
  const page = await company.signIn("owner", "/dashboard");
  // The page has to be loaded completely before the connection is cut, so that only the next panel
  // fails.
  await page.getByRole("img", { name: /Offer/ }).waitFor();
  await page.context().setOffline(true);
  await page.getByRole("tab", { name: "Recruiting" }).click();
  await page.getByText("This part could not be loaded").first().waitFor();
  await page.context().setOffline(false);
  // The pattern requires a number that does not start with 0, so neither an empty widget nor a
  // count of zero passes.
  await numberWidget(page, "Open vacancies")
    .getByText(/^[1-9]/)
    .waitFor();
  await page.getByRole("img", { name: /LinkedIn/ }).waitFor();
});
