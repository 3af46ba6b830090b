// All dictionaries follow the same rules; each row contains the differences.
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { RecordDeclaration } from "#common/record.ts";
import { department } from "#common/records/department.ts";
import { employment } from "#common/records/employment.ts";
import { eventType } from "#common/records/event.ts";
import { fieldGroup } from "#common/records/field.ts";
import { gender } from "#common/records/gender.ts";
import { holiday } from "#common/records/holiday.ts";
import { leavePolicyType } from "#common/records/leavePolicy.ts";
import { level } from "#common/records/level.ts";
import { location } from "#common/records/location.ts";
import { platform } from "#common/records/platform.ts";
import { position } from "#common/records/position.ts";
import { skill } from "#common/records/skill.ts";
import { step } from "#common/records/step.ts";
import { tag, type Tag } from "#common/records/tag.ts";
import { template } from "#common/records/template.ts";
import { timetable, weekDays } from "#common/records/timetable.ts";
import { user } from "#common/records/user.ts";
import { usersSkill } from "#common/records/userRows.ts";
import type { Row } from "../engine/data/table.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

/**
 * What differs between dictionaries. Optional properties that are left out fall back to what the
 * path suggests, or mean that the dictionary has nothing special there.
 */
type Case = {
  record: RecordDeclaration;
  /** Required properties besides the name. */
  body?: Row;
  /** Public properties besides id and name. */
  publicProperties?: Row;
  /** Change, and properties of the record that the response returns. */
  change: [sent: Row, returned: Row];
  /** Invalid bodies with the expected errors. */
  invalid: [body: Row, fields: string[]][];
  /** Property of an employee that refers to the dictionary. */
  userProperty?: string;
  /** Permissions, if their keys do not follow the name. */
  permissions?: { read: string; write: string | string[] };
  /**
   * Name of the event that a change broadcasts, if it does not follow the path. With false, no
   * event is expected.
   */
  event?: string | false;
  /** Permissions to see the names, if these are not public. */
  namePermissions?: string[];
};

/**
 * A text of 191 characters, which the cases below expect to be refused as a name.
 */
const long = "x".repeat(191);
/**
 * Both properties are wrong at the same time, so the response has to name every invalid field and
 * not just the first.
 */
const tooLong: [Row, string[]] = [{ name: long, note: "x".repeat(5001) }, ["name", "note"]];
/**
 * The name consists of spaces only. Employments accept such a name, so their case uses an empty
 * one instead.
 */
const unnamed: [Row, string[]] = [{ name: "  " }, ["name"]];

/**
 * The keys are API paths, and every entry goes through all tests of the `describe` block below.
 * Expected values depend on the state those tests create: `usersCount` is 1 because one employee
 * is assigned first, and `ordering` is 1 because the list is empty when the record is added. A new
 * dictionary needs a valid `body`, or its creation fails, and each invalid case must break only
 * the fields it names.
 */
