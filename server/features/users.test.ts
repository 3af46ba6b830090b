import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { department } from "#common/records/department.ts";
import { location } from "#common/records/location.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { usersContact } from "#common/records/userRows.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
});
afterAll(() => vorkan.close());

describe("what somebody sees of a colleague", () => {
  let kyiv: string;
  let colleague: string;
  beforeAll(() => {
    const { store } = vorkan;
    kyiv = store.insert(location, { name: "Kyiv", country: "UA" });
    const departmentId = store.insert(department, { name: "Sales" });
    const values = { departmentId, locationId: kyiv, salary: "2000", note: "Wants to leave", dismissalDate: "2099-01-01", city: "Lviv" };
    colleague = vorkan.person([], values).id;
    store.insert(usersContact, { userId: colleague, type: "other", value: "+380" });
  });
  const list = "users.module.read";
  const whole = { email: expect.any(String), salary: null, note: null, dismissalDate: null, city: null, department: null, contacts: [] };

  it.each<[string, string[], object, string[]]>([
    ["a clerk", [], { readonly: true }, []],
    ["a reader", [list], whole, []],
    ["who reads salaries", [list, "users.information.salary.other.read"], { ...whole, salary: "2000" }, []],
    ["who writes notes", [list, "users.information.note.other.write"], { ...whole, note: "Wants to leave" }, []],
    ["who reads about jobs", [list, "users.information.job.other.read"], { ...whole, department: expect.any(String) }, ["Sales"]],
    [
      "who reads contacts",
      [list, "users.information.additional.contacts.other.read"],
      { ...whole, contacts: [expect.any(String)] },
      ["+380"],
    ],
    ["who reads one's own salary and note", [list, "profile.information.salary.read", "profile.information.note.self.read"], whole, []],
  ])("%s", async (_, keys, expected, embedded) => {
    const reader = vorkan.person(keys, { locationId: kyiv });
    const { data } = (await reader.get(`/users/common/${colleague}?relations=department,contacts,tokens`)).body;
    expect(data.user[colleague]).toMatchObject({ firstName: "Olha", ...expected });
    expect(["Sales", "+380"].filter((text) => JSON.stringify(data).includes(text))).toEqual(embedded);
  });

  it("is the name alone when they work in another office", async () => {
    const elsewhere = vorkan.person([list]);
    const seen = async (reader: SignedIn) => (await reader.get(`/users/common/${colleague}`)).body.data.user[colleague];
    expect(await seen(elsewhere)).toMatchObject({ firstName: "Olha", readonly: true });
    expect(await seen(elsewhere)).not.toHaveProperty("email");
    expect(await seen(vorkan.person([list, "users.location.other.read"]))).toMatchObject({ readonly: false, email: expect.any(String) });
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
    const manager = vorkan.person(["users.information.dismissed.other.read", "users.information.dismissal.date.other.read"]);
    expect(await names(manager, "&dismissalDate=null")).toBe("Zoe,Ганна,Ганна,Ґалина,Юрій");
  });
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
    const [own, other, new_] = await Promise.all([owner.page("own"), owner.page("other"), heir.page("heir")]);
    const answer = await owner.patch(`/users/owner/${owner.id}`, { ownerId: heir.id, roleId: kept }, { "x-sse-id": "own" });
    expect([answer.status, answer.body.result]).toEqual([200, heir.id]);
    const told = [heir.id, owner.id].map((id) => ({ name: "users:common.update", payload: { data: { id } } }));
    expect(await Promise.all([own, other, new_].map((page) => page.received()))).toEqual([[], told, told]);
    expect(vorkan.store.get(user, owner.id)!.roleId).toBe(kept);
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
