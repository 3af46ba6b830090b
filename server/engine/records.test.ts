/*
 * Declares a small set of linked records, serves them with three features, and checks links,
 * permissions, lists, transactions and owned rows through requests. Tests prepare data either with
 * requests or directly in the store, and compare what an admiral with all permissions, an employee
 * with two, a user with none and a visitor receive. They share one service: boats, sailors and
 * harbours are deleted before each test, but the clock and the time zone stay as the previous test
 * left them. A test that depends on the date therefore has to set the clock itself.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { choice, day, declareRecord, extend, link, links, many, number, owned, text } from "#common/record.ts";
import { errorsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { dayOf } from "./calendar.ts";
import { publicRoute } from "./call.ts";
import { linkRows } from "./data/links.ts";
import { byNextDate } from "./data/order.ts";
import { recordsForVisitors } from "./data/visitors.ts";
import type { Feature } from "./feature.ts";
import { between, recurringIn, linkedTo, oneOf, until } from "./filters.ts";
import { unprocessable } from "./httpError.ts";
import { resource, type ResourceFeature } from "./resource.ts";

// Sailing club: boats with crews, which another feature assigns to harbours. Rules for a trip belong to a boat
// or to a harbour.
const sailor = declareRecord(
  "sailor",
  { name: text({ required: true, folded: true }), phone: text({ folded: true }), born: day(), status: choice(["ashore", "afloat"]) },
  { sails: links("boat", "crew"), commands: many("boat", "captainId"), pupils: links("sailor"), teachers: links("sailor", "pupils") },
);
/**
 * `crew` is the other side of a sailor's `sails`, and `captainId` that of `commands`. `guests`
 * also links to sailors, but no property of the sailor shows it.
 */
const boat = declareRecord(
  "boat",
  { name: text({ required: true, folded: true }), class: text(), captainId: link("sailor"), builtOn: day() },
  { crew: links("sailor"), guests: links("sailor"), rules: owned("rule", "boatId", "ordering") },
);
/**
 * A rule has two possible owners, and the tests expect the link to the one that it wasn't created
 * with to be null.
 */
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
/**
 * The boat's own declaration doesn't know `harbourId`, although the harbour's `boats` refers to
 * it. The property comes from the harbours feature, which also brings its permissions, filter and
 * sort order.
 */
const boatHarbour = extend(boat, { harbourId: link("harbour") });

/**
 * Filled by `beforeCommit` of the boats; a test that checks it must empty it first, because other
 * tests write boats too.
 */
const writes: string[] = [];
/**
 * Lists show only sailors who are afloat unless the request has a `status`, so tests with sailors
 * ashore send `status=all`. Phone and birthday need a further permission, which the employee
 * lacks.
 */
const sailors = resource({
  path: "/sailors",
  record: sailor,
  permissions: { read: key("sailors.read"), write: key("sailors.write") },
  orderBy: ["name", "phone"],
  sorts: {
    birthday: [byNextDate("born")],
    statusAndName: ["-status", "name"],
  },
  properties: { phone: { read: key("sailors.phone.read") }, born: { read: key("sailors.phone.read") } },
  filters: {
    phone: oneOf("phone"),
    born: recurringIn("born"),
    flagships: linkedTo("commands.harbour"),
    status: { ...oneOf("status"), defaultValues: ["afloat"] },
  },
  counts: {
    boats: "sails",
    newBoats: { of: "sails", where: ({ store, now }) => ({ sql: "builtOn >= ?", values: [`${dayOf(store, now).slice(0, 4)}-01-01`] }) },
  },
});
/**
 * There is no read permission, so every signed-in user can read boats. This lets the tests check
 * how hidden sailors and harbours appear through a visible record.
 */
