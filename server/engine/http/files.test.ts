/*
 * Starts a real server on a small client folder in the temporary directory, and checks the files,
 * statuses and headers it answers with. All tests share this folder and server. The last one
 * overwrites the index page, so tests that expect its first content have to run earlier.
 */
import { createHash } from "node:crypto";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { request, type IncomingMessage } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { gunzipSync, gzipSync } from "node:zlib";
import { afterAll, beforeAll, expect, it } from "vitest";
import { startTesting, type Testing } from "../../testing.ts";

let vorkan: Testing;
let folder: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  mkdirSync(join(folder, "client/assets"), { recursive: true });
  const write = (name: string, content: string | Buffer) => writeFileSync(join(folder, name), content);
  // Lies next to the client folder, so a path that escaped the folder by one level would return
  // it.
  write("secret.txt", "secret");
  write("client/index.html", "<p>page</p>");
  write("client/inline.html", '<script src="/a.js"></script><script>\n  start();\n</script>');
  write("client/service-worker.js", "work()");
  write("client/assets/app-1a2b.js", "start()");
  // Differs from the script beside it, so a test can tell a file packed in advance from one that
  // the server compressed.
  write("client/assets/app-1a2b.js.gz", gzipSync("start() // packed by the build"));
  vorkan = await startTesting({ client: join(folder, "client") }, [{ publicPages: { "/x/shop": (_, id) => id === "bread" } }]);
});
afterAll(async () => {
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

/** Sends a raw request, because other clients normalize paths and decompress bodies. */
async function get(path: string, headers = {}, method = "GET") {
  const response = await new Promise<IncomingMessage>((resolve, reject) =>
    request(vorkan.url, { path, headers, method }, resolve).on("error", reject).end(),
  );
  return { status: response.statusCode, headers: response.headers, body: Buffer.concat(await response.toArray()) };
}

// A dot does not make a path a file: ".general" is no known extension, so the page is returned.
// "/x/shopping" is no page below "/x/shop", because prefixes match whole segments.
it.each([
  ["/", 200, "<p>page</p>", "no-cache"],
  ["/positions/5/edit?x=a.b", 200, "<p>page</p>", "no-cache"],
  ["/settings/career.general", 200, "<p>page</p>", "no-cache"],
  ["/x/shop/bread", 200, "<p>page</p>", "no-cache"],
  ["/x/shop/rolls", 404, "<p>page</p>", "no-cache"],
  ["/x/shopping", 200, "<p>page</p>", "no-cache"],
  ["/service-worker.js", 200, "work()", "no-cache"],
  ["/assets/app-1a2b.js", 200, "start()", "public, max-age=31536000, immutable"],
  ["/assets/gone.js", 404, "Not found", undefined],
  ["/../secret.txt", 404, "Not found", undefined],
  ["/%2e%2e%2fsecret.txt", 404, "Not found", undefined],
  ["/assets/%00.js", 404, "Not found", undefined],
])("answers %s with %i", async (path, status, body, caching) => {
  const response = await get(path);
  expect([response.status, response.body.toString(), response.headers["cache-control"]]).toEqual([status, body, caching]);
  expect(response.headers.date).toBeTruthy();
});

it("restricts pages to their own scripts, and to frames of the same origin", async () => {
  const { headers } = await get("/inline.html");
  // The hash covers the exact text between the tags, including line breaks. The script with a
  // "src" adds no hash.
  const own = createHash("sha256").update("\n  start();\n").digest("base64");
  expect(headers["content-security-policy"]).toBe(
    `script-src 'self' 'sha256-${own}'; object-src 'none'; base-uri 'self'; frame-ancestors 'self'`,
  );
  expect((await get("/assets/app-1a2b.js")).headers["x-content-type-options"]).toBe("nosniff");
});

it("sends the compressed files of the build, and compresses all others itself", async () => {
  const acceptsGzip = { "accept-encoding": "gzip" };
  expect(gunzipSync((await get("/assets/app-1a2b.js", acceptsGzip)).body).toString()).toContain("by the build");
  expect(gunzipSync((await get("/", acceptsGzip)).body).toString()).toBe("<p>page</p>");
});

it("does not send unchanged files again, and sends a changed page at once", async () => {
  const { etag } = (await get("/")).headers;
  expect((await get("/", { "if-none-match": etag })).status).toBe(304);
  // The size grows from 11 to 17 bytes, so the ETag changes even if both writes get the same
  // timestamp. The request for gzip also shows that the copy compressed for the old page is not
  // reused.
  writeFileSync(join(folder, "client/index.html"), "<p>a new page</p>");
  const response = await get("/", { "if-none-match": etag, "accept-encoding": "gzip" });
  expect(gunzipSync(response.body).toString()).toBe("<p>a new page</p>");
});
