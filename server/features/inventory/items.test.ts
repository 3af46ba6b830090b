/*
 * Checks how inventory items behave when they are created, changed, handed out, returned and
 * listed through the API. One test server is started for all tests, and the tests share its store,
 * so each of them works with items of its own. Most tests put an item into a starting state, send
 * a request as a person with chosen permissions and then read the rows straight from the store,
 * where no permission hides anything. The shared `ids` translate readable names to ids and back,
 * which lets starting states and expected results be short texts such as "inUse ok Daria". They
 * are filled before the first test runs, so tables of cases wrap their requests in functions.
 */
import { afterAll, beforeAll, describe, expect, it, test } from "vitest";
import type { Id } from "#common/api.ts";
import { inventory, inventoryFieldValue, inventoryHistory, inventoryValueOption, type Inventory } from "#common/records/inventory.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../../testing.ts";
import { makeType } from "./testing.ts";

let vorkan: Testing;
/**
 * May read and write items but has no other permission, so the tests also show that these two are
 * enough.
 */
let hr: SignedIn;
/** Ids of two employees and of everything in a type, by name. */
let ids: Record<string, Id>;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["inventories.module.read", "inventories.module.write"]);
  // Employees and the parts of the type share one record, so a name must not occur in both: the
  // later one would replace the earlier.
  ids = { ...makeType(vorkan), Daria: vorkan.person().id, Tomasz: vorkan.person().id };
});
afterAll(() => vorkan.close());

const itemOf = (id: Id) => vorkan.store.get(inventory, id)!;
/**
 * Rows come in the order of insertion, so expected entries are listed from the oldest to the
 * newest.
 */
const historyOf = (id: Id) => vorkan.store.find(inventoryHistory, "inventoryId = ? ORDER BY _row", id);

/** Formats an item as "inUse broken Daria". */
function formatItem({ status, state, userId }: Pick<Inventory, "status" | "state" | "userId">) {
  // A holder who is not in `ids`, such as a person created within a test, is left out of the text
  // like a missing one.
  const holder = Object.keys(ids).find((name) => ids[name] === userId);
  return [status, state, holder].filter(Boolean).join(" ");
}
/**
 * Writes to the store directly, past the checks of the service, so an item can start in any state
 * without leaving history. Holders who have no name in `ids` are passed in `overrides`.
 */
function insertItem(text = "available ok", overrides: Partial<Inventory> = {}): Id {
  const [status, state, holder = ""] = text.split(" ") as [Inventory["status"], Inventory["state"], string?];
  return vorkan.store.insert(inventory, {
    name: "NB-0417",
    typeId: ids.type!,
    note: "A dent",
    status,
    state,
    userId: ids[holder],
    ...overrides,
  });
}

/**
 * Returns the request of the dialog that hands out or returns an item, for a text such as "inUse broken Daria". The service recognizes it by
 * `user_id`.
 */
function assignDialog(text: string, note = ""): [string, object] {
  const [status, state, holder = ""] = text.split(" ");
  return ["", { user_id: ids[holder] ?? "", status, note, state, userId: ids[holder] ?? null }];
}
/**
 * Sends no status or holder, so both must stay as they are.
 */
const stateDialog = (state: string, note = ""): [string, object] => ["?relations=histories,type", { state, note }];
/**
 * Lacks the `user_id` of the dialog, so the same change can be refused for a different reason, as
 * the cases below show.
 */
const form = (body: object): [string, object] => ["", body];

/**
 * `what` completes the test's title, `start` is a text for `insertItem`, and `expected` is either
 * the item afterwards or the fields named by the error. `notes` lists the notes of the new history
 * entries; without it there must be none. `request` is a function because the table is built
 * before `ids` are filled.
 */
type Case = [
  what: string,
  start: string,
  request: () => [string, object],
  expected: string | { errorFields: string[] },
  notes?: (string | null)[],
];
/**
 * An empty `errorFields` means that the request is refused without blaming a field. The dialog
 * gets this when the item is no longer in the state it was opened for, while the plain form gets
 * an error at `userId`. A holder sent for an available item is no error: `applyHolder` clears it,
 * and as nothing else changed, no history is written.
 */
