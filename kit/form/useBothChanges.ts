import { useRef, useState } from "react";
import { get, set, type FieldErrors, type FieldValues, type Path, type Resolver, type UseFormReturn } from "react-hook-form";
import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";
import { differsFrom, pickChanges, setInitialValue, applyInitialValues } from "./changeMarks.ts";
import { mergeList } from "./joinedLists.ts";
import { mergeValues, newRows, pathOf, type Clash } from "./joining.ts";
import { contestedType } from "./useFieldState.ts";

export type Side = "mine" | "theirs";
/** Conflict that the user has to resolve. Until then, the form shows `mine`; `other` is the hidden version. */
export type Contested = Clash & { side?: Side; other: unknown };

type Form<V extends FieldValues> = UseFormReturn<V, unknown, any>;

const error = { type: contestedType, message: "core:components.contested.field" };
const isProperty = ({ at }: Clash) => at.length === 1;
/** Checks for lists and objects, whose parts two people can change independently. */
const hasParts = (value: unknown) => Array.isArray(value) || isRecord(value);

/** Merges two versions of structured properties, by name. Returns undefined if they conflict. */
export type Mergers = Record<string, (base: any, mine: any, theirs: any) => unknown>;

/**
 * Merges changes by other users into an open form or a draft. Their changes to untouched fields are applied, lists are merged, and for
 * other conflicts the user selects a version.
 */
export function useBothChanges<V extends FieldValues>(joins: Mergers = {}) {
  /** Value of each field when its editing started. */
  const base = useRef<FieldValues>({});
  const [contested, setContested] = useState<Contested[]>([]);
  const current = useRef(contested);
  const keep = (next: Contested[]) => void (isSame(next, current.current) || setContested((current.current = next)));

  function joinProperty(name: string, mine: unknown, theirs: unknown, clashes: Clash[] = []): unknown {
    const before: unknown = base.current[name];
    if (joins[name]) return isSame(before, theirs) ? mine : joins[name](before, mine, theirs);
    return hasParts(theirs) ? mergeValues(before, mine, theirs, clashes, [name]) : undefined;
  }

  /** Marks conflicts, and keeps earlier ones that match `isKept`. */
  function ask({ getValues, setError, clearErrors }: Form<V>, clashes: Clash[], isKept: (other: Contested) => boolean) {
    const asked = clashes.map((clash): Contested => {
      const known = current.current.find(({ at, theirs }) => isSame([at, theirs], [clash.at, clash.theirs]));
      return known ?? { ...clash, other: clash.theirs };
    });
    const others = current.current.filter(({ at }) => !clashes.some((clash) => isSame(clash.at, at)));
    for (const { at } of others.filter((other) => !isKept(other))) clearErrors(at.join(".") as Path<V>);
    for (const { at, side } of asked) if (!side) setError(pathOf(getValues(), at) as Path<V>, error);
    keep([...others.filter(isKept), ...asked]);
  }

  return {
    base,
    contested,

    /** Merges the current state of the record. */
    take(form: Form<V>, theirs: Partial<V>) {
      applyInitialValues(form, theirs);
      const changes = pickChanges(form);
      const clashes: Clash[] = [];
      for (const [name, value] of Object.entries(theirs)) {
        const isChangedTwice = name in changes && name in base.current && !isSame(base.current[name], value);
        if (isChangedTwice && joinProperty(name, changes[name], value) !== undefined) {
          // New rows are appended immediately; everything else is merged when the form is submitted.
          const rows = newRows(base.current[name], changes[name], value);
          if (rows.length && mergeList(form, name, rows)) base.current[name] = [...((base.current[name] as unknown[]) ?? []), ...rows];
          continue;
        }
        if (isChangedTwice && differsFrom(form, name, value)) clashes.push({ at: [name], theirs: value });
        else base.current[name] = value;
      }
      ask(form, clashes, (other) => !!other.side || !isProperty(other));
    },

    /** Merges lists and documents, which are sent as a whole. */
    joinParts(form: Form<V>, theirs: Partial<V>) {
      const clashes: Clash[] = [];
      for (const [name, mine] of Object.entries(pickChanges(form))) {
        const value: unknown = theirs[name];
        const joined = joinProperty(name, mine, value, clashes);
        if (joined === undefined) continue;
        base.current[name] = value;
        if (isSame(joined, mine)) continue;
        setInitialValue(form, name, value);
        form.setValue(name as Path<V>, joined as never, { shouldDirty: true });
      }
      ask(form, clashes, () => true);
    },

    choose({ getValues, setValue, clearErrors }: Form<V>, one: Contested, side: Side) {
      const path = pathOf(getValues(), one.at) as Path<V> | undefined;
      const chosen = { ...one, side };
      if (path && side !== (one.side ?? "mine")) {
        // Preserves edits to the version that is being hidden.
        chosen.other = getValues(path);
        setValue(path, one.other as never, { shouldDirty: true });
      }
      if (isProperty(one)) base.current[one.at[0]!] = one.theirs;
      keep(current.current.map((known) => (known === one ? chosen : known)));
      // Without a path, all errors would be cleared.
      if (path) clearErrors(path);
    },

    forget() {
      base.current = {};
      keep([]);
    },

    /** Adds the rule that all conflicts must be resolved. */
    withContested:
      (rules: Resolver<V, unknown, any>): Resolver<V, unknown, any> =>
      async (values, ...rest) => {
        const checked = await rules(values, ...rest);
        const open = current.current.flatMap(({ at, side }) => (side ? [] : (pathOf(values, at) ?? [])));
        if (!open.length) return checked;
        const errors = { ...checked.errors } as FieldErrors<V>;
        for (const path of open) if (!get(errors, path)) set(errors, path, error);
        return { values: {}, errors };
      },
  };
}
