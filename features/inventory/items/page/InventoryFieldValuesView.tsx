import { CheckboxCheckedRegular, CheckboxUncheckedRegular, CircleRegular, RadioButtonFilled } from "@fluentui/react-icons";
import { useMemo } from "react";
import type { Id } from "#common/api.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { blocksOf, type Block } from "../../blocks.ts";
import { fieldIconOf } from "../../fieldIcons.ts";
import type { InventoryEntry } from "../../store.ts";
import { fieldValueTexts } from "./fieldValues.tsx";
import { factColumns } from "./looks.ts";

/** What an item holds: a card for each block of its type in which there is something to tell. */
export function InventoryFieldValuesView({ item }: { item: InventoryEntry }) {
  const { type, fieldValues, valueOptions } = item;
  const blocks = useMemo(() => blocksOf(type), [type]);
  const chosen = new Set(valueOptions?.filter(({ selected }) => selected).map(({ entityId }) => entityId));
  const texts = new Map(fieldValues?.map(({ inventoryTypeBlockFieldId, value }) => [inventoryTypeBlockFieldId, value]));
  return blocks.map((block) => (
    <InfoBox key={block.id} title={block.name} listClassName={factColumns} list={rowsOf(block, texts, chosen)} />
  ));
}

const marks = {
  radio_group: [CircleRegular, RadioButtonFilled],
  checkbox_group: [CheckboxUncheckedRegular, CheckboxCheckedRegular],
} as const;

function rowsOf({ type, options, fields }: Block, texts: ReadonlyMap<Id, string | null>, chosen: ReadonlySet<Id>) {
  if (type !== "field_group")
    return options.map(({ id, label }) => ({
      id,
      icon: marks[type][chosen.has(id) ? 1 : 0],
      text: label,
      textClassName: chosen.has(id) ? "" : "text-muted",
    }));
  return fields.map((field) => {
    const labels = field.options.filter(({ id }) => chosen.has(id)).map(({ label }) => label);
    return {
      id: field.id,
      icon: fieldIconOf(field),
      text: fieldValueTexts[field.type](texts.get(field.id) ?? "", labels.join(", ")),
      subtext: field.name.replace("|", " - "),
    };
  });
}
