/*
 * Turns the blocks of an item's type into cards and fills them with the item's stored values.
 * Groups of options list all their options and mark the selected ones, while field groups show one
 * rendered value for each field. The lookup functions from `readStoredValues` serve all cards.
 */
import { CheckboxCheckedRegular, CheckboxUncheckedRegular, CircleRegular, RadioButtonFilled } from "@fluentui/react-icons";
import { useMemo } from "react";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { blocksOf, type Block } from "../../blocks.ts";
import { fieldIconOf } from "../../fieldIcons.ts";
import type { InventoryEntry } from "../../store.ts";
import { selectedOptions, readStoredValues } from "../storedValues.ts";
import { fieldValueRenderers } from "./fieldValues.tsx";
import { detailColumns } from "./detailColumns.ts";

/** Shows the values of an item, in a card for each block. `InfoBox` hides fields without a value, and cards without fields. */
export function InventoryFieldValuesView({ item }: { item: InventoryEntry }) {
  const blocks = useMemo(() => blocksOf(item.type), [item.type]);
  const values = readStoredValues(item);
  return blocks.map((block) => <InfoBox key={block.id} title={block.name} listClassName={detailColumns} list={rowsOf(block, values)} />);
}

/**
 * The keys equal the block types, so a group's type picks its pair of icons directly.
 */
const icons = {
  radio_group: { selected: RadioButtonFilled, unselected: CircleRegular },
  checkbox_group: { selected: CheckboxCheckedRegular, unselected: CheckboxUncheckedRegular },
} as const;

function rowsOf({ type, options, fields }: Block, { textOf, isSelected }: ReturnType<typeof readStoredValues>) {
  if (type !== "field_group")
    return options.map(({ id, label }) => ({
      id,
      icon: icons[type][isSelected(id) ? "selected" : "unselected"],
      text: label,
      textClassName: isSelected(id) ? "" : "text-muted",
    }));
  // A price without an amount renders as an empty text even if its only currency counts as
  // selected. With "12.5" and EUR, the row shows the localized amount followed by the label.
  return fields.map((field) => {
    const labels = selectedOptions(field, isSelected).map(({ label }) => label);
    return {
      id: field.id,
      icon: fieldIconOf(field),
      text: fieldValueRenderers[field.type](textOf(field.id) ?? "", labels.join(", ")),
      // a period is named like "Issued|Returned"
      subtext: field.name.replace("|", " - "),
    };
  });
}
