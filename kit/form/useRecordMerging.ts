import { useRef, useState } from "react";
import { get, set, type FieldErrors, type FieldValues, type Path, type Resolver, type UseFormReturn } from "react-hook-form";
import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";
import { differsFrom, pickChanges, setInitialValue, applyInitialValues } from "./dirtyState.ts";
import { appendRows } from "./mergedLists.ts";
import { mergeValues, newRows, pathOf, type MergeConflict } from "./mergeValues.ts";
import { conflictErrorType } from "./useFieldState.ts";

export type Side = "mine" | "theirs";
/** Conflict that the user resolves by selecting a `side`. Until then, the form shows "mine". `other` is the value of the hidden version. */
export type Conflict = MergeConflict & { side?: Side; other: unknown };

type Form<V extends FieldValues> = UseFormReturn<V, unknown, any>;

const conflictError = { type: conflictErrorType, message: "core:components.contested.field" };
/** Checks for a conflict about a whole property, not about a value inside a list or document. */
const concernsWholeProperty = ({ keyPath }: MergeConflict) => keyPath.length === 1;
/** Checks for lists and objects, whose parts two people can change independently. */
const isStructured = (value: unknown) => Array.isArray(value) || isRecord(value);

/** Merges two versions of structured properties, by name. Returns undefined if they conflict. */
export type Mergers = Record<string, (base: any, mine: any, theirs: any) => unknown>;

/**
 * Merges changes by other users into an open form or a draft. Their changes to untouched fields are applied, lists are merged, and for
 * other conflicts the user selects a version.
 */
export function useRecordMerging<V extends FieldValues>(mergers: Mergers = {}) {
  /** Value of each field when its editing started. */
  const base = useRef<FieldValues>({});
  const [conflicts, setConflicts] = useState<Conflict[]>([]);
  const conflictsRef = useRef(conflicts);
  function updateConflicts(next: Conflict[]) {
    if (isSame(next, conflictsRef.current)) return;
    conflictsRef.current = next;
    setConflicts(next);
  }

  /** Returns undefined if a property can only be replaced as a whole. */
  function mergeProperty(name: string, mine: unknown, theirs: unknown, newConflicts: MergeConflict[] = []): unknown {
    const baseValue: unknown = base.current[name];
    if (mergers[name]) return isSame(baseValue, theirs) ? mine : mergers[name](baseValue, mine, theirs);
    return isStructured(theirs) ? mergeValues(baseValue, mine, theirs, newConflicts, [name]) : undefined;
  }

  /** Marks the fields of new conflicts. Earlier conflicts are removed unless they match `isKept`. */
  function markConflicts(
    { getValues, setError, clearErrors }: Form<V>,
    newConflicts: MergeConflict[],
    isKept: (earlier: Conflict) => boolean,
  ) {
    const current = newConflicts.map((conflict): Conflict => {
      // The user may have selected a version already.
      const existing = conflictsRef.current.find(({ keyPath, theirs }) => isSame([keyPath, theirs], [conflict.keyPath, conflict.theirs]));
      return existing ?? { ...conflict, other: conflict.theirs };
    });
    const earlier = conflictsRef.current.filter(({ keyPath }) => !newConflicts.some((conflict) => isSame(conflict.keyPath, keyPath)));
    for (const { keyPath } of earlier.filter((conflict) => !isKept(conflict))) clearErrors(keyPath.join(".") as Path<V>);
    for (const { keyPath, side } of current) if (!side) setError(pathOf(getValues(), keyPath) as Path<V>, conflictError);
    updateConflicts([...earlier.filter(isKept), ...current]);
  }

  return {
    base,
    conflicts,

    /** Merges the current state of the record. */
    mergeRecord(form: Form<V>, theirs: Partial<V>) {
      applyInitialValues(form, theirs);
      const changes = pickChanges(form);
      const newConflicts: MergeConflict[] = [];
      for (const [name, value] of Object.entries(theirs)) {
        const isChangedByBoth = name in changes && name in base.current && !isSame(base.current[name], value);
        const canMerge = isChangedByBoth && mergeProperty(name, changes[name], value) !== undefined;
        if (canMerge) {
          // New rows are appended immediately; `mergeLists` merges everything else before the form is sent.
          const rows = newRows(base.current[name], changes[name], value);
          if (rows.length && appendRows(form, name, rows)) base.current[name] = [...((base.current[name] as unknown[]) ?? []), ...rows];
          continue;
        }
        if (isChangedByBoth && differsFrom(form, name, value)) newConflicts.push({ keyPath: [name], theirs: value });
        else base.current[name] = value;
      }
      // Keeps resolved conflicts, and those inside lists, which only `mergeLists` finds.
      markConflicts(form, newConflicts, (earlier) => !!earlier.side || !concernsWholeProperty(earlier));
    },

    /** Merges lists and documents, which are sent as a whole. */
    mergeLists(form: Form<V>, theirs: Partial<V>) {
      const newConflicts: MergeConflict[] = [];
      for (const [name, mine] of Object.entries(pickChanges(form))) {
        const value: unknown = theirs[name];
        const merged = mergeProperty(name, mine, value, newConflicts);
        if (merged === undefined) continue;
        base.current[name] = value;
        if (isSame(merged, mine)) continue;
        setInitialValue(form, name, value);
        form.setValue(name as Path<V>, merged as never, { shouldDirty: true });
      }
      markConflicts(form, newConflicts, () => true);
    },

    selectSide({ getValues, setValue, clearErrors }: Form<V>, conflict: Conflict, side: Side) {
      const path = pathOf(getValues(), conflict.keyPath) as Path<V> | undefined;
      const resolved = { ...conflict, side };
      const displayedSide = conflict.side ?? "mine";
      if (path && side !== displayedSide) {
        // Preserves edits to the version that is being hidden.
        resolved.other = getValues(path);
        setValue(path, conflict.other as never, { shouldDirty: true });
      }
      if (concernsWholeProperty(conflict)) base.current[conflict.keyPath[0]!] = conflict.theirs;
      updateConflicts(conflictsRef.current.map((one) => (one === conflict ? resolved : one)));
      // Without a path, all errors would be cleared.
      if (path) clearErrors(path);
    },

    reset() {
      base.current = {};
      updateConflicts([]);
    },

    /** Adds the rule that all conflicts must be resolved. */
    withConflictRule:
      (rules: Resolver<V, unknown, any>): Resolver<V, unknown, any> =>
      async (values, ...rest) => {
        const checked = await rules(values, ...rest);
        const unresolved = conflictsRef.current.filter(({ side }) => !side);
        const paths = unresolved.map(({ keyPath }) => pathOf(values, keyPath)).filter((path) => path !== undefined);
        if (!paths.length) return checked;
        const errors = { ...checked.errors } as FieldErrors<V>;
        for (const path of paths) if (!get(errors, path)) set(errors, path, conflictError);
        return { values: {}, errors };
      },
  };
}
