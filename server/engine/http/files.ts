/*
 * Turns a request path into a file of the client folder and sends it with headers for caching,
 * compression and security. A path without a known extension becomes the index page. The size and
 * modification time of a file form its version, which serves both as the ETag and as part of the
 * key for compressed copies in memory.
 */
import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, posix } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import { policyOf } from "./policy.ts";
import { decode } from "./query.ts";

/**
 * Also decides what counts as a file: paths with any other extension get the index page.
 */
const contentTypes: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".svg": "image/svg+xml",
  ".txt": "text/plain; charset=utf-8",
  ".png": "image/png",
  ".ico": "image/x-icon",
  ".woff2": "font/woff2",
};
const compressible = new Set([".html", ".js", ".css", ".json", ".svg", ".txt"]);

const compressors = {
  br: (content: Buffer) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (content: Buffer) => promisify(gzip)(content, { level: 9 }),
};
const fileExtensions = { br: ".br", gzip: ".gz" };
type Encoding = keyof typeof compressors;

type FileHandler = (request: IncomingMessage, response: ServerResponse, path: string, status: 200 | 404) => Promise<void>;

/** Serves the built client. Paths that name no file, such as "/positions", return the client's page with the given status. */
export function createFileHandler(folder: string): FileHandler {
  // Holds promises instead of finished buffers, so that simultaneous requests for a file share one
  // compression.
  const compressed = new Map<string, Promise<Buffer>>();

  async function readContent(file: string, version: string, encoding: Encoding | undefined): Promise<Buffer> {
    if (!encoding) return readFile(file);
    const key = `${file} ${version} ${encoding}`;
    if (!compressed.has(key))
      compressed.set(
        key,
        readFile(file + fileExtensions[encoding]).catch(async () => compressors[encoding](await readFile(file))),
      );
    return compressed.get(key)!;
  }

  return async (request, response, path, status) => {
    const isPage = !(extname(path) in contentTypes);
    const extension = isPage ? ".html" : extname(path);
    // Joining with "/" resolves ".." at the root: "/%2e%2e%2fsecret.txt" becomes "/secret.txt",
    // which is then looked up inside the folder.
    const name = isPage ? "/index.html" : posix.join("/", decode(path));
    // The inner `join` prevents leaving the folder, also with backslashes as separators.
    const file = join(folder, join("/", name));
    const stats = await stat(file).catch(() => undefined);
    if (!stats?.isFile() || !["GET", "HEAD"].includes(request.method ?? ""))
      return void response.writeHead(404, { "Content-Type": "text/plain" }).end("Not found");

    const version = `"${stats.size.toString(36)}-${stats.mtimeMs.toString(36)}"`;
    const encoding = compressible.has(extension) ? encodingFor(request) : undefined;
    response.setHeader("Content-Type", contentTypes[extension]!);
    response.setHeader("Cache-Control", cacheControlOf(name));
    // A page with status 404 gets no ETag, and is never answered with 304 below. Otherwise, a
    // browser that knows the page from a 200 would not learn of the new status.
    if (status === 200) response.setHeader("ETag", version);
    response.setHeader("Vary", "Accept-Encoding");
    response.setHeader("X-Content-Type-Options", "nosniff");
    // The policy needs the uncompressed text for its hashes. It is set before the check for 304,
    // so that such responses carry it, too.
    if (extension === ".html") response.setHeader("Content-Security-Policy", policyOf(name, await readFile(file, "utf8")));
    if (status === 200 && request.headers["if-none-match"] === version) return void response.writeHead(304).end();
    if (encoding) response.setHeader("Content-Encoding", encoding);
    const body = await readContent(file, version, encoding);
    // HEAD gets the length that GET would have, but no body.
    response.writeHead(status, { "Content-Length": body.length }).end(request.method === "HEAD" ? undefined : body);
  };
}

/**
 * Brotli wins if both are accepted: "gzip, br" gives "br". A missing header becomes the text
 * "undefined", which contains neither name.
 */
const encodingFor = (request: IncomingMessage) =>
  (["br", "gzip"] as const).find((encoding) => String(request.headers["accept-encoding"]).includes(encoding));

/** Built assets have a hash in their names. The index page and the service worker are revalidated each time. */
function cacheControlOf(name: string): string {
  if (name.startsWith("/assets/")) return "public, max-age=31536000, immutable";
  return /^\/(img|fonts)\//.test(name) ? "public, max-age=86400" : "no-cache";
}
