import { useEffect, useMemo } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import type { Id } from "#common/api.ts";
import { setDerivedValue } from "#kit/form/dirtyState.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { blocksOf, type Block } from "../../blocks.ts";
import { inventoryTypes } from "../../store.ts";
import { fieldControls } from "./fields.tsx";
import { OptionalRadioGroup } from "./OptionalRadioGroup.tsx";
import { buildInventoryValues, type ItemValues } from "./values.ts";

/** Edits the fields defined by the item's type, in a card for each block. */
export function InventoryFormBlocks() {
  const form = useFormContext();
  const typeId: Id | null = useWatch({ name: "typeId" });
  const { item: type, load } = inventoryTypes.hooks.useItemById(typeId);
  const isMissing = !!typeId && !type?.blocks;
  useEffect(() => {
    // lists of types may lack the blocks, and the type of a restored draft may not be loaded yet
    if (isMissing) void load();
  }, [isMissing, load]);
  useEffect(() => {
    // adds empty values for fields that have none: after a type was selected, or when a colleague adds fields to it
    const currentValues: Partial<ItemValues> = form.getValues("fields");
    for (const [id, value] of Object.entries(buildInventoryValues(type)))
      if (!currentValues[id]?.type) setDerivedValue(form, `fields.${id}`, value);
  }, [type, form]);
  const blocks = useMemo(() => blocksOf(type), [type]);
  return blocks.map((block) => (
    <FormCard key={block.id} title={block.name}>
      <BlockFields {...block} />
    </FormCard>
  ));
}

function BlockFields({ id, name, type, options, fields }: Block) {
  if (type === "radio_group") return <OptionalRadioGroup name={`fields.${id}.selectedOption`} label={name} options={options} />;
  if (type === "checkbox_group")
    return (
      <div role="group" aria-label={name} className="grid gap-x-4 sm:grid-cols-2 lg:grid-cols-4">
        {options.map((option) => (
          <SwitchField key={option.id} name={`fields.${option.id}.isTicked`} label={option.label} markDirty />
        ))}
      </div>
    );
  return (
    <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
      {fields.map((field) => {
        const Control = fieldControls[field.type];
        return <Control key={field.id} field={field} path={`fields.${field.id}`} />;
      })}
    </div>
  );
}
