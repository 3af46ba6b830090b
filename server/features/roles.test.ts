import { afterAll, beforeAll, expect, it } from "vitest";
import { ownerKeys } from "#common/permissions/roles.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { day } from "../engine/clock.ts";
import { createDefaultRecords } from "../engine/data/firsts.ts";
import { setSetting } from "../engine/settings.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { invite } from "./users/invitations.ts";

const [read, write, settings] = ["roles.module.read", "roles.module.write", "settings.main.write"];

let vorkan: Testing;
let people: Record<"owner" | "admin" | "editor" | "clerk", SignedIn>;
beforeAll(async () => {
  vorkan = await startTesting();
  people = {
    owner: vorkan.person(["owner"]),
    admin: vorkan.person(["all"]),
    editor: vorkan.person([read, write]),
    clerk: vorkan.person([]),
  };
});
afterAll(() => vorkan.close());

const add = (permissions: string[], name = "Lead") => vorkan.store.insert(role, { name, permissions, note: "secret" });
const keysOf = (id: string) => vorkan.store.get(role, id)?.permissions;

it.each<[who: keyof typeof people, before: string[] | undefined, sent: unknown, stored: string[] | number]>([
  // new roles
  ["clerk", undefined, ["a"], 403],
  ["editor", undefined, [" a ", "b", "a", ""], ["a", "b"]],
  ["editor", undefined, [], 422],
  ["editor", undefined, ["recruiter"], 422],
  ["editor", undefined, "all", 422],
  ["editor", undefined, [{ $ne: 1 }], 422],
  ["editor", undefined, ["all"], 403],
  ["editor", undefined, ["a", write], 403],
  ["editor", undefined, ["a", settings], 403],
  ["admin", undefined, [write, settings], [write, settings]],
  ["admin", undefined, ["all"], ["all"]],
  ["owner", undefined, ["owner", "a"], 422],
  ["editor", undefined, ["candidates.create"], 422],
  ["editor", undefined, ["candidates.create", "recruiter"], ["candidates.create", "recruiter"]],
  // permissions that were there before are not granted anew
  ["editor", [write], [write, "a"], [write, "a"]],
  ["editor", ["a"], ["a", write], 403],
  ["editor", ["all"], ["a"], 403],
  ["admin", ["all"], ["a"], ["a"]],
  ["admin", ["a"], ["a", "owner"], 403],
  ["editor", ["candidates.create"], ["candidates.create", "a"], ["candidates.create", "a"]],
  ["editor", ["recruiter", "candidates.create"], ["candidates.create"], 422],
  ["editor", ["recruiter", "a"], ["recruiter"], 422],
  // the owner keeps all permissions, whatever is sent
  ["owner", ["owner"], ["a"], ["owner"]],
])("%s turns the keys %j into %j: %j", async (who, before, sent, expected) => {
  const id = before && add(before);
  const body = { name: "Lead", permissions: sent };
  const answer = await (id ? people[who].patch(`/roles/${id}`, body) : people[who].post("/roles", body));
  if (typeof expected === "number") {
    expect(answer.status).toBe(expected);
    if (id) expect(keysOf(id)).toEqual(before);
  } else expect(keysOf(answer.body.result)).toEqual(expected);
});

it("does not open everything to newcomers, or hardly anybody could invite them", async () => {
  const id = add(["a"]);
  setSetting(vorkan.store, "users.defaultRoleId", id);
  expect((await people.admin.patch(`/roles/${id}`, { permissions: ["all"] })).status).toBe(422);
  const choose = (value: string) => people.admin.put("/settings", { data: [{ key: "users.defaultRoleId", value }] });
  expect([(await choose(add(["all"]))).status, (await choose(add(["b"]))).status]).toEqual([422, 200]);
});

it("completes the owner's role of an older company", () => {
  const id = add(["owner"]);
  vorkan.store.run("DELETE FROM firstMade WHERE name LIKE 'role.%'");
  createDefaultRecords(vorkan.store);
  expect(vorkan.store.get(role, id)!.permissions).toEqual(ownerKeys);
});

