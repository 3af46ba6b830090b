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
const carRadio = declareRecord("carRadio", { carId: link("car", { required: true }) }, { deck: ownedOne("carDeck", "radioId") });
const carDeck = declareRecord("carDeck", { radioId: link("carRadio", { required: true }), tape: link("file") });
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
  vorkan = await startTesting({ data: folder, largestFile: 2000 }, [cars]);
  author = vorkan.person();
});
afterAll(async () => {
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

const picture = (width: number, height: number) => sharp({ create: { width, height, channels: 3, background: "teal" } });
const png = Buffer.from(await picture(2, 2).png().toBuffer());
const contents = () => readdirSync(join(folder, "files"), { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());

type Sent = { name?: string; type?: string; query?: string; person?: { headers: Record<string, string> } };

async function send(
  content: BlobPart,
  { name = "Лінія 1.fake.png", type = "image/png", query = "mimeType=image", person = author }: Sent = {},
) {
  const body = new FormData();
  body.append("files", new Blob([content], { type }), name);
  const reply = await fetch(`${vorkan.url}/api/files/?${query}`, { method: "POST", headers: person.headers, body });
  return { status: reply.status, body: await reply.json() };
}

function view(id: string, person?: SignedIn, headers = {}, query = "") {
  const token = person ? vorkan.service.sessions.start(vorkan.store, person.id, false).view : "guessed";
  return fetch(`${vorkan.url}/api/files/view/${id}?token=${token}&client=${vorkan.tenant.name}${query}`, { headers });
}

it("stores a file once, also when it is sent again after a restart", async () => {
  const person = { headers: { ...author.headers, "idempotency-key": "lost" } };
  const { body } = await send(png, { person });
  const before = contents().length;
  // Simulates an expired response cache, which uses the whole URL as key.
  expect((await send(png, { person, query: "mimeType=image&again" })).body).toEqual(body);
  expect(contents()).toHaveLength(before);
});

it("keeps a picture and shows it by the address alone", async () => {
  const { status, body } = await send(png);
  const [id] = body.result;
  expect([status, body.data.file[id]]).toMatchObject([
    200,
    { name: "Лінія 1.fake", format: "png", mimetype: "image/png", size: png.length, createdBy: author.id },
  ]);

  const reply = await view(id, author);
  expect([reply.status, reply.headers.get("content-type")]).toEqual([200, "image/png"]);
  expect(Buffer.from(await reply.arrayBuffer())).toEqual(png);
  expect((await view(id, author, { "if-none-match": reply.headers.get("etag") })).status).toBe(304);
  expect((await view(id)).status).toBe(401);
  expect((await view("..%2F..%2Fregister.db", author)).status).toBe(404);
});

it.each([
  ["Відпустка Коваль О.П", "Відпустка Коваль О.П", ""],
  ["Акт 15.03", "Акт 15.03", ""],
  ['Договір "Мрія".PDF', 'Договір "Мрія"', "pdf"],
  ["copy.tar.7z", "copy.tar", "7z"],
])("keeps the name %j whole", async (sent, name, format) => {
  const { body } = await send("text", { name: sent, type: "", query: "assignment=file" });
  expect(body.data.file[body.result[0]]).toMatchObject({ name, format });
});

it.each([
  ["a drawing that can hold a script", "<svg onload='alert(1)'/>", 422],
  ["a page under the name of a picture", "<html>", 422],
  ["nothing", "", 422],
  ["more than a file may have", Buffer.concat([png, Buffer.alloc(3000)]), 413],
  ["far more than that", Buffer.concat([png, Buffer.alloc(200_000)]), 413],
])("refuses %s and keeps nothing of it", async (_, content, status) => {
  const before = contents().length;
  const answer = await send(content);
  expect([answer.status, typeof answer.body.message]).toEqual([status, "string"]);
  expect(contents()).toHaveLength(before);
});

it("tells at once that the disk has no room, before anything is written", async () => {
  const incoming = vi.spyOn(vorkan.service.contents, "incoming");
  vi.spyOn(vorkan.service.contents, "hasRoomFor").mockReturnValueOnce(false);
  expect([(await send(png)).status, incoming.mock.calls.length]).toEqual([507, 0]);
  incoming.mockRestore();
});

it("takes no picture that is too large to be drawn, whatever it is for", async () => {
  const large = Buffer.from(png);
  large.writeUInt32BE(10_000, 16);
  large.writeUInt32BE(5001, 20);
  large.writeUInt32BE(crc32(large.subarray(12, 29)), 29);
  const { status, body } = await send(large, { query: "assignment=file" });
  expect([status, body.fields.files[0]]).toEqual([422, expect.stringContaining("50 million")]);
});

it("keeps to the company's storage, also when two files come at once", async () => {
  const { settings } = vorkan.service;
  const { storage } = settings;
  const before = contents().length;
  settings.storage = vorkan.store.first<{ size: number }>("SELECT total(size) AS size FROM file")!.size + png.length * 1.5;
  const answers = await Promise.all([send(png), send(png)]);
  settings.storage = storage;
  expect(answers.map(({ status }) => status).toSorted()).toEqual([200, 422]);
  expect(answers.find(({ status }) => status === 422)!.body.message).toContain("no room left");
  expect(contents()).toHaveLength(before + 1);
});

it("lets people delete files on a full disk, and refuses what it cannot keep", async () => {
  const { body } = await send(png);
  const before = contents().length;
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  const run = vorkan.store.run.bind(vorkan.store);
  const full = vi.spyOn(vorkan.store, "run").mockImplementation((...asked) => {
    if (existsSync(join(folder, "reserve"))) throw Object.assign(new Error("database or disk is full"), { errcode: 13 });
    return run(...asked);
  });
  const refused = await send(png);
  const removed = await author.send("DELETE", "/files", { ids: body.result });
  full.mockRestore();
  report.mockRestore();
  expect([refused.status, refused.body.message, removed.status]).toEqual([507, expect.stringContaining("disk"), 200]);
  expect(contents()).toHaveLength(before - 1);
});

it("takes nothing from strangers and no files where none belong", async () => {
  expect((await send(png, { person: vorkan.visitor })).status).toBe(401);
  const form = { "content-type": "multipart/form-data; boundary=x" };
  expect((await author.post("/positions", "--x--", form)).status).toBe(422);
  expect((await author.post("/files", "--x--", form)).status).toBe(422);
  expect((await author.post("/files", "x", { "content-type": "multipart/form-data" })).status).toBe(422);
});

it("forgets a file whose sender went away in the middle", async () => {
  const before = contents().length;
  const head = '--x\r\nContent-Disposition: form-data; name="files"; filename="a.png"\r\n\r\n';
  const sending = request(`${vorkan.url}/api/files`, {
    method: "POST",
    headers: { ...author.headers, "content-type": "multipart/form-data; boundary=x", "content-length": "1900" },
  });
  sending.on("error", () => {});
  sending.write(head + png.toString("latin1"));
  await expect.poll(() => contents().length).toBe(before + 1);
  sending.destroy();
  await expect.poll(() => contents().length).toBe(before);
});

it.each<[string, string, Buffer | string, object]>([
  ["page.html", "text/html", "<script>", { name: "page", format: "html", mimetype: "text/html" }],
  ["<b>.PDF", "application/pdf", "%PDF", { name: "<b>", format: "pdf", mimetype: "application/pdf" }],
  ["README", "a\u00a0b", "x", { name: "README", format: "", mimetype: "application/octet-stream" }],
  ["cheat.png", "image/png", "no picture", { mimetype: "image/png", width: null }],
])("takes any attachment: %s", async (name, type, content, expected) => {
  const { body } = await send(content as string, { name, type, query: "assignment=file&mimeType=text/plain" });
  const [id] = body.result;
  expect(body.data.file[id]).toMatchObject({ originalName: name, ...expected });
  const shown = await view(id, author);
  expect(await shown.text()).toBe(content);
  // Uploaded content must not run scripts on the service's origin.
  expect(shown.headers.get("content-security-policy")?.includes("sandbox") ?? false).toBe(type !== "application/pdf");
  expect(shown.headers.get("content-disposition")).toMatch(/^inline; filename\*=UTF-8''[\w.%]+$/);
});

it("takes a large file without holding it in memory", async () => {
  vorkan.service.settings.largestFile = 50 * 2 ** 20;
  const piece = Buffer.alloc(2 ** 16, "x");
  const boundary = "piece";
  const head = `--${boundary}\r\nContent-Disposition: form-data; name="files"; filename="large.bin"\r\n\r\n`;
  const { arrayBuffers } = process.memoryUsage();
  let most = 0;
  const status = await new Promise<number | undefined>((done, failed) => {
    const sending = request(
      `${vorkan.url}/api/files/`,
      { method: "POST", headers: { ...author.headers, "Content-Type": `multipart/form-data; boundary=${boundary}` } },
      (reply) => done(reply.resume().statusCode),
    ).on("error", failed);
    sending.write(head);
    Readable.from(
      (function* () {
        for (let sent = 0; sent < 49 * 2 ** 20; sent += piece.length) {
          most = Math.max(most, process.memoryUsage().arrayBuffers - arrayBuffers);
          yield piece;
        }
        yield `\r\n--${boundary}--\r\n`;
      })(),
      { objectMode: true },
    ).pipe(sending);
  });
  vorkan.service.settings.largestFile = 2000;
  expect([status, most < 15 * 2 ** 20 || most]).toEqual([200, true]);
});

it("sends a scaled copy that covers the box, upright and never enlarged", async () => {
  // Photo with a rotated orientation.
  const photo = await picture(800, 400).withMetadata({ orientation: 6 }).jpeg({ quality: 1 }).toBuffer();
  vorkan.service.settings.largestFile = 10_000;
  const { body } = await send(Buffer.from(photo), { name: "me.jpg" });
  vorkan.service.settings.largestFile = 2000;
  const [id] = body.result;
  expect(body.data.file[id]).toMatchObject({ width: 400, height: 800, format: "jpg" });
  const sizeOf = async (query: string) => {
    const reply = await view(id, author, {}, query);
    const { width, height, autoOrient } = await sharp(await reply.arrayBuffer()).metadata();
    expect([autoOrient.width, autoOrient.height].join()).toBe(
      [reply.headers.get("x-image-width"), reply.headers.get("x-image-height")].join(),
    );
    return [width, height];
  };
  expect(await sizeOf("&width=100&height=100")).toEqual([128, 256]);
  expect(await sizeOf("&height=500")).toEqual([256, 512]);
  expect(await sizeOf("&width=900&height=900")).toEqual([800, 400]);

  // Resized copies are deleted with the file.
  await vorkan.service.contents.clean(vorkan.tenant, new Set([id]), new Date(Date.now() + 1000));
  const copies = () => contents().filter(({ parentPath }) => parentPath.endsWith(id)).length;
  expect(copies()).toBe(2);
  await author.send("DELETE", "/files", { ids: [id] });
  expect(copies()).toBe(0);
});

it.each([
  ["bytes=2-3", 206, "23", "bytes 2-3/10"],
  ["bytes=7-", 206, "789", "bytes 7-9/10"],
  ["bytes=-2", 206, "89", "bytes 8-9/10"],
  ["bytes=8-99", 206, "89", "bytes 8-9/10"],
  ["bytes=10-", 416, "", "bytes */10"],
  ["bytes=0-1,4-5", 200, "0123456789", null],
])("answers a player that asks for %s", async (range, status, content, told) => {
  const { body } = await send("0123456789", { name: "a.mp3", type: "audio/mpeg", query: "" });
  const reply = await view(body.result[0], author, { range });
  expect([reply.status, await reply.text(), reply.headers.get("content-range")]).toEqual([status, content, told]);
});

describe("who may do what with a file", () => {
  const people = {
    author: () => author,
    stranger: () => vorkan.person(),
    reader: () => vorkan.person(["files.module.read"]),
    writer: () => vorkan.person(["files.module.write"]),
    owner: () => vorkan.person(["owner"]),
    "who sees cars": () => vorkan.person(["cars.read"]),
    "who sees the papers of cars": () => vorkan.person(["cars.read", "cars.papers"]),
    "who changes cars": () => vorkan.person(["cars.read", "cars.write"]),
  };
  const places = {
    "an upload that nothing holds": { assignment: "file" },
    "a face": { assignment: "avatar" },
    "a file of the company": { assignment: "direct" },
    "a personal file": { assignment: "direct", location: "personal" },
    "a paper of a car": { assignment: "file", papers: true },
    "a photo of a car": { assignment: "file", photo: true },
    "a file of the company that a car has too": { assignment: "direct", papers: true },
  } as const;

  it.each<[keyof typeof places, keyof typeof people, number, number]>([
    ["an upload that nothing holds", "author", 200, 200],
    ["an upload that nothing holds", "stranger", 403, 403],
    ["an upload that nothing holds", "reader", 200, 403],
    ["an upload that nothing holds", "owner", 200, 200],
    ["a face", "stranger", 200, 403],
    ["a face", "writer", 200, 200],
    ["a file of the company", "stranger", 403, 403],
    ["a file of the company", "writer", 403, 200],
    ["a personal file", "author", 200, 200],
    ["a personal file", "reader", 404, 404],
    ["a personal file", "owner", 404, 404],
    ["a paper of a car", "author", 200, 403],
    ["a paper of a car", "stranger", 403, 403],
    ["a paper of a car", "who sees cars", 403, 403],
    ["a paper of a car", "who sees the papers of cars", 200, 403],
    ["a paper of a car", "who changes cars", 403, 200],
    ["a photo of a car", "who sees cars", 200, 403],
    ["a photo of a car", "who changes cars", 200, 200],
    ["a file of the company that a car has too", "who changes cars", 403, 403],
  ])("%s, %s: %i to see, %i to delete", async (place, name, read, write) => {
    const person = people[name]();
    const { papers, photo, ...values }: Record<string, unknown> = places[place];
    const { body } = await send(png);
    const [id] = body.result;
    vorkan.store.update(file, id, values);
    if (papers || photo) {
      const maker = vorkan.person(["all"]);
      expect((await maker.post("/cars", { name: "Van", papers: papers ? [id] : [], photo: photo ? id : null })).status).toBe(200);
    }
    expect((await view(id, person)).status).toBe(read);
    expect((await person.send("DELETE", "/files", { ids: [id] })).status).toBe(write);
  });
});

it("hands a file over once for a token that was made for it", async () => {
  const [{ body }, other] = [await send("x", { name: "Звіт (1).csv", query: "" }), await send(png)];
  const [id] = body.result;
  const ask = async (person = author) => person.post(`/files/download/${id}`);
  const fetchWith = (token: string, file = id) => fetch(`${vorkan.url}/api/files/download/${file}?token=${token}&client=vorkan`);
  expect((await ask(vorkan.person())).status).toBe(403);
  const token = (await ask()).body.data;
  const reply = await fetchWith(token);
  expect([reply.status, await reply.text()]).toEqual([200, "x"]);
  expect(reply.headers.get("content-disposition")).toBe("attachment; filename*=UTF-8''%D0%97%D0%B2%D1%96%D1%82%20%281%29.csv");
  expect((await fetchWith(token)).status).toBe(401);
  expect((await fetchWith((await ask()).body.data, other.body.result[0])).status).toBe(401);
  const late = (await ask()).body.data;
  vorkan.moveClock(61_000);
  expect((await fetchWith(late)).status).toBe(401);
});

describe("where an upload goes", () => {
  const keeper = () => vorkan.person(["files.module.read", "files.module.write"]);
  const folderOf = async (person: SignedIn, location: string) =>
    (await person.post("/files/directories", { name: "Folder", location })).body.result as string;

  it("is told by the folder, whatever else the request says", async () => {
    const person = keeper();
    const directoryId = await folderOf(person, "personal");
    const { body } = await send(png, { person, query: `assignment=direct&location=home&directoryId=${directoryId}` });
    expect(vorkan.store.get(file, body.result[0])).toMatchObject({ location: "personal", directoryId, assignment: "direct" });
  });

  it.each([
    ["into the file manager without the right to it", () => vorkan.person(), async () => "assignment=direct", 403],
    ["into a foreign personal folder", keeper, async () => `assignment=direct&directoryId=${await folderOf(keeper(), "personal")}`, 404],
    [
      "into a folder of the company for a reader",
      () => vorkan.person(["files.module.read"]),
      async () => `directoryId=${await folderOf(keeper(), "home")}`,
      403,
    ],
    ["for a record that does not exist", keeper, async () => "entityType=cars&entityId=nowhere", 404],
    [
      "for a record that is closed to the sender",
      keeper,
      async () => {
        const { body } = await vorkan.person(["all"]).post("/cars", { name: "Van" });
        return `entityType=cars&entityId=${body.result}`;
      },
      403,
    ],
  ])("is refused %s", async (_, person, query, status) => {
    const before = contents().length;
    expect((await send(png, { person: person(), query: await query() })).status).toBe(status);
    expect(contents()).toHaveLength(before);
  });
});

it("tells the other pages of those who may read a file that it came, went or came back", async () => {
  const [reader, stranger] = [vorkan.person(["files.module.read"]), vorkan.person()];
  const pages = [await reader.page("r"), await stranger.page("s"), await author.page("a")];
  const heard = async () => Promise.all(pages.map(async (page) => (await page.received()).length));
  const headers = { ...author.headers, "x-sse-id": "a" };
  const { body } = await send(png, { person: { headers } });
  expect(await heard()).toEqual([1, 0, 0]);
  for (const step of ["trash", "restore"]) {
    await author.patch(`/files/${body.result[0]}/${step}`, {}, { "x-sse-id": "a" });
    expect(await heard()).toEqual([1, 0, 0]);
  }
});

it("deletes all files that were named or none", async () => {
  const ids: string[] = [];
  for (let count = 0; count < 2; count++) ids.push((await send(png)).body.result[0]);
  const before = contents().length;
  expect((await author.send("DELETE", "/files", { ids: [ids[0], "gone"] })).status).toBe(404);
  expect((await author.send("DELETE", "/files", { ids: [5] })).status).toBe(422);
  expect(contents()).toHaveLength(before);
  const { body } = await author.send("DELETE", "/files", { ids });
  expect(body.data.file[body.result].id).toBe(ids[0]);
  expect(contents()).toHaveLength(before - 2);
  expect((await view(ids[0]!, author)).status).toBe(404);
});

describe("a record that holds files", () => {
  const upload = async (person: SignedIn) => (await send(png, { person })).body.result[0] as string;
  let editor: SignedIn;
  beforeAll(() => void (editor = vorkan.person(["cars.read", "cars.papers", "cars.write"])));

  it("takes the whole list with its names, and lets go what is missing", async () => {
    const [one, two] = [await upload(editor), await upload(editor)];
    const papers = [{ id: one, name: "Insurance", assignment: "file" }, { id: two }];
    const made = await editor.post("/cars?relations=papers", { name: "Van", papers });
    const id = made.body.result;
    expect(made.body.data.car[id].papers).toEqual([one, two]);
    expect(made.body.data.file[one]).toMatchObject({ name: "Insurance", format: "png" });
    const { body } = await editor.patch(`/cars/${id}?relations=papers`, { papers: [{ id: two, name: "" }] });
    expect([body.data.car[id].papers, body.data.file[two].name]).toEqual([[two], ""]);
    expect((await view(one, editor)).status).toBe(200);
  });

  it("takes in and lets go what a request names, beside what others have changed and what lies in the trash", async () => {
    const [one, two, three, trashed] = [await upload(editor), await upload(editor), await upload(editor), await upload(editor)];
    const { result: id } = (await editor.post("/cars", { name: "Van", papers: [one, two, trashed] })).body;
    vorkan.store.update(file, trashed, { trashedAt: new Date().toISOString() });
    await editor.patch(`/cars/${id}`, { papers: { add: [{ id: three, name: "Tax" }, one] } });
    await Promise.all([one, two].map((gone) => editor.patch(`/cars/${id}`, { papers: { remove: [gone] } })));
    vorkan.store.update(file, trashed, { trashedAt: null });
    const { data } = (await editor.get(`/cars/${id}?relations=papers`)).body;
    expect([data.car[id].papers, data.file[three].name]).toEqual([[trashed, three], "Tax"]);
    expect((await editor.patch(`/cars/${id}`, { papers: { remove: "all" } })).status).toBe(422);
  });

  it("opens no file to whoever names it", async () => {
    const foreign = await upload(author);
    for (const body of [{ papers: [foreign] }, { photo: foreign }, { papers: [{ id: foreign, name: "Mine" }] }, { photo: "nowhere" }]) {
      const { status, body: refusal } = await editor.post("/cars", { name: "Van", ...body });
      expect([status, Object.keys(refusal.fields)]).toEqual([422, [Object.keys(body)[0]]]);
    }
    expect(vorkan.store.get(file, foreign)!.name).toBe("Лінія 1.fake");
    expect((await view(foreign, editor)).status).toBe(403);

    // Attaching a colleague's avatar does not permit deleting it.
    const face = await upload(author);
    vorkan.store.update(file, face, { assignment: "avatar" });
    await vorkan.person(["all"]).post("/cars", { name: "Van", photo: face });
    expect((await vorkan.person().patch("/profile", { avatar: face })).status).toBe(403);
    const thief = vorkan.person(["profile.avatar.change.write"]);
    expect((await thief.patch("/profile", { avatar: face })).status).toBe(200);
    expect((await thief.send("DELETE", "/files", { ids: [face] })).status).toBe(403);
  });

  it("holds what its rows do, by its own rights", async () => {
    const [bill, foreign] = [await upload(editor), await upload(author)];
    expect((await editor.post("/cars", { name: "Van", repairs: [{ bill: foreign }] })).status).toBe(422);
    expect((await editor.post("/cars", { name: "Van", radio: { deck: { tape: foreign } } })).status).toBe(422);
    await vorkan.person(["all"]).post("/cars", { name: "Bus", repairs: [{ bill: foreign }] });
    const { id } = vorkan.store.find(carRepair, "bill = ?", foreign)[0]!;
    const other = vorkan.person(["cars.read", "cars.write"]);
    expect((await other.post("/cars", { name: "Van", repairs: [{ id, bill: foreign }] })).status).toBe(422);
    expect((await editor.post("/cars", { name: "Van", repairs: [{ bill }] })).status).toBe(200);
    expect((await view(bill, vorkan.person())).status).toBe(403);
    expect((await view(bill, vorkan.person(["cars.read"]))).status).toBe(403);
    expect((await view(bill, vorkan.person(["cars.read", "cars.papers"]))).status).toBe(200);
  });

  it("keeps what lies in the trash meanwhile", async () => {
    const [one, two] = [await upload(editor), await upload(editor)];
    const { body } = await editor.post("/cars", { name: "Van", papers: [one, two] });
    const path = `/cars/${body.result}?relations=papers`;
    const papers = async () => (await editor.get(path)).body.data.car[body.result].papers;
    vorkan.store.update(file, one, { trashedAt: new Date().toISOString() });
    expect(await papers()).toEqual([two]);
    await editor.patch(path, { papers: [two] });
    vorkan.store.update(file, one, { trashedAt: null });
    expect((await papers()).toSorted()).toEqual([one, two].toSorted());
  });
});

it("puts aside what no record knows, gives it back to a record that returns, and deletes it after 90 days", async () => {
  const { body } = await send(png);
  const [id] = body.result;
  const record = vorkan.store.get(file, id)!;
  const runAfter = async (days: number) => {
    vorkan.moveClock(days * 24 * 3600_000);
    await vorkan.service.jobs.runDue();
  };
  // Simulates a restored or replaced database.
  vorkan.store.run("DELETE FROM file");
  await runAfter(2);
  await runAfter(60);
  vorkan.store.insert(file, record);
  expect((await view(id, author)).status).toBe(200);
  vorkan.store.run("DELETE FROM file");
  await runAfter(1);
  expect(contents()).not.toHaveLength(0);
  await runAfter(91);
  expect(contents()).toHaveLength(0);
});

it("refuses more files than it takes at once, and keeps none of them", async () => {
  const before = contents().length;
  const body = new FormData();
  for (let count = 0; count < 21; count++) body.append("files", new Blob([png]), `${count}.png`);
  const reply = await fetch(`${vorkan.url}/api/files/?assignment=file`, { method: "POST", headers: vorkan.person().headers, body });
  expect([reply.status, contents().length]).toEqual([413, before]);
});
