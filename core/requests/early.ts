import { effectiveLanguage } from "../i18n/languages.ts";
import type { CoreState } from "../state/coreSlice.ts";
import { readPersisted } from "../state/saved.ts";
import { getApiUrl, getTenantName } from "./address.ts";

type Early = { authorization: string; answer: Promise<Response | undefined> };
const asked = new Map<string, Early>();

/** Lifetime of prefetched responses in milliseconds. */
const lifetime = 10_000;

/** Prefetches the data of every page while the client's code loads. */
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
    asked.set(url, { authorization, answer: fetch(url, { headers }).catch(() => undefined) });
  }
}

/** Returns a prefetched response of the same user, once. After an error, the client sends the request again. */
export async function takePrefetched(url: string, authorization: unknown) {
  const early = asked.get(url);
  asked.delete(url);
  if (!early || early.authorization !== authorization || performance.now() > lifetime) return;
  const answer = await early.answer;
  return answer?.ok ? answer : undefined;
}
