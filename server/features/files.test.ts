/*
 * Tests how files are uploaded, viewed, downloaded, attached to records and deleted, through HTTP
 * requests to a service with a temporary data folder. All tests share this service, its store, its
 * clock and `author`, so the number of stored files is usually compared with a count taken earlier
 * in the same test. Tests that change a size or storage limit set it back, but clock moves stay in
 * effect for the tests after them. An additional resource, cars, refers to files by a single link,
 * a list, owned rows and nested rows. `uploadFile` and `viewFile` send the usual requests, and
 * direct writes to the store create states that requests would not permit.
 */
import { existsSync, mkdtempSync, readdirSync, rmSync } from "node:fs";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { Readable } from "node:stream";
import { crc32 } from "node:zlib";
import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import sharp from "sharp";
import { declareRecord, link, links, owned, ownedOne, text } from "#common/record.ts";
import { file } from "#common/records/file.ts";
import { resource } from "../engine/resource.ts";
import { key, startTesting, type SignedIn, type Testing } from "../testing.ts";

/** Record with a picture and documents. */
const car = declareRecord(
  "car",
  { name: text({ required: true }), photo: link("file") },
  { papers: links("file"), repairs: owned("carRepair", "carId"), radio: ownedOne("carRadio", "carId") },
);
const carRepair = declareRecord("carRepair", { carId: link("car", { required: true }), bill: link("file") });
/**
 * Together with `carDeck` this nests rows two levels deep, so a file can be at `radio.deck.tape`
 * of a car.
 */
const carRadio = declareRecord("carRadio", { carId: link("car", { required: true }) }, { deck: ownedOne("carDeck", "radioId") });
const carDeck = declareRecord("carDeck", { radioId: link("carRadio", { required: true }), tape: link("file") });
/**
 * `papers` and `repairs` have a read permission of their own, while `photo` needs only
 * `cars.read`. The permission tests below depend on this difference.
 */
const cars = resource({
  path: "/cars",
  record: car,
  permissions: { read: key("cars.read"), write: key("cars.write") },
  properties: { papers: { read: key("cars.papers") }, repairs: { read: key("cars.papers") } },
  rows: [{ record: carRepair }, { record: carRadio }, { record: carDeck }],
  orderBy: ["name"],
});

