import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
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
import { writable } from "../engine/data/kind.ts";
import { Person } from "../engine/person.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { userKind } from "./users/kind.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
});
afterAll(() => vorkan.close());

describe("a colleague's record", () => {
  const list = "users.module.read";
  const information = (part: string) => `users.information.${part}`;
  const everybodys = "avatar,department,firstName,lastName,position,status".split(",");
  const readers = [...everybodys, "location"];
  const address = ["address", "city", "country", "postalCode"];
  const dismissal = ["dismissalComment", "dismissalDate", "dismissalType"];
  const body = {
    ...Object.fromEntries(Object.keys({ ...user.fields, ...user.relations }).map((property) => [property, ""])),
    fieldsValues: [],
  };
  let kyiv: string;
  let colleague: string;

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
    store.insert(usersContact, { userId: colleague, type: "other", value: "+381" });
  });

  /** Returns the properties of a colleague that a user sees, besides ids, dates and flags. */
  async function seenBy(reader: SignedIn): Promise<string[]> {
    const relations = "role,department,position,level,gender,location,contacts";
    const { data } = (await reader.get(`/users/common/${colleague}?relations=${relations}`)).body;
    const told = Object.entries(data.user[colleague]).filter(([, value]) => value && value !== true && String(value));
    return told
      .map(([property]) => property)
      .filter((property) => !/^id$|.(Id|At)$/.test(property))
      .sort();
  }

  it.each<[string, string[], string[], string[]]>([
    ["nothing", [], everybodys, []],
    ["parts, but not the list", [information("salary.other.read")], everybodys, []],
    ["the list", [list], readers, []],
    [
      "the main part",
      [list, information("general.other.write")],
      [...readers, ...address, "birthDate", "email", "gender", "phone"],
      [...address, "birthDate", "firstName", "genderId", "lastName", "middleName", "phone", "timezone"],
    ],
    ["addresses", [list, information("address.other.read")], [...readers, ...address], []],
    ["jobs", [list, information("job.other.read")], [...readers, "hireDate", "level", "testPeriod"], []],
    [
      "dismissals",
      [list, "users.block.archived.other.write"],
      [...readers, ...dismissal, "hireDate"],
      [...dismissal, "hireDate", "status"],
    ],
    ["dismissal days", [list, information("dismissal.date.other.read")], [...readers, "dismissalDate"], []],
    ["salaries", [list, information("salary.other.write")], [...readers, "salary", "salaryCurrency"], ["salary", "salaryCurrency"]],
    ["notes", [list, information("note.other.read")], [...readers, "note"], []],
    ["contacts", [list, information("additional.contacts.other.write")], [...readers, "contacts"], ["contacts"]],
    ["roles", [list, "users.role.other.write"], [...readers, "role"], ["roleId"]],
    ["one's own parts", [list, "profile.module.write", "profile.information.salary.write"], readers, []],
  ])("with rights to %s", async (_, keys, seen, changed) => {
    const reader = vorkan.person(keys, { locationId: kyiv });
    expect(await seenBy(reader)).toEqual([...seen].sort());
    const record = vorkan.store.get(user, colleague)!;
    const written = writable(userKind, body, record, new Person(reader.id, keys), vorkan.store);
    expect(Object.keys(written).sort()).toEqual([...changed].sort());
  });

  it("is a card where they work in another office", async () => {
    expect(await seenBy(vorkan.person([list, information("note.other.read")]))).toEqual(everybodys);
    expect(await seenBy(vorkan.person([list, "users.location.other.read"]))).toEqual([...readers].sort());
  });

  it("is not found by what is hidden in it", async () => {
    const keys = [list, information("general.other.read")];
    const { email } = vorkan.store.get(user, colleague)!;
    const found = async (reader: SignedIn) => (await reader.get(`/users/common?search=${email}`)).body.result;
    expect(await found(vorkan.person(keys))).toEqual([]);
    expect(await found(vorkan.person([...keys, "users.location.other.read"]))).toEqual([colleague]);
  });

  it("opens by a part of its own for every member, also for those that features add", () => {
    const { record, properties = {}, gathers = {} } = vorkan.store.kinds.get("user")!;
    const all = Object.keys({ ...record.fields, ...record.relations, ...gathers });
    expect(all.filter((property) => !properties[property])).toEqual([]);
  });

  it("is whole for those in offices where they work in none, and tells everybody who is the owner", async () => {
    const owner = vorkan.person(["owner"], { phone: "+380441234567" });
    const reader = vorkan.person([list, information("general.other.read")], { locationId: kyiv });
    const { body } = await reader.get(`/users/common/${owner.id}?relations=role`);
    expect(body.data.user[owner.id]).toMatchObject({ readonly: false, phone: "+380441234567", role: expect.any(String) });
  });
});

