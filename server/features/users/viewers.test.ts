/*
 * Runs every row of one table as four different viewers and compares the four outcomes with the
 * expected ones. All rows share a single server and demo company, set up once, so what one row
 * creates is still there for the next. Rows that change or delete an employee therefore make a new
 * one for each viewer, and rows that count demo data depend on what ran before them.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { role } from "#common/records/role.ts";
import { user, type User } from "#common/records/user.ts";
import { createDemo } from "../../demo/index.ts";
import { startTesting, SignedIn, type ApiResponse, type Testing } from "../../testing.ts";
import { userByEmail } from "./kind.ts";

// Checks what the owner, an administrator, an HR manager and an employee can see and do in the demo company.

let vorkan: Testing;
/**
 * The order is owner, administrator, HR manager, employee. Every list of expected results relies
 * on it.
 */
let viewers: SignedIn[];
let administratorRole: string;
/**
 * Goes up with each newcomer, so that the addresses differ: nina1, nina2 and so on.
 */
let createdCount = 0;
// The demo company has to exist before the role and the accounts can be looked up in it.
beforeAll(async () => {
  vorkan = await startTesting();
  const { url, service, tenant, store } = vorkan;
  await createDemo(service, "demo12345");
  administratorRole = store.find(role, "name = 'Administrator'")[0]!.id;
  const accounts = ["owner", "admin", "hr"].map((name) => new SignedIn(url, service, tenant, person(name).id));
  // Stored as bare digits after the plus sign, while the search uses `phoneNumber` with spaces,
  // brackets and hyphens. The row about phone numbers thus also tests that punctuation makes no
  // difference.
  store.update(user, person("emma.lindqvist").id, { phone: "+380447654321" });
  // The fourth viewer is made with a single permission, that to read the users module, and stands
  // for an ordinary employee.
  viewers = [...accounts, vorkan.person(["users.module.read"])];
});
afterAll(() => vorkan.close());

/**
 * Works only after `beforeAll` has created the demo company, and expects the handle to exist
 * there.
 */
const person = (handle: string): User => userByEmail(vorkan.store, `${handle}@vorkan.test`)!;
const phoneNumber = "+380 (44) 765-43-21";
const path = (handle: string) => `/users/common/${person(handle).id}`;
/** Creates an employee to change or delete. */
const newEmployeePath = () => `/users/common/${vorkan.person([], { salary: "1000", salaryCurrency: "EUR" }).id}`;
const statusOf = ({ status }: ApiResponse) => status;
/**
 * Values in `more` come last and so replace the defaults, or add to them, as `roleId` does.
 */
const newcomer = (more: object = {}) => ({
  firstName: "Nina",
  lastName: "Savchuk",
  email: `nina${(createdCount += 1)}@vorkan.test`,
  ...more,
});
/**
 * Asks for the relations too, since role, position and contacts are not plain values of the
 * record. An empty list counts as not seen, so `contacts: []` gives false.
 */
const canSee = async (viewer: SignedIn, handle: string, property: string) => {
  const { data, result } = (await viewer.get(`${path(handle)}?relations=role,position,contacts,tokens`)).body;
  const value = data.user[result][property];
  return Array.isArray(value) ? value.length > 0 : !!value;
};
/**
 * One entry per page is enough, because the total in `meta` covers all matches.
 */
const countFound = async (viewer: SignedIn, query: string) => (await viewer.get(`/users/common?page=1&perPage=1&${query}`)).body.meta.total;
const firstOf = async (viewer: SignedIn, query: string) => (await viewer.get(`/users/common?page=1&perPage=1&${query}`)).body.result[0];

/**
 * Gives either true or false or an HTTP status, whichever the row's expected list holds.
 */
type Attempt = (viewer: SignedIn) => Promise<unknown>;
/** Results for the owner, the administrator, the HR manager and the employee. */
const everybody = [true, true, true, true];
const exceptEmployee = [true, true, true, false];

