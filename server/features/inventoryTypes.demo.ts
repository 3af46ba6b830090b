// Inventory types of the demo company.
import { inventoryFieldKinds, type InventoryFieldIcon, type InventoryFieldType } from "#common/inventoryFields.ts";
import { inventoryType, type InventoryBlockType } from "#common/records/inventoryType.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";

/** The name of a period contains the labels of both dates: "Valid from|Valid until". */
type Field = [name: string, type: InventoryFieldType, options?: string[], icon?: InventoryFieldIcon];
/**
 * The two shapes share only `name`, and `bodyOf` tells them apart by the presence of `options`. A
 * block with fields therefore must not get an `options` key of its own, and "field_group" is
 * excluded from the second shape because `bodyOf` adds that type itself.
 */
type Block = { name: string; fields: Field[] } | { name: string; type: Exclude<InventoryBlockType, "field_group">; options: string[] };

const currencies = ["EUR", "USD", "UAH"];
/**
 * Several types below refer to this one object. That works because `bodyOf` builds a new object
 * from it for each type and leaves the constant unchanged.
 */
const purchase: Block = {
  name: "Purchase",
  fields: [
    ["Bought", "DATE"],
    ["Warranty start|Warranty end", "PERIOD"],
    ["Paid", "PRICE", currencies],
  ],
};
/**
 * `undefined` fills the place of the options, so that "Label" lands in the fourth place, where
 * `bodyOf` expects the icon.
 */
const serial: Field = ["Serial number", "TEXT", undefined, "Label"];

/**
 * The keys become the names of the types and also the keys of the map that `fillInventoryTypes`
 * returns, so renaming one affects whoever looks up its id.
 */
const types: Record<string, { note?: string; withFiles?: boolean; blocks: Block[] }> = {
  Laptop: {
    note: "Every laptop has its number on the lid, such as **NB-0417**. Wipe it before somebody else gets it.",
    withFiles: true,
    blocks: [
      {
        name: "Hardware",
        fields: [
          serial,
          ["Memory", "VARIANTS", ["16 GB", "32 GB", "64 GB"], "Speed"],
          ["Disk", "VARIANTS", ["512 GB", "1 TB", "2 TB"], "FolderOpen"],
          ["Keyboard", "VARIANTS", ["English", "Ukrainian", "German"], "Keyboard"],
        ],
      },
      purchase,
      {
        name: "Handed out with",
        type: "checkbox_group",
        options: ["Charger", "Docking station", "Bag", "Privacy filter", "Spare battery"],
      },
      { name: "Owner", type: "radio_group", options: ["The company", "Leased"] },
    ],
  },
  Monitor: {
    blocks: [
      { name: "Hardware", fields: [serial, ["Size", "VARIANTS", ["24″", "27″", "34″"], "LaptopMac"]] },
      purchase,
      { name: "Cables", type: "checkbox_group", options: ["USB-C", "HDMI", "Power"] },
    ],
  },
  Phone: {
    withFiles: true,
    blocks: [
      {
        name: "Device",
        fields: [
          ["IMEI", "TEXT", undefined, "Label"],
          ["Number", "TEXT", undefined, "LocalPhone"],
          ["Plan", "VARIANTS", ["Calls only", "20 GB", "Unlimited"], "Public"],
        ],
      },
      purchase,
    ],
  },
  Headphones: {
    blocks: [
      { name: "Device", fields: [serial, ["Connection", "VARIANTS", ["Bluetooth", "USB", "Jack"], "Headphones"]] },
      { name: "Comes with", type: "checkbox_group", options: ["Case", "Adapter"] },
    ],
  },
  Projector: {
    note: "They live in the cupboard beside the kitchen.",
    blocks: [{ name: "Device", fields: [serial, ["Lamp changed", "DATE"]] }, purchase],
  },
  "Company car": {
    note: "Whoever drives fills in the log book and returns it with a full tank.",
    withFiles: true,
    blocks: [
      {
        name: "Car",
        fields: [
          ["Plate", "TEXT", undefined, "Label"],
          ["Seats", "VARIANTS", ["2", "5", "9"], "ViewAgenda"],
          ["Insured from|Insured until", "PERIOD"],
          ["Next inspection", "DATE"],
        ],
      },
      { name: "Fuel", type: "radio_group", options: ["Electric", "Hybrid", "Diesel"] },
    ],
  },
  "Офісне крісло": {
    blocks: [
      {
        name: "Крісло",
        fields: [
          ["Колір", "VARIANTS", ["Чорний", "Сірий", "Синій"], "Circle"],
          ["Куплено", "DATE"],
          ["Ціна", "PRICE", ["UAH"]],
        ],
      },
    ],
  },
  "Access card": {
    note: "Lost cards are blocked at the reception **the same day**.",
    blocks: [
      {
        name: "Card",
        fields: [
          ["Number", "TEXT", undefined, "Label"],
          ["Valid from|Valid until", "PERIOD"],
        ],
      },
      { name: "Opens", type: "checkbox_group", options: ["Office", "Garage", "Server room", "Storage"] },
    ],
  },
};

/**
 * Without options the result is an empty list rather than `undefined`. For example, ["USB-C",
 * "HDMI"] becomes [{ label: "USB-C" }, { label: "HDMI" }].
 */
const labelled = (labels: string[] = []) => labels.map((label) => ({ label }));

/**
 * Turns the short notation of a block into the form that `readChange` receives for an inventory
 * type: options become objects with labels, and tuples become named properties.
 */
function bodyOf(block: Block) {
  if ("options" in block) return { ...block, options: labelled(block.options) };
  const fields = block.fields.map(([name, type, options, ownIcon]) => {
    // An icon defined for the kind of field wins, and the fourth element of the tuple counts only
    // where the kind has none. An icon given here for a kind with its own would have no effect.
    const icon = inventoryFieldKinds[type].icon ?? ownIcon;
    // The spread leaves out the key `icon` altogether if neither source has one, instead of
    // passing `undefined`.
    return { name, type, ...(icon && { icon }), options: labelled(options) };
  });
  return { name: block.name, type: "field_group", fields };
}

/** Returns the ids of types by name. */
export function fillInventoryTypes({ store }: Demo): Map<string, string> {
  // Takes `blocks` out because they need converting. Whatever remains, `note` and `withFiles`, is
  // passed on as it is and stays absent where the type does not give it.
  const entries = Object.entries(types).map(([name, { blocks, ...type }]): [string, string] => {
    const body = { name, ...type, blocks: blocks.map(bodyOf) };
    // No id is passed, so a new record is created, and `writeChange` returns its id, which is
    // paired with the name for the map.
    return [name, writeChange(store, inventoryType, readChange(store, inventoryType, body))];
  });
  return new Map(entries);
}
