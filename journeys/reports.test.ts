/*
 * Covers reports from the definition of a schema to the finished page, along with schedules, the
 * URL state of the list, and diagrams. Expected figures are derived from the store rather than
 * written down, so they follow the test data. Some journeys hold back network responses on
 * purpose, to fix an order of events that would otherwise depend on speed.
 */
import { expect } from "vitest";
import { analyticReport, analyticSectionFieldValue } from "#common/records/analyticReport.ts";
import { analyticRegularReport } from "#common/records/analyticSchedule.ts";
import { department } from "#common/records/department.ts";
import { tag } from "#common/records/tag.ts";
import { user } from "#common/records/user.ts";
import { orderWithNewSchema } from "#server/features/analytics/testing.ts";
import { extraJourney, journey, mainJourney } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

mainJourney("a report is calculated automatically, and survives the deletion of its schema", async ({ company }) => {
  const { store } = company;
  const page = await company.signIn("hr", "/analytics/schemas/new");
  // `exact` has an effect only on strings. Patterns are used for buttons whose name goes on after
  // the given word.
  const clickFirstButton = (name: string | RegExp) => page.getByRole("button", { name, exact: true }).first().click();
  const select = (name: string) => page.getByRole("dialog").getByText(name, { exact: true }).click();

  await page.getByRole("textbox", { name: "Name" }).fill("Who has come");
  await clickFirstButton("Add section");
  await page.getByRole("textbox", { name: "Section title" }).fill("Newcomers");
  await clickFirstButton(/^Property/);
  await select("Number of new employees during the period");
  await clickFirstButton("Create");
  await page.getByRole("heading", { name: "Number of new employees during the period" }).waitFor();

  await page.goto("/analytics/reports/new");
  await page.getByRole("textbox", { name: "Report name" }).fill("This month");
  await clickFirstButton("Add block");
  await clickFirstButton(/^Schema/);
  await select("Who has come");
  // The handler below waits for a message that this stream brings. If the message were missed, the
  // response would be held back and the page would not get its report.
  await company.waitForEventStream("hr");
  // Simulates a slow connection: the report is ready before the response with it arrives, which some servers only send to another request.
  const readyMessage = page.getByText("The report 'This month' is ready").waitFor();
  await page.route(company.isPlain ? /analytics\/reports\/.+\?/ : /analytics\/reports\?/, async (route) => {
    // The request reaches the server at once, and only the delivery of its response is delayed.
    // The calculation can therefore finish while the page is still waiting.
    const response = await route.fetch();
    await readyMessage;
    await route.fulfill({ response });
  });
  await clickFirstButton("Create");
  // A locator is evaluated anew at each use, so this one also works later, after the page has gone
  // elsewhere and come back to the report.
  const figure = page.getByRole("listitem").filter({ hasText: "Number of new employees during the period:" });
  await figure.waitFor();
  const [report] = store.find(analyticReport, "name = 'This month'");
  const [value] = store.find(analyticSectionFieldValue, "blockId IN (SELECT id FROM analyticBlock WHERE reportId = ?)", report!.id);
  // Cuts the period's limits to their first ten characters, the date, since `hireDate` is compared
  // by day. `BETWEEN` includes both limits.
  const newcomers = store.find(user, "hireDate BETWEEN ? AND ?", value!.start!.slice(0, 10), value!.end!.slice(0, 10));
  // Only spaces may stand between the colon and the number. With 3 newcomers, the text may end
  // with ": 3", but not with ": 13".
  const expectedValue = new RegExp(`: *${newcomers.length}$`);
  await expect.poll(async () => (await figure.textContent())?.trim()).toMatch(expectedValue);

  await page.goto("/analytics/schemas");
  await page.getByRole("row").filter({ hasText: "Who has come" }).getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await page.getByText("The schema 'Who has come' is successfully deleted").waitFor();
  await page.goto(`/analytics/reports/${report!.id}`);
  await page.getByText("Deleted schema").waitFor();
  await page.getByRole("heading", { name: "Newcomers" }).waitFor();
  // The figure must be the same as before, although the schema from which it was calculated is
  // gone.
  await expect.poll(async () => (await figure.textContent())?.trim()).toMatch(expectedValue);
});

extraJourney("a report tells that it includes departments and tags that were deleted later", async ({ company }) => {
  const { store, service } = company;
  const [care, sales] = ["Customer care", "Sales"].map((name) => store.find(department, "name = ?", name)[0]!.id);
  const [mentor, trained] = ["Mentor", "First aid"].map((name) => store.find(tag, "name = ?", name)[0]!.id);
  // Without the assertion, the literal would be inferred as an array of mixed elements instead of
  // a tuple with three positions.
  const figure = ["tags", "countUsersWithTags", { details: { tags: [mentor, trained] } }] as [string, string, object];
  const options = { kind: { period: "instance" }, filters: { departments: [care, sales] } } as const;
  const { result } = (await orderWithNewSchema(company.api("hr"), [figure], options)).body;
  // Calculates the report now, while both departments and both tags still exist. The removals must
  // come after this, since the report is to mention things deleted later.
  await service.jobs.runDue();
  store.remove(department, sales!);
  store.remove(tag, trained!);

  const page = await company.signIn("hr", `/analytics/reports/${result}`);
  await page.getByText("Number of employees with the required tag combination Mentor (including deleted ones)").waitFor();
  // Only printed.
  await page.getByText("Departments: Customer care, deleted").waitFor({ state: "attached" });
});

