/*
 * Writes one line per request with its method, masked URL, status and duration.
 */
import type { IncomingMessage, ServerResponse } from "node:http";

const uuidPattern = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
/**
 * Values of these parameters are masked at any length. Others are masked only if they look like
 * tokens.
 */
const secretNames = /^(token|view|invite|restore|password)$/i;

/** Removes tokens from a URL's path and query. @internal */
export function maskSecrets(url: string): string {
  const [path, query] = url.split("?", 2);
  const segments = path!.split("/").map((segment) => (looksSecret(segment) ? "***" : segment));
  const parameters = query?.split("&").map((pair) => {
    const [name, value = ""] = pair.split("=", 2);
    // An empty value reveals nothing, so "view=" stays as it is.
    return value && (secretNames.test(name!) || looksSecret(value)) ? `${name}=***` : pair;
  });
  return segments.join("/") + (parameters ? `?${parameters.join("&")}` : "");
}

/** Tokens are longer than all other segments and values, except for ids. */
const looksSecret = (text: string) => /^[\w.~-]{20,}$/.test(text) && !uuidPattern.test(text);

/**
 * Has to be called when a request arrives, because the duration counts from here. "close" also
 * occurs if the client disconnects early.
 */
export function logRequest(write: (line: string) => void, request: IncomingMessage, response: ServerResponse): void {
  const start = performance.now();
  response.on("close", () =>
    write(`${request.method} ${maskSecrets(request.url ?? "")} ${response.statusCode} ${(performance.now() - start).toFixed(1)} ms`),
  );
}