const dictionaries: Record<string, Case> = {
  "/positions": {
    record: position,
    change: [{ note: " Hi " }, { note: "Hi", usersCount: 1 }],
    invalid: [tooLong, unnamed],
    userProperty: "positionId",
  },
  "/employments": {
    record: employment,
    // Names of employments are stored as typed, even if they are blank.
    change: [
      { name: "  ", note: "" },
      { name: "  ", note: null },
    ],
    invalid: [tooLong, [{ name: "" }, ["name"]]],
    userProperty: "employmentId",
  },
  "/departments": {
    record: department,
    publicProperties: { usersCount: 1, headUser: null, parent: null },
    change: [{ headUserId: "" }, { headUser: null, parent: null, usersCount: 1 }],
    invalid: [tooLong, unnamed, [{ name: "x", headUserId: "nobody", parentId: "nowhere" }, ["headUserId", "parentId"]]],
    userProperty: "departmentId",
  },
  "/levels": {
    record: level,
    publicProperties: { ordering: 1 },
    // The first record always gets 1.
    change: [
      { note: "Hi", ordering: 7 },
      { note: "Hi", ordering: 1 },
    ],
    invalid: [tooLong, unnamed],
    userProperty: "levelId",
    event: false,
  },
  "/steps": {
    record: step,
    publicProperties: { ordering: 1, color: "no_color", type: "process" },
    change: [
      { type: "rejected", default: true, ordering: 7 },
      { type: "rejected", default: true, ordering: 1 },
    ],
    invalid: [tooLong, unnamed, [{ name: "Call", color: "pink", type: "final" }, ["color", "type"]]],
  },
  "/genders": {
    record: gender,
    publicProperties: { icon: "notSet" },
    change: [{ icon: "other" }, { icon: "other" }],
    invalid: [tooLong, unnamed, [{ name: "x", icon: "alien" }, ["icon"]]],
    userProperty: "genderId",
  },
  "/timetables": {
    record: timetable,
    body: { monday: "7.5", friday: 24 },
    publicProperties: { ...Object.fromEntries(weekDays.map((day) => [day, 0])), monday: 7.5, friday: 24 },
    change: [{ sunday: "0.5" }, { monday: 7.5, sunday: 0.5 }],
    invalid: [
      tooLong,
      unnamed,
      [{ name: "x", monday: "24.5", tuesday: -1, friday: "7.2", sunday: "many" }, ["monday", "tuesday", "friday", "sunday"]],
    ],
    userProperty: "timetableId",
  },
  "/skills": {
    record: skill,
    body: { ranges: [{ range: "Basics" }] },
    publicProperties: { ranges: [expect.any(String)] },
    change: [{ note: "Hi" }, { note: "Hi", ranges: [expect.any(String)] }],
    invalid: [
      tooLong,
      unnamed,
      ...[[], [{ range: " " }], [{ range: long }], [{ range: "x", color: "plaid" }]].map((ranges): [Row, string[]] => [
        { name: "x", ranges },
        ["ranges"],
      ]),
    ],
  },
  "/locations": {
    record: location,
    body: { country: "UA" },
    change: [{ city: " Київ " }, { city: "Київ", readonly: false }],
    invalid: [
      [{ name: long, city: long, postalCode: "1234567890123", address: long }, ["name", "city", "postalCode", "address"]],
      [{ name: " ", country: "" }, ["name", "country"]],
    ],
    publicProperties: { readonly: true },
    permissions: {
      read: "locations.module.other.read",
      write: ["locations.module.self.write", "locations.module.other.write"],
    },
  },
  "/holidays": {
    record: holiday,
    body: { days: [{ day: "29.02", name: "Leap day", workingDay: true }] },
    publicProperties: { days: [expect.any(String)] },
    change: [{ days: [{ day: "01.01", name: "New Year" }] }, { days: [expect.any(String)] }],
    invalid: [
      [{ name: long, days: [{ day: "01.01", name: long }] }, ["name", "days"]],
      unnamed,
      ...[[], [{ name: "x" }], [{ day: "30.02", name: "x" }], [{ day: "2027-01-01", name: "x" }]].map((days): [Row, string[]] => [
        { name: "x", days },
        ["days"],
      ]),
    ],
  },
  "/tags": {
    record: tag,
    body: { applications: ["users"] },
    publicProperties: { color: "no_color" },
    change: [{ color: "teal" }, { color: "teal", applications: ["users"] }],
    invalid: [tooLong, unnamed, [{ name: "x", color: "plaid" }, ["color"]], [{ name: "x", applications: ["pets"] }, ["applications"]]],
  },
  "/platforms": {
    record: platform,
    body: { url: "https://jobs.test/kyiv?remote" },
    change: [{ url: "" }, { url: null }],
    invalid: [
      tooLong,
      unnamed,
      ...["javascript:alert(1)", "https://jobs.test:80"].map((url): [Row, string[]] => [{ name: "x", url }, ["url"]]),
    ],
  },
  "/templates": {
    record: template,
    body: { text: " " },
    change: [{ status: "archived" }, { status: "archived", text: " " }],
    invalid: [
      tooLong,
      unnamed,
      [{ name: "x", text: "" }, ["text"]],
      [{ name: "x", text: "x".repeat(10_001), status: "lost" }, ["text", "status"]],
    ],
  },
  "/leave/policy-types": {
    record: leavePolicyType,
    publicProperties: { icon: "circle" },
    change: [{ icon: "flight" }, { icon: "flight", note: null }],
    invalid: [tooLong, unnamed, [{ name: "x", icon: "rocket" }, ["icon"]]],
    permissions: { read: "leaves.policies.types.read", write: "leaves.policies.types.write" },
    event: "leave:type.update",
  },
  "/events/types": {
    record: eventType,
    publicProperties: { color: "no_color" },
    change: [{ color: "teal" }, { color: "teal", note: null }],
    invalid: [tooLong, unnamed, [{ name: "x", color: "plaid" }, ["color"]]],
    permissions: { read: "events.type.module.read", write: "events.type.module.write" },
    event: "events:eventTypes.update",
  },
  "/fields/groups": {
    record: fieldGroup,
    body: { fields: [{ name: "Size", type: "radio-group", options: [{ label: "M" }] }] },
    publicProperties: { ordering: 1, fields: [expect.any(String)] },
    // The entity of a group cannot be changed.
    change: [
      { note: "Hi", entity: "candidates", ordering: 7 },
      { note: "Hi", entity: "users", ordering: 1 },
    ],
    invalid: [
      tooLong,
      unnamed,
      [{ name: "x", entity: "pets" }, ["entity"]],
      ...[
        [],
        [{ name: "", type: "text" }],
        [{ name: "Size" }],
        [{ name: "Size", type: "check-group" }],
        [{ name: "Size", type: "radio-group", options: [{ label: long }] }],
      ].map((fields): [Row, string[]] => [{ name: "x", fields }, ["fields"]]),
    ],
    permissions: { read: "fields.module.read", write: "fields.module.write" },
    namePermissions: ["profile.information.fields.read"],
    event: "fields:groups.update",
  },
};

