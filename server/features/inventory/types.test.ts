/*
 * Starts one server for the whole file and exercises inventory types over HTTP, looking into the
 * store where responses do not show enough. The first group reads a type's blocks in the form's
 * shape, edits them, sends them back and compares the values of an item before and after. The
 * other tests cover validation, permissions, events and the counting widget. The store is shared
 * and not emptied between tests, so they create their own types, and what they count is limited to
 * one type or relative to an earlier count.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { inventory, inventoryFieldValue, inventoryValueOption } from "#common/records/inventory.ts";
import { inventoryType, inventoryTypeBlockField } from "#common/records/inventoryType.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { makeType } from "./testing.ts";

/**
 * In these form values, a block, field or option without an id is sent as a new one, and one with
 * an id refers to a stored record.
 */
type Option = { id?: Id; label: string };
type Field = { id?: Id; name: string; type: string; icon?: string; options?: Option[] };
type Block = { id?: Id; name: string; type: string; fields?: Field[]; options?: Option[] };

let vorkan: Testing;
/**
 * May read and write types but has no permission for items, so tests that save items over HTTP
 * need another person.
 */
let hr: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["inventories.types.read", "inventories.types.write"]);
});
afterAll(() => vorkan.close());

/** Returns the blocks of a type as form values. */
async function blocksOf(id: Id, by = hr): Promise<Block[]> {
  // The response keeps records by kind and id under `data`, while `result` is the id of the
  // requested type. Blocks, fields and options refer to each other by id and are resolved here
  // into nested objects.
  const { data, result } = (await by.get(`/inventories/types/${id}?relations=blocks`)).body;
  const option = (kind: string) => (one: Id) => ({ id: one, label: data[kind][one].label });
  return data.inventoryType[result].blocks.map((one: Id) => {
    const { id, name, type, fields, options } = data.inventoryTypeBlock[one];
    const block = { id, name, type };
    if (type !== "field_group") return { ...block, options: options.map(option("inventoryTypeBlockOption")) };
    const fieldOf = (field: Id) => {
      const { id, name, type, icon, options } = data.inventoryTypeBlockField[field];
      // An empty list is left out, so a text field goes back to the server without `options`.
      return { id, name, type, icon, ...(options.length > 0 && { options: options.map(option("inventoryTypeBlockFieldOption")) }) };
    };
    return { ...block, fields: fields.map(fieldOf) };
  });
}

/**
 * Returns the response unchecked, because some tests expect a refusal.
 */
const change = (id: Id, blocks: unknown) => hr.patch(`/inventories/types/${id}`, { blocks });

