/*
 * Tests the knowledge base through its HTTP routes: who may see, edit, move and delete articles,
 * how a branch shares its visibility, and what follows for search, pictures, events and grants.
 * One server with a temporary data folder serves the whole file. Before each test the articles are
 * deleted and a new `editor` with full access is made, who prepares the articles, while other
 * people with fewer permissions try to use them. Users, departments and positions from earlier
 * tests remain in the store, so the tests compare ids or names of their own.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import sharp from "sharp";
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { department } from "#common/records/department.ts";
import { file } from "#common/records/file.ts";
import { group } from "#common/records/group.ts";
import { knowledgeArticle, type AccessSubject, type AccessType } from "#common/records/knowledge.ts";
import { position } from "#common/records/position.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

const [publicRead, privateRead] = ["knowledge.module.public.read", "knowledge.module.private.read"];
const [fullAccess, canCreate] = ["knowledge.module.fullAccess", "knowledge.module.create"];
const path = "/knowledge/common";

let vorkan: Testing;
let editor: SignedIn;
let folder: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  vorkan = await startTesting({ data: folder });
});
afterAll(async () => {
  await vorkan.close();
  // Has to follow `close`, so that the server no longer uses the folder when it is removed.
  rmSync(folder, { recursive: true });
});
beforeEach(() => {
  // The lists of articles are compared as a whole, so leftovers of an earlier test would make them
  // fail.
  vorkan.store.run("DELETE FROM knowledgeArticle");
  editor = vorkan.person([fullAccess, canCreate]);
});

const createArticle = async (name: string, body: object = {}): Promise<string> => (await editor.post(path, { name, ...body })).body.result;
/**
 * Follows the order of `result`, which holds the ids, and looks up the names in `data`. The tests
 * can therefore check the sorting as well.
 */
const namesOf = ({ body }: Awaited<ReturnType<SignedIn["get"]>>): string[] =>
  body.result.map((id: string) => body.data.knowledgeArticle[id].name);
/**
 * The string "null" stands for the top of the tree, as it does in `meta.parent` of the responses.
 */
const listChildren = async (person: SignedIn, parent = "null") => namesOf(await person.get(`${path}?parentIds=${parent}&relations=parent`));
/**
 * The text of an article is sent as a JSON string, here with a single paragraph. The key "a" is an
 * arbitrary name for the block.
 */
const paragraph = (text: string) => JSON.stringify({ a: { type: "Paragraph", value: [{ type: "paragraph", children: [{ text }] }] } });
/**
 * Builds the body of a request from short tuples: ["user", id, "view"] becomes { entityType:
 * "user", entities: [{ id, accessType: "view" }] }. Sent as an array, the grants replace the
 * existing ones, so calling this without arguments removes them.
 */
const grants = (...access: [AccessSubject, string, AccessType][]) => ({
  access: access.map(([entityType, id, accessType]) => ({ entityType, entities: [{ id, accessType }] })),
});