const boats: ResourceFeature = resource({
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
  // Accepts `title` as another word for `name`; if both are sent, `title` wins.
  readBody: ({ title, ...body }) => (title === undefined ? body : { ...body, name: title }),
  // `before` is missing when a boat is created, and `change` when it is deleted.
  inTransaction({ store }, { id, before, change }) {
    // Inserts a harbour before it fails, so that a test can check that the insertion is undone as
    // well.
    if (change?.values.name === "Titanic") {
      store.insert(harbour, { name: "Atlantic" });
      throw unprocessable("forbidden");
    }
    if (!change) store.insert(harbour, { name: `Grave of ${String(before?.name)} ${id}` });
  },
  // Records the old and the new name, for example "undefined → Mriia" for a creation and "Mriia →
  // undefined" for a deletion.
  beforeCommit: (_, { before, change }) => void writes.push(`${String(before?.name)} → ${String(change?.values.name)}`),
  routes: [
    publicRoute("GET", "/boats/open", ({ store, query }) => ({
      data: recordsForVisitors(store, "boat", query.list("ids"), {
        boat: (row) => (row.class === "secret" ? ["name"] : ["name", "harbour", "crew"]),
        sailor: ["name"],
        harbour: ["name", "boats"],
      }),
    })),
  ],
});
/**
 * Harbours themselves are open to signed-in users, whereas the link from a boat to its harbour has
 * permissions of its own.
 */
const harbours: Feature = {
  ...resource({ path: "/harbours", record: harbour, permissions: {}, orderBy: ["name"] }),
  extensions: [
    {
      extension: boatHarbour,
      properties: { harbourId: { read: key("harbours.read"), write: key("harbours.write") } },
      filters: { harbour: oneOf("harbourId") },
      sorts: { harbour: ["harbour.name", "-name"] },
    },
  ],
};

let vorkan: Testing;
let admiral: SignedIn;
let employee: SignedIn;
beforeAll(async () => {
  // Access tokens must outlast the months by which the tests move the clock.
  vorkan = await startTesting({ accessMinutes: 1e6 }, [sailors, boats, harbours]);
  admiral = vorkan.person(["all"]);
  // Can neither see a sailor's phone and birthday nor see or change a boat's harbour.
  employee = vorkan.person(["sailors.read", "boats.write"]);
});
afterAll(() => vorkan.close());
beforeEach(() => {
  for (const kind of ["boat", "sailor", "harbour"]) vorkan.store.run(`DELETE FROM ${kind}`);
});

/**
 * Writes directly to the store, without a request. The status makes the sailor visible in lists
 * despite the default filter.
 */
const insertSailor = (name: string, values: object = {}) => vorkan.store.insert(sailor, { name, status: "afloat", ...values });
const createBoat = async (name: string, values: object = {}): Promise<string> =>
  (await admiral.post("/boats", { name, ...values })).body.result;
/**
 * Returns the names in the order of the result, joined by commas, so that one string shows both
 * selection and order. The query comes last, which lets a test add its own `orderDir`.
 */
async function listNames(person: SignedIn, kind: string, query: string): Promise<string> {
  const { data, result } = (await person.get(`/${kind}s?orderDir=ASC&${query}`)).body;
  return result.map((id: string) => data[kind][id].name).join();
}

describe("links", () => {
  it("are read and written by the service from either side", () => {
    const { store } = vorkan;
    const [olha, petro] = [insertSailor("Olha"), insertSailor("Petro")];
    const [mriia, zirka] = ["Mriia", "Zirka"].map((name) => store.insert(boat, { name })) as [string, string];
    store.addLinks(sailor, olha, "sails", [mriia, zirka]);
    // Olha is already linked from her side, so this must add only Petro and not link her twice.
    store.addLinks(boat, mriia, "crew", [petro, olha]);
    expect(store.getLinks(boat, mriia, "crew")).toEqual([olha, petro]);
    // Replaces all links of Olha, which removes her from the crew of Mriia but leaves Petro there.
    store.setLinks(sailor, olha, "sails", [zirka]);
    expect(store.getLinks(boat, mriia, "crew")).toEqual([petro]);
    const boatsOf = (id: string) => store.all(`SELECT linked FROM ${linkRows(sailor, "sails")} WHERE owner = ?`, id);
    expect([boatsOf(olha), boatsOf(petro)]).toEqual([[{ linked: zirka }], [{ linked: mriia }]]);
  });

  it("of several properties between the same kinds are separate, and visible from the other side if declared", async () => {
    const [olha, petro] = [insertSailor("Olha"), insertSailor("Petro")];
    const id = await createBoat("Mriia", { crew: [olha], guests: [petro] });
    // Petro is a guest already. Joining the crew from his side must not change the guests, though
    // both properties link the same two records.
    await admiral.patch(`/sailors/${petro}`, { sails: [id], teachers: [olha] });
    const { data } = (await admiral.get(`/boats/${id}?relations=crew,guests`)).body;
    expect(data.boat[id]).toMatchObject({ crew: [olha, petro], guests: [petro] });
    // A link between two sailors has a direction: Petro named Olha as his teacher, so she gets a
    // pupil but no teacher.
    expect((await admiral.get(`/sailors/${olha}?relations=pupils,teachers`)).body.data.sailor[olha]).toMatchObject({
      pupils: [petro],
      teachers: [],
    });
    // Deleting a sailor removes him from both lists of the boat.
    await admiral.delete(`/sailors/${petro}`);
    expect((await admiral.get(`/boats/${id}?relations=crew,guests`)).body.data.boat[id]).toMatchObject({ crew: [olha], guests: [] });
  });
});

