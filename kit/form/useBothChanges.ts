import { useEffect, useRef } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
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

/** A list that two people changed since `base`: what either added is in it, what either took away is not. */
export function mergeRows<R extends Row>(base: R[], mine: R[], theirs: R[]): R[] {
  const [before, now, own] = [base, theirs, mine].map((rows) => new Map(rows.map((row) => [keyOf(row), row])));
  const held = mine.flatMap((row) => {
    const [key, known] = [keyOf(row), before!.get(keyOf(row))];
    const isUntouched = known !== undefined && contentOf(known) === contentOf(row);
    return isUntouched ? (now!.get(key) ?? []) : row;
  }) as R[];
  return [...held, ...theirs.filter((row) => !before!.has(keyOf(row)) && !own!.has(keyOf(row)))];
}

/**
 * Lists are sent whole. This puts in what others have changed in them while the form was open. `theirs` is the record as
 * the form would hold it now, and `lists` names the members that are lists.
 */
export function useBothChanges<V extends FieldValues>(form: UseFormReturn<V, unknown, any>, lists: readonly string[], theirs?: Partial<V>) {
  const bases = useRef<FieldValues>({});
  useEffect(() => {
    if (!theirs) return;
    const changes = pickChanges(form);
    for (const name of lists) if (!(name in changes) || !bases.current[name]) bases.current[name] = theirs[name];
  }, [theirs]);

  return <T extends FieldValues>(values: T, now = theirs): T => {
    if (!now) return values;
    const merged = lists.map((name) => {
      const [base, mine, others] = [bases.current, values, now].map((from) => (from[name] ?? []) as Row[]);
      return [name, mergeRows(base!, mine!, others!)];
    });
    return { ...values, ...Object.fromEntries(merged) };
  };
}
