/*
 * Provides a multi-select for items that offers only available ones in good order, unless the
 * caller passes other `filters`, which take precedence.
 */
import type { ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { inventories } from "../store.ts";

const pickers = sectionPickers(inventories, { many: "inventories" });

const assignableOnly = { status: "available", state: "ok" };

/** Selects items that can be handed out. */
export const InventoryMultiSelectField = (props: ComponentProps<typeof pickers.MultiSelectField>) => (
  <pickers.MultiSelectField filters={assignableOnly} {...props} />
);
