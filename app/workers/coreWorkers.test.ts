// @vitest-environment jsdom
import { expect, test, vi } from "vitest";
import notifications from "#features/notifications/index.ts";
import { fillRegistry } from "#core/registry.ts";
import type { HttpRequest } from "#core/requests/HttpClient.ts";
import { baseDescriptor } from "../baseDescriptor.ts";
import { pageErrorOf } from "./coreWorkers.ts";

fillRegistry([baseDescriptor, notifications]);

test.each<[when: string, status: number, request: Partial<HttpRequest> & { body?: unknown }, showsErrorPage: boolean]>([
  ["a page's record is missing", 404, {}, true],
  ["a page's record is forbidden", 403, {}, true],
  ["the company's data is being replaced", 503, { background: true }, true],
  ["a proxy finds no service", 503, { body: "<h1>Service Unavailable</h1>" }, false],
  ["a background request fails", 404, { background: true }, false],
  ["saving fails", 404, { method: "post" }, false],
  ["a status has no page", 500, {}, false],
  ["a widget is forbidden", 403, { url: "/users/widget/birthdays" }, false],
  ["a notification is missing", 404, { url: "/notifications/7" }, false],
  ["the user opened another page of the record", 404, { page: "/levels/7" }, true],
  ["the user has left for another page", 404, { page: "/levels/8" }, false],
  ["the user has left while data is being replaced", 503, { page: "/levels/8" }, true],
])("%s: an error response with %i", (_when, status, { body = { name: "error" }, ...request }, showsErrorPage) => {
  vi.stubGlobal("location", new URL("http://localhost/levels/7/edit?tab=1"));
  const config = { method: "get", url: "/levels/7", page: "/levels/7/edit", ...request };
  expect(pageErrorOf({ response: { status, data: body }, config } as never)).toBe(showsErrorPage ? status : undefined);
});