describe("the values of items when their type changes", () => {
  let type: Id;
  let item: Id;
  // Every case gets a new type and item, so an edit cannot affect the next case.
  beforeEach(async () => {
    const ids = makeType(vorkan);
    type = ids.type!;
    const inventoryManager = vorkan.person(["inventories.module.read", "inventories.module.write"]);
    // "Memory" and "Warranty" get no value here. Their rows hold null, which `readValues` leaves
    // out.
    const fields = Object.entries({ Serial: "C7", Bought: "2026-02-04", Paid: "1480" }).map(([name, value]) => ({
      fieldId: ids[name],
      value,
    }));
    // One option of a field and one of each choice block. No currency is sent.
    const options = ["32 GB", "Bag", "Ours"].map((label) => ({ entityId: ids[label], selected: true }));
    item = (await inventoryManager.post("/inventories", { name: "NB-0417", inventoryTypeId: type, fields, options })).body.result;
  });

  /** Returns the values of an item by field name, and the selected options. */
  async function readValues() {
    const [values, options] = [
      vorkan.store.find(inventoryFieldValue, "inventoryId = ?", item),
      vorkan.store.find(inventoryValueOption, "inventoryId = ?", item),
    ];
    const blocks = await blocksOf(type);
    const fields = blocks.flatMap((block) => block.fields ?? []);
    // Removed currencies are missing from the form, but an item can still have a row for one. The
    // search covers the prices of all types in the shared store, so the filter keeps those that
    // this item refers to.
    const formerCurrencies = vorkan.store
      .find(inventoryTypeBlockField, "type = 'PRICE'")
      .flatMap((price) => price.formerCurrencies ?? [])
      .filter(({ id }) => options.some(({ entityId }) => entityId === id));
    // Options belong either to a block or to a field, so both levels are collected. Former
    // currencies come last, but order does not matter, because the comparisons sort.
    const labels = [...[...blocks, ...fields].flatMap((one) => one.options ?? []), ...formerCurrencies];
    // One row per field and option, and none for deleted ones.
    expect(values.map((row) => row.inventoryTypeBlockFieldId).toSorted()).toEqual(fields.map(({ id }) => id).toSorted());
    expect(options.map((row) => row.entityId).toSorted()).toEqual(labels.map(({ id }) => id).toSorted());
    // Each label has a row at this point, because the expectation above has matched both lists of
    // ids.
    const selected = labels.filter(({ id }) => options.find(({ entityId }) => entityId === id)!.selected);
    const stored = fields.map(({ id, name }) => [name, values.find((row) => row.inventoryTypeBlockFieldId === id)!.value]);
    // Fields without a value disappear from the result, so a new empty field changes nothing in
    // it. The presence of its row is checked above.
    return { ...Object.fromEntries(stored.filter(([, value]) => value !== null)), selected: selected.map(({ label }) => label).toSorted() };
  }
  /** "EUR" is selected automatically, because it is the only currency of "Paid". */
  const initialValues = { Serial: "C7", Bought: "2026-02-04", Paid: "1480", selected: ["32 GB", "Bag", "EUR", "Ours"] };
  // `makeType` creates three blocks: one with all fields, and the options "With" (Bag, Dock) and "Owner" (Ours, Leased).
  const field = (blocks: Block[], name: string) => blocks[0]!.fields!.find((one) => one.name === name)!;
  const withoutIndex = <T>(list: T[], removedIndex: number) => list.filter((_, index) => index !== removedIndex);

  // Each case has a name, an edit and the differences from `initialValues`. An edit either changes
  // the blocks in place and returns nothing, or returns a new list. A difference of `undefined`
  // means that the key must be gone, since `toEqual` ignores undefined properties.
  it.each<[string, (blocks: Block[]) => Block[] | void, object]>([
    [
      "stay when blocks and fields are moved",
      (blocks) => blocks.toReversed().map((one) => ({ ...one, fields: one.fields?.toReversed() })),
      {},
    ],
    ["stay when it is renamed", (blocks) => void (field(blocks, "Serial").name = "Number"), { Serial: undefined, Number: "C7" }],
    [
      "are deleted with their field",
      (blocks) => void (blocks[0]!.fields = blocks[0]!.fields!.filter(({ name }) => name !== "Serial" && name !== "Memory")),
      { Serial: undefined, selected: ["Bag", "EUR", "Ours"] },
    ],
    ["are deleted with their block", (blocks) => withoutIndex(blocks, 2), { selected: ["32 GB", "Bag", "EUR"] }],
    [
      "are deleted with the selected options",
      (blocks) => {
        // Index 1 is "32 GB", the selected variant. Its replacement has no id, so the old option
        // is removed together with its selection.
        field(blocks, "Memory").options![1] = { label: "64 GB" };
        // Index 0 is "Bag", which is selected. "Dock" and the new "Mouse" remain, both unselected.
        blocks[1]!.options = [...withoutIndex(blocks[1]!.options!, 0), { label: "Mouse" }];
      },
      { selected: ["EUR", "Ours"] },
    ],
    [
      "are empty in new fields",
      (blocks) => {
        // The item must get rows for both fields and for "S" and "M". The expected difference is
        // empty because the values are null and nothing is selected.
        blocks[0]!.fields!.push(
          { name: "Colour", type: "TEXT" },
          { name: "Size", type: "VARIANTS", options: [{ label: "S" }, { label: "M" }] },
        );
        // The copied list still contains the same first block, so the fields pushed above are sent
        // as well.
        return [...blocks, { name: "Insured", type: "radio_group", options: [{ label: "Yes" }, { label: "No" }] }];
      },
      {},
    ],
    [
      "do not include the only remaining variant, or that of a new field",
      (blocks) => {
        // Removes "32 GB" and leaves "16 GB" alone. Unlike a sole currency, a sole variant is not
        // selected for the item.
        field(blocks, "Memory").options!.pop();
        blocks[0]!.fields!.push({ name: "Size", type: "VARIANTS", options: [{ label: "M" }] });
      },
      { selected: ["Bag", "EUR", "Ours"] },
    ],
    ["keep the currency if it is replaced", (blocks) => void (field(blocks, "Paid").options = [{ label: "USD" }]), {}],
    [
      "keep the currency if all are sent as new",
      (blocks) => void (field(blocks, "Paid").options = [{ label: "USD" }, { label: "EUR" }]),
      {},
    ],
    ["keep a currency that two people have added at once", (blocks) => void field(blocks, "Paid").options!.unshift({ label: "EUR" }), {}],
    [
      "keep the currency if it is replaced by several",
      (blocks) => void (field(blocks, "Paid").options = [{ label: "USD" }, { label: "GBP" }]),
      {},
    ],
    [
      "stay if a form changes the type of a field or block",
      (blocks) => {
        // Both records exist already, so the request succeeds and the new types are ignored. "C7"
        // stays although it is not a date, and "Bag" stays selected.
        field(blocks, "Serial").type = "DATE";
        blocks[1]!.type = "radio_group";
      },
      {},
    ],
  ])("%s", async (_, edit, expected) => {
    // Proves the starting point, so that a difference below can only come from the edit.
    expect(await readValues()).toEqual(initialValues);
    const blocks = await blocksOf(type);
    // `edit(blocks)` runs first, so the fallback sends the blocks as the edit has changed them.
    expect((await change(type, edit(blocks) ?? blocks)).status).toBe(200);
    expect(await readValues()).toEqual({ ...initialValues, ...expected });
  });

  it("have a removed currency until another one is selected, the amount is deleted, or the currency is available again", async () => {
    const inventoryManager = vorkan.person(["inventories.module.read", "inventories.module.write"]);
    // Sends a single option without an id, which removes the current currency if its label
    // differs. The field is read again because the new option gets its id on the server.
    const replaceCurrency = async (label: string) => {
      const blocks = await blocksOf(type);
      field(blocks, "Paid").options = [{ label }];
      await change(type, blocks);
      return field(await blocksOf(type), "Paid");
    };
    // Three capital letters pick out currencies: "EUR" stays, while "32 GB", "Bag" and "Ours" are
    // dropped.
    const currencies = async () => (await readValues()).selected.filter((label: string) => /^[A-Z]{3}$/.test(label));
    const save = async (body: object) => {
      expect((await inventoryManager.patch(`/inventories/${item}`, body)).status).toBe(200);
      return currencies();
    };
    // This id must be read before the replacement, because the form no longer contains "EUR"
    // afterwards.
    const euro = field(await blocksOf(type), "Paid").options![0]!.id;
    const { id: fieldId, options } = await replaceCurrency("USD");
    // Sends both currencies with exactly one selected. For `euro`, that is "EUR" true and "USD"
    // false.
    const select = (id?: Id) => ({ options: [euro, options![0]!.id].map((entityId) => ({ entityId, selected: entityId === id })) });
    // "EUR" is no longer offered, but an item that has it can be saved with it.
    expect(await save(select(euro))).toEqual(["EUR"]);
    expect(await save(select(options![0]!.id))).toEqual(["USD"]);
    // Now "USD" is the removed currency, and the item keeps it although "EUR" is offered again.
    await replaceCurrency("EUR");
    expect(await currencies()).toEqual(["USD"]);
    await replaceCurrency("USD");
    // Otherwise, the price would still have the removed option of the same name.
    expect(await currencies()).toEqual(["USD"]);
    await replaceCurrency("EUR");
    // The item still has "USD" while the price offers "EUR". Without an amount there is no reason
    // to keep the removed currency, so the only available one is selected.
    expect(await save({ fields: [{ fieldId, value: null }] })).toEqual(["EUR"]);
  });

  it("are updated in steps if there are many items", async () => {
    // Together with the item of `beforeEach`, the type has 251 items.
    const ids = Array.from({ length: 250 }, (_, index) => vorkan.store.insert(inventory, { name: `NB-${index}`, typeId: type }));
    const blocks = await blocksOf(type);
    // The new field has no id, so it replaces all five fields of the block.
    blocks[0]!.fields = [{ name: "Colour", type: "TEXT" }];
    await change(type, blocks);
    // Runs the jobs that are due instead of waiting for them, so that the update has reached every
    // item before the rows are read.
    await vorkan.service.jobs.runDue();
    const [colour] = (await blocksOf(type))[0]!.fields!;
    const stored = vorkan.store.find(inventoryFieldValue, "inventoryId IN (SELECT id FROM inventory WHERE typeId = ?)", type);
    // A sorted list, unlike a set, also fails if an item has two rows for the field.
    expect(stored.map((row) => row.inventoryId).toSorted()).toEqual([item, ...ids].toSorted());
    // Rows left over from the five removed fields would add their ids to this set.
    expect(new Set(stored.map((row) => row.inventoryTypeBlockFieldId))).toEqual(new Set([colour!.id]));
  });
});

