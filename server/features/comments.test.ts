/*
 * Checks threads of comments from the outside: people with chosen permissions send requests to a
 * running server, and the answers, the store or the received events are compared. One server and
 * one store serve all tests in the file, so each test creates its own people and records instead
 * of counting on an empty database. Helpers build permission keys, targets and requests. Where
 * only the starting situation matters, rows are put straight into the store, while the behavior
 * under test goes through the routes.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { comment } from "#common/records/comment.ts";
import { processAssign, processAssignTread } from "#common/records/processAssign.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";

let testing: Testing;
// `void` makes the hook resolve to nothing. Vitest treats a function returned from `beforeAll` as
// a cleanup step, so the assigned value is not passed on.
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

/**
 * `commentKeys("users", "read", "other.delete")` gives `users.comments.read` and
 * `users.comments.other.delete`.
 */
const commentKeys = (entity: string, ...permissions: string[]) => permissions.map((permission) => `${entity}.comments.${permission}`);
/**
 * Needed besides the comment permissions: a writer without these keys is refused, as one of the
 * permission cases below shows.
 */
const employeeKeys = ["users.module.read", "users.location.other.read"];
/**
 * A person who sees employees and may read and write comments on them, but may not delete those of
 * others unless `more` adds that key.
 */
const commenter = (...more: string[]) => testing.person([...employeeKeys, ...commentKeys("users", "read", "write"), ...more]);
/**
 * The random part gives each employee an address of their own, since the tests share one store.
 */
const createEmployee = () => testing.store.insert(user, { firstName: "Daria", lastName: "K", email: `${Math.random()}@vorkan.test` });

/**
 * The same two fields go into the body of a POST and into the query of a GET, so one target serves
 * both.
 */
const targetOf = (entityId: string, entityType = "users") => ({ entityType, entityId });
/**
 * Returns the id of the new comment.
 */
const postComment = async (author: SignedIn, target: object, text: string) =>
  (await author.post("/comments", { text, files: [], ...target })).body.result;
const getThread = (person: SignedIn, target: { entityType: string; entityId: string }, more = {}) =>
  person.get(`/comments?${new URLSearchParams({ ...target, ...more })}`);
/**
 * Joins each comment's position and text, for example "0 No 59" for the newest of 60. `result`
 * contains only ids in display order, and the records are looked up in `data`. `total` counts the
 * whole thread, `shown` only the page.
 */
async function listTexts(person: SignedIn, target: { entityType: string; entityId: string }, more = {}) {
  const { data, result, meta } = (await getThread(person, target, more)).body;
  return { total: meta.total, shown: result.map((id: string) => `${data.comment[id].ordering} ${data.comment[id].text}`) };
}
/**
 * Sends a form, for which `fetch` sets the content type with its boundary. The uploaded file
 * belongs to no comment until its id is posted in `files`.
 */
async function uploadFile(person: SignedIn, name = "plan.txt") {
  const form = new FormData();
  form.append("files", new File([name], name, { type: "text/plain" }));
  const response = await fetch(`${testing.url}/api/files/?assignment=file&entityType=comments`, {
    method: "POST",
    headers: person.headers,
    body: form,
  });
  return ((await response.json()) as { result: string[] }).result[0]!;
}

test("a thread is returned page by page, or the page that contains a requested comment", async () => {
  const author = commenter();
  const target = targetOf(createEmployee());
  // No 0 is inserted first and is therefore the oldest. With 25 comments per page, the 60 comments
  // fill two pages and leave 10 for the third.
  for (let number = 0; number < 60; number++)
    testing.store.insert(comment, { text: `No ${number}`, userId: author.id, employeeId: target.entityId });
  // The list expected over all pages, newest first: position 0 is No 59, position 59 is No 0.
  const all = Array.from({ length: 60 }, (_, ordering) => `${ordering} No ${59 - ordering}`);
  expect(await listTexts(author, target)).toEqual({ total: 60, shown: all.slice(0, 25) });
  expect(await listTexts(author, target, { page: 3 })).toEqual({ total: 60, shown: all.slice(50) });
  // The fourth comment of page 2 has position 25 + 3 = 28, which the request for the single
  // comment has to confirm. Its page is floor(28 / 25) = 1 counted from zero, so positions 25 to
  // 49 are expected.
  const requested = (await getThread(author, target, { page: 2 })).body.result[3];
  // The page number is ignored if a comment is requested.
  expect((await listTexts(author, target, { id: requested, page: 3 })).shown).toEqual(all.slice(25, 50));
  expect((await author.get(`/comments/${requested}`)).body.data.comment[requested].ordering).toBe(28);
  // After the comment was deleted, the request returns the first page.
  await author.delete(`/comments/${requested}`);
  expect((await listTexts(author, target, { id: requested })).shown[0]).toBe("0 No 59");
});

