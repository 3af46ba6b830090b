import { mkdtempSync, readdirSync, rmSync } from "node:fs";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it } from "vitest";
import { filesPermissions } from "#common/permissions/files.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let author: SignedIn;
let folder: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  vorkan = await startTesting({ data: folder, largestFile: 1000 });
  author = vorkan.person();
});
afterAll(async () => {
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

const png = Buffer.from("\x89PNG\r\n\x1a\n and what is drawn", "latin1");
const contents = () => readdirSync(join(folder, "files"), { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());

async function send(content: BlobPart, name = "Лінія 1.fake.png", person: { headers: Record<string, string> } = author) {
  const body = new FormData();
  body.append("files", new Blob([content], { type: "image/png" }), name);
  const reply = await fetch(`${vorkan.url}/api/files/?assignment=file&mimeType=image`, { method: "POST", headers: person.headers, body });
  return { status: reply.status, body: await reply.json() };
}

function view(id: string, person?: SignedIn, headers = {}) {
  const token = person ? vorkan.service.sessions.start(vorkan.store, person.id, false).view : "guessed";
  return fetch(`${vorkan.url}/api/files/view/${id}?token=${token}&client=${vorkan.tenant.name}`, { headers });
}

it("keeps a picture and shows it to whoever signed in, by the address alone", async () => {
  const { status, body } = await send(png);
  const [id] = body.result;
  expect([status, body.data.file[id]]).toMatchObject([
    200,
    { name: "Лінія 1.fake", format: "png", mimetype: "image/png", size: png.length, createdBy: author.id },
  ]);

  const reply = await view(id, vorkan.person());
  expect([reply.status, reply.headers.get("content-type")]).toEqual([200, "image/png"]);
  expect(Buffer.from(await reply.arrayBuffer())).toEqual(png);
  expect((await view(id, vorkan.person(), { "if-none-match": reply.headers.get("etag") })).status).toBe(304);
  expect((await view(id)).status).toBe(401);
  expect((await view("..%2F..%2Fregister.db", author)).status).toBe(404);
});

it.each([
  ["a drawing that can hold a script", "<svg onload='alert(1)'/>", 422],
  ["a page under the name of a picture", "<html>", 422],
  ["nothing", "", 422],
  ["more than a file may have", Buffer.concat([png, Buffer.alloc(2000)]), 413],
  ["far more than that", Buffer.concat([png, Buffer.alloc(200_000)]), 413],
])("refuses %s and keeps nothing of it", async (_, content, status) => {
  const before = contents().length;
  const answer = await send(content);
  expect([answer.status, typeof answer.body.message]).toEqual([status, "string"]);
  expect(contents()).toHaveLength(before);
});

it("takes nothing from strangers and no files where none belong", async () => {
  expect((await send(png, "a.png", vorkan.visitor)).status).toBe(401);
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
    headers: { ...author.headers, "content-type": "multipart/form-data; boundary=x", "content-length": "900" },
  });
  sending.on("error", () => {});
  sending.write(head + png.toString("latin1"));
  await expect.poll(() => contents().length).toBe(before + 1);
  sending.destroy();
  await expect.poll(() => contents().length).toBe(before);
});

it("deletes files for their sender and for those who manage files", async () => {
  const ids: string[] = [];
  for (let count = 0; count < 3; count++) ids.push((await send(png)).body.result[0]);
  const remove = (person: SignedIn, ...ids: unknown[]) => person.send("DELETE", "/files", { ids });
  const before = contents().length;

  expect((await remove(vorkan.person(), ids[0])).status).toBe(403);
  expect((await remove(author, ids[0], "gone")).status).toBe(404);
  expect((await remove(author, 5)).status).toBe(422);
  expect(contents()).toHaveLength(before);

  const { body } = await remove(author, ids[0], ids[1]);
  expect(body.data.file[body.result].id).toBe(ids[0]);
  expect((await remove(vorkan.person([filesPermissions.ModuleWrite]), ids[2])).status).toBe(200);
  expect(contents()).toHaveLength(before - 3);
  expect((await view(ids[0]!, author)).status).toBe(404);
});

it("removes what is left when a company's records are replaced", async () => {
  await send(png);
  vorkan.store.run("DELETE FROM file");
  await vorkan.service.contents.clean(vorkan.tenant, new Set(), new Date(0));
  expect(contents()).not.toHaveLength(0);
  vorkan.moveClock(2 * 24 * 3600_000);
  await vorkan.service.jobs.runDue();
  expect(contents()).toHaveLength(0);
});