const cases: Case[] = [
  ["is handed out", "available ok", () => assignDialog("inUse broken Daria", "With the dock"), "inUse broken Daria", ["With the dock"]],
  ["needs a holder when it is handed out", "available ok", () => assignDialog("inUse ok"), { errorFields: ["userId"] }],
  ["is handed out to one person at a time", "inUse ok Daria", () => assignDialog("inUse ok Tomasz"), { errorFields: [] }],
  ["is not taken from its holder by a form", "inUse ok Daria", () => form({ userId: ids.Tomasz }), { errorFields: ["userId"] }],
  ["is not left in use without a holder", "inUse ok Daria", () => form({ userId: null }), { errorFields: ["userId"] }],
  ["is not handed out of the archive", "archived ok", () => assignDialog("inUse ok Tomasz"), { errorFields: ["userId"] }],
  ["is returned", "inUse ok Daria", () => assignDialog("available repair", "The left port"), "available repair", ["The left port"]],
  ["is not returned twice", "available repair", () => assignDialog("available ok"), { errorFields: [] }],
  ["loses its holder when it is archived", "inUse ok Daria", () => assignDialog("archived ok"), "archived ok", [null]],
  ["is restored from the archive", "archived broken", () => assignDialog("available broken"), "available broken", [null]],
  ["stays with its holder when it breaks", "inUse ok Daria", () => stateDialog("broken", "Fell"), "inUse broken Daria", ["Fell"]],
  ["gets a note without other changes", "available ok", () => stateDialog("ok", "Tested"), "available ok", ["Tested"]],
  ["gets no history entry without a note or a change", "available ok", () => stateDialog("ok"), "available ok", []],
  ["can change its state by the form too", "inUse ok Daria", () => form({ state: "repair" }), "inUse repair Daria", [null]],
  ["has no holder while it is available", "available ok", () => form({ userId: ids.Daria }), "available ok", []],
  ["cannot have an unknown status", "available ok", () => assignDialog("lost ok"), { errorFields: ["status"] }],
];
// Because `notes` defaults to an empty list, refused requests are also checked for leaving no
// history.
test.each(cases)("an item %s", async (_, start, request, expected, notes = []) => {
  const id = insertItem(start);
  const [query, body] = request();
  const response = await hr.patch(`/inventories/${id}${query}`, body);
  if (typeof expected === "object") expect(errorsOf(response)).toMatchObject({ status: 422, fields: expected.errorFields });
  else expect(response.status).toBe(200);
  // Read after the request, since a refused one must leave the item exactly as `start` describes
  // it.
  const item = itemOf(id);
  // Notes of the dialogs belong to the history, not to the item.
  expect([formatItem(item), item.note]).toEqual([typeof expected === "string" ? expected : start, "A dent"]);
  // The list must match in length too. The `userId` of an entry is the person who made the change,
  // not the holder. Comparing with the item's final state works because a case makes one change at
  // most.
  expect(historyOf(id)).toEqual(
    notes.map((note) => expect.objectContaining({ note, userId: hr.id, status: item.status, state: item.state })),
  );
});

it("an item that two people hand out at the same time goes to one of them", async () => {
  const id = insertItem();
  // Both requests are sent before either is answered, and both were made for an available item.
  const responses = await Promise.all(
    ["Daria", "Tomasz"].map((name) => hr.patch(`/inventories/${id}`, assignDialog(`inUse ok ${name}`)[1])),
  );
  // Sorted because either of the two may win.
  expect(responses.map(({ status }) => status).toSorted()).toEqual([200, 422]);
  // The refused request must not leave an entry behind.
  expect(historyOf(id)).toHaveLength(1);
});