test("permissions for comments, by type of record", async () => {
  const { store } = testing;
  const candidateId = store.insert(candidate, { firstName: "Ana", lastName: "B" });
  // Has every permission, but is linked to the candidate record. This shows that the rule about
  // comments on oneself outweighs even "all" and also covers the time as a candidate.
  const formerCandidate = testing.person(["all"], { candidateId });
  const employee = testing.person(["users.module.read"]);
  // The process is assigned to `employee`, who may therefore comment on its step without any
  // permission for comments.
  const process = store.insert(processAssign, { name: "Start", userId: employee.id });
  const targets = {
    employee: targetOf(employee.id),
    candidate: targetOf(candidateId, "candidates"),
    vacancy: targetOf(store.insert(vacancy, { name: "Baker" }), "vacancies"),
    step: targetOf(
      store.insert(processAssignTread, { assignId: process, name: "Laptop", type: "text", tread: { id: "1", ordering: 0 } }),
      "process_assign_treads",
    ),
  };
  // Writes the comment that each case tries to read, change and delete. None of the targets is
  // about this person.
  const author = testing.person(["all"]);
  // Record, description, person and expected abilities. The abilities are listed in the order in
  // which they are tried, so "reads writes deletes" must be spelled in this order.
  const cases: [keyof typeof targets, string, SignedIn, string][] = [
    ["employee", "a user without permissions for comments", testing.person(employeeKeys), "refused"],
    ["employee", "a reader", testing.person([...employeeKeys, ...commentKeys("users", "read")]), "reads"],
    ["employee", "a writer", commenter(), "reads writes"],
    ["employee", "a writer who can also delete", commenter(...commentKeys("users", "other.delete")), "reads writes deletes"],
    ["employee", "a writer who cannot see the employee", testing.person(commentKeys("users", "read", "write")), "refused"],
    ["candidate", "a writer", testing.person(commentKeys("candidates", "read", "write")), "reads writes"],
    ["candidate", "the employee whom the candidate became", formerCandidate, "empty"],
    ["vacancy", "a writer of comments on employees", commenter(), "refused"],
    ["vacancy", "a reader", testing.person(commentKeys("vacancies", "read")), "reads"],
    ["step", "the employee", employee, "reads writes"],
    ["step", "another employee", testing.person(), "refused"],
    [
      "step",
      "a user who manages processes",
      testing.person(["processes.active.read", ...commentKeys("processes", "other.delete")]),
      "reads writes deletes",
    ],
  ];
  // Tells a refusal from an empty list. The latter is what people get for comments about
  // themselves, although the thread has at least one comment at that moment.
  function readAbility({ status, body }: ApiResponse): string {
    if (status === 403) return "refused";
    return body.meta.total === 0 ? "empty" : "reads";
  }
  for (const [name, who, person, expected] of cases) {
    const target = targets[name];
    // A new comment for each case, because an earlier person may have deleted theirs, and a thread
    // without comments would look "empty" to any reader.
    const commentId = await postComment(author, target, "Hello");
    // The requests run one after another: reading comes first and deleting last, so that no
    // attempt spoils the next. A failed attempt leaves `false`, which is filtered out below.
    const abilities = [
      readAbility(await getThread(person, target)),
      (await person.post("/comments", { text: "I", ...target })).status === 200 && "writes",
      // Only authors can change their comments.
      (await person.patch(`/comments/${commentId}`, { text: "Changed" })).status === 200 && "changes",
      (await person.delete(`/comments/${commentId}`)).status === 200 && "deletes",
    ];
    // The name and description are on both sides only so that a failure shows which case it was.
    expect([name, who, abilities.filter(Boolean).join(" ")]).toEqual([name, who, expected]);
  }
});