/**
 * One server for the whole file. Rows left behind by one test are visible to the next, which is
 * why the tests of the table delete what they add.
 */
let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

// This callback runs while tests are collected, when `vorkan` is not yet set. It may only prepare
// names here, and everything that needs the server belongs in hooks and tests.
describe.each(Object.entries(dictionaries))("%s", (path, { record, body, publicProperties, change, invalid, userProperty, ...more }) => {
  // "/positions" becomes "positions", which gives the permission "positions.module.read" and the
  // event "positions:item.update" below.
  const key = path.slice(1);
  // Responses group records by this kind, so it is needed to find a record in `data`. It can
  // differ from the path.
  const { kind } = record;
  // Defaults replace only undefined, so `event: false` stays false and is not turned into a
  // derived name.
  const {
    permissions = { read: `${key}.module.read`, write: `${key}.module.write` },
    event = `${key}:item.update`,
    namePermissions,
  } = more;
  // The three are undefined until the hook below has run, hence the assertions wherever they are
  // used.
  let [editor, reader, employee]: SignedIn[] = [];
  // Creates a record through the API and returns its id. The name comes after `body`, so it wins
  // if both contain one.
  const add = async (name: string) => (await editor!.post(path, { ...body, name })).body.result as string;
  beforeAll(() => {
    // A dictionary may need one write permission or several, and `flat` makes one list of both
    // forms. The editor can also read, since the tests use them for lists and single records.
    editor = vorkan.person([permissions.read, permissions.write].flat());
    reader = vorkan.person([permissions.read]);
    // Stands for an ordinary user. They have no permissions, except in dictionaries whose names
    // are not public.
    employee = vorkan.person(namePermissions);
  });

  it("changes only the properties that were sent, and broadcasts the change", async () => {
    const id = await add("Перший");
    // Gives the dictionary one employee, so that a `usersCount` of 1 can be expected in the
    // response.
    if (userProperty) vorkan.person([], { [userProperty]: id });
    // The pages are opened after the record was created and before it is changed, so they can
    // receive only what the changes below cause. The editor's page has the same id as the header
    // sent with each change.
    const pages = await Promise.all([editor!.page("own"), reader!.page("r"), employee!.page("c")]);
    // Read from the store and not from a response, because a response may leave out properties
    // that must also stay untouched.
    const before = vorkan.store.get(record, id)!;

    const [sent, expected] = change;
    const changed = await editor!.patch(`${path}/${id}`, sent, { "x-sse-id": "own" });
    expect(changed.body.data[kind][id]).toMatchObject(expected);
    // Every declared field that the request did not mention. Each must have the same value as
    // before, so a default applied by mistake during a change would be noticed.
    const untouched = Object.keys(record.fields).filter((property) => !(property in sent));
    expect(vorkan.store.get(record, id)).toMatchObject(
      Object.fromEntries(untouched.map((property) => [property, (before as Row)[property]])),
    );
    // An empty change is valid and returns the same values. It must not be broadcast either: the
    // reader is expected to have received exactly one event from the two requests.
    const unchanged = await editor!.patch(`${path}/${id}`, {}, { "x-sse-id": "own" });
    expect(unchanged.body.data[kind][id]).toMatchObject(expected);

    // The event does not reach the page that made the change, nor users without permission.
    const events = event ? [{ name: event, payload: { data: { id } } }] : [];
    // In order: the editor's own page, the reader with permission, and the employee without it. If
    // the dictionary has no event, all three lists are empty.
    expect(await Promise.all(pages.map((page) => page.received()))).toEqual([[], events, []]);
    // The record must go, because later tests expect exact lists of names and an `ordering` of 1
    // for the first record.
    await editor!.delete(`${path}/${id}`);
  });

  it("shows all users what pickers need", async () => {
    const id = await add("Відкритий");
    // The count of employees is public in some dictionaries, and the expected value there is 1.
    if (userProperty) vorkan.person([], { [userProperty]: id });
    // The comparison is exact, so any further property that reaches a user without permission,
    // such as a note, fails the test.
    expect((await employee!.get(path)).body.data[kind][id]).toEqual({ id, name: "Відкритий", ...publicProperties });
    await editor!.delete(`${path}/${id}`);
  });

  it("can only be changed with permission", async () => {
    const id = await add("Відкритий");
    // The reader may read but not write. The values sent are valid, so the refusal can only come
    // from the missing permission.
    const responses = [
      await reader!.post(path, { ...body, name: "x" }),
      await reader!.patch(`${path}/${id}`, { name: "x" }),
      await reader!.delete(`${path}/${id}`),
    ];
    expect(responses.map(({ status }) => status)).toEqual([403, 403, 403]);
    // Shows that the refused requests had no effect: the record is still there under its old name.
    expect(vorkan.store.get(record, id)).toMatchObject({ name: "Відкритий" });
    await editor!.delete(`${path}/${id}`);
  });

  it("refuses invalid values and names their fields", async () => {
    // The invalid values replace those of the valid `body`, so nothing else in the request is
    // wrong. The expected list of fields is then complete, and nothing is stored that would have
    // to be deleted.
    for (const [sent, fields] of invalid)
      expect(errorsOf(await editor!.post(path, { ...body, ...sent }))).toEqual({ status: 422, name: "validation", fields });
  });

  it("sorts and finds names in any alphabet, whatever their case", async () => {
    const ids: Record<string, string> = {};
    // The names are added one by one in an unsorted order, so a list in order of creation would
    // not pass. The ids are kept for the cleanup at the end.
    for (const name of ["їжак", "Яма", "Їжа", "ґава", "Zoo їж"]) ids[name] = await add(name);
    // Resolves the ids of the result in the order of the response, which is the order under test.
    const names = async (query: string) => {
      const { result, data } = (await editor!.get(`${path}?orderBy=name&${query}`)).body;
      return result.map((id: string) => data[kind][id].name);
    };
    // Latin letters come before Cyrillic, and "ґ" comes before "ї". "Їжа" precedes "їжак" although
    // it starts with a capital, because case is ignored and the shorter name comes first.
    expect(await names("orderDir=ASC")).toEqual(["Zoo їж", "ґава", "Їжа", "їжак", "Яма"]);
    // The search text is in capitals but finds small letters too, and also in the middle of a
    // name, as in "Zoo їж". The two names without these letters are left out.
    expect(await names("orderDir=DESC&search=ЇЖ")).toEqual(["їжак", "Їжа", "Zoo їж"]);
    for (const id of Object.values(ids)) await editor!.delete(`${path}/${id}`);
  });

  it("is removed from employees when it is deleted", async () => {
    const id = await add("Зайвий");
    // Undefined for dictionaries that employees do not refer to. The last expectation is skipped
    // for them.
    const assignedUser = userProperty && vorkan.person([], { [userProperty]: id });
    const deleted = await editor!.delete(`${path}/${id}`);
    // The deletion answers with the deleted record, so its name is still available although a
    // request for it gives 404 right after.
    expect([deleted.body.result, deleted.body.data[kind][id].name]).toEqual([id, "Зайвий"]);
    expect((await editor!.get(`${path}/${id}`)).status).toBe(404);
    // The employee stays and only loses the reference.
    if (assignedUser) expect(vorkan.store.get(user, assignedUser.id)).toMatchObject({ [userProperty]: null });
  });
});

