// Inventory of the demo company with its history.
import type { Id } from "#common/api.ts";
import { joinPeriod } from "#common/inventoryFields.ts";
import { file } from "#common/records/file.ts";
import { inventory, inventoryHistory, type Inventory } from "#common/records/inventory.ts";
import { inventoryTypeBlockField, type InventoryTypeBlockField } from "#common/records/inventoryType.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { writeChange } from "../engine/data/change.ts";
import { partsOf, writeValues } from "./inventory/itemValues.ts";
import { fillInventoryTypes } from "./inventoryTypes.demo.ts";
import { fillUsers } from "./users.demo.ts";

/** Items of one type. */
type DemoItems = {
  count: number;
  name: (index: number) => string;
  /** Returns the index of the current holder in the list of employees. */
  holder?: (index: number) => number;
  /**
   * Base amount to which `valueOf` adds 0 to 40. Without it the base is 0.
   */
  price?: number;
};

/**
 * Wraps around at the end of the list, so index 4 in a list of three gives the second entry. The
 * list must not be empty, because the remainder would then be NaN and the result undefined in
 * spite of the type.
 */
const pickAt = <T>(list: readonly T[], index: number): T => list[index % list.length]!;
const paddedNumber = (index: number, first: number) => String(first + index).padStart(4, "0");

/**
 * The keys must match the names returned by `fillInventoryTypes` and the second folder of the demo
 * files, because both are looked up by them. A holder index past the end of the staff list finds
 * nobody, and the item stays unassigned.
 */
const itemsByType: Record<string, DemoItems> = {
  Laptop: {
    count: 126,
    name: (index) => `${pickAt(["Developer laptop", "Office laptop", "Field laptop"], index)}, NB-${paddedNumber(index, 301)}`,
    holder: (index) => index,
    price: 1480,
  },
  Monitor: { count: 62, name: (index) => `Monitor ${paddedNumber(index, 1)}`, holder: (index) => index * 2, price: 320 },
  Phone: { count: 28, name: (index) => `Phone ${paddedNumber(index, 1)}`, holder: (index) => index * 3 + 1, price: 410 },
  Headphones: {
    count: 34,
    name: (index) => `${pickAt(["Headphones", "Headset"], index)} ${paddedNumber(index, 1)}`,
    // Counted from 0, employees 3, 7, 11 and so on get one.
    holder: (index) => index * 4 + 3,
    price: 95,
  },
  Projector: {
    count: 5,
    name: (index) => pickAt(["Projector", "Second projector", "Small projector", "Old projector", "Projector Lviv"], index),
    price: 760,
  },
  "Company car": {
    count: 6,
    name: (index) => pickAt(["Blue van", "White estate car", "City car", "Red van", "Electric car", "Minibus"], index),
    holder: (index) => index * 9 + 4,
  },
  "Офісне крісло": { count: 24, name: (index) => `Крісло ${index + 1}`, holder: (index) => index * 5 + 2, price: 6400 },
  "Access card": { count: 19, name: (index) => `Access card ${paddedNumber(index, 2040)}`, holder: (index) => index * 6 + 5 },
};

const historyNotes = [
  "With the charger and the bag.",
  "The left port was cleaned and tested for a whole day.",
  "Екран замінено за гарантією.",
  null,
  "Back from the business trip, a scratch on the lid.",
  "The fan is loud. **Oksana** asks the service centre.",
  null,
  "До кінця випробувального терміну.",
];
const itemNotes = [
  null,
  "If it charges slowly, use the right port.",
  null,
  null,
  "Позичаємо на виїзні зустрічі, записуйтеся в офіс-координаторки.",
  null,
  "The old battery was replaced, the receipt is with finance.",
];

/**
 * Keyed by the field's name and consulted for fields that are no date, period or price. A field
 * whose name is missing here stays empty.
 */
const textValues: Record<string, (index: number) => string> = {
  "Serial number": (index) => `C${1 + (index % 8)}-${2204 + (index % 9)}-${88153 - index * 37}`,
  IMEI: (index) => String(353_918_100_000_000 + index * 7_919_113),
  // Index 0 gives 1024 and index 1 gives 2195.
  Plate: (index) => `BC ${paddedNumber(index * 1171, 1024)} KX`,
  Number: (index) => `+38067${1_204_500 + index * 311}`,
};

/** Returns the same day three years later. */
const threeYearsAfter = (date: string) => `${Number(date.slice(0, 4)) + 3}${date.slice(4).replace("02-29", "02-28")}`;

/** Returns the value of a field, such as the purchase date and warranty. */
function valueOf(demo: Demo, { name, type }: InventoryTypeBlockField, index: number, price = 0): string | null {
  // Between 2 and 47 months ago: index 10 gives 50 % 46 = 4, thus 6 months. Because 5 and 46 share
  // no divisor, the first 46 items of a type get different ages.
  const purchaseDate = demo.monthsAgo(2 + ((index * 5) % 46));
  if (type === "DATE") return purchaseDate;
  // Indexes 7, 16, 25 and so on have no period. The others start on the day that the date fields
  // of the same item show.
  if (type === "PERIOD") return index % 9 === 7 ? null : joinPeriod(purchaseDate, threeYearsAfter(purchaseDate));
  if (type === "PRICE") return String(price + (index % 5) * 10);
  return textValues[name]?.(index) ?? null;
}

