import { useEffect } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { isSame } from "#core/lib/same.ts";
import type { Drafts } from "../drafts/useDrafts.ts";
import { pickChanges } from "./changeMarks.ts";

type Row = string | Record<string, unknown>;

/** What a row says, whether its members are empty in one way or another. */
const contentOf = (row: Row) =>
  typeof row === "string"
    ? row
    : JSON.stringify(
        Object.entries(row)
          .filter(([name, value]) => value && name !== "ordering")
          .toSorted(),
      );
const keyOf = (row: Row) =>
  typeof row === "string" ? row : String(row.id ?? row.languageId ?? row.skillId ?? row.stepId ?? contentOf(row));

const hasIds = (value: unknown): value is { id: string }[] => Array.isArray(value) && value.some((row) => row?.id);

/**
 * A row that both have changed: each member is as the one left it who changed it, and mine where both did. Rows within it,
 * such as the options of a field, are merged too.
 */
function joinRows<R extends Row>(base: R, mine: R, theirs: R): R {
  if (typeof mine === "string" || typeof base === "string" || typeof theirs === "string") return mine;
  const changed = Object.entries(mine).filter(([name, value]) => !isSame(value || null, base[name] || null));
  const joined = changed.map(([name, value]) => {
    const [before, now] = [base[name], theirs[name]];
    return [name, hasIds(before) && hasIds(now) && Array.isArray(value) ? mergeRows<Row>(before, value, now) : value];
  });
  return { ...(theirs as object), ...Object.fromEntries(joined) } as R;
}

/** A list that two people changed since `base`: what either added is in it, what either took away is not. */
export function mergeRows<R extends Row>(base: R[], mine: R[], theirs: R[]): R[] {
  const [before, now, own] = [base, theirs, mine].map((rows) => new Map(rows.map((row) => [keyOf(row), row])));
  const held = mine.flatMap((row) => {
    const [key, known] = [keyOf(row), before!.get(keyOf(row))];
    if (known === undefined) return row;
    const theirRow = now!.get(key);
    if (contentOf(known) === contentOf(row)) return theirRow ?? [];
    return theirRow === undefined ? row : joinRows(known, row, theirRow);
  }) as R[];
  return [...held, ...theirs.filter((row) => !before!.has(keyOf(row)) && !own!.has(keyOf(row)))];
}

type Form<V extends FieldValues> = UseFormReturn<V, unknown, any>;

/** Keeps what these members held before the form changed them, also over a draft. */
export function useBase<V extends FieldValues>(form: Form<V>, draft: Drafts, members: readonly string[], theirs?: Partial<V>) {
  const { base, form: kept } = draft;
  useEffect(() => {
    if (!theirs) return;
    const held: FieldValues = (base.current ??= { ...kept?.base });
    const changes = pickChanges(form);
    for (const name of members) if (!(name in changes) || !held[name]) held[name] = theirs[name];
  }, [theirs, !!kept]);
  return base;
}

/**
 * Lists are sent whole. This puts in what others have changed in them while the form was open or waited in a draft.
 * `theirs` is the record as the form would hold it now, and `lists` names the members that are lists.
 */
export function useBothChanges<V extends FieldValues>(form: Form<V>, draft: Drafts, lists: readonly string[], theirs?: Partial<V>) {
  const before = useBase(form, draft, lists, theirs);

  return <T extends FieldValues>(values: T, now = theirs): T => {
    if (!now) return values;
    const merged = lists.map((name) => {
      const [base, mine, others] = [before.current ?? {}, values, now].map((from: FieldValues) => (from[name] ?? []) as Row[]);
      return [name, mergeRows(base!, mine!, others!)];
    });
    return { ...values, ...Object.fromEntries(merged) };
  };
}
