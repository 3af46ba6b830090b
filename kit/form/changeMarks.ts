// Which fields of a form hold a change. The form library compares values by their type and lets nobody else decide, so
// this module writes into its inner state. Nothing else may, and package.json pins the version it was written for.
import { useEffect } from "react";
import { get, set, useFormContext, type FieldValues, type UseFormReturn } from "react-hook-form";
import { hasDirtyField, pickDirtyValues } from "#core/forms/values.ts";
import { isSame } from "#core/lib/same.ts";

/** Whether a value differs from the one that the form began with. */
export type ChangeRule = (value: unknown, initial: unknown) => boolean;

const toText = (value: unknown) => (value === null || value === undefined ? "" : String(value));

/** Nothing and the empty text are the same to the user. */
export const differsAsText: ChangeRule = (value, initial) => toText(value) !== toText(initial);
/** Number fields hold text, records hold numbers: "40" is 40, and so is "40.0". */
export const differsAsNumber: ChangeRule = (value, initial) =>
  toText(value) === "" || toText(initial) === "" ? differsAsText(value, initial) : Number(value) !== Number(initial);
export const differsAsFlag: ChangeRule = (value, initial) => !!value !== !!initial;

type Subject = { next: (event: any) => void; subscribe: (observer: { next: (event: any) => void }) => { unsubscribe: () => void } };
/** What is used of the inner state, so that a form of any values fits. */
type InnerForm = {
  _formState: { dirtyFields: object; touchedFields: object };
  _formValues: object;
  _defaultValues: object;
  _names: object;
  _subjects: { state: Subject };
};
type Form = { control: InnerForm };
type Method = (...args: any[]) => any;

type Marks = Record<string, unknown>;
type Keeper = { rules: Map<string, ChangeRule>; kept: Set<string>; names: object; isCorrecting?: boolean };

const keepers = new WeakMap<InnerForm, Keeper>();

function keeperOf(control: InnerForm): Keeper {
  const held = keepers.get(control);
  if (held) return held;
  const keeper: Keeper = { rules: new Map(), kept: new Set(), names: control._names };
  keepers.set(control, keeper);
  // the library works its marks out anew on many occasions, and tells of each
  control._subjects.state.subscribe({ next: () => keeper.isCorrecting || correct(control, keeper) });
  return keeper;
}

/** Sets or takes away one mark; false when a mark of the whole group above it already decides. */
function write(marks: Marks, name: string, isChanged: boolean) {
  if (hasDirtyField(get(marks, name)) === isChanged) return false;
  const places = name.split(".");
  if (places.some((_, depth) => depth > 0 && get(marks, places.slice(0, depth).join(".")) === true)) return false;
  set(marks, name, isChanged || undefined);
  return true;
}

function correct(control: InnerForm, keeper: Keeper, rules: Iterable<[string, ChangeRule]> = keeper.rules) {
  const marks = control._formState.dirtyFields as Marks;
  if (keeper.names !== control._names) {
    // the library draws up new names on every reset, which ends the marks that it did not take along
    keeper.names = control._names;
    for (const name of keeper.kept) if (!hasDirtyField(get(marks, name))) keeper.kept.delete(name);
  }
  const corrected: string[] = [];
  for (const [name, differs] of rules) {
    const isChanged = keeper.kept.has(name) || differs(get(control._formValues, name), get(control._defaultValues, name));
    if (write(marks, name, isChanged)) corrected.push(name);
  }
  // last, since a list loses its mark with that of its only changed field
  corrected.push(...[...keeper.kept].filter((name) => write(marks, name, true)));
  keeper.isCorrecting = true;
  for (const name of corrected) control._subjects.state.next({ name, dirtyFields: marks });
  keeper.isCorrecting = false;
}

/** Lets a field say itself what counts as a change. The rule outlives the field: a closed card still holds its values. */
export function setChangeRule({ control }: Form, name: string, differs: ChangeRule) {
  const keeper = keeperOf(control);
  keeper.rules.set(name, differs);
  // all fields of a long list say theirs at once
  correct(control, keeper, [[name, differs]]);
}

