/*
 * Edits the title, parent and note of a collection inside `RecordForm`, which gets `toBody` to
 * turn the values into a request. A `parentId` that is undefined is left out of the request, while
 * null is sent as an empty text: `{ title: "A", parentId: null }` becomes `{ title: "A",
 * parent_id: "" }`.
 */
import { useTranslation } from "react-i18next";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import type { CollectionEntry } from "../store.ts";
import { CollectionsSelectField } from "./CollectionsSelectField.tsx";

/** Converts form values to the request. An empty text stands for no parent. */
const toBody = ({ parentId, ...values }: Record<string, unknown>) => ({
  ...values,
  ...(parentId !== undefined && { parent_id: parentId ?? "" }),
});

export function CollectionsForm(props: RecordFormProps<CollectionEntry>) {
  // `item` matters only in edit mode, where its id keeps the collection from being offered as its
  // own parent. In other modes nothing is excluded.
  const { mode, item } = props;
  const { t } = useTranslation("quizzes.collections");
  const text = (name: string) => t(`quizzes.collections:components.form.${name}`);
  return (
    <RecordForm {...props} toBody={toBody}>
      <FormCard title={text("sectionTitle.mainInfo")}>
        <div className="grid gap-5 md:grid-cols-2">
          <InputTextField name="title" required markDirty label={text("fieldLabel.title")} />
          <CollectionsSelectField name="parentId" markDirty selfId={mode === "edit" ? item?.id : undefined} />
        </div>
      </FormCard>
      <FormCard title={text("sectionTitle.note")}>
        <TextEditor fieldName="note" markDirty aria-label={text("sectionTitle.note")} />
      </FormCard>
    </RecordForm>
  );
}
