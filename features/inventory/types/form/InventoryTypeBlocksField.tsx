/*
 * Edits the blocks of a type: what they are called, what kind they are and what they contain. A
 * new block first asks for its kind; once that is chosen, the editor shows the name and either a
 * list of fields or a list of options. The blocks live in the form under `blocks`, and each editor
 * finds its own by index.
 */
import { CheckboxCheckedRegular, RadioButtonRegular, TextBulletListSquareRegular } from "@fluentui/react-icons";
import { memo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { inventoryBlockTypes, type InventoryBlockType } from "#common/records/inventoryType.ts";
import { DynamicBoxEditField } from "#kit/editors/DynamicBoxEditField.tsx";
import { TypeSelectField } from "#kit/editors/TypeSelectField.tsx";
import { TextOptionsField } from "#kit/editors/TextOptionsField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { useHasError } from "#kit/form/useFieldState.ts";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { InventoryTypeBlockFieldsField } from "./InventoryTypeBlockFieldsField.tsx";
import { minOptions } from "./rules.ts";
import { newBlock, type BlockValues } from "./values.ts";

const [typeTexts, texts] = ["inventory.types:constants.block", "inventory.types:components.blocksField"];

const errorTexts = "inventory.types:components.forms.validation.block";

/**
 * Needs a key for each block type, since the buttons below look their icon up by type.
 */
const icons = { field_group: TextBulletListSquareRegular, radio_group: RadioButtonRegular, checkbox_group: CheckboxCheckedRegular };
/**
 * Titles stay translation keys here, such as `inventory.types:constants.block.radio_group`,
 * because this runs once on loading, outside any component, where `t` is not available.
 */
const typeButtons = inventoryBlockTypes.map((type) => ({ type, icon: icons[type], title: `${typeTexts}.${type}`, color: "blue" }));

const typesOf = (blocks: BlockValues[] = []) => blocks.map(({ type }) => type);

/**
 * Takes just the index, so `memo` skips the editor when the list renders again with the block in
 * the same place. Changes to the type still arrive through `useWatch`.
 */
const BlockEditor = memo(function BlockEditor({ index }: { index: number }) {
  const { t } = useTranslation("inventory.types");
  const path = `blocks.${index}`;
  const type: InventoryBlockType | "" = useWatch({ name: `${path}.type` });
  // An empty type means that none has been chosen yet. The hooks have to stay above this return,
  // because React needs them called in the same order on every render.
  if (!type) return <TypeSelectField name={`${path}.type`} typeButtons={typeButtons} alert={t(`${errorTexts}.type.required`)} />;
  // Only `field_group` has fields; `radio_group` and `checkbox_group` both edit `options`.
  const hasFields = type === "field_group";
  return (
    <>
      <InputTextField name={`${path}.name`} required markDirty label={t(`${texts}.fieldLabel.name`)} />
      <div className="flex flex-col gap-2">
        <LineTitle isAtStart>{t(`${texts}.divider.${hasFields ? "fields" : "params"}`)}</LineTitle>
        {hasFields ? (
          <InventoryTypeBlockFieldsField name={`${path}.fields`} />
        ) : (
          <TextOptionsField
            name={`${path}.options`}
            property="label"
            minOptions={minOptions}
            label={`${texts}.fieldLabel.option`}
            errorKey={`${errorTexts}.options.min`}
          />
        )}
      </div>
    </>
  );
});

/**
 * Kept outside the component so that the function is the same on each render. The first argument
 * is ignored, as the editor reads its values from the form.
 */
const content = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <BlockEditor index={index} />
  </CloneFormWrapper>
);

/** Edits the blocks of a type, each in a card. */
export function InventoryTypeBlocksField() {
  const { t } = useTranslation("inventory.types");
  const list = useEditorList("blocks", newBlock);
  const types = useWatch({ name: "blocks", compute: typesOf });
  // Tells a list that failed validation for being empty from one that is merely still empty.
  const lacksBlocks = useHasError("blocks") && !list.fields.length;
  const scrollRef = useErrorScroll<HTMLDivElement>(lacksBlocks);
  // The caller passes the index plus one, so the block at index 0 is titled as number 1.
  const titleOf = (order: number, type: InventoryBlockType) => t(`${texts}.title.block`, { order, type: t(`${typeTexts}.${type}`) });
  // An empty list shows its alert from the start as information, and as an error once validation
  // has failed. A block without a type gets the default title, because there is no type name to
  // insert.
  return (
    <div ref={scrollRef}>
      <DynamicBoxEditField
        {...list}
        content={content}
        title={(_, index) => (types[index] ? titleOf(index + 1, types[index]) : t(`${texts}.title.default`))}
        showAlert={!list.fields.length}
        alertColor={lacksBlocks ? "error" : "info"}
        alert={t(`${texts}.alert.${lacksBlocks ? "error" : "default"}`)}
        hasAddButtonDivider
        addButtonText={t(`${texts}.addBlock`)}
        // only one block at a time can be without a type
        addButtonDisabled={types.includes("")}
      />
    </div>
  );
}
