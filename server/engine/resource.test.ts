/*
 * Runs the routes built by `resource` end to end: two declared kinds are served by a started test
 * server, and requests are sent as users with different permissions. The tests compare responses,
 * the rows left in the store and the events that open pages receive. All of them share one server
 * and one store, so records of earlier tests remain unless a test deletes them first. Responses
 * hold `data` by record name and then id, with nested rows and relations given as ids, which is
 * why most checks first take an id and then look it up.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { declareRecord, flag, link, links, number, owned, ownedOne, text } from "#common/record.ts";
import { errorsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { pick } from "./data/kind.ts";
import { contains, oneOf } from "./filters.ts";
import { invalidFields } from "./httpError.ts";
import { resource } from "./resource.ts";

// Restaurant: dishes with nested steps, and menus that share dishes.
const step = declareRecord(
  "step",
  { dishId: link("dish", { required: true }), name: text({ required: true }), ordering: number() },
  { hints: owned("hint", "stepId"), timer: ownedOne("timer", "stepId") },
);
/**
 * Nested rows point to their owner by a required link, here `stepId`, the property that `owned`
 * and `ownedOne` name in the declaration of `step`.
 */
const timer = declareRecord("timer", { stepId: link("step", { required: true }), minutes: number(), sound: text() });
const hint = declareRecord("hint", { stepId: link("step", { required: true }), name: text({ required: true }) });
/**
 * A list's `search` only looks in `folded` properties, so `name` and `origin` are searched, but
 * `recipe` is not.
 */
const dish = declareRecord(
  "dish",
  {
    name: text({ required: true, max: 190, folded: true }),
    origin: text({ folded: true }),
    recipe: text(),
    spicy: flag(),
    ordering: number({ integer: true }),
    sideId: link("dish"),
  },
  { steps: owned("step", "dishId", "ordering"), menus: links("menu") },
);
/**
 * The second argument names the property on the dish, which makes `dishes` and `menus` two sides
 * of the same links.
 */
const menu = declareRecord("menu", { name: text({ required: true, folded: true }) }, { dishes: links("dish", "menus") });

/**
 * Without an `event`, the name is derived from the path, here "dishes:item.update". The write rule
 * is a function that also looks at the record, so a permission alone is not enough.
 */
const dishes = resource({
  path: "/dishes",
  record: dish,
  permissions: { read: key("dishes.read"), write: (person, { name }) => person.can(key("dishes.write")) && name !== "Secret" },
  orderBy: ["name", "ordering"],
  filters: { spicy: oneOf("spicy"), side: oneOf("sideId"), origin: contains("origin") },
  rows: [{ record: step }, { record: hint }, { record: timer }],
  included: ["side"],
  properties: { recipe: { read: key("recipes.read"), write: key("recipes.write") } },
  // With this function, users without `dishes.read` get a reduced record instead of status 403.
  toPublic: (row) => pick(row, ["id", "name", "ordering"]),
  isReorderable: true,
  // `record` is missing when a dish is created, so the comparison only applies to changes.
  check: (_, { values }, record) => {
    if (record && values.sideId === record.id) throw invalidFields({ sideId: { en: "No dish goes with itself", ua: "…", ru: "…" } });
  },
});
const menus = resource({
  path: "/menus",
  record: menu,
  permissions: {},
  orderBy: ["name"],
  // The condition limits lists and is applied again when a single menu is read: if it then finds
  // nothing, the answer is 403. `undefined` adds no condition.
  visible: ({ person }) => (person.can(key("menus.staff")) ? undefined : { sql: "name <> ?", values: ["Staff"] }),
  counts: { dishesCount: "dishes" },
  event: "menus:changed",
});

let vorkan: Testing;
let employee: SignedIn;
let colleague: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting({}, [dishes, menus]);
  // Lacks `menus.staff` and the two recipe permissions, which the tests for hidden records and
  // properties depend on.
  employee = vorkan.person(["dishes.read", "dishes.write"]);
  colleague = vorkan.person();
});
afterAll(() => vorkan.close());