it("refuses to move a department below itself", async () => {
  const editor = vorkan.person(["departments.module.write"]);
  // Inserts straight into the store, because the editor of this test is needed only for the moves.
  // The result is a chain: Web in Engineering, Engineering in Company.
  const add = (name: string, parentId?: string) => vorkan.store.insert(department, { name, parentId });
  const company = add("Company");
  const engineering = add("Engineering", company);
  const web = add("Web", engineering);
  const move = (id: string, parentId: string) => editor.patch(`/departments/${id}`, { parentId });
  // Tries the department itself, its child and its grandchild. For Web, the check climbs from Web
  // over Engineering to Company, finds the department being moved and refuses.
  for (const parentId of [company, engineering, web])
    expect(errorsOf(await move(company, parentId))).toEqual({ status: 422, name: "validation", fields: ["parentId"] });
  // Moving a department up within its own branch is allowed: above Company there is nothing, so
  // Web is not found there.
  expect((await move(web, company)).status).toBe(200);
});

it("keeps a department when the one above it is deleted", async () => {
  const parentId = vorkan.store.insert(department, { name: "Company" });
  const id = vorkan.store.insert(department, { name: "Engineering", parentId });
  await vorkan.person(["departments.module.write"]).delete(`/departments/${parentId}`);
  // Unlike articles, which are deleted with the one above them, departments below a deleted one
  // remain and move to the top.
  expect(vorkan.store.get(department, id)).toMatchObject({ name: "Engineering", parentId: null });
});