// Order matters: "filter by role" expects exactly one administrator and must stay before "hire an
// administrator", which adds more. In that later row the HR manager gets 422 and not 403, because
// hiring is allowed and just the chosen role is refused, whereas the employee may not hire at all.
it.each<[string, Attempt, unknown[]]>([
  ["see a colleague's position", (viewer) => canSee(viewer, "emma.lindqvist", "position"), everybody],
  ["see who is the owner", (viewer) => canSee(viewer, "owner", "role"), everybody],
  ["see a colleague's role", (viewer) => canSee(viewer, "emma.lindqvist", "role"), exceptEmployee],
  ["see a colleague's pay", (viewer) => canSee(viewer, "emma.lindqvist", "salary"), exceptEmployee],
  ["see a colleague's address", (viewer) => canSee(viewer, "emma.lindqvist", "email"), exceptEmployee],
  ["see a colleague's contacts", (viewer) => canSee(viewer, "emma.lindqvist", "contacts"), exceptEmployee],
  ["see why somebody leaves", (viewer) => canSee(viewer, "yurii.bilyk", "dismissalType"), exceptEmployee],
  ["find a name", async (viewer) => (await countFound(viewer, "search=lindqvist")) === 1, everybody],
  // The department has 14 current employees.
  ["find a department", async (viewer) => (await countFound(viewer, "search=R%26D")) === 14, everybody],
  ["find an e-mail address", async (viewer) => (await countFound(viewer, "search=yevhen.koval")) === 1, exceptEmployee],
  ["find a phone number", async (viewer) => (await countFound(viewer, `search=${encodeURIComponent(phoneNumber)}`)) === 1, exceptEmployee],
  ["find those who left", async (viewer) => (await countFound(viewer, "status=archived")) > 0, exceptEmployee],
  ["filter by role", async (viewer) => (await countFound(viewer, `roleIds=${administratorRole}`)) === 1, exceptEmployee],
  [
    "infer from the order who earns most",
    async (viewer) => {
      // The top earner is read from the store at run time, so new employees do not upset the row.
      // The cast compares numbers: as text, "900" would come before "1000" in descending order.
      // Equal salaries are decided by the higher id, and the list has to agree.
      const { id } = vorkan.store.find(user, "status <> 'archived' ORDER BY CAST(salary AS INTEGER) DESC, id DESC LIMIT 1")[0]!;
      return (await firstOf(viewer, "orderBy=salary&orderDir=DESC")) === id;
    },
    exceptEmployee,
  ],
  ["hire", async (viewer) => statusOf(await viewer.post("/users/common", newcomer())), [200, 200, 200, 403]],
  [
    "hire an administrator",
    async (viewer) => statusOf(await viewer.post("/users/common", newcomer({ roleId: administratorRole }))),
    [200, 200, 422, 403],
  ],
  ["change somebody's pay", async (viewer) => statusOf(await viewer.patch(newEmployeePath(), { salary: "2000" })), [200, 200, 200, 403]],
  ["block somebody", async (viewer) => statusOf(await viewer.patch(newEmployeePath(), { status: "blocked" })), [200, 200, 200, 403]],
  [
    "type somebody's password",
    async (viewer) => statusOf(await viewer.patch(newEmployeePath(), { password: "typed" })),
    [200, 200, 200, 403],
  ],
  ["invite somebody again", async (viewer) => statusOf(await viewer.patch(newEmployeePath(), { isInvite: true })), [200, 200, 200, 403]],
  ["delete somebody", async (viewer) => statusOf(await viewer.delete(newEmployeePath())), [200, 200, 200, 403]],
  ["delete the owner", async (viewer) => statusOf(await viewer.delete(path("owner"))), [403, 403, 403, 403]],
  [
    "invite newcomers",
    async (viewer) => statusOf(await viewer.post("/users/common/invite", { ...newcomer(), role_id: person("employee").roleId })),
    [200, 200, 200, 403],
  ],
  ["see whom others have invited", async (viewer) => (await viewer.get("/users/common/invite")).body.result.length > 0, exceptEmployee],
  [
    "count people in a widget",
    async (viewer) => (await viewer.get("/users/widget/count-preview?status=active")).body.data > 100,
    everybody,
  ],
])("who may %s", async (_, attempt, expected) => {
  const results: unknown[] = [];
  // Viewers take turns, which keeps the results in the order of `viewers` and the requests from
  // overlapping.
  for (const viewer of viewers) results.push(await attempt(viewer));
  // Comparing the whole list at once shows in a failure which of the four viewers differ.
  expect(results).toEqual(expected);
});
