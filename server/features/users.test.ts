/*
 * Checks over HTTP which user properties, list entries, department counts and ownership changes a
 * signed-in person gets with given permission keys. One test instance serves the suites: they
 * insert records straight into its store, sign people in with chosen keys and compare the answers.
 * Records stay in the store from one test to the next, so queries are narrowed to a certain
 * colleague, last name or department. The owner suite removes existing owner roles before each of
 * its tests, since it relies on a single owner.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { extend, text } from "#common/record.ts";
import { department } from "#common/records/department.ts";
import { gender } from "#common/records/gender.ts";
import { inventory } from "#common/records/inventory.ts";
import { inventoryType } from "#common/records/inventoryType.ts";
import { level } from "#common/records/level.ts";
import { location } from "#common/records/location.ts";
import { position } from "#common/records/position.ts";
import { processAssign, processAssignTread, processAssignTreadResponsible } from "#common/records/processAssign.ts";
import { role } from "#common/records/role.ts";
import { user, type User } from "#common/records/user.ts";
import { usersContact } from "#common/records/userRows.ts";
import { pickWritable } from "../engine/data/kind.ts";
import { Person } from "../engine/person.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { userKind } from "./users/kind.ts";

/**
 * Assigned in `beforeAll`, so it is still undefined while the `describe` bodies and `it.each`
 * tables are evaluated. Code that needs it there must be wrapped in a hook, a test or a function.
 */
let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
});
afterAll(() => vorkan.close());

// Uses an instance of its own because the extra `badge` field has to be part of the user record
// from the start.
it("a property that no section lists is closed, also to administrators", async () => {
  const company = await startTesting({}, [{ extensions: [{ extension: extend(user, { badge: text() }) }] }]);
  // The value "7" goes directly into the store, past the check that requests go through. The cast
  // is needed because `badge` is not part of the user type.
  const [admin, colleague] = [company.person(["all"]), company.person([], { badge: "7" } as object)];
  const path = `/users/common/${colleague.id}`;
  // The closed property does not make the request fail: `note` is saved, `badge` keeps "7", and
  // the status is still 200.
  expect((await admin.patch(path, { badge: "8", note: "Kind" })).status).toBe(200);
  expect(company.store.get(user, colleague.id)).toMatchObject({ badge: "7", note: "Kind" });
  // When read, the closed property is present as null instead of its stored "7".
  expect((await admin.get(path)).body.data.user[colleague.id]).toMatchObject({ badge: null, note: "Kind" });
  await company.close();
});

