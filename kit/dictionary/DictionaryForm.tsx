import { useMemo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { GenericSchema } from "valibot";
import type { Field } from "#common/record.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { DraftsSaveButton } from "../drafts/DraftsSaveButton.tsx";
import { useDrafts } from "../drafts/useDrafts.ts";
import { FormSaveButton } from "../form/FormSaveButton.tsx";
import { FormWrapper } from "../form/FormWrapper.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { recordSchema } from "../form/recordSchema.ts";
import { RequiredFieldsInfo } from "../form/RequiredFieldsInfo.tsx";
import { useRecordForm } from "../form/useRecordForm.ts";
import { TextEditor } from "../markdown/TextEditor.tsx";
import { CancelButton } from "../page/CancelButton.tsx";
import { FormStrip } from "../page/FormStrip.tsx";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";

type Values = Record<string, unknown>;

export type DictionaryFormProps<T extends DictionaryEntry> = {
  dictionary: Dictionary<T>;
  mode: FormMode;
  /** The record to edit or to copy. */
  item?: T | null;
  status?: RequestStatus;
  draftId?: string;
  /** Gets the body of the request; gives something when the record was saved. */
  onSubmit: (body: Values) => Promise<unknown>;
  /** What is sent besides the changes: everything, or these members. A copy sends all it holds. */
  sends?: "all" | string[];
  /** Turns what is sent into what the service takes, where the two differ. */
  toBody?: (values: Values) => Values;
  /** What a new record begins with besides the defaults of its fields. */
  presets?: Values;
  /** Members that are no fields of the record, such as its rows: what they begin with, and what a record has there. */
  rows?: { empty: Values; of: (item: T) => Values };
  /** Rules in place of those of the record's fields. */
  schema?: GenericSchema<any, Values>;
  /** A copy begins as if it had been there all along: it keeps no draft, and leaving it untouched asks nothing. */
  copiesQuietly?: boolean;
  /** Further fields beside the name. */
  children?: ReactNode;
  /** Further cards between the name and the note. */
  cards?: ReactNode;
  hasNote?: boolean;
};

/** A list begins with its default, anything else with nothing: what a new record gets there is a preset. */
const emptyOf = ({ type, default: start = null }: Field) =>
  ({ text: "", number: "", choice: "", flag: false, json: start, link: null, day: null, moment: null })[type];

/** The members of a record that its form edits. Its place in the order is changed in the list. */
function readFields({ fields }: Dictionary["record"]) {
  const edited = Object.entries(fields).filter(([name]) => name !== "ordering");
  const preset = edited.filter(([, { type, default: start }]) => type !== "json" && start !== undefined);
  return {
    fields: Object.fromEntries(edited.map(([name, field]) => [name, emptyOf(field)])) as Values,
    defaults: Object.fromEntries(preset.map(([name, field]) => [name, field.default])) as Values,
  };
}

/** A known record that has not come yet. */
export const isAwaited = ({ mode, item, status }: Pick<DictionaryFormProps<DictionaryEntry>, "mode" | "item" | "status">) =>
  mode === "edit" && !item && status !== "error";

/** Name and note, and what a dictionary has besides. */
export function DictionaryForm<T extends DictionaryEntry>(props: DictionaryFormProps<T>) {
  const { dictionary, mode, item, status, draftId, onSubmit, sends = [], toBody = (values) => values } = props;
  const { presets, rows, schema: ownSchema, copiesQuietly, children, cards } = props;
  const { key, address, record, afterSaving } = dictionary;
  const { hasNote = "note" in record.fields } = props;
  const { t } = useTranslation(key);
  const draft = useDrafts({ id: draftId, type: key, mode });
  const { schema, fields, defaults } = useMemo(
    () => ({ schema: ownSchema ?? recordSchema(record, key), ...readFields(record) }),
    [record, key, ownSchema],
  );
  const empty = { ...fields, ...rows?.empty };
  const toValues = (entry: T): Values => ({
    ...Object.fromEntries(Object.keys(fields).map((name) => [name, entry[name as keyof T] ?? fields[name]])),
    ...rows?.of(entry),
  });
  const isQuiet = copiesQuietly && mode === "copy" && !!item;
  const { methods, submit, guard } = useRecordForm<T, Values>({
    mode,
    item: isQuiet ? null : item,
    status,
    empty: isQuiet ? toValues(item) : empty,
    presets: { ...defaults, ...presets },
    schema,
    draft,
    toValues,
    onSubmit(values, changes) {
      const isWhole = mode === "copy" || sends === "all";
      const isSent = (name: string) => name in changes || (isWhole ? name in empty : sends.includes(name));
      return onSubmit(toBody(Object.fromEntries(Object.entries(values).filter(([name]) => isSent(name)))));
    },
  });
  const waiting = isAwaited(props) ? "loading" : undefined;
  const wayOut = mode === "edit" && item && afterSaving ? afterSaving(item.id) : address;

  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
      <CardStack>
        <CardBox title={t(`${key}:components.form.sectionTitle.mainInfo`)} status={waiting}>
          <div className="grid gap-5 md:grid-cols-3">
            <InputTextField name="name" required markDirty label={t(`${key}:components.form.fieldLabel.name`)} />
            {children}
          </div>
        </CardBox>
        {cards}
        {hasNote && (
          <CardBox title={t(`${key}:components.form.sectionTitle.note`)} status={waiting}>
            <TextEditor fieldName="note" markDirty aria-label={t(`${key}:components.form.sectionTitle.note`)} />
          </CardBox>
        )}
      </CardStack>
      <RequiredFieldsInfo />
      <FormStrip start={<DraftsSaveButton draft={draft} urlNavigate={wayOut} confirm={guard} />}>
        <CancelButton urlNavigate={wayOut} />
        <FormSaveButton mode={mode} status={status} />
      </FormStrip>
    </FormWrapper>
  );
}
