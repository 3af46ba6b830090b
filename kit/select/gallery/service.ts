/*
 * Answers the pickers' requests from memory by replacing `send` of the shared HTTP client. A
 * request is reported first, waits for 150 ms, and then fails or returns a single record or a page
 * of a list. The caller can switch `state.isDown` at any time and has to call `stop` to restore
 * the previous `send`.
 */
import { httpClient } from "#core/requests/http.ts";
import { HttpFailure, noNetwork, type HttpRequest } from "#core/requests/HttpClient.ts";
import { toQueryString } from "#core/requests/query.ts";
import { people, tags } from "./records.ts";

/** Kind and records by path. */
export type GalleryRecords = Record<string, { kind: string; all: { id: string; name: string }[] }>;

const defaultRecords: GalleryRecords = {
  "/people": { kind: "person", all: people },
  "/tags": { kind: "tag", all: tags },
};

/** Simulates the service for the gallery's pickers, and records their requests. */
export function startGalleryService(onRequest: (request: string) => void, records = defaultRecords) {
  // An object instead of a plain value, so that changes by the caller reach `respond`. It is read
  // after the delay, so they also affect requests that are already waiting.
  const state = { isDown: false };

  async function respond(config: HttpRequest) {
    // The base only lets `URL` parse a relative path; its host is not used.
    const { pathname, searchParams } = new URL(config.url + toQueryString(config.params), "http://gallery");
    onRequest(`${pathname}${searchParams.size ? "?" : ""}${decodeURIComponent(searchParams.toString())}`);
    await new Promise((resolve) => setTimeout(resolve, 150));
    if (state.isDown) throw new HttpFailure("Network Error", { code: noNetwork, config });

    // Path of a list or a record, such as "/people/person-3".
    const [, path = "", id] = /^(\/\w+)(?:\/(.+))?$/.exec(pathname) ?? [];
    // Every requested path needs an entry in `records`; otherwise this throws and the request
    // rejects.
    const { kind, all } = records[path]!;
    const createResponse = (list: typeof all, result: unknown, total = list.length) => ({
      data: { data: { [kind]: Object.fromEntries(list.map((record) => [record.id, record])) }, result, meta: { total } },
      status: 200,
      headers: {},
      config,
    });
    if (id) {
      const record = all.find((other) => other.id === id);
      return record ? createResponse([record], id) : { data: {}, status: 404, headers: {}, config };
    }
    const search = (searchParams.get("search") ?? "").toLowerCase();
    // `toSorted` returns a copy, so reversing it below does not change the shared records. A blank
    // search matches every name.
    const found = all.filter(({ name }) => name.toLowerCase().includes(search)).toSorted((a, b) => a.name.localeCompare(b.name));
    if (searchParams.get("orderDir") === "DESC") found.reverse();
    // Pages count from 1: page 3 with 20 per page starts at index 40. Without `perPage`, one page
    // holds everything. `total` counts the matches before paging.
    const size = Number(searchParams.get("perPage") ?? found.length);
    const first = (Number(searchParams.get("page") ?? 1) - 1) * size;
    const page = found.slice(first, first + size);
    return createResponse(
      page,
      page.map((record) => record.id),
      found.length,
    );
  }
  const { send } = httpClient;
  httpClient.send = respond;
  return { state, stop: () => void (httpClient.send = send) };
}