describe("values", () => {
  // Lists values by field name and the names of selected options. `count` includes the rows of
  // options that are not selected, so a missing or duplicate row is noticed although the names
  // look right.
  const valuesOf = (id: Id) => {
    const nameOf = (entity: Id) => Object.keys(ids).find((name) => ids[name] === entity)!;
    const values = vorkan.store.find(inventoryFieldValue, "inventoryId = ?", id);
    const options = vorkan.store.find(inventoryValueOption, "inventoryId = ?", id);
    return {
      ...Object.fromEntries(values.map((row) => [nameOf(row.inventoryTypeBlockFieldId), row.value])),
      options: options
        .filter(({ selected }) => selected)
        .map(({ entityId }) => nameOf(entityId))
        .toSorted(),
      count: [values.length, options.length],
    };
  };
  const fieldsSent = (values: Record<string, unknown>) => Object.entries(values).map(([name, value]) => ({ fieldId: ids[name], value }));
  // The same `entityType` is sent even for currencies, which are options of a field. This does no
  // harm, because `writeOptions` stores the one from the type's definition.
  const optionsSent = (values: Record<string, boolean>) =>
    Object.entries(values).map(([name, selected]) => ({ entityId: ids[name], selected, entityType: "block_options" }));
  // `makeType` creates 5 fields and 7 options.
  const empty = { Serial: null, Memory: null, Bought: null, Warranty: null, Paid: null, options: ["EUR"], count: [5, 7] };
  // Expected result of `createFullItem`. EUR is in the list although it is not sent, because
  // `currencyOf` selects the only available currency.
  const full = {
    Serial: "C7",
    Memory: null,
    Bought: "2026-02-04",
    Warranty: "2026-02-04|2029-02-04",
    Paid: "1480",
    options: ["32 GB", "Bag", "EUR", "Ours"],
  };

  /** Creates an item with all values. */
  async function createFullItem(): Promise<Id> {
    // The names of the options are taken out because they serve for comparison, while the request
    // needs entries with ids.
    const { options: _, ...values } = full;
    const options = optionsSent({ "32 GB": true, Bag: true, Ours: true });
    const body = { name: "NB-0417", inventoryTypeId: ids.type, fields: fieldsSent(values), options };
    return (await hr.post("/inventories", body)).body.result;
  }

  it("exist for every field and option of a new item, where the only currency is selected", async () => {
    const { body } = await hr.post("/inventories", { name: " NB-0417 ", inventoryTypeId: ids.type });
    expect(itemOf(body.result)).toMatchObject({ name: "NB-0417", status: "available", state: "ok", userId: null });
    expect(valuesOf(body.result)).toEqual(empty);
    // The response to a creation already contains the rows of options, selected or not.
    expect(Object.keys(body.data.inventoryValueOption)).toHaveLength(7);
    // Lists omit the values.
    expect((await hr.get("/inventories?page=1")).body.data.inventoryValueOption).toBeUndefined();
    // Creating an item that nobody holds is not a change, so its history starts empty.
    expect(historyOf(body.result)).toEqual([]);
  });

  // Makes a new type at each call. Its ids exist in the store but belong elsewhere, which
  // `readEntries` refuses, whereas an id that exists nowhere is dropped.
  const makeOtherType = () => makeType(vorkan, "Chair");
  // The last element is either the field named by the error or the values that differ from the
  // full item. `options` replaces the whole list, so it names the unchanged ones too. EUR remains
  // even when it is deselected, since the only available currency is selected again.
  it.each<[string, () => { fields?: unknown; options?: unknown }, object]>([
    ["fields that are not sent stay", () => ({ fields: fieldsSent({ Serial: "C8" }) }), { Serial: "C8" }],
    ["a period can have no end", () => ({ fields: fieldsSent({ Warranty: "2027-02-04|" }) }), { Warranty: "2027-02-04|" }],
    ["a period without a start is empty", () => ({ fields: fieldsSent({ Warranty: "|2027-02-04" }) }), { Warranty: null }],
    [
      "a period does not end before it begins",
      () => ({ fields: fieldsSent({ Warranty: "2027-02-04|2027-02-03" }) }),
      { errorField: "fields" },
    ],
    ["a day must exist", () => ({ fields: fieldsSent({ Bought: "2027-02-30" }) }), { errorField: "fields" }],
    ["a price is not negative", () => ({ fields: fieldsSent({ Paid: "-1" }) }), { errorField: "fields" }],
    ["a text has a maximum length", () => ({ fields: fieldsSent({ Serial: "C".repeat(191) }) }), { errorField: "fields" }],
    [
      "another radio option replaces the selected one",
      () => ({ options: optionsSent({ Leased: true }) }),
      { options: ["32 GB", "Bag", "EUR", "Leased"] },
    ],
    ["options can be deselected", () => ({ options: optionsSent({ "32 GB": false, EUR: false }) }), { options: ["Bag", "EUR", "Ours"] }],
    [
      "several checkboxes can be selected",
      () => ({ options: optionsSent({ Dock: true }) }),
      { options: ["32 GB", "Bag", "Dock", "EUR", "Ours"] },
    ],
    ["two radio options are refused", () => ({ options: optionsSent({ Ours: true, Leased: true }) }), { errorField: "options" }],
    ["two variants are refused", () => ({ options: optionsSent({ "16 GB": true, "32 GB": true }) }), { errorField: "options" }],
    [
      "fields of another type are refused",
      () => ({ fields: [{ fieldId: makeOtherType().Serial, value: "C8" }] }),
      { errorField: "fields" },
    ],
    [
      "options of another type are refused",
      () => ({ options: [{ entityId: makeOtherType().Bag, selected: true }] }),
      { errorField: "options" },
    ],
    ["deleted fields are ignored", () => ({ fields: [{ fieldId: "gone", value: "C8" }, null] }), {}],
    ["fields must be a list", () => ({ fields: "C8" }), { errorField: "fields" }],
  ])("%s", async (_, bodyOf, expected) => {
    const id = await createFullItem();
    const before = valuesOf(id);
    // Makes sure that the values were there to begin with; otherwise a case that expects them to
    // stay would prove nothing.
    expect(before).toEqual({ ...full, count: [5, 7] });
    // The new name travels with the values, which shows whether a refused request is undone as a
    // whole.
    const response = await hr.patch(`/inventories/${id}`, { name: "Renamed", ...bodyOf() });
    const { errorField } = expected as { errorField?: string };
    if (errorField) expect(errorsOf(response)).toMatchObject({ status: 422, fields: [errorField] });
    // The old name after an error means that nothing of the request was saved, even though the
    // name itself was valid.
    expect(itemOf(id).name).toBe(errorField ? "NB-0417" : "Renamed");
    // `count` comes from `before`, so each change must update rows and not add any.
    expect(valuesOf(id)).toEqual(errorField ? before : { ...before, ...expected });
  });

  it("cannot change to those of another type", async () => {
    const id = await createFullItem();
    // The type in the request is ignored without an error, while the name sent with it is saved.
    await hr.patch(`/inventories/${id}`, { name: "Chair", inventoryTypeId: makeOtherType().type });
    expect(itemOf(id)).toMatchObject({ name: "Chair", typeId: ids.type });
  });
});

