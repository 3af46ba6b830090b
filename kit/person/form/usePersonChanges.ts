import { useMemo } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import type { Id } from "#common/api.ts";
import type { Drafts } from "../../drafts/useDrafts.ts";
import { useBase, useBothChanges } from "../../form/useBothChanges.ts";

type Options<T, V> = {
  draft: Drafts;
  /** The form without anything in it. */
  empty: V;
  /** Who is edited; nobody where the person is new. */
  item?: T | null;
  toValues: (item: T) => Partial<V>;
  /** The store's operations on one person. */
  person: { load: (id: Id) => Promise<unknown>; get: (id: Id) => T | undefined };
  /** Lists that are not sent whole: what is sent of them, by what they held before. */
  parts: { [M in keyof V]?: (mine: V[M], base?: V[M]) => V[M] };
};

/**
 * Puts what others have changed meanwhile into what is sent of a person, and gives the person as stored by now. Lists are
 * sent whole: what others have added, and no event has told of, would be deleted. So the person is loaded again before.
 * Gives nothing when that failed.
 */
export function usePersonChanges<T extends { id: Id }, V extends FieldValues>(
  form: UseFormReturn<V, unknown, any>,
  options: Options<T, V>,
) {
  const { draft, empty, item, toValues, person, parts } = options;
  const [lists, others] = useMemo(() => {
    const members = Object.keys(empty).filter((name) => Array.isArray(empty[name]));
    return [members.filter((name) => !(name in parts)), Object.keys(parts)];
  }, [empty, parts]);
  const theirs = useMemo(() => (item ? toValues(item) : undefined), [item]);
  const withOthers = useBothChanges(form, draft, lists, theirs);
  const base = useBase(form, draft, others, theirs);

  return async (values: V, changes: Partial<V>): Promise<{ values: V; item?: T } | undefined> => {
    if (!item) return { values };
    const isWhole = Object.values(changes).some(Array.isArray);
    if (isWhole && !(await person.load(item.id))) return undefined;
    const now = isWhole ? person.get(item.id) : item;
    if (!now) return undefined;
    const ofParts = others.map((name) => [name, parts[name]!(values[name], base.current?.[name] as V[string] | undefined)]);
    return { values: { ...withOthers(values, toValues(now)), ...Object.fromEntries(ofParts) }, item: now };
  };
}
