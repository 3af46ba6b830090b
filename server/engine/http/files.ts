import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, posix } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import { policyOf } from "./policy.ts";
import { decode } from "./query.ts";

const types: Record<string, string> = {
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
const squeezable = new Set([".html", ".js", ".css", ".json", ".svg", ".txt"]);

const packers = {
  br: (content: Buffer) => promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: (content: Buffer) => promisify(gzip)(content, { level: 9 }),
};
const endings = { br: ".br", gzip: ".gz" };
type Packing = keyof typeof packers;

type Answer = (request: IncomingMessage, response: ServerResponse, path: string, status: 200 | 404) => Promise<void>;

/** Serves the built client. Paths without a file return the client's page, with an optional status. */
export function createFiles(folder: string): Answer {
  const packed = new Map<string, Promise<Buffer>>();

  async function content(file: string, version: string, packing: Packing | undefined): Promise<Buffer> {
    if (!packing) return readFile(file);
    const key = `${file} ${version} ${packing}`;
    if (!packed.has(key))
      packed.set(
        key,
        readFile(file + endings[packing]).catch(async () => packers[packing](await readFile(file))),
      );
    return packed.get(key)!;
  }

  return async (request, response, path, status) => {
    const isPage = !(extname(path) in types);
    const extension = isPage ? ".html" : extname(path);
    const name = isPage ? "/index.html" : posix.join("/", decode(path));
    // The inner `join` prevents leaving the folder, also with backslashes as separators.
    const file = join(folder, join("/", name));
    const found = await stat(file).catch(() => undefined);
    if (!found?.isFile() || !["GET", "HEAD"].includes(request.method ?? ""))
      return void response.writeHead(404, { "Content-Type": "text/plain" }).end("Not found");

    const version = `"${found.size.toString(36)}-${found.mtimeMs.toString(36)}"`;
    const packing = squeezable.has(extension) ? packingFor(request) : undefined;
    response.setHeader("Content-Type", types[extension]!);
    response.setHeader("Cache-Control", caching(name));
    if (status === 200) response.setHeader("ETag", version);
    response.setHeader("Vary", "Accept-Encoding");
    response.setHeader("X-Content-Type-Options", "nosniff");
    if (extension === ".html") response.setHeader("Content-Security-Policy", policyOf(name, await readFile(file, "utf8")));
    if (status === 200 && request.headers["if-none-match"] === version) return void response.writeHead(304).end();
    if (packing) response.setHeader("Content-Encoding", packing);
    const body = await content(file, version, packing);
    response.writeHead(status, { "Content-Length": body.length }).end(request.method === "HEAD" ? undefined : body);
  };
}

const packingFor = (request: IncomingMessage) =>
  (["br", "gzip"] as const).find((packing) => String(request.headers["accept-encoding"]).includes(packing));

/** Built assets have a hash in their names. The index page and the service worker are revalidated each time. */
function caching(name: string): string {
  if (name.startsWith("/assets/")) return "public, max-age=31536000, immutable";
  return /^\/(img|fonts)\//.test(name) ? "public, max-age=86400" : "no-cache";
}