// Each case describes an article, a person's permissions and their grants, and names the access
// that should result. The test then checks that reading, listing, searching, editing, managing
// grants and deleting all agree with it.
describe("access to an article", () => {
  const team = () => vorkan.store.insert(department, { name: "Design" });
  const job = () => vorkan.store.insert(position, { name: "Designer" });
  type Case = [
    visibility: "public" | "private",
    status: "active" | "archived",
    keys: string[],
    granted: Partial<Record<"user" | "department" | "position", AccessType>>,
    access: AccessType | undefined,
  ];
  // A grant to the user takes precedence over those to teams, of which the strongest applies. Public articles ignore "view" and "close".
  it.each<Case>([
    ["public", "active", [publicRead], {}, "view"],
    ["public", "active", [], {}, undefined],
    ["public", "active", [publicRead], { user: "close" }, "view"],
    ["public", "active", [], { user: "view" }, undefined],
    ["public", "active", [publicRead], { user: "view", department: "edit" }, "edit"],
    ["public", "archived", [publicRead], {}, undefined],
    ["public", "archived", [publicRead], { position: "edit" }, "edit"],
    ["private", "active", [publicRead], {}, undefined],
    ["private", "active", [publicRead, privateRead], {}, "view"],
    ["private", "active", [publicRead, privateRead], { user: "close", department: "full" }, undefined],
    ["private", "active", [publicRead, privateRead], { department: "close" }, undefined],
    ["private", "active", [publicRead], { department: "close", position: "view" }, "view"],
    ["private", "active", [publicRead], { user: "view", department: "full" }, "view"],
    ["private", "active", [publicRead], { department: "edit", position: "full" }, "full"],
    ["private", "archived", [publicRead, privateRead], { user: "view" }, undefined],
    ["private", "archived", [fullAccess], { user: "close" }, "full"],
    ["private", "active", ["all"], { user: "close" }, "full"],
  ])("%s and %s, with permissions %j and grants %j: %s", async (visibility, status, keys, granted, access) => {
    // The person belongs to a new department and a new position in each case, so grants to teams
    // from other cases cannot reach them.
    const [departmentId, positionId] = [team(), job()];
    const person = vorkan.person(keys, { departmentId, positionId });
    const subjects = { user: person.id, department: departmentId, position: positionId };
    const id = await createArticle("Pay", { isPublic: visibility === "public", status, text: paragraph("What a designer earns") });
    // The child gets no grants of its own. It is there to show whether its response gives away a
    // hidden parent.
    const child = await createArticle("Bonus", { parent_id: id });
    // { user: "view", department: "edit" } becomes two tuples, with the ids of the person and of
    // their department. An empty object sends an empty list.
    const entries = Object.entries(granted).map(([type, permission]): [AccessSubject, string, AccessType] => [
      type as "user",
      subjects[type as "user"],
      permission,
    ]);
    expect((await editor.patch(`${path}/${id}`, grants(...entries))).status).toBe(200);

    const isVisible = access !== undefined;
    // The levels build on each other: "full" includes editing, while "edit" allows neither
    // deleting nor managing grants.
    const [canEdit, hasFullAccess] = [access === "edit" || access === "full", access === "full"];
    const found = await person.get(`${path}/${id}`);
    // A hidden article answers 404 like an unknown one, so the status does not reveal that it
    // exists.
    expect([found.status, found.body.data?.knowledgeArticle[id].access]).toEqual(isVisible ? [200, access] : [404, undefined]);
    expect((await listChildren(person)).includes("Pay")).toBe(isVisible);
    // "pay" occurs in the name and "earns" only in the text, so a hidden article must be missing
    // from both kinds of search. This has to run before the article is renamed below.
    for (const search of ["search=pay&searchParams=name", "search=earns&searchParams=name,text"])
      expect(namesOf(await person.get(`${path}?${search}&page=1&perPage=25`))).toEqual(isVisible ? ["Pay"] : []);
    // Child articles do not reveal a hidden article either.
    const childResponse = await person.get(`${path}/${child}?relations=parent,children`);
    // The child may be visible although its parent is not, for example an active article below an
    // archived one. Its parent must then be reported as null instead of the hidden id.
    if (childResponse.status === 200) expect(childResponse.body.data.knowledgeArticle[child].parent).toBe(isVisible ? id : null);

    // Whoever sees the article learns that the action is forbidden, and anybody else gets the same
    // 404 as for reading.
    const refusedStatus = isVisible ? 403 : 404;
    expect((await person.patch(`${path}/${id}`, { name: "Salary" })).status).toBe(canEdit ? 200 : refusedStatus);
    const listed = await person.get(`/knowledge/access?knowledgeId=${id}`);
    // People without full access get an empty list instead of an error, even if the article has
    // grants.
    expect(listed.body.result).toHaveLength(hasFullAccess ? entries.length : 0);
    expect((await person.patch(`${path}/${id}`, { access: [] })).status).toBe(hasFullAccess ? 200 : refusedStatus);
    // Restores the grants, which the user may just have removed.
    await editor.patch(`${path}/${id}`, grants(...entries));
    // Removes the child first, because deleting an article also requires the right to delete those
    // below it. Otherwise a grant of "full" on the parent alone would not be enough here.
    await editor.delete(`${path}/${child}`);
    expect((await person.delete(`${path}/${id}`)).status).toBe(hasFullAccess ? 200 : refusedStatus);
  });

  it("refuses to delete an article if the user cannot delete those below it", async () => {
    const person = vorkan.person([publicRead]);
    const id = await createArticle("Mine", { isPublic: false });
    await createArticle("Theirs", { parent_id: id });
    // The grant covers the parent alone. The private child below it has none, so the person cannot
    // delete the branch.
    await editor.patch(`${path}/${id}`, grants(["user", person.id, "full"]));
    expect((await person.delete(`${path}/${id}`)).status).toBe(403);
    // The response to a deletion still contains the deleted article. The next check finds no
    // articles at all, so the child was deleted along with its parent.
    expect((await editor.delete(`${path}/${id}`)).body.data.knowledgeArticle[id].name).toBe("Mine");
    expect(vorkan.store.find(knowledgeArticle, "true")).toEqual([]);
  });
});

