/*
 * Tests custom fields through the API, from editing groups to the values that people enter in
 * their profiles. All tests share one running instance and one editor, so records of earlier tests
 * remain, and a test that depends on exact contents clears a table first. Groups are created by a
 * helper that returns their fields by name, and the tests of values build a new group and a new
 * person each time.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { fieldGroup } from "#common/records/field.ts";
import { usersFieldValue } from "#common/records/fieldValue.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let editor: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  editor = vorkan.person(["fields.module.read", "fields.module.write"]);
});
afterAll(() => vorkan.close());

type FieldForm = { id?: string; name?: string; type?: string; ordering?: number; options?: { id?: string; label: string }[] };

/**
 * Creates a group as the editor and returns its id with the stored fields by name. Names have to
 * differ within a group, otherwise the later field replaces the earlier one in the result.
 */
async function addGroup(fields: FieldForm[], entity = "users") {
  const { data, result } = (await editor.post("/fields/groups", { name: "Office life", entity, fields })).body;
  const ids: string[] = data.fieldGroup[result].fields;
  return { id: result as string, fields: Object.fromEntries(ids.map((id) => [data.field[id].name, data.field[id]])) };
}
const options = (...labels: string[]) => labels.map((label) => ({ label }));

it("changes the fields of a group, but not their type", async () => {
  const { id, fields } = await addGroup([
    { name: "Hobby", type: "text", ordering: 2 },
    { name: "Size", type: "radio-group", ordering: 1, options: options("S", "M") },
  ]);
  const { Size } = fields;
  const [small, medium] = Size.options;
  // Leaves out "Hobby" and the option "S", which deletes both. "M" keeps its id and gets a new
  // label, "XL" has no id and is created, and the different type has to be ignored.
  const sent = [{ id: Size.id, name: "T-shirt", type: "text", ordering: 1, options: [{ id: medium, label: "Medium" }, { label: "XL" }] }];
  const { data } = (await editor.patch(`/fields/groups/${id}`, { fields: sent })).body;
  expect(data.fieldGroup[id].fields).toEqual([Size.id]);
  expect(data.field[Size.id]).toMatchObject({ name: "T-shirt", type: "radio-group", ordering: 1, group: id });

  const single = (await editor.get(`/fields/${Size.id}`)).body;
  // Options are numbered by their position in the sent list, so "Medium" moves from second place
  // to 0.
  expect(single.data.field[Size.id].options.map((option: string) => single.data.fieldOption[option])).toMatchObject([
    { id: medium, label: "Medium", ordering: 0 },
    { label: "XL", ordering: 1 },
  ]);
  expect(single.data.fieldOption).not.toHaveProperty(small);
});

it("rejects a change that removes all options of a field", async () => {
  const { id, fields } = await addGroup([{ name: "Size", type: "radio-group", options: options("S", "M") }]);
  const response = await editor.patch(`/fields/groups/${id}`, { fields: [{ id: fields.Size.id, options: [] }] });
  expect(errorsOf(response).fields).toEqual(["fields"]);
});

// Each row has the permissions of a person and the entities whose fields they can then read, in
// alphabetical order.
it.each([
  [[], []],
  [["candidates.information.customFields.read"], ["candidates"]],
  [["profile.information.fields.read"], ["users"]],
  [["fields.module.read"], ["candidates", "users"]],
])("users with %j can read the fields of %j", async (keys, entities) => {
  const person = vorkan.person(keys);
  const readable: string[] = [];
  // Goes through the entities alphabetically, so that `readable` can be compared without sorting.
  for (const entity of ["candidates", "users"]) {
    const { fields } = await addGroup([{ name: "Hobby", type: "text" }], entity);
    if ((await person.get(`/fields/${fields.Hobby.id}`)).status === 200) readable.push(entity);
  }
  const { result } = (await person.get("/fields/groups")).body;
  // The list can also contain groups of earlier tests, so only the distinct entities are compared.
  const visibleEntities = new Set(result.map((id: string) => vorkan.store.get(fieldGroup, id)!.entity));
  expect([[...visibleEntities].toSorted(), readable]).toEqual([entities, entities]);
});

it("broadcasts every group that shifts when one is dragged", async () => {
  // Groups left by other tests would take part in the ordering and change the expected numbers.
  vorkan.store.run("DELETE FROM fieldGroup");
  const ids: string[] = [];
  for (let count = 0; count < 4; count += 1) ids.push((await addGroup([{ name: "Hobby", type: "text" }])).id);
  // Opened after the groups were created, so that it receives only the events of the drag.
  const page = await editor.page("another");
  await editor.patch(`/fields/groups/${ids[3]}`, { ordering: 0 });
  // The dragged group takes 0, and the second and third make room below it at -1 and -2. The first
  // one is above them at 1 and gets no event, which is why the expected events start with the
  // second.
  expect(ids.map((id) => vorkan.store.get(fieldGroup, id)!.ordering)).toEqual([1, -1, -2, 0]);
  const events = await page.received();
  expect(events.map(({ name, payload }) => `${name} ${payload.data!.id}`).toSorted()).toEqual(
    ids
      .slice(1)
      .map((id) => `fields:groups.update ${id}`)
      .toSorted(),
  );
});

