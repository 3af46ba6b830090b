/*
 * Tests the requests for files and folders, their lists, permissions, notifications and the jobs
 * that fill and empty the trash. One service is started for all tests, with files inserted
 * directly into its store and folders created by requests. The tests share this data and a clock
 * that only moves forward, so their order matters: the thirty-day test, for example, needs the
 * "handbook" that an earlier test left in the trash.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { file, fileDirectory } from "#common/records/file.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";

let vorkan: Testing;
/**
 * The manager may read and change files, the colleague has all permissions, and the reader may
 * only read. Comparing them separates what a permission allows from what belongs to one user.
 */
let manager: SignedIn;
let colleague: SignedIn;
let reader: SignedIn;
const folders: Record<string, string> = {};

beforeAll(async () => {
  // access tokens must outlast the weeks by which the tests move the clock
  vorkan = await startTesting({ accessMinutes: 100 * 24 * 60 });
  manager = vorkan.person(["files.module.read", "files.module.write"]);
  colleague = vorkan.person(["all"]);
  reader = vorkan.person(["files.module.read"]);

  // A parent must come before its subfolders, because its id is looked up in `folders`. Entries
  // without a parent send undefined and become top-level folders.
  for (const [name, location, parent] of [
    ["Rules", "home"],
    ["Old rules", "home", "Rules"],
    ["Mine", "personal"],
  ] as const) {
    const { body } = await manager.post("/files/directories", { name, location, parentId: parent && folders[parent] });
    folders[name] = body.result;
  }
  insertFile("handbook", { directoryId: folders.Rules! });
  insertFile("logo", { mimetype: "image/png", format: "png", size: 50 });
  insertFile("letter", {});
  insertFile("deep", { directoryId: folders["Old rules"]! });
  insertFile("diary", { location: "personal", directoryId: folders.Mine! });
  insertFile("notes", { location: "personal" });
  // Belongs to the colleague, so the manager's personal list must not contain it.
  insertFile("secret", { location: "personal", createdById: colleague.id });
  insertFile("face", { assignment: "avatar", mimetype: "image/jpeg" });
  insertFile("gone", { trashedAt: "2026-01-01T00:00:00.000Z" });
  insertFile("trashed secret", { trashedAt: "2026-01-01T00:00:00.000Z", createdById: colleague.id, location: "personal" });
  // Saving the colleague's profile below attaches this file to a user, which is why the "users"
  // folder and the filter by module find it.
  const passport = insertFile("passport", { assignment: "file" });
  expect((await colleague.patch("/profile?relations=files", { files: [{ id: passport, name: "passport" }] })).status).toBe(200);
});
afterAll(() => vorkan.close());

type Values = Partial<Parameters<Testing["store"]["insert"]>[1]>;
/**
 * Adds only the record, without an upload or a permission check. The given values override the
 * defaults, so a file belongs to the manager and has size 10 unless a test says otherwise.
 */
const insertFile = (name: string, values: Values) => {
  const defaults = { name, format: "pdf", mimetype: "application/pdf", size: 10, assignment: "direct", createdById: manager.id } as const;
  return vorkan.store.insert(file, { ...defaults, ...values } as never);
};
/** Replaces names of folders, such as "<Rules>", by their ids. */
const withFolderIds = (query: string) => query.replace(/<(.+?)>/, (_, name: string) => folders[name]!);

/**
 * Returns the names in alphabetical order as one string, or the status if the request fails, so
 * that a table row can expect 404 in place of names.
 */
async function listNames(query: string, person = manager) {
  const { status, body } = await person.get(`/files?page=1&perPage=25&orderBy=name&${withFolderIds(query)}`);
  return status === 200 ? body.result.map((id: string) => body.data.file[id].name).join(", ") : status;
}

// A section lists only files outside folders, except for searches and filters by type. `directory` takes precedence over `navigation`.
it.each<[string, string | number]>([
  ["navigation=home", "letter, logo"],
  ["navigation=home&types=application", "deep, handbook, letter"],
  ["navigation=home&search=and", "handbook"],
  ["navigation=home&search=Handbook.pdf", "handbook"],
  ["navigation=home&search=handbook.png", ""],
  ["navigation=home&assignment=avatar,file", "face, passport"],
  ["navigation=home&modules=users", "passport"],
  ["navigation=personal", "notes"],
  ["navigation=personal&search=diary", "diary"],
  ["navigation=trash", "gone"],
  ["directory=<Rules>&navigation=trash", "handbook"],
  ["directory=avatar&navigation=home", "face"],
  ["directory=users", "passport"],
  ["directory=comments", ""],
  ["directory=<Mine>", "diary"],
])("lists by %s: %s", async (query, found) => expect(await listNames(query)).toBe(found));

// The colleague has all permissions, but the manager's folder "Mine" is still not found. The trash
// shows "trashed secret" because the colleague created it; the manager's trash above lists only
// "gone".
it.each([
  ["navigation=personal", "secret"],
  ["directory=<Mine>", 404],
  ["navigation=trash", "gone, trashed secret"],
])("lists no personal files of other users, even with all permissions, by %s: %s", async (query, found) => {
  expect(await listNames(query, colleague)).toBe(found);
});

