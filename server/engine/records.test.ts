import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { choice, day, declareRecord, extend, link, links, many, number, owned, text } from "#common/record.ts";
import { faultsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { dayOf } from "./calendar.ts";
import { open } from "./call.ts";
import { linkRows } from "./data/links.ts";
import { nextFirst } from "./data/order.ts";
import { showVisitors } from "./data/visitors.ts";
import type { Feature } from "./feature.ts";
import { between, recurringIn, linkedTo, oneOf, until } from "./filters.ts";
import { broken } from "./refusal.ts";
import { resource, type Served } from "./resource.ts";

// Sailing club: boats with crews, which another feature assigns to harbours. Rules for a trip belong to a boat
// or to a harbour.
const sailor = declareRecord(
  "sailor",
  { name: text({ required: true, folded: true }), phone: text({ folded: true }), born: day(), status: choice(["ashore", "afloat"]) },
  { sails: links("boat", "crew"), commands: many("boat", "captainId"), pupils: links("sailor"), teachers: links("sailor", "pupils") },
);
const boat = declareRecord(
  "boat",
  { name: text({ required: true, folded: true }), class: text(), captainId: link("sailor"), builtOn: day() },
  { crew: links("sailor"), guests: links("sailor"), rules: owned("rule", "boatId", "ordering") },
);
const rule = declareRecord("rule", {
  boatId: link("boat", { owner: true }),
  harbourId: link("harbour", { owner: true }),
  text: text({ required: true }),
  ordering: number(),
});
const harbour = declareRecord(
  "harbour",
  { name: text({ required: true, folded: true }), depth: number() },
  { rules: owned("rule", "harbourId", "ordering"), boats: many("boat", "harbourId") },
);
const boatHarbour = extend(boat, { harbourId: link("harbour") });

const told: string[] = [];
const sailors = resource({
  path: "/sailors",
  record: sailor,
  permissions: { read: key("sailors.read"), write: key("sailors.write") },
  orderBy: ["name", "phone"],
  sorts: {
    birthday: [nextFirst("born")],
    statusAndName: ["-status", "name"],
  },
  properties: { phone: { read: key("sailors.phone.read") }, born: { read: key("sailors.phone.read") } },
  filters: {
    phone: oneOf("phone"),
    born: recurringIn("born"),
    flagships: linkedTo("commands.harbour"),
    status: { ...oneOf("status"), usual: ["afloat"] },
  },
  counts: {
    boats: "sails",
    newBoats: { of: "sails", where: ({ store, now }) => ({ sql: "builtOn >= ?", values: [`${dayOf(store, now).slice(0, 4)}-01-01`] }) },
  },
});
const boats: Served = resource({
  path: "/boats",
  record: boat,
  permissions: { write: key("boats.write") },
  orderBy: ["name", "captain.name"],
  filters: {
    crew: linkedTo("crew"),
    phone: linkedTo("crew.phone"),
    built: between("builtOn"),
    builtUntil: until("builtOn"),
    made: between("createdAt"),
  },
  rows: [{ record: rule }],
  readBody: ({ title, ...body }) => (title === undefined ? body : { ...body, name: title }),
  alongside({ store }, { id, before, change }) {
    if (change?.values.name === "Titanic") {
      store.insert(harbour, { name: "Atlantic" });
      throw broken("forbidden");
    }
    if (!change) store.insert(harbour, { name: `Grave of ${String(before?.name)} ${id}` });
  },
  afterwards: (_, { before, change }) => void told.push(`${String(before?.name)} → ${String(change?.values.name)}`),
  routes: [
    open("GET", "/boats/open", ({ store, query }) => ({
      data: showVisitors(store, "boat", query.list("ids"), {
        boat: (row) => (row.class === "secret" ? ["name"] : ["name", "harbour", "crew"]),
        sailor: ["name"],
        harbour: ["name", "boats"],
      }),
    })),
  ],
});
const harbours: Feature = {
  ...resource({ path: "/harbours", record: harbour, permissions: {}, orderBy: ["name"] }),
  extensions: [
    {
      adds: boatHarbour,
      properties: { harbourId: { read: key("harbours.read"), write: key("harbours.write") } },
      filters: { harbour: oneOf("harbourId") },
      sorts: { harbour: ["harbour.name", "-name"] },
    },
  ],
};

let vorkan: Testing;
let admiral: SignedIn;
let clerk: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting({ accessMinutes: 1e6 }, [sailors, boats, harbours]);
  admiral = vorkan.person(["all"]);
  clerk = vorkan.person(["sailors.read", "boats.write"]);
});
afterAll(() => vorkan.close());
beforeEach(() => {
  for (const kind of ["boat", "sailor", "harbour"]) vorkan.store.run(`DELETE FROM ${kind}`);
});

