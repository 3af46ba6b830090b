// @vitest-environment jsdom
import { act, createElement } from "react";
import { createRoot } from "react-dom/client";
import { useForm, type UseFormReturn } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { emptyToNull, isTrueString, mapNullable, pickDirtyValues, stripIds } from "./values.ts";

/**
 * The ids sit at different depths: the root has the path "", the department head
 * "department.head", and each record in `vacancySteps` "vacancySteps[]".
 */
const vacancy = {
  id: "v",
  openedAt: new Date(0),
  department: { id: "d", head: { id: "h" } },
  locations: [{ id: "l1" }, { id: "l2" }],
  vacancySteps: [{ id: "s", step: { id: "t", name: "Offer" } }],
};

test("a copy keeps only the ids of referenced records that the whitelist contains", () => {
  // Paths must match exactly: "department" keeps "d" but not the head's "h", and
  // "vacancySteps[].step" keeps "t" but not "s".
  expect(stripIds({ obj: vacancy, whitelist: ["department", "locations[]", "vacancySteps[].step"] })).toEqual({
    openedAt: new Date(0),
    department: { id: "d", head: {} },
    locations: [{ id: "l1" }, { id: "l2" }],
    vacancySteps: [{ step: { id: "t", name: "Offer" } }],
  });
  // The elements of a root array have the path "[]", because the root adds no name.
  expect(stripIds({ obj: vacancy.locations })).toEqual([{}, {}]);
  expect(stripIds({ obj: vacancy.locations, whitelist: ["[]"] })).toEqual(vacancy.locations);
  expect(vacancy.id).toBe("v");
});

test("returns the complete values of changed fields", async () => {
  // `note` starts empty, so that clearing it later restores its default.
  const defaultValues = { name: "Ann", address: { city: "Kyiv", zip: "01001" }, phones: ["1", "2"], note: "" };
  // Assigned while `Form` renders, so it is usable only after the first `act`.
  let form!: UseFormReturn<typeof defaultValues>;
  const Form = () => {
    form = useForm({ defaultValues });
    // the form only tracks changed fields if they are read while rendering
    void form.formState.dirtyFields;
    return null;
  };
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  await act(async () => createRoot(document.createElement("div")).render(createElement(Form)));
  await act(async () => {
    // Only the city is set, but the result takes the whole `address` from the form's values, so
    // the untouched zip is included.
    form.setValue("address.city", "Lviv", { shouldDirty: true });
    form.setValue("phones", ["1"], { shouldDirty: true });
    form.setValue("note", "typed", { shouldDirty: true });
    // Back at its default, the field is no longer dirty and is left out.
    form.setValue("note", "", { shouldDirty: true });
  });
  expect(pickDirtyValues(form)).toEqual({ address: { city: "Lviv", zip: "01001" }, phones: ["1"] });
});

test("distinguishes empty values from missing ones", () => {
  const double = (value: number) => value * 2;
  expect(["", null, undefined, 0, "a"].map(emptyToNull)).toEqual([null, null, undefined, 0, "a"]);
  // The cast lets an empty string through. It becomes null without reaching `double`, while 0 is
  // transformed like other numbers.
  expect([null, "", undefined, 0, 2].map((value) => mapNullable(value as number | null, double))).toEqual([null, null, undefined, 0, 4]);
  expect(mapNullable("a")).toBe("a");
  expect(["true", "TRUE", "yes", "", undefined].map(isTrueString)).toEqual([true, true, false, false, false]);
});