it("shows a granted article at the top of the user's tree if its ancestors are hidden", async () => {
  // The person can read public articles, while the whole branch is private because of its top. The
  // grant on the innermost article is thus the only thing they can see of it.
  const person = vorkan.person([publicRead]);
  const closed = await createArticle("Board", { isPublic: false });
  const inner = await createArticle("Plans", { parent_id: closed });
  const granted = await createArticle("Budget", { parent_id: inner });
  await editor.patch(`${path}/${granted}`, grants(["user", person.id, "edit"]));
  // Asking for the children of the hidden top by its id returns nothing either, so the branch
  // cannot be explored from above.
  expect([await listChildren(person), await listChildren(person, closed)]).toEqual([["Budget"], []]);
  const { body } = await person.get(`${path}/${granted}?relations=parent,children`);
  // The path shows just the top of the tree, and `data` contains no ancestor, so neither ids nor
  // names of the hidden articles get out.
  expect([body.meta.parent, Object.keys(body.data.knowledgeArticle)]).toEqual([["null"], [granted]]);
  // Sending the displayed parent does not move the article.
  expect((await person.patch(`${path}/${granted}`, { parent_id: "" })).status).toBe(200);
  // The editor sees the real path from the top down, which shows that the article has stayed where
  // it was.
  expect((await editor.get(`${path}/${granted}`)).body.meta.parent).toEqual(["null", closed, inner]);
  // The hidden parent decides whether the article is public.
  expect(errorsOf(await person.patch(`${path}/${granted}`, { isPublic: true }))).toMatchObject({ status: 422, fields: ["isPublic"] });
});

it("refuses to create an article without permission", async () => {
  expect((await vorkan.person([publicRead]).post(path, { name: "New" })).status).toBe(403);
});

it("numbers siblings from 0 after every move", async () => {
  const [a, b, c] = [await createArticle("A"), await createArticle("B"), await createArticle("C")];
  const inner = await createArticle("a1", { parent_id: a });
  // Moves C from the end to the front, which shifts A and B from 0 and 1 to 1 and 2.
  await editor.patch(`${path}/${c}`, { ordering: 0, parent_id: null });
  expect(await listChildren(editor)).toEqual(["C", "A", "B"]);
  // Without an `ordering` the article is added at the end, so A now contains a1 and B. The next
  // request inserts C at 1 and pushes B to 2.
  await editor.patch(`${path}/${b}`, { parent_id: a });
  await editor.patch(`${path}/${c}`, { parent_id: a, ordering: 1 });
  expect([await listChildren(editor), await listChildren(editor, a)]).toEqual([["A"], ["a1", "C", "B"]]);
  // Deleting a1 leaves a gap at 0. C moves up from 1 to 0 and B from 2 to 1, while A is the only
  // article left at the top and has 0 there.
  await editor.delete(`${path}/${inner}`);
  const orderings = vorkan.store.find(knowledgeArticle, "true").map(({ name, ordering }) => [name, ordering]);
  expect(Object.fromEntries(orderings)).toEqual({ A: 0, C: 0, B: 1 });
});

it("refuses to move an article below itself or an unknown one, and to sort it without permission for all articles", async () => {
  const id = await createArticle("Top");
  const child = await createArticle("Child", { parent_id: id });
  // Moving an article below itself or its own child would cut the branch off from the tree. An
  // unknown parent is reported for the same field.
  for (const parent of [id, child, "nowhere"])
    expect(errorsOf(await editor.patch(`${path}/${id}`, { parent_id: parent }))).toMatchObject({ status: 422, fields: ["parent_id"] });
  const person = vorkan.person([publicRead]);
  await editor.patch(`${path}/${id}`, grants(["user", person.id, "full"]));
  // Sorting also changes the numbers of the siblings, so full access to this one article is not
  // enough.
  expect((await person.patch(`${path}/${id}`, { ordering: 0 })).status).toBe(403);
});

