import { afterAll, beforeAll, expect, test } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { comment } from "#common/records/comment.ts";
import { processAssign, processAssignTread } from "#common/records/processAssign.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

const commentKeys = (entity: string, ...permissions: string[]) => permissions.map((permission) => `${entity}.comments.${permission}`);
const staff = ["users.module.read", "users.location.other.read"];
const commenter = (...more: string[]) => testing.person([...staff, ...commentKeys("users", "read", "write"), ...more]);
const colleague = () => testing.store.insert(user, { firstName: "Daria", lastName: "K", email: `${Math.random()}@vorkan.test` });

const targetOf = (entityId: string, entityType = "users") => ({ entityType, entityId });
const postComment = async (by: SignedIn, target: object, text: string) =>
  (await by.post("/comments", { text, files: [], ...target })).body.result;
const getThread = (by: SignedIn, target: { entityType: string; entityId: string }, more = {}) =>
  by.get(`/comments?${new URLSearchParams({ ...target, ...more })}`);
async function listTexts(by: SignedIn, target: { entityType: string; entityId: string }, more = {}) {
  const { data, result, meta } = (await getThread(by, target, more)).body;
  return { total: meta.total, shown: result.map((id: string) => `${data.comment[id].ordering} ${data.comment[id].text}`) };
}
async function uploadFile(by: SignedIn, name = "plan.txt") {
  const form = new FormData();
  form.append("files", new File([name], name, { type: "text/plain" }));
  const response = await fetch(`${testing.url}/api/files/?assignment=file&entityType=comments`, {
    method: "POST",
    headers: by.headers,
    body: form,
  });
  return ((await response.json()) as { result: string[] }).result[0]!;
}

test("a thread is returned in pages; a requested comment selects its page", async () => {
  const by = commenter();
  const target = targetOf(colleague());
  for (let number = 0; number < 60; number++)
    testing.store.insert(comment, { text: `No ${number}`, userId: by.id, employeeId: target.entityId });
  const all = Array.from({ length: 60 }, (_, ordering) => `${ordering} No ${59 - ordering}`);
  expect(await listTexts(by, target)).toEqual({ total: 60, shown: all.slice(0, 25) });
  expect(await listTexts(by, target, { page: 3 })).toEqual({ total: 60, shown: all.slice(50) });
  const third = (await getThread(by, target, { page: 2 })).body.result[3];
  expect((await listTexts(by, target, { id: third, page: 3 })).shown).toEqual(all.slice(25, 50));
  expect((await by.get(`/comments/${third}`)).body.data.comment[third].ordering).toBe(28);
  // A deleted comment counts as not requested.
  await by.delete(`/comments/${third}`);
  expect((await listTexts(by, target, { id: third })).shown[0]).toBe("0 No 59");
});

test("permissions for comments, by type of record", async () => {
  const { store } = testing;
  const someone = store.insert(candidate, { firstName: "Ana", lastName: "B" });
  const former = testing.person(["all"], { candidateId: someone });
  const employee = testing.person(["users.module.read"]);
  const process = store.insert(processAssign, { name: "Start", userId: employee.id });
  const targets = {
    employee: targetOf(employee.id),
    candidate: targetOf(someone, "candidates"),
    vacancy: targetOf(store.insert(vacancy, { name: "Baker" }), "vacancies"),
    step: targetOf(
      store.insert(processAssignTread, { assignId: process, name: "Laptop", type: "text", tread: { id: "1", ordering: 0 } }),
      "process_assign_treads",
    ),
  };
  const author = testing.person(["all"]);
  const cases: [keyof typeof targets, string, SignedIn, string][] = [
    ["employee", "without permissions for comments", testing.person(staff), "refused"],
    ["employee", "a reader", testing.person([...staff, ...commentKeys("users", "read")]), "reads"],
    ["employee", "a writer", commenter(), "reads writes"],
    ["employee", "who may delete", commenter(...commentKeys("users", "other.delete")), "reads writes deletes"],
    ["employee", "who may not see the employee", testing.person(commentKeys("users", "read", "write")), "refused"],
    ["candidate", "a writer", testing.person(commentKeys("candidates", "read", "write")), "reads writes"],
    ["candidate", "whom the candidate has become", former, "empty"],
    ["vacancy", "a writer of comments on employees", commenter(), "refused"],
    ["vacancy", "a reader", testing.person(commentKeys("vacancies", "read")), "reads"],
    ["step", "the employee", employee, "reads writes"],
    ["step", "somebody else", testing.person(), "refused"],
    [
      "step",
      "who manages processes",
      testing.person(["processes.active.read", ...commentKeys("processes", "other.delete")]),
      "reads writes deletes",
    ],
  ];
  for (const [name, who, person, expected] of cases) {
    const target = targets[name];
    const written = await postComment(author, target, "Hello");
    const list = await getThread(person, target);
    const abilities = [
      list.status === 403 ? "refused" : list.body.meta.total === 0 ? "empty" : "reads",
      (await person.post("/comments", { text: "I", ...target })).status === 200 && "writes",
      // Only authors can change their comments.
      (await person.patch(`/comments/${written}`, { text: "Changed" })).status === 200 && "changes",
      (await person.delete(`/comments/${written}`)).status === 200 && "deletes",
    ];
    expect([name, who, abilities.filter(Boolean).join(" ")]).toEqual([name, who, expected]);
  }
  const own = testing.person(["all"]);
  await postComment(author, targetOf(own.id), "About you");
  expect(await listTexts(own, targetOf(own.id))).toEqual({ total: 0, shown: [] });
  expect((await own.post("/comments", { text: "I", ...targetOf(own.id) })).status).toBe(403);
});