describe("on the form of a person", () => {
  // Enough to open and save the forms of others and to see their items, but not to change these.
  // `editor` adds that right.
  const keys = ["users.module.read", "users.module.write", "users.location.other.read", "users.information.inventories.other.read"];
  // The list is the complete new set: items of the person that are not in it are returned.
  const saveInventories = (by: SignedIn, person: Id, inventoriesIds: unknown) => by.patch(`/users/common/${person}`, { inventoriesIds });
  const editor = (...more: string[]) => vorkan.person([...keys, "users.information.inventories.other.write", ...more]);

  it("added items are handed out, and missing ones are returned", async () => {
    const person = vorkan.person();
    const kept = insertItem("inUse ok", { userId: person.id });
    const returned = insertItem("inUse ok", { userId: person.id });
    const added = insertItem("available ok");
    // `assignItems` asks for this permission when an item is added, not when one is kept or
    // returned.
    const by = editor("inventories.module.read");
    // Opened before the form is saved, so that it receives the messages about the changes.
    const page = await hr.page("items");

    expect((await saveInventories(by, person.id, [kept, added])).status).toBe(200);
    // The kept item gets no entry, because `assignItems` skips what the person already holds. The
    // other two get one each, written in the name of the editor.
    expect([kept, returned, added].map((id) => [itemOf(id).userId, historyOf(id).map((row) => [row.status, row.userId])])).toEqual([
      [person.id, []],
      [null, [["available", by.id]]],
      [person.id, [["inUse", by.id]]],
    ]);
    const updatedIds = (await page.received())
      .filter(({ name }) => name === "inventories:item.update")
      .map(({ payload }) => payload.data!.id);
    // The kept item must not be announced. Sorting makes the order of the messages irrelevant.
    expect(updatedIds.toSorted()).toEqual([returned, added].toSorted());
  });

  // The form is stricter than the dialog, which may hand out a broken item: here the state must be
  // ok as well.
  it.each([
    ["in use", "inUse ok Daria"],
    ["broken", "available broken"],
    ["archived", "archived ok"],
  ])("an item that is %s is not handed out", async (_, start) => {
    // A new person holds nothing yet, so the item is the only change that the form asks for.
    const [person, id] = [vorkan.person(), insertItem(start)];
    expect(errorsOf(await saveInventories(editor("inventories.module.read"), person.id, [id]))).toMatchObject({
      status: 422,
      fields: ["inventoriesIds"],
    });
    expect(formatItem(itemOf(id))).toBe(start);
  });

  it("users who cannot see an item cannot take it, but can return their own", async () => {
    const self = vorkan.person(["profile.information.inventories.write"]);
    // One item is already held by the person, the other is free and can't be seen without
    // permission.
    const [own, free] = [insertItem("inUse ok", { userId: self.id }), insertItem()];
    // Keeping one's own item needs no permission for items, so the refusal is due to the free one.
    expect((await self.patch("/profile", { inventoriesIds: [own, free] })).status).toBe(422);
    expect((await self.patch("/profile", { inventoriesIds: [] })).status).toBe(200);
    expect([own, free].map((id) => formatItem(itemOf(id)))).toEqual(["available ok", "available ok"]);
  });

  it("the things of a deleted person can be handed out again", async () => {
    const [leaver, id] = [vorkan.person(), insertItem()];
    // Handing it out by a request writes a first history entry, which is why the return is looked
    // up as the last one below.
    await hr.patch(`/inventories/${id}`, { status: "inUse", userId: leaver.id });
    const admin = vorkan.person(["all"]);
    expect((await admin.delete(`/users/common/${leaver.id}`)).status).toBe(200);
    expect(formatItem(itemOf(id))).toBe("available ok");
    // The return is recorded for the person who deleted the employee.
    expect(historyOf(id).at(-1)).toMatchObject({ status: "available", userId: admin.id });
  });
});