it("keeps a whole branch as public as its top", async () => {
  const [open, closed] = [await createArticle("Open"), await createArticle("Closed", { isPublic: false })];
  // Asks for a private article below a public one. The request is accepted, but the top decides,
  // so the child becomes public.
  const child = await createArticle("Child", { parent_id: open, isPublic: false });
  const grandchild = await createArticle("Grandchild", { parent_id: child });
  const states = () => [child, grandchild].map((id) => vorkan.store.get(knowledgeArticle, id)!.isPublic);
  expect(states()).toEqual([true, true]);
  // The move makes the child private, and the grandchild too, although the request does not
  // mention it.
  await editor.patch(`${path}/${child}`, { parent_id: closed });
  expect(states()).toEqual([false, false]);
  // The child is no longer at the top of its branch, so this must not publish it. Only the change
  // of the top two lines below does.
  await editor.patch(`${path}/${child}`, { isPublic: true });
  expect(states()).toEqual([false, false]);
  await editor.patch(`${path}/${closed}`, { isPublic: true });
  expect(states()).toEqual([true, true]);
});

it("lets a user make a branch private only if they can edit all its articles", async () => {
  const person = vorkan.person([publicRead]);
  const id = await createArticle("Top");
  const child = await createArticle("Child", { parent_id: id });
  // Returns the status, so that each check can compare it with what has become of the child.
  const makePrivate = async () => (await person.patch(`${path}/${id}`, { isPublic: false })).status;
  await editor.patch(`${path}/${id}`, grants(["user", person.id, "edit"]));
  // The person may edit the top but merely read the child. The request is refused as a whole, and
  // the child stays public.
  expect([await makePrivate(), vorkan.store.get(knowledgeArticle, child)!.isPublic]).toEqual([403, true]);
  await editor.patch(`${path}/${child}`, grants(["user", person.id, "edit"]));
  expect([await makePrivate(), vorkan.store.get(knowledgeArticle, child)!.isPublic]).toEqual([200, false]);
});

it("finds names and words of the text, and can exclude a branch", async () => {
  // The name is Cyrillic and the text Latin, so each search shows clearly in which of the two a
  // word was found.
  const onboarding = await createArticle("Перший день", { text: paragraph("Type your password at the desk") });
  await createArticle("Desk and chair", { parent_id: onboarding });
  const find = async (query: string) => namesOf(await editor.get(`${path}?page=1&perPage=25&orderBy=name&orderDir=ASC&${query}`));
  // Upper and lower case make no difference. The other article has "desk" in its text, which this
  // search leaves out.
  expect(await find("search=DESK&searchParams=name")).toEqual(["Desk and chair"]);
  expect(await find("search=desk&searchParams=name,text")).toEqual(["Desk and chair", "Перший день"]);
  // Every word must occur, but they may be spread: "день" is in the name and "password" in the
  // text of the same article.
  expect(await find("search=день%20password&searchParams=name,text")).toEqual(["Перший день"]);
  // "Paragraph" occurs in the stored JSON as the type of a block. The search must cover what
  // people read, not the markup.
  expect(await find("search=Paragraph&searchParams=name,text")).toEqual([]);
  // Excluding an article also leaves out those below it: both matches are in this branch, so
  // nothing remains.
  expect(await find(`search=desk&searchParams=name,text&exclude=${onboarding}`)).toEqual([]);
});

