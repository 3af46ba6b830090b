/*
 * Checks the pages of offices and of the holidays they use: creating, editing, deleting, listing,
 * and what limited permissions allow. Several journeys open the same office in more than one
 * window, or let the owner change it through the API, to see how open pages follow. Others prepare
 * offices or the employee's permissions in the store before signing in, so that the first page
 * already reflects them. Results are read from the page and, where saving matters, from the store
 * or the request sent.
 */
import { expect } from "vitest";
import { holiday, holidayDay } from "#common/records/holiday.ts";
import { location } from "#common/records/location.ts";
import { role } from "#common/records/role.ts";
import { extraJourney, journey, mainJourney, type Company } from "./support/journey.ts";
import { clickButton, waitForTitle } from "./support/page.ts";

/**
 * Expects the office to exist: without a match, reading `id` throws.
 */
const idOf = (company: Company, name: string) => company.store.find(location, "name = ?", name)[0]!.id;

mainJourney("a new office is preset to the company's country, and its page shows changes and holidays", async ({ company }) => {
  const page = await company.signIn("admin", "/locations");
  await page.getByRole("link", { name: "Add office" }).click();
  await waitForTitle(page, "Add office");
  await page.getByText("Ukraine").waitFor();
  // "Cancel" asks for no confirmation, because preset values do not count as changes.
  await page.getByRole("button", { name: "Cancel" }).click();
  await page.getByRole("link", { name: "Add office" }).click();
  await page.getByLabel("Name").fill("Ґанок");
  await page.getByRole("button", { name: /^Holidays/ }).click();
  await page.getByRole("dialog").getByText("Company days").click();
  await clickButton(page, "Select");
  await clickButton(page, "Create");
  await waitForTitle(page, "Ґанок");
  await page.getByRole("link", { name: "Company days" }).waitFor();

  const colleague = await company.signIn("owner", "/locations");
  // The colleague's page is open before the change, so the new city has to reach it without a
  // reload.
  await colleague.getByRole("link", { name: "Ґанок" }).click();
  await waitForTitle(colleague, "Ґанок");
  await page.getByRole("link", { name: "Edit" }).click();
  await page.getByLabel("City").fill("Яремче");
  // The wait is created before the click that sends the request. Its body must contain the changed
  // field alone, so that saving does not overwrite what others changed.
  const request = page.waitForRequest((sent) => sent.method() === "PATCH");
  await clickButton(page, "Save");
  expect((await request).postDataJSON()).toEqual({ city: "Яремче" });
  for (const window of [page, colleague]) await window.getByText("Яремче").waitFor();

  await clickButton(page, "Open menu");
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await page.waitForURL("**/locations");
  expect(company.store.find(location, "name = ?", "Ґанок")).toEqual([]);
});

extraJourney("an office that a colleague deletes disappears from the list, and its open form keeps the input", async ({ company }) => {
  const id = company.store.insert(location, { name: "Сіни", country: "UA" });
  const list = await company.signIn("admin", "/locations");
  // The new pages belong to the same browser context and share the sign-in. The list, the form and
  // the office's page are thus open together when the office is deleted, and each reacts in its
  // own way.
  const form = await list.context().newPage();
  await form.goto(`/locations/${id}/edit`);
  await form.getByLabel("City").fill("Яремче");
  const view = await list.context().newPage();
  await view.goto("/locations");
  await view.getByRole("link", { name: "Сіни" }).click();
  await waitForTitle(view, "Сіни");
  await list.getByRole("link", { name: "Сіни" }).waitFor();
  await company.api("owner").delete(`/locations/${id}`);
  await list.getByRole("link", { name: "Сіни" }).waitFor({ state: "detached" });
  await form.getByText("This record does not exist or has been deleted").waitFor();
  // The typed city stays in the form although there is no longer a record to save it to.
  expect(await form.getByLabel("City").inputValue()).toBe("Яремче");
  await view.getByText("Page not found").waitFor();
  await clickButton(view, "Go back");
  await view.waitForURL("**/locations");
});

journey("the list of offices is paginated, and keeps its filters after a reload", async ({ company }) => {
  const { store } = company;
  // Fills the list up to 28 offices, however many there are: with 5 at first, it adds “Branch 5”
  // to “Branch 27”. This gives a full page of 25 and a second one with 3.
  for (let count = store.find(location, "true").length; count < 28; count++)
    store.insert(location, { name: `Branch ${count}`, country: "UA" });
  const page = await company.signIn("admin", "/locations");
  // Only rows with a menu button count, which leaves out the header.
  const rows = page.getByRole("row").filter({ has: page.getByRole("button", { name: "Open menu" }) });
  await expect.poll(() => rows.count()).toBe(25);
  await clickButton(page, "Go to next page");
  await expect.poll(() => rows.count()).toBe(3);

  await clickButton(page, "Toggle filter");
  // The filter is typed on the second page, so its single result must appear although that page no
  // longer exists.
  await page.getByLabel("City").fill("льв");
  await expect.poll(() => rows.count()).toBe(1);
  await page.reload();
  await page.getByText("Lviv", { exact: true }).waitFor();
  await expect.poll(() => rows.count()).toBe(1);
});

