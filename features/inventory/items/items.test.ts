/*
 * Tests how the values of an item travel from storage to the form, into drafts and requests, and
 * through validation, and how history entries are merged. Most tests share one item type and build
 * form values for it with `buildInventoryValues`. `sentOf` then converts them to a request and
 * flattens it, so that a single comparison covers texts, selected options and the number of
 * options. The history test is independent of these fixtures.
 */
import { safeParse } from "valibot";
import { describe, expect, it, test } from "vitest";
import type { InventoryFieldType } from "#common/inventoryFields.ts";
import type { InventoryEntry, InventoryTypeEntry } from "../store.ts";
import { draftFieldsFor } from "./form/draftFields.ts";
import { buildInventoryValues, itemSchema, toInventoryBody, type ItemValue, type ItemValues } from "./form/values.ts";
import { mergeHistory, type HistoryEntry } from "./page/history.ts";

/**
 * The label doubles as the id, so that expected results can name options in words. The position in
 * the list becomes the `ordering`.
 */
const toOptions = (labels: string[]) => labels.map((label, ordering) => ({ id: label, label, ordering }));
const field = (id: string, type: InventoryFieldType, ...options: string[]) => ({
  id,
  name: id,
  type,
  icon: "Circle",
  options: toOptions(options),
});
/**
 * The blocks are listed in the reverse of their `ordering`, so a test that expects Hardware first
 * also proves that they are sorted. The type has six options in total: two in each group, one
 * variant and one currency.
 */
const type = {
  id: "Laptop",
  blocks: [
    { id: "Owner", type: "radio_group", ordering: 2, options: toOptions(["Ours", "Leased"]) },
    { id: "With", type: "checkbox_group", ordering: 1, options: toOptions(["Bag", "Dock"]) },
    {
      id: "Hardware",
      type: "field_group",
      ordering: 0,
      fields: [
        field("Serial", "TEXT"),
        field("Memory", "VARIANTS", "32 GB"),
        field("Bought", "DATE"),
        field("Warranty", "PERIOD"),
        field("Paid", "PRICE", "EUR"),
      ].map((one, ordering) => ({ ...one, ordering })),
    },
  ],
} as unknown as InventoryTypeEntry;

/**
 * The keys of `values` are field ids. Only selected options are listed, so an option that is not
 * passed counts as unselected.
 */
const itemWith = (values: Record<string, string>, ...selectedIds: string[]) =>
  ({
    fieldValues: Object.entries(values).map(([inventoryTypeBlockFieldId, value]) => ({ id: "", inventoryTypeBlockFieldId, value })),
    valueOptions: selectedIds.map((entityId) => ({ id: "", entityId, selected: true })),
  }) as unknown as InventoryEntry;

/** Returns the values in the request by field, the selected options, and how many options the request contains. */
function sentOf(fields: ItemValues, itemType: typeof type | null = type) {
  // Without `typeId` and `files`, the body consists of options and fields only. A null `itemType`
  // stands for a type that is not loaded yet.
  const body = toInventoryBody({ fields }, { type: itemType });
  // Each field becomes a property named by its id, so the result can be compared with the stored
  // texts directly. The selected ids keep the order of the request.
  return {
    ...Object.fromEntries(body.fields!.map(({ fieldId, value }) => [fieldId, value])),
    selectedIds: body.options!.filter(({ selected }) => selected).map(({ entityId }) => entityId),
    optionCount: body.options!.length,
  };
}

