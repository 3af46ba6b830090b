/*
 * Sends requests to the role routes of one test company and compares the status, the response and
 * the stored role with what is expected. Four signed-in people with different permissions act on
 * roles that the tests put straight into the store, and which requests succeed depends on both.
 * The tests share the store, the settings and the clock, so roles and a chosen default role
 * outlive the test that made them. Late in the run the clock moves forward for good, so tests
 * after that point have to sign in people of their own.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { ownerKeys } from "#common/permissions/roles.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { day } from "../engine/clock.ts";
import { createDefaultRecords } from "../engine/data/defaultRecords.ts";
import { setSetting } from "../engine/settings.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";
import { invite } from "./users/invitations.ts";

const [read, write, settings] = ["roles.module.read", "roles.module.write", "settings.main.write"];

let vorkan: Testing;
let people: Record<"owner" | "admin" | "editor" | "employee", SignedIn>;
beforeAll(async () => {
  vorkan = await startTesting();
  people = {
    owner: vorkan.person(["owner"]),
    admin: vorkan.person(["all"]),
    editor: vorkan.person([read, write]),
    employee: vorkan.person([]),
  };
});
afterAll(() => vorkan.close());

/**
 * Inserting through the store skips the checks of the route. That allows starting points which a
 * request could not create, such as "candidates.create" without "recruiter". The note is the same
 * everywhere, so a test can tell whether it was shown or overwritten.
 */
const addRole = (permissions: string[], name = "Lead") => vorkan.store.insert(role, { name, permissions, note: "secret" });
const permissionsOf = (id: string) => vorkan.store.get(role, id)?.permissions;

/**
 * `expected` contains the stored permissions, or the status of a rejected request. "recruiter" grants nothing by itself, but only roles with
 * it can get permissions such as "candidates.create".
 */
it.each<[who: keyof typeof people, before: string[] | undefined, sent: unknown, expected: string[] | number]>([
  // new roles
  ["employee", undefined, ["a"], 403],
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
  // permissions that the role has already need not be granted again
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
])("%s changes the permissions %j to %j: %j", async (personKey, before, sent, expected) => {
  // Without `before` there is no id, and the request below creates a role instead of changing one.
  const id = before && addRole(before);
  // `sent` goes out untouched, since some rows are not lists of strings. For [" a ", "b", "a", ""]
  // the route trims the keys, drops the blank one and removes the duplicate, which leaves ["a",
  // "b"].
  const body = { name: "Lead", permissions: sent };
  const response = await (id ? people[personKey].patch(`/roles/${id}`, body) : people[personKey].post("/roles", body));
  // A status of 403 means that the person may not change this role or grant a key, and 422 that
  // the list itself is unacceptable. An editor who reduces ["recruiter", "candidates.create"] to
  // ["candidates.create"] gets 422, because without "recruiter" the second key is no longer
  // retained and counts as newly granted.
  if (typeof expected === "number") {
    expect(response.status).toBe(expected);
    // A rejected change must leave the stored list as it was. A rejected creation has no id to
    // look up.
    if (id) expect(permissionsOf(id)).toEqual(before);
  } else expect(permissionsOf(response.body.result)).toEqual(expected);
});

it("rejects full access for the default role, since few users could then invite people", async () => {
  const id = addRole(["a"]);
  setSetting(vorkan.store, "users.defaultRoleId", id);
  // The admin has "all" and could otherwise grant it, so only the role's use as the default can
  // cause this 422.
  expect((await people.admin.patch(`/roles/${id}`, { permissions: ["all"] })).status).toBe(422);
  const setDefaultRole = (value: string) => people.admin.put("/settings", { data: [{ key: "users.defaultRoleId", value }] });
  // The opposite direction is covered too: a role that already has full access cannot become the
  // default, while an ordinary one can. The requests run one after the other, so the role with "b"
  // remains the default afterwards.
  expect([(await setDefaultRole(addRole(["all"]))).status, (await setDefaultRole(addRole(["b"]))).status]).toEqual([422, 200]);
});

it("completes the owner's role of an older company", () => {
  const id = addRole(["owner"]);
  // as if the company had been created before there were default records of roles
  vorkan.store.run("DELETE FROM firstMade WHERE name LIKE 'role.%'");
  // With the marks deleted, the default records of roles are made again, and a role with "owner"
  // but without "all" receives the whole list of `ownerKeys`.
  createDefaultRecords(vorkan.store);
  expect(vorkan.store.get(role, id)!.permissions).toEqual(ownerKeys);
});

it("allows only renaming the owner's role", async () => {
  const id = addRole(ownerKeys, "Owner");
  // The editor lacks "all" but may still write here, because the owner's role is exempt from that
  // requirement. Of the three values only the name is stored.
  await people.editor.patch(`/roles/${id}`, { name: "Founder", note: "Hi", permissions: ["all"] });
  expect(vorkan.store.get(role, id)).toMatchObject({ name: "Founder", note: "secret", permissions: ownerKeys });
  // the form sends the permissions even if they were not changed
  const statusOf = async (permissions: string[]) => (await people.editor.patch(`/roles/${id}`, { permissions })).status;
  expect([await statusOf(ownerKeys), await statusOf(["all", "users.module.read"])]).toEqual([200, 403]);
});

