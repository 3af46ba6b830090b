import type { ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { inventories } from "../store.ts";

const pickers = sectionPickers(inventories, { many: "inventories" });

/** Only what is there and works can be had. */
const toHave = { status: "available", state: "ok" };

/** Several items that can be handed out. */
export const InventoryMultiSelectField = (props: ComponentProps<typeof pickers.MultiSelectField>) => (
  <pickers.MultiSelectField filters={toHave} {...props} />
);