// A picture in an article follows the access to that article, but only if the person who wrote the
// text had a right to the picture. Otherwise anybody could reach a file by adding its URL to an
// article of their own.
describe("a picture in a private article", () => {
  let author: SignedIn;
  let reader: SignedIn;
  let articleId: string;
  let picture: string;
  /** Picture of a colleague, whose URL the author has added to the text. */
  let foreignPicture: string;

  async function upload(person: SignedIn): Promise<string> {
    const body = new FormData();
    // Creates a real PNG of 2 × 2 pixels. The file name "plan.png" matters as well, because a test
    // below searches the trash for "plan".
    const png = await sharp({ create: { width: 2, height: 2, channels: 3, background: "teal" } })
      .png()
      .toBuffer();
    body.append("files", new Blob([new Uint8Array(png)], { type: "image/png" }), "plan.png");
    const response = await fetch(`${vorkan.url}/api/files/?mimeType=image`, { method: "POST", headers: person.headers, body });
    return ((await response.json()) as { result: string[] }).result[0]!;
  }
  async function view(id: string, person: SignedIn): Promise<number> {
    // Pictures are requested by URL without the usual headers, so a separate token for viewing
    // comes from a new session and goes into the query, along with the name of the tenant.
    const { view: token } = vorkan.service.sessions.start(vorkan.store, person.id);
    return (await fetch(`${vorkan.url}/api/files/view/${id}?token=${token}&client=${vorkan.tenant.name}`)).status;
  }
  const block = (id: string) => ({ type: "Image", value: [{ type: "image", children: [], props: { src: `/files/view/${id}` } }] });

  beforeEach(async () => {
    // One test compares the whole list of files, so those from earlier tests must be gone.
    vorkan.store.run("DELETE FROM file");
    [author, reader] = [vorkan.person([publicRead, canCreate]), vorkan.person([publicRead])];
    // The second picture belongs to somebody else, and the author has no access to it.
    [picture, foreignPicture] = [await upload(author), await upload(vorkan.person())];
    const text = JSON.stringify({ a: block(picture), b: block(foreignPicture) });
    articleId = (await author.post(path, { name: "Plan", isPublic: false, text })).body.result;
    // An array replaces the existing grants, so the author is listed along with the reader.
    await author.patch(`${path}/${articleId}`, grants(["user", author.id, "full"], ["user", reader.id, "view"]));
  });

  it("is visible to readers of the article, unlike a foreign picture in the text", async () => {
    const stranger = vorkan.person([publicRead]);
    expect([await view(picture, reader), await view(picture, stranger)]).toEqual([200, 403]);
    // The author is refused too: writing the URL into a text gives a right to the file neither to
    // them nor to their readers.
    expect([await view(foreignPicture, reader), await view(foreignPicture, author)]).toEqual([403, 403]);
  });

  it("is not included in the general permissions for files", async () => {
    const fileReader = vorkan.person(["files.module.read", publicRead]);
    const { result } = (await fileReader.get("/files?page=1&perPage=25&navigation=home&assignment=file")).body;
    // With the general permission for files this person sees the foreign picture, although it
    // appears in the same text. The author's picture is missing from the list and refused, because
    // it belongs to a private article that they cannot read.
    expect([await view(picture, fileReader), await view(foreignPicture, fileReader), result]).toEqual([403, 200, [foreignPicture]]);
  });

  it("cannot be deleted while the text contains it", async () => {
    expect((await author.send("DELETE", "/files", { ids: [picture] })).status).toBe(403);
    // Moving the picture to the trash is allowed while the article uses it, but deleting it for
    // good is not. The rest checks that emptying the trash keeps to this as well.
    expect((await author.patch(`/files/${picture}/trash`)).status).toBe(200);
    await vorkan.service.jobs.runDue();
    // The trash is emptied after 30 days.
    vorkan.moveClock(32 * 24 * 3600_000);
    await vorkan.service.jobs.runDue();
    expect(vorkan.store.get(file, picture)).toBeTruthy();
  });

  it("remains hidden from others in the trash, also after the article was deleted", async () => {
    // The empty text no longer contains the picture, which makes it an unused file.
    await author.patch(`${path}/${articleId}`, { text: "" });
    // Unused files are moved to the trash after a day.
    vorkan.moveClock(2 * 24 * 3600_000);
    await vorkan.service.jobs.runDue();
    // Both people may manage files, but only the manager has full access to articles. Any
    // difference between them below therefore comes from the article.
    const manager = vorkan.person([fullAccess, "files.module.read", "files.module.write"]);
    const fileManager = vorkan.person(["files.module.read", "files.module.write", publicRead]);
    const listTrash = async (person: SignedIn) => (await person.get("/files?page=1&perPage=25&navigation=trash&search=plan")).body.result;
    // Runs the same checks before and after the deletion. Without the article there is no access
    // left to look up, and the picture must not become public because of that.
    for (const isArticleDeleted of [false, true]) {
      if (isArticleDeleted) expect((await manager.delete(`${path}/${articleId}`)).status).toBe(200);
      expect(await listTrash(fileManager)).not.toContain(picture);
      expect([await view(picture, fileManager), (await fileManager.patch(`/files/${picture}/restore`)).status]).toEqual([403, 403]);
      expect(await listTrash(manager)).toContain(picture);
      // The author keeps access to their own picture, even when the article is gone.
      expect([await view(picture, manager), await view(picture, author)]).toEqual([200, 200]);
    }
    // Now that no text contains the picture, it can be deleted for good, unlike in the test
    // before.
    expect((await manager.send("DELETE", "/files", { ids: [picture] })).status).toBe(200);
  });
});

