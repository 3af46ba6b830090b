import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { declareRecord, flag, link, links, number, owned, ownedOne, text } from "#common/record.ts";
import { faultsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { pick } from "./data/kind.ts";
import { contains, oneOf } from "./filters.ts";
import { invalid } from "./refusal.ts";
import { resource } from "./resource.ts";

// Restaurant: dishes with nested steps, and menus that share dishes.
const step = declareRecord(
  "step",
  { dishId: link("dish", { required: true }), name: text({ required: true }), ordering: number() },
  { hints: owned("hint", "stepId"), timer: ownedOne("timer", "stepId") },
);
const timer = declareRecord("timer", { stepId: link("step", { required: true }), minutes: number(), sound: text() });
const hint = declareRecord("hint", { stepId: link("step", { required: true }), name: text({ required: true }) });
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
const menu = declareRecord("menu", { name: text({ required: true, folded: true }) }, { dishes: links("dish", "menus") });

const dishes = resource({
  path: "/dishes",
  record: dish,
  permissions: { read: key("dishes.read"), write: (person, { name }) => person.can(key("dishes.write")) && name !== "Secret" },
  orderBy: ["name", "ordering"],
  filters: { spicy: oneOf("spicy"), side: oneOf("sideId"), origin: contains("origin") },
  rows: [{ record: step }, { record: hint }, { record: timer }],
  brings: ["side"],
  properties: { recipe: { read: key("recipes.read"), write: key("recipes.write") } },
  reduce: (row) => pick(row, ["id", "name", "ordering"]),
  dragged: true,
  check: (_, { values }, record) => {
    if (record && values.sideId === record.id) throw invalid({ sideId: { en: "No dish goes with itself", ua: "…", ru: "…" } });
  },
});
const menus = resource({
  path: "/menus",
  record: menu,
  permissions: {},
  orderBy: ["name"],
  visible: ({ person }) => (person.can(key("menus.staff")) ? undefined : { sql: "name <> ?", values: ["Staff"] }),
  counts: { dishesCount: "dishes" },
  event: "menus:changed",
});

let vorkan: Testing;
let cook: SignedIn;
let guest: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting({}, [dishes, menus]);
  cook = vorkan.person(["dishes.read", "dishes.write"]);
  guest = vorkan.person();
});
afterAll(() => vorkan.close());

const make = async (body: object): Promise<string> => (await cook.post("/dishes", { name: "Dish", ...body })).body.result;
const read = async (id: string) => (await cook.get(`/dishes/${id}`)).body.data;

describe("rows that belong to a record", () => {
  it("come whole: changed by their id, made without one, deleted when missing", async () => {
    const id = await make({ steps: [{ id: "ignored", name: "Boil", hints: [{ name: "Salt" }, { name: "Lid" }] }, { name: "Serve" }] });
    const [boil, serve] = (await read(id)).dish[id].steps;
    const before = await read(id);
    const [salt, lid] = before.step[boil].hints;
    expect(before.hint[salt].name).toBe("Salt");

    await cook.patch(`/dishes/${id}`, { steps: [{ name: "Wash" }, { id: boil, hints: [{ id: lid, name: "Tight lid" }] }] });
    const after = await read(id);
    expect(after.dish[id].steps.map((row: string) => after.step[row].name)).toEqual(["Wash", "Boil"]);
    expect(after.dish[id].steps[1]).toBe(boil);
    expect(after.hint).toEqual({ [lid]: expect.objectContaining({ name: "Tight lid" }) });
    expect(after.step).not.toHaveProperty(serve);

    await cook.delete(`/dishes/${id}`);
    expect(vorkan.store.find(step, "dishId = ?", id)).toEqual([]);
    expect(vorkan.store.get(hint, lid)).toBeUndefined();
  });

  it("have a single row of their own as long as nobody sends null for it", async () => {
    const id = await make({ steps: [{ name: "Boil", timer: { minutes: 5, sound: "bell" } }] });
    const [boil] = (await read(id)).dish[id].steps;
    const timers = () => vorkan.store.find(timer, "stepId = ?", boil).map(({ minutes, sound }) => [minutes, sound]);
    for (const [sent, left] of [
      [{ name: "Boil long" }, [[5, "bell"]]],
      [{ timer: { minutes: 9 } }, [[9, "bell"]]],
      [{ timer: null }, []],
      [{ timer: { minutes: 1 } }, [[1, null]]],
    ] as const) {
      await cook.patch(`/dishes/${id}`, { steps: [{ id: boil, ...sent }] });
      expect(timers()).toEqual(left);
    }
  });

  it("are refused when they belong to another record, are wrong or too many, and then nothing is stored", async () => {
    const other = await make({ steps: [{ name: "Fry" }] });
    const [foreign] = (await read(other)).dish[other].steps;
    const id = await make({ name: "Soup", steps: [{ name: "Boil" }] });
    for (const steps of [
      [{ id: foreign, name: "Mine" }],
      [{ name: "" }],
      "all",
      [null],
      Array.from({ length: 16_001 }, () => ({ name: "Stir" })),
    ])
      expect(faultsOf(await cook.patch(`/dishes/${id}`, { name: "Stew", steps }))).toEqual({
        status: 422,
        name: "validation",
        fields: ["steps"],
      });
    const { dish: stored, step: rows } = await read(id);
    expect([stored[id].name, Object.values(rows).length]).toEqual(["Soup", 1]);
  });
});

