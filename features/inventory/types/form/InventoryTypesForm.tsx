/*
 * Edits a type's name, file switch, blocks and note in one form. `toBlockValues` turns the blocks
 * of a stored type into form values, `typeSchema` validates them and `toBody` builds the request.
 * A submitted body first passes `confirmRemoval`, and `onSubmit` is called only if that resolves
 * to true.
 */
import { useTranslation } from "react-i18next";
import { FormCard, WhenLoaded } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import type { InventoryTypeEntry } from "../../store.ts";
import { InventoryTypeBlocksField } from "./InventoryTypeBlocksField.tsx";
import { typeSchema } from "./rules.ts";
import { useConfirmRemoval } from "./useConfirmRemoval.tsx";
import { newBlock, newField, toBlockValues, toBody } from "./values.ts";

const texts = "inventory.types:components.form";
/**
 * Values without a record to start from: a list without blocks, which `typeSchema` rejects until
 * one is added.
 */
const empty = { blocks: [] };
const options = [{ label: "" }];
/**
 * A sample of every nested level: one block with a field and an option, where the field has an
 * option too.
 */
const draftFields = { blocks: { row: { ...newBlock, fields: [{ ...newField, options }], options } } };

/** Edits a type of items. */
export function InventoryTypesForm(props: RecordFormProps<InventoryTypeEntry>) {
  const { mode, item, onSubmit } = props;
  const { t } = useTranslation("inventory.types");
  // Only editing can remove stored fields. A copy gets new ids, so the original's id is not passed
  // on for it.
  const confirmRemoval = useConfirmRemoval(mode === "edit" ? item?.id : undefined);
  return (
    <RecordForm
      {...props}
      onSubmit={async (body, baseVersion) => ((await confirmRemoval(body.blocks)) ? onSubmit(body, baseVersion) : undefined)}
      schema={typeSchema}
      toBody={toBody}
      draftFields={draftFields}
      rows={{ empty, of: (type) => ({ blocks: toBlockValues(type, mode === "copy") }) }}
    >
      <FormCard title={t(`${texts}.sectionTitle.mainInfo`)}>
        <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
          <InputTextField name="name" required markDirty label={t(`${texts}.fieldLabel.name`)} />
          <div className="md:col-span-2 md:pt-5">
            <SwitchField name="withFiles" markDirty label={t(`${texts}.fieldLabel.withFiles`)} />
          </div>
        </div>
      </FormCard>
      <WhenLoaded>
        <InventoryTypeBlocksField />
      </WhenLoaded>
      <FormCard title={t(`${texts}.sectionTitle.note`)}>
        <TextEditor fieldName="note" markDirty aria-label={t(`${texts}.sectionTitle.note`)} />
      </FormCard>
    </RecordForm>
  );
}
