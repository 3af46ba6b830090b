/*
 * Checks in the component gallery that a form compares values with the initial ones: going back to
 * the first option leaves nothing marked as changed.
 */
import { expect } from "vitest";
import { galleryTest as test } from "./support/gallery.ts";

test("selecting another option and then the initial one is no change", async ({ gallery }) => {
  const page = await gallery.show("FieldValues", { only: "Form" });
  const select = (name: string) => page.getByRole("radiogroup", { name: "T-shirt size" }).getByRole("radio", { name, exact: true }).check();
  const changed = () => page.getByLabel("Changed").textContent();
  /** Returns the selected options, and the texts marked as changed. */
  const readState = async () => {
    const { fieldGroups } = JSON.parse((await page.getByLabel("Values").textContent())!);
    const selected = fieldGroups[0].fields[0].fieldValuesOptions.filter((option: { selected: boolean }) => option.selected);
    return [selected.map(({ label }: { label: string }) => label).join(), (await page.locator(".is-changed").allTextContents()).join()];
  };
  await select("XL");
  // Both options are marked, because M lost the selection and XL gained it. Polling allows for
  // rendering after the click.
  await expect.poll(readState).toEqual(["XL", "M,XL"]);
  expect(await changed()).toBe("fieldGroups");
  await select("M");
  await expect.poll(readState).toEqual(["M", ""]);
  expect(await changed()).toBe("");

  // A field in another group is reported under the same key, since all groups are part of
  // `fieldGroups`.
  await page.getByRole("group", { name: "At the table" }).getByLabel("No nuts").check();
  await expect.poll(changed).toBe("fieldGroups");
});