journey("with permission for the own office only, forms of others redirect to the list", async ({ company }) => {
  const { store } = company;
  const [employee] = store.find(role, "name = 'Employee'");
  // This replaces the whole list of permissions, and happens before the employee signs in.
  store.update(role, employee!.id, { permissions: ["locations.module.self.read", "locations.module.self.write"] });

  const page = await company.signIn("employee", `/locations/${idOf(company, "Kyiv")}/edit`);
  await waitForTitle(page, "Kyiv");
  await expect.poll(() => page.getByLabel("City").inputValue()).toBe("Київ");
  await page.goto(`/locations/${idOf(company, "Lviv")}/edit`);
  await page.waitForURL("**/locations");
  // The list must be visible before Lviv is counted, because `count` does not wait and would give
  // 0 on an empty page.
  await page.getByText("Kyiv", { exact: true }).waitFor();
  expect(await page.getByText("Lviv", { exact: true }).count()).toBe(0);
});

journey("holidays of an office are plain text for users who cannot open their form", async ({ company }) => {
  const [employee] = company.store.find(role, "name = 'Employee'");
  // The employee may read holidays but has no permission to change them, so the name appears
  // without a link.
  company.store.update(role, employee!.id, { permissions: ["locations.module.self.read", "holidays.module.read"] });
  const page = await company.signIn("employee", `/locations/${idOf(company, "Kyiv")}`);
  await page.getByText("Company days").waitFor();
  expect(await page.getByRole("link", { name: "Company days" }).count()).toBe(0);
});

extraJourney("changes by a colleague during a save are kept, or shown as a conflict", async ({ company }) => {
  const { store } = company;
  const id = store.insert(location, { name: "Хата", country: "UA" });
  const page = await company.signIn("admin", `/locations/${id}/edit`);
  await page.getByLabel("Name").fill("Наша хата");
  // A colleague changes the office just before each of the first two requests that save it.
  const changes = [{ city: "Чернігів" }, { name: "Садиба" }];
  await page.route(`**/api/locations/${id}*`, async (route) => {
    // Other requests for the office pass unchanged. Once both changes are used up, `shift` gives
    // undefined and saving goes through as usual.
    const change = route.request().method() === "PATCH" && changes.shift();
    // The colleague's request does not come from the page, so this route does not catch it. It is
    // awaited, so that it is stored before the page's own request continues.
    if (change) expect((await company.api("owner").patch(`/locations/${id}`, change)).status).toBe(200);
    await route.continue();
  });
  await clickButton(page, "Save");
  // One click on “Save” meets both changes. The first concerns the city, which was not edited
  // here, so the form saves again without asking. The second concerns the name, which was edited
  // on both sides, so the user has to choose.
  await page.getByText("“Name” was changed by somebody else too").waitFor();
  await clickButton(page, "Yours");
  await clickButton(page, "Save");
  await waitForTitle(page, "Наша хата");
  // The name is the one chosen with “Yours”, and the city is the colleague's, although the form
  // was opened before it was set.
  expect(store.get(location, id)).toMatchObject({ name: "Наша хата", city: "Чернігів" });
});

journey("a holiday on 29 February survives changes in a common year", async ({ company }) => {
  const { store } = company;
  const [calendar] = store.find(holiday, "name = 'Company days'");
  // Reads the store anew at each call. The days are texts such as “2000-02-29”, so sorting them
  // also puts them in order of date.
  const stored = () => store.find(holidayDay, "holidayId = ? ORDER BY day", calendar!.id).map(({ day, workingDay }) => [day, workingDay]);
  const page = await company.signIn("admin", `/holidays/${calendar!.id}/edit`);
  // The calendar contains 29 February, 17 April, which is a day off, and 13 September.
  await page.getByRole("switch", { name: "Working day" }).nth(1).click();
  const days = page.getByRole("group", { name: "Day" });
  await expect.poll(() => days.count()).toBe(3);
  await days.last().getByRole("spinbutton", { name: "Day" }).click();
  // The digits fill the day and then the month, as focus moves on after two of them: 12 and 09
  // turn 13 September into 12 September.
  await page.keyboard.type("1209");
  await clickButton(page, "Save");
  // The form leaves for the list after saving, so the store is not read too early.
  await page.waitForURL("**/holidays");
  // Holidays are stored as days of 2000, a leap year.
  expect(stored()).toEqual([
    ["2000-02-29", true],
    ["2000-04-17", true],
    ["2000-09-12", true],
  ]);
});
