import type { IncomingMessage, ServerResponse } from "node:http";

const id = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const secrets = /^(token|view|invite|restore|password)$/i;

/** Removes tokens from a URL's path and query. */
export function masked(url: string): string {
  const [path, query] = url.split("?", 2);
  const pieces = path!.split("/").map((piece) => (looksSecret(piece) ? "***" : piece));
  const properties = query?.split("&").map((pair) => {
    const [name, value = ""] = pair.split("=", 2);
    return value && (secrets.test(name!) || looksSecret(value)) ? `${name}=***` : pair;
  });
  return pieces.join("/") + (properties ? `?${properties.join("&")}` : "");
}

const looksSecret = (text: string) => /^[\w.~-]{20,}$/.test(text) && !id.test(text);

export function logRequest(write: (line: string) => void, request: IncomingMessage, response: ServerResponse): void {
  const start = performance.now();
  response.on("close", () =>
    write(`${request.method} ${masked(request.url ?? "")} ${response.statusCode} ${(performance.now() - start).toFixed(1)} ms`),
  );
}
