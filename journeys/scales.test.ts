import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

const example = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
const told = (page: Page, name: string) => example(page, name).locator("p").textContent();
/** The input, and the same rating as others see it. */
const radios = (page: Page, name: string, label: string) => example(page, name).getByRole("radio", { name: label, exact: true });

test("each scale tells what was chosen, by mouse, finger and key, and shows it to others", async ({ gallery }) => {
  const page = await gallery.show("Scales", { touch: true });
  const press = (one: Locator) => one.first().click({ force: true });
  for (const [name, label, rating] of [
    ["Mood", "5", "1"],
    ["Some faces", "2", "0"],
    ["Words", "Disagree", "0"],
    ["Numbers", "3", "0.3"],
    ["Icons", "4.5", "0.9"],
    ["Many icons", "20", "1"],
    // an odd number counts as the next even one
    ["Icons by twos", "5", "1"],
    ["Options", "Every week", "1"],
  ] as const) {
    await press(radios(page, name, label));
    expect([name, await told(page, name)]).toEqual([name, rating]);
    expect(await radios(page, name, label).last().isChecked()).toBe(true);
  }

  await radios(page, "Mood", "4").first().tap({ force: true });
  expect(await told(page, "Mood")).toBe("0.75");
  await page.keyboard.press("ArrowLeft");
  expect(await told(page, "Mood")).toBe("0.5");

  const slider = example(page, "Slider").getByRole("slider").first();
  await slider.press("End");
  // it ends at 9, though the scale goes on to 12
  expect([await slider.inputValue(), await told(page, "Slider")]).toEqual(["9", "0.75"]);
  // where it stands already can be meant as well
  await example(page, "Long slider").getByRole("slider").first().press("Home");
  expect(await told(page, "Long slider")).toBe("0");
});

test("a mark that is pressed again is taken away, and one that is only shown stays", async ({ gallery }) => {
  const page = await gallery.show("Scales");
  await radios(page, "Mood", "4").first().click({ force: true });
  expect(await told(page, "Mood")).toBe("Not rated");
  await radios(page, "Icons", "3.5").first().press("Space");
  expect(await told(page, "Icons")).toBe("Not rated");

  const shown = example(page, "Numbers").getByRole("radiogroup").last();
  const { x, y } = (await shown.boundingBox())!;
  await page.mouse.click(x + 16, y + 16);
  expect(await told(page, "Numbers")).toBe("0.7");
});
