/*
 * Lays out a dictionary's form inside `RecordForm`: a main card with the required name, then the
 * caller's cards, then the note. The section in the props supplies both the text namespace and the
 * declared fields, which decide whether a note is offered.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { InputTextField } from "../form/InputTextField.tsx";
import { TextEditor } from "../markdown/TextEditor.tsx";
import { FormCard } from "../form/FormFrame.tsx";
import { RecordForm, type RecordFormOptions } from "../section/RecordForm.tsx";
import type { RecordFormProps } from "../section/RecordFormPage.tsx";
import type { SectionRecord } from "../section/section.ts";

type DictionaryFormProps<T extends SectionRecord> = RecordFormProps<T> &
  RecordFormOptions<T> & {
    /** Further fields next to the name. */
    children?: ReactNode;
    /** Further cards between name and note. */
    cards?: ReactNode;
    /**
     * Overrides the default, which is whether the record declares a `note` field.
     */
    hasNote?: boolean;
  };

/** Form with name, note and further fields. */
export function DictionaryForm<T extends SectionRecord>({ children, cards, ...props }: DictionaryFormProps<T>) {
  const { namespace, record } = props.section;
  // The default applies only if `hasNote` is undefined, so an explicit `false` hides the note even
  // if the field is declared.
  const { hasNote = "note" in record.fields } = props;
  const { t } = useTranslation(namespace);
  // With the namespace "positions", "fieldLabel.name" becomes
  // "positions:components.form.fieldLabel.name".
  const text = (name: string) => t(`${namespace}:components.form.${name}`);
  return (
    <RecordForm {...props}>
      <FormCard title={text("sectionTitle.mainInfo")}>
        <div className="grid gap-5 md:grid-cols-3">
          <InputTextField name="name" required markDirty label={text("fieldLabel.name")} />
          {children}
        </div>
      </FormCard>
      {cards}
      {hasNote && (
        <FormCard title={text("sectionTitle.note")}>
          <TextEditor fieldName="note" markDirty aria-label={text("sectionTitle.note")} />
        </FormCard>
      )}
    </RecordForm>
  );
}
