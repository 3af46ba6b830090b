import { useMemo, type ReactNode } from "react";
import type { GenericSchema } from "valibot";
import type { Field } from "#common/record.ts";
import { FormFrame } from "../form/FormFrame.tsx";
import { recordSchema } from "../form/recordSchema.ts";
import type { Mergers } from "../form/useBothChanges.ts";
import { useRecordForm } from "../form/useRecordForm.ts";
import type { RecordFormProps } from "./RecordFormPage.tsx";
import type { Section, SectionRecord } from "./section.ts";

type Values = Record<string, unknown>;

export type RecordFormOptions<T extends SectionRecord> = {
  /** What a known record sends besides the changes: everything, or these members. A new one sends all that its form holds. */
  sends?: "all" | string[];
  /** How two people's changes of a member are joined, where it is neither a value nor a list. */
  joins?: Mergers;
  /** Turns what is sent into what the service takes, where the two differ. */
  toBody?: (values: Values) => Values;
  /** What a new record begins with besides the defaults of its fields. */
  presets?: Values;
  /** Members that are no fields of the record, such as its rows: what they begin with, and what a record has there. */
  rows?: { empty: Values; of: (item: T) => Values };
  /** Rules in place of those of the record's fields. */
  schema?: GenericSchema<any, Values>;
};

/** A list begins with its default, anything else with nothing: what a new record gets there is a preset. */
const emptyOf = ({ type, default: start = null }: Field) =>
  ({ text: "", number: "", choice: "", flag: false, json: start, link: null, day: null, moment: null })[type];

/** The members of a record that its form edits, with their rules. Its place in the order is changed in the list. */
function readFields({ record, words }: Pick<Section, "record" | "words">) {
  const edited = Object.entries(record.fields).filter(([name]) => name !== "ordering");
  const preset = edited.filter(([, { type, default: start }]) => type !== "json" && start !== undefined);
  return {
    rules: recordSchema({ fields: Object.fromEntries(edited) }, words),
    fields: Object.fromEntries(edited.map(([name, field]) => [name, emptyOf(field)])) as Values,
    defaults: Object.fromEntries(preset.map(([name, field]) => [name, field.default])) as Values,
  };
}

/** The form of a section's records. Its cards are the caller's. */
export function RecordForm<T extends SectionRecord>(props: RecordFormProps<T> & RecordFormOptions<T> & { children: ReactNode }) {
  const { section, onSubmit, toBody = (values) => values, presets, rows, schema: ownSchema, children, ...options } = props;
  const { address, drafts, hasPage = false } = section;
  const { rules, fields, defaults } = useMemo(() => readFields(section), [section]);
  const form = useRecordForm<T, Values>({
    ...options,
    type: drafts,
    records: section.hooks.useOperations(),
    empty: { ...fields, ...rows?.empty },
    presets: { ...defaults, ...presets },
    schema: ownSchema ?? rules,
    nameOf: (values) => section.store.nameOf({ id: "", ...values }),
    toValues: (entry) => ({
      ...Object.fromEntries(Object.keys(fields).map((name) => [name, entry[name as keyof T] ?? fields[name]])),
      ...rows?.of(entry),
    }),
    onSubmit: (values, names, _, over) => onSubmit(toBody(Object.fromEntries(names.map((name) => [name, values[name]]))), over),
  });
  return (
    <FormFrame form={form} address={address} hasPage={hasPage}>
      {children}
    </FormFrame>
  );
}
