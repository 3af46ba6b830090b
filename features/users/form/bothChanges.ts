import { useEffect, useRef } from "react";
import type { UseFormReturn } from "react-hook-form";
import type { Employee } from "#core/records/employee.ts";
import type { FieldValuesFormGroup } from "#features/fields/public.ts";
import { pickChanges } from "#kit/form/changeMarks.ts";
import { emptyValues, toValues, type FormValues } from "./values.ts";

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
const keyOf = (row: Row) => (typeof row === "string" ? row : String(row.id ?? row.languageId ?? row.skillId ?? contentOf(row)));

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

const heldIn = ({ value, fieldValuesOptions = [] }: FieldValuesFormGroup["fields"][number]) =>
  JSON.stringify([value ?? "", fieldValuesOptions.filter(({ selected }) => selected).map(({ optionId }) => optionId)]);

/** Only those of the company's own fields that hold something else than before: the others may have been changed elsewhere. */
function changedFields({ fieldGroups: base }: Lists, groups: FormValues["fieldGroups"]) {
  const before = new Map(base?.flatMap(({ fields }) => fields.map((field) => [field.fieldId, heldIn(field)])));
  return groups.map((group) => ({ ...group, fields: group.fields.filter((field) => before.get(field.fieldId) !== heldIn(field)) }));
}

type Lists = Partial<FormValues>;
const lists = (Object.keys(emptyValues) as (keyof FormValues)[]).filter((name) => Array.isArray(emptyValues[name]));

/** Lists are sent whole. This puts in what others have changed in them while the form was open. */
export function useBothChanges(form: UseFormReturn<FormValues, unknown, any>, item?: Employee | null) {
  const bases = useRef<Lists>({});
  useEffect(() => {
    if (!item) return;
    const [fresh, changes] = [toValues(item), pickChanges(form)];
    const taken = lists.filter((name) => !(name in changes) || !bases.current[name]);
    Object.assign(bases.current, Object.fromEntries(taken.map((name) => [name, fresh[name]])));
  }, [item]);

  return (values: FormValues): FormValues => {
    if (!item) return values;
    const theirs = toValues(item);
    const merged = lists.map((name) => {
      const [base, mine, now] = [bases.current, values, theirs].map((from) => (from[name] ?? []) as Row[]);
      return [name, name === "fieldGroups" ? changedFields(bases.current, values.fieldGroups) : mergeRows(base!, mine!, now!)];
    });
    return { ...values, ...Object.fromEntries(merged) };
  };
}
