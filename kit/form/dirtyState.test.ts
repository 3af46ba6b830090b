/*
 * Runs the dirty tracking on a real form control of the library, without rendering anything.
 * Before each test, a new control is built from `record` and given its rules; the test then
 * changes values by typed events or setters, and `pickChanges` shows what counts as changed.
 * Several tests type another name and then the old one, because that recalculation would expose
 * flags that are not corrected afterwards.
 */
import { createFormControl } from "react-hook-form";
import { beforeEach, expect, test } from "vitest";
import {
  differsAsNumber,
  differsAsText,
  differsFrom,
  trackRemovedRow,
  markFieldDirty,
  pickChanges,
  setChangeRule,
  setInitialValue,
  setDerivedValue,
  applyInitialValues,
} from "./dirtyState.ts";

const record = { name: "Support", days: 20, note: null as string | null, contacts: [{ value: "1" }, { value: "2" }] };
type Values = { [Property in keyof typeof record]: unknown };

let form: ReturnType<typeof createFormControl<Values>>;
/**
 * Inputs deliver text, so 21 days arrive as "21". The handler is asynchronous and has to be
 * awaited before flags are read.
 */
const type = (name: "name" | "days" | "note", value: string) =>
  form.control.register(name).onChange({ target: { name, value }, type: "change" });
const changes = () => pickChanges(form);

beforeEach(() => {
  form = createFormControl<Values>({ defaultValues: record });
  // The library tracks dirty fields on demand, so this empty subscriber asks for them in place of
  // a rendered form.
  form.subscribe({ formState: { dirtyFields: true }, callback: () => {} });
  for (const name of ["name", "days", "note"] as const) form.register(name);
  setChangeRule(form, "name", differsAsText);
  setChangeRule(form, "note", differsAsText);
  setChangeRule(form, "days", differsAsNumber);
});

test("a field is unchanged after its initial value is typed again, even if that was a number or null", async () => {
  await type("days", "21");
  await type("note", "Calls first");
  expect(changes()).toEqual({ days: "21", note: "Calls first" });

  await type("days", "20");
  await type("note", "");
  expect(changes()).toEqual({});

  // Returning to the initial value makes the library recalculate all dirty fields.
  await type("name", "Sales");
  await type("name", "Support");
  // Compared by type, "20" and "" differ from 20 and null, so the rules have to clear both flags
  // once more.
  expect(changes()).toEqual({});
});

test("a typed text equals the stored one, which has no spaces around it", async () => {
  await type("name", "Sales ");
  expect(["Sales", "Support"].map((stored) => differsFrom(form, "name", stored))).toEqual([false, true]);
});

test("a list from which a loaded row was deleted stays changed until the form is reset", async () => {
  form.setValue("contacts", [{ value: "2" }]);
  setInitialValue(form, "contacts", [{ value: "2" }]);
  expect(changes()).toEqual({});

  markFieldDirty(form, "contacts");
  await type("name", "Sales");
  await type("name", "Support");
  // Current and initial list are equal here, so only the mark keeps the flag.
  expect(changes()).toEqual({ contacts: [{ value: "2" }] });

  // A reload of the record keeps changed fields.
  form.reset({ ...record, name: "Care" }, { keepDirtyValues: true });
  expect(changes()).toEqual({ contacts: [{ value: "2" }] });
  // Without `keepDirtyValues`, the list loses its flag, which also ends the mark.
  form.reset(record);
  await type("name", "Sales");
  expect(changes()).toEqual({ name: "Sales" });
});

test("after a row is removed, the others are compared with their own initial values, also after reloading the record", () => {
  form.setValue("contacts", [{ value: "2" }]);
  expect(trackRemovedRow(form, "contacts", 0)).toBe(true);
  // `record` still has both contacts, but a marked list is skipped. Its row "2" stays compared
  // with "2", not with the removed "1".
  applyInitialValues(form, { ...record, name: "Care" });
  expect(form.getFieldState("contacts.0.value" as never).isDirty).toBe(false);
  expect(changes()).toEqual({ contacts: [{ value: "2" }] });
  expect(form.getValues("name")).toBe("Care");
});

test("removing a row that is not saved yet does not change the list", () => {
  const newIndex = record.contacts.length;
  expect(trackRemovedRow(form, "contacts", newIndex)).toBe(false);
  expect(changes()).toEqual({});
});

test("a derived value is not dirty until the user changes it", async () => {
  setDerivedValue(form, "days", 30);
  await type("name", "Sales");
  await type("name", "Support");
  expect(form.getValues("days")).toBe(30);
  expect(changes()).toEqual({});

  // The loaded value was 20, but the initial one is now 30, so typing 20 is a change.
  await type("days", "20");
  expect(changes()).toEqual({ days: "20" });
});
