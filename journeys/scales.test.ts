import type { Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

const example = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
/** Returns the rating that is stored, from 0 to 1. */
const ratingOf = (page: Page, name: string) => example(page, name).locator("p").textContent();
/** Returns two radio buttons: that of the input, and that of its read-only view. */
const radios = (page: Page, name: string, label: string) => example(page, name).getByRole("radio", { name: label, exact: true });

test("each scale returns the selected rating, by mouse, touch and keyboard, and displays it read-only", async ({ gallery }) => {
  const page = await gallery.show("Scales", { touch: true });
  for (const [name, label, rating] of [
    ["Mood", "Very good", "1"],
    ["Some faces", "Bad", "0"],
    ["Words", "Disagree", "0"],
    ["Numbers", "3", "0.3"],
    ["Icons", "4.5", "0.9"],
    ["Many icons", "20", "1"],
    // The positions are 2, 4 and 6. The last one is labelled "5", because there are only five icons.
    ["Icons by twos", "5", "1"],
    ["Options", "Every week", "1"],
  ] as const) {
    await radios(page, name, label).first().click({ force: true });
    expect([name, await ratingOf(page, name)]).toEqual([name, rating]);
    expect(await radios(page, name, label).last().isChecked()).toBe(true);
  }

  await radios(page, "Mood", "Good").first().tap({ force: true });
  await expect.poll(() => ratingOf(page, "Mood")).toBe("0.75");
  await page.keyboard.press("ArrowLeft");
  expect(await ratingOf(page, "Mood")).toBe("0.5");

  const slider = example(page, "Slider").getByRole("slider").first();
  await slider.press("End");
  // With steps of 3 and a maximum of 10, the slider ends at 9, while the highest rating stands for 12.
  expect([await slider.inputValue(), await ratingOf(page, "Slider")]).toEqual(["9", "0.75"]);
  // Pressing a key at the initial position counts as an answer.
  await example(page, "Long slider").getByRole("slider").first().press("Home");
  expect(await ratingOf(page, "Long slider")).toBe("0");
});

test("clicking a selected rating removes it, except in a read-only scale", async ({ gallery }) => {
  const page = await gallery.show("Scales");
  await radios(page, "Mood", "Good").first().click({ force: true });
  expect(await ratingOf(page, "Mood")).toBe("Not rated");
  await radios(page, "Icons", "3.5").first().press("Space");
  expect(await ratingOf(page, "Icons")).toBe("Not rated");

  const shown = example(page, "Numbers").getByRole("radiogroup").last();
  const { x, y } = (await shown.boundingBox())!;
  await page.mouse.click(x + 16, y + 16);
  expect(await ratingOf(page, "Numbers")).toBe("0.7");
});

test("the settings of a scale limit each other", async ({ gallery }) => {
  const show = async (only: string) => {
    const page = await gallery.show("ScaleEditors", { only });
    const payload = async () => JSON.parse((await page.getByLabel("Values").textContent())!).scale.payload;
    return { page, payload, field: (label: string) => page.getByRole("spinbutton", { name: label }) };
  };
  // Without a score of 0, the maximum is at least 2.
  const numbers = await show("Numbers");
  await numbers.page.getByLabel("Lowest Score 0").check();
  await numbers.field("Maximum score").fill("1");
  await numbers.page.getByLabel("Lowest Score 0").uncheck();
  expect(await numbers.payload()).toEqual({ min: 1, max: 2 });

  // The step is at most half of the maximum.
  const slider = await show("Slider");
  const maxField = slider.field("Maximum amount");
  await slider.field("Step").fill("5");
  await maxField.fill("6");
  expect(await slider.payload()).toEqual({ step: "3", max: "6" });
  // While a number is typed, its first digit can be below the minimum, and must not lower the step for good.
  await maxField.fill("");
  await maxField.pressSequentially("12");
  expect(await slider.payload()).toEqual({ step: "5", max: "12" });

  const step = (await show("Icons")).field("Step");
  await step.press("ArrowUp");
  expect(await step.inputValue()).toBe("2");
  await step.press("ArrowDown");
  expect(await step.inputValue()).toBe("1");

  // With only one face left, there is no preview.
  const { page } = await show("Mood");
  for (const face of ["Very bad", "Bad", "Neutral", "Good"]) await page.getByRole("checkbox", { name: face, exact: true }).click();
  await page.getByText("Minimal 2 mood option required").waitFor();
  expect(await page.getByText("Preview").count()).toBe(0);
});

test("a custom scale has two to ten options, and one without text shows an error", async ({ gallery }) => {
  const page = await gallery.show("ScaleEditors", { only: "Options" });
  const labels = page.getByRole("textbox");
  expect(await page.getByRole("button", { name: "Delete" }).count()).toBe(0);
  const add = page.getByRole("button", { name: "Add option" });
  for (let count = 2; count < 10; count++) await add.click();
  expect([await labels.count(), await add.isDisabled()]).toEqual([10, true]);

  await labels.first().fill("Always");
  await page.getByRole("radio", { name: "Always" }).check();
  await labels.nth(1).fill(" ");
  await page.getByText("Name must be longer than or equal to 1 character").waitFor();
  expect(await page.getByRole("radio", { name: "?" }).first().isDisabled()).toBe(true);

  await page.getByRole("button", { name: "Reset scale setting" }).click();
  await page.getByText("Scale type is required field").waitFor();
  await page.getByRole("button", { name: "Mood" }).click();
  await page.getByRole("checkbox", { name: "Very good" }).waitFor();
});
