import type { ApiEnvelope, Id, Records } from "#common/api.ts";
import { httpClient } from "./http.ts";
import type { HttpFailure } from "./HttpClient.ts";

/** An address of the service. Each piece is encoded by itself, so that none can lead elsewhere. */
export type Path = readonly string[];

/** The pieces of an address that is declared whole, and those below it. */
export const below = (address: string, ...pieces: string[]): Path => [...address.slice(1).split("/"), ...pieces];

/** What the service answered: records for the store, which takes them over from every request, and what was asked for. */
export type Reply<Result = Id> = { entities: Records; result: Result; meta?: ApiEnvelope["meta"] };

/** Keeps the records of a reply from the caches that all others fill: they stand in `apart`. */
export const keepApart = <Result>({ entities: apart, ...reply }: Reply<Result>) => ({ ...reply, apart });

type Options = {
  /** What stands behind the path; members that hold nothing are left out. */
  params?: object;
  signal?: AbortSignal;
  /** The time of its last change that the record must still have, or the service refuses with `outdated`. */
  over?: string;
  /** False where the page's own address names what is asked for: then a refusal takes the place of the page. */
  background?: boolean;
};

export const addressOf = (path: Path) => `/${path.map(encodeURIComponent).join("/")}`;

const changes = new Map<unknown, number>();
/** How often this page has changed a record: an answer that was asked for before a change may not know of it yet. */
export const changesOf = (id: Id) => changes.get(id) ?? 0;

/** The marks of what was sent and got no answer, by what it said. */
const unanswered = new Map<string, string>();

/**
 * Sends what may do something twice. After a lost answer nobody can tell whether it did, so the same sent again has the
 * same mark, by which the service knows what it has made.
 */
async function sendOnce<Data>({ headers, ...config }: { method: string; url: string; data: unknown; headers?: object }) {
  const said = JSON.stringify([config.method, config.url, config.data]);
  const mark = unanswered.get(said) ?? crypto.randomUUID();
  unanswered.delete(said);
  try {
    return await httpClient.request<Data>({ ...config, headers: { ...headers, "idempotency-key": mark } });
  } catch (failure) {
    const { response } = failure as HttpFailure;
    if (!response || response.status >= 500) unanswered.set(said, mark);
    throw failure;
  }
}

async function ask<Result>(
  method: string,
  path: Path,
  body?: unknown,
  { background = true, over, ...options }: Options = {},
): Promise<Reply<Result>> {
  const config = { ...options, method, url: addressOf(path), data: body, background, ...(over && { headers: { "if-match": over } }) };
  // two files say the same here, and are none the less two
  const isMarked = ["post", "patch"].includes(method) && !(body instanceof FormData);
  const send = isMarked ? sendOnce : httpClient.request.bind(httpClient);
  const { data, result, meta } = (await send<Partial<ApiEnvelope<Result>>>(config)).data;
  if (!["get", "delete"].includes(method) && typeof result === "string") changes.set(result, changesOf(result) + 1);
  // what is no record comes without ids
  return result === undefined ? { entities: {}, result: data as Result, meta } : { entities: data!, result, meta };
}

// Most replies are about one record, whose id is their result. Others say what they bring: `get<Id[]>`, `post<{ link: string }>`.
export const get = <Result = Id>(path: Path, options?: Options) => ask<Result>("get", path, undefined, options);
export const post = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("post", path, body, options);
export const patch = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("patch", path, body, options);
export const put = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("put", path, body, options);
export const remove = <Result = Id>(path: Path, body?: unknown, options?: Options) => ask<Result>("delete", path, body, options);
