import { useRef, useState } from "react";
import { get, set, type FieldErrors, type FieldValues, type Path, type Resolver, type UseFormReturn } from "react-hook-form";
import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";
import { differsFrom, pickChanges, setInitialValue, applyInitialValues } from "./changeMarks.ts";
import { mergeList } from "./joinedLists.ts";
import { mergeValues, newRows, pathOf, type Clash } from "./joining.ts";
import { contestedType } from "./useFieldState.ts";

export type Side = "mine" | "theirs";
/** Somebody has to choose a side. Until then the form shows mine; `other` is the version that it does not show. */
export type Contested = Clash & { side?: Side; other: unknown };

type Form<V extends FieldValues> = UseFormReturn<V, unknown, any>;

const error = { type: contestedType, message: "core:components.contested.field" };
const isProperty = ({ at }: Clash) => at.length === 1;
/** Lists, and values by their names or ids: two people can change one of them without being in each other's way. */
const hasParts = (value: unknown) => Array.isArray(value) || isRecord(value);

/** Joins two people's changes of members that are more than a value, by their names; gives nothing where one of them has to give way. */
export type Mergers = Record<string, (base: any, mine: any, theirs: any) => unknown>;

/**
 * A record that others change while its form is open, or while changes to it wait in a draft. What only they have changed is
 * taken over, lists are joined, and of anything else that both have changed somebody has to choose one version.
 */
export function useBothChanges<V extends FieldValues>(joins: Mergers = {}) {
  /** What each member held when it was begun to be changed here. */
  const base = useRef<FieldValues>({});
  const [contested, setContested] = useState<Contested[]>([]);
  const current = useRef(contested);
  const keep = (next: Contested[]) => void (isSame(next, current.current) || setContested((current.current = next)));

  function joinProperty(name: string, mine: unknown, theirs: unknown, clashes: Clash[] = []): unknown {
    const before: unknown = base.current[name];
    if (joins[name]) return isSame(before, theirs) ? mine : joins[name](before, mine, theirs);
    return hasParts(theirs) ? mergeValues(before, mine, theirs, clashes, [name]) : undefined;
  }

  /** Asks about these, besides what is to be kept of the others. */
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

    /** Takes in the record as it is by now. */
    take(form: Form<V>, theirs: Partial<V>) {
      applyInitialValues(form, theirs);
      const changes = pickChanges(form);
      const clashes: Clash[] = [];
      for (const [name, value] of Object.entries(theirs)) {
        const isChangedTwice = name in changes && name in base.current && !isSame(base.current[name], value);
        if (isChangedTwice && joinProperty(name, changes[name], value) !== undefined) {
          // new rows are there at once, and all else is joined when the form is sent
          const rows = newRows(base.current[name], changes[name], value);
          if (rows.length && mergeList(form, name, rows)) base.current[name] = [...((base.current[name] as unknown[]) ?? []), ...rows];
          continue;
        }
        if (isChangedTwice && differsFrom(form, name, value)) clashes.push({ at: [name], theirs: value });
        else base.current[name] = value;
      }
      ask(form, clashes, (other) => !!other.side || !isProperty(other));
    },

    /** Lists and documents are sent whole: this puts in what others have done in them. */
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
        // what is written into one version is still there when it comes back
        chosen.other = getValues(path);
        setValue(path, one.other as never, { shouldDirty: true });
      }
      if (isProperty(one)) base.current[one.at[0]!] = one.theirs;
      keep(current.current.map((known) => (known === one ? chosen : known)));
      // without a path all others would go too
      if (path) clearErrors(path);
    },

    forget() {
      base.current = {};
      keep([]);
    },

    /** Adds to the rules of a form that nothing is left undecided. */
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
