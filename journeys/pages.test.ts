/*
 * Checks how list pages and forms behave around navigation, reloads, filters, printing and slow
 * loading. The journeys that need a long list insert records into the store before they sign in,
 * and then act on the page through roles and labels. Where the order of events matters, a route
 * handler holds requests on a promise until the test resolves it, so that the state in between can
 * be observed.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { location } from "#common/records/location.ts";
import { position } from "#common/records/position.ts";
import { journey, type Company } from "./support/journey.ts";

const rows = (page: Page) => page.getByRole("main").getByRole("listitem").getByRole("link");
const focused = (page: Page) => page.locator(":focus");

/**
 * A hundred rows make the list long enough to scroll by 2500 pixels and to fill several printed
 * pages.
 */
function addPositions(company: Company) {
  for (let count = 0; count < 100; count++) company.store.insert(position, { name: `Post ${count}` });
}

/** Returns the scroll position of the page's scroll container. */
const scrollPosition = (page: Page) =>
  page.evaluate(() => Math.max(...[...document.querySelectorAll("#app-layout-box, main *")].map(({ scrollTop }) => scrollTop)));

/**
 * The wheel scrolls whatever container lies under the pointer, so the caller need not know which
 * one it is. `by` is also the expected final position, so this works only from the top: a second
 * call with 2500 would move on from 2500 and then fail.
 */
async function scroll(page: Page, by: number) {
  await page.mouse.move(600, 300);
  await page.mouse.wheel(0, by);
  await expect.poll(() => scrollPosition(page)).toBe(by);
}

journey.for([
  { window: "high", height: 900 },
  { window: "low", height: 450 },
])(
  "in a $window window, Back restores a list's scroll position and focus; a new visit starts at the top",
  async ({ height }, { company }) => {
    addPositions(company);
    const page = await company.signIn("admin", "/positions", { height });
    await rows(page).first().waitFor();
    await scroll(page, 2500);
    // The name in the row under the pointer, after it has rendered.
    const row = await page.waitForFunction(() => document.elementFromPoint(600, 300)?.closest("li")?.querySelector("a")?.textContent);
    // `waitForFunction` resolves only with a truthy value, so the name is neither null nor empty
    // here.
    const name = (await row.jsonValue())!;
    const cancel = page.getByRole("button", { name: "Cancel" });
    const open = async () => {
      await rows(page).getByText(name, { exact: true }).click();
      // The button belongs to the opened page, so the next step cannot start while the list is
      // still shown.
      await cancel.waitFor();
    };
    const expectPosition = () => expect.poll(() => scrollPosition(page)).toBe(2500);
    // `and` requires one element to match both locators: the link of the opened row itself must
    // have the focus.
    const expectFocus = () => page.getByRole("link", { name, exact: true }).and(focused(page)).waitFor();

    await open();
    await page.goBack();
    await expectFocus();
    await expectPosition();
    await open();
    // The button of the page has to restore the list just as the browser's Back does.
    await cancel.click();
    await expectFocus();
    await expectPosition();

    // After a reload, the list scrolls when its rows have loaded.
    const { promise: released, resolve: release } = Promise.withResolvers<void>();
    await page.route("**/api/positions?**", (route) => released.then(() => route.continue()));
    await page.reload();
    // The heading is there while the request for the rows is still held, so the position can only
    // be restored after the release.
    await page.getByRole("heading", { name: "Positions" }).waitFor();
    release();
    await expectPosition();

    await open();
    // Following the link is a new visit, unlike Back and Cancel, so the earlier position must not
    // be applied.
    await page.getByRole("link", { name: "Positions", exact: true }).click();
    await rows(page).first().waitFor();
    expect(await scrollPosition(page)).toBe(0);
  },
);

journey("a paginated list stays on its page after a reload", async ({ company }) => {
  for (let count = 0; count < 30; count++) company.store.insert(location, { name: `Branch ${count}`, country: "UA" });
  const page = await company.signIn("admin", "/locations");
  await page.getByRole("button", { name: "Go to next page" }).click();
  // The second page starts with row 26, so the 30 added locations are enough to need it.
  await page.getByText("26–").waitFor();
  await page.reload();
  await page.getByText("26–").waitFor();
});

journey("the filters of a list receive the focus when they open, and return it when they close", async ({ company }) => {
  const page = await company.signIn("admin", "/locations");
  const opener = page.getByRole("button", { name: "Toggle filter" });
  await opener.press("Enter");
  // The field is searched for inside the focused element, so it is a container of the filters that
  // has to receive the focus, not the field.
  await expect.poll(() => focused(page).getByLabel("City").count()).toBe(1);
  await page.keyboard.press("Escape");
  await expect.poll(() => opener.evaluate((button) => button === document.activeElement)).toBe(true);
});

journey("a list is printed with all rows, in light colours and without the menu", async ({ company }) => {
  addPositions(company);
  const page = await company.signIn("admin", "/positions", { dark: true });
  await rows(page).first().waitFor();
  await page.evaluate(() => {
    // The rows are counted at the moment the page switches to print, and the number is kept in an
    // attribute, because the test can read the page only after the PDF is finished.
    const countPrintedRows = () => void (document.body.dataset.printed = String(document.querySelectorAll("main li").length));
    // Without `once`, the switch back to the screen would overwrite the count.
    matchMedia("print").addEventListener("change", countPrintedRows, { once: true });
  });
  // Each page of a PDF file has an entry "/Type /Page".
  const printedPages = (await page.pdf()).toString("latin1").match(/\/Type\s*\/Page\b/g);
  expect(printedPages!.length).toBeGreaterThan(4);
  // The hundred added positions are not enough to pass: those the company already had must be
  // printed too.
  expect(Number(await page.locator("body").getAttribute("data-printed"))).toBeGreaterThan(100);

  await page.emulateMedia({ media: "print" });
  await page.getByRole("navigation").waitFor({ state: "hidden" });
  await page.getByRole("heading", { name: "Positions" }).waitFor();
  const textColour = await rows(page)
    .first()
    .evaluate((row) => getComputedStyle(row).color);
  const lightThemeColour = "rgb(24, 29, 46)";
  // The page was opened in dark mode, so this colour shows that printing replaces the theme.
  expect(textColour).toBe(lightThemeColour);
});

journey("a page stays visible while a part of it loads", async ({ company }) => {
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // Handlers of both pages wait for the same promise, so a single release lets all held scripts
  // continue.
  const holdScripts = (page: Page) => page.route("**/*.js", (route) => released.then(() => route.continue()));
  const report = await company.signIn("owner", "/analytics/reports/new");
  await report.getByLabel("Scheduled report").check();
  // Added after the page has loaded, so that only scripts requested from now on are held.
  await holdScripts(report);
  await report.getByLabel("Regular report").click();
  // Nothing has been released yet, so the field must appear while new scripts are still held.
  await report.getByLabel("Metrics").waitFor();

  const files = await company.signIn("owner", "/files/home");
  const filters = files.getByRole("tab", { name: "Filters" });
  await filters.waitFor();
  await holdScripts(files);
  await filters.click();
  // The tab has to be marked as selected before the release, while the content of its panel is
  // awaited only after it.
  await files.getByRole("tab", { name: "Filters", selected: true }).waitFor();
  release();
  await files.getByRole("tabpanel").getByRole("button", { name: "Reset" }).waitFor();
});
