import { useEffect, useMemo } from "react";
import { useWatch } from "react-hook-form";
import type { Id } from "#common/api.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { blocksOf, type Block } from "../../blocks.ts";
import { inventoryTypes } from "../../store.ts";
import { fieldControls } from "./fields.tsx";
import { OptionalRadioGroup } from "./OptionalRadioGroup.tsx";
import type { ItemValue } from "./values.ts";

/** The part of an item's form that its type decides on: a card for each block. */
export function InventoryFormBlocks() {
  const typeId: Id | null = useWatch({ name: "typeId" });
  const { item: type, load } = inventoryTypes.hooks.useItemById(typeId);
  const isMissing = !!typeId && !type;
  useEffect(() => {
    // a draft names a type that nobody has fetched yet
    if (isMissing) void load();
  }, [isMissing]);
  const blocks = useMemo(() => blocksOf(type), [type]);
  // typing draws a field, and not all of them
  const ids = useWatch({ name: "fields", compute: (rows?: ItemValue[]) => rows?.map(({ id }) => id).join(" ") ?? "" });
  const places = useMemo(() => new Map(ids.split(" ").map((id, place) => [id, `fields.${place}`])), [ids]);
  return blocks.map((block) => (
    <FormCard key={block.id} title={block.name}>
      <BlockFields {...{ block, places }} />
    </FormCard>
  ));
}

/** What the form does not hold yet, since a colleague has just added it to the type, comes with the item. */
function BlockFields({ block, places }: { block: Block; places: Map<Id, string> }) {
  const { id, name, type, options, fields } = block;
  if (type === "radio_group")
    return places.has(id) && <OptionalRadioGroup name={`${places.get(id)}.selectedOption`} label={name} options={options} />;
  if (type === "checkbox_group")
    return (
      <div role="group" aria-label={name} className="grid gap-x-4 sm:grid-cols-2 lg:grid-cols-4">
        {options.map((option) => {
          const path = places.get(option.id);
          return path && <SwitchField key={option.id} name={`${path}.isTicked`} label={option.label} markDirty />;
        })}
      </div>
    );
  return (
    <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
      {fields.map((field) => {
        const [Control, path] = [fieldControls[field.type], places.get(field.id)];
        return path && <Control key={field.id} {...{ field, path }} />;
      })}
    </div>
  );
}
