import { hash } from "node:crypto";

const noForeignFrames = "frame-ancestors 'self'";

/** Returns the Content Security Policy of a page, which only allows its own scripts. */
export function policyOf(name: string, page: string): string {
  // Page that frames external content, and contains nothing else.
  if (name === "/outside.html") return noForeignFrames;
  const inlineScripts = [...page.matchAll(/<script(?![^>]*\ssrc=)[^>]*>(.*?)<\/script>/gs)];
  const hashes = inlineScripts.map(([, script]) => ` 'sha256-${hash("sha256", script!, "base64")}'`);
  return `script-src 'self'${hashes.join("")}; object-src 'none'; base-uri 'self'; ${noForeignFrames}`;
}
