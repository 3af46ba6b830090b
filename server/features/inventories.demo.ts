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

type Kind = {
  count: number;
  name: (place: number) => string;
  /** Returns the position of the current holder; undefined for none. */
  holder?: (place: number) => number;
  price?: number;
};

const from = <T>(list: readonly T[], place: number): T => list[place % list.length]!;
const numbered = (place: number, first: number) => String(first + place).padStart(4, "0");

const kinds: Record<string, Kind> = {
  Laptop: {
    count: 126,
    name: (place) => `${from(["Developer laptop", "Office laptop", "Field laptop"], place)}, NB-${numbered(place, 301)}`,
    holder: (place) => place,
    price: 1480,
  },
  Monitor: { count: 62, name: (place) => `Monitor ${numbered(place, 1)}`, holder: (place) => place * 2, price: 320 },
  Phone: { count: 28, name: (place) => `Phone ${numbered(place, 1)}`, holder: (place) => place * 3 + 1, price: 410 },
  Headphones: {
    count: 34,
    name: (place) => `${from(["Headphones", "Headset"], place)} ${numbered(place, 1)}`,
    holder: (place) => place * 4 + 3,
    price: 95,
  },
  Projector: {
    count: 5,
    name: (place) => from(["Projector", "Second projector", "Small projector", "Old projector", "Projector Lviv"], place),
    price: 760,
  },
  "Company car": {
    count: 6,
    name: (place) => from(["Blue van", "White estate car", "City car", "Red van", "Electric car", "Minibus"], place),
    holder: (place) => place * 9 + 4,
  },
  "Офісне крісло": { count: 24, name: (place) => `Крісло ${place + 1}`, holder: (place) => place * 5 + 2, price: 6400 },
  "Access card": { count: 19, name: (place) => `Access card ${numbered(place, 2040)}`, holder: (place) => place * 6 + 5 },
};

const said = [
  "With the charger and the bag.",
  "The left port was cleaned and tested for a whole day.",
  "Екран замінено за гарантією.",
  null,
  "Back from the business trip, a scratch on the lid.",
  "The fan is loud. **Oksana** asks the service centre.",
  null,
  "До кінця випробувального терміну.",
];
const about = [
  null,
  "If it charges slowly, use the right port.",
  null,
  null,
  "Позичаємо на виїзні зустрічі, записуйтеся в офіс-координаторки.",
  null,
  "The old battery was replaced, the receipt is with finance.",
];

const texts: Record<string, (place: number) => string> = {
  "Serial number": (place) => `C${1 + (place % 8)}-${2204 + (place % 9)}-${88153 - place * 37}`,
  IMEI: (place) => String(353_918_100_000_000 + place * 7_919_113),
  Plate: (place) => `BC ${numbered(place * 1171, 1024)} KX`,
  Number: (place) => `+38067${1_204_500 + place * 311}`,
};

/** Returns the value of a field, such as the purchase date and warranty. */
function valueOf(demo: Demo, { name, type }: InventoryTypeBlockField, place: number, price = 0): string | null {
  const bought = demo.monthsAgo(2 + ((place * 5) % 46));
  if (type === "DATE") return bought;
  if (type === "PERIOD")
    return place % 9 === 7 ? null : joinPeriod(bought, `${Number(bought.slice(0, 4)) + 3}${bought.slice(4).replace("02-29", "02-28")}`);
  if (type === "PRICE") return String(price + (place % 5) * 10);
  return texts[name]?.(place) ?? null;
}

/** Returns the selected options: one for single choices, most for multiple ones. */
const chosenOf = (options: ReturnType<typeof partsOf>["options"], place: number) =>
  [...Map.groupBy(options, ({ owner }) => owner).values()].flatMap((group, turn) =>
    (group[0]!.isOneOfMany ? [from(group, (place * 7 + turn) % 11)] : group.filter((_, at) => (place + at) % 3 !== 1)).map(({ id }) => ({
      entityId: id,
      selected: true,
    })),
  );

type Fate = Pick<Inventory, "status" | "state" | "userId">;

/** Returns status, state and holder of an item. */
function fateOf(staff: (Id | undefined)[], { holder }: Kind, place: number): Fate {
  const userId = holder && place % 17 !== 11 ? staff[holder(place)] : undefined;
  if (userId) return { status: "inUse", userId, state: place % 23 === 19 ? "broken" : "ok" };
  return { status: place % 4 === 3 ? "archived" : "available", userId: null, state: from(["ok", "ok", "repair", "broken", "ok"], place) };
}

/** Returns how often an item was assigned and returned. */
const turnsOf = ({ status, state }: Fate, place: number) =>
  place % 13 === 4 ? 14 : status === "available" && state === "ok" && place % 2 === 1 ? 0 : 1 + (place % 4);

/** Days between two changes. */
const pause = 41;

/** Creates the history of an item, ending a number of days ago. */
function tellStory(demo: Demo, inventoryId: Id, fate: Fate, place: number, days: number, keepers: Id[]): void {
  for (let turn = turnsOf(fate, place) - 1; turn >= 0; turn -= 1) {
    const isOut = (turn % 2 === 0) === (fate.status === "inUse");
    const past = { status: isOut ? "inUse" : "available", state: turn % 5 === 3 ? "repair" : "ok" } as const;
    demo.store.insert(inventoryHistory, {
      inventoryId,
      userId: from(keepers, place + turn),
      ...(turn === 0 ? { status: fate.status, state: fate.state } : past),
      note: from(said, place + turn),
      changeDate: demo.ago(days + turn * pause),
    });
  }
}

export function* fillInventories(demo: Demo): Generator<void, void> {
  const { store } = demo;
  const types = demo.of(fillInventoryTypes);
  const people = demo.of(fillUsers);
  // Dismissed employees have returned everything.
  const staff = [...people.values()].map(({ id }) => (store.get(user, id)?.status === "archived" ? undefined : id));
  const keepers = ["admin", "hr", "oksana.palamarchuk"].flatMap((name) => people.get(name)?.id ?? []);

  const papers = demo.files.filter(({ folders: [section] }) => section === "things");
  for (const { id, record } of papers) store.insert(file, { id, ...record, assignment: "file", createdById: keepers[0] ?? null });

  let count = 0;
  for (const [type, kind] of Object.entries(kinds)) {
    const typeId = types.get(type)!;
    const parts = partsOf(store, typeId);
    const fields = store.find(inventoryTypeBlockField, "blockId IN (SELECT id FROM inventoryTypeBlock WHERE inventoryTypeId = ?)", typeId);
    const files = papers.filter(({ folders }) => folders[1] === type).map(({ id }) => id);
    // The smaller demo company has fewer items.
    for (let place = 0; place < Math.min(kind.count, staff.length + 3); place += 1) {
      const fate = fateOf(staff, kind, place);
      const days = 0.1 + ((count++ * 29) % 97) * 0.93;
      const values = {
        name: kind.name(place),
        typeId,
        note: from(about, place),
        ...fate,
        createdAt: demo.ago(days + turnsOf(fate, place) * pause + (place % 60)),
        updatedAt: demo.ago(days),
      };
      const links = place % 3 === 0 ? files : [];
      const id = writeChange(store, inventory, { values, links: { files: links }, rows: {} });
      const held = fields.map((field) => ({ fieldId: field.id, value: valueOf(demo, field, place, kind.price) }));
      writeValues(store, { id, typeId }, { fields: held, options: chosenOf(parts.options, place) }, parts);
      tellStory(demo, id, fate, place, days, keepers);
      yield;
    }
  }
}