it("rejects an excessively nested text", async () => {
  const nested = (levels: number) => {
    // Repeats the opening and closing parts around one text. With one level this is
    // {"type":"list","children":[{"text":"x"}]}.
    const value = `${'{"type":"list","children":['.repeat(levels)}{"text":"x"}${"]}".repeat(levels)}`;
    return `{"a":{"type":"Paragraph","value":[${value}]}}`;
  };
  const send = async (levels: number) => (await editor.post(path, { name: "Deep", text: nested(levels) })).status;
  // Ordinary nesting must still be accepted. The deep text has to end in a validation error and
  // not in a failure of the server.
  expect([await send(50), await send(2000)]).toEqual([200, 422]);
});

it("broadcasts changes of an article to current and previous readers", async () => {
  const [reader, stranger] = [vorkan.person([publicRead]), vorkan.person([])];
  // Opens the pages before the first change, since they receive only what is sent while they are
  // connected.
  const pages = [await reader.page("r"), await stranger.page("s"), await editor.page("e")];
  // The expected numbers count from the previous call, as `received` returns only the events that
  // have arrived since then. Leaving out one call would add its events to the next.
  const countEvents = async () => Promise.all(pages.map(async (page) => (await page.received()).length));
  const id = await createArticle("News");
  expect(await countEvents()).toEqual([1, 0, 1]);
  // The header names the page that sends the request, which gets no event about its own change.
  await editor.patch(`${path}/${id}`, { isPublic: false }, { "x-sse-id": "e" });
  // The reader has just lost access and still gets this event, so that their page can drop the
  // article. The following change of the name no longer reaches them.
  expect(await countEvents()).toEqual([1, 0, 0]);
  await editor.patch(`${path}/${id}`, { name: "Secret" }, { "x-sse-id": "e" });
  expect(await countEvents()).toEqual([0, 0, 0]);
  await editor.patch(`${path}/${id}`, { isPublic: true }, { "x-sse-id": "e" });
  await editor.delete(`${path}/${id}`);
  // The reader gets two events, for publishing and for deleting. The editor's page gets one,
  // because the deletion was sent without the header that names it.
  expect(await countEvents()).toEqual([2, 0, 1]);
});

it("changes single grants, and does not restore those that others have removed", async () => {
  const [ann, bo, cy, di] = ["ann", "bo", "cy", "di"].map(() => vorkan.person([]).id) as [string, string, string, string];
  const id = await createArticle("Pay");
  await editor.patch(`${path}/${id}`, grants(["user", ann, "view"], ["user", bo, "view"], ["user", cy, "edit"]));
  const grant = (subject: string, accessType: AccessType) => ({ entityType: "user", id: subject, accessType });
  // Sent as an object, `access` changes single grants and leaves the others alone, unlike an
  // array, which replaces them. Here ann is removed and cy goes from "edit" to "close".
  await editor.patch(`${path}/${id}`, { access: { remove: [ann], change: [grant(cy, "close")] } });
  // A dialog that was opened before still contains the removed grant.
  await editor.patch(`${path}/${id}`, { access: { add: [grant(di, "edit")], change: [grant(ann, "edit"), grant(bo, "full")] } });
  const { data } = (await editor.get(`/knowledge/access?knowledgeId=${id}`)).body;
  const permissions = Object.values<{ userId: string; accessType: string }>(data.knowledgeAccessArticle).map((one) => [
    one.userId,
    one.accessType,
  ]);
  // The change for ann had no effect since her grant was gone, while those for bo and di in the
  // same request were applied.
  expect(Object.fromEntries(permissions)).toEqual({ [bo]: "full", [cy]: "close", [di]: "edit" });
});