test("a comment needs text or a file, also after a change", async () => {
  const [by, remover, target] = [commenter(), commenter(...commentKeys("users", "other.delete")), targetOf(colleague())];
  expect(errorsOf(await by.post("/comments", { text: " ", files: [], ...target }))).toMatchObject({ status: 422, fields: ["text"] });
  const [one, other] = [await uploadFile(by), await uploadFile(by)];
  const sent = (await by.post("/comments?relations=files", { text: "", files: [one, other], ...target })).body;
  expect(sent.data.comment[sent.result]).toMatchObject({ ordering: 0, edited: false, user: by.id, files: [one, other] });
  // People who can delete a comment can remove its files, but not edit it.
  const response = await remover.patch(`/comments/${sent.result}?relations=files`, { text: "Ha", files: [{ id: other, name: "plan" }] });
  expect(response.body.data.comment[sent.result]).toMatchObject({ text: null, files: [other], edited: true });
  const rejected = await remover.patch(`/comments/${sent.result}`, { files: [other, await uploadFile(remover, "mine.txt")] });
  expect([rejected.status, testing.store.getLinks(comment, sent.result, "files")]).toEqual([403, [other]]);
  expect(errorsOf(await by.patch(`/comments/${sent.result}`, { files: [] }))).toMatchObject({ status: 422, fields: ["text"] });
});

test("a comment keeps its author and its record", async () => {
  const [by, remover, target] = [commenter(), commenter(...commentKeys("users", "other.delete")), targetOf(colleague())];
  const id = await postComment(by, target, "I stay");
  await by.patch(`/comments/${id}`, { userId: remover.id, employeeId: colleague(), text: "I leave" });
  expect((await remover.patch(`/comments/${id}`, { userId: remover.id })).status).toBe(403);
  expect(testing.store.get(comment, id)).toMatchObject({ text: "I leave", userId: by.id, employeeId: target.entityId });
});

test("the files of a thread are listed for its readers, each with its comment in this thread", async () => {
  const [by, reader, stranger] = [commenter(), commenter(), testing.person(staff)];
  const [target, otherTarget] = [targetOf(colleague()), targetOf(colleague())];
  const file = await uploadFile(by);
  await by.post("/comments", { text: "There", files: [file], ...otherTarget });
  const here = (await by.post("/comments", { text: "Here", files: [file], ...target })).body.result;
  const query = new URLSearchParams({
    commentsEntityType: "users",
    commentsEntityId: target.entityId,
    assignment: "file",
    relations: "comments",
    page: "1",
  });
  const found = (await reader.get(`/files?${query}`)).body;
  expect([found.result, found.meta.total, found.data.file[file].comments[0]]).toEqual([[file], 1, here]);
  expect((await stranger.get(`/files?${query}`)).status).toBe(403);
});

test("files in comments about a user are hidden from that user, even with permission for all files", async () => {
  const { store } = testing;
  const by = commenter();
  const someone = store.insert(candidate, { firstName: "Ana", lastName: "B" });
  const [subject, other] = [testing.person(["all"], { candidateId: someone }), testing.person(["all"])];
  const author = testing.person(["all"]);
  const [warning, doubts] = [await uploadFile(by, "warning.txt"), await uploadFile(author, "doubts.txt")];
  await by.post("/comments", { text: "", files: [warning], ...targetOf(subject.id) });
  await author.post("/comments", { text: "", files: [doubts], ...targetOf(someone, "candidates") });
  for (const [person, status, listed] of [
    [subject, 403, []],
    [other, 200, [warning, doubts]],
  ] as const) {
    const { result } = (await person.get("/files?page=1&perPage=1000&directory=comments")).body;
    expect([warning, doubts].filter((id) => result.includes(id))).toEqual(listed);
    for (const id of [warning, doubts]) expect((await person.get(`/files/${id}`)).status).toBe(status);
  }
});

test("new, changed and deleted comments are broadcast to readers", async () => {
  const [by, reader, stranger, target] = [commenter(), commenter(), testing.person(staff), targetOf(colleague())];
  const pages = await Promise.all([by, reader, stranger].map((person) => person.page(`page of ${person.id}`)));
  const headers = { "x-sse-id": `page of ${by.id}` };
  const id = (await by.post("/comments", { text: "One", ...target }, headers)).body.result;
  const newer = (await by.post("/comments", { text: "Newer", ...target }, headers)).body;
  expect(newer.data.comment[newer.result].follows).toBe(id);
  await by.patch(`/comments/${id}`, { text: "Two" }, headers);
  await by.delete(`/comments/${id}`, headers);
  const received = await Promise.all(
    pages.map(async (page) =>
      (await page.received())
        .filter(({ name, payload }) => name === "comments:item.update" && payload.data?.id === id)
        .map(({ payload }) => payload.data),
    ),
  );
  const expected = [{ action: "create" }, { action: "edit" }, { action: "delete", ordering: 1 }].map((what) => ({
    id,
    ...what,
    ...target,
  }));
  expect(received).toEqual([[], expected, []]);
});

test("comments are deleted with their record, but not with their author", async () => {
  const [by, target] = [commenter(), targetOf(colleague())];
  const id = await postComment(by, target, "Bye");
  testing.store.remove(user, by.id);
  expect(testing.store.get(comment, id)).toMatchObject({ text: "Bye", userId: null });
  testing.store.remove(user, target.entityId);
  expect(testing.store.get(comment, id)).toBeUndefined();
});