describe("the list of people to choose from", () => {
  const names = async (reader: SignedIn, query: string) => {
    const { result, data } = (await reader.get(`/users/common?search=Testenko&orderDir=ASC&orderBy=last_first_middle${query}`)).body;
    return result.map((id: string) => data.user[id].firstName).join();
  };
  let clerk: SignedIn;
  beforeAll(() => {
    clerk = vorkan.person();
    const add = (firstName: string, values: object = {}, keys: string[] = []) =>
      vorkan.person(keys, { firstName, lastName: "Testenko", ...values });
    add("Юрій");
    add("Ганна", { middleName: "Петрівна" });
    add("Ганна");
    add("Ґалина", {}, ["recruiter"]);
    add("Борис", { status: "invited", dismissalDate: "2099-01-01" });
    add("Zoe", { status: "archived" });
  });

  it.each([
    ["in the order of the names", "", "Борис,Ганна,Ганна,Ґалина,Юрій"],
    ["who work here", "&status=active", "Ганна,Ганна,Ґалина,Юрій"],
    ["who hire", "&recruiter=true", "Ґалина"],
    ["not telling who is about to leave", "&dismissalDate=null", "Борис,Ганна,Ганна,Ґалина,Юрій"],
    ["not those who left", "&status=archived", ""],
  ])("%s", async (_, query, expected) => expect(await names(clerk, query)).toBe(expected));

  it("tells more to whoever may know of dismissals", async () => {
    const manager = vorkan.person([
      "users.module.read",
      "users.location.other.read",
      "users.information.dismissed.other.read",
      "users.information.dismissal.date.other.read",
    ]);
    expect(await names(manager, "&status=all&dismissalDate=null")).toBe("Zoe,Ганна,Ганна,Ґалина,Юрій");
  });

  it("has those who left where lists tell of what they still have", async () => {
    const { store } = vorkan;
    const { id: userId } = vorkan.person([], { firstName: "Adam", lastName: "Testenko", status: "archived" });
    const here = "Борис,Ганна,Ганна,Ґалина,Юрій";
    const keys = ["users.module.read", "users.location.other.read", "users.information.dismissed.other.read"];
    const [reader, outsider] = [vorkan.person([...keys, "inventories.module.read", "processes.active.read"]), vorkan.person(keys)];
    const offered = (person: SignedIn) =>
      Promise.all(["Things=true", "Processes=own", "Processes=responsible"].map((asked) => names(person, `&status=all&orWith${asked}`)));
    expect(await offered(reader)).toEqual([here, here, here]);
    store.insert(inventory, { name: "NB-0417", typeId: store.insert(inventoryType, { name: "Laptop" }), status: "inUse", userId });
    const assignId = store.insert(processAssign, { name: "Moving", userId });
    expect(await offered(reader)).toEqual([`Adam,${here}`, `Adam,${here}`, here]);
    const assignTreadId = store.insert(processAssignTread, { assignId, name: "Boxes", type: "text" });
    store.insert(processAssignTreadResponsible, { assignTreadId, userId });
    expect((await offered(reader))[2]).toBe(`Adam,${here}`);
    expect((await offered(outsider))[1]).toBe(here);
  });
});

