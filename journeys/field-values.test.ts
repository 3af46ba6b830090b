import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

test("a choice that was moved and moved back is no change", async ({ gallery }) => {
  const page = await gallery.show("FieldValues", { only: "Form" });
  const choose = (name: string) => page.getByRole("radiogroup", { name: "T-shirt size" }).getByRole("radio", { name, exact: true }).check();
  const changed = () => page.getByLabel("Changed").textContent();
  /** Returns the focused element and the selected values. */
  const held = async () => {
    const { fieldGroups } = JSON.parse((await page.getByLabel("Values").textContent())!);
    const chosen = fieldGroups[0].fields[0].fieldValuesOptions.filter((option: { selected: boolean }) => option.selected);
    return [chosen.map(({ label }: { label: string }) => label).join(), (await page.locator(".is-changed").allTextContents()).join()];
  };
  await choose("XL");
  await expect.poll(held).toEqual(["XL", "M,XL"]);
  expect(await changed()).toBe("fieldGroups");
  await choose("M");
  await expect.poll(held).toEqual(["M", ""]);
  expect(await changed()).toBe("");

  await page.getByRole("group", { name: "At the table" }).getByLabel("No nuts").check();
  await expect.poll(changed).toBe("fieldGroups");
});