it("returns the position of a file, and the file at a position", async () => {
  const query = "orderBy=name&navigation=home&types=application";
  // Filtering by type includes files inside folders, so the list has three entries at positions 0,
  // 1 and 2.
  for (const [index, name] of ["deep", "handbook", "letter"].entries()) {
    const { body } = await reader.get(`/files?${query}&index=${index}`);
    expect([body.data.file[body.result].name, body.meta.total]).toEqual([name, 3]);
    const found = (await reader.get(`/files?${query}&ids=${body.result}&withIndex=true`)).body;
    // A request by position returns a single id, but a request for the position returns a list
    // with one id. The total stays 3 in both, as it counts the whole list.
    expect([found.result, found.data.file[body.result].index, found.meta.total]).toEqual([[body.result], index, 3]);
  }
  const [diary] = vorkan.store.find(file, "name = 'diary'");
  // The diary is a personal file and not part of this list, so it has no position and the result
  // is empty.
  expect((await reader.get(`/files?${query}&ids=${diary!.id}&withIndex=true`)).body.result).toEqual([]);
});

it("returns the used storage by type, purpose and user", async () => {
  const { body } = await reader.get("/files/statistics?page=1&perPage=1&groupBy=users");
  // Nine PDF files of size 10 make 90, and the images of 50 and 10 make 60. The colleague created
  // two files, which leaves 150 - 20 = 130 for the manager. The page holds one group, but
  // totalCount counts both users. Adding a file to the setup changes these sums.
  expect(body.data).toMatchObject({
    sizeByType: [
      { type: "application", totalSize: 90 },
      { type: "image", totalSize: 60 },
    ],
    groupedFilesBySize: [{ user: { id: manager.id, first_name: "Olha" }, totalSize: 130 }],
    totalCount: 2,
  });
  const { groupedFilesBySize } = (await reader.get("/files/statistics?groupBy=assignments")).body.data;
  // Sorted by size: the direct files add up to 130, the avatar and the attached file to 10 each.
  expect(groupedFilesBySize.map((row: { assignment: string }) => row.assignment)).toEqual(["direct", "avatar", "file"]);
  expect((await vorkan.person().get("/files/statistics")).status).toBe(403);
});

const pathOf = (name: string) => `/files/directories/${folders[name]}`;

it("lists the folders of a section or folder, and returns the path to a folder", async () => {
  const { body } = await reader.get(pathOf("Old rules"));
  // The path starts at the root and ends with the requested folder itself.
  expect(body.meta.breadcrumbs.map(({ name }: { name: string }) => name)).toEqual(["Rules", "Old rules"]);
  const foldersIn = async (query: string) => {
    const { body } = await manager.get(`/files/directories?orderBy=name&${withFolderIds(query)}`);
    return body.result.map((id: string) => body.data.fileDirectory[id].name);
  };
  expect(await foldersIn("location=home")).toEqual(["Rules"]);
  expect(await foldersIn("location=personal")).toEqual(["Mine"]);
  expect(await foldersIn("location=home&parent=<Rules>")).toEqual(["Old rules"]);
  // System folders are not stored and have no subfolders, so the list is empty and not an error.
  expect(await foldersIn("parent=candidates")).toEqual([]);
});

it("requires permission to change folders, and hides personal ones from others", async () => {
  expect((await reader.post("/files/directories", { name: "New", location: "home" })).status).toBe(403);
  // Personal folders need no write permission for files: the reader was just refused one in
  // "home".
  expect((await reader.post("/files/directories", { name: "New", location: "personal" })).status).toBe(200);
  expect((await reader.patch(pathOf("Rules"), { name: "Mine" })).status).toBe(403);
  // The answer is 404 and not 403, so it does not reveal that the folder exists.
  for (const send of [colleague.get, colleague.patch, colleague.delete]) expect((await send(pathOf("Mine"))).status).toBe(404);
  expect((await colleague.post("/files/directories", { name: "In", parentId: folders.Mine })).status).toBe(404);
  // A new folder belongs to the section of the folder around it, whatever the request says.
  const inner = (await manager.post("/files/directories", { name: "Inner", location: "home", parentId: folders.Mine })).body;
  // The request asked for "home", but readBody takes the location of the parent, which is
  // personal.
  expect(inner.data.fileDirectory[inner.result].location).toBe("personal");
});

it("notifies users who can see a folder of its changes", async () => {
  const pages = await Promise.all([manager.page("k"), colleague.page("c"), reader.page("r"), vorkan.person().page("s")]);
  // Counts the list updates of each page, in the order of `pages`. The colleague is expected to
  // have 3 and then 0, so each call must see only the messages since the previous one.
  const countUpdates = () =>
    Promise.all(pages.map(async (page) => (await page.received()).filter(({ name }) => name === "files:list.update").length));
  // Creating, renaming and deleting a folder sends one update each, which makes 3. The last person
  // has no permissions and gets none, and personal folders concern only their owner.
  for (const [location, expected] of [
    ["home", [3, 3, 3, 0]],
    ["personal", [3, 0, 0, 0]],
  ] as const) {
    const { body } = await manager.post("/files/directories", { name: "Short", location });
    await manager.patch(`/files/directories/${body.result}`, { name: "Shorter" });
    await manager.delete(`/files/directories/${body.result}`);
    expect(await countUpdates()).toEqual(expected);
  }
});

