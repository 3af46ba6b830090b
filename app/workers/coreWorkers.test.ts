// @vitest-environment jsdom
import { expect, test, vi } from "vitest";
import notifications from "#features/notifications/index.ts";
import { fillRegistry } from "#core/registry.ts";
import type { HttpRequest } from "#core/requests/HttpClient.ts";
import { baseDescriptor } from "../baseDescriptor.ts";
import { pageErrorOf } from "./coreWorkers.ts";

// `pageErrorOf` looks up each status in the registry, so the descriptors must be registered before
// the cases run.
fillRegistry([baseDescriptor, notifications]);

test.each<[when: string, status: number, showsErrorPage: boolean, request: Partial<HttpRequest> & { body?: unknown }]>([
  ["a page's record is missing", 404, true, {}],
  ["a page's record is forbidden", 403, true, {}],
  ["the company's data is being replaced", 503, true, { background: true }],
  ["a proxy finds no service", 503, false, { body: "<h1>Service Unavailable</h1>" }],
  ["a background request fails", 404, false, { background: true }],
  ["saving fails", 404, false, { method: "post" }],
  ["a status has no page", 500, false, {}],
  ["a widget is forbidden", 403, false, { url: "/users/widget/birthdays" }],
  ["a notification is missing", 404, false, { url: "/notifications/7" }],
  ["the user opened another page of the record", 404, true, { page: "/levels/7" }],
  ["the user has left for another page", 404, false, { page: "/levels/8" }],
  ["the user has left while data is being replaced", 503, true, { page: "/levels/8" }],
])("if %s, the response with %i opens an error page: %s", (_when, status, showsErrorPage, { body = { name: "error" }, ...request }) => {
  // The current page is "/levels/7/edit", as the query does not count. A request from "/levels/7"
  // still belongs to it, because that is a prefix; one from "/levels/8" does not.
  vi.stubGlobal("location", new URL("http://localhost/levels/7/edit?tab=1"));
  // By default, the open page reads its own record. Each row overrides only what differs.
  const config = { method: "get", url: "/levels/7", page: "/levels/7/edit", ...request };
  // The default body has a `name`, which marks it as the service's own answer. The HTML text has
  // none, so that 503 gives undefined.
  expect(pageErrorOf({ response: { status, data: body }, config } as never)).toBe(showsErrorPage ? status : undefined);
});
