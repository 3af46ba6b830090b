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
import { addressOf, type Dictionary, type DictionaryEntry } from "./dictionary.ts";

export type DictionaryFormProps<T extends DictionaryEntry> = {
  dictionary: Dictionary<T>;
  mode: FormMode;
  /** The record to edit or to copy. */
  item?: T | null;
  status?: RequestStatus;
  draftId?: string;
  /** Gets all values, and those that were changed as they stand in the form; gives something when the record was saved. */
  onSubmit: (values: Record<string, unknown>, changes: Record<string, unknown>) => Promise<unknown>;
  /** Rules beyond those of the record's fields. */
  schema?: GenericSchema<any, Record<string, unknown>>;
  /** Further fields beside the name. */
  children?: ReactNode;
  /** Further cards between the name and the note. */
  cards?: ReactNode;
  hasNote?: boolean;
};

const emptyOf = ({ type, default: start }: Field) => start ?? (type === "flag" ? false : type === "text" ? "" : null);

/** A known record that has not come yet. */
export const isAwaited = ({ mode, item, status }: Pick<DictionaryFormProps<DictionaryEntry>, "mode" | "item" | "status">) =>
  mode === "edit" && !item && status !== "error";

/** Name and note, and what a dictionary has besides. */
export function DictionaryForm<T extends DictionaryEntry>(props: DictionaryFormProps<T>) {
  const { dictionary, mode, item, status, draftId, onSubmit, schema: ownSchema, children, cards } = props;
  const { key, record } = dictionary;
  const { hasNote = "note" in record.fields } = props;
  const { t } = useTranslation(key);
  const draft = useDrafts({ id: draftId, type: key, mode });
  const { schema, empty } = useMemo(
    () => ({
      schema: ownSchema ?? recordSchema(record, key),
      empty: Object.fromEntries(Object.entries(record.fields).map(([name, field]) => [name, emptyOf(field)])) as Record<string, unknown>,
    }),
    [record, key, ownSchema],
  );
  const { methods, submit, guard } = useRecordForm({
    mode,
    item,
    status,
    empty,
    schema,
    draft,
    toValues: (entry: T) => Object.fromEntries(Object.keys(record.fields).map((name) => [name, entry[name as keyof T] ?? empty[name]])),
    onSubmit,
  });
  const waiting = isAwaited(props) ? "loading" : undefined;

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
      <FormStrip start={<DraftsSaveButton draft={draft} urlNavigate={addressOf(dictionary)} confirm={guard} />}>
        <CancelButton urlNavigate={addressOf(dictionary)} />
        <FormSaveButton mode={mode} status={status} />
      </FormStrip>
    </FormWrapper>
  );
}
