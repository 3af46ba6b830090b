import { hash } from "node:crypto";

const noForeignFrames = "frame-ancestors 'self'";

/** What a page of the client may do: it runs the scripts that came with it, and those alone. */
export function policyOf(name: string, page: string): string {
  // what others draw stands in this one, which holds nothing else
  if (name === "/outside.html") return noForeignFrames;
  const written = [...page.matchAll(/<script(?![^>]*\ssrc=)[^>]*>(.*?)<\/script>/gs)];
  const hashes = written.map(([, script]) => ` 'sha256-${hash("sha256", script!, "base64")}'`);
  return `script-src 'self'${hashes.join("")}; object-src 'none'; base-uri 'self'; ${noForeignFrames}`;
}
