import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

test("the company map expands by keyboard, and scrolls to the focused person", async ({ gallery }) => {
  const page = await gallery.show("CompanyChart", { only: "Company" });
  const map = page.getByRole("group", { name: "Company Map" });
  const button = (name: string) => map.getByRole("button", { name, exact: true });
  /** Returns the text of the focused element, and whether it is completely within the map. */
  const focused = () =>
    page.evaluate(() => {
      const focusedElement = document.activeElement!;
      const inner = focusedElement.getBoundingClientRect();
      const outer = document.querySelector("[role=group]")!.getBoundingClientRect();
      const isVisible = inner.top >= outer.top && inner.bottom <= outer.bottom && inner.left >= outer.left && inner.right <= outer.right;
      return { text: focusedElement.textContent, isVisible };
    });

  await button("Engineering").press("Enter");
  await button("Load more...").press("Enter");
  await expect.poll(focused).toMatchObject({ text: expect.stringContaining("@"), isVisible: true });
  // Engineering has 46 employees. The items of departments are counted too, because they contain those of their employees.
  const employeeCards = map.getByRole("listitem").filter({ has: page.getByText("@") });
  expect(await employeeCards.count()).toBeGreaterThan(46);
  expect(await button("Load more...").count()).toBe(0);
  // Only the map has scrolled, not the page.
  expect(await page.evaluate(() => document.scrollingElement!.scrollTop)).toBe(0);

  await button("Engineering").press("Enter");
  await expect.poll(() => map.getByRole("button", { name: "Platform" }).count()).toBe(0);
});

test("the map can be dragged by mouse without opening a card, and a tap opens one", async ({ gallery }) => {
  const page = await gallery.show("CompanyChart", { only: "Company", touch: true });
  const head = page.getByRole("link", { name: "Tomasz Wrona" }).first();
  // Waits until the card no longer moves, because the map is centred once its size is known.
  await head.hover();
  const start = (await head.boundingBox())!;
  await page.mouse.move(start.x + 20, start.y + 10);
  await page.mouse.down();
  await page.mouse.move(start.x + 120, start.y + 60, { steps: 4 });
  await page.mouse.up();
  await expect.poll(() => head.boundingBox()).toMatchObject({ x: start.x + 100, y: start.y + 50 });
  expect(page.url()).not.toContain("person=");

  await page.getByRole("button", { name: "Design", exact: true }).tap();
  await page.getByRole("link", { name: "jonas.savchuk@" }).tap();
  await page.waitForURL(/person=/);
});