describe("a colleague's record", () => {
  const list = "users.module.read";
  // For example, "note.other.read" becomes "users.information.note.other.read".
  const information = (section: string) => `users.information.${section}`;
  // Keep these in alphabetical order: one test below compares them unsorted with the sorted result
  // of `visibleProperties`.
  const publicProperties = "avatar,department,firstName,lastName,position,status".split(",");
  const listedProperties = [...publicProperties, "location"];
  const address = ["address", "city", "country", "postalCode"];
  const dismissal = ["dismissalComment", "dismissalDate", "dismissalType"];
  // A form that tries to set every field and relation at once, so that the keys which survive
  // `pickWritable` are exactly the editable ones.
  const formWithAllProperties = {
    ...Object.fromEntries(Object.keys({ ...user.fields, ...user.relations }).map((property) => [property, ""])),
    fieldsValues: [],
  };
  let kyiv: string;
  let colleague: string;

  // A property that a table row expects to be visible needs a value here, because
  // `visibleProperties` cannot tell an empty property from a hidden one. `middleName` is not set,
  // so it can appear among the editable properties only.
  beforeAll(() => {
    const { store } = vorkan;
    kyiv = store.insert(location, { name: "Kyiv", country: "UA" });
    const links = {
      locationId: kyiv,
      departmentId: store.insert(department, { name: "Sales" }),
      positionId: store.insert(position, { name: "Seller" }),
      levelId: store.insert(level, { name: "Senior" }),
      genderId: store.insert(gender, { name: "Female" }),
    };
    const days = { birthDate: "1990-01-01", hireDate: "2020-01-01", testPeriod: "2020-04-01", dismissalDate: "2099-01-01" };
    const texts = { avatar: "face", phone: "+380441234567", country: "UA", city: "Lviv", postalCode: "79000", address: "Rynok 1" };
    const secrets = { salary: "2000", salaryCurrency: "UAH", note: "Wants to leave", dismissalType: "resigned", dismissalComment: "Tired" };
    colleague = vorkan.person([], { ...links, ...days, ...texts, ...secrets } as Partial<User>).id;
    // Without at least one contact, the array would be empty and would count as hidden even for
    // readers with permission.
    store.insert(usersContact, { userId: colleague, type: "other", value: "+381" });
  });

  /** Returns the properties of a colleague that a user sees, besides ids, timestamps and flags. */
  async function visibleProperties(reader: SignedIn): Promise<string[]> {
    const relations = "role,department,position,level,gender,location,contacts";
    const { data } = (await reader.get(`/users/common/${colleague}?relations=${relations}`)).body;
    // Null, empty text and empty arrays count as not visible. Booleans are left out whatever their
    // value, since flags such as `readonly` are not data of the colleague.
    const isFilled = (value: unknown) => (Array.isArray(value) ? value.length > 0 : !!value && typeof value !== "boolean");
    // The pattern needs a character before the ending, so it matches "roleId" and "createdAt";
    // plain "id" is compared separately. Dropping "departmentId" loses nothing, as the relation
    // `department` is still listed.
    const isIdOrTimestamp = (property: string) => property === "id" || /.(Id|At)$/.test(property);
    const properties = Object.keys(data.user[colleague]);
    return properties.filter((property) => isFilled(data.user[colleague][property]) && !isIdOrTimestamp(property)).sort();
  }

  // A section key has no effect without the key for the list, and a write key also grants reading:
  // "salary.other.write" makes `salary` and `salaryCurrency` both visible and editable. The last
  // row shows that profile keys, which concern the own record, open nothing in a colleague's.
  it.each<[name: string, keys: string[], visible: string[], editable: string[]]>([
    ["nothing", [], publicProperties, []],
    ["a section, but not the list", [information("salary.other.read")], publicProperties, []],
    ["the list", [list], listedProperties, []],
    [
      "the main section",
      [list, information("general.other.write")],
      [...listedProperties, ...address, "birthDate", "email", "gender", "phone"],
      [...address, "birthDate", "firstName", "genderId", "lastName", "middleName", "phone", "timezone"],
    ],
    ["addresses", [list, information("address.other.read")], [...listedProperties, ...address], []],
    ["jobs", [list, information("job.other.read")], [...listedProperties, "hireDate", "level", "testPeriod"], []],
    [
      "dismissals",
      [list, "users.block.archived.other.write"],
      [...listedProperties, ...dismissal, "hireDate"],
      [...dismissal, "hireDate", "status"],
    ],
    ["dismissal days", [list, information("dismissal.date.other.read")], [...listedProperties, "dismissalDate"], []],
    [
      "salaries",
      [list, information("salary.other.write")],
      [...listedProperties, "salary", "salaryCurrency"],
      ["salary", "salaryCurrency"],
    ],
    ["notes", [list, information("note.other.read")], [...listedProperties, "note"], []],
    ["contacts", [list, information("additional.contacts.other.write")], [...listedProperties, "contacts"], ["contacts"]],
    ["roles", [list, "users.role.other.write"], [...listedProperties, "role"], ["roleId"]],
    ["the own record", [list, "profile.module.write", "profile.information.salary.write"], listedProperties, []],
  ])("shows and accepts only permitted properties, with permissions for %s", async (_, keys, visible, editable) => {
    // The reader shares the colleague's office, so the keys alone decide the result.
    const reader = vorkan.person(keys, { locationId: kyiv });
    expect(await visibleProperties(reader)).toEqual([...visible].sort());
    const record = vorkan.store.get(user, colleague)!;
    // Calling the filter directly leaves the colleague's record unchanged, which the following
    // rows depend on; a real request with this form would empty it.
    const editableValues = pickWritable(userKind, formWithAllProperties, record, new Person(reader.id, keys), vorkan.store);
    expect(Object.keys(editableValues).sort()).toEqual([...editable].sort());
  });

  it("contains only public properties for users of other offices", async () => {
    // This reader has no office, so the key for notes does not apply to a colleague in Kyiv, and
    // even `location` stays hidden.
    expect(await visibleProperties(vorkan.person([list, information("note.other.read")]))).toEqual(publicProperties);
    expect(await visibleProperties(vorkan.person([list, "users.location.other.read"]))).toEqual([...listedProperties].sort());
  });

  it("is not found by hidden properties", async () => {
    const keys = [list, information("general.other.read")];
    const { email } = vorkan.store.get(user, colleague)!;
    const search = async (reader: SignedIn) => (await reader.get(`/users/common?search=${email}`)).body.result;
    // A match would confirm the email address to somebody who cannot see it, so the search must
    // come back empty until the reader may also read other offices.
    expect(await search(vorkan.person(keys))).toEqual([]);
    expect(await search(vorkan.person([...keys, "users.location.other.read"]))).toEqual([colleague]);
  });

  // Guards the rule that an unlisted property is closed: a new field without an entry would
  // silently be null for everybody. The kind is taken from the store, where additions by features
  // are included.
  it("declares permissions for every property, including those that features add", () => {
    const { record, properties = {}, computedRelations = {} } = vorkan.store.kinds.get("user")!;
    const all = Object.keys({ ...record.fields, ...record.relations, ...computedRelations });
    // Comparing the missing names with an empty list makes a failure say which properties lack
    // permissions.
    expect(all.filter((property) => !properties[property])).toEqual([]);
  });

  it("is complete for users of every office if the colleague has no office", async () => {
    const withoutOffice = vorkan.person([], { phone: "+380441234567" });
    const reader = vorkan.person([list, information("general.other.read")], { locationId: kyiv });
    const { data } = (await reader.get(`/users/common/${withoutOffice.id}`)).body;
    // The reader has no key for other offices, yet gets the phone number, because a colleague
    // without an office belongs to no other one.
    expect(data.user[withoutOffice.id]).toMatchObject({ readonly: false, phone: "+380441234567" });
  });

  it("contains the role if the colleague is the owner", async () => {
    const owner = vorkan.person(["owner"]);
    const reader = vorkan.person([list, information("general.other.read")], { locationId: kyiv });
    const { data } = (await reader.get(`/users/common/${owner.id}?relations=role`)).body;
    // The reader holds no role permission, and for ordinary colleagues the same section key leaves
    // `role` out. Only its id is in the user's record.
    expect(data.user[owner.id]).toMatchObject({ readonly: false, role: expect.any(String) });
  });
});

