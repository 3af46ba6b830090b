import { isRecord } from "#core/lib/record.ts";
import { isSame } from "#core/lib/same.ts";
import { isInvalidDate } from "../form/day.ts";
import type { Draft } from "./draftsStore.ts";

type Values = Record<string, unknown>;

/** List of rows that belong to the record. In drafts of other clients, they can lack properties, which they get from `row`, a new row. */
type ListField = {
  row: object;
  /** Converts a row for other clients, such as by removing empty values that they would not accept. */
  toDraft?: (row: any) => object;
  /** Reverts `toDraft`, if `row` alone cannot. */
  fromDraft?: (row: any) => object;
};
type ConvertedField = Partial<ListField> & {
  /** Returns the properties of the draft that contain the value. `values` are all values of the form. */
  write: (value: any, values: any) => Values;
  /** Returns the value for the form; undefined if the draft has none. Can throw an error if the draft contains something else. */
  read: (draft: any) => unknown;
};
type DraftField = string | ListField | ConvertedField;

/**
 * Fields of a form that drafts contain under another name, or converted. All clients of the service use the same names and values, so that a
 * user can finish in one what was started in another.
 */
export type DraftFields<V> = { readonly [N in keyof V]?: DraftField };

const isEmpty = (value: unknown) => value === undefined || value === null || value === "";

/** Checks whether a form has a default value, or a copied one. Lists that every new form contains are none. */
const hasDefault = (value: unknown, emptyValue: unknown) =>
  typeof value === "object" && value !== null ? !isSame(value, emptyValue) : !isEmpty(value) && value !== false;

type FormState<V> = { values: V; changedNames: string[]; empty: V; isNew: boolean };

/**
 * Returns the content of a draft: the values that the user has changed. For a new record, it includes the form's defaults, which other clients
 * do not know.
 */
export function writeDraft<V extends Values>(fields: DraftFields<V>, { values, changedNames, empty, isNew }: FormState<V>): Values {
  const properties = Object.keys(empty).map((name): Values => {
    const [value, field] = [values[name], fields[name]];
    const isIncluded = changedNames.includes(name) || (isNew && hasDefault(value, empty[name]));
    // An incomplete date would be saved as empty, and would delete the record's date later.
    if (!isIncluded || isInvalidDate(value)) return {};
    if (typeof field === "object" && "write" in field) return field.write(value, values);
    if (typeof field === "object" && field.toDraft) return { [name]: (value as unknown[]).map((row) => field.toDraft!(row)) };
    return { [typeof field === "string" ? field : name]: value };
  });
  return Object.assign({}, ...properties) as Values;
}

/** Adds the properties that a value lacks. The first row of a list in `template` applies to all rows. */
function complete(template: unknown, value: unknown): unknown {
  if (Array.isArray(template)) return ((value ?? []) as unknown[]).map((row) => row && complete(template[0], row));
  if (!isRecord(template)) return value === undefined ? template : value;
  const current = (value ?? {}) as Values;
  return { ...current, ...Object.fromEntries(Object.entries(template).map(([name, part]) => [name, complete(part, current[name])])) };
}

/** Removes the ids from a row and from the rows inside it that the template contains. */
function withoutIds(template: unknown, value: unknown): unknown {
  if (Array.isArray(template))
    return Array.isArray(value) && template.length > 0 ? value.map((row) => withoutIds(template[0], row)) : value;
  if (!isRecord(template) || !isRecord(value)) return value;
  const { id: _, ...properties } = value;
  return Object.fromEntries(Object.entries(properties).map(([name, part]) => [name, withoutIds(template[name], part)]));
}

/**
 * Returns the values of a new record without the ids of its rows. Drafts of other clients contain those of the copied record, from which a
 * server could take the rows away.
 */
export const withNewRows = <V>(fields: DraftFields<Values>, values: V): V => {
  const rows = Object.entries(fields).flatMap(([name, field]) => {
    const template = typeof field === "object" ? field.row : undefined;
    return template && (values as Values)[name] ? [[name, withoutIds([template], (values as Values)[name])]] : [];
  });
  return { ...values, ...Object.fromEntries(rows) };
};

function readField(draft: Values, name: string, field: DraftField = name): unknown {
  // Drafts of earlier versions contain the form's own names.
  if (typeof field === "string") return field in draft ? draft[field] : draft[name];
  try {
    if ("read" in field) return field.read(draft);
    const rows = draft[name] ? (complete([field.row], draft[name]) as unknown[]) : undefined;
    return field.fromDraft ? rows?.map(field.fromDraft) : rows;
  } catch {
    return undefined;
  }
}

/** Checks whether a value has the type of the field's empty value. */
function isSameType(value: unknown, emptyValue: unknown) {
  if (Array.isArray(emptyValue)) return Array.isArray(value) && !value.includes(null);
  if (isRecord(emptyValue)) return isRecord(value);
  if (typeof emptyValue === "boolean") return typeof value === "boolean";
  // The type of a value that is empty as null is unknown.
  return typeof value !== "object" || value === null || emptyValue === null;
}

/** Returns the changes in a draft, without values that the form does not have or understand. */
export function readDraft<V extends Values>(fields: DraftFields<V>, { mode, data, base }: Draft, empty: V): Partial<V> {
  const unchanged = base ?? (mode === "edit" ? {} : empty);
  const entries = Object.entries(empty).flatMap(([name, emptyValue]) => {
    const value = readField(data, name, fields[name]);
    if (value === undefined || !isSameType(value, emptyValue)) return [];
    const formValue = isEmpty(value) && isEmpty(emptyValue) ? emptyValue : value;
    return name in unchanged && isSame(formValue, unchanged[name]) ? [] : [[name, formValue]];
  });
  return Object.fromEntries(entries) as Partial<V>;
}
