import { CheckboxCheckedRegular, CheckboxUncheckedRegular, CircleRegular, RadioButtonFilled } from "@fluentui/react-icons";
import { useMemo } from "react";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { blocksOf, type Block } from "../../blocks.ts";
import { fieldIconOf } from "../../fieldIcons.ts";
import type { InventoryEntry } from "../../store.ts";
import { selectedOptions, toFormValues } from "../held.ts";
import { fieldValueTexts } from "./fieldValues.tsx";
import { factColumns } from "./looks.ts";

/** Shows the values of an item, in a card for each block that has any. */
export function InventoryFieldValuesView({ item }: { item: InventoryEntry }) {
  const blocks = useMemo(() => blocksOf(item.type), [item.type]);
  const held = toFormValues(item);
  return blocks.map((block) => <InfoBox key={block.id} title={block.name} listClassName={factColumns} list={rowsOf(block, held)} />);
}

const marks = {
  radio_group: [CircleRegular, RadioButtonFilled],
  checkbox_group: [CheckboxUncheckedRegular, CheckboxCheckedRegular],
} as const;

function rowsOf({ type, options, fields }: Block, { textOf, isChosen }: ReturnType<typeof toFormValues>) {
  if (type !== "field_group")
    return options.map(({ id, label }) => ({
      id,
      icon: marks[type][isChosen(id) ? 1 : 0],
      text: label,
      textClassName: isChosen(id) ? "" : "text-muted",
    }));
  return fields.map((field) => {
    const labels = selectedOptions(field, isChosen).map(({ label }) => label);
    return {
      id: field.id,
      icon: fieldIconOf(field),
      text: fieldValueTexts[field.type](textOf(field.id) ?? "", labels.join(", ")),
      subtext: field.name.replace("|", " - "),
    };
  });
}
