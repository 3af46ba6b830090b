import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import { isRecord } from "../lib/record.ts";
import { adaptRecords } from "../records/adaptRecords.ts";
import { serverSupports, updateCapabilities } from "./capabilities.ts";
import { httpClient } from "./http.ts";
import type { HttpFailure } from "./HttpClient.ts";
import { newId } from "../lib/newId.ts";

/** Path segments. Each is encoded separately, so that ids cannot change the path. */
export type Path = readonly string[];

/** Returns the segments of a complete path, followed by further ones. */
export const toPath = (path: string, ...segments: string[]): Path => [...path.slice(1).split("/"), ...segments];

/** Response of the service: records for the cache, and the result. */
export type ApiResponse<Result = Id> = {
  entities: Records;
  result: Result;
  meta?: ApiEnvelope["meta"];
  /** Records that were changed after this request was sent, so that its response may be outdated. */
  outdatedIds?: ReadonlySet<Id>;
};

/** Moves the records of a response to another property, which keeps them out of the shared cache. */
export const separateEntities = <Result>({ entities, ...response }: ApiResponse<Result>) => ({ ...response, separateRecords: entities });

/** Returns the response to a request for a record or its change. Without the record, the request has failed, whatever its status. */
export async function withConfirmation<R extends ApiResponse>(entity: string, request: Promise<R>): Promise<R> {
  const response = await request;
  const isConfirmed = response.meta?.isHidden || response.entities[entity]?.[response.result];
  if (!isConfirmed) throw new Error(`The response lacks the ${entity}`);
  return response;
}

type Options = {
  /** Query parameters; empty ones are omitted. */
  params?: object;
  signal?: AbortSignal;
  /** Expected `updatedAt` of the record. If it was changed since, servers that compare versions respond with `outdatedStatus`. */
  baseVersion?: string;
  /** Whether errors leave the page as it is, which is the default. False if the page's URL refers to the requested record. */
  background?: boolean;
  /** Whether the response's `data` is the result, even if it looks like records by kind and id. */
  hasNoRecords?: boolean;
};

export const encodePath = (path: Path) => `/${path.map(encodeURIComponent).join("/")}`;

/** Number of changes and deletions so far. Each is identified by its number. */
let changeCount = 0;
/** Latest change of each record by this page. */
const changes = new Map<Id, number>();
/** Deletion of each record, by this or another page. */
const deletions = new Map<Id, number>();
/** Checks whether a record was deleted while the page was open. Responses no longer contain it. */
export const isDeleted = (id: Id) => deletions.has(id);
/** Returns the number of a record's latest change. Responses to earlier requests may not include it. */
export const lastChangeOf = (id: Id) => changes.get(id) ?? 0;

/** Latest change of each record by another page, with the function that reloads the record. */
const remoteChanges = new Map<Id, { number: number; reload: () => unknown }>();
/** Registers a change by another page, so that the record is reloaded after any pending response that contains it. @internal */
export const registerRemoteChange = (id: Id, reload: () => unknown) => void remoteChanges.set(id, { number: ++changeCount, reload });
/** Reloads a record that another page has changed: immediately, and again after any pending response that contains it. */
export function applyRemoteChange(id: Id, reload: () => unknown) {
  registerRemoteChange(id, reload);
  reload();
}

/** Registers deleted records, so that no pending response restores them. */
export function registerDeletions(ids: Id[]) {
  changeCount++;
  for (const id of ids) {
    deletions.set(id, changeCount);
    remoteChanges.delete(id);
  }
}

function registerChange(method: string, path: Path, body: unknown, result: unknown) {
  if (method === "get") return;
  if (method === "delete") return registerDeletions([path.at(-1)!, ...((body as { ids?: Id[] } | undefined)?.ids ?? [])]);
  changeCount++;
  if (typeof result === "string") changes.set(result, changeCount);
}

/** Returns the ids of records in a response that other pages have changed since its request. */
const remoteChangesIn = (entities: Records, countAtStart: number) =>
  remoteChanges.size === 0
    ? []
    : Object.values(entities).flatMap((records) =>
        Object.keys(records ?? {}).filter((id) => (remoteChanges.get(id)?.number ?? 0) > countAtStart),
      );

/** Removes records from a late response that were deleted since its request, and lists those that were changed. */
function adjustLateResponse<Result>({ entities, result, meta }: ApiResponse<Result>, countAtStart: number): ApiResponse<Result> {
  const changedSince = (log: Map<Id, number>) => new Set([...log].filter(([, number]) => number > countAtStart).map(([id]) => id));
  const outdatedIds = new Set([...changedSince(changes), ...remoteChangesIn(entities, countAtStart)]);
  const deleted = changedSince(deletions);
  const remaining = Object.entries(entities).map(([kind, records]) => [
    kind,
    Object.fromEntries(Object.entries(records ?? {}).filter(([id]) => !deleted.has(id))),
  ]);
  const currentResult = Array.isArray(result) ? result.filter((id) => !deleted.has(id)) : result;
  const removedCount = Array.isArray(result) ? result.length - (currentResult as unknown[]).length : 0;
  return {
    entities: Object.fromEntries(remaining) as Records,
    result: currentResult as Result,
    meta: removedCount && meta?.total ? { ...meta, total: meta.total - removedCount } : meta,
    outdatedIds,
  };
}

/** Requests that got no response, by their contents. */
const unansweredRequests = new Map<string, { idempotencyKey: string; url: string; hasFiles: boolean; form?: Element | null }>();