describe("a kind with a read permission", () => {
  it("is hidden from users without the permission, directly and through other records", async () => {
    const id = insertSailor("Olha");
    const boatId = await createBoat("Mriia", { captainId: id, crew: [id] });
    const unprivileged = vorkan.person([]);
    const responses = [
      await unprivileged.get("/sailors"),
      await unprivileged.get(`/sailors/${id}`),
      await unprivileged.delete(`/sailors/${id}`),
    ];
    expect(responses.map(({ status }) => status)).toEqual([403, 403, 403]);
    // The boat itself stays readable, but its links look as if they were empty, and no sailor is
    // sent along.
    const { data } = (await unprivileged.get(`/boats/${boatId}?relations=captain,crew`)).body;
    expect([data.boat[boatId].captain, data.boat[boatId].crew, data.sailor]).toEqual([null, [], {}]);
    // The order by a hidden name is ignored.
    await createBoat("Nadiia", { captainId: insertSailor("Alla") });
    const byTime = await listNames(unprivileged, "boat", "");
    // By captain, Olha's Mriia would come before Alla's Nadiia in descending order. The expected
    // result is the reverse of the default order instead, so the response gives no hint about the
    // hidden names.
    expect(await listNames(unprivileged, "boat", "orderBy=captain.name&orderDir=DESC")).toBe(byTime.split(",").toReversed().join());
  });

  it("is not searched, sorted or filtered by hidden properties", async () => {
    insertSailor("Alla", { phone: "380509" });
    insertSailor("Borys", { phone: "380501" });
    const byTime = await listNames(employee, "sailor", "");
    // For the employee, a search for digits of a phone finds nothing, a filter by phone has no
    // effect, and an order by phone falls back to the default one. Any other result would reveal
    // something about the hidden numbers.
    for (const { query, admiralSees, employeeSees } of [
      { query: "search=3805&orderBy=name", admiralSees: "Alla,Borys", employeeSees: "" },
      { query: "search=38&orderBy=name", admiralSees: "Alla,Borys", employeeSees: "" },
      { query: "phone=380509&orderBy=name", admiralSees: "Alla", employeeSees: "Alla,Borys" },
      { query: "orderBy=phone", admiralSees: "Borys,Alla", employeeSees: byTime },
    ]) {
      expect(await listNames(admiral, "sailor", query)).toBe(admiralSees);
      expect(await listNames(employee, "sailor", query)).toBe(employeeSees);
    }
    // `searchParams` limits the search to the listed properties, so the number isn't found in
    // names.
    expect(await listNames(admiral, "sailor", "search=380509&searchParams=name")).toBe("");
    expect(await listNames(admiral, "sailor", "search=380509&searchParams=phone,name")).toBe("Alla");
    // A null character separates words.
    expect(await listNames(employee, "sailor", "search=borys%00bor")).toBe("Borys");
  });
});