describe("field values", () => {
  let group: Awaited<ReturnType<typeof addGroup>>;
  let person: SignedIn;
  beforeEach(async () => {
    // A profile contains every field for employees, so leftover fields would appear in the
    // expected values.
    vorkan.store.run("DELETE FROM field");
    group = await addGroup([
      { name: "Hobby", type: "text" },
      { name: "Size", type: "radio-group", options: options("S", "M") },
      { name: "Diet", type: "check-group", options: options("Vegan", "No nuts", "No milk") },
    ]);
    person = vorkan.person(["profile.information.fields.write"]);
  });

  // Builds the value of a field with options as a form sends it: all options, each with its state.
  // For "Diet", the indexes 0 and 2 select "Vegan" and "No milk". The group is read at the time of
  // the call, because it is replaced before each test.
  const selectOptions = (name: string, ...indexes: number[]) => ({
    fieldId: group.fields[name].id,
    fieldValuesOptions: group.fields[name].options.map((optionId: string, index: number) => ({
      optionId,
      selected: indexes.includes(index),
    })),
  });
  /** Returns the visible values by field name. */
  async function visibleValues(reader = person, path = "/profile?relations=fields_values") {
    // The reader may be somebody else, but the values are those of `person`, so the path has to
    // lead to that user.
    const { data } = (await reader.get(path)).body;
    return Object.fromEntries(
      data.user[person.id].fieldsValues.map((pair: { field: string; value: string | null }) => {
        // Stays null for a field that was not filled, and the result then shows null instead of an
        // empty list.
        const value = pair.value && data.fieldValue[pair.value];
        const selected = value?.valuesOptions.map((id: string) => data.fieldValueOption[id]).filter((option: any) => option.selected);
        return [
          data.field[pair.field].name,
          value && (value.value ?? selected.map((option: any) => data.fieldOption[option.optionId].label)),
        ];
      }),
    );
  }

  it("include every field for employees, filled or not, and keep those that a change omits", async () => {
    // A field for candidates must not appear in the profile of an employee.
    await addGroup([{ name: "Notice period", type: "text" }], "candidates");
    expect(await visibleValues()).toEqual({ Hobby: null, Size: null, Diet: null });
    // The spaces around "Chess" are expected to be removed when it is stored.
    await person.patch("/profile", { fieldsValues: [selectOptions("Diet", 0, 2), { fieldId: group.fields.Hobby.id, value: " Chess " }] });
    expect(await visibleValues()).toEqual({ Hobby: "Chess", Size: null, Diet: ["Vegan", "No milk"] });
    await person.patch("/profile", { fieldsValues: [selectOptions("Diet", 1), selectOptions("Size", 1)] });
    expect(await visibleValues()).toEqual({ Hobby: "Chess", Size: ["M"], Diet: ["No nuts"] });
    // The value for "Diet" was replaced, although it was sent without its id.
    expect(vorkan.store.find(usersFieldValue, "userId = ?", person.id)).toHaveLength(3);
  });

  it("are deleted with the option, the field and the group", async () => {
    await person.patch("/profile", { fieldsValues: [selectOptions("Diet", 0, 1), selectOptions("Size", 0)] });
    const { Diet } = group.fields;
    // Keeps only one option of "Diet" and, as the only field sent, also removes "Hobby" and "Size"
    // from the group.
    const changedField = { id: Diet.id, options: [{ id: Diet.options[1], label: "No nuts" }] };
    await editor.patch(`/fields/groups/${group.id}`, { fields: [changedField] });
    expect(await visibleValues()).toEqual({ Diet: ["No nuts"] });
    // An open form still contains the deleted field.
    expect((await person.patch("/profile", { fieldsValues: [selectOptions("Size", 1), selectOptions("Diet", 0, 1)] })).status).toBe(200);
    // The selection of "Size" and of the deleted option "Vegan" is ignored, while the rest of the
    // form is accepted.
    expect(await visibleValues()).toEqual({ Diet: ["No nuts"] });
    await editor.delete(`/fields/groups/${group.id}`);
    // Also looks into the table, since values that are merely hidden would not show up in the
    // profile.
    expect([await visibleValues(), vorkan.store.find(usersFieldValue, "userId = ?", person.id)]).toEqual([{}, []]);
  });

  it("are rejected if invalid, and nothing else of the form is stored", async () => {
    const other = await addGroup([{ name: "Notice period", type: "text" }], "candidates");
    const { Hobby } = group.fields;
    // In order: two selected options in a radio group, a text of 5001 characters, a text for a
    // check group, and a field that belongs to candidates.
    for (const row of [
      selectOptions("Size", 0, 1),
      { fieldId: Hobby.id, value: "x".repeat(5001) },
      { fieldId: group.fields.Diet.id, value: "Vegan" },
      { fieldId: other.fields["Notice period"].id, value: "A month" },
    ]) {
      // The first row is valid. If rows were stored one by one before the check, "Chess" would
      // remain.
      const sent = [{ fieldId: Hobby.id, value: "Chess" }, row];
      expect(errorsOf(await person.patch("/profile", { fieldsValues: sent }))).toMatchObject({ status: 422, fields: ["fieldsValues"] });
    }
    expect(await visibleValues()).toEqual({ Hobby: null, Size: null, Diet: null });
  });

  it("can be read and changed only with permission", async () => {
    const sent = { fieldsValues: [{ fieldId: group.fields.Hobby.id, value: "Chess" }] };
    await person.patch("/profile", sent);
    const path = `/users/common/${person.id}?relations=fields_values`;
    const reader = vorkan.person(["users.module.read", "users.information.fields.other.read"]);
    expect(await visibleValues(reader, path)).toMatchObject({ Hobby: "Chess" });
    const employee = vorkan.person(["users.module.read"]);
    const { data } = (await employee.get(path)).body;
    // Checks the whole response for the text, so that the value cannot slip through in another
    // part of the data.
    expect([data.user[person.id].fieldsValues, data.field, JSON.stringify(data).includes("Chess")]).toEqual([[], undefined, false]);
    // This person lacks the permission to write fields. The test looks at the stored values and
    // leaves the status of the response open.
    await employee.patch("/profile", sent);
    expect(vorkan.store.find(usersFieldValue, "userId = ?", employee.id)).toEqual([]);
  });
});
