import { useMemo, type ReactNode } from "react";
import type { GenericSchema } from "valibot";
import type { Field } from "#common/record.ts";
import type { DraftFields } from "../drafts/draftFields.ts";
import { FormFrame } from "../form/FormFrame.tsx";
import { recordSchema } from "../form/recordSchema.ts";
import type { Mergers } from "../form/useRecordMerging.ts";
import { useRecordForm } from "../form/useRecordForm.ts";
import type { RecordFormProps } from "./RecordFormPage.tsx";
import type { Section, SectionRecord } from "./section.ts";

type Values = Record<string, unknown>;

export type RecordFormOptions<T extends SectionRecord> = {
  /** Properties that are sent for an existing record besides the changed ones: all, or a list. New records send everything. */
  alwaysSent?: "all" | string[];
  /** Merge functions for properties that are neither plain values nor lists. */
  mergers?: Mergers;
  /** Fields that drafts contain under another name, or converted. */
  draftFields?: DraftFields<Values>;
  /** Converts the form's values to the request body, if they differ. */
  toBody?: (values: Values) => Values;
  /** Initial values of a new record besides the defaults of its fields. */
  presets?: Values;
  /** Further form values, such as rows: their defaults, and how to read them from a record. */
  rows?: { empty: Values; of: (item: T) => Values };
  /** Replaces the validation rules of the record's fields. */
  schema?: GenericSchema<any, Values>;
};

/** Returns the value of an empty field. For `json` fields, such as lists, this is the default. Other defaults are presets of new records. */
const emptyOf = ({ type, default: defaultValue = null }: Field) =>
  ({ text: "", number: "", choice: "", flag: false, json: defaultValue, link: null, day: null, moment: null })[type];

/** Returns the editable fields of a record with their rules. `ordering` is changed in the list instead. */
function readFields({ record, namespace }: Pick<Section, "record" | "namespace">) {
  const editable = Object.entries(record.fields).filter(([name]) => name !== "ordering");
  const withDefault = editable.filter(([, field]) => field.type !== "json" && field.default !== undefined);
  return {
    rules: recordSchema({ fields: Object.fromEntries(editable) }, namespace),
    fields: Object.fromEntries(editable.map(([name, field]) => [name, emptyOf(field)])) as Values,
    defaults: Object.fromEntries(withDefault.map(([name, field]) => [name, field.default])) as Values,
  };
}

/** Form for the records of a section. The caller provides the cards. */
export function RecordForm<T extends SectionRecord>(props: RecordFormProps<T> & RecordFormOptions<T> & { children: ReactNode }) {
  const { section, onSubmit, toBody = (values) => values, presets, rows, schema: ownSchema, children, ...options } = props;
  const { url, draftType, hasPage = false } = section;
  const { rules, fields, defaults } = useMemo(() => readFields(section), [section]);
  const form = useRecordForm<T, Values>({
    ...options,
    type: draftType,
    records: section.hooks.useOperations(),
    empty: { ...fields, ...rows?.empty },
    presets: { ...defaults, ...presets },
    schema: ownSchema ?? rules,
    nameOf: (values) => section.store.nameOf({ id: "", ...values }),
    toValues: (entry) => ({
      ...Object.fromEntries(Object.keys(fields).map((name) => [name, entry[name as keyof T] ?? fields[name]])),
      ...rows?.of(entry),
    }),
    onSubmit: (values, names, _, baseVersion) =>
      onSubmit(toBody(Object.fromEntries(names.map((name) => [name, values[name]]))), baseVersion),
  });
  return (
    <FormFrame form={form} url={url} hasPage={hasPage}>
      {children}
    </FormFrame>
  );
}
