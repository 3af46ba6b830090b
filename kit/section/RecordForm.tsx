import { createContext, use, useMemo, type ComponentProps, type ReactNode } from "react";
import type { GenericSchema } from "valibot";
import type { Field } from "#common/record.ts";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { DraftsSaveButton } from "../drafts/DraftsSaveButton.tsx";
import { useDrafts } from "../drafts/useDrafts.ts";
import { FormSaveButton } from "../form/FormSaveButton.tsx";
import { FormWrapper } from "../form/FormWrapper.tsx";
import { recordSchema } from "../form/recordSchema.ts";
import { RequiredFieldsInfo } from "../form/RequiredFieldsInfo.tsx";
import { useBothChanges } from "../form/useBothChanges.ts";
import { useRecordForm } from "../form/useRecordForm.ts";
import { CancelButton } from "../page/CancelButton.tsx";
import { FormStrip } from "../page/FormStrip.tsx";
import type { RecordFormProps } from "./RecordFormPage.tsx";
import type { Section, SectionRecord } from "./section.ts";

type Values = Record<string, unknown>;
const none: string[] = [];

export type RecordFormOptions<T extends SectionRecord> = {
  /** What a known record sends besides the changes: everything, or these members. A new one sends all that its form holds. */
  sends?: "all" | string[];
  /** Turns what is sent into what the service takes, where the two differ. */
  toBody?: (values: Values) => Values;
  /** What a new record begins with besides the defaults of its fields. */
  presets?: Values;
  /** Members that are no fields of the record, such as its rows: what they begin with, and what a record has there. */
  rows?: { empty: Values; of: (item: T) => Values };
  /** Lists in which both changes stand when two people edit the record at once: of any other the later save decides. */
  merges?: readonly string[];
  /** Rules in place of those of the record's fields. */
  schema?: GenericSchema<any, Values>;
};

/** A list begins with its default, anything else with nothing: what a new record gets there is a preset. */
const emptyOf = ({ type, default: start = null }: Field) =>
  ({ text: "", number: "", choice: "", flag: false, json: start, link: null, day: null, moment: null })[type];

/** The members of a record that its form edits. Its place in the order is changed in the list. */
function readFields({ fields }: Section["record"]) {
  const edited = Object.entries(fields).filter(([name]) => name !== "ordering");
  const preset = edited.filter(([, { type, default: start }]) => type !== "json" && start !== undefined);
  return {
    fields: Object.fromEntries(edited.map(([name, field]) => [name, emptyOf(field)])) as Values,
    defaults: Object.fromEntries(preset.map(([name, field]) => [name, field.default])) as Values,
  };
}

const Awaited = createContext(false);

/** A card of a record's form. As long as the record has not come, it shows that it is being waited for. */
export const FormCard = (props: ComponentProps<typeof CardBox>) => <CardBox status={use(Awaited) ? "loading" : undefined} {...props} />;

/** Draws its content only once the record has come, for what takes its first values from there. */
export const WhenArrived = ({ children }: { children: ReactNode }) => (use(Awaited) ? null : children);

/** The form of a section's records. Its cards are the caller's. */
export function RecordForm<T extends SectionRecord>(props: RecordFormProps<T> & RecordFormOptions<T> & { children: ReactNode }) {
  const { section, mode, item, status, draftId, onSubmit, sends = [], toBody = (values) => values } = props;
  const { presets, rows, merges = none, schema: ownSchema, children } = props;
  const { words, address, drafts, record, hasPage } = section;
  const draft = useDrafts({ id: draftId, type: drafts, mode });
  const { schema, fields, defaults } = useMemo(
    () => ({ schema: ownSchema ?? recordSchema(record, words), ...readFields(record) }),
    [record, words, ownSchema],
  );
  const empty = { ...fields, ...rows?.empty };
  const toValues = (entry: T): Values => ({
    ...Object.fromEntries(Object.keys(fields).map((name) => [name, entry[name as keyof T] ?? fields[name]])),
    ...rows?.of(entry),
  });
  const records = section.hooks.useOperations();
  const { methods, submit, guard, saving } = useRecordForm<T, Values>({
    mode,
    item,
    status,
    empty,
    presets: { ...defaults, ...presets },
    schema,
    draft,
    toValues,
    async onSubmit(values, changes): Promise<unknown> {
      const isWhole = mode !== "edit" || sends === "all";
      const isSent = (name: string) => name in changes || (isWhole ? name in empty : sends.includes(name));
      const joined = await withOthers(values, isSent);
      return joined && onSubmit(toBody(Object.fromEntries(Object.entries(joined.values).filter(([name]) => isSent(name)))));
    },
  });
  const known = mode === "edit" ? item : undefined;
  const withOthers = useBothChanges<T, Values>(methods, { draft, lists: merges, item: known, toValues, records });
  const wayOut = hasPage && mode === "edit" && item ? `${address}/${item.id}` : address;

  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
      <Awaited value={mode === "edit" && !item && status !== "error"}>
        <CardStack>{children}</CardStack>
      </Awaited>
      <RequiredFieldsInfo />
      <FormStrip start={<DraftsSaveButton draft={draft} urlNavigate={wayOut} confirm={guard} />}>
        <CancelButton urlNavigate={wayOut} />
        <FormSaveButton mode={mode} status={saving} />
      </FormStrip>
    </FormWrapper>
  );
}
