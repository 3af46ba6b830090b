/*
 * Edits the list of fields inside one block of a type. The rows come from the form's list, their
 * types are watched separately, and a single id in the state decides which row is expanded. A
 * failed submit may move that id to a row with errors.
 */
import { useCallback, useState } from "react";
import { get, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { useHasError } from "#kit/form/useFieldState.ts";
import { useInvalidSubmit } from "#kit/form/useInvalidSubmit.ts";
import { InventoryTypesBlockFieldsItemField } from "./InventoryTypesBlockFieldsItemField.tsx";
import { newField, type FieldValues } from "./values.ts";

/**
 * The default covers a list that is not in the form yet.
 */
const typesOf = (fields: FieldValues[] = []) => fields.map(({ type }) => type);

/** Centres the button in the row's header, which is 48 pixels high. */
const buttonOffset = "mt-1 sm:mt-2";

/** Edits the fields of a block. At most one is expanded. */
export function InventoryTypeBlockFieldsField({ name }: { name: string }) {
  const { t } = useTranslation("inventory.types");
  const list = useEditorList(name, newField);
  const { fields } = list;
  const types = useWatch({ name, compute: typesOf });
  // Holds an id rather than an index, so the same row stays expanded when rows are added or
  // removed before it.
  const [openId, setOpenId] = useState<Id | null>(null);
  const toggle = useCallback((id: Id, isOpen: boolean) => setOpenId(isOpen ? id : null), []);
  // The alert needs an empty list as well as an error, so errors inside existing rows do not show
  // it.
  const lacksFields = useHasError(name) && !fields.length;
  // Opens the first invalid row unless an invalid one is already open. With errors in rows 1 and
  // 2, an open row 2 stays open, while an open row 0 gives way to row 1.
  useInvalidSubmit((errors) => {
    const invalidFields = fields.filter((_, index) => get(errors, `${name}.${index}`));
    const isInvalidFieldOpen = invalidFields.some(({ id }) => id === openId);
    if (invalidFields[0] && !isInvalidFieldOpen) setOpenId(invalidFields[0].id);
  });
  // a new field cannot be moved or deleted until its type is selected
  const hasType = ({ id }: { id: Id }) => !!types[fields.findIndex((field) => field.id === id)];
  // Dragging collapses the open row, and the clone is drawn collapsed too. While any field has an
  // empty type, the add button is disabled.
  return (
    <DynamicOptionEditField
      {...list}
      movable
      handleItemMovable={hasType}
      handleItemDeletable={hasType}
      onDragStart={() => setOpenId(null)}
      isError={lacksFields}
      alert={lacksFields ? t("inventory.types:components.forms.validation.block.fields.min") : undefined}
      addButtonText={t("inventory.types:components.fieldsField.addField")}
      addButtonDisabled={types.includes("")}
      moveButtonClasses={buttonOffset}
      removeButtonClasses={buttonOffset}
      contentWrapperClassNameByField={(field) => (hasType(field) ? "mt-0! border-0! pt-0!" : "pl-0! pt-2")}
      content={({ id }, index, isClone) => (
        <CloneFormWrapper isClone={isClone}>
          <InventoryTypesBlockFieldsItemField id={id} name={`${name}.${index}`} isOpen={!isClone && id === openId} toggle={toggle} />
        </CloneFormWrapper>
      )}
    />
  );
}