describe("the values of an item", () => {
  // A period is stored as one text with its start and end separated by a bar. The price holds only
  // the amount, as its currency is an option.
  const stored = { Serial: "C7", Bought: "2024-01-10", Warranty: "2024-01-10|2024-02-20", Paid: "12.5" };

  it("are sent as they were stored, in the order of the type's blocks", () => {
    // No block contains the option "deleted since", so it finds no place in the form values and is
    // missing from the request as well.
    const fields = buildInventoryValues(type, itemWith(stored, "32 GB", "Dock", "Ours", "deleted since"));
    // A field group gives a key for each field and a checkbox group one for each option, but a
    // radio group has a single key, the id of the block. That makes five, two and one.
    expect(Object.keys(fields)).toEqual(["Serial", "Memory", "Bought", "Warranty", "Paid", "Bag", "Dock", "Owner"]);
    // EUR counts as selected, because it is the only currency
    const selectedIds = ["32 GB", "EUR", "Dock", "Ours"];
    // All six options are sent, including the unselected Bag and Leased. Memory has no text,
    // because its choice is sent as an option.
    expect(sentOf(fields)).toEqual({ ...stored, Memory: null, selectedIds, optionCount: 6 });
    // a user can open a draft and save it before the type is loaded: then only the selected options are sent
    expect(sentOf(fields, null)).toEqual({ ...stored, Memory: null, selectedIds, optionCount: 4 });
  });

  it("are sent with the ids of the stored values that they replace", () => {
    const serial = { inventoryTypeBlockFieldId: "Serial", value: "C7" };
    // This shadows the outer `stored`, since here the ids of the rows matter. It is used twice
    // below: to fill the form values, and as the source of the ids to repeat.
    const stored = { fieldValues: [{ id: "1", ...serial }], valueOptions: [{ id: "2", entityId: "Dock", selected: true }] } as never;
    const { fields, options } = toInventoryBody({ fields: buildInventoryValues(type, stored) }, { type, stored });
    // Rows without an id are dropped, so the lists show exactly which rows refer to stored ones.
    const idsOf = (rows: { id?: string }[] = []) => rows.flatMap(({ id }) => id ?? []);
    expect(fields![0]).toEqual({ id: "1", fieldId: "Serial", value: "C7" });
    expect([idsOf(fields), idsOf(options)]).toEqual([["1"], ["2"]]);
  });

  it("are restored from drafts, in which other clients may only include the changed half", () => {
    const item = itemWith(stored, "32 GB", "Dock", "Ours");
    const values = buildInventoryValues(type, item);
    // The source is passed as a function that returns the type and the stored item.
    const { fields } = draftFieldsFor(() => ({ type, stored: item }));
    const draft = fields.write(values, { typeId: "Laptop" });
    // A draft splits a period: the start is the value, and the end goes into the payload.
    expect(draft.fields.Warranty).toMatchObject({ value: "2024-01-10", payload: { endDate: "2024-02-20" } });
    expect(draft.options["32 GB"]).toMatchObject({ selected: true, entityType: "field_options" });
    expect(fields.read(draft)).toEqual(values);
    // This draft has no `fields`, so the texts expected below have to come from the stored item.
    // Only the owner differs from it.
    const leased = { options: { ...draft.options, Ours: { selected: false }, Leased: { selected: true } } };
    expect(fields.read(leased)).toEqual({ ...values, Owner: { ...values.Owner, selectedOption: "Leased" } });
    // A draft can also hold the rows in the shape of the form itself, and these have to be
    // readable too.
    const earlierDraft = { fields: values };
    expect(fields.read(earlierDraft)).toEqual(values);
  });

  it("include a currency that the price no longer offers", () => {
    // This takes the third block by its place in the array, not by its `ordering`.
    const [, , hardware] = type.blocks!;
    // EUR moves from the options to the former currencies, which leaves USD as the only one on
    // offer. A single currency is selected by default only if no other is, so EUR has to stay
    // selected.
    const withoutEuro = { ...field("Paid", "PRICE", "USD"), ordering: 0, formerCurrencies: [{ id: "EUR", label: "EUR" }] };
    const changedType = { ...type, blocks: [{ ...hardware, fields: [withoutEuro] }] } as unknown as typeof type;
    const sent = sentOf(buildInventoryValues(changedType, itemWith({ Paid: "12.5" }, "EUR")), changedType);
    // The two options are USD, which the type offers, and EUR, which is added because it is
    // selected.
    expect(sent).toEqual({ Paid: "12.5", selectedIds: ["EUR"], optionCount: 2 });
  });

  it("are empty for a new item, except for the currency of a price if there is only one", () => {
    const none = { Serial: null, Memory: null, Bought: null, Warranty: null, Paid: null };
    // Options are sent for a new item as well, the unselected ones included, hence six.
    expect(sentOf(buildInventoryValues(type))).toEqual({ ...none, selectedIds: ["EUR"], optionCount: 6 });
    expect(buildInventoryValues()).toEqual({});
  });

  type Typed = Partial<Pick<ItemValue, "value" | "endDate">>;
  // The last column lists the final parts of the expected error keys in order; without it, the
  // input has to be valid. The day picked at +13:00 is still February 3 in UTC, so the case fails
  // if the date is converted to UTC before its day is taken.
  test.each<[what: string, fieldId: string, typed: Typed, sent: string | null, errors?: string[]]>([
    ["a period without an end", "Warranty", { value: "2027-02-04" }, "2027-02-04|"],
    ["an end without a start", "Warranty", { endDate: "2027-02-04" }, null, ["invalid"]],
    ["a period of one day", "Warranty", { value: "2027-02-04", endDate: "2027-02-04" }, "2027-02-04|2027-02-04"],
    [
      "an end before the start",
      "Warranty",
      { value: "2027-02-05", endDate: "2027-02-04" },
      "2027-02-05|2027-02-04",
      ["mustBeLess", "mustBeGreater"],
    ],
    ["a day picked in a zone far in the east", "Bought", { value: "2027-02-04T00:00:00.000+13:00" }, "2027-02-04"],
    ["half a date", "Bought", { value: "Invalid DateTime" }, "Invalid DateTime", ["invalid"]],
    ["a long text", "Serial", { value: "C".repeat(191) }, "C".repeat(191), ["max"]],
    ["a negative price", "Paid", { value: "-1" }, "-1", ["min"]],
  ])("are converted for the request and validated: %s", (_, fieldId, typed, sent, errors = []) => {
    // Each case changes one row of an otherwise empty item, so an error can only come from that
    // row.
    const emptyValues = buildInventoryValues(type);
    const fields = { ...emptyValues, [fieldId]: { ...emptyValues[fieldId]!, ...typed } };
    // Invalid input is converted too: half a date stays a text instead of turning into null, which
    // would look like an empty field.
    expect(sentOf(fields)).toMatchObject({ [fieldId]: sent });
    const { issues = [] } = safeParse(itemSchema, { name: "NB", typeId: "Laptop", status: "available", state: "ok", fields, files: [] });
    // A message is a translation key such as "inventory:components.forms.validation.price.min", of
    // which only "min" is compared.
    expect(issues.map(({ message }) => message.split(".").at(-1))).toEqual(errors);
  });
});

// An entry is written as its id, person and time. The result joins the remaining ids, so one
// string shows both the order and what was merged. In the last case the times are equal, and the
// stable sort keeps the given order.
test.each<[what: string, entries: string[], shown: string]>([
  ["the newest change is first", ["a Ann 10:00:00", "b Ann 12:00:00"], "ba"],
  ["changes by one person within the same minute are one entry", ["a Ann 10:00:05", "b Ann 10:00:55"], "b"],
  ["changes at 10:00:45 and 10:01:15 stay apart, since they are in different minutes", ["a Ann 10:00:45", "b Ann 10:01:15"], "ba"],
  ["changes by two people stay apart", ["a Ann 10:00:05", "b Bob 10:00:05"], "ab"],
])("history: %s", (_, entries, shown) => {
  const list = entries.map((entry) => {
    const [id, userId, time] = entry.split(" ");
    return { id, userId, changeDate: `2027-02-04T${time}.000Z` } as HistoryEntry;
  });
  expect(
    mergeHistory(list)
      .map(({ id }) => id)
      .join(""),
  ).toBe(shown);
});
