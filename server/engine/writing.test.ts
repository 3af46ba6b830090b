/*
 * Sends requests to a test server with one small loan resource, and checks the answers, the stored
 * rows and the events for other pages. The tests share the server and its two people, while rows
 * and recorded changes are cleared before each one. Ordinary requests use the form names and write
 * permissions of the resource, and its command routes bring a permission of their own. The
 * `beforeCommit` hook records writes, which lets a test tell a skipped write from one that stored
 * the same values again.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { choice, declareRecord, link, links, text } from "#common/record.ts";
import { errorsOf, key, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { userRoute } from "./call.ts";
import { oneOf } from "./filters.ts";
import { changeResponse } from "./records.ts";
import { unprocessable, invalidFields } from "./httpError.ts";
import { resource } from "./resource.ts";
import { change, create, forEachId, permitted } from "./writing.ts";

// Library: readers request books, and a librarian decides.
const loan = declareRecord(
  "loan",
  { readerId: link("user", { required: true }), book: text({ max: 9 }), state: choice(["asked", "lent", "back"], { default: "asked" }) },
  { watchers: links("user") },
);

const changes: string[] = [];
const loans = resource({
  path: "/loans",
  record: loan,
  permissions: { write: (person, { readerId }) => person.id === readerId },
  properties: { state: { write: key("loans.state") } },
  fieldAliases: { title: "book", reader: "readerId" },
  orderBy: ["book"],
  filters: { state: oneOf("state") },
  // Runs inside the transaction before the row is written, so an error here stores nothing.
  // `existing` is undefined when a loan is created.
  check(_call, { values }, existing) {
    if (values.book === "atlas") throw unprocessable("forbidden", { shelf: { id: "7" } });
    if (values.state === "lent" && existing?.state === "back") throw invalidFields({ book: "taken" });
  },
  // A removal passes no `change`, hence the default. Lending only changes `state`, so the title
  // then comes from the record before the change: `maps: asked → lent`.
  beforeCommit: (_call, { before, change: { values } = { values: {} } }) =>
    void changes.push(`${values.book ?? before?.book}: ${before?.state} → ${values.state}`),
  // These permissions replace the resource's write rule, so a librarian can change the loans of
  // other readers. Values given by a command also skip the check of `loans.state`. Returning a
  // loan appends `!` to the title, which makes each run visible: running twice would store
  // `maps!!`.
  routes: (kind) => [
    userRoute("PATCH", "/loans/lend/:id", (call) =>
      changeResponse(call, kind, change(call, kind, { state: "lent" }, { permission: key("loans.lend") })),
    ),
    userRoute("PATCH", "/loans/return", (call) =>
      changeResponse(
        call,
        kind,
        forEachId(call, "ids", (id) =>
          change(call, kind, ({ book }) => ({ state: "back", book: `${book}!` }), { id, permission: key("loans.lend") }),
        ),
      ),
    ),
    userRoute("POST", "/loans/hand-out", (call) =>
      changeResponse(
        call,
        kind,
        forEachId(call, "readers", (readerId) =>
          create(call, kind, { readerId, book: "rules", state: "lent" }, { permission: key("loans.lend") }),
        ),
      ),
    ),
    userRoute("POST", "/loans/remind/:id", (call) => ({ data: permitted(call, kind, { permission: key("loans.lend") }).readerId })),
  ],
});

let vorkan: Testing;
let librarian: SignedIn;
let reader: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting({}, [loans]);
  librarian = vorkan.person(["loans.lend"]);
  reader = vorkan.person();
});
afterAll(() => vorkan.close());
beforeEach(() => {
  vorkan.store.run("DELETE FROM loan");
  changes.length = 0;
});

const requestBook = async (title: string): Promise<string> => (await reader.post("/loans", { title, reader: reader.id })).body.result;
const stored = () => vorkan.store.find(loan, "true ORDER BY _row").map(({ book, state }) => `${book} ${state}`);

describe("a command", () => {
  it("requires only its own permission", async () => {
    const id = await requestBook("maps");
    expect((await reader.patch(`/loans/lend/${id}`)).status).toBe(403);
    // The new title is stored and `state` is dropped without an error, because a body is only
    // refused if nothing in it can be written.
    expect((await reader.patch(`/loans/${id}`, { title: "charts", state: "lent" })).body.data.loan[id].state).toBe("asked");
    expect((await reader.post(`/loans/remind/${id}`)).status).toBe(403);
    expect((await librarian.post(`/loans/remind/${id}`)).body.data).toBe(reader.id);
  });

  it("notifies other pages once, and has no further effect when repeated", async () => {
    const id = await requestBook("maps");
    const page = await reader.page("reader");
    changes.length = 0;
    // The second request finds `state` already `lent`. No values are left to change, so `write`
    // returns before its transaction and nothing is recorded or sent.
    for (const _ of [1, 2]) expect((await librarian.patch(`/loans/lend/${id}`)).body.data.loan[id].state).toBe("lent");
    expect(changes).toEqual(["maps: asked → lent"]);
    expect(await page.received()).toEqual([{ name: "loans:item.update", payload: { data: { id } } }]);
  });

  it("changes all of many records or none, and only notifies after that", async () => {
    const ids = [await requestBook("maps"), await requestBook("poems")];
    const page = await reader.page("reader");
    changes.length = 0;
    await librarian.patch(`/loans/lend/${ids[0]}`);
    // Both known loans are changed before `unknown` fails, and the shared transaction then undoes
    // them. Their hooks and events must not show up either, which leaves only those of the lending
    // above.
    const { status, fields } = errorsOf(await librarian.patch("/loans/return", { ids: [...ids, "unknown"] }));
    expect([status, fields, stored()]).toEqual([404, [], ["maps lent", "poems asked"]]);
    expect([changes, (await page.received()).length]).toEqual([["maps: asked → lent"], 1]);

    // The repeated first id is processed once, as the single `!` and the two returned ids show.
    const { body } = await librarian.patch("/loans/return", { ids: [...ids, ids[0]] });
    expect([body.result, stored()]).toEqual([ids, ["maps! back", "poems! back"]]);
    expect(await page.received()).toHaveLength(2);
  });

  it("creates a record for each id in a list, which must not be empty", async () => {
    const response = await librarian.post("/loans/hand-out", { readers: [reader.id, librarian.id] });
    expect([response.body.result.length, stored()]).toEqual([2, ["rules lent", "rules lent"]]);
    expect(errorsOf(await librarian.post("/loans/hand-out", { readers: [] })).fields).toEqual(["readers"]);
  });
});

it("a repeated request creates nothing new, and its key only counts for the same user", async () => {
  const retryHeaders = { "idempotency-key": "first" };
  const send = async (by: SignedIn, headers = retryHeaders) =>
    (await by.post("/loans", { title: "maps", reader: by.id }, headers)).body.result;
  const first = await send(reader);
  // The new id is a hash of the person, the key, the operation and a count. Repeating the request
  // gives the same id, so the existing loan is found and the hook does not run again.
  expect([await send(reader), stored(), changes.length]).toEqual([first, ["maps asked"], 1]);
  const others = [await send(librarian), await send(reader, { "idempotency-key": "second" })];
  expect(new Set([first, ...others]).size).toBe(3);
  // Both creations share one key, and their count of 1 or 2 within the request keeps the ids
  // apart. Counting starts again with the next request, so a repetition returns the same two ids.
  const handOut = async () => (await librarian.post("/loans/hand-out", { readers: [reader.id, librarian.id] }, retryHeaders)).body.result;
  const handedIds = await handOut();
  expect([await handOut(), new Set(handedIds).size]).toEqual([handedIds, 2]);
});

it("a change is rejected if the record has changed since the page loaded it", async () => {
  const id = await requestBook("maps");
  const version = vorkan.store.get(loan, id)!.updatedAt;
  const patch = (title: string) => reader.patch(`/loans/${id}`, { title }, { "if-match": version });
  // By a millisecond, so that the change gets another `updatedAt`.
  vorkan.moveClock(1);
  // The first change moves `updatedAt` on, so the second one, which still sends the old version,
  // gets 412 and `books` is not stored.
  expect([(await patch("charts")).status, (await patch("books")).status, stored()]).toEqual([200, 412, ["charts asked"]]);
});

it("errors use the form's property names, and can include data for the page", async () => {
  expect(errorsOf(await reader.post("/loans", { title: "much too long", reader: reader.id })).fields).toEqual(["title"]);
  // Forms name the property `title`, so `book` is ignored.
  expect(errorsOf(await reader.post("/loans", { book: "maps", reader: reader.id })).status).toBe(200);
  expect(stored()).toEqual(["null asked"]);
  const response = await reader.post("/loans", { title: "atlas", reader: reader.id });
  expect([response.status, response.body]).toEqual([422, { name: "error", message: expect.any(String), fields: { shelf: { id: "7" } } }]);
});
