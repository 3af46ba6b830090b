import type { Page } from "playwright-core";
import { expect } from "vitest";
import { location } from "#common/records/location.ts";
import { position } from "#common/records/position.ts";
import { journey, type Company } from "./support/journey.ts";

const storeOf = ({ service }: Company) => service.tenants.default!.store;
const rows = (page: Page) => page.getByRole("main").getByRole("listitem").getByRole("link");
const focused = (page: Page) => page.locator(":focus");

function addPositions(company: Company) {
  for (let count = 0; count < 100; count++) storeOf(company).insert(position, { name: `Post ${count}` });
}

/** Returns the scroll position of the page's scroll container. */
const depth = (page: Page) =>
  page.evaluate(() => Math.max(...[...document.querySelectorAll("#app-layout-box, main *")].map(({ scrollTop }) => scrollTop)));

async function scroll(page: Page, by: number) {
  await page.mouse.move(600, 300);
  await page.mouse.wheel(0, by);
  await expect.poll(() => depth(page)).toBe(by);
}

journey.for([
  { window: "high", height: 900 },
  { window: "low", height: 450 },
])(
  "in a $window window one comes back to a list and its row where it was left; a new visit begins at its top",
  async ({ height }, { company }) => {
    addPositions(company);
    const page = await company.signIn("admin", "/positions", { height });
    const cancel = page.getByRole("button", { name: "Cancel" });
    const open = async () => {
      await rows(page).getByText(name, { exact: true }).click();
      await cancel.waitFor();
    };
    const isThere = () => expect.poll(() => depth(page)).toBe(2500);
    const isFocused = () => page.getByRole("link", { name, exact: true }).and(focused(page)).waitFor();
    await rows(page).first().waitFor();
    await scroll(page, 2500);
    // Row under the pointer, after it has rendered.
    const row = await page.waitForFunction(() => document.elementFromPoint(600, 300)?.closest("li")?.querySelector("a")?.textContent);
    const name = (await row.jsonValue())!;

    await open();
    await page.goBack();
    await isFocused();
    await isThere();
    await open();
    await cancel.click();
    await isFocused();
    await isThere();

    const { promise: canCome, resolve: come } = Promise.withResolvers<void>();
    await page.route("**/api/positions?**", (route) => canCome.then(() => route.continue()));
    await page.reload();
    await page.getByRole("heading", { name: "Positions" }).waitFor();
    come();
    await isThere();

    await open();
    await page.getByRole("link", { name: "Positions", exact: true }).click();
    await rows(page).first().waitFor();
    expect(await depth(page)).toBe(0);
  },
);

journey("a reload keeps the page of a list; its filters take the keyboard, and give it back", async ({ company }) => {
  for (let count = 0; count < 30; count++) storeOf(company).insert(location, { name: `Branch ${count}`, country: "UA" });
  const page = await company.signIn("admin", "/locations");
  await page.getByRole("button", { name: "Go to next page" }).click();
  await page.getByText("26–").waitFor();
  await page.reload();
  await page.getByText("26–").waitFor();

  const opener = page.getByRole("button", { name: "Toggle filter" });
  await opener.press("Enter");
  await expect.poll(() => focused(page).getByLabel("City").count()).toBe(1);
  await page.keyboard.press("Escape");
  await expect.poll(() => opener.evaluate((button) => button === document.activeElement)).toBe(true);
});

journey("a list is printed alone, whole and light", async ({ company }) => {
  addPositions(company);
  const page = await company.signIn("admin", "/positions", { dark: true });
  await rows(page).first().waitFor();
  await page.evaluate(() => {
    const count = () => void (document.body.dataset.printed = String(document.querySelectorAll("main li").length));
    matchMedia("print").addEventListener("change", count, { once: true });
  });
  const sheets = (await page.pdf()).toString("latin1").match(/\/Type\s*\/Page\b/g);
  expect(sheets!.length).toBeGreaterThan(4);
  expect(Number(await page.locator("body").getAttribute("data-printed"))).toBeGreaterThan(100);

  await page.emulateMedia({ media: "print" });
  await page.getByRole("navigation").waitFor({ state: "hidden" });
  await page.getByRole("heading", { name: "Positions" }).waitFor();
  expect(
    await rows(page)
      .first()
      .evaluate((row) => getComputedStyle(row).color),
  ).toBe("rgb(24, 29, 46)");
});