/**
 * Returns the id of the new dish. The default name comes first, so that a name in `body` replaces
 * it.
 */
const createDish = async (body: object): Promise<string> => (await employee.post("/dishes", { name: "Dish", ...body })).body.result;
const readDish = async (id: string) => (await employee.get(`/dishes/${id}`)).body.data;

describe("rows that belong to a record", () => {
  it("are sent completely: updated by id, created without one, deleted if missing", async () => {
    const id = await createDish({
      steps: [{ id: "ignored", name: "Boil", hints: [{ name: "Salt" }, { name: "Lid" }] }, { name: "Serve" }],
    });
    const [boil, serve] = (await readDish(id)).dish[id].steps;
    const before = await readDish(id);
    const [salt, lid] = before.step[boil].hints;
    expect(before.hint[salt].name).toBe("Salt");

    // The sent list replaces the stored one: "Wash" has no id and is created, "Boil" keeps the
    // name that is not sent, and "Serve" is deleted because it is missing. The same holds one
    // level deeper, where "Salt" is left out.
    await employee.patch(`/dishes/${id}`, { steps: [{ name: "Wash" }, { id: boil, hints: [{ id: lid, name: "Tight lid" }] }] });
    const after = await readDish(id);
    expect(after.dish[id].steps.map((row: string) => after.step[row].name)).toEqual(["Wash", "Boil"]);
    expect(after.dish[id].steps[1]).toBe(boil);
    // Compares all hints of the response, so a leftover "Salt" would fail here.
    expect(after.hint).toEqual({ [lid]: expect.objectContaining({ name: "Tight lid" }) });
    expect(after.step).not.toHaveProperty(serve);

    await employee.delete(`/dishes/${id}`);
    // Asks the store directly, because the deleted dish can no longer be read by a request.
    // Deletion has to reach both levels, steps and their hints.
    expect(vorkan.store.find(step, "dishId = ?", id)).toEqual([]);
    expect(vorkan.store.get(hint, lid)).toBeUndefined();
  });

  it("have a single nested row until null is sent for it", async () => {
    const id = await createDish({ steps: [{ name: "Boil", timer: { minutes: 5, sound: "bell" } }] });
    const [boil] = (await readDish(id)).dish[id].steps;
    const timers = () => vorkan.store.find(timer, "stepId = ?", boil).map(({ minutes, sound }) => [minutes, sound]);
    // The cases build on each other, so their order matters: no `timer` leaves it alone, `minutes`
    // alone keeps the sound, and null deletes the row. The last case then starts a new row, whose
    // sound is null rather than "bell".
    for (const [sent, left] of [
      [{ name: "Boil long" }, [[5, "bell"]]],
      [{ timer: { minutes: 9 } }, [[9, "bell"]]],
      [{ timer: null }, []],
      [{ timer: { minutes: 1 } }, [[1, null]]],
    ] as const) {
      await employee.patch(`/dishes/${id}`, { steps: [{ id: boil, ...sent }] });
      expect(timers()).toEqual(left);
    }
  });

  it("are rejected if they are invalid, too many or belong to another record, and nothing is stored", async () => {
    const other = await createDish({ steps: [{ name: "Fry" }] });
    const [foreign] = (await readDish(other)).dish[other].steps;
    const id = await createDish({ name: "Soup", steps: [{ name: "Boil" }] });
    // In order: a step of another dish, an empty required name, no list, an entry that is no row,
    // and one entry more than `maxEntries` allows. Each request also sends a valid new name, which
    // must not be stored either.
    for (const steps of [
      [{ id: foreign, name: "Mine" }],
      [{ name: "" }],
      "all",
      [null],
      Array.from({ length: 16_001 }, () => ({ name: "Stir" })),
    ])
      expect(errorsOf(await employee.patch(`/dishes/${id}`, { name: "Stew", steps }))).toEqual({
        status: 422,
        name: "validation",
        fields: ["steps"],
      });
    const { dish: stored, step: rows } = await readDish(id);
    expect([stored[id].name, Object.values(rows).length]).toEqual(["Soup", 1]);
  });
});