let vorkan: Testing;
let author: SignedIn;
let folder: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  // The limit of 2000 bytes lets small buffers exceed it. Tests that need larger files raise it
  // and then set it back to 2000.
  vorkan = await startTesting({ data: folder, maxFileSize: 2000 }, [cars]);
  author = vorkan.person();
});
// The service is closed first, because it works with files in the folder that is removed next.
afterAll(async () => {
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

/**
 * Returns a sharp pipeline, not bytes, so that callers can choose the format and add metadata.
 */
const picture = (width: number, height: number) => sharp({ create: { width, height, channels: 3, background: "teal" } });
const png = Buffer.from(await picture(2, 2).png().toBuffer());
/**
 * Searches all levels below `files`, so scaled copies count as well as originals. Other contents
 * of the data folder, such as the file "reserve", do not count.
 */
const storedFiles = () => readdirSync(join(folder, "files"), { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());

type UploadOptions = { name?: string; type?: string; query?: string; person?: { headers: Record<string, string> } };

/**
 * Without options, the author uploads a picture. The default name has two dots, so tests also see
 * that only the last part is taken as the format.
 */
async function uploadFile(
  content: BlobPart,
  { name = "Лінія 1.fake.png", type = "image/png", query = "mimeType=image", person = author }: UploadOptions = {},
) {
  // `fetch` derives the multipart content type and its boundary from the form.
  const body = new FormData();
  body.append("files", new Blob([content], { type }), name);
  const response = await fetch(`${vorkan.url}/api/files/?${query}`, { method: "POST", headers: person.headers, body });
  return { status: response.status, body: await response.json() };
}

function viewFile(id: string, person?: SignedIn, headers = {}, query = "") {
  // Each call with a person starts a new session and uses its token for viewing. Without a person,
  // the token is an invalid text, for which the service must respond with 401.
  const token = person ? vorkan.service.sessions.start(vorkan.store, person.id, false).view : "guessed";
  return fetch(`${vorkan.url}/api/files/view/${id}?token=${token}&client=${vorkan.tenant.name}${query}`, { headers });
}

it("stores a file once, also when it is sent again after a restart", async () => {
  const person = { headers: { ...author.headers, "idempotency-key": "lost" } };
  const { body } = await uploadFile(png, { person });
  // Counted after the first upload, so the equal count below means that the repeated request added
  // nothing.
  const before = storedFiles().length;
  // A restart clears the cached responses. They are stored by URL, so another URL has the same effect.
  expect((await uploadFile(png, { person, query: "mimeType=image&again" })).body).toEqual(body);
  expect(storedFiles()).toHaveLength(before);
});

it("stores a picture and serves it by a URL that contains a token", async () => {
  const { status, body } = await uploadFile(png);
  const [id] = body.result;
  expect([status, body.data.file[id]]).toMatchObject([
    200,
    { name: "Лінія 1.fake", format: "png", mimetype: "image/png", size: png.length, createdBy: author.id },
  ]);

  const response = await viewFile(id, author);
  expect([response.status, response.headers.get("content-type")]).toEqual([200, "image/png"]);
  expect(Buffer.from(await response.arrayBuffer())).toEqual(png);
  // Sending the received etag back confirms that the browser's copy is current, so the response is
  // 304 without content.
  expect((await viewFile(id, author, { "if-none-match": response.headers.get("etag") })).status).toBe(304);
  expect((await viewFile(id)).status).toBe(401);
  // The encoded slashes keep this in one segment of the URL, so it arrives as an id instead of
  // being resolved as a path by `fetch`.
  expect((await viewFile("..%2F..%2Fregister.db", author)).status).toBe(404);
});

// Not every text after the last dot is a format: "7z" is one, but "03" and "П" remain part of the
// name. The format is stored in lower case, so "PDF" becomes "pdf".
it.each([
  ["Відпустка Коваль О.П", "Відпустка Коваль О.П", ""],
  ["Акт 15.03", "Акт 15.03", ""],
  ['Договір "Мрія".PDF', 'Договір "Мрія"', "pdf"],
  ["copy.tar.7z", "copy.tar", "7z"],
])("separates name and format of %j", async (sent, name, format) => {
  const { body } = await uploadFile("text", { name: sent, type: "", query: "assignment=file" });
  expect(body.data.file[body.result[0]]).toMatchObject({ name, format });
});

// Each of these is sent as "image/png" with a name ending in ".png", so the result depends on the
// content and its size. The last two exceed the limit of 2000 bytes, by a little and by a hundred
// times.
it.each([
  ["an SVG, which can contain a script", "<svg onload='alert(1)'/>", 422],
  ["a web page named like a picture", "<html>", 422],
  ["an empty file", "", 422],
  ["a file over the size limit", Buffer.concat([png, Buffer.alloc(3000)]), 413],
  ["a file far over the size limit", Buffer.concat([png, Buffer.alloc(200_000)]), 413],
])("rejects %s and stores nothing of it", async (_, content, status) => {
  const before = storedFiles().length;
  const response = await uploadFile(content);
  expect([response.status, typeof response.body.message]).toEqual([status, "string"]);
  expect(storedFiles()).toHaveLength(before);
});

it("reports a full disk before anything is written", async () => {
  // This spy only counts calls and still runs the real method. No calls mean that the upload was
  // refused before a path for it was chosen.
  const newUploadPath = vi.spyOn(vorkan.service.fileStorage, "newUploadPath");
  vi.spyOn(vorkan.service.fileStorage, "hasSpaceFor").mockReturnValueOnce(false);
  expect([(await uploadFile(png)).status, newUploadPath.mock.calls.length]).toEqual([507, 0]);
  newUploadPath.mockRestore();
});

it("rejects a picture with too many pixels, also as a document", async () => {
  // A copy, because the next lines overwrite bytes and other tests use `png`.
  const large = Buffer.from(png);
  // Width, height and checksum in the PNG's header.
  large.writeUInt32BE(10_000, 16);
  // 10,000 × 5001 is 50,010,000 pixels, just above the limit of 50 million, although the file
  // itself remains tiny.
  large.writeUInt32BE(5001, 20);
  // A PNG checksum covers the type and the data of its chunk, here bytes 12 to 28. With the old
  // checksum, the picture could be rejected as damaged instead of too large.
  large.writeUInt32BE(crc32(large.subarray(12, 29)), 29);
  const { status, body } = await uploadFile(large, { query: "assignment=file" });
  expect([status, body.fields.files[0]]).toEqual([422, expect.stringContaining("50 million")]);
});

it("enforces the company's storage limit, also for simultaneous uploads", async () => {
  const { settings } = vorkan.service;
  const { maxStorage } = settings;
  const before = storedFiles().length;
  // Leaves room for one and a half pictures, so one of two uploads fits and the other does not.
  // `total` returns 0 for an empty table, where `sum` would return null.
  settings.maxStorage = vorkan.store.first<{ size: number }>("SELECT total(size) AS size FROM file")!.size + png.length * 1.5;
  const responses = await Promise.all([uploadFile(png), uploadFile(png)]);
  // Restored before the expectations, so that a failure here does not affect later tests.
  settings.maxStorage = maxStorage;
  // Either of the two uploads can be the one that succeeds, so the statuses are sorted.
  expect(responses.map(({ status }) => status).toSorted()).toEqual([200, 422]);
  expect(responses.find(({ status }) => status === 422)!.body.message).toContain("no room left");
  expect(storedFiles()).toHaveLength(before + 1);
});

it("can delete files on a full disk, and rejects new ones", async () => {
  const { body } = await uploadFile(png);
  const before = storedFiles().length;
  const logError = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  // Bound before the spy replaces the method. Calling `vorkan.store.run` inside the mock would
  // call the mock again.
  const run = vorkan.store.run.bind(vorkan.store);
  // The service deletes the file "reserve" to make space for deletions.
  const runOnFullDisk = vi.spyOn(vorkan.store, "run").mockImplementation((...args) => {
    // Statements fail as long as the reserve exists, which imitates a disk that has space again
    // once the reserve is deleted. The code 13 is SQLite's own for a full database.
    if (existsSync(join(folder, "reserve"))) throw Object.assign(new Error("database or disk is full"), { errcode: 13 });
    return run(...args);
  });
  // The upload is sent while the reserve still exists. If the deletion came first, the reserve
  // would be gone and the upload would not fail.
  const rejected = await uploadFile(png);
  const removed = await author.send("DELETE", "/files", { ids: body.result });
  runOnFullDisk.mockRestore();
  logError.mockRestore();
  expect([rejected.status, rejected.body.message, removed.status]).toEqual([507, expect.stringContaining("disk"), 200]);
  // One less than before: the deletion removed its file, and the rejected upload left nothing
  // behind.
  expect(storedFiles()).toHaveLength(before - 1);
});

it("rejects uploads without a session, files on other routes, and invalid forms", async () => {
  expect((await uploadFile(png, { person: vorkan.visitor })).status).toBe(401);
  const form = { "content-type": "multipart/form-data; boundary=x" };
  // The three requests fail for different reasons: a route that takes no files, a form without any
  // part, and a content type without a boundary.
  expect((await author.post("/positions", "--x--", form)).status).toBe(422);
  expect((await author.post("/files", "--x--", form)).status).toBe(422);
  expect((await author.post("/files", "x", { "content-type": "multipart/form-data" })).status).toBe(422);
});

it("deletes a file whose upload is interrupted", async () => {
  const before = storedFiles().length;
  const head = '--x\r\nContent-Disposition: form-data; name="files"; filename="a.png"\r\n\r\n';
  // Announces 1900 bytes, which is within the size limit but more than is written below. The
  // service therefore keeps waiting for the rest until the connection breaks.
  const sending = request(`${vorkan.url}/api/files`, {
    method: "POST",
    headers: { ...author.headers, "content-type": "multipart/form-data; boundary=x", "content-length": "1900" },
  });
  // Destroying the request can emit an error, and without a listener this would end the test with
  // an uncaught exception.
  sending.on("error", () => {});
  sending.write(head + png.toString("latin1"));
  // Waits until the partial file is on the disk. Otherwise the connection could break before there
  // is anything to delete, and the test would prove nothing.
  await expect.poll(() => storedFiles().length).toBe(before + 1);
  sending.destroy();
  await expect.poll(() => storedFiles().length).toBe(before);
});

// Attachments keep the type that was sent, even if the content does not match it: "cheat.png" is
// accepted as a picture, but has no width. A type with a character outside ASCII is replaced by
// "application/octet-stream".
it.each<[string, string, Buffer | string, object]>([
  ["page.html", "text/html", "<script>", { name: "page", format: "html", mimetype: "text/html" }],
  ["<b>.PDF", "application/pdf", "%PDF", { name: "<b>", format: "pdf", mimetype: "application/pdf" }],
  ["README", "a\u00a0b", "x", { name: "README", format: "", mimetype: "application/octet-stream" }],
  ["cheat.png", "image/png", "no picture", { mimetype: "image/png", width: null }],
])("accepts any attachment: %s", async (name, type, content, expected) => {
  // The query also names a type that none of these files has, which must not lead to a rejection
  // of attachments.
  const { body } = await uploadFile(content as string, { name, type, query: "assignment=file&mimeType=text/plain" });
  const [id] = body.result;
  expect(body.data.file[id]).toMatchObject({ originalName: name, ...expected });
  const response = await viewFile(id, author);
  expect(await response.text()).toBe(content);
  // Uploaded content must not run scripts on the service's origin. PDFs run none, and cannot be displayed in a sandbox.
  const isSandboxed = response.headers.get("content-security-policy")?.includes("sandbox") ?? false;
  expect(isSandboxed).toBe(type !== "application/pdf");
  // The pattern permits only word characters, dots and percent signs, so the angle brackets of
  // "<b>.PDF" have to arrive encoded.
  expect(response.headers.get("content-disposition")).toMatch(/^inline; filename\*=UTF-8''[\w.%]+$/);
});

it("streams a large file without buffering it in memory", async () => {
  const megabyte = 2 ** 20;
  vorkan.service.settings.maxFileSize = 50 * megabyte;
  // The same 64 KB are sent again and again, so the sender itself adds almost nothing to the
  // measured memory.
  const chunk = Buffer.alloc(2 ** 16, "x");
  const boundary = "piece";
  const head = `--${boundary}\r\nContent-Disposition: form-data; name="files"; filename="large.bin"\r\n\r\n`;
  // The service runs in the same process as the test, so buffers that it holds are part of this
  // number. Only the growth from here on counts.
  const { arrayBuffers } = process.memoryUsage();
  let maxMemory = 0;
  const status = await new Promise<number | undefined>((resolve, reject) => {
    const sending = request(
      `${vorkan.url}/api/files/`,
      { method: "POST", headers: { ...author.headers, "Content-Type": `multipart/form-data; boundary=${boundary}` } },
      (response) => resolve(response.resume().statusCode),
    ).on("error", reject);
    sending.write(head);
    // The generator is read only as fast as the request accepts data. Memory is therefore measured
    // during the whole transfer, before each of the 784 chunks that make up 49 MB.
    Readable.from(
      (function* () {
        for (let sent = 0; sent < 49 * megabyte; sent += chunk.length) {
          maxMemory = Math.max(maxMemory, process.memoryUsage().arrayBuffers - arrayBuffers);
          yield chunk;
        }
        yield `\r\n--${boundary}--\r\n`;
      })(),
      { objectMode: true },
    ).pipe(sending);
  });
  vorkan.service.settings.maxFileSize = 2000;
  expect(status).toBe(200);
  // A service that collected the upload in memory would reach about 49 MB, far above this limit,
  // which leaves room for buffers that are not yet released.
  expect(maxMemory).toBeLessThan(15 * megabyte);
});

it("sends a scaled copy that covers the requested size, upright and never enlarged", async () => {
  // The orientation turns the photo upright, to 400 by 800 pixels.
  const photo = await picture(800, 400).withMetadata({ orientation: 6 }).jpeg({ quality: 1 }).toBuffer();
  vorkan.service.settings.maxFileSize = 10_000;
  const { body } = await uploadFile(Buffer.from(photo), { name: "me.jpg" });
  vorkan.service.settings.maxFileSize = 2000;
  const [id] = body.result;
  expect(body.data.file[id]).toMatchObject({ width: 400, height: 800, format: "jpg" });
  // Returns the size of the sent pixels without orientation. The headers must instead give the
  // upright size, so they are compared with `autoOrient`.
  const sizeOf = async (query: string) => {
    const response = await viewFile(id, author, {}, query);
    const { width, height, autoOrient } = await sharp(await response.arrayBuffer()).metadata();
    expect([autoOrient.width, autoOrient.height].join()).toBe(
      [response.headers.get("x-image-width"), response.headers.get("x-image-height")].join(),
    );
    return [width, height];
  };
  // Copies have fixed widths, such as 128 and 256.
  expect(await sizeOf("&width=100&height=100")).toEqual([128, 256]);
  // A height of 500 needs a width of 250 for this photo, and the next fixed width is 256, which
  // results in 256 by 512.
  expect(await sizeOf("&height=500")).toEqual([256, 512]);
  // The original is sent as it is, because browsers turn it upright.
  expect(await sizeOf("&width=900&height=900")).toEqual([800, 400]);

  // Copies are kept as long as the file exists, and deleted with it.
  await vorkan.service.fileStorage.clean(vorkan.tenant, new Set([id]), new Date(Date.now() + 1000));
  // The copies of a file are in a folder named by its id, so the end of the parent path identifies
  // them.
  const copies = () => storedFiles().filter(({ parentPath }) => parentPath.endsWith(id)).length;
  // The copies with widths 128 and 256 are left. The third request was answered with the original
  // and created none.
  expect(copies()).toBe(2);
  await author.send("DELETE", "/files", { ids: [id] });
  expect(copies()).toBe(0);
});

// The content has ten bytes, so the last position is 9. An end beyond it is cut, as 8-99 becomes
// 8-9, while a start beyond it is an error. Several ranges at once are answered with the whole
// file.
it.each([
  ["bytes=2-3", 206, "23", "bytes 2-3/10"],
  ["bytes=7-", 206, "789", "bytes 7-9/10"],
  ["bytes=-2", 206, "89", "bytes 8-9/10"],
  ["bytes=8-99", 206, "89", "bytes 8-9/10"],
  ["bytes=10-", 416, "", "bytes */10"],
  ["bytes=0-1,4-5", 200, "0123456789", null],
])("responds to a range request for %s", async (range, status, content, contentRange) => {
  const { body } = await uploadFile("0123456789", { name: "a.mp3", type: "audio/mpeg", query: "" });
  const response = await viewFile(body.result[0], author, { range });
  expect([response.status, await response.text(), response.headers.get("content-range")]).toEqual([status, content, contentRange]);
});

describe("permissions for a file", () => {
  // These are functions, because the table is read before `beforeAll` has started the service.
  // Apart from the author, each test gets a new person.
  const people = {
    author: () => author,
    stranger: () => vorkan.person(),
    reader: () => vorkan.person(["files.module.read"]),
    writer: () => vorkan.person(["files.module.write"]),
    owner: () => vorkan.person(["owner"]),
    "reader of cars": () => vorkan.person(["cars.read"]),
    "reader of cars and their papers": () => vorkan.person(["cars.read", "cars.papers"]),
    "editor of cars": () => vorkan.person(["cars.read", "cars.write"]),
  };
  // `papers` and `photo` tell how the test attaches the file to a car. The other properties are
  // written to the file's record.
  const fileKinds = {
    "an unattached upload": { assignment: "file" },
    "an avatar": { assignment: "avatar" },
    "a file of the company": { assignment: "direct" },
    "a personal file": { assignment: "direct", location: "personal" },
    "a paper of a car": { assignment: "file", papers: true },
    "a photo of a car": { assignment: "file", photo: true },
    "a file of the company that is attached to a car": { assignment: "direct", papers: true },
  } as const;

  // Once a file is attached to a car, the permissions for the car decide, and even its author gets
  // 403. Seeing and deleting are independent: an editor without `cars.papers` can delete a paper
  // but not see it. A file of the company stays under the rules of the file manager when it is
  // attached. Personal files of others are reported as 404, also to the owner, so that the
  // response does not reveal them.
  it.each<[keyof typeof fileKinds, keyof typeof people, number, number]>([
    ["an unattached upload", "author", 200, 200],
    ["an unattached upload", "stranger", 403, 403],
    ["an unattached upload", "reader", 200, 403],
    ["an unattached upload", "owner", 200, 200],
    ["an avatar", "stranger", 200, 403],
    ["an avatar", "writer", 200, 200],
    ["a file of the company", "stranger", 403, 403],
    ["a file of the company", "writer", 403, 200],
    ["a personal file", "author", 200, 200],
    ["a personal file", "reader", 404, 404],
    ["a personal file", "owner", 404, 404],
    ["a paper of a car", "author", 403, 403],
    ["a paper of a car", "stranger", 403, 403],
    ["a paper of a car", "reader of cars", 403, 403],
    ["a paper of a car", "reader of cars and their papers", 200, 403],
    ["a paper of a car", "editor of cars", 403, 200],
    ["a photo of a car", "reader of cars", 200, 403],
    ["a photo of a car", "editor of cars", 200, 200],
    ["a file of the company that is attached to a car", "editor of cars", 403, 403],
  ])("%s, %s: %i to see, %i to delete", async (fileKind, name, readStatus, deletionStatus) => {
    const person = people[name]();
    const { papers, photo, ...values }: Record<string, unknown> = fileKinds[fileKind];
    const { body } = await uploadFile(png);
    const [id] = body.result;
    // Written directly to the store, so that the upload's own checks for these locations do not
    // interfere.
    vorkan.store.update(file, id, values);
    if (papers || photo) {
      // Another person with all permissions attaches the file, because the tested person may not
      // be permitted to do so.
      const admin = vorkan.person(["all"]);
      expect((await admin.post("/cars", { name: "Van", papers: papers ? [id] : [], photo: photo ? id : null })).status).toBe(200);
    }
    // Viewing comes first, because after a successful deletion the file could not be found.
    expect((await viewFile(id, person)).status).toBe(readStatus);
    expect((await person.send("DELETE", "/files", { ids: [id] })).status).toBe(deletionStatus);
  });
});

it("accepts a download token once, and only for its file", async () => {
  const [{ body }, other] = [await uploadFile("x", { name: "Звіт (1).csv", query: "" }), await uploadFile(png)];
  const [id] = body.result;
  const requestToken = async (person = author) => person.post(`/files/download/${id}`);
  const download = (token: string, file = id) => fetch(`${vorkan.url}/api/files/download/${file}?token=${token}&client=vorkan`);
  expect((await requestToken(vorkan.person())).status).toBe(403);
  const token = (await requestToken()).body.data;
  const response = await download(token);
  expect([response.status, await response.text()]).toEqual([200, "x"]);
  // The name is joined with its format again, and the space and parentheses are encoded along with
  // the Cyrillic letters.
  expect(response.headers.get("content-disposition")).toBe("attachment; filename*=UTF-8''%D0%97%D0%B2%D1%96%D1%82%20%281%29.csv");
  expect((await download(token)).status).toBe(401);
  // Needs a new token, because the previous one is used up and would be refused for any file.
  expect((await download((await requestToken()).body.data, other.body.result[0])).status).toBe(401);
  // the token does not preserve the permissions that its user had
  const reader = vorkan.person(["files.module.read"]);
  const formerToken = (await requestToken(reader)).body.data;
  // Takes the permission away between request and download. The response is 403 and not 401: the
  // token is still accepted, but access is checked again.
  vorkan.store.run("UPDATE role SET permissions = '[]' WHERE id = (SELECT roleId FROM user WHERE id = ?)", reader.id);
  expect((await download(formerToken)).status).toBe(403);
  const expiredToken = (await requestToken()).body.data;
  // After 61 seconds without use, the token must no longer work.
  vorkan.moveClock(61_000);
  expect((await download(expiredToken)).status).toBe(401);
});

describe("an upload", () => {
  // Each call creates another person, so a folder made with a second call belongs to a stranger.
  const fileManager = () => vorkan.person(["files.module.read", "files.module.write"]);
  const createFolder = async (person: SignedIn, location: string) =>
    (await person.post("/files/directories", { name: "Folder", location })).body.result as string;

  it("inherits the location of its folder, whatever else the request contains", async () => {
    const person = fileManager();
    const directoryId = await createFolder(person, "personal");
    const { body } = await uploadFile(png, { person, query: `assignment=direct&location=home&directoryId=${directoryId}` });
    // The query asked for "home", but the personal folder decides.
    expect(vorkan.store.get(file, body.result[0])).toMatchObject({ location: "personal", directoryId, assignment: "direct" });
  });

  // Persons and queries are functions, because they need the running service. Some queries first
  // create the folder or car that the upload refers to.
  it.each([
    ["into the file manager without permission", () => vorkan.person(), async () => "assignment=direct", 403],
    [
      "into a foreign personal folder",
      fileManager,
      async () => `assignment=direct&directoryId=${await createFolder(fileManager(), "personal")}`,
      404,
    ],
    [
      "into a folder of the company for a reader",
      () => vorkan.person(["files.module.read"]),
      async () => `directoryId=${await createFolder(fileManager(), "home")}`,
      403,
    ],
    ["for a record that does not exist", fileManager, async () => "entityType=cars&entityId=nowhere", 404],
    [
      "for a record that the sender cannot read",
      fileManager,
      async () => {
        const { body } = await vorkan.person(["all"]).post("/cars", { name: "Van" });
        return `entityType=cars&entityId=${body.result}`;
      },
      403,
    ],
  ])("is refused %s", async (_, person, query, status) => {
    const before = storedFiles().length;
    expect((await uploadFile(png, { person: person(), query: await query() })).status).toBe(status);
    expect(storedFiles()).toHaveLength(before);
  });
});

it("broadcasts new, trashed and restored files to their readers", async () => {
  const [reader, stranger] = [vorkan.person(["files.module.read"]), vorkan.person()];
  const pages = [await reader.page("r"), await stranger.page("s"), await author.page("a")];
  // Counts the events for the reader, the stranger and the author, in this order. The expected
  // counts do not grow with further actions, so each call sees only the events since the last one.
  const countEvents = async () => Promise.all(pages.map(async (page) => (await page.received()).length));
  // Names the author's own page as the source of the change. That page must get no event for it,
  // although the author can read the file.
  const headers = { ...author.headers, "x-sse-id": "a" };
  const { body } = await uploadFile(png, { person: { headers } });
  expect(await countEvents()).toEqual([1, 0, 0]);
  for (const action of ["trash", "restore"]) {
    await author.patch(`/files/${body.result[0]}/${action}`, {}, { "x-sse-id": "a" });
    expect(await countEvents()).toEqual([1, 0, 0]);
  }
});

it("deletes all requested files or none", async () => {
  const ids: string[] = [];
  for (let count = 0; count < 2; count++) ids.push((await uploadFile(png)).body.result[0]);
  const before = storedFiles().length;
  // One id exists and the other does not. The existing file must remain, which the count below
  // confirms.
  expect((await author.send("DELETE", "/files", { ids: [ids[0], "gone"] })).status).toBe(404);
  expect((await author.send("DELETE", "/files", { ids: [5] })).status).toBe(422);
  expect(storedFiles()).toHaveLength(before);
  const { body } = await author.send("DELETE", "/files", { ids });
  expect(body.data.file[body.result].id).toBe(ids[0]);
  expect(storedFiles()).toHaveLength(before - 2);
  expect((await viewFile(ids[0]!, author)).status).toBe(404);
});

describe("a record with files", () => {
  const upload = async (person: SignedIn) => (await uploadFile(png, { person })).body.result[0] as string;
  let editor: SignedIn;
  // Runs after the outer `beforeAll`, which starts the service that this needs.
  beforeAll(() => void (editor = vorkan.person(["cars.read", "cars.papers", "cars.write"])));

  it("replaces its list of files, and renames them", async () => {
    const [one, two] = [await upload(editor), await upload(editor)];
    // An entry with a name renames the file, and an entry with only an id leaves the name as it
    // is.
    const papers = [{ id: one, name: "Insurance", assignment: "file" }, { id: two }];
    const created = await editor.post("/cars?relations=papers", { name: "Van", papers });
    const id = created.body.result;
    expect(created.body.data.car[id].papers).toEqual([one, two]);
    expect(created.body.data.file[one]).toMatchObject({ name: "Insurance", format: "png" });
    // A sent list replaces the stored one, so `one` is detached. An empty name is a valid new
    // name, not a missing one.
    const { body } = await editor.patch(`/cars/${id}?relations=papers`, { papers: [{ id: two, name: "" }] });
    expect([body.data.car[id].papers, body.data.file[two].name]).toEqual([[two], ""]);
    // Detaching does not delete the file, and its uploader can still see it.
    expect((await viewFile(one, editor)).status).toBe(200);
  });

  it("renames files that it shares with other records only for itself", async () => {
    const papers = [{ id: await upload(editor), name: "Insurance" }];
    const createCar = async () => (await editor.post("/cars", { name: "Van", papers })).body.result as string;
    const namesOf = async (id: string) => {
      const { data } = (await editor.get(`/cars/${id}?relations=papers`)).body;
      return data.car[id].papers.map((paper: string) => data.file[paper].name);
    };
    const original = await createCar();
    const copy = await createCar();
    // The id is read from the store, because the second car can refer to its paper by another id
    // than the one that was sent.
    const [ownPaper] = vorkan.store.getLinks(car, copy, "papers");
    await editor.patch(`/cars/${copy}`, { papers: [{ id: ownPaper, name: "Tax" }] });
    expect([await namesOf(original), await namesOf(copy)]).toEqual([["Insurance"], ["Tax"]]);
    expect(await viewFile(ownPaper!, editor)).toMatchObject({ status: 200 });

    // Records of earlier versions still refer to the same file.
    vorkan.store.setLinks(car, copy, "papers", [papers[0]!.id]);
    // Now both cars refer to one id. Renaming it through the copy must still leave "Insurance" in
    // the original.
    await editor.patch(`/cars/${copy}`, { papers: [{ id: papers[0]!.id, name: "Lease" }] });
    expect([await namesOf(original), await namesOf(copy)]).toEqual([["Insurance"], ["Lease"]]);
  });

  it("adds and removes single files, without affecting other changes and trashed files", async () => {
    const [one, two, three, trashed] = [await upload(editor), await upload(editor), await upload(editor), await upload(editor)];
    const { result: id } = (await editor.post("/cars", { name: "Van", papers: [one, two, trashed] })).body;
    vorkan.store.update(file, trashed, { trashedAt: new Date().toISOString() });
    // `one` is already in the list. Adding it again must not create a second entry, or it would
    // still be there after the removal below.
    await editor.patch(`/cars/${id}`, { papers: { add: [{ id: three, name: "Tax" }, one] } });
    // Both removals are sent at the same time. If each replaced the whole list with its own
    // version, one of the removed files could return.
    await Promise.all([one, two].map((removedId) => editor.patch(`/cars/${id}`, { papers: { remove: [removedId] } })));
    vorkan.store.update(file, trashed, { trashedAt: null });
    const { data } = (await editor.get(`/cars/${id}?relations=papers`)).body;
    // The file from the trash kept its place in the list, before the one that was added later.
    expect([data.car[id].papers, data.file[three].name]).toEqual([[trashed, three], "Tax"]);
    expect((await editor.patch(`/cars/${id}`, { papers: { remove: "all" } })).status).toBe(422);
  });

  it("gives no access to a foreign file by its id", async () => {
    const foreign = await upload(author);
    // Tries a list of ids, a single link, an entry with a new name and an id that does not exist.
    // Each error has to name the property that contained the id.
    for (const body of [{ papers: [foreign] }, { photo: foreign }, { papers: [{ id: foreign, name: "Mine" }] }, { photo: "nowhere" }]) {
      const { status, body: errorBody } = await editor.post("/cars", { name: "Van", ...body });
      expect([status, Object.keys(errorBody.fields)]).toEqual([422, [Object.keys(body)[0]]]);
    }
    // The attempt to rename the file to "Mine" must not have changed it.
    expect(vorkan.store.get(file, foreign)!.name).toBe("Лінія 1.fake");
    expect((await viewFile(foreign, editor)).status).toBe(403);
  });

  it("does not permit deleting a colleague's avatar after using it as one's own", async () => {
    const avatar = await upload(author);
    vorkan.store.update(file, avatar, { assignment: "avatar" });
    await vorkan.person(["all"]).post("/cars", { name: "Van", photo: avatar });
    expect((await vorkan.person().patch("/profile", { avatar })).status).toBe(403);
    // This person may change their own avatar and can therefore choose the same file, but this
    // gives no right to delete it.
    const thief = vorkan.person(["profile.avatar.change.write"]);
    expect((await thief.patch("/profile", { avatar })).status).toBe(200);
    expect((await thief.send("DELETE", "/files", { ids: [avatar] })).status).toBe(403);
  });

  it("rejects foreign files in its rows, also with the id of another record's row", async () => {
    const foreign = await upload(author);
    expect((await editor.post("/cars", { name: "Van", repairs: [{ bill: foreign }] })).status).toBe(422);
    expect((await editor.post("/cars", { name: "Van", radio: { deck: { tape: foreign } } })).status).toBe(422);
    // A person with all permissions may use the file, which creates a stored row that contains it.
    // The last request sends this row's id for a new car, and must not gain access to the file
    // through it.
    await vorkan.person(["all"]).post("/cars", { name: "Bus", repairs: [{ bill: foreign }] });
    const { id } = vorkan.store.find(carRepair, "bill = ?", foreign)[0]!;
    const other = vorkan.person(["cars.read", "cars.write"]);
    expect((await other.post("/cars", { name: "Van", repairs: [{ id, bill: foreign }] })).status).toBe(422);
  });

  it("gives access to the files of its rows with the permission for these rows", async () => {
    const bill = await upload(editor);
    expect((await editor.post("/cars", { name: "Van", repairs: [{ bill }] })).status).toBe(200);
    expect((await viewFile(bill, vorkan.person())).status).toBe(403);
    // Reading cars is not enough, because `repairs` requires `cars.papers`, and the file of a row
    // follows the permission for its rows.
    expect((await viewFile(bill, vorkan.person(["cars.read"]))).status).toBe(403);
    expect((await viewFile(bill, vorkan.person(["cars.read", "cars.papers"]))).status).toBe(200);
  });

  it("keeps files that are in the trash while its list is changed", async () => {
    const [one, two] = [await upload(editor), await upload(editor)];
    const { body } = await editor.post("/cars", { name: "Van", papers: [one, two] });
    const path = `/cars/${body.result}?relations=papers`;
    const papers = async () => (await editor.get(path)).body.data.car[body.result].papers;
    vorkan.store.update(file, one, { trashedAt: new Date().toISOString() });
    expect(await papers()).toEqual([two]);
    // Sends the list as a form would show it, without the file in the trash. This must not detach
    // the hidden file.
    await editor.patch(path, { papers: [two] });
    vorkan.store.update(file, one, { trashedAt: null });
    // Sorted, because the position of the restored file does not matter here.
    expect((await papers()).toSorted()).toEqual([one, two].toSorted());
  });
});

it("reports files whose content is missing, for example after a restored database mentions them again", async () => {
  const { body } = await uploadFile(png);
  const [id] = body.result;
  // Removes only the content. The record stays, so the service finds the file but has nothing to
  // send.
  await vorkan.service.fileStorage.remove(vorkan.tenant, id);
  const download = await author.post(`/files/download/${id}`);
  expect([download.status, download.body.message]).toEqual([404, expect.stringContaining("missing on the server")]);
  // An empty query requests the original, and a width requests a scaled copy. Both must report the
  // missing content as 404.
  for (const size of ["", "&width=1"]) expect((await viewFile(id, author, {}, size)).status).toBe(404);
});

it("keeps the content of a file for 90 days after its record is lost, and uses it again if the record is restored", async () => {
  const { body } = await uploadFile(png);
  const [id] = body.result;
  const record = vorkan.store.get(file, id)!;
  // The days add up, because each call moves the clock on from where it is, and then runs the jobs
  // that are due.
  const runAfter = async (days: number) => {
    vorkan.moveClock(days * 24 * 3600_000);
    await vorkan.service.jobs.runDue();
  };
  // The database is replaced by an older one, and 62 days later by one that contains the record.
  vorkan.store.run("DELETE FROM file");
  await runAfter(2);
  await runAfter(60);
  vorkan.store.insert(file, record);
  expect((await viewFile(id, author)).status).toBe(200);
  // Deletes the records of all files, also those left by earlier tests, which is why the folder
  // can be expected to be completely empty in the end.
  vorkan.store.run("DELETE FROM file");
  await runAfter(1);
  expect(storedFiles()).not.toHaveLength(0);
  // 92 days after the second loss, the 90 days are over and the job deletes the content.
  await runAfter(91);
  expect(storedFiles()).toHaveLength(0);
});

it("rejects requests with too many files, and stores none of them", async () => {
  const before = storedFiles().length;
  const body = new FormData();
  for (let count = 0; count < 21; count++) body.append("files", new Blob([png]), `${count}.png`);
  const response = await fetch(`${vorkan.url}/api/files/?assignment=file`, { method: "POST", headers: vorkan.person().headers, body });
  // Each of these pictures would be accepted alone. The unchanged count shows that those received
  // before the limit was reached are not kept either.
  expect([response.status, storedFiles().length]).toEqual([413, before]);
});