it("gives the people of a department, and those in none; whoever left does not count", async () => {
  const departmentId = vorkan.store.insert(department, { name: "Harbour" });
  const [here, invited] = [{ status: "active" }, { status: "invited" }, { status: "archived" }].map(
    ({ status }) => vorkan.person([], { departmentId, status } as Partial<User>).id,
  );
  const reader = vorkan.person(["users.module.read", "departments.module.read"]);
  const list = async (query: string) => (await reader.get(`/users/common?perPage=100&${query}`)).body.result;
  expect(await list(`departmentIds=${departmentId}&status=active,blocked`)).toEqual([here]);
  expect(await list(`ids=${invited},${reader.id}&usersWithoutDepartment=true`)).toEqual([reader.id]);
  expect((await reader.get(`/departments/${departmentId}`)).body.data.department[departmentId].usersCount).toBe(2);
});

describe("the company's owner", () => {
  let owner: SignedIn;
  let heir: SignedIn;
  let kept: string;
  beforeEach(() => {
    vorkan.store.run("DELETE FROM role WHERE permissions LIKE '%owner%'");
    owner = vorkan.person(["owner"]);
    heir = vorkan.person(["users.module.read"]);
    kept = vorkan.store.insert(role, { name: "Adviser", permissions: ["users.module.read"] });
  });

  it("is known to everybody", async () => {
    const { body } = await vorkan.person().get("/users/owner");
    const { roleId } = vorkan.store.get(user, owner.id)!;
    expect([body.result, body.data.user[owner.id].role]).toEqual([owner.id, roleId]);
    expect(body.data.role[roleId!].permissions).toEqual(["owner"]);
  });

  it("hands the company over, and both people's other pages learn of it", async () => {
    vorkan.store.update(user, heir.id, { dismissalDate: "2030-01-31", dismissalType: "resigned" });
    const [own, other, new_] = await Promise.all([owner.page("own"), owner.page("other"), heir.page("heir")]);
    const answer = await owner.patch(`/users/owner/${owner.id}`, { ownerId: heir.id, roleId: kept }, { "x-sse-id": "own" });
    expect([answer.status, answer.body.result]).toEqual([200, heir.id]);
    const told = [heir.id, owner.id].map((id) => ({ name: "users:common.update", payload: { data: { id } } }));
    expect(await Promise.all([own, other, new_].map((page) => page.received()))).toEqual([[], told, told]);
    expect(vorkan.store.get(user, owner.id)!.roleId).toBe(kept);
    expect(vorkan.store.get(user, heir.id)).toMatchObject({ dismissalDate: null, dismissalType: null });
    expect((await heir.get("/users/owner")).body.result).toBe(heir.id);
    expect((await owner.patch(`/users/owner/${heir.id}`, { ownerId: owner.id, roleId: kept })).status).toBe(403);
  });

  it.each<[string, () => object, string]>([
    ["somebody who cannot sign in", () => ({ ownerId: vorkan.person([], { status: "blocked" }).id, roleId: kept }), "ownerId"],
    ["nobody", () => ({ roleId: kept }), "ownerId"],
    ["oneself", () => ({ ownerId: owner.id, roleId: kept }), "ownerId"],
    ["somebody, staying owner", () => ({ ownerId: heir.id, roleId: vorkan.store.get(user, owner.id)!.roleId }), "roleId"],
    ["somebody, without a role left", () => ({ ownerId: heir.id, roleId: "gone" }), "roleId"],
  ])("cannot hand it to %s", async (_, body, field) => {
    expect(faultsOf(await owner.patch(`/users/owner/${owner.id}`, body()))).toMatchObject({ status: 422, fields: [field] });
    expect((await heir.get("/users/owner")).body.result).toBe(owner.id);
  });

  it("cannot be replaced by an administrator", async () => {
    const admin = vorkan.person(["all"]);
    expect((await admin.patch(`/users/owner/${owner.id}`, { ownerId: admin.id, roleId: kept })).status).toBe(403);
  });
});