test("users can neither read nor write comments about themselves", async () => {
  const subject = testing.person(["all"]);
  // Somebody else comments first. Otherwise a total of 0 would prove nothing.
  await postComment(testing.person(["all"]), targetOf(subject.id), "About you");
  expect(await listTexts(subject, targetOf(subject.id))).toEqual({ total: 0, shown: [] });
  // Reading gives an empty list, but writing is an open refusal.
  expect((await subject.post("/comments", { text: "I", ...targetOf(subject.id) })).status).toBe(403);
});

test("a comment needs text or a file, also after a change", async () => {
  const [author, target] = [commenter(), targetOf(createEmployee())];
  // Text that consists of a space counts as no text.
  expect(errorsOf(await author.post("/comments", { text: " ", files: [], ...target }))).toMatchObject({ status: 422, fields: ["text"] });
  const file = await uploadFile(author);
  const { data, result: id } = (await author.post("/comments?relations=files", { text: "", files: [file], ...target })).body;
  expect(data.comment[id]).toMatchObject({ ordering: 0, edited: false, user: author.id, files: [file] });
  // The request does not mention the text, so the stored empty text counts, and without its only
  // file nothing would be left of the comment.
  expect(errorsOf(await author.patch(`/comments/${id}`, { files: [] }))).toMatchObject({ status: 422, fields: ["text"] });
});

test("users who can delete a comment can remove its files, but neither add files nor edit the text", async () => {
  const [author, remover, target] = [commenter(), commenter(...commentKeys("users", "other.delete")), targetOf(createEmployee())];
  const [removed, kept] = [await uploadFile(author), await uploadFile(author)];
  const id = (await author.post("/comments", { text: "", files: [removed, kept], ...target })).body.result;
  // The new text is ignored without an error while the shorter list of files is accepted. A file
  // may be given as an object with its id as well as by the bare id.
  const response = await remover.patch(`/comments/${id}?relations=files`, { text: "Ha", files: [{ id: kept, name: "plan" }] });
  expect(response.body.data.comment[id]).toMatchObject({ text: null, files: [kept], edited: true });
  // One added file is enough to refuse the whole request. The links in the store must still be
  // those of the change before.
  const rejected = await remover.patch(`/comments/${id}`, { files: [kept, await uploadFile(remover, "mine.txt")] });
  expect([rejected.status, testing.store.getLinks(comment, id, "files")]).toEqual([403, [kept]]);
});

test("a comment keeps its author and its record", async () => {
  const [author, remover, target] = [commenter(), commenter(...commentKeys("users", "other.delete")), targetOf(createEmployee())];
  const id = await postComment(author, target, "I stay");
  // The author's request succeeds, but only the text is taken over. The new author and the new
  // employee are ignored.
  await author.patch(`/comments/${id}`, { userId: remover.id, employeeId: createEmployee(), text: "I leave" });
  // With nothing but a new author in it, the request of somebody else is refused outright.
  expect((await remover.patch(`/comments/${id}`, { userId: remover.id })).status).toBe(403);
  expect(testing.store.get(comment, id)).toMatchObject({ text: "I leave", userId: author.id, employeeId: target.entityId });
});

