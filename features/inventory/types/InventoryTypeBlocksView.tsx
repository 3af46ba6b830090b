/*
 * Previews a type by turning its blocks into form controls or plain lists of options. Field groups
 * go through the controls of the item's form, while the other block types become a list with
 * icons.
 */
import { CheckboxUncheckedRegular, CircleRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { CardBox } from "#kit/card/CardBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { blocksOf, type Block } from "../blocks.ts";
import { fieldControls } from "../items/form/fields.tsx";
import { detailColumns } from "../items/page/detailColumns.ts";
import type { InventoryTypeEntry } from "../store.ts";

/** Shows the blocks as in an item's form. The fields can be tried out; nothing is saved. */
export function InventoryTypeBlocksView({ type }: { type: InventoryTypeEntry }) {
  const blocks = useMemo(() => blocksOf(type), [type]);
  // One form of its own serves all the blocks, which keeps what is typed here apart from other
  // forms. It has no submit handler.
  return (
    <FormProvider {...useForm()}>
      {blocks.map((block) =>
        block.type === "field_group" ? <InventoryTypeFieldsPreview key={block.id} {...block} /> : <Options key={block.id} {...block} />,
      )}
    </FormProvider>
  );
}

const InventoryTypeFieldsPreview = ({ name, fields }: Block) => (
  <CardBox title={name}>
    <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
      {fields.map((field) => {
        // The capital letter is needed: JSX treats a lower-case name as an HTML tag.
        const Control = fieldControls[field.type];
        // The path is built from the field's id, so field 12 keeps its value in `samples.12`,
        // apart from the fields of other blocks.
        return <Control key={field.id} field={field} path={`samples.${field.id}`} />;
      })}
    </div>
  </CardBox>
);

/**
 * Circles stand for a choice of one and squares for a choice of several, like the inputs they
 * represent.
 */
const Options = ({ name, type, options }: Block) => (
  <InfoBox
    title={name}
    listClassName={detailColumns}
    list={options.map(({ id, label }) => ({ id, icon: type === "radio_group" ? CircleRegular : CheckboxUncheckedRegular, text: label }))}
  />
);
