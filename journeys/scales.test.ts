import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

const example = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
const told = (page: Page, name: string) => example(page, name).locator("p").textContent();
/** Returns the radio buttons of an input and of its read-only view. */
const radios = (page: Page, name: string, label: string) => example(page, name).getByRole("radio", { name: label, exact: true });

test("each scale tells what was chosen, by mouse, finger and key, and shows it to others", async ({ gallery }) => {
  const page = await gallery.show("Scales", { touch: true });
  const press = (one: Locator) => one.first().click({ force: true });
  for (const [name, label, rating] of [
    ["Mood", "Very good", "1"],
    ["Some faces", "Bad", "0"],
    ["Words", "Disagree", "0"],
    ["Numbers", "3", "0.3"],
    ["Icons", "4.5", "0.9"],
    ["Many icons", "20", "1"],
    // Odd numbers are rounded up to even ones.
    ["Icons by twos", "5", "1"],
    ["Options", "Every week", "1"],
  ] as const) {
    await press(radios(page, name, label));
    expect([name, await told(page, name)]).toEqual([name, rating]);
    expect(await radios(page, name, label).last().isChecked()).toBe(true);
  }

  await radios(page, "Mood", "Good").first().tap({ force: true });
  await expect.poll(() => told(page, "Mood")).toBe("0.75");
  await page.keyboard.press("ArrowLeft");
  expect(await told(page, "Mood")).toBe("0.5");

  const slider = example(page, "Slider").getByRole("slider").first();
  await slider.press("End");
  // The input ends at 9, although the scale continues to 12.
  expect([await slider.inputValue(), await told(page, "Slider")]).toEqual(["9", "0.75"]);
  // Confirming the initial position counts as an answer.
  await example(page, "Long slider").getByRole("slider").first().press("Home");
  expect(await told(page, "Long slider")).toBe("0");
});

test("a mark that is pressed again is taken away, and one that is only shown stays", async ({ gallery }) => {
  const page = await gallery.show("Scales");
  await radios(page, "Mood", "Good").first().click({ force: true });
  expect(await told(page, "Mood")).toBe("Not rated");
  await radios(page, "Icons", "3.5").first().press("Space");
  expect(await told(page, "Icons")).toBe("Not rated");

  const shown = example(page, "Numbers").getByRole("radiogroup").last();
  const { x, y } = (await shown.boundingBox())!;
  await page.mouse.click(x + 16, y + 16);
  expect(await told(page, "Numbers")).toBe("0.7");
});

test("the settings of a scale keep each other within their limits", async ({ gallery }) => {
  const show = async (only: string) => {
    const page = await gallery.show("ScaleEditors", { only });
    const holds = async () => JSON.parse((await page.getByLabel("Values").textContent())!).scale.payload;
    return { page, holds, field: (label: string) => page.getByRole("spinbutton", { name: label }) };
  };
  const numbers = await show("Numbers");
  await numbers.page.getByLabel("Lowest Score 0").check();
  await numbers.field("Maximum score").fill("1");
  await numbers.page.getByLabel("Lowest Score 0").uncheck();
  expect(await numbers.holds()).toEqual({ min: 1, max: 2 });

  const slider = await show("Slider");
  const most = slider.field("Maximum amount");
  await slider.field("Step").fill("5");
  await most.fill("6");
  expect(await slider.holds()).toEqual({ step: "3", max: "6" });
  // Allows typing a number whose first digit is below the minimum.
  await most.fill("");
  await most.pressSequentially("12");
  expect(await slider.holds()).toMatchObject({ max: "12" });

  const step = (await show("Icons")).field("Step");
  await step.press("ArrowUp");
  expect(await step.inputValue()).toBe("2");
  await step.press("ArrowDown");
  expect(await step.inputValue()).toBe("1");

  const { page } = await show("Mood");
  for (const face of ["Very bad", "Bad", "Neutral", "Good"]) await page.getByRole("checkbox", { name: face, exact: true }).click();
  await page.getByText("Minimal 2 mood option required").waitFor();
  expect(await page.getByText("Preview").count()).toBe(0);
});

test("options of one's own are between two and ten, and one without words says so", async ({ gallery }) => {
  const page = await gallery.show("ScaleEditors", { only: "Options" });
  const words = page.getByRole("textbox");
  expect(await page.getByRole("button", { name: "Delete" }).count()).toBe(0);
  const add = page.getByRole("button", { name: "Add option" });
  for (let count = 2; count < 10; count++) await add.click();
  expect([await words.count(), await add.isDisabled()]).toEqual([10, true]);

  await words.first().fill("Always");
  await page.getByRole("radio", { name: "Always" }).check();
  await words.nth(1).fill(" ");
  await page.getByText("Name must be longer than or equal to 1 character").waitFor();
  expect(await page.getByRole("radio", { name: "?" }).first().isDisabled()).toBe(true);

  await page.getByRole("button", { name: "Reset scale setting" }).click();
  await page.getByText("Scale type is required field").waitFor();
  await page.getByRole("button", { name: "Mood" }).click();
  await page.getByRole("checkbox", { name: "Very good" }).waitFor();
});
