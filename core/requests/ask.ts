import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import { httpClient } from "./http.ts";
import type { HttpFailure } from "./HttpClient.ts";
import { newId } from "../lib/newId.ts";

/** Path segments. Each is encoded separately, so that ids cannot change the path. */
export type Path = readonly string[];

/** Returns the segments of a complete path, followed by further ones. */
export const below = (address: string, ...pieces: string[]): Path => [...address.slice(1).split("/"), ...pieces];

/** Response of the service: records for the cache, and the result. */
export type Reply<Result = Id> = {
  entities: Records;
  result: Result;
  meta?: ApiEnvelope["meta"];
  /** Records that were changed after this request was sent, so that its response may be outdated. */
  older?: ReadonlySet<Id>;
};

/** Moves the records of a response to `apart`, which keeps them out of the shared cache. */
export const separateEntities = <Result>({ entities: apart, ...reply }: Reply<Result>) => ({ ...reply, apart });

type Options = {
  /** Query parameters; empty ones are omitted. */
  params?: object;
  signal?: AbortSignal;
  /** Expected `updatedAt` of the record. If it was changed since, the service responds with `outdated`. */
  over?: string;
  /** False if the page's URL refers to the requested record, so that errors replace the page. */
  background?: boolean;
};

export const addressOf = (path: Path) => `/${path.map(encodeURIComponent).join("/")}`;

/** Counts changes and deletions by this page, with the latest one per record. */
let count = 0;
const [changes, deletions] = [new Map<Id, number>(), new Map<Id, number>()];
/** Returns the number of a record's latest change. Responses to earlier requests may not include it. */
export const changesOf = (id: Id) => changes.get(id) ?? 0;

/** The latest change of a record by others, and the function that reloads it. */
const news = new Map<Id, { number: number; reload: () => unknown }>();
/** Registers a change by others. If a pending response contains an older version, the record is reloaded afterwards. */
export const noteNews = (id: Id, reload: () => unknown) => void news.set(id, { number: ++count, reload });
/** Applies a change by others immediately, and again after any pending response. */
export function followNews(id: Id, reload: () => unknown) {
  noteNews(id, reload);
  reload();
}

/** Registers records deleted by others, so that no pending response restores them. */
export function noteDeletions(ids: Id[]) {
  count++;
  for (const id of ids) {
    deletions.set(id, count);
    news.delete(id);
  }
}

function noteChange(method: string, path: Path, body: unknown, result: unknown) {
  if (method === "get") return;
  if (method === "delete") return noteDeletions([path.at(-1)!, ...((body as { ids?: Id[] } | undefined)?.ids ?? [])]);
  count++;
  if (typeof result === "string") changes.set(result, count);
}

/** Returns the records of a response that others have changed since its request. */
const newsIn = (entities: Records, asked: number) =>
  news.size === 0
    ? []
    : Object.values(entities).flatMap((records) => Object.keys(records ?? {}).filter((id) => (news.get(id)?.number ?? 0) > asked));

/** Prevents a late response from undoing newer changes on the page. */
function withoutOld<Result>({ entities, result, meta }: Reply<Result>, asked: number): Reply<Result> {
  const since = (acts: Map<Id, number>) => new Set([...acts].filter(([, number]) => number > asked).map(([id]) => id));
  const [older, gone] = [new Set([...since(changes), ...newsIn(entities, asked)]), since(deletions)];
  const there = Object.entries(entities).map(([kind, records]) => [
    kind,
    Object.fromEntries(Object.entries(records ?? {}).filter(([id]) => !gone.has(id))),
  ]);
  const left = Array.isArray(result) ? result.filter((id) => !gone.has(id)) : result;
  const lost = Array.isArray(result) ? result.length - (left as unknown[]).length : 0;
  return {
    entities: Object.fromEntries(there) as Records,
    result: left as Result,
    meta: lost && meta?.total ? { ...meta, total: meta.total - lost } : meta,
    older,
  };
}