export function useChangeRule(name: string, differs: ChangeRule) {
  const { control } = useFormContext();
  useEffect(() => setChangeRule({ control }, name, differs), [control, name, differs]);
}

/** Marks a field until the form is reset, whatever its value: a list from which rows were deleted, for example. */
export function markFieldDirty({ control }: Form, name: string) {
  const keeper = keeperOf(control);
  keeper.kept.add(name);
  correct(control, keeper);
}

/**
 * Tells the form of a row that was deleted from a list. One that the form began with is no longer what its neighbour is
 * compared with, and the list stays marked; one that was added since, for which this is false, leaves no trace.
 */
export function forgetRow(form: Form & { resetDefaultValues: Method }, name: string, index: number): boolean {
  const initial: unknown = get(form.control._defaultValues, name);
  if (!Array.isArray(initial) || index >= initial.length) return false;
  setInitialValue(form, name, initial.toSpliced(index, 1));
  markFieldDirty(form, name);
  return true;
}

/** Whether a member differs from another value that it could have begun with, as its field sees it. */
export const differsFrom = ({ control }: Form, name: string, other: unknown) =>
  (keeperOf(control).rules.get(name) ?? ((value) => !isSame(value, other)))(get(control._formValues, name), other);

/** Changes what a value is compared with, and not the value. */
export function setInitialValue({ control, resetDefaultValues }: Form & { resetDefaultValues: Method }, name: string, value: unknown) {
  set(control._defaultValues, name, value);
  resetDefaultValues(control._defaultValues, { keepIsValid: true });
}

/** Writes a value that follows from others or was there before the user came: it is no change. */
export function setWithoutMark(form: Form & { setValue: Method; resetDefaultValues: Method }, name: string, value: unknown) {
  form.setValue(name, value);
  setInitialValue(form, name, value);
}

/**
 * Takes in what the form would begin with by now, such as a record that was loaded again. What the user changed stays
 * and stays marked; what he did not is shown as it is now. Where nothing is new, nothing happens.
 */
export function applyInitialValues(form: Form & { setValue: Method; resetDefaultValues: Method }, values: FieldValues) {
  const initial = form.control._defaultValues as FieldValues;
  const marks = form.control._formState.dirtyFields as Marks;
  // rows of a list that lost some are compared with what is left of it, not with the whole
  const kept = keepers.get(form.control)?.kept;
  const fresh = Object.entries(values).filter(([name, value]) => !kept?.has(name) && !isSame(initial[name], value));
  if (!fresh.length) return;
  for (const [name, value] of fresh) if (!hasDirtyField(marks[name])) form.setValue(name, value);
  form.resetDefaultValues({ ...initial, ...Object.fromEntries(fresh) }, { keepIsValid: true });
}

/** What the form's values are compared with. */
export const initialValues = ({ control }: Form) => control._defaultValues as FieldValues;

/** The current values of the fields that hold a change, each whole, as they stand at this moment. */
export const pickChanges = <V extends FieldValues>({ control, getValues }: Form & Pick<UseFormReturn<V>, "getValues">) =>
  pickDirtyValues<V>({ getValues, formState: control._formState as UseFormReturn<V>["formState"] });

/** The fields that the user has been in, or has changed as a whole: those that may show a message. */
export function visitedNames({ control }: Form): string[] {
  const { touchedFields, dirtyFields } = control._formState;
  if (!Object.keys(touchedFields).length) return [];
  const changed = Object.entries(dirtyFields).filter(([, mark]) => mark === true);
  return [...new Set([...Object.keys(touchedFields), ...changed.map(([name]) => name)])];
}

/** Calls back on everything that happens in the form, which is often: the listener only looks and keeps little. */
export function watchForm({ control }: Form, callback: () => void): () => void {
  const { unsubscribe } = control._subjects.state.subscribe({ next: callback });
  return unsubscribe;
}