test("the files of a thread are listed for its readers, each with its comment in this thread", async () => {
  const [author, reader, stranger] = [commenter(), commenter(), testing.person(employeeKeys)];
  const [target, otherTarget] = [targetOf(createEmployee()), targetOf(createEmployee())];
  const file = await uploadFile(author);
  // The same file is attached in the other thread first, so a listing that took the file's first
  // comment, whatever its thread, would fail below.
  await author.post("/comments", { text: "There", files: [file], ...otherTarget });
  const here = (await author.post("/comments", { text: "Here", files: [file], ...target })).body.result;
  const query = new URLSearchParams({
    commentsEntityType: "users",
    commentsEntityId: target.entityId,
    assignment: "file",
    relations: "comments",
    page: "1",
  });
  const found = (await reader.get(`/files?${query}`)).body;
  expect([found.result, found.meta.total, found.data.file[file].comments[0]]).toEqual([[file], 1, here]);
  // The stranger may see the employee but not the comments, and so not their files either.
  expect((await stranger.get(`/files?${query}`)).status).toBe(403);
});

test("files in comments about a user are hidden from that user, even with permission for all files", async () => {
  // The subject is a user who was once a candidate. One file is attached to a comment on the user,
  // the other to a comment on the candidate, and both must stay hidden.
  const candidateId = testing.store.insert(candidate, { firstName: "Ana", lastName: "B" });
  const [subject, other] = [testing.person(["all"], { candidateId }), testing.person(["all"])];
  const author = testing.person(["all"]);
  const [warning, doubts] = [await uploadFile(author, "warning.txt"), await uploadFile(author, "doubts.txt")];
  await author.post("/comments", { text: "", files: [warning], ...targetOf(subject.id) });
  await author.post("/comments", { text: "", files: [doubts], ...targetOf(candidateId, "candidates") });
  for (const [person, status, listed] of [
    [subject, 403, []],
    [other, 200, [warning, doubts]],
  ] as const) {
    // The large page makes room for files left by other tests, so that a missing id means hidden
    // and not just on a later page.
    const { result } = (await person.get("/files?page=1&perPage=1000&directory=comments")).body;
    expect([warning, doubts].filter((id) => result.includes(id))).toEqual(listed);
    // Hiding files from the list is not enough: a request by id must be refused too.
    for (const id of [warning, doubts]) expect((await person.get(`/files/${id}`)).status).toBe(status);
  }
});

test("new, changed and deleted comments are broadcast to readers", async () => {
  const [author, reader, stranger, target] = [commenter(), commenter(), testing.person(employeeKeys), targetOf(createEmployee())];
  // Opens the pages before any change is made. `Promise.all` keeps the order author, reader,
  // stranger, on which the last comparison depends.
  const pages = await Promise.all([author, reader, stranger].map((person) => person.page(`page of ${person.id}`)));
  // Tells the server which open page sends the request, so that it can leave this page out.
  const headers = { "x-sse-id": `page of ${author.id}` };
  const id = (await author.post("/comments", { text: "One", ...target }, headers)).body.result;
  const newer = (await author.post("/comments", { text: "Newer", ...target }, headers)).body;
  // `follows` names the next older comment in the thread.
  expect(newer.data.comment[newer.result].follows).toBe(id);
  await author.patch(`/comments/${id}`, { text: "Two" }, headers);
  await author.delete(`/comments/${id}`, headers);
  // Keeps only events about the first comment, so the creation of the newer one does not appear.
  const received = await Promise.all(
    pages.map(async (page) =>
      (await page.received())
        .filter(({ name, payload }) => name === "comments:item.update" && payload.data?.id === id)
        .map(({ payload }) => payload.data),
    ),
  );
  // The creation has no `follows`, because there was no older comment. The deletion reports
  // position 1, since the newer comment stood at position 0.
  const expected = [{ action: "create" }, { action: "edit" }, { action: "delete", ordering: 1 }].map((event) => ({
    id,
    ...event,
    ...target,
  }));
  // The author's page made the changes, so it receives no events.
  expect(received).toEqual([[], expected, []]);
});

test("comments are deleted with their record, but not with their author", async () => {
  const [author, target] = [commenter(), targetOf(createEmployee())];
  const id = await postComment(author, target, "Bye");
  // Removing the author only clears `userId`. Removing the employee below takes the comment along.
  testing.store.remove(user, author.id);
  expect(testing.store.get(comment, id)).toMatchObject({ text: "Bye", userId: null });
  testing.store.remove(user, target.entityId);
  expect(testing.store.get(comment, id)).toBeUndefined();
});