describe("lists", () => {
  it("are sorted by the name of a linked record, which may change", async () => {
    // Cyrillic names in mixed case check that sorting ignores case: the later name "аа" comes
    // before "Анна", although a capital letter has the lower character code.
    const [yana, anna] = [insertSailor("Яна"), insertSailor("Анна")];
    await createBoat("One", { captainId: yana });
    const two = await createBoat("Two", { captainId: anna });
    await createBoat("None");
    const byCaptain = () => listNames(admiral, "boat", "orderBy=captain.name&page=1");
    expect(await byCaptain()).toBe("Two,One,None");
    await admiral.patch(`/sailors/${yana}`, { name: "аа" });
    // Renaming the captain must move the boat, even though the boat itself wasn't written.
    expect(await byCaptain()).toBe("One,Two,None");
    await admiral.delete(`/sailors/${yana}`);
    // One has lost its captain and is now equal to None, so only the first place is certain.
    expect((await byCaptain()).startsWith("Two,")).toBe(true);
    await admiral.patch(`/boats/${two}`, { captainId: null });
    // The sort key is a column of the boat itself, and has to be cleared together with the link.
    expect(vorkan.store.first<{ key: unknown }>(`SELECT "captain.name" AS key FROM boat WHERE id = ?`, two)!.key).toBeNull();
  });

  it("are sorted by several properties in their own directions, and by calculated values", async () => {
    vorkan.service.clock.moveTo(new Date("2027-06-15T12:00:00Z"));
    insertSailor("Вира", { born: "1990-06-14", status: "ashore" });
    insertSailor("Ada", { born: "1980-06-15", status: "ashore" });
    insertSailor("Zoe", { born: "2001-12-31" });
    insertSailor("Eva", { born: null });
    insertSailor("Bob", { born: "1999-01-01" });
    const all = "status=all&page=1&perPage=4&orderBy";
    // Counts from 15 June 2027: Ada's birthday is today, Zoe's on 31 December, Bob's on 1 January
    // and Вира's not until next 14 June. Eva has no date and comes last, so the page of four
    // leaves her out.
    expect(await listNames(admiral, "sailor", `${all}=birthday`)).toBe("Ada,Zoe,Bob,Вира");
    // The request writes `statusAndName` with underscores. The status is in descending order, so
    // "ashore" precedes "afloat", while names ascend within each status.
    expect(await listNames(admiral, "sailor", `${all}=status_and_name`)).toBe("Ada,Вира,Bob,Eva");
    expect(await listNames(admiral, "sailor", "orderBy=name")).toBe("Bob,Eva,Zoe");
    // Only month and day count, so birthdays of 1980 and 1990 match days of 2027.
    expect(await listNames(admiral, "sailor", "status=all&orderBy=name&born=2027-06-14,2027-06-15")).toBe("Ada,Вира");
    // The range crosses the new year, where the month and day of its end are smaller than those of
    // its start.
    expect(await listNames(admiral, "sailor", "status=all&orderBy=name&born=2027-12-31,2028-01-01")).toBe("Bob,Zoe");
    insertSailor("Lea", { born: "2000-02-29" });
    insertSailor("Mia", { born: "1999-02-28" });
    const bornOn = (day: string) => listNames(admiral, "sailor", `status=all&orderBy=name&born=${day}`);
    // Lea was born on 29 February. In 2027, which has no such day, she is found on the 28th
    // together with Mia; in the leap year 2028 only on the 29th.
    expect([await bornOn("2027-02-28"), await bornOn("2028-02-28"), await bornOn("2028-02-29")]).toEqual(["Lea,Mia", "Mia", "Lea"]);
  });

  it("are filtered by days and by links", async () => {
    // In Kyiv, two hours ahead, this is 00:30 on the 28th.
    vorkan.service.clock.moveTo(new Date("2027-03-27T22:30:00Z"));
    await admiral.put("/settings", { data: [{ key: "main.timezone", value: "Europe/Kyiv" }] });
    const [olha, petro] = [insertSailor("Olha"), insertSailor("Petro", { phone: "1" })];
    await createBoat("Old", { builtOn: "1999-05-01", crew: [olha] });
    await createBoat("New", { builtOn: "2026-05-01", crew: [petro, olha] });
    await createBoat("Raft");
    const findBoats = (query: string) => listNames(admiral, "boat", `orderBy=name&${query}`);
    // Old was built on the first day of the range, which is included, and New one day after its
    // end.
    expect(await findBoats("built=1999-05-01,2026-04-30")).toBe("Old");
    // Without a second day the range has no end. Raft has no date and isn't found.
    expect(await findBoats("built=2000-01-01")).toBe("New");
    expect(await findBoats("builtUntil=1999-05-01")).toBe("Old");
    // The company's day started while it was still the 27th in UTC.
    expect([await findBoats("made=2027-03-28,2027-03-28"), await findBoats("made=null,2027-03-27")]).toEqual(["New,Old,Raft", ""]);
    // `null` among the values adds the boats without any crew.
    expect([await findBoats(`crew=${petro}`), await findBoats(`crew=${petro},null`)]).toEqual(["New", "New,Raft"]);
    expect(await findBoats("phone=1,2")).toBe("New");
    // The employee may not read phones, so the filter is ignored and all boats appear, as if it
    // hadn't been sent.
    expect(await listNames(employee, "boat", "orderBy=name&phone=1,2")).toBe("New,Old,Raft");
    // Both boats count, but none was built since 1 January 2027.
    expect((await admiral.get(`/sailors/${olha}`)).body.data.sailor[olha]).toMatchObject({ boats: 2, newBoats: 0 });
    // It is 23:00 in Kyiv, so the year is still 2026 and the boat built in May counts as new.
    vorkan.service.clock.moveTo(new Date("2026-12-31T21:00:00Z"));
    expect((await admiral.get(`/sailors/${olha}`)).body.data.sailor[olha]).toMatchObject({ boats: 2, newBoats: 1 });
  });
});

