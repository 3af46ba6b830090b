import { afterAll, beforeAll, expect, test } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { comment } from "#common/records/comment.ts";
import { processAssign, processAssignTread } from "#common/records/processAssign.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

const keys = (beside: string, ...permissions: string[]) => permissions.map((permission) => `${beside}.comments.${permission}`);
const staff = ["users.module.read", "users.location.other.read"];
const talker = (...more: string[]) => testing.person([...staff, ...keys("users", "read", "write"), ...more]);
const colleague = () => testing.store.insert(user, { firstName: "Daria", lastName: "K", email: `${Math.random()}@vorkan.test` });

const beside = (entityId: string, entityType = "users") => ({ entityType, entityId });
const say = async (by: SignedIn, place: object, text: string) => (await by.post("/comments", { text, files: [], ...place })).body.result;
const thread = (by: SignedIn, place: { entityType: string; entityId: string }, more = {}) =>
  by.get(`/comments?${new URLSearchParams({ ...place, ...more })}`);
async function texts(by: SignedIn, place: { entityType: string; entityId: string }, more = {}) {
  const { data, result, meta } = (await thread(by, place, more)).body;
  return { total: meta.total, shown: result.map((id: string) => `${data.comment[id].ordering} ${data.comment[id].text}`) };
}
async function sendFile(by: SignedIn, name = "plan.txt") {
  const form = new FormData();
  form.append("files", new File([name], name, { type: "text/plain" }));
  const reply = await fetch(`${testing.url}/api/files/?assignment=file&entityType=comments`, {
    method: "POST",
    headers: by.headers,
    body: form,
  });
  return ((await reply.json()) as { result: string[] }).result[0]!;
}

test("a thread is read back page by page, and opens where a comment stands", async () => {
  const by = talker();
  const place = beside(colleague());
  for (let number = 0; number < 60; number++)
    testing.store.insert(comment, { text: `No ${number}`, userId: by.id, employeeId: place.entityId });
  const all = Array.from({ length: 60 }, (_, ordering) => `${ordering} No ${59 - ordering}`);
  expect(await texts(by, place)).toEqual({ total: 60, shown: all.slice(0, 25) });
  expect(await texts(by, place, { page: 3 })).toEqual({ total: 60, shown: all.slice(50) });
  const third = (await thread(by, place, { page: 2 })).body.result[3];
  expect((await texts(by, place, { id: third, page: 3 })).shown).toEqual(all.slice(25, 50));
  expect((await by.get(`/comments/${third}`)).body.data.comment[third].ordering).toBe(28);
  // A deleted comment counts as not requested.
  await by.delete(`/comments/${third}`);
  expect((await texts(by, place, { id: third })).shown[0]).toBe("0 No 59");
});

test("who may do what beside which record", async () => {
  const { store } = testing;
  const someone = store.insert(candidate, { firstName: "Ana", lastName: "B" });
  const former = testing.person(["all"], { candidateId: someone });
  const employee = testing.person(["users.module.read"]);
  const process = store.insert(processAssign, { name: "Start", userId: employee.id });
  const places = {
    employee: beside(employee.id),
    candidate: beside(someone, "candidates"),
    vacancy: beside(store.insert(vacancy, { name: "Baker" }), "vacancies"),
    step: beside(
      store.insert(processAssignTread, { assignId: process, name: "Laptop", type: "text", tread: { id: "1", ordering: 0 } }),
      "process_assign_treads",
    ),
  };
  const author = testing.person(["all"]);
  const cases: [keyof typeof places, string, SignedIn, string][] = [
    ["employee", "a stranger to comments", testing.person(staff), "refused"],
    ["employee", "a reader", testing.person([...staff, ...keys("users", "read")]), "reads"],
    ["employee", "a writer", talker(), "reads writes"],
    ["employee", "who may delete", talker(...keys("users", "other.delete")), "reads writes deletes"],
    ["employee", "who may not see the employee", testing.person(keys("users", "read", "write")), "refused"],
    ["candidate", "a writer", testing.person(keys("candidates", "read", "write")), "reads writes"],
    ["candidate", "whom the candidate has become", former, "empty"],
    ["vacancy", "a writer beside employees", talker(), "refused"],
    ["vacancy", "a reader", testing.person(keys("vacancies", "read")), "reads"],
    ["step", "the employee", employee, "reads writes"],
    ["step", "somebody else", testing.person(), "refused"],
    [
      "step",
      "who looks after processes",
      testing.person(["processes.active.read", ...keys("processes", "other.delete")]),
      "reads writes deletes",
    ],
  ];
  for (const [name, who, person, expected] of cases) {
    const place = places[name];
    const written = await say(author, place, "Hello");
    const list = await thread(person, place);
    const found = [
      list.status === 403 ? "refused" : list.body.meta.total === 0 ? "empty" : "reads",
      (await person.post("/comments", { text: "I", ...place })).status === 200 && "writes",
      // Only authors can change their comments.
      (await person.patch(`/comments/${written}`, { text: "Changed" })).status === 200 && "changes",
      (await person.delete(`/comments/${written}`)).status === 200 && "deletes",
    ];
    expect([name, who, found.filter(Boolean).join(" ")]).toEqual([name, who, expected]);
  }
  const own = testing.person(["all"]);
  await say(author, beside(own.id), "About you");
  expect(await texts(own, beside(own.id))).toEqual({ total: 0, shown: [] });
  expect((await own.post("/comments", { text: "I", ...beside(own.id) })).status).toBe(403);
});