const addSailor = (name: string, values: object = {}) => vorkan.store.insert(sailor, { name, status: "afloat", ...values });
const addBoat = async (name: string, values: object = {}): Promise<string> =>
  (await admiral.post("/boats", { name, ...values })).body.result;
async function names(who: SignedIn, kind: string, query: string): Promise<string> {
  const { data, result } = (await who.get(`/${kind}s?orderDir=ASC&${query}`)).body;
  return result.map((id: string) => data[kind][id].name).join();
}

describe("links", () => {
  it("are read and written by the service from either side", () => {
    const { store } = vorkan;
    const [olha, petro] = [addSailor("Olha"), addSailor("Petro")];
    const [mriia, zirka] = ["Mriia", "Zirka"].map((name) => store.insert(boat, { name })) as [string, string];
    store.addLinks(sailor, olha, "sails", [mriia, zirka]);
    store.addLinks(boat, mriia, "crew", [petro, olha]);
    expect(store.getLinks(boat, mriia, "crew")).toEqual([olha, petro]);
    store.setLinks(sailor, olha, "sails", [zirka]);
    expect(store.getLinks(boat, mriia, "crew")).toEqual([petro]);
    const sailing = (id: string) => store.all(`SELECT linked FROM ${linkRows(sailor, "sails")} WHERE owner = ?`, id);
    expect([sailing(olha), sailing(petro)]).toEqual([[{ linked: zirka }], [{ linked: mriia }]]);
  });

  it("of several members between the same kinds stand apart, and are seen from the other side where that is said", async () => {
    const [olha, petro] = [addSailor("Olha"), addSailor("Petro")];
    const id = await addBoat("Mriia", { crew: [olha], guests: [petro] });
    await admiral.patch(`/sailors/${petro}`, { sails: [id], teachers: [olha] });
    const { data } = (await admiral.get(`/boats/${id}?relations=crew,guests`)).body;
    expect(data.boat[id]).toMatchObject({ crew: [olha, petro], guests: [petro] });
    expect((await admiral.get(`/sailors/${olha}?relations=pupils,teachers`)).body.data.sailor[olha]).toMatchObject({
      pupils: [petro],
      teachers: [],
    });
    await admiral.delete(`/sailors/${petro}`);
    expect((await admiral.get(`/boats/${id}?relations=crew,guests`)).body.data.boat[id]).toMatchObject({ crew: [olha], guests: [] });
  });
});

describe("a closed kind", () => {
  it("is known to nobody without its right, neither by itself nor through others", async () => {
    const id = addSailor("Olha");
    const ship = await addBoat("Mriia", { captainId: id, crew: [id] });
    const guest = vorkan.person([]);
    const answers = [await guest.get("/sailors"), await guest.get(`/sailors/${id}`), await guest.delete(`/sailors/${id}`)];
    expect(answers.map(({ status }) => status)).toEqual([403, 403, 403]);
    const { data } = (await guest.get(`/boats/${ship}?relations=captain,crew`)).body;
    expect([data.boat[ship].captain, data.boat[ship].crew, data.sailor]).toEqual([null, [], {}]);
    await addBoat("Nadiia", { captainId: addSailor("Alla") });
    const byTime = await names(guest, "boat", "");
    expect(await names(guest, "boat", "orderBy=captain.name&orderDir=DESC")).toBe(byTime.split(",").toReversed().join());
  });

  it("is neither searched, sorted nor narrowed by what somebody may not see", async () => {
    addSailor("Alla", { phone: "380509" });
    addSailor("Borys", { phone: "380501" });
    const asked = ["search=3805", "search=38", "phone=380509&orderBy=name", "orderBy=phone"];
    const seen = async (who: SignedIn) => Promise.all(asked.map((query) => names(who, "sailor", query)));
    const byTime = await names(clerk, "sailor", "");
    expect(await seen(admiral)).toEqual([expect.any(String), expect.any(String), "Alla", "Borys,Alla"]);
    expect(await seen(clerk)).toEqual(["", "", "Alla,Borys", byTime]);
    expect(await names(admiral, "sailor", "search=380509&searchParams=name")).toBe("");
    expect(await names(admiral, "sailor", "search=380509&searchParams=phone,name")).toBe("Alla");
    expect(await names(clerk, "sailor", "search=borys%00bor")).toBe("Borys");
  });
});