it("extensions of other records are stored, linked, sorted and filtered with their own permissions", async () => {
  const [odesa, izmail] = ["Odesa", "Izmail"].map((name) => vorkan.store.insert(harbour, { name }));
  const id = await createBoat("Mriia", { harbourId: odesa });
  await createBoat("Nadiia", { harbourId: odesa });
  await createBoat("Zoria", { harbourId: izmail });
  // Sorts by the harbour's name first, so Zoria in Izmail leads; the two boats in Odesa follow in
  // descending order of their own names.
  expect(await listNames(admiral, "boat", "orderBy=harbour")).toBe("Zoria,Nadiia,Mriia");
  expect(await listNames(admiral, "boat", `orderBy=name&harbour=${odesa}`)).toBe("Mriia,Nadiia");
  const captain = insertSailor("Olha");
  await admiral.patch(`/boats/${id}`, { captainId: captain });
  insertSailor("Petro");
  // The filter follows two links, from the sailor to the boats they command and on to the harbour.
  // Petro commands none and is never found.
  expect([await listNames(admiral, "sailor", `flagships=${odesa}`), await listNames(admiral, "sailor", `flagships=${izmail}`)]).toEqual([
    "Olha",
    "",
  ]);
  // Without the permission to read the link, the filter has no effect.
  expect(await listNames(employee, "boat", `orderBy=name&harbour=${odesa}`)).toBe("Mriia,Nadiia,Zoria");
  // The class is stored, while the harbour is neither changed nor shown: the admiral still finds
  // the boat in Odesa below.
  const { data } = (await employee.patch(`/boats/${id}?relations=harbour`, { harbourId: izmail, class: "yacht" })).body;
  expect(data.boat[id]).toMatchObject({ harbourId: null, class: "yacht" });
  // The current value and another one are rejected alike, because the difference would reveal the current one.
  for (const harbourId of [odesa, izmail]) expect((await employee.patch(`/boats/${id}`, { harbourId })).status).toBe(403);
  expect((await admiral.get(`/harbours/${odesa}?relations=boats`)).body.data.harbour[odesa!].boats).toContain(id);
  await admiral.delete(`/harbours/${odesa}`);
  // Deleting a harbour clears the link but keeps the boat, unlike the rules, which are deleted
  // with their owner.
  expect(vorkan.store.get(boat, id)).toMatchObject({ harbourId: null });
});