it("moves the files of a deleted folder to the trash, and restores a file to its folder if that still exists", async () => {
  const [handbook, deep] = ["handbook", "deep"].map((name) => vorkan.store.find(file, "name = ?", name)[0]!.id);
  const { body } = await manager.patch(`/files/${handbook}/trash`);
  expect(body.data.file[body.result].name).toBe("handbook");
  expect(await listNames("directory=<Rules>")).toBe("");
  await manager.patch(`/files/${handbook}/restore`);
  expect(await listNames("directory=<Rules>")).toBe("handbook");

  expect((await manager.delete(`/files/directories/${folders.Rules}`)).status).toBe(200);
  // Deleting "Rules" also deletes "Old rules" inside it. Only "home" is checked, because earlier
  // tests leave personal folders behind.
  expect(vorkan.store.find(fileDirectory, "location = 'home'")).toEqual([]);
  expect(await listNames("navigation=trash")).toBe("deep, gone, handbook");
  await manager.patch(`/files/${deep}/restore`);
  // The folder of "deep" is gone, so the file comes back outside folders. This list would leave it
  // out if it still had a directoryId.
  expect(await listNames("navigation=home")).toBe("deep, letter, logo");
});

it("moves unattached uploads to the trash after a day, and restores them if the form is saved later", async () => {
  // This person may edit their own profile files but has no permission for the files module, so
  // the lists show only their own uploads.
  const person = vorkan.person(["profile.information.files.read", "profile.information.files.write"]);
  const upload = (name: string) => insertFile(name, { assignment: "file", createdById: person.id });
  const [abandoned, savedLate] = [upload("given up"), upload("saved late")];
  // Jobs run only when asked to, so moving the clock alone trashes nothing.
  const runAfter = async (days: number) => {
    vorkan.moveClock(days * 24 * 3600_000);
    await vorkan.service.jobs.runDue();
  };
  await runAfter(0);
  expect(await listNames("navigation=trash", person)).toBe("");
  await runAfter(1);
  expect(await listNames("navigation=trash", person)).toBe("given up, saved late");
  expect(await listNames("navigation=trash&search=given")).toBe("given up");

  // Saving the profile with a file that is already in the trash must still attach it.
  expect((await person.patch("/profile?relations=files", { files: [savedLate] })).body.data.user[person.id].files).toEqual([savedLate]);
  await person.patch(`/files/${abandoned}/restore`);
  expect(await listNames("navigation=personal", person)).toBe("given up");
  await runAfter(2);
  // Two more days pass, and the upload restored by hand is not trashed a second time.
  expect(await listNames("navigation=trash", person)).toBe("");
});

it("empties the trash after thirty days, also of files that were removed from their last record", async () => {
  const findFile = (name: string) => vorkan.store.find(file, "name = ?", name)[0];
  // Removes the passport from the only record that contains it. From here on it counts as
  // unattached.
  await colleague.patch("/profile", { files: [] });
  const passDays = (count: number) => vorkan.moveClock(count * 24 * 3600_000);
  await vorkan.service.jobs.runDue();
  passDays(1);
  await vorkan.service.jobs.runDue();
  expect(findFile("gone")).toBeUndefined();
  // The passport has only now reached the trash, and the handbook has been there for about four
  // days, so both are still stored.
  expect(findFile("passport")!.trashedAt).toBeTruthy();
  expect(findFile("handbook")).toBeTruthy();
  // After 31 more days both have been in the trash for over thirty days. The letter was never
  // trashed and has to remain.
  passDays(31);
  await vorkan.service.jobs.runDue();
  expect([findFile("passport"), findFile("handbook")]).toEqual([undefined, undefined]);
  expect(findFile("letter")).toBeTruthy();
});

it("updates the open profile of a user when one of their files is trashed, restored or deleted", async () => {
  const diploma = insertFile("diploma", { assignment: "file" });
  expect((await colleague.patch("/profile", { files: { add: [diploma] } })).status).toBe(200);
  // Opened after the diploma is attached, so the update from that request cannot be mistaken for
  // one of those below.
  const page = await colleague.page("profile");
  // Functions delay the requests, so each is sent and its message checked before the next begins.
  // The order matters too, as the deletion comes last.
  for (const act of [
    () => colleague.patch(`/files/${diploma}/trash`),
    () => colleague.patch(`/files/${diploma}/restore`),
    () => colleague.send("DELETE", "/files", { ids: [diploma] }),
  ]) {
    expect((await act()).status).toBe(200);
    expect(await page.received()).toContainEqual({ name: "users:common.update", payload: { data: { id: colleague.id } } });
  }
});