it("employees keep a skill when its level is deleted, and lose it when the skill is deleted", async () => {
  const editor = vorkan.person(["skills.module.read", "skills.module.write"]);
  // Sent in reverse on purpose. The ranges return sorted by `ordering`, so Basics with 1 comes
  // before Expert with 2, and the destructuring below relies on that.
  const ranges = [
    { range: "Expert", color: "lime", ordering: 2 },
    { range: "Basics", ordering: 1 },
  ];
  const created = (await editor.post("/skills", { name: "SQL", ranges })).body;
  const [basics, expert] = created.data.skill[created.result].ranges;
  const { id } = vorkan.person();
  vorkan.store.insert(usersSkill, { userId: id, skillId: created.result, rangeId: expert });
  // Queries the store at each call, so the same function shows the state after every step.
  const currentRanges = () => vorkan.store.find(usersSkill, "userId = ?", id).map(({ rangeId }) => rangeId);

  // The sent list replaces the stored one. Basics is kept and renamed because its id is sent,
  // Fluent is new because it has none, and Expert is deleted because it is missing.
  const sent = [{ id: basics, range: "First steps", ordering: 2 }, { range: "Fluent" }];
  const changed = (await editor.patch(`/skills/${created.result}`, { ranges: sent })).body;
  expect(changed.data.skill[created.result].ranges.map((range: string) => changed.data.skillRange[range])).toMatchObject([
    { range: "Fluent", color: "no_color" },
    { id: basics, range: "First steps", ordering: 2 },
  ]);
  // The employee had the level Expert. One null means that the row for the skill still exists
  // without a level, while the empty list further down means that the row itself is gone.
  expect(currentRanges()).toEqual([null]);
  await editor.delete(`/skills/${created.result}`);
  expect(currentRanges()).toEqual([]);
});

it("filters tags by the kind of record that they can be put on", async () => {
  const editor = vorkan.person(["tags.module.read"]);
  const add = (name: string, applications: Tag["applications"]) => vorkan.store.insert(tag, { name, applications });
  // One tag allows two kinds of records and the other only one, so a filter that compared the
  // whole list instead of looking inside it would miss the first.
  const [both, candidates] = [add("Both", ["users", "candidates"]), add("Candidates", ["candidates"])];
  // Sorted by name, so the results can be compared including their order.
  const found = async (query: string) => (await editor.get(`/tags?orderBy=name&orderDir=ASC${query}`)).body.result;
  expect(await found("&application=users")).toEqual([both]);
  expect(await found("&application=candidates")).toEqual([both, candidates]);
  expect(await found("")).toEqual([both, candidates]);
  // A kind that neither tag allows gives an empty list, not an error.
  expect(await found("&application=questions")).toEqual([]);
});

it("adds a new level to the end of the list, and shifts the others when one is dragged", async () => {
  const editor = vorkan.person(["levels.module.read", "levels.module.write"]);
  const ids: string[] = [];
  // Created one after another, because each new level goes below those that already exist.
  // Parallel requests would make the order random.
  for (const name of ["Trainee", "Junior", "Middle", "Senior"]) ids.push((await editor.post("/levels", { name })).body.result);
  // Positions count downwards from 1, so descending order lists the levels from top to bottom.
  const order = async () => {
    const { result, data } = (await editor.get("/levels?orderBy=ordering&orderDir=DESC")).body;
    return result.map((id: string) => `${data.level[id].name} ${data.level[id].ordering}`);
  };
  expect(await order()).toEqual(["Trainee 1", "Junior 0", "Middle -1", "Senior -2"]);
  // Moves Senior from -2 to 0. The levels it passes go down by one, Junior from 0 to -1 and Middle
  // from -1 to -2, while Trainee above them keeps 1.
  await editor.patch(`/levels/${ids[3]}`, { ordering: 0 });
  expect(await order()).toEqual(["Trainee 1", "Senior 0", "Junior -1", "Middle -2"]);
  // The opposite direction: Trainee goes from 1 to -2, and the three others each move up by one,
  // so the numbers stay without gaps or duplicates.
  await editor.patch(`/levels/${ids[0]}`, { ordering: -2 });
  expect(await order()).toEqual(["Senior 1", "Junior 0", "Middle -1", "Trainee -2"]);
});
