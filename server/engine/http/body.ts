import type { IncomingMessage } from "node:http";
import { unprocessable, HttpError } from "../httpError.ts";

/** Maximum size of a body, in bytes. */
export const maxBodySize = 2 ** 20;
/** Maximum size of a body from a visitor, in bytes. */
export const maxVisitorBodySize = 2 ** 16;

/** Returns the properties of a JSON body; empty without one. */
export async function readJsonBody(request: IncomingMessage, maxSize: number): Promise<Record<string, unknown>> {
  if (Number(request.headers["content-length"]) > maxSize) throw new HttpError(413, "tooLarge");
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > maxSize) throw new HttpError(413, "tooLarge");
    chunks.push(chunk);
  }
  if (size === 0) return {};
  const body = parse(Buffer.concat(chunks).toString("utf8"));
  if (typeof body !== "object" || body === null || Array.isArray(body)) throw unprocessable("unreadable");
  return body as Record<string, unknown>;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw unprocessable("unreadable");
  }
}