describe("lists", () => {
  it("are sorted by the name of a linked record, which may change", async () => {
    const [yana, anna] = [addSailor("Яна"), addSailor("Анна")];
    await addBoat("One", { captainId: yana });
    const two = await addBoat("Two", { captainId: anna });
    await addBoat("None");
    const byCaptain = () => names(admiral, "boat", "orderBy=captain.name&page=1");
    expect(await byCaptain()).toBe("Two,One,None");
    await admiral.patch(`/sailors/${yana}`, { name: "аа" });
    expect(await byCaptain()).toBe("One,Two,None");
    await admiral.delete(`/sailors/${yana}`);
    expect((await byCaptain()).startsWith("Two,")).toBe(true);
    await admiral.patch(`/boats/${two}`, { captainId: null });
    expect(vorkan.store.first<{ key: unknown }>(`SELECT "captain.name" AS key FROM boat WHERE id = ?`, two)!.key).toBeNull();
  });

  it("are sorted by several members in their own directions, and by what is worked out for the day", async () => {
    vorkan.service.clock.moveTo(new Date("2027-06-15T12:00:00Z"));
    addSailor("Вира", { born: "1990-06-14", status: "ashore" });
    addSailor("Ada", { born: "1980-06-15", status: "ashore" });
    addSailor("Zoe", { born: "2001-12-31" });
    addSailor("Eva", { born: null });
    addSailor("Bob", { born: "1999-01-01" });
    const all = "status=all&page=1&perPage=4&orderBy";
    expect(await names(admiral, "sailor", `${all}=birthday`)).toBe("Ada,Zoe,Bob,Вира");
    expect(await names(admiral, "sailor", `${all}=status_and_name`)).toBe("Ada,Вира,Bob,Eva");
    expect(await names(admiral, "sailor", "orderBy=name")).toBe("Bob,Eva,Zoe");
    expect(await names(admiral, "sailor", "status=all&orderBy=name&born=2027-06-14,2027-06-15")).toBe("Ada,Вира");
    expect(await names(admiral, "sailor", "status=all&orderBy=name&born=2027-12-31,2028-01-01")).toBe("Bob,Zoe");
  });

  it("are narrowed by days and by links", async () => {
    vorkan.service.clock.moveTo(new Date("2027-03-27T22:30:00Z"));
    await admiral.put("/settings", { data: [{ key: "main.timezone", value: "Europe/Kyiv" }] });
    const [olha, petro] = [addSailor("Olha"), addSailor("Petro", { phone: "1" })];
    await addBoat("Old", { builtOn: "1999-05-01", crew: [olha] });
    await addBoat("New", { builtOn: "2026-05-01", crew: [petro, olha] });
    await addBoat("Raft");
    const found = (query: string) => names(admiral, "boat", `orderBy=name&${query}`);
    expect(await found("built=1999-05-01,2026-04-30")).toBe("Old");
    expect(await found("built=2000-01-01")).toBe("New");
    expect(await found("builtUntil=1999-05-01")).toBe("Old");
    // The company's day started while it was still the 27th in UTC.
    expect([await found("made=2027-03-28,2027-03-28"), await found("made=null,2027-03-27")]).toEqual(["New,Old,Raft", ""]);
    expect([await found(`crew=${petro}`), await found(`crew=${petro},null`)]).toEqual(["New", "New,Raft"]);
    expect(await found("phone=1,2")).toBe("New");
    expect(await names(clerk, "boat", "orderBy=name&phone=1,2")).toBe("New,Old,Raft");
    expect((await admiral.get(`/sailors/${olha}`)).body.data.sailor[olha]).toMatchObject({ boats: 2, newBoats: 0 });
    vorkan.service.clock.moveTo(new Date("2026-12-31T21:00:00Z"));
    expect((await admiral.get(`/sailors/${olha}`)).body.data.sailor[olha]).toMatchObject({ boats: 2, newBoats: 1 });
  });
});