it("a change is stored together with its effects on other records, or not at all", async () => {
  writes.length = 0;
  // The empty name would not be enough for a required property; `readBody` replaces it with the
  // title.
  const id = await createBoat("", { title: "Mriia" });
  expect(errorsOf(await admiral.patch(`/boats/${id}`, { title: "Titanic" })).status).toBe(422);
  // Neither the new name nor the harbour "Atlantic", which was inserted before the error, may
  // remain.
  expect([vorkan.store.get(boat, id)!.name, vorkan.store.find(harbour, "true")]).toEqual(["Mriia", []]);
  await admiral.delete(`/boats/${id}`);
  expect(vorkan.store.find(harbour, "true").map(({ name }) => name)).toEqual([`Grave of Mriia ${id}`]);
  // The rejected change is missing, because its error came before `beforeCommit`.
  expect(writes).toEqual(["undefined → Mriia", "Mriia → undefined"]);
});

it("rows are deleted with their owner, and no request can set another one", async () => {
  const odesa = (await admiral.post("/harbours", { name: "Odesa", rules: [{ text: "Slowly" }] })).body.result;
  // The row names a harbour as a second owner, which must be ignored: the rule belongs to the boat
  // alone.
  const id = await createBoat("Mriia", { rules: [{ text: "Vests", harbourId: odesa }] });
  const rules = () => vorkan.store.find(rule, "true ORDER BY text").map(({ text, boatId, harbourId }) => [text, boatId, harbourId]);
  expect(await rules()).toEqual([
    ["Slowly", null, odesa],
    ["Vests", id, null],
  ]);
  const [foreign] = vorkan.store.find(rule, "harbourId = ?", odesa);
  // A boat cannot take over a rule of the harbour by sending its id.
  expect(errorsOf(await admiral.patch(`/boats/${id}`, { rules: [{ id: foreign!.id, text: "Mine" }] })).fields).toEqual(["rules"]);
  await admiral.delete(`/harbours/${odesa}`);
  expect(rules()).toEqual([["Vests", id, null]]);
  await admiral.delete(`/boats/${id}`);
  expect(rules()).toEqual([]);
});

it("a row that a colleague deleted meanwhile is created again", async () => {
  const id = await createBoat("Mriia", { rules: [{ text: "Vests" }, { text: "Ropes" }] });
  // Keeps the rows as the admiral's form would still hold them, with their ids, before the
  // employee removes "Ropes".
  const sent = vorkan.store.find(rule, "true ORDER BY ordering").map((row) => ({ id: row.id, text: row.text }));
  await employee.patch(`/boats/${id}`, { rules: [sent[0]] });
  // The id of "Ropes" no longer exists. Unlike the id of another owner's row, this isn't an error,
  // and the rule returns in its old place.
  expect((await admiral.patch(`/boats/${id}`, { name: "Nadiia", rules: sent })).status).toBe(200);
  expect(vorkan.store.find(rule, "true ORDER BY ordering").map((row) => row.text)).toEqual(["Vests", "Ropes"]);
});

it("visitors get exactly the public properties", async () => {
  const olha = insertSailor("Olha", { phone: "1" });
  const harbourId = vorkan.store.insert(harbour, { name: "Odesa", depth: 12 });
  const id = await createBoat("Mriia", { harbourId, crew: [olha], class: "yacht" });
  const secret = await createBoat("Shadow", { harbourId, crew: [olha], class: "secret" });
  // Only Mriia is requested. The other records appear because it links to them, and Shadow only
  // through the harbour's `boats`. As its class is "secret", it shows just its name, without crew
  // or harbour. Phone, depth and class are missing, because no list of public properties contains
  // them.
  expect((await vorkan.visitor.get(`/boats/open?ids=${id}`)).body.data).toEqual({
    boat: { [id]: { id, name: "Mriia", harbour: harbourId, crew: [olha] }, [secret]: { id: secret, name: "Shadow" } },
    sailor: { [olha]: { id: olha, name: "Olha" } },
    harbour: { [harbourId]: { id: harbourId, name: "Odesa", boats: [id, secret] } },
  });
});
