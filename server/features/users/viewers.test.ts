import { afterAll, beforeAll, expect, it } from "vitest";
import { role } from "#common/records/role.ts";
import { user, type User } from "#common/records/user.ts";
import { createDemo } from "../../demo/index.ts";
import { startTesting, SignedIn, type Answer, type Testing } from "../../testing.ts";
import { userByEmail } from "./kind.ts";

// Checks what the owner, an administrator, an HR manager and a clerk can see and do in the demo company.

let vorkan: Testing;
let viewers: SignedIn[];
let administrators: string;
let made = 0;
beforeAll(async () => {
  vorkan = await startTesting();
  const { url, service, tenant, store } = vorkan;
  await createDemo(service, "demo12345");
  administrators = store.find(role, "name = 'Administrator'")[0]!.id;
  const accounts = ["owner", "admin", "hr"].map((name) => new SignedIn(url, service, tenant, person(name).id));
  store.update(user, person("emma.lindqvist").id, { phone: "+380447654321" });
  viewers = [...accounts, vorkan.person(["users.module.read"])];
});
afterAll(() => vorkan.close());

const person = (handle: string): User => userByEmail(vorkan.store, `${handle}@vorkan.test`)!;
/** As people write it. */
const written = "+380 (44) 765-43-21";
const path = (handle: string) => `/users/common/${person(handle).id}`;
/** Returns the address of an employee to change or delete, a new one each time. */
const anybody = () => `/users/common/${vorkan.person([], { salary: "1000", salaryCurrency: "EUR" }).id}`;
const statusOf = ({ status }: Answer) => status;
const newcomer = (more: object = {}) => ({ firstName: "Nina", lastName: "Savchuk", email: `nina${(made += 1)}@vorkan.test`, ...more });
const seen = async (viewer: SignedIn, handle: string, property: string) => {
  const { data, result } = (await viewer.get(`${path(handle)}?relations=role,position,contacts,tokens`)).body;
  const value = data.user[result][property];
  return Array.isArray(value) ? value.length > 0 : !!value;
};
const found = async (viewer: SignedIn, query: string) => (await viewer.get(`/users/common?page=1&perPage=1&${query}`)).body.meta.total;
const firstOf = async (viewer: SignedIn, query: string) => (await viewer.get(`/users/common?page=1&perPage=1&${query}`)).body.result[0];

type Ask = (viewer: SignedIn) => Promise<unknown>;
const everybody = [true, true, true, true];
const butClerks = [true, true, true, false];

it.each<[string, Ask, unknown[]]>([
  ["see a colleague's position", (viewer) => seen(viewer, "emma.lindqvist", "position"), everybody],
  ["see who is the owner", (viewer) => seen(viewer, "owner", "role"), everybody],
  ["see a colleague's role", (viewer) => seen(viewer, "emma.lindqvist", "role"), butClerks],
  ["see a colleague's pay", (viewer) => seen(viewer, "emma.lindqvist", "salary"), butClerks],
  ["see a colleague's address", (viewer) => seen(viewer, "emma.lindqvist", "email"), butClerks],
  ["see a colleague's contacts", (viewer) => seen(viewer, "emma.lindqvist", "contacts"), butClerks],
  ["see why somebody goes", (viewer) => seen(viewer, "yurii.bilyk", "dismissalType"), butClerks],
  ["find a name", async (viewer) => (await found(viewer, "search=lindqvist")) === 1, everybody],
  ["find a department", async (viewer) => (await found(viewer, "search=R%26D")) === 14, everybody],
  ["find an e-mail address", async (viewer) => (await found(viewer, "search=yevhen.koval")) === 1, butClerks],
  ["find a phone number", async (viewer) => (await found(viewer, `search=${encodeURIComponent(written)}`)) === 1, butClerks],
  ["find those who left", async (viewer) => (await found(viewer, "status=archived")) > 0, butClerks],
  ["narrow by role", async (viewer) => (await found(viewer, `roleIds=${administrators}`)) === 1, butClerks],
  [
    "learn from the order who earns most",
    async (viewer) => {
      const { id } = vorkan.store.find(user, "status <> 'archived' ORDER BY CAST(salary AS INTEGER) DESC, id DESC LIMIT 1")[0]!;
      return (await firstOf(viewer, "orderBy=salary&orderDir=DESC")) === id;
    },
    butClerks,
  ],
  ["hire", async (viewer) => statusOf(await viewer.post("/users/common", newcomer())), [200, 200, 200, 403]],
  [
    "hire an administrator",
    async (viewer) => statusOf(await viewer.post("/users/common", newcomer({ roleId: administrators }))),
    [200, 200, 422, 403],
  ],
  ["change somebody's pay", async (viewer) => statusOf(await viewer.patch(anybody(), { salary: "2000" })), [200, 200, 200, 403]],
  ["block somebody", async (viewer) => statusOf(await viewer.patch(anybody(), { status: "blocked" })), [200, 200, 200, 403]],
  ["type somebody's password", async (viewer) => statusOf(await viewer.patch(anybody(), { password: "typed" })), [200, 200, 200, 403]],
  ["invite somebody anew", async (viewer) => statusOf(await viewer.patch(anybody(), { isInvite: true })), [200, 200, 200, 403]],
  ["delete somebody", async (viewer) => statusOf(await viewer.delete(anybody())), [200, 200, 200, 403]],
  ["delete the owner", async (viewer) => statusOf(await viewer.delete(path("owner"))), [403, 403, 403, 403]],
  [
    "invite newcomers",
    async (viewer) => statusOf(await viewer.post("/users/common/invite", { ...newcomer(), role_id: person("employee").roleId })),
    [200, 200, 200, 403],
  ],
  ["see whom others have invited", async (viewer) => (await viewer.get("/users/common/invite")).body.result.length > 0, butClerks],
  [
    "count people in a widget",
    async (viewer) => (await viewer.get("/users/widget/count-preview?status=active")).body.data > 100,
    everybody,
  ],
])("who may %s", async (_, ask, expected) => {
  const answers: unknown[] = [];
  for (const viewer of viewers) answers.push(await ask(viewer));
  expect(answers).toEqual(expected);
});