describe("permissions", () => {
  it("a person's items only show their names to users without permission for items", async () => {
    const self = vorkan.person();
    const body = {
      name: "Projector",
      inventoryTypeId: ids.type,
      status: "inUse",
      userId: self.id,
      fields: [{ fieldId: ids.Serial, value: "secret" }],
    };
    const id = (await hr.post("/inventories", body)).body.result;
    // Asks for everything around the items, so the test shows that naming a relation doesn't get
    // past the permission.
    const relations = "relations=inventories,inventories.type,inventories.field_values,inventories.histories";
    const { data, result } = (await self.get(`/profile?${relations}`)).body;
    expect(data.profile[result].inventories).toEqual([id]);
    // The comparison is exact: status, note, type and holder must be absent, not merely empty.
    expect(data.inventory[id]).toEqual({ id, name: "Projector", createdAt: expect.any(String), updatedAt: expect.any(String) });
    // Searches the whole response, since the value could also arrive in a record of its own beside
    // the item.
    expect(JSON.stringify(data)).not.toContain("secret");
  });

  it.each<[string, (by: SignedIn, id: Id) => Promise<ApiResponse>]>([
    ["the list", (by) => by.get("/inventories")],
    ["a search", (by) => by.get("/inventories?search=NB")],
    ["an item", (by, id) => by.get(`/inventories/${id}`)],
    ["a change", (by, id) => by.patch(`/inventories/${id}`, assignDialog("archived ok")[1])],
    ["a deletion", (by, id) => by.delete(`/inventories/${id}`)],
    ["a new item", (by) => by.post("/inventories", { name: "Mine", inventoryTypeId: ids.type })],
  ])("%s requires permission", async (_, send) => {
    const id = insertItem();
    // The permissions for types are granted on purpose, to show that they don't open the items.
    expect((await send(vorkan.person(["inventories.types.read", "inventories.types.write"]), id)).status).toBe(403);
    // Matters for the change and the deletion, which must not take effect before they are refused.
    expect(formatItem(itemOf(id))).toBe("available ok");
  });
});

it("the list includes archived items, unless it is filtered by status", async () => {
  // A type of its own keeps the items of other tests out of the results.
  const chair = makeType(vorkan, "Chair");
  const holder = vorkan.person().id;
  // The names are in alphabetical order, which is the order the query asks for.
  const names = { Aeron: "available ok", Bar: "archived broken", Cantilever: "inUse repair" };
  for (const [name, start] of Object.entries(names))
    insertItem(start, { name, typeId: chair.type, userId: start.startsWith("inUse") ? holder : null });
  const found = async (query: string) => {
    const { data, result } = (await hr.get(`/inventories?page=1&orderBy=name&orderDir=ASC&typeIds=${chair.type}${query}`)).body;
    // The order is taken from `result`, because `data` is a record by id and says nothing about
    // it.
    return result.map((id: Id) => data.inventory[id].name).join(" ");
  };
  expect(await found("")).toBe("Aeron Bar Cantilever");
  expect(await found("&status=all")).toBe("Aeron Bar Cantilever");
  expect(await found("&status=archived")).toBe("Bar");
  // Values separated by a comma are alternatives. Bar is missing because it is broken, not because
  // it is archived.
  expect(await found("&state=repair,ok")).toBe("Aeron Cantilever");
  expect(await found(`&userIds=${holder}`)).toBe("Cantilever");
  // The search finds a part of the name and ignores upper and lower case.
  expect(await found("&search=aer")).toBe("Aeron");
});
