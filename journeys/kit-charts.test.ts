/*
 * Checks in a browser how the charts of the kit show their values: on axes, in legends, and by
 * pointer, keyboard and touch. The tests open the gallery page "Charts" and narrow their locators
 * to one region, because several charts on that page contain the same kinds of elements. An action
 * on a chart comes first, and a waiting check follows where the display changes in response.
 */
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

test("a hovered bar shows its value, and axes have whole numbers and shortened names", async ({ gallery }) => {
  const page = await gallery.show("Charts");
  const bars = page.getByRole("region", { name: "Bars", exact: true });
  await bars.locator("rect").nth(2).hover();
  await bars.getByRole("status").getByText("Interview: 22").waitFor();
  expect(await bars.locator("svg > g > g:has(> path) text").allTextContents()).toEqual(["0", "17", "34", "50"]);

  // A shortened name contains the complete one as its title.
  const shortened = page.getByRole("region", { name: "Bars with long names" }).locator("text", { has: page.locator("title") });
  // textContent joins the title and the drawn text without a space: "Product designer" and then
  // "Product des...".
  expect(await shortened.first().textContent()).toBe("Product designerProduct des...");
  // With a highest value of 2, the axis has fewer numbers, because all are whole. The names are drawings without text.
  const lowBars = page.getByRole("region", { name: "Bars with drawn names" });
  expect(await lowBars.locator("text").allTextContents()).toEqual(["0", "1", "2"]);
});

test("hovering a slice highlights its legend entry, only in the same chart", async ({ gallery }) => {
  const page = await gallery.show("Charts");
  const pie = (name: string) => page.getByRole("region", { name, exact: true });
  const bold = (name: string) => pie(name).locator("li.font-bold").allTextContents();
  await pie("Pie of many").locator("path").nth(20).hover();
  // nth counts from 0, so nth(20) is the slice of "Source 21", and 10 is its value.
  await expect.poll(() => bold("Pie of many")).toEqual(["Source 21:10"]);
  // Runs after the other legend has changed, so a highlight shared by both charts would already be
  // visible here.
  expect(await bold("Pie")).toEqual([]);
  await pie("Pie").getByText("Agency").hover();
  await pie("Pie").getByRole("status").getByText("Agency: 8").waitFor();
  expect(await bold("Pie of many")).toEqual([]);
});

test("a pie without values has a legend, but no slices", async ({ gallery }) => {
  const page = await gallery.show("Charts");
  const pie = page.getByRole("region", { name: "Pie of nothing", exact: true });
  // The total is 0 here, and the shares must still be displayed as 0.0% instead of the result of a
  // division by zero.
  await expect.poll(() => pie.locator("li").allTextContents()).toEqual(["One:0(0.0%)", "Two:0(0.0%)"]);
  expect(await pie.locator("path").count()).toBe(0);
});

test("values can also be read by keyboard and touch", async ({ gallery }) => {
  const page = await gallery.show("Charts", { touch: true, width: 390 });
  const status = page.getByRole("status");
  await page.getByRole("region", { name: "Funnel" }).getByRole("img").focus();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("ArrowDown");
  // The name, its value 31 and its share of the total.
  expect(await status.textContent()).toBe("Phone screen3125.00%");

  await page.getByRole("region", { name: "Shares of a total" }).locator("i").nth(1).tap();
  await expect.poll(() => status.textContent()).toBe("11.2 GB");
  await page.getByRole("heading", { name: "Charts" }).tap();
  await status.waitFor({ state: "detached" });
});
