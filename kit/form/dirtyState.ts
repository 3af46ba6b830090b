// Dirty state of form fields. The form library compares values by type and cannot be configured, so this module
// changes its internal state. Only this module does that, and package.json pins the library's version.
import { useEffect } from "react";
import { get, set, useFormContext, type FieldValues, type UseFormReturn } from "react-hook-form";
import { hasDirtyField, pickDirtyValues } from "#core/forms/values.ts";
import { isSame } from "#core/lib/same.ts";

/** Checks whether a value differs from the initial one. */
export type ChangeRule = (value: unknown, initial: unknown) => boolean;

const toText = (value: unknown) => (value === null || value === undefined ? "" : String(value));

/** Treats null, undefined and an empty string as equal. */
export const differsAsText: ChangeRule = (value, initial) => toText(value) !== toText(initial);
/** Compares numbers with text: "40" and "40.0" equal 40. */
export const differsAsNumber: ChangeRule = (value, initial) =>
  toText(value) === "" || toText(initial) === "" ? differsAsText(value, initial) : Number(value) !== Number(initial);
export const differsAsFlag: ChangeRule = (value, initial) => !!value !== !!initial;

type Subject = { next: (event: any) => void; subscribe: (observer: { next: (event: any) => void }) => { unsubscribe: () => void } };
/** Internal state that this module uses. */
type InnerForm = {
  _formState: { dirtyFields: object; touchedFields: object };
  _formValues: object;
  _defaultValues: object;
  _names: object;
  _subjects: { state: Subject };
};
type Form = { control: InnerForm };
type Method = (...args: any[]) => any;

type DirtyFlags = Record<string, unknown>;
type DirtyTracker = {
  /** Comparison of each field. */
  rules: Map<string, ChangeRule>;
  /** Fields that stay dirty until a reset. */
  alwaysDirty: Set<string>;
  /** The library's `_names`, which each reset replaces. */
  names: object;
  isCorrecting?: boolean;
};

const trackers = new WeakMap<InnerForm, DirtyTracker>();

function trackerOf(control: InnerForm): DirtyTracker {
  const existing = trackers.get(control);
  if (existing) return existing;
  const tracker: DirtyTracker = { rules: new Map(), alwaysDirty: new Set(), names: control._names };
  trackers.set(control, tracker);
  // Each notification may follow a recalculation by the library, which has to be corrected again.
  control._subjects.state.subscribe({
    next() {
      if (!tracker.isCorrecting) correctFlags(control, tracker);
    },
  });
  return tracker;
}

/** Sets or removes a dirty flag. Returns false if that is not necessary, because the field or a dirty parent already has the flag. */
function setFlag(flags: DirtyFlags, name: string, isChanged: boolean) {
  if (hasDirtyField(get(flags, name)) === isChanged) return false;
  const keys = name.split(".");
  const parents = keys.slice(1).map((_, index) => keys.slice(0, index + 1).join("."));
  if (parents.some((parent) => get(flags, parent) === true)) return false;
  set(flags, name, isChanged || undefined);
  return true;
}

/** Replaces the library's dirty flags by the results of the fields' own comparisons. */
function correctFlags(control: InnerForm, tracker: DirtyTracker, rules: Iterable<[string, ChangeRule]> = tracker.rules) {
  const flags = control._formState.dirtyFields as DirtyFlags;
  const wasReset = tracker.names !== control._names;
  if (wasReset) {
    // Only fields that kept their flag stay dirty.
    tracker.names = control._names;
    for (const name of tracker.alwaysDirty) if (!hasDirtyField(get(flags, name))) tracker.alwaysDirty.delete(name);
  }
  const corrected: string[] = [];
  for (const [name, differs] of rules) {
    const isChanged = tracker.alwaysDirty.has(name) || differs(get(control._formValues, name), get(control._defaultValues, name));
    if (setFlag(flags, name, isChanged)) corrected.push(name);
  }
  // Runs last, because removing the flag of a list's only dirty field also removes the flag of the list.
  corrected.push(...[...tracker.alwaysDirty].filter((name) => setFlag(flags, name, true)));
  tracker.isCorrecting = true;
  for (const name of corrected) control._subjects.state.next({ name, dirtyFields: flags });
  tracker.isCorrecting = false;
}

