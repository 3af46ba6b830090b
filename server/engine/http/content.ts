import { open } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { pipeline } from "node:stream/promises";

type Content = {
  path: string;
  /** Changes with the content. */
  version: string;
  headers: Record<string, string | number>;
};

/** Streams a stored file, or the requested range, as media players need. */
export async function sendContent(request: IncomingMessage, response: ServerResponse, { path, version, headers }: Content): Promise<void> {
  const tag = `"${version}"`;
  response.setHeader("ETag", tag);
  response.setHeader("Accept-Ranges", "bytes");
  if (request.headers["if-none-match"] === tag) return void response.writeHead(304).end();

  const content = await open(path);
  const { size } = await content.stat();
  // The client may have disconnected, and an unstarted stream would not close the file.
  if (response.destroyed) return content.close();
  const isUnchanged = !request.headers["if-range"] || request.headers["if-range"] === tag;
  const range = isUnchanged ? rangeOf(request.headers.range, size) : undefined;
  if (range === "unsatisfiable") {
    await content.close();
    return void response.writeHead(416, { "Content-Range": `bytes */${size}` }).end();
  }
  const { start, end } = range ?? { start: 0, end: size - 1 };
  if (range) response.setHeader("Content-Range", `bytes ${start}-${end}/${size}`);
  response.writeHead(range ? 206 : 200, { ...headers, "Content-Length": end - start + 1 });
  if (size === 0) {
    await content.close();
    return void response.end();
  }
  await pipeline(content.createReadStream({ start, end }), response).catch((error: NodeJS.ErrnoException) => {
    // The client may close the connection early.
    if (error.code !== "ERR_STREAM_PREMATURE_CLOSE") throw error;
  });
}

/** Reads a range such as "bytes=0-99", or "bytes=-100" for the last 100. Multiple ranges are ignored, which the standard allows. */
function rangeOf(header: string | undefined, size: number): { start: number; end: number } | "unsatisfiable" | undefined {
  const [, first = "", last = ""] = /^bytes=(\d*)-(\d*)$/.exec(header ?? "") ?? [];
  if (!first && !last) return undefined;
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start <= end ? { start, end } : "unsatisfiable";
}
