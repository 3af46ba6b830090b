/*
 * Tests sorting, paging and searching of lists through requests to a test server, and the sort
 * keys of `fold` directly. All tests share one server, one signed-in person and the table of
 * positions, so this table is refilled before complete lists are compared. The search tests share
 * one set of rows, and the last of them removes the row that it adds.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { user } from "#common/records/user.ts";
import { resource } from "../resource.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { fold } from "./fold.ts";

let vorkan: Testing;
let person: SignedIn;
beforeAll(async () => {
  const people = resource({ path: "/people", record: user, permissions: {}, orderBy: ["middle_name", "last_name"] });
  vorkan = await startTesting({}, [{ routes: people.routes! }]);
  person = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

/**
 * The order of a list is only in the ids of `result`, so the names are looked up in `data` by
 * these ids.
 */
const listNames = async (query: string) => {
  const { body } = await person.get(`/positions?${query}`);
  return { names: body.result.map((id: string) => body.data.position[id].name), total: body.meta.total };
};
const replaceAll = (names: string[]) => {
  vorkan.store.run("DELETE FROM position");
  for (const name of names) vorkan.store.insert(position, { name });
};

// The expected order follows from the keys: Latin letters and digits stay below 0x500, while "г"
// becomes 0x503 and "ґ" 0x504, so "Гість" precedes "ґава". "ё" has the key of "е", so "ёлка"
// precedes "Ехо", because "л" comes before "х".
it("sorts names by the alphabets of their languages, whatever the case", async () => {
  const sorted = [
    "2 кухарі",
    "Anna",
    "élan",
    "Łódź",
    "zoo",
    "авто",
    "Гість",
    "ґава",
    "діло",
    "ёлка",
    "Ехо",
    "Єва",
    "жук",
    "Иван",
    "інша",
    "Їжак",
    "йод",
    "Яма",
  ];
  // Shuffled, so that the order of insertion cannot pass for a sorted list.
  replaceAll([...sorted].sort(() => Math.random() - 0.5));
  expect((await listNames("orderBy=name&orderDir=ASC")).names).toEqual(sorted);
  expect((await listNames("orderBy=name&orderDir=DESC")).names).toEqual(sorted.toReversed());
});

it("lists equal names once across pages, and records without a value last", async () => {
  const middleNames = new Map(["Б", null, "а", null, "Б", "Б", ""].map((middleName) => [vorkan.person([], { middleName }).id, middleName]));
  const listPeople = async (query: string) => (await person.get(`/people?orderBy=middle_name&${query}`)).body;
  for (const orderDir of ["ASC", "DESC"]) {
    const all = (await listPeople(`orderDir=${orderDir}`)).result;
    // Four pages of two hold all eight people. Three of them share "Б", so without a fixed order
    // of equal names a person could appear on two pages and another on none.
    const pages = await Promise.all(
      [1, 2, 3, 4].map(async (page) => (await listPeople(`orderDir=${orderDir}&page=${page}&perPage=2`)).result),
    );
    expect(pages.flat()).toEqual(all);
    const haveName = all.filter((id: string) => middleNames.has(id)).map((id: string) => Boolean(middleNames.get(id)));
    // Both directions expect the same: null and the empty string count as no value and stay last
    // even in descending order.
    expect(haveName).toEqual([true, true, true, true, false, false, false]);
  }
  // The total includes the person who sends the requests.
  expect(await listPeople("page=9&perPage=2")).toMatchObject({ result: [], data: {}, meta: { total: 8 } });
});

describe("searching", () => {
  beforeAll(() => {
    replaceAll([
      "Старший інженер з якості",
      "Інженерка-проєктувальниця",
      "Engineer (C#, R&D)",
      'Кухар "Їжа"',
      "Мар’яна, 100%",
      "Менеджер",
      "Семён",
    ]);
    // Enough records to search frequent words differently from rare ones.
    vorkan.store.transaction(() => {
      for (let number = 0; number < 500; number += 1) vorkan.store.insert(position, { name: `Клерк відділу ${number}` });
    });
  });

  // A search word can match inside a word ("уваль"), and the order of words does not matter, but
  // all must occur: "інженер кухар" finds nothing. Quotes and "OR" do not act as search operators.
  it.each([
    ["ІНЖЕНЕР", ["Інженерка-проєктувальниця", "Старший інженер з якості"]],
    ["якості старш", ["Старший інженер з якості"]],
    ["уваль", ["Інженерка-проєктувальниця"]],
    ["з я", ["Старший інженер з якості"]],
    ["їж", ['Кухар "Їжа"']],
    ['"їжа"', ['Кухар "Їжа"']],
    ["C#", ["Engineer (C#, R&D)"]],
    ["r&d", ["Engineer (C#, R&D)"]],
    ["мар'яна", ["Мар’яна, 100%"]],
    ["мар`яна", ["Мар’яна, 100%"]],
    ["100%", ["Мар’яна, 100%"]],
    ["семен", ["Семён"]],
    ["OR", []],
    ["інженер кухар", []],
    ["pasted ".repeat(1000), []],
  ])("the search for %s finds %j", async (text, found) => {
    // Unencoded, the "#", "&" and "%" of some searches would cut off or garble the query.
    const query = `orderBy=name&orderDir=ASC&search=${encodeURIComponent(text)}`;
    expect(await listNames(query)).toEqual({ names: found, total: found.length });
    expect(await listNames(`${query}&page=1&perPage=5`)).toEqual({ names: found, total: found.length });
  });

  it("pages through a frequent word", async () => {
    const page = async (number: number) =>
      listNames(`orderBy=name&orderDir=ASC&search=${encodeURIComponent("відділу")}&perPage=250&page=${number}`);
    // The two pages are read in different ways. With 507 positions and 500 matches, page 1 is full
    // after about 254 rows, so `list` reads in sort order; page 2 would need 507, more than the
    // 500 matches, so these are sorted instead. Both ways must agree on the order, or names would
    // be repeated and the set smaller than 500.
    const [first, second] = [await page(1), await page(2)];
    expect([first.total, new Set([...first.names, ...second.names]).size]).toEqual([500, 500]);
  });

  it("no longer finds former names and deleted records", async () => {
    const id = vorkan.store.insert(position, { name: "Пекар" });
    const search = async (text: string) => (await listNames(`page=1&search=${encodeURIComponent(text)}`)).total;
    expect(await search("пекар")).toBe(1);
    vorkan.store.update(position, id, { name: "Кондитер" });
    // Counts are remembered by query and values, so the repeated search for "пекар" must not
    // return the 1 from before the update.
    expect([await search("пекар"), await search("кондитер")]).toEqual([0, 1]);
    vorkan.store.remove(position, id);
    expect(await search("кондитер")).toBe(0);
  });
});

it("maps each letter to one character, so that substrings have matching keys", () => {
  for (const text of ["Їжак і ґава", "Éclair Łódź", "Щось’ще"]) expect(fold(text)).toHaveLength(text.length);
  // The backtick is ASCII, but `fold` keeps it out of its shortcut for ASCII texts, so both
  // apostrophes become "'".
  expect(fold("O`Neill")).toBe(fold("O’Neill"));
});