it("returns names and types of roles to everybody, and all permissions only to readers of roles", async () => {
  const permissions = ["recruiter", "a", "all"];
  const id = addRole(permissions);
  const ownRoleId = vorkan.store.get(user, people.employee.id)!.roleId;
  // The permissions come in the order of the public list, not in the stored one, so "all" precedes
  // "recruiter". "a" and the note must be absent, which `toEqual` checks and `toMatchObject` would
  // not.
  expect((await people.employee.get(`/roles/${id}`)).body.data.role[id]).toEqual({ id, name: "Lead", permissions: ["all", "recruiter"] });
  expect((await people.editor.get(`/roles/${id}`)).body.data.role[id]).toMatchObject({ note: "secret", permissions });
  expect((await people.employee.get("/profile?relations=role")).body.data.role[ownRoleId!].permissions).toEqual([]);
});

it("lists all roles for the page, and assignable ones for pickers", async () => {
  const names = async (query: string) => {
    // The search keeps out roles that other tests left in the shared store.
    const { data, result } = (await people.employee.get(`/roles?orderBy=name&orderDir=ASC&search=zebra${query}`)).body;
    return result.map((id: string) => data.role[id].name);
  };
  addRole(["owner"], "Zebra owner");
  addRole(["a"], "zebra keeper");
  // The order ignores case. By character codes, the capital "Z" would put "Zebra owner" first.
  expect(await names("")).toEqual(["zebra keeper", "Zebra owner"]);
  expect(await names("&withoutOwner=true")).toEqual(["zebra keeper"]);
});

it.each<[name: string, permissions: string[], prepare: (id: string) => unknown, status: number]>([
  ["of the owner", ["owner"], () => {}, 403],
  ["of super employees", ["all"], () => {}, 403],
  ["that an employee has", ["a"], (roleId) => vorkan.person([], { roleId, status: "archived" }), 422],
  [
    "of an open invitation",
    ["a"],
    (roleId) => invite(vorkan.service, vorkan.tenant, { email: "new@vorkan.test", roleId, hireDate: "2026-01-05", invitedBy: "" }),
    422,
  ],
  ["of new employees", ["a"], (id) => setSetting(vorkan.store, "users.defaultRoleId", id), 422],
])("rejects the deletion of the role %s", async (_, permissions, prepare, status) => {
  const id = addRole(permissions);
  // Brings the role into the use that should block its deletion. An archived employee counts as
  // well, since holders are looked up without regard to their status. The first two rows need no
  // preparation, because the permissions of the role alone decide.
  prepare(id);
  expect((await people.editor.delete(`/roles/${id}`)).status).toBe(status);
  expect(vorkan.store.get(role, id)).toBeTruthy();
});

it("deletes an unused role", async () => {
  const id = addRole(["a"]);
  const { status, body } = await people.editor.delete(`/roles/${id}`);
  // The response still contains the deleted role, although the store no longer has it.
  expect([status, body.data.role[id].name]).toEqual([200, "Lead"]);
  expect(vorkan.store.get(role, id)).toBeUndefined();
});

it("deletes a role after its invitation has expired", async () => {
  const roleId = addRole(["a"]);
  invite(vorkan.service, vorkan.tenant, { email: "late@vorkan.test", roleId, hireDate: "2026-01-05", invitedBy: "" });
  // An invitation blocks the deletion only while its expiry lies ahead, so eight days later the
  // same role can go.
  vorkan.service.clock.moveTo(new Date(vorkan.service.clock.now().getTime() + 8 * day));
  // the sessions of `people` have expired, too
  const editor = vorkan.person([write]);
  expect((await editor.delete(`/roles/${roleId}`)).status).toBe(200);
});

it("notifies readers of roles and users with the changed role, even if they can no longer read roles", async () => {
  const roleId = addRole([read]);
  const holder = vorkan.person([], { roleId });
  const editor = vorkan.person([read, write]);
  const employee = vorkan.person([]);
  const pages = {
    own: await editor.page("own"),
    other: await editor.page("other"),
    holder: await holder.page("holder"),
    employee: await employee.page("employee"),
  };
  // The pages must be open before this change, or they would miss its event. The header names the
  // editor's first page as the sender, which is then left out.
  await editor.patch(`/roles/${roleId}`, { permissions: ["a"] }, { "x-sse-id": "own" });
  const event = (...userIds: string[]) => ({ name: "roles:item.update", payload: { data: { id: roleId, userIds } } });
  const received = await Promise.all(Object.entries(pages).map(async ([name, page]) => [name, await page.received()]));
  // The editor's other page is told as a reader of roles and gets no user ids. The holder has just
  // lost the permission to read roles but is told as a holder, with only their own id. The
  // employee is neither.
  expect(Object.fromEntries(received)).toEqual({ own: [], other: [event()], holder: [event(holder.id)], employee: [] });
});