/** Ids of requests that got no response, by their contents and the form that sent them. */
const unanswered = new Map<string, { mark: string; url: string; isTyped: boolean; form?: Element | null }>();

const formOf = (element?: Element | null) => element?.closest("form, [role=dialog]");

// Further typing starts a new request, even with equal content.
// Selecting the same file again also fires an input event, but does not count.
globalThis.document?.addEventListener(
  "input",
  ({ target }) => {
    for (const [said, { isTyped, form }] of unanswered)
      if (isTyped && (!form?.isConnected || form === formOf(target as Element))) unanswered.delete(said);
  },
  true,
);

/** Serializes a body for comparison. Files are represented by their metadata. */
const wordsOf = (body: unknown) =>
  body instanceof FormData
    ? [...body].map(([property, value]) => [property, value instanceof File ? [value.name, value.size, value.lastModified] : value])
    : body;

/**
 * Sends a request that must not run twice. After a lost response, an identical request reuses the idempotency key, by which the service
 * recognizes it.
 */
async function sendOnce<Data>({ headers, ...config }: { method: string; url: string; params?: object; data: unknown; headers?: object }) {
  const said = JSON.stringify([config.method, config.url, config.params, wordsOf(config.data)]);
  const { mark } = unanswered.get(said) ?? { mark: newId() };
  const form = formOf(globalThis.document?.activeElement);
  unanswered.delete(said);
  try {
    return await httpClient.request<Data>({ ...config, headers: { ...headers, "idempotency-key": mark } });
  } catch (failure) {
    const { response } = failure as HttpFailure;
    if (!response || response.status >= 500)
      unanswered.set(said, { mark, url: config.url, isTyped: !(config.data instanceof FormData), form });
    throw failure;
  }
}

/** Deletions that got no response. */
const unheard = new Set<string>();

/** Sends a deletion. If it is repeated after a lost response and the record no longer exists, it has succeeded. */
async function deleteOnce<Data>(config: { method: string; url: string; params?: object; data: unknown }) {
  const said = JSON.stringify([config.url, config.params, config.data]);
  const wasUnheard = unheard.delete(said);
  try {
    const reply = await httpClient.request<Data>(config);
    // the deleted record may come from such a request, and creating it again must not return the old response
    for (const [other, { url }] of unanswered) if (config.url.startsWith(`${url}/`)) unanswered.delete(other);
    return reply;
  } catch (failure) {
    const { response } = failure as HttpFailure;
    if (wasUnheard && response?.status === 404) return { data: { data: {}, result: config.url.split("/").at(-1) } as Data };
    if (!response || response.status >= 500) unheard.add(said);
    throw failure;
  }
}

type Send = <Data>(config: { method: string; url: string; data: unknown }) => Promise<{ data: Data }>;
const senders: Record<string, Send> = { post: sendOnce, patch: sendOnce, delete: deleteOnce };

async function ask<Result>(
  method: string,
  path: Path,
  body?: unknown,
  { background = true, over, ...options }: Options = {},
): Promise<Reply<Result>> {
  const config = { ...options, method, url: addressOf(path), data: body, background, ...(over && { headers: { "if-match": over } }) };
  const send: Send = senders[method] ?? httpClient.request.bind(httpClient);
  const asked = count;
  const { data, result, meta } = (await send<Partial<ApiEnvelope<Result>>>(config)).data;
  noteChange(method, path, body, result);
  // Responses without records contain no ids.
  if (result === undefined) return { entities: {}, result: data as Result, meta };
  const reply = { entities: data!, result, meta };
  // the store must process the response first
  for (const id of newsIn(data!, asked)) setTimeout(news.get(id)!.reload);
  return method === "get" && asked !== count ? withoutOld(reply, asked) : reply;
}

// Requests return the id of the record by default, or a given type: `get<Id[]>`, `post<{ link: string }>`.
export const get = <Result = Id>(path: Path, options?: Options) => ask<Result>("get", path, undefined, options);
export const post = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("post", path, body, options);
export const patch = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("patch", path, body, options);
export const put = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("put", path, body, options);
export const remove = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("delete", path, body, options);