it("lets the owner's role be renamed, and nothing else", async () => {
  const id = add(ownerKeys, "Owner");
  await people.editor.patch(`/roles/${id}`, { name: "Founder", note: "Hi", permissions: ["all"] });
  expect(vorkan.store.get(role, id)).toMatchObject({ name: "Founder", note: "secret", permissions: ownerKeys });
  // the form sends the permissions even if they were not changed
  const statusOf = async (permissions: string[]) => (await people.editor.patch(`/roles/${id}`, { permissions })).status;
  expect([await statusOf(ownerKeys), await statusOf(["all", "users.module.read"])]).toEqual([200, 403]);
});

it("shows everybody the names of roles and what kind they are, and their keys to those who may read them", async () => {
  const permissions = ["recruiter", "a", "all"];
  const id = add(permissions);
  const own = vorkan.store.get(user, people.clerk.id)!.roleId;
  expect((await people.clerk.get(`/roles/${id}`)).body.data.role[id]).toEqual({ id, name: "Lead", permissions: ["all", "recruiter"] });
  expect((await people.editor.get(`/roles/${id}`)).body.data.role[id]).toMatchObject({ note: "secret", permissions });
  expect((await people.clerk.get("/profile?relations=role")).body.data.role[own!].permissions).toEqual([]);
});

it("lists all roles for the page, and those that can be given for pickers", async () => {
  const names = async (query: string) => {
    const { data, result } = (await people.clerk.get(`/roles?orderBy=name&orderDir=ASC&search=zebra${query}`)).body;
    return result.map((id: string) => data.role[id].name);
  };
  add(["owner"], "Zebra owner");
  add(["a"], "zebra keeper");
  expect(await names("")).toEqual(["zebra keeper", "Zebra owner"]);
  expect(await names("&withoutOwner=true")).toEqual(["zebra keeper"]);
});

it.each<[string, string[], (id: string) => unknown, number]>([
  ["of the owner", ["owner"], () => {}, 403],
  ["of super employees", ["all"], () => {}, 403],
  ["that somebody holds", ["a"], (roleId) => vorkan.person([], { roleId, status: "archived" }), 422],
  [
    "that an open invitation names",
    ["a"],
    (roleId) => invite(vorkan.service, vorkan.tenant, { email: "new@vorkan.test", roleId, hireDate: "2026-01-05", invitedBy: "" }),
    422,
  ],
  ["that new employees get", ["a"], (id) => setSetting(vorkan.store, "users.defaultRoleId", id), 422],
  ["that nobody needs", ["a"], () => {}, 200],
])("asked to delete a role %s", async (_, permissions, use, status) => {
  const id = add(permissions);
  use(id);
  const answer = await people.editor.delete(`/roles/${id}`);
  expect([answer.status, !!vorkan.store.get(role, id)]).toEqual([status, status !== 200]);
  if (status === 200) expect(answer.body.data.role[id].name).toBe("Lead");
});

it("deletes a role once the invitation that named it is over", async () => {
  const roleId = add(["a"]);
  invite(vorkan.service, vorkan.tenant, { email: "late@vorkan.test", roleId, hireDate: "2026-01-05", invitedBy: "" });
  vorkan.service.clock.moveTo(new Date(vorkan.service.clock.now().getTime() + 8 * day));
  const editor = vorkan.person([write]);
  expect((await editor.delete(`/roles/${roleId}`)).status).toBe(200);
});

it("tells readers of roles and all holders of a change, also a holder who may no longer read them", async () => {
  const roleId = add([read]);
  const holder = vorkan.person([], { roleId });
  const editor = vorkan.person([read, write]);
  const clerk = vorkan.person([]);
  const pages = await Promise.all([editor.page("own"), editor.page("other"), holder.page("h"), clerk.page("c")]);
  await editor.patch(`/roles/${roleId}`, { permissions: ["a"] }, { "x-sse-id": "own" });
  const event = (...userIds: string[]) => ({ name: "roles:item.update", payload: { data: { id: roleId, userIds } } });
  expect(await Promise.all(pages.map((page) => page.received()))).toEqual([[], [event()], [event(holder.id)], []]);
});