/** Sets the comparison of a field. It remains after unmounting, because collapsed cards keep their values. */
export function setChangeRule({ control }: Form, name: string, differs: ChangeRule) {
  const tracker = trackerOf(control);
  tracker.rules.set(name, differs);
  // Corrects only this field, because each field of a long list calls this on mount.
  correctFlags(control, tracker, [[name, differs]]);
}

export function useChangeRule(name: string, differs: ChangeRule) {
  const { control } = useFormContext();
  useEffect(() => setChangeRule({ control }, name, differs), [control, name, differs]);
}

/** Marks a field as dirty until the form is reset, for example a list with removed rows. @internal */
export function markFieldDirty({ control }: Form, name: string) {
  const tracker = trackerOf(control);
  tracker.alwaysDirty.add(name);
  correctFlags(control, tracker);
}

/**
 * Updates the dirty state after removing a row. Returns false if the row was added since the last reset; otherwise, the list stays dirty.
 */
export function trackRemovedRow(form: Form & { resetDefaultValues: Method }, name: string, index: number): boolean {
  const initial: unknown = get(form.control._defaultValues, name);
  if (!Array.isArray(initial) || index >= initial.length) return false;
  setInitialValue(form, name, initial.toSpliced(index, 1));
  markFieldDirty(form, name);
  return true;
}

const withoutOuterSpaces = (value: unknown) => (typeof value === "string" ? value.trim() : value);

/**
 * Checks whether the current value of a field differs from a stored one, by the comparison that is set for the field. Spaces around typed
 * text are ignored, because the service does not store them.
 */
export function differsFrom({ control }: Form, name: string, stored: unknown) {
  const [value, other] = [get(control._formValues, name), stored].map(withoutOuterSpaces);
  const differs = trackerOf(control).rules.get(name);
  return differs ? differs(value, other) : !isSame(value, other);
}

/** Changes the initial value of a field, but not its current one. */
export function setInitialValue({ control, resetDefaultValues }: Form & { resetDefaultValues: Method }, name: string, value: unknown) {
  set(control._defaultValues, name, value);
  resetDefaultValues(control._defaultValues, { keepIsValid: true });
}

/** Sets a derived value without marking the field as dirty. */
export function setDerivedValue(form: Form & { setValue: Method; resetDefaultValues: Method }, name: string, value: unknown) {
  form.setValue(name, value);
  setInitialValue(form, name, value);
}

/** Updates the initial values, for example after reloading the record. Dirty fields keep their values, others are updated. */
export function applyInitialValues(form: Form & { setValue: Method; resetDefaultValues: Method }, values: FieldValues) {
  const initial = form.control._defaultValues as FieldValues;
  const flags = form.control._formState.dirtyFields as DirtyFlags;
  // Lists with removed rows keep their initial rows, which `trackRemovedRow` has adapted.
  const alwaysDirty = trackers.get(form.control)?.alwaysDirty;
  const changed = Object.entries(values).filter(([name, value]) => !alwaysDirty?.has(name) && !isSame(initial[name], value));
  if (!changed.length) return;
  for (const [name, value] of changed) if (!hasDirtyField(flags[name])) form.setValue(name, value);
  form.resetDefaultValues({ ...initial, ...Object.fromEntries(changed) }, { keepIsValid: true });
}

/** Returns the initial values of the form. */
export const initialValues = ({ control }: Form) => control._defaultValues as FieldValues;

/** Returns the current values of dirty fields. */
export const pickChanges = <V extends FieldValues>({ control, getValues }: Form & Pick<UseFormReturn<V>, "getValues">) =>
  pickDirtyValues<V>({ getValues, formState: control._formState as UseFormReturn<V>["formState"] });

/**
 * Returns the touched and dirty fields, which can show messages. Without touched fields, the list is empty, even if a restored draft has
 * made fields dirty.
 */
export function visitedNames({ control }: Form): string[] {
  const { touchedFields, dirtyFields } = control._formState;
  if (!Object.keys(touchedFields).length) return [];
  const changed = Object.entries(dirtyFields).filter(([, flag]) => flag === true);
  return [...new Set([...Object.keys(touchedFields), ...changed.map(([name]) => name)])];
}

/** Subscribes to all changes of the form. Called often, so the callback must be fast. */
export function watchForm({ control }: Form, callback: () => void): () => void {
  const { unsubscribe } = control._subjects.state.subscribe({ next: callback });
  return unsubscribe;
}
