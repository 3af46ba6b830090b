import { languageCodes } from "#common/api.ts";
import { declareRecord, text } from "#common/record.ts";
import { open } from "../engine/call.ts";
import type { Store } from "../engine/data/store.ts";
import type { Feature } from "../engine/feature.ts";
import { bearerOf } from "../engine/http/api.ts";

const setting = declareRecord("setting", { key: text({ required: true }), value: text() });

export function setSetting(store: Store, key: string, value: string): void {
  const [known] = store.find(setting, "key = ?", key);
  if (known) store.update(setting, known.id, { value });
  else store.insert(setting, { key, value });
}

export const settings: Feature = {
  kinds: [{ record: setting, indexes: [["key"]] }],
  routes: [
    // The sign-in page asks too: without a bearer it gets the company's name alone. An expired bearer is refused,
    // so that the client renews it and gets the whole set.
    open("GET", "/settings", ({ service, tenant, store, request }) => {
      const isSignedIn = request.headers.authorization !== undefined && bearerOf(service, tenant, request) !== undefined;
      const found = isSignedIn ? store.find(setting, "true") : store.find(setting, "key = 'main.name'");
      return {
        data: { settings: Object.fromEntries(found.map(({ key, value }) => [key, { key, value }])) },
        result: found.map(({ key }) => key),
        meta: { core: { languages: languageCodes } },
      };
    }),
  ],
};
