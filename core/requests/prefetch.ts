import { effectiveLanguage } from "../i18n/languages.ts";
import type { CoreState } from "../state/coreSlice.ts";
import { readPersisted } from "../state/saved.ts";
import { getApiUrl, getTenantName } from "./apiUrl.ts";

type PrefetchedRequest = { authorization: string; response: Promise<Response | undefined> };
const prefetched = new Map<string, PrefetchedRequest>();

/** Time in milliseconds after the start of the page until which prefetched responses are valid. */
const validUntil = 10_000;

/** Prefetches data that every page needs, while the client's code loads. `view` is the session's token for URLs of files. */
export function prefetch(pathsFor: (session: { view: string }) => string[]) {
  const { token, view } = readPersisted<{ token?: string; view?: string }>("state.auth") ?? {};
  const tenant = getTenantName();
  if (!token || !tenant) return;
  const { current = null, list = [] } = readPersisted<Partial<CoreState["language"]>>("state.core.language") ?? {};
  const authorization = `Bearer ${token}`;
  const headers = {
    Authorization: authorization,
    "x-client": tenant,
    "x-lang": (effectiveLanguage(current, list).option?.code ?? "EN").toLowerCase(),
  };
  for (const path of pathsFor({ view: view ?? "" })) {
    const url = getApiUrl() + path;
    prefetched.set(url, { authorization, response: fetch(url, { headers }).catch(() => undefined) });
  }
}

/** Returns a prefetched response of the same user, once. After an error, the client sends the request again. */
export async function takePrefetched(url: string, authorization: unknown) {
  const request = prefetched.get(url);
  prefetched.delete(url);
  if (!request || request.authorization !== authorization || performance.now() > validUntil) return;
  const response = await request.response;
  return response?.ok ? response : undefined;
}
