/*
 * Lets pages from the desktop window and the configured origins read responses, and answers the
 * preflight questions of browsers.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import type { Service } from "../service.ts";

/** Origin of the desktop window. */
const desktopOrigin = "app://localhost";

export function allowOrigin(service: Service, request: IncomingMessage, response: ServerResponse): void {
  const origin = request.headers.origin;
  // Set even for origins that are not listed, so that a cache does not reuse their response for a
  // listed one.
  response.setHeader("Vary", "Origin");
  // Without the headers below, the browser withholds the response from the page; the request
  // itself still goes on.
  if (!origin || ![desktopOrigin, ...service.settings.origins].includes(origin)) return;
  response.setHeader("Access-Control-Allow-Origin", origin);
  response.setHeader("Access-Control-Expose-Headers", "x-client-id, x-event, x-image-width, x-image-height");
  if (request.method !== "OPTIONS") return;
  response.setHeader("Access-Control-Allow-Methods", "GET, POST, PUT, PATCH, DELETE");
  response.setHeader(
    "Access-Control-Allow-Headers",
    "x-client, x-lang, x-fp, authorization, x-sse-id, content-type, cache-control, if-match, idempotency-key",
  );
  // In seconds, so a browser may reuse the preflight answer for up to 24 hours.
  response.setHeader("Access-Control-Max-Age", "86400");
}
