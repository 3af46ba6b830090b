/*
 * Builds the form that creates or edits an item, whose set of fields depends on the item's type.
 * The exported component first checks whether a draft names a type that is not loaded yet, and
 * only then renders the inner form. Inside it, the cards communicate through the form context: the
 * selected `typeId` decides whether files can be added and which field blocks appear. The same
 * lookup of type and stored values serves both the conversion of drafts and the building of the
 * request body.
 */
import { useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FilesUploadField } from "#features/files/public.ts";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { setDerivedValue } from "#kit/form/dirtyState.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { inventories, inventoryTypes, type InventoryEntry } from "../store.ts";
import { InventoryTypesSingleSelectField } from "../types/pickers.tsx";
import { InventoryStateSelect } from "./filters.tsx";
import { draftFieldsFor } from "./form/draftFields.ts";
import { InventoryFormBlocks } from "./form/InventoryFormBlocks.tsx";
import { buildInventoryValues, emptyRows, itemSchema, rowsOf, toInventoryBody } from "./form/values.ts";

const texts = "inventory:components.form";

/** Selects the type of a new item, whose fields then appear. */
function TypeField() {
  const form = useFormContext();
  const { get } = inventoryTypes.hooks.useOperations();
  // Replaces the whole `fields` object with values built from the new type alone, so entries made
  // for the previous type are not carried over. Clearing the selection takes the same path without
  // an id. If the loaded type still lacks its blocks, InventoryFormBlocks loads it and adds the
  // absent values later.
  const resetFields = (id?: Id) => setDerivedValue(form, "fields", buildInventoryValues(get(id)));
  return <InventoryTypesSingleSelectField name="typeId" required markDirty onChange={resetFields} onClear={() => resetFields()} />;
}

/** Edits the item's files, if its type has any. */
function FilesCard({ item }: Pick<RecordFormProps<InventoryEntry>, "item">) {
  const { t } = useTranslation("inventory");
  // Watches the form's `typeId` instead of reading it once, so the card appears or disappears as
  // soon as another type is selected.
  const { item: type } = inventoryTypes.hooks.useItemById(useWatch({ name: "typeId" }));
  return (
    type?.withFiles && (
      <FormCard title={t(`${texts}.sectionTitle.files`)} collapsible collapseStartState fieldNames={["files"]}>
        <FilesUploadField entityType="inventories" item={item} />
      </FormCard>
    )
  );
}

/** Shows the form once the type of a drafted item is loaded, which defines its fields. */
export function InventoryForm(props: RecordFormProps<InventoryEntry>) {
  const { form: draft } = useDrafts({ id: props.draftId });
  // drafts that the form saves later have the type that it already shows
  const [typeId] = useState(draft?.data.inventoryTypeId as Id | undefined);
  const { item: type, status, isDeleted, load } = inventoryTypes.hooks.useItemById(typeId);
  // A type counts as missing until its `blocks` are there, as lists of types may lack them.
  // Without a draft there is no `typeId`, so the form shows at once. A deleted type does not count
  // as missing, otherwise its draft would wait for a type that cannot be loaded.
  const isTypeMissing = !!typeId && !type?.blocks && !isDeleted;
  useMountEffect(() => {
    if (isTypeMissing) void load();
  });
  // Reading a draft in the service's format needs the type: without it, `read` in draftFields.ts
  // returns undefined for the fields. The form is therefore held back, with a retry after an error
  // and nothing on screen before that.
  if (isTypeMissing) return status === "error" ? <LoadErrorMessage retry={load} /> : null;
  return <Form {...props} />;
}

function Form(props: RecordFormProps<InventoryEntry>) {
  const { mode } = props;
  // an item from the list lacks its field values; with `undefined` instead, the form waits for the complete item
  const item = mode === "edit" && !props.item?.fieldValues ? undefined : props.item;
  const { t } = useTranslation("inventory");
  const { get: getType } = inventoryTypes.hooks.useOperations();
  const { get: getItem } = inventories.hooks.useOperations();
  // Also sets the layout of the first card: with the type selector, name, state and type take one
  // of three columns each; without it, the name spans two and the state one.
  const canSelectType = useCan()("inventories.types.read") && mode === "create";
  // The item's own type takes precedence over the argument: an item of type 5 gives type 5 even
  // when called with 7. The argument counts only while there is no item or it has no type. Stored
  // values are looked up only when editing, so a new item starts without any.
  const sourceOf = (typeId?: Id | null) => ({
    type: getType(item?.typeId ?? typeId),
    stored: mode === "edit" ? getItem(item?.id) : undefined,
  });
  return (
    <RecordForm
      {...props}
      item={item}
      draftFields={draftFieldsFor(sourceOf)}
      schema={itemSchema}
      rows={{ empty: emptyRows, of: rowsOf }}
      toBody={(values) => toInventoryBody(values, sourceOf(values.typeId as Id | null))}
    >
      <FormCard title={t(`${texts}.sectionTitle.mainInfo`)}>
        <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
          <InputTextField
            name="name"
            required
            markDirty
            label={t(`${texts}.fieldLabel.name`)}
            className={canSelectType ? "" : "md:col-span-2"}
          />
          <InventoryStateSelect name="state" required markDirty />
          {canSelectType && <TypeField />}
        </div>
      </FormCard>
      <FilesCard item={mode === "edit" ? item : undefined} />
      <InventoryFormBlocks />
      <FormCard title={t(`${texts}.sectionTitle.description`)}>
        <TextEditor fieldName="note" markDirty aria-label={t(`${texts}.sectionTitle.description`)} />
      </FormCard>
    </RecordForm>
  );
}