describe("a type", () => {
  const text: Field = { name: "Serial", type: "TEXT" };
  // Without arguments, this is a group with an empty list of fields, which one of the refused
  // cases needs.
  const group = (...fields: Field[]): Block => ({ name: "Hardware", type: "field_group", fields });
  const options = (...labels: string[]) => labels.map((label) => ({ label }));

  it("keeps its blocks in their order, and gives fields of some kinds their icon", async () => {
    const blocks = [
      { name: "With", type: "checkbox_group", options: options("Bag", "Dock") },
      group({ ...text, icon: "Label" }, { name: "Bought", type: "DATE", icon: "Label" }, { name: "From|Until", type: "PERIOD" }),
    ];
    const { body } = await hr.post("/inventories/types", { name: "Laptop", withFiles: true, blocks });
    const stored = await blocksOf(body.result);
    // The stored options also have ids, which the sent ones lack, so only the sent properties are
    // compared.
    expect(stored[0]).toMatchObject(blocks[0]!);
    // A text field keeps the icon that was sent. The date was sent with "Label" but gets the icon
    // of its kind, and the period gets one without sending any.
    expect(stored[1]!.fields!.map(({ name, icon }) => [name, icon])).toEqual([
      ["Serial", "Label"],
      ["Bought", "Event"],
      ["From|Until", "DateRange"],
    ]);
  });

  it.each<[string, Block[]]>([
    ["without blocks", []],
    ["with a block without a type", [{ name: "Hardware", type: "" }]],
    ["with a group without fields", [group()]],
    ["with a group of one option", [{ name: "With", type: "radio_group", options: options("Bag") }]],
    ["with variants without options", [group({ name: "Memory", type: "VARIANTS", options: [] })]],
    ["with a price without a currency", [group({ name: "Paid", type: "PRICE" })]],
    ["with a period whose end has no name", [group({ name: "From", type: "PERIOD" })]],
    ["with a name that is too long", [group({ ...text, name: "S".repeat(191) })]],
    ["with too many options", [{ name: "With", type: "checkbox_group", options: options(..."x".repeat(1000)) }]],
    ["with an unknown icon", [group({ ...text, icon: "<svg>" })]],
  ])("%s is refused", async (_, blocks) => {
    // Counts every type in the shared store, including those of earlier tests.
    const count = vorkan.store.find(inventoryType, "true").length;
    expect(errorsOf(await hr.post("/inventories/types", { name: "Laptop", blocks }))).toMatchObject({ status: 422, fields: ["blocks"] });
    const { type } = makeType(vorkan);
    // The same blocks must also be refused as a change of an existing type, which takes other
    // branches of the check.
    expect((await change(type!, blocks)).status).toBe(422);
    expect(await blocksOf(type!)).toHaveLength(3);
    // The one additional type is that of `makeType`, so the refused request has stored nothing.
    expect(vorkan.store.find(inventoryType, "true")).toHaveLength(count + 1);
  });

  it("rejects blocks of another type", async () => {
    const [own, other] = [makeType(vorkan).type!, makeType(vorkan, "Chair").type!];
    // These blocks carry the ids of the other type. Accepting them would let one type take over or
    // change records of another.
    const otherBlocks = await blocksOf(other);
    expect((await change(own, otherBlocks)).status).toBe(422);
    expect(await blocksOf(other)).toEqual(otherBlocks);
  });

  it("cannot be deleted while it has items", async () => {
    const type = makeType(vorkan).type!;
    const id = vorkan.store.insert(inventory, { name: "NB-0417", typeId: type });
    expect((await hr.delete(`/inventories/types/${type}`)).status).toBe(422);
    expect((await hr.get(`/inventories/types/${type}`)).body.data.inventoryType[type].inventoriesCount).toBe(1);
    // Once the only item is gone, the same request succeeds.
    vorkan.store.remove(inventory, id);
    expect((await hr.delete(`/inventories/types/${type}`)).status).toBe(200);
  });

  it("notifies users who can read types or items when it changes", async () => {
    const type = makeType(vorkan).type!;
    const [itemReader, typeReader] = [vorkan.person(["inventories.module.read"]), vorkan.person(["inventories.types.read"])];
    // The third person has no permissions and serves as the counterexample. `Promise.all` keeps
    // the order, so the events below line up with the people here.
    const pages = await Promise.all([itemReader, typeReader, vorkan.person()].map((person, index) => person.page(`type ${index}`)));
    await hr.patch(`/inventories/types/${type}`, { name: "Notebook" });
    const events = await Promise.all(pages.map(async (page) => (await page.received()).map(({ name }) => name)));
    expect(events).toEqual([["inventories:types.update"], ["inventories:types.update"], []]);
  });

  it("includes only the names of its items, and only for users who can read items", async () => {
    const type = makeType(vorkan).type!;
    const id = vorkan.store.insert(inventory, { name: "NB-0417", typeId: type });
    const readItems = async (...permissions: string[]) =>
      (await vorkan.person(permissions).get(`/inventories/types/${type}?relations=inventories`)).body.data.inventory;
    // The type itself is readable, but its items are left out instead of the request being
    // refused.
    expect(await readItems("inventories.types.read")).toBeUndefined();
    // An exact comparison, so any further property of the item, such as its status, would fail the
    // test.
    expect(await readItems("inventories.types.read", "inventories.module.read")).toEqual({
      [id]: { id, name: "NB-0417", createdAt: expect.any(String), updatedAt: expect.any(String) },
    });
  });

  it("is included in responses with its items, and otherwise requires its own permission", async () => {
    const type = makeType(vorkan).type!;
    const id = vorkan.store.insert(inventory, { name: "NB-0417", typeId: type });
    const itemManager = vorkan.person(["inventories.module.read", "inventories.module.write"]);
    // This person cannot request types directly, but needs the fields and options to display the
    // item.
    const { data } = (await itemManager.get(`/inventories/${id}?relations=type`)).body;
    // `makeType` creates five fields.
    expect(Object.values(data.inventoryTypeBlockField)).toHaveLength(5);
    expect(data.inventoryTypeBlockFieldOption).toBeDefined();
    for (const person of [itemManager, vorkan.person()]) {
      const responses = await Promise.all([
        person.get("/inventories/types?search=Lap"),
        person.get(`/inventories/types/${type}`),
        person.delete(`/inventories/types/${type}`),
        person.patch(`/inventories/types/${type}`, { name: "Mine" }),
        person.post("/inventories/types", { name: "Mine" }),
      ]);
      expect(responses.map(({ status }) => status)).toEqual([403, 403, 403, 403, 403]);
    }
    // Permission to read types does not include changing them.
    const typeReader = vorkan.person(["inventories.types.read"]);
    expect((await typeReader.patch(`/inventories/types/${type}`, { name: "Mine" })).status).toBe(403);
  });
});

it("a widget counts items that are not archived, unless its filters differ", async () => {
  const { type } = makeType(vorkan, "Projector");
  for (const status of ["available", "inUse", "archived"] as const) vorkan.store.insert(inventory, { name: "P", typeId: type!, status });
  // Has no explicit status, yet counts as not archived: the default filter finds this item,
  // "available" and "inUse", which makes 3. With all statuses it is 4.
  vorkan.store.insert(inventory, { name: "P", typeId: type!, state: "broken" });
  const reader = vorkan.person(["inventories.module.read"]);
  // Limiting the count to the new type keeps items of other tests out of it.
  const count = async (query: string, by = reader) =>
    (await by.get(`/inventories/widgets/count-preview?inventoryTypes=${type}${query}`)).body.data;
  expect(
    await Promise.all(["", "&inventoryStatus=all", "&inventoryStatus=archived", "&inventoryState=broken"].map((query) => count(query))),
  ).toEqual([3, 4, 1, 1]);
  // Without permission, the widget gets 0 instead of an error.
  expect(await count("", vorkan.person())).toBe(0);
});