it("links records both ways and forgets deleted ones", async () => {
  // `Promise.all` keeps the order of the names, whichever request finishes first.
  const [lunch, dinner] = await Promise.all(["Lunch", "Dinner"].map(async (name) => (await employee.post("/menus", { name })).body.result));
  const id = await createDish({ menus: [lunch, dinner] });
  expect((await employee.get(`/dishes/${id}?relations=menus`)).body.data.dish[id].menus).toEqual([lunch, dinner]);
  expect((await employee.get(`/menus/${lunch}?relations=dishes`)).body.data.menu[lunch]).toMatchObject({ dishes: [id], dishesCount: 1 });
  // Removes one link from the side of the menu and the other by deleting the menu. The dish itself
  // is not changed, but has to lose both.
  await employee.patch(`/menus/${lunch}`, { dishes: [] });
  await employee.delete(`/menus/${dinner}`);
  expect((await employee.get(`/dishes/${id}?relations=menus`)).body.data.dish[id].menus).toEqual([]);
  expect(errorsOf(await employee.patch(`/dishes/${id}`, { menus: [dinner] })).fields).toEqual(["menus"]);
});

it("includes relations that are always needed, also circular ones", async () => {
  const rice = await createDish({ name: "Rice" });
  const curry = await createDish({ name: "Curry", sideId: rice });
  // Closes the circle, which needs a second request because the curry's id is unknown when the
  // rice is created.
  await employee.patch(`/dishes/${rice}`, { sideId: curry });
  const { dish: found } = await readDish(curry);
  expect([found[curry].side, found[rice].side]).toEqual([rice, curry]);
  expect((await employee.patch(`/dishes/${curry}`, { sideId: curry })).body.fields).toEqual({ sideId: ["No dish goes with itself"] });
  await employee.delete(`/dishes/${rice}`);
  expect((await readDish(curry)).dish[curry]).toMatchObject({ sideId: null, side: null });
});

it("applies a write rule to new records", async () => {
  expect((await employee.post("/dishes", { name: "Secret" })).status).toBe(403);
});

it("returns only public properties without permission", async () => {
  const id = await createDish({ steps: [{ name: "Boil" }], origin: "Kyiv" });
  const { dish: seen } = (await colleague.get(`/dishes/${id}?relations=menus`)).body.data;
  // Nested rows and the relations in `included` are part of every response, but `menus` requires the permission.
  expect(seen[id]).toEqual({ id, name: "Dish", ordering: expect.any(Number), side: null, steps: [expect.any(String)] });
});

it("hides a record and its events from users who cannot see it", async () => {
  const chef = vorkan.person(["dishes.read", "dishes.write", "menus.staff"]);
  const staff = (await chef.post("/menus", { name: "Staff" })).body.result;
  const id = (await chef.post("/dishes", { name: "Soup", menus: [staff] })).body.result;
  // The pages are opened after the records are created, so only the following changes count.
  const pages = [await employee.page("cook"), await chef.page("chef")];
  await chef.patch(`/menus/${staff}`, { dishes: [id] });
  expect((await Promise.all(pages.map((page) => page.received()))).map(({ length }) => length)).toEqual([0, 1]);
  // The total is also 0, so the number of results does not reveal the hidden menu.
  expect((await employee.get("/menus?search=staff")).body).toMatchObject({ result: [], meta: { total: 0 } });
  expect((await employee.get(`/dishes/${id}?relations=menus`)).body.data).toMatchObject({ dish: { [id]: { menus: [] } } });
  expect([(await employee.get(`/menus/${staff}`)).status, (await employee.delete(`/menus/${staff}`)).status]).toEqual([403, 403]);
  await chef.delete(`/menus/${staff}`);
  expect((await Promise.all(pages.map((page) => page.received()))).map(({ length }) => length)).toEqual([0, 1]);
});

