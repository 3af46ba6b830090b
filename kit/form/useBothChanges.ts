import { useEffect, useMemo } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import type { Id } from "#common/api.ts";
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
function useBase<V extends FieldValues>(form: Form<V>, draft: Drafts, members: readonly string[], theirs?: Partial<V>) {
  const { base, form: kept } = draft;
  useEffect(() => {
    if (!theirs) return;
    const held: FieldValues = (base.current ??= { ...kept?.base });
    const changes = pickChanges(form);
    for (const name of members) if (!(name in changes) || !held[name]) held[name] = theirs[name];
  }, [theirs, !!kept]);
  return base;
}

type Options<T, V> = {
  draft: Drafts;
  /** The members that are lists. */
  lists: readonly string[];
  /** Lists that are not sent whole: what is sent of them, by what they held before. */
  parts?: { [M in keyof V]?: (mine: V[M], base?: V[M]) => V[M] };
  /** What is edited; nothing where it is new. */
  item?: T | null;
  toValues: (item: T) => Partial<V>;
  /** The store's operations on one record. */
  records: { load: (id: Id) => Promise<unknown>; get: (id: Id) => T | undefined };
};

/**
 * Lists are sent whole. This puts in what others have changed in them while the form was open or waited in a draft, and gives
 * the record as stored by now: it is loaded again before, or what no event has told of would be deleted. Gives nothing when
 * that failed.
 */
export function useBothChanges<T extends { id: Id }, V extends FieldValues>(form: Form<V>, options: Options<T, V>) {
  const { draft, lists, parts, item, toValues, records } = options;
  const theirs = useMemo(() => (item && lists.length ? toValues(item) : undefined), [item]);
  const before = useBase(form, draft, lists, theirs);

  return async (values: V, isSent: (member: string) => boolean): Promise<{ values: V; item?: T | null } | undefined> => {
    const sent = lists.filter(isSent);
    if (!item || !sent.length) return { values, item };
    const now = (await records.load(item.id)) ? records.get(item.id) : undefined;
    if (!now) return undefined;
    const others = toValues(now);
    const joined = sent.map((name) => {
      const base = before.current?.[name];
      const part = parts?.[name];
      return [
        name,
        part ? part(values[name], base as V[string]) : mergeRows<Row>((base ?? []) as Row[], values[name] ?? [], others[name] ?? []),
      ];
    });
    return { values: { ...values, ...Object.fromEntries(joined) }, item: now };
  };
}