it("links records both ways and forgets deleted ones", async () => {
  const [lunch, dinner] = await Promise.all(["Lunch", "Dinner"].map(async (name) => (await cook.post("/menus", { name })).body.result));
  const id = await make({ menus: [lunch, dinner] });
  expect((await cook.get(`/dishes/${id}?relations=menus`)).body.data.dish[id].menus).toEqual([lunch, dinner]);
  expect((await cook.get(`/menus/${lunch}?relations=dishes`)).body.data.menu[lunch]).toMatchObject({ dishes: [id], dishesCount: 1 });
  await cook.patch(`/menus/${lunch}`, { dishes: [] });
  await cook.delete(`/menus/${dinner}`);
  expect((await cook.get(`/dishes/${id}?relations=menus`)).body.data.dish[id].menus).toEqual([]);
  expect(faultsOf(await cook.patch(`/dishes/${id}`, { menus: [dinner] })).fields).toEqual(["menus"]);
});

it("brings what a record cannot be shown without, also round in a circle", async () => {
  const rice = await make({ name: "Rice" });
  const curry = await make({ name: "Curry", sideId: rice });
  await cook.patch(`/dishes/${rice}`, { sideId: curry });
  const { dish: found } = await read(curry);
  expect([found[curry].side, found[rice].side]).toEqual([rice, curry]);
  expect((await cook.patch(`/dishes/${curry}`, { sideId: curry })).body.fields).toEqual({ sideId: ["No dish goes with itself"] });
  await cook.delete(`/dishes/${rice}`);
  expect((await read(curry)).dish[curry]).toMatchObject({ sideId: null, side: null });
});

it("shows to others only what pickers show, and lets a rule decide about writing", async () => {
  const id = await make({ steps: [{ name: "Boil" }], origin: "Kyiv" });
  const { dish: seen } = (await guest.get(`/dishes/${id}?relations=menus`)).body.data;
  expect(seen[id]).toEqual({ id, name: "Dish", ordering: expect.any(Number), side: null, steps: [expect.any(String)] });
  expect((await cook.post("/dishes", { name: "Secret" })).status).toBe(403);
});

it("says nothing of a record to those who may not know of it", async () => {
  const chef = vorkan.person(["dishes.read", "dishes.write", "menus.staff"]);
  const staff = (await chef.post("/menus", { name: "Staff" })).body.result;
  const id = (await chef.post("/dishes", { name: "Soup", menus: [staff] })).body.result;
  const pages = [await cook.page("cook"), await chef.page("chef")];
  await chef.patch(`/menus/${staff}`, { dishes: [id] });
  expect((await Promise.all(pages.map((page) => page.received()))).map(({ length }) => length)).toEqual([0, 1]);
  expect((await cook.get("/menus?search=staff")).body).toMatchObject({ result: [], meta: { total: 0 } });
  expect((await cook.get(`/dishes/${id}?relations=menus`)).body.data).toMatchObject({ dish: { [id]: { menus: [] } } });
  expect([(await cook.get(`/menus/${staff}`)).status, (await cook.delete(`/menus/${staff}`)).status]).toEqual([403, 403]);
  await chef.delete(`/menus/${staff}`);
  expect((await Promise.all(pages.map((page) => page.received()))).map(({ length }) => length)).toEqual([0, 1]);
});

it("keeps single members from those without the right to them, and takes none from them", async () => {
  const chef = vorkan.person(["dishes.read", "dishes.write", "recipes.read", "recipes.write"]);
  const id = (await chef.post("/dishes", { name: "Sauce", recipe: "Secret" })).body.result;
  const page = await chef.page("other");
  const changed = await cook.patch(`/dishes/${id}`, { name: "Old sauce", recipe: "Ketchup" });
  expect(changed.body.data.dish[id]).toMatchObject({ name: "Old sauce", recipe: null });
  expect((await chef.get(`/dishes/${id}`)).body.data.dish[id]).toMatchObject({ name: "Old sauce", recipe: "Secret" });
  await cook.patch(`/dishes/${id}`, { recipe: "Ketchup" });
  expect(await page.received()).toHaveLength(1);
});

it("narrows a list by its filters and nothing else", async () => {
  const thai = await make({ name: "Thai curry", origin: "Чіанґмай", spicy: true });
  await make({ name: "Mild curry", origin: "Київ", sideId: thai });
  const names = async (query: string) => {
    const { result, data } = (await cook.get(`/dishes?search=curry&orderBy=name&orderDir=ASC&${query}`)).body;
    return result.map((id: string) => data.dish[id].name).filter((name: string) => name !== "Curry");
  };
  expect(await names("spicy=true")).toEqual(["Thai curry"]);
  expect(await names(`side=${thai}`)).toEqual(["Mild curry"]);
  expect(await names(`side=${thai},null`)).toEqual(["Mild curry", "Thai curry"]);
  expect(await names(`origin=${encodeURIComponent("ЧІАН")}`)).toEqual(["Thai curry"]);
  expect(await names("name=Thai&id=1")).toEqual(["Mild curry", "Thai curry"]);
});

it("moves a dragged record into the place of another", async () => {
  vorkan.store.run("DELETE FROM dish");
  const ids = await Promise.all([1, 2, 3, 4].map(() => make({})));
  const order = async () => (await cook.get("/dishes?orderBy=ordering&orderDir=ASC")).body.result.map((id: string) => ids.indexOf(id));
  const [first, , third, last] = await order();
  const page = await cook.page("other");
  const moved = await cook.patch(`/dishes/${ids[last!]}`, { ordering: 1 });
  expect(moved.body.data.dish[ids[last!]!].ordering).toBe(1);
  expect((await order()).slice(0, 2)).toEqual([last, first]);
  expect(await page.received()).toHaveLength(4);
  await cook.patch(`/dishes/${ids[last!]}`, { ordering: 4 });
  expect((await order()).slice(2)).toEqual([third, last]);
  expect((await cook.patch(`/dishes/${ids[0]}`, { ordering: "x" })).status).toBe(422);
});