it("hides single properties without permission, and ignores them in bodies", async () => {
  const chef = vorkan.person(["dishes.read", "dishes.write", "recipes.read", "recipes.write"]);
  const id = (await chef.post("/dishes", { name: "Sauce", recipe: "Secret" })).body.result;
  const page = await chef.page("other");
  // The recipe is dropped from the body without an error, while the name in the same request is
  // changed.
  const response = await employee.patch(`/dishes/${id}`, { name: "Old sauce", recipe: "Ketchup" });
  expect(response.body.data.dish[id]).toMatchObject({ name: "Old sauce", recipe: null });
  expect((await chef.get(`/dishes/${id}`)).body.data.dish[id]).toMatchObject({ name: "Old sauce", recipe: "Secret" });
  // Nothing is left of this request, so it causes no event.
  await employee.patch(`/dishes/${id}`, { recipe: "Ketchup" });
  expect(await page.received()).toHaveLength(1);
});

it("filters a list only by declared filters", async () => {
  // Earlier tests left dishes such as "Curry", which the search below would also find.
  vorkan.store.run("DELETE FROM dish");
  const thai = await createDish({ name: "Thai curry", origin: "Чіанґмай", spicy: true });
  await createDish({ name: "Mild curry", origin: "Київ", sideId: thai });
  const listNames = async (query: string) => {
    const { result, data } = (await employee.get(`/dishes?search=curry&orderBy=name&orderDir=ASC&${query}`)).body;
    return result.map((id: string) => data.dish[id].name);
  };
  expect(await listNames("spicy=true")).toEqual(["Thai curry"]);
  expect(await listNames(`side=${thai}`)).toEqual(["Mild curry"]);
  // "null" in the list of values selects dishes without a side, in addition to those with the
  // given one.
  expect(await listNames(`side=${thai},null`)).toEqual(["Mild curry", "Thai curry"]);
  // Upper case finds the lower case letters of "Чіанґмай", so ignoring case must also work beyond
  // ASCII.
  expect(await listNames(`origin=${encodeURIComponent("ЧІАН")}`)).toEqual(["Thai curry"]);
  expect(await listNames("name=Thai&id=1")).toEqual(["Mild curry", "Thai curry"]);
});

it("adds new records to the end, and moves a dragged one to the position of another", async () => {
  vorkan.store.run("DELETE FROM dish");
  const ids: string[] = [];
  // Creates one dish after the other, because the order of creation is what the test compares.
  for (let count = 0; count < 4; count += 1) ids.push(await createDish({}));
  // Translates ids to their index of creation, so [3, 0, 1, 2] means that the last dish has come
  // first. The list is descending, so its end has the lowest `ordering`.
  const order = async () => (await employee.get("/dishes?orderBy=ordering&orderDir=DESC")).body.result.map((id: string) => ids.indexOf(id));
  const [first, second, third, last] = [0, 1, 2, 3];
  expect(await order()).toEqual([first, second, third, last]);
  const orderingOf = async (index: number) => (await readDish(ids[index]!)).dish[ids[index]!].ordering;
  const [top, bottom] = [await orderingOf(first), await orderingOf(last)];
  const page = await employee.page("other");
  // A body with `ordering` as its only property is treated as a move, which also shifts other
  // dishes. The dragged one takes exactly the position that the first had.
  const response = await employee.patch(`/dishes/${ids[last]}`, { ordering: top });
  expect(response.body.data.dish[ids[last]!].ordering).toBe(top);
  expect(await order()).toEqual([last, first, second, third]);
  // One event for the moved record, and one for each of the three that follow it.
  expect(await page.received()).toHaveLength(4);
  await employee.patch(`/dishes/${ids[last]}`, { ordering: bottom });
  expect(await order()).toEqual([first, second, third, last]);
  expect((await employee.patch(`/dishes/${ids[0]}`, { ordering: "x" })).status).toBe(422);
});
