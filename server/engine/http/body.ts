import type { IncomingMessage } from "node:http";
import { unprocessable, HttpError } from "../httpError.ts";

const maxSize = 2 ** 20;
/** Body limit for visitors, in bytes. */
const maxVisitorSize = 2 ** 16;

/** Returns the properties of a JSON body; empty without one. */
export async function readBody(request: IncomingMessage, isVisitor: boolean): Promise<Record<string, unknown>> {
  const limit = isVisitor ? maxVisitorSize : maxSize;
  if (Number(request.headers["content-length"]) > limit) throw new HttpError(413, "tooLarge");
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > limit) throw new HttpError(413, "tooLarge");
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
