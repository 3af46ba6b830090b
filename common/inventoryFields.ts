// Types of inventory fields, and how items store their values.
import { day, number, text } from "./record.ts";
import { readValue, type ValueError } from "./values.ts";

/** Icons offered for fields, in display order. */
export const selectableFieldIcons = [
  "Circle",
  "FiberManualRecord",
  "ModeStandby",
  "Class",
  "BarChart",
  "DoneOutline",
  "FilterList",
  "Dehaze",
  "ViewAgenda",
  "Bolt",
  "ChatBubbleOutline",
  "ContentPaste",
  "Label",
  "Tune",
  "Speed",
  "Battery5Bar",
  "TurnedInNot",
  "Devices",
  "PanTool",
  "Power",
  "Public",
  "Route",
  "LaptopChromebook",
  "LaptopMac",
  "LocalPhone",
  "Headphones",
  "Mouse",
  "Keyboard",
  "MicNone",
  "WorkOutline",
  "Architecture",
  "AutoStories",
  "EmojiObjects",
  "FavoriteBorder",
  "FilterAlt",
  "FolderOpen",
] as const;
export const inventoryFieldIconNames = [...selectableFieldIcons, "Event", "DateRange", "Payments"] as const;
export type InventoryFieldIcon = (typeof inventoryFieldIconNames)[number];

export const inventoryFieldTypes = ["TEXT", "VARIANTS", "DATE", "PERIOD", "PRICE"] as const;
export type InventoryFieldType = (typeof inventoryFieldTypes)[number];

type ReadValue = { value: string | null; error?: undefined } | { error: ValueError };

type InventoryFieldKind = {
  /** Fixed icon of the type. Without one, the user selects an icon per field. */
  icon?: InventoryFieldIcon;
  /** Whether items select one of the field's options: variants, or currencies of a price. */
  hasOptions: boolean;
  /** Converts a submitted value to the stored one, or returns the error. */
  read(sent: unknown): ReadValue;
};

const readerOf =
  (field: Parameters<typeof readValue>[0]) =>
  (sent: unknown): ReadValue => {
    const result = readValue(field, sent ?? null);
    return result.error ? result : { value: result.value === null ? null : String(result.value) };
  };
const readDay = readerOf(day());

/** Properties of the five field types, for service, forms and pages. */
export const inventoryFieldKinds: Record<InventoryFieldType, InventoryFieldKind> = {
  TEXT: { hasOptions: false, read: readerOf(text({ max: 190 })) },
  // Items store the id of the selected option instead of a value.
  VARIANTS: { hasOptions: true, read: () => ({ value: null }) },
  DATE: { icon: "Event", hasOptions: false, read: readDay },
  PERIOD: { icon: "DateRange", hasOptions: false, read: readPeriod },
  PRICE: { icon: "Payments", hasOptions: true, read: readerOf(number({ min: 0 })) },
};

/** Splits a stored period such as "2027-02-04|2028-02-04". The name of a period field is split likewise, into the labels of both days. */
export function splitPeriod(text: string | null | undefined): [start: string, end: string] {
  const [start = "", ...end] = (text ?? "").split("|");
  return [start, end.join("|")];
}

export const joinPeriod = (start: string, end: string): string => `${start}|${end}`;

/** A period without a start is empty; one without an end is open. */
function readPeriod(sent: unknown): ReadValue {
  if (sent !== null && sent !== undefined && typeof sent !== "string") return { error: { message: "day" } };
  const [start, end] = splitPeriod(sent).map(readDay) as [ReadValue, ReadValue];
  if (start.error) return start;
  if (end.error) return end;
  if (start.value === null) return { value: null };
  if (end.value !== null && end.value < start.value) return { error: { message: "atLeast", values: { min: start.value } } };
  return { value: joinPeriod(start.value, end.value ?? "") };
}
