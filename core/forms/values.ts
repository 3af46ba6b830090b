import type { FieldValues, UseFormReturn } from "react-hook-form";
import { isRecord } from "../lib/record.ts";

type WithoutIds<T> = T extends readonly (infer E)[]
  ? WithoutIds<E>[]
  : T extends { id: infer I }
    ? { [M in keyof T as Exclude<M, "id">]: WithoutIds<T[M]> } & { id?: I }
    : T extends object
      ? { [M in keyof T]: WithoutIds<T[M]> }
      : T;

/**
 * Copies a record without its ids. Ids of referenced records are kept if `whitelist` contains their paths, such as "department",
 * "locations[]" or "vacancySteps[].step".
 * @public
 */
export function stripIds<T>({ obj, whitelist = [] }: { obj: T; whitelist?: readonly string[] }): WithoutIds<T> {
  const copy = (value: unknown, path: string): unknown => {
    if (Array.isArray(value)) return value.map((element) => copy(element, `${path}[]`));
    if (!isRecord(value)) return value;
    return Object.fromEntries(
      Object.entries(value)
        .filter(([name]) => name !== "id" || whitelist.includes(path))
        .map(([name, property]) => [name, copy(property, path ? `${path}.${name}` : name)]),
    );
  };
  return copy(obj, "") as WithoutIds<T>;
}

/** Checks whether a field, or any field in a group, is dirty. */
export const hasDirtyField = (dirty: unknown): boolean =>
  dirty === true || (typeof dirty === "object" && dirty !== null && Object.values(dirty).some(hasDirtyField));

/** Returns the complete values of all dirty fields. The form has to read `formState.dirtyFields` during rendering to track changes. */
export function pickDirtyValues<V extends FieldValues>(form: Pick<UseFormReturn<V>, "getValues" | "formState">): Partial<V> {
  const values = form.getValues();
  const changed = Object.entries(form.formState.dirtyFields).filter(([, dirty]) => hasDirtyField(dirty));
  return Object.fromEntries(changed.map(([name]) => [name, values[name]])) as Partial<V>;
}

/** @public */
export const emptyToNull = <T>(value: T) => (value === "" ? null : value);

/** Converts a value to send: null and an empty string clear it, undefined leaves it unchanged, and others are transformed. @internal */
export function mapNullable<T>(value: T): T | null;
export function mapNullable<T, R>(value: T, transform: (value: NonNullable<T>) => R): R | null | Extract<T, undefined>;
export function mapNullable<T>(value: T, transform: (value: NonNullable<T>) => unknown = (input) => input) {
  if (value === undefined) return undefined;
  return value === null || value === "" ? null : transform(value as NonNullable<T>);
}

export const isTrueString = (text?: string | null) => text?.toLowerCase() === "true";