it("returns all grants with their subjects", async () => {
  const positionId = vorkan.store.insert(position, { name: "Cook" });
  const cook = vorkan.person([], { positionId });
  const id = await createArticle("Recipes");
  const people = Array.from({ length: 30 }, () => ({ id: vorkan.person([]).id, accessType: "edit" }));
  // 30 people, the cook and the group make 32 valid grants. The users among them are 31, because
  // the group is returned separately.
  const access = [
    { entityType: "user", entities: [...people, { id: cook.id, accessType: "full" }, { id: "gone", accessType: "edit" }] },
    { entityType: "group", entities: [{ id: vorkan.store.insert(group, { name: "Kitchen" }), accessType: "view" }] },
  ];
  expect((await editor.patch(`${path}/${id}`, { access })).status).toBe(200);
  const { body } = await editor.get(`/knowledge/access?knowledgeId=${id}&orderBy=created_at&orderDir=DESC&relations=user,group`);
  // The unknown user "gone" gets no grant.
  expect([body.result.length, body.meta.total, Object.keys(body.data.user).length]).toEqual([32, 32, 31]);
  // A returned user refers to their position by id.
  expect(body.data.user[cook.id].position).toBe(positionId);
});

it("creates, changes and deletes a grant on its own, by the rules of its article", async () => {
  const [article, sales] = [await createArticle("Prices"), vorkan.store.insert(department, { name: "Sales" })];
  // On its own, a grant names its article as `knowledge` and its subject by a field called like
  // its type, here `department`. The responses use the same names, so they can be compared with
  // this object.
  const grant = { knowledge: article, entityType: "department", department: sales, accessType: "view" };
  const reader = vorkan.person([publicRead]);
  expect((await reader.post("/knowledge/access", grant)).status).toBe(403);
  const { data, result } = (await editor.post("/knowledge/access", grant)).body;
  expect(data.knowledgeAccessArticle[result]).toMatchObject(grant);
  const url = `/knowledge/access/${result}`;
  await editor.patch(url, { accessType: "full" });
  expect((await editor.get(url)).body.data.knowledgeAccessArticle[result]).toMatchObject({ ...grant, accessType: "full" });
  const requests = [reader.get(url), reader.patch(url, { accessType: "close" }), reader.delete(url)];
  // The article is public and thus visible to the reader, so the answer is 403 and not 404.
  expect((await Promise.all(requests)).map(({ status }) => status)).toEqual([403, 403, 403]);
  // Deleting returns the grant as it was last, with "full" from the change above.
  expect((await editor.delete(url)).body.data.knowledgeAccessArticle[result].accessType).toBe("full");
  expect((await editor.get(`/knowledge/access?knowledgeId=${article}`)).body.result).toEqual([]);
  // An unknown department is reported for its own field. In a list of grants for an article,
  // unknown subjects are skipped instead.
  expect(errorsOf(await editor.post("/knowledge/access", { ...grant, department: "gone" }))).toMatchObject({ fields: ["department"] });
});

it("rejects invalid grants and overlong texts", async () => {
  const id = await createArticle("Recipes");
  // The shapes are wrong on different levels: no list, an empty entry, an empty subject, an
  // unknown type of subject, and a subject without `accessType`. Each must be reported for the
  // field `access` and not make the server fail.
  for (const wrong of [
    "all",
    [null],
    [{ entityType: "user", entities: [null] }],
    [{ entityType: "company", entities: [] }],
    [{ entityType: "user", entities: [{ id: editor.id }] }],
  ])
    expect(errorsOf(await editor.patch(`${path}/${id}`, { access: wrong }))).toMatchObject({ status: 422, fields: ["access"] });
  expect(errorsOf(await editor.patch(`${path}/${id}`, { text: "x".repeat(65_001) }))).toMatchObject({ status: 422, fields: ["text"] });
});
