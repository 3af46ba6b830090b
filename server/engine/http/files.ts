import { readFile } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join } from "node:path";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".woff2": "font/woff2",
};

/** Answers with the files of the built client; an address without an extension is a page of the client. */
export function createFiles(folder: string): (request: IncomingMessage, response: ServerResponse, path: string) => Promise<void> {
  return async (_request, response, path) => {
    const name = extname(path) === "" ? "/index.html" : join("/", decodeURIComponent(path));
    try {
      const content = await readFile(join(folder, name));
      response.writeHead(200, { "Content-Type": types[extname(name)] ?? "application/octet-stream", "Cache-Control": "no-cache" }).end(content);
    } catch {
      response.writeHead(404).end();
    }
  };
}