describe("the list of people for pickers", () => {
  // `result` holds the ids in sorted order, while `data.user` is a lookup by id, so the names have
  // to be read by walking `result`.
  const names = async (reader: SignedIn, query: string) => {
    const { result, data } = (await reader.get(`/users/common?search=Testenko&orderDir=ASC&orderBy=last_first_middle${query}`)).body;
    return result.map((id: string) => data.user[id].firstName).join();
  };
  let employee: SignedIn;
  beforeAll(() => {
    employee = vorkan.person();
    const addPerson = (firstName: string, values: object = {}, keys: string[] = []) =>
      vorkan.person(keys, { firstName, lastName: "Testenko", ...values });
    // People are added out of order, so that insertion order cannot pass for sorting. Plain code
    // point order would not do either: it puts "Ґ" after "Ю", while the Ukrainian alphabet has it
    // right after "Г".
    addPerson("Юрій");
    addPerson("Ганна", { middleName: "Петрівна" });
    addPerson("Ганна");
    addPerson("Ґалина", {}, ["recruiter"]);
    // The planned dismissal gives the `dismissalDate` filter something to exclude. An ordinary
    // employee must still see this person with the filter on, or the gap in the list would reveal
    // the plan.
    addPerson("Борис", { status: "invited", dismissalDate: "2099-01-01" });
    addPerson("Zoe", { status: "archived" });
  });

  it.each([
    ["is sorted by name", "", "Борис,Ганна,Ганна,Ґалина,Юрій"],
    ["contains active employees", "&status=active", "Ганна,Ганна,Ґалина,Юрій"],
    ["contains recruiters", "&recruiter=true", "Ґалина"],
    ["does not reveal planned dismissals", "&dismissalDate=null", "Борис,Ганна,Ганна,Ґалина,Юрій"],
    ["excludes dismissed employees", "&status=archived", ""],
  ])("%s", async (_, query, expected) => expect(await names(employee, query)).toBe(expected));

  it("filters by dismissal for users with permission", async () => {
    const manager = vorkan.person([
      "users.module.read",
      "users.location.other.read",
      "users.information.dismissed.other.read",
      "users.information.dismissal.date.other.read",
    ]);
    // With permission the filter takes effect: the person with the date in 2099 drops out, while
    // Zoe, archived without a date, is listed because of `status=all`.
    expect(await names(manager, "&status=all&dismissalDate=null")).toBe("Zoe,Ганна,Ганна,Ґалина,Юрій");
  });

  it("includes dismissed employees with items or processes if the user can see these", async () => {
    const { store } = vorkan;
    // Adam has no dismissal date and stays in the store, so the filter test above would list him
    // as well if it ran after this one.
    const { id: userId } = vorkan.person([], { firstName: "Adam", lastName: "Testenko", status: "archived" });
    const currentNames = "Борис,Ганна,Ганна,Ґалина,Юрій";
    const keys = ["users.module.read", "users.location.other.read", "users.information.dismissed.other.read"];
    // The two differ only in the keys for inventories and processes, so any difference between
    // their lists comes from those.
    const [reader, outsider] = [vorkan.person([...keys, "inventories.module.read", "processes.active.read"]), vorkan.person(keys)];
    const withItems = (person: SignedIn) => names(person, "&status=all&orWithThings=true");
    const withProcesses = (person: SignedIn) => names(person, "&status=all&orWithProcesses=own");
    const withResponsibility = (person: SignedIn) => names(person, "&status=all&orWithProcesses=responsible");
    // A baseline before Adam has anything. Zoe is archived too and never gets an item or a
    // process, so she stays out of the lists to the end, despite `status=all`.
    for (const list of [withItems, withProcesses, withResponsibility]) expect(await list(reader)).toBe(currentNames);

    store.insert(inventory, { name: "NB-0417", typeId: store.insert(inventoryType, { name: "Laptop" }), status: "inUse", userId });
    expect(await withItems(reader)).toBe(`Adam,${currentNames}`);
    const assignId = store.insert(processAssign, { name: "Moving", userId });
    expect(await withProcesses(reader)).toBe(`Adam,${currentNames}`);
    expect(await withProcesses(outsider)).toBe(currentNames);
    // Being the person whom a process is about does not make Adam responsible for a part of it.
    expect(await withResponsibility(reader)).toBe(currentNames);
    // Responsibility hangs on a tread, which in turn needs the id of the process, so the rows have
    // to be inserted in this order.
    const assignTreadId = store.insert(processAssignTread, { assignId, name: "Boxes", type: "text" });
    store.insert(processAssignTreadResponsible, { assignTreadId, userId });
    expect(await withResponsibility(reader)).toBe(`Adam,${currentNames}`);
  });
});