it("what a feature adds to other records is stored, linked, sorted and narrowed by its own rights", async () => {
  const [odesa, izmail] = ["Odesa", "Izmail"].map((name) => vorkan.store.insert(harbour, { name }));
  const id = await addBoat("Mriia", { harbourId: odesa });
  await addBoat("Nadiia", { harbourId: odesa });
  await addBoat("Zoria", { harbourId: izmail });
  expect(await names(admiral, "boat", "orderBy=harbour")).toBe("Zoria,Nadiia,Mriia");
  expect(await names(admiral, "boat", `orderBy=name&harbour=${odesa}`)).toBe("Mriia,Nadiia");
  const captain = addSailor("Olha");
  await admiral.patch(`/boats/${id}`, { captainId: captain });
  addSailor("Petro");
  expect([await names(admiral, "sailor", `flagships=${odesa}`), await names(admiral, "sailor", `flagships=${izmail}`)]).toEqual([
    "Olha",
    "",
  ]);
  expect(await names(clerk, "boat", `orderBy=name&harbour=${odesa}`)).toBe("Mriia,Nadiia,Zoria");
  const { data } = (await clerk.patch(`/boats/${id}?relations=harbour`, { harbourId: izmail, class: "yacht" })).body;
  expect(data.boat[id]).toMatchObject({ harbourId: null, class: "yacht" });
  // The response does not reveal the current value.
  for (const harbourId of [odesa, izmail]) expect((await clerk.patch(`/boats/${id}`, { harbourId })).status).toBe(403);
  expect((await admiral.get(`/harbours/${odesa}?relations=boats`)).body.data.harbour[odesa!].boats).toContain(id);
  await admiral.delete(`/harbours/${odesa}`);
  expect(vorkan.store.get(boat, id)).toMatchObject({ harbourId: null });
});

it("a feature reads bodies its own way, and stores with a change all that hangs on it, or nothing", async () => {
  told.length = 0;
  const id = await addBoat("", { title: "Mriia" });
  expect(faultsOf(await admiral.patch(`/boats/${id}`, { title: "Titanic" })).status).toBe(422);
  expect([vorkan.store.get(boat, id)!.name, vorkan.store.find(harbour, "true")]).toEqual(["Mriia", []]);
  await admiral.delete(`/boats/${id}`);
  expect(vorkan.store.find(harbour, "true").map(({ name }) => name)).toEqual([`Grave of Mriia ${id}`]);
  expect(told).toEqual(["undefined → Mriia", "Mriia → undefined"]);
});

it("rows go with the one of two owners that they have, and no request names the other", async () => {
  const place = (await admiral.post("/harbours", { name: "Odesa", rules: [{ text: "Slowly" }] })).body.result;
  const id = await addBoat("Mriia", { rules: [{ text: "Vests", harbourId: place }] });
  const rules = () => vorkan.store.find(rule, "true ORDER BY text").map(({ text, boatId, harbourId }) => [text, boatId, harbourId]);
  expect(await rules()).toEqual([
    ["Slowly", null, place],
    ["Vests", id, null],
  ]);
  const [foreign] = vorkan.store.find(rule, "harbourId = ?", place);
  expect(faultsOf(await admiral.patch(`/boats/${id}`, { rules: [{ id: foreign!.id, text: "Mine" }] })).fields).toEqual(["rules"]);
  await admiral.delete(`/harbours/${place}`);
  expect(rules()).toEqual([["Vests", id, null]]);
  await admiral.delete(`/boats/${id}`);
  expect(rules()).toEqual([]);
});

it("a row that a colleague deleted meanwhile is made again", async () => {
  const id = await addBoat("Mriia", { rules: [{ text: "Vests" }, { text: "Ropes" }] });
  const sent = vorkan.store.find(rule, "true ORDER BY ordering").map((row) => ({ id: row.id, text: row.text }));
  await clerk.patch(`/boats/${id}`, { rules: [sent[0]] });
  expect((await admiral.patch(`/boats/${id}`, { name: "Nadiia", rules: sent })).status).toBe(200);
  expect(vorkan.store.find(rule, "true ORDER BY ordering").map((row) => row.text)).toEqual(["Vests", "Ropes"]);
});

it("visitors get exactly the named members", async () => {
  const olha = addSailor("Olha", { phone: "1" });
  const place = vorkan.store.insert(harbour, { name: "Odesa", depth: 12 });
  const id = await addBoat("Mriia", { harbourId: place, crew: [olha], class: "yacht" });
  const secret = await addBoat("Shadow", { harbourId: place, crew: [olha], class: "secret" });
  expect((await vorkan.visitor.get(`/boats/open?ids=${id}`)).body.data).toEqual({
    boat: { [id]: { id, name: "Mriia", harbour: place, crew: [olha] }, [secret]: { id: secret, name: "Shadow" } },
    sailor: { [olha]: { id: olha, name: "Olha" } },
    harbour: { [place]: { id: place, name: "Odesa", boats: [id, secret] } },
  });
});