test("a comment needs text or a file, also once it is changed", async () => {
  const [by, remover, place] = [talker(), talker(...keys("users", "other.delete")), beside(colleague())];
  expect(faultsOf(await by.post("/comments", { text: " ", files: [], ...place }))).toMatchObject({ status: 422, fields: ["text"] });
  const [one, other] = [await sendFile(by), await sendFile(by)];
  const sent = (await by.post("/comments?relations=files", { text: "", files: [one, other], ...place })).body;
  expect(sent.data.comment[sent.result]).toMatchObject({ ordering: 0, edited: false, user: by.id, files: [one, other] });
  // People who can delete a comment can remove its files, but not edit it.
  const left = await remover.patch(`/comments/${sent.result}?relations=files`, { text: "Ha", files: [{ id: other, name: "plan" }] });
  expect(left.body.data.comment[sent.result]).toMatchObject({ text: null, files: [other], edited: true });
  const put = await remover.patch(`/comments/${sent.result}`, { files: [other, await sendFile(remover, "mine.txt")] });
  expect([put.status, testing.store.getLinks(comment, sent.result, "files")]).toEqual([403, [other]]);
  expect(faultsOf(await by.patch(`/comments/${sent.result}`, { files: [] }))).toMatchObject({ status: 422, fields: ["text"] });
});

test("a comment stays its author's, beside its record", async () => {
  const [by, remover, place] = [talker(), talker(...keys("users", "other.delete")), beside(colleague())];
  const id = await say(by, place, "I stay");
  await by.patch(`/comments/${id}`, { userId: remover.id, employeeId: colleague(), text: "I leave" });
  expect((await remover.patch(`/comments/${id}`, { userId: remover.id })).status).toBe(403);
  expect(testing.store.get(comment, id)).toMatchObject({ text: "I leave", userId: by.id, employeeId: place.entityId });
});

test("the files of a thread are for its readers, each with the comment that brought it here", async () => {
  const [by, reader, stranger] = [talker(), talker(), testing.person(staff)];
  const [place, elsewhere] = [beside(colleague()), beside(colleague())];
  const file = await sendFile(by);
  await by.post("/comments", { text: "There", files: [file], ...elsewhere });
  const here = (await by.post("/comments", { text: "Here", files: [file], ...place })).body.result;
  const asked = new URLSearchParams({
    commentsEntityType: "users",
    commentsEntityId: place.entityId,
    assignment: "file",
    relations: "comments",
    page: "1",
  });
  const found = (await reader.get(`/files?${asked}`)).body;
  expect([found.result, found.meta.total, found.data.file[file].comments[0]]).toEqual([[file], 1, here]);
  expect((await stranger.get(`/files?${asked}`)).status).toBe(403);
});

test("what is sent with comments about somebody stays closed to them, also past the key to all files", async () => {
  const { store } = testing;
  const by = talker();
  const someone = store.insert(candidate, { firstName: "Ana", lastName: "B" });
  const [subject, other] = [testing.person(["all"], { candidateId: someone }), testing.person(["all"])];
  const author = testing.person(["all"]);
  const [warning, doubts] = [await sendFile(by, "warning.txt"), await sendFile(author, "doubts.txt")];
  await by.post("/comments", { text: "", files: [warning], ...beside(subject.id) });
  await author.post("/comments", { text: "", files: [doubts], ...beside(someone, "candidates") });
  for (const [person, status, listed] of [
    [subject, 403, []],
    [other, 200, [warning, doubts]],
  ] as const) {
    const { result } = (await person.get("/files?page=1&perPage=1000&directory=comments")).body;
    expect([warning, doubts].filter((id) => result.includes(id))).toEqual(listed);
    for (const id of [warning, doubts]) expect((await person.get(`/files/${id}`)).status).toBe(status);
  }
});

test("open pages of readers hear what was written, changed and deleted", async () => {
  const [by, reader, stranger, place] = [talker(), talker(), testing.person(staff), beside(colleague())];
  const pages = await Promise.all([by, reader, stranger].map((person) => person.page(`page of ${person.id}`)));
  const headers = { "x-sse-id": `page of ${by.id}` };
  const id = (await by.post("/comments", { text: "One", ...place }, headers)).body.result;
  const newer = (await by.post("/comments", { text: "Newer", ...place }, headers)).body;
  expect(newer.data.comment[newer.result].follows).toBe(id);
  await by.patch(`/comments/${id}`, { text: "Two" }, headers);
  await by.delete(`/comments/${id}`, headers);
  const heard = await Promise.all(
    pages.map(async (page) =>
      (await page.received())
        .filter(({ name, payload }) => name === "comments:item.update" && payload.data?.id === id)
        .map(({ payload }) => payload.data),
    ),
  );
  const told = [{ action: "create" }, { action: "edit" }, { action: "delete", ordering: 1 }].map((what) => ({ id, ...what, ...place }));
  expect(heard).toEqual([[], told, []]);
});

test("what was said goes with its record, and stays when its author goes", async () => {
  const [by, place] = [talker(), beside(colleague())];
  const id = await say(by, place, "Bye");
  testing.store.remove(user, by.id);
  expect(testing.store.get(comment, id)).toMatchObject({ text: "Bye", userId: null });
  testing.store.remove(user, place.entityId);
  expect(testing.store.get(comment, id)).toBeUndefined();
});