describe("a department with an active, an invited and a dismissed employee", () => {
  let departmentId: string;
  let activeId: string;
  let invitedId: string;
  let reader: SignedIn;
  beforeAll(() => {
    departmentId = vorkan.store.insert(department, { name: "Harbour" });
    activeId = vorkan.person([], { departmentId }).id;
    invitedId = vorkan.person([], { departmentId, status: "invited" }).id;
    vorkan.person([], { departmentId, status: "archived" });
    reader = vorkan.person(["users.module.read", "departments.module.read"]);
  });

  it("filters the list of people, which can also be limited to people without a department", async () => {
    // The high page size keeps paging from cutting off a match.
    const list = async (query: string) => (await reader.get(`/users/common?perPage=100&${query}`)).body.result;
    expect(await list(`departmentIds=${departmentId}&status=active,blocked`)).toEqual([activeId]);
    // The ids narrow the query to two people, since the store holds many others without a
    // department. The invited one has a department, so only the reader remains.
    expect(await list(`ids=${invitedId},${reader.id}&usersWithoutDepartment=true`)).toEqual([reader.id]);
  });

  it("does not count the dismissed employee", async () => {
    // The active and the invited employee make 2; the archived one would make it 3.
    expect((await reader.get(`/departments/${departmentId}`)).body.data.department[departmentId].usersCount).toBe(2);
  });
});