/** Returns the selected options: one for single choices, most for multiple ones. */
const selectedOptions = (options: ReturnType<typeof partsOf>["options"], index: number) =>
  [...Map.groupBy(options, ({ owner }) => owner).values()].flatMap((group, groupIndex) =>
    (group[0]!.isOneOfMany
      ? [pickAt(group, (index * 7 + groupIndex) % 11)]
      : group.filter((_, optionIndex) => (index + optionIndex) % 3 !== 1)
    ).map(({ id }) => ({
      entityId: id,
      selected: true,
    })),
  );

type Assignment = Pick<Inventory, "status" | "state" | "userId">;

/** Returns status, state and holder of an item. */
function assignmentOf(staff: (Id | undefined)[], { holder }: DemoItems, index: number): Assignment {
  // Indexes 11, 28, 45 and so on skip the lookup. For the others it can still find nobody, when
  // the index is past the end of the list or the employee is dismissed, and the item then falls
  // through to the unassigned case.
  const userId = holder && index % 17 !== 11 ? staff[holder(index)] : undefined;
  if (userId) return { status: "inUse", userId, state: index % 23 === 19 ? "broken" : "ok" };
  // Index 3 is archived and broken, while index 5 is available and wraps around to the first
  // state, ok.
  return { status: index % 4 === 3 ? "archived" : "available", userId: null, state: pickAt(["ok", "ok", "repair", "broken", "ok"], index) };
}

/** Returns how often an item was assigned and returned. */
function historyLengthOf({ status, state }: Assignment, index: number): number {
  if (index % 13 === 4) return 14;
  const canBeUnused = status === "available" && state === "ok";
  // An item that is in use, archived or not ok has at least one change, which explains how it got
  // there. Index 5 gives 0 when it is available and ok, and index 6 gives 3 when it is assigned.
  return canBeUnused && index % 2 === 1 ? 0 : 1 + (index % 4);
}

const daysBetweenChanges = 41;

/** Creates the history of an item, in which assignments and returns alternate. The latest change, with index 0, was `days` ago. */
function addHistory(demo: Demo, inventoryId: Id, assignment: Assignment, index: number, days: number, managers: Id[]): void {
  // Counts down so that the oldest change is inserted first and the row order follows the dates. A
  // length of 0 inserts nothing.
  for (let changeIndex = historyLengthOf(assignment, index) - 1; changeIndex >= 0; changeIndex -= 1) {
    // For an item in use, changes 0 and 2 are assignments and 1 is a return. For any other item it
    // is the other way round.
    const isInUse = (changeIndex % 2 === 0) === (assignment.status === "inUse");
    const past = { status: isInUse ? "inUse" : "available", state: changeIndex % 5 === 3 ? "repair" : "ok" } as const;
    demo.store.insert(inventoryHistory, {
      inventoryId,
      userId: pickAt(managers, index + changeIndex),
      ...(changeIndex === 0 ? { status: assignment.status, state: assignment.state } : past),
      note: pickAt(historyNotes, index + changeIndex),
      changeDate: demo.ago(days + changeIndex * daysBetweenChanges),
    });
  }
}

export function* fillInventories(demo: Demo): Generator<void, void> {
  const { store } = demo;
  const types = demo.resultOf(fillInventoryTypes);
  const people = demo.resultOf(fillUsers);
  // Dismissed employees have returned everything.
  const staff = [...people.values()].map(({ id }) => (store.get(user, id)?.status === "archived" ? undefined : id));
  const managers = ["admin", "hr", "oksana.palamarchuk"].flatMap((name) => people.get(name)?.id ?? []);

  const papers = demo.files.filter(({ folders: [section] }) => section === "things");
  // The files are stored before the loop, because items link to them by id.
  for (const { id, record } of papers) store.insert(file, { id, ...record, assignment: "file", createdById: managers[0] ?? null });

  let itemCount = 0;
  for (const [typeName, items] of Object.entries(itemsByType)) {
    const typeId = types.get(typeName)!;
    // Read once per type and passed on, because `writeValues` would otherwise query the parts
    // again for each item.
    const parts = partsOf(store, typeId);
    const fields = store.find(inventoryTypeBlockField, "blockId IN (SELECT id FROM inventoryTypeBlock WHERE inventoryTypeId = ?)", typeId);
    const files = papers.filter(({ folders }) => folders[1] === typeName).map(({ id }) => id);
    // The smaller demo company has fewer items.
    for (let index = 0; index < Math.min(items.count, staff.length + 3); index += 1) {
      const assignment = assignmentOf(staff, items, index);
      /** Age of the latest change, within three months. */
      const days = 0.1 + ((itemCount * 29) % 97) * 0.93;
      // Runs on across the types, so the ages don't start again with each type. The first item
      // gets 0.1 days and the second 27.07.
      itemCount += 1;
      // Creation must come before the oldest change. With `days` at 10, index 6 and three changes,
      // the item is 139 days old and its first change 92.
      const values = {
        name: items.name(index),
        typeId,
        note: pickAt(itemNotes, index),
        ...assignment,
        createdAt: demo.ago(days + historyLengthOf(assignment, index) * daysBetweenChanges + (index % 60)),
        updatedAt: demo.ago(days),
      };
      const links = index % 3 === 0 ? files : [];
      const id = writeChange(store, inventory, { values, links: { files: links }, rows: {} });
      const fieldValues = fields.map((field) => ({ fieldId: field.id, value: valueOf(demo, field, index, items.price) }));
      writeValues(store, { id, typeId }, { fields: fieldValues, options: selectedOptions(parts.options, index) }, parts);
      // Takes the same `days` as `updatedAt`, so the latest history entry and the item's last
      // update agree.
      addHistory(demo, id, assignment, index, days, managers);
      yield;
    }
  }
}