journey("the schedule of a repeated report can be deleted on its page", async ({ company }) => {
  const { store } = company;
  const [report] = store.find(analyticReport, "regularReportId IS NOT NULL LIMIT 1");
  const page = await company.signIn("hr", `/analytics/reports/${report!.id}`);
  const deleteSchedule = page.getByRole("menuitem", { name: "Delete schedule" });
  // Limited to the main area, because a button with the same name elsewhere on the page would make
  // the click ambiguous.
  const openMenu = () => page.getByRole("main").getByRole("button", { name: "Open menu" }).click();
  await openMenu();
  await deleteSchedule.click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await page.getByText(`The schedule of the report '${report!.name}' is successfully deleted`).waitFor();
  expect(store.get(analyticRegularReport, report!.regularReportId!)).toBeUndefined();
  await page.reload();
  await openMenu();
  // `count()` does not wait, so another item of the menu is awaited first. Otherwise the count
  // could be 0 just because the menu is not open yet.
  await page.getByRole("menuitem", { name: "Copy" }).waitFor();
  expect(await deleteSchedule.count()).toBe(0);
});

journey("the URL of the list contains its search and filters", async ({ company }) => {
  const page = await company.signIn("hr", "/analytics/reports");
  const search = page.getByRole("textbox", { name: "Search reports" });
  await search.fill("What people");
  await page.waitForURL(/reports\?search=What%20people$/);
  await clickButton(page, "Toggle filter panel");
  await page.getByRole("combobox", { name: "Status" }).click();
  await page.getByRole("option", { name: "Ready" }).click();
  // The order of the parameters is fixed: the status comes first, although the search was entered
  // before it. Spaces are written as `%20`.
  await page.waitForURL(/\?status=ready&search=What%20people$/);
  // The page loads again from such a URL, and Back returns to it.
  await page.reload();
  await page.getByText("What people answered, as diagrams").click();
  await page.waitForURL(/reports\/[-0-9a-f]+$/);
  await page.goBack();
  await page.waitForURL(/\?status=ready&search=What%20people$/);

  // The next page keeps its URL, even if its code loads slowly.
  await page.reload();
  await search.waitFor();
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // Requests for assets now hang until `release()` is called. The reload has discarded the modules
  // in memory, so the report's page must request its code again.
  await page.route("**/assets/*", (route) => released.then(() => route.continue()));
  // Starts the delayed change of the list's URL, and going forward leaves the list before that
  // delay is over.
  await search.fill("What");
  await page.goForward();
  // Ends after the delay with which the list changes its URL.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 500)));
  release();
  await page.getByRole("heading", { level: 1, name: "What people answered, as diagrams" }).waitFor();
  // A late update by the list would have replaced this address with one that ends in the new
  // search.
  expect(page.url()).toMatch(/reports\/[-0-9a-f]+$/);
});

journey("a pie of answers names the options of their scale", async ({ company }) => {
  const page = await company.signIn("hr", "/analytics/reports");
  await page.getByText("What people answered, as diagrams").click();
  // The numbers are left open. What counts is that the options appear by name and in this order.
  await page.getByRole("img", { name: /No: \d+, Yes: \d+/ }).waitFor();
  await page.getByRole("img", { name: /Bad: \d+, Neutral: \d+/ }).waitFor();
});

journey("a diagram can switch its type, and its code loads only when one is displayed", async ({ company }) => {
  const page = await company.signIn("hr", "/analytics/reports", { width: 390, height: 844 });
  // Looks for the chart modules among the resources that the browser has loaded, recognizing them
  // by parts of their URLs.
  const hasLoadedCharts = () =>
    page.evaluate(() => performance.getEntriesByType("resource").some(({ name }) => /PlainChart|DiagramBlock/.test(name)));
  await page.getByRole("link", { name: "Employees by department" }).waitFor();
  expect(await hasLoadedCharts()).toBe(false);
  await page.getByText("Employees by department").click();
  const chart = page.getByRole("img", { name: /Customer care: \d+/ });
  // The shapes tell the types apart: a `path` is awaited for the first diagram, and a `rect` after
  // the switch to bars.
  await chart.locator("path").first().waitFor();
  expect(await hasLoadedCharts()).toBe(true);
  await page.getByRole("button", { name: "Bar chart" }).click();
  await chart.locator("rect").first().waitFor();
});