describe("the company's owner", () => {
  let owner: SignedIn;
  let newOwner: SignedIn;
  let newRoleId: string;
  beforeEach(() => {
    // Each earlier `person(["owner"])` left a role behind, and the tests need exactly one owner.
    // Permissions are stored as text, so LIKE finds the key within them.
    vorkan.store.run("DELETE FROM role WHERE permissions LIKE '%owner%'");
    owner = vorkan.person(["owner"]);
    newOwner = vorkan.person(["users.module.read"]);
    newRoleId = vorkan.store.insert(role, { name: "Adviser", permissions: ["users.module.read"] });
  });

  it("is visible to everybody, with the role", async () => {
    const { roleId } = vorkan.store.get(user, owner.id)!;
    // The first viewer has no permissions at all, so both the owner and the role's permissions are
    // readable without any.
    for (const viewer of [vorkan.person(), owner]) {
      const { body } = await viewer.get("/users/owner");
      expect([body.result, body.data.user[owner.id].role]).toEqual([owner.id, roleId]);
      expect(body.data.role[roleId!].permissions).toEqual(["owner"]);
    }
  });

  it("transfers the company, and both users' other pages receive an event", async () => {
    // A planned dismissal would later take the company's owner away, so the transfer has to clear
    // it; this gives it something to clear.
    vorkan.store.update(user, newOwner.id, { dismissalDate: "2030-01-31", dismissalType: "resigned" });
    // The pages must be open before the transfer, otherwise they would miss its events.
    const [own, other, newOwnerPage] = await Promise.all([owner.page("own"), owner.page("other"), newOwner.page("heir")]);
    // The header names the page that sends the request. That page already gets the response, so it
    // receives no event.
    const response = await owner.patch(`/users/owner/${owner.id}`, { ownerId: newOwner.id, roleId: newRoleId }, { "x-sse-id": "own" });
    expect([response.status, response.body.result]).toEqual([200, newOwner.id]);
    const events = [newOwner.id, owner.id].map((id) => ({ name: "users:common.update", payload: { data: { id } } }));
    expect(await Promise.all([own, other, newOwnerPage].map((page) => page.received()))).toEqual([[], events, events]);
    expect(vorkan.store.get(user, owner.id)!.roleId).toBe(newRoleId);
    expect(vorkan.store.get(user, newOwner.id)).toMatchObject({ dismissalDate: null, dismissalType: null });
    expect((await newOwner.get("/users/owner")).body.result).toBe(newOwner.id);
    // The path names the current owner, so the refusal is due to the caller, who has lost the
    // right along with the role.
    expect((await owner.patch(`/users/owner/${newOwner.id}`, { ownerId: owner.id, roleId: newRoleId })).status).toBe(403);
  });

  // The bodies are functions because `beforeEach` creates the owner and the role only after this
  // table has been built.
  it.each<[string, () => object, string]>([
    ["a blocked user", () => ({ ownerId: vorkan.person([], { status: "blocked" }).id, roleId: newRoleId }), "ownerId"],
    ["nobody", () => ({ roleId: newRoleId }), "ownerId"],
    ["themselves", () => ({ ownerId: owner.id, roleId: newRoleId }), "ownerId"],
    ["another user while staying owner", () => ({ ownerId: newOwner.id, roleId: vorkan.store.get(user, owner.id)!.roleId }), "roleId"],
    ["another user without a new role", () => ({ ownerId: newOwner.id, roleId: "gone" }), "roleId"],
  ])("cannot transfer it to %s", async (_, body, field) => {
    expect(errorsOf(await owner.patch(`/users/owner/${owner.id}`, body()))).toMatchObject({ status: 422, fields: [field] });
    // The heir asks instead of the owner, which shows that a rejected transfer changed nothing for
    // other users either.
    expect((await newOwner.get("/users/owner")).body.result).toBe(owner.id);
  });

  it("cannot be replaced by an administrator", async () => {
    const admin = vorkan.person(["all"]);
    expect((await admin.patch(`/users/owner/${owner.id}`, { ownerId: admin.id, roleId: newRoleId })).status).toBe(403);
  });
});