const formOf = (element?: Element | null) => element?.closest("form, [role=dialog]");

// After further typing, the same content is a new request. Not for files, because selecting the same file again also fires an input event.
globalThis.document?.addEventListener(
  "input",
  ({ target }) => {
    for (const [content, { hasFiles, form }] of unansweredRequests) {
      const isFormClosed = !form?.isConnected;
      if (!hasFiles && (isFormClosed || form === formOf(target as Element))) unansweredRequests.delete(content);
    }
  },
  true,
);

/** Serializes a body for comparison. Files are represented by their metadata. */
const comparableBody = (body: unknown) =>
  body instanceof FormData
    ? [...body].map(([property, value]) => [property, value instanceof File ? [value.name, value.size, value.lastModified] : value])
    : body;

type Config = { method: string; url: string; params?: object; data: unknown; headers?: object };

/**
 * Sends a request that must not run twice. After a lost response, an identical request reuses the idempotency key, by which the service
 * recognizes it.
 */
async function sendOnce<Data>({ headers, ...config }: Config) {
  if (!serverSupports("repeatedRequests")) return httpClient.request<Data>({ ...config, headers: { ...headers } });
  const content = JSON.stringify([config.method, config.url, config.params, comparableBody(config.data)]);
  const { idempotencyKey } = unansweredRequests.get(content) ?? { idempotencyKey: newId() };
  const form = formOf(globalThis.document?.activeElement);
  unansweredRequests.delete(content);
  try {
    return await httpClient.request<Data>({ ...config, headers: { ...headers, "idempotency-key": idempotencyKey } });
  } catch (failure) {
    const { response } = failure as HttpFailure;
    if (!response || response.status >= 500)
      unansweredRequests.set(content, { idempotencyKey, url: config.url, hasFiles: config.data instanceof FormData, form });
    throw failure;
  }
}

/** Deletions that got no response. */
const unansweredDeletions = new Set<string>();

/** Sends a deletion. If it is repeated after a lost response and the record no longer exists, it has succeeded. */
async function deleteOnce<Data>(config: { method: string; url: string; params?: object; data: unknown }) {
  const content = JSON.stringify([config.url, config.params, config.data]);
  const wasUnanswered = unansweredDeletions.delete(content);
  try {
    const response = await httpClient.request<Data>(config);
    // An unanswered request may have created the deleted record. Creating it again must not reuse the idempotency key.
    for (const [creation, { url }] of unansweredRequests) if (config.url.startsWith(`${url}/`)) unansweredRequests.delete(creation);
    return response;
  } catch (failure) {
    const { response } = failure as HttpFailure;
    if (wasUnanswered && response?.status === 404)
      return { data: { data: {}, result: config.url.split("/").at(-1), meta: { isHidden: true } } as Data };
    if (!response || response.status >= 500) unansweredDeletions.add(content);
    throw failure;
  }
}

type Send = <Data>(config: { method: string; url: string; data: unknown }) => Promise<{ data: Data }>;
const senders: Record<string, Send> = { post: sendOnce, patch: sendOnce, delete: deleteOnce };

/** Checks for records by kind and id. Other responses have a number, a text or single properties as `data`. */
const hasRecords = (data: unknown) =>
  isRecord(data) && Object.values(data).every((records) => isRecord(records) && Object.values(records).every(isRecord));

async function sendRequest<Result>(
  method: string,
  path: Path,
  body?: unknown,
  { background = true, baseVersion, hasNoRecords, ...options }: Options = {},
): Promise<ApiResponse<Result>> {
  const config = {
    ...options,
    method,
    url: encodePath(path),
    data: body,
    background,
    ...(baseVersion && serverSupports("versions") && { headers: { "if-match": baseVersion } }),
  };
  const send: Send = senders[method] ?? httpClient.request.bind(httpClient);
  const countAtStart = changeCount;
  // Some responses have no contents.
  const { data, result, meta } = (await send<Partial<ApiEnvelope<Result>> | null>(config)).data ?? {};
  updateCapabilities(meta);
  registerChange(method, path, body, result);
  // Without a `result`, the response contains no records, and `data` is the result.
  if (result === undefined || hasNoRecords || (result === null && !hasRecords(data)))
    return { entities: {}, result: (data ?? result) as Result, meta };
  if (data) adaptRecords(data);
  const response = { entities: data!, result, meta };
  // With a timeout, because the store must process the response before the reload.
  for (const id of remoteChangesIn(data!, countAtStart)) setTimeout(remoteChanges.get(id)!.reload);
  return method === "get" && countAtStart !== changeCount ? adjustLateResponse(response, countAtStart) : response;
}

// Requests return the id of the record by default, or a given type: `get<Id[]>`, `post<{ link: string }>`.
export const get = <Result = Id>(path: Path, options?: Options) => sendRequest<Result>("get", path, undefined, options);
export const post = <Result = Id>(path: Path, body?: unknown, options?: Options) => sendRequest<Result>("post", path, body, options);
export const patch = <Result = Id>(path: Path, body?: unknown, options?: Options) => sendRequest<Result>("patch", path, body, options);
export const put = <Result = Id>(path: Path, body?: unknown, options?: Options) => sendRequest<Result>("put", path, body, options);
export const remove = <Result = Id>(path: Path, body?: unknown, options?: Options) => sendRequest<Result>("delete", path, body, options);
