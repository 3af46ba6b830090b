import { isTimeZone } from "#common/formats.ts";
import { text } from "#common/record.ts";
import { readValue, textOf } from "#common/values.ts";
import { publicRoute, userRoute, type Call, type OpenCall } from "../engine/call.ts";
import type { Feature, Setting, SettingChange } from "../engine/feature.ts";
import { authenticate } from "../engine/http/api.ts";
import type { Person } from "../engine/person.ts";
import { forbidden, invalidFields, type FieldError, type FieldErrors } from "../engine/httpError.ts";
import { serviceInfo } from "../engine/serviceInfo.ts";
import { setSetting, setting, settingOf } from "../engine/settings.ts";

/** With the URL of a webhook, anybody could post to the company's chat. */
const isSecret = (key: string) => key.endsWith(".webhook.url");

const canWrite = (person: Person, { write }: Setting) =>
  write.every((permission) => (permission === "owner" ? person.isOwner : person.can(permission)));

/** Returns the declarations of all settings by key. */
const declarationsOf = ({ service }: OpenCall): ReadonlyMap<string, Setting> =>
  new Map(service.features.flatMap((feature) => Object.entries(feature.settings ?? {})));

/** Responds with the settings that the user may read; visitors get the company's name only. */
function settingsResponse(call: OpenCall, person?: Person) {
  const declarations = declarationsOf(call);
  const tenantSettings = [...declarations].flatMap(([key, { storage }]) => (storage ? [{ key, value: storage.read(call.tenant) }] : []));
  function isReadable({ key }: { key: string }) {
    if (!person) return key === "main.name";
    const declaration = declarations.get(key);
    return !isSecret(key) || (declaration !== undefined && canWrite(person, declaration));
  }
  const found = [...call.store.find(setting, "true"), ...tenantSettings].filter(isReadable);
  return {
    data: { settings: Object.fromEntries(found.map(({ key, value }) => [key, { key, value }])) },
    result: found.map(({ key }) => key),
    meta: { core: serviceInfo },
  };
}

type Change = SettingChange & { declaration: Setting };

/** Returns the text to store, or why the sent value is invalid. */
function readSetting(call: Call, { field, check }: Setting, sent: unknown): { value: string } | { error: FieldError } {
  const result = readValue(field, sent ?? null);
  if (result.error) return { error: result.error };
  const value = String(result.value ?? "");
  const message = value && check?.(value, call);
  return message ? { error: { message } } : { value };
}

/** Returns the changes to settings that the user may change. Others are ignored, since forms send them too. */
function readChanges(call: Call): Change[] {
  const { data } = call.body;
  if (!Array.isArray(data)) throw invalidFields({ data: "list" });
  const declarations = declarationsOf(call);
  const errors: FieldErrors = {};
  const changes: Change[] = [];
  for (const sent of data as ({ key?: unknown; value?: unknown } | null)[]) {
    const key = textOf(sent?.key);
    const declaration = declarations.get(key);
    if (!declaration || !canWrite(call.person, declaration)) continue;
    const result = readSetting(call, declaration, sent!.value);
    if ("error" in result) {
      errors[key] = [result.error];
      continue;
    }
    const before = declaration.storage?.read(call.tenant) ?? settingOf(call.store, key);
    changes.push({ key, value: result.value, before, declaration });
  }
  if (Object.keys(errors).length > 0) throw invalidFields(errors);
  if (changes.length === 0 && data.length > 0) throw forbidden();
  return changes;
}

function save(call: Call) {
  const { service, store, tenant, person, page } = call;
  const sent = readChanges(call);
  const changes = sent.filter(({ value, before }) => value !== before);
  store.transaction(() => {
    for (const { key, value, declaration } of sent) if (!declaration.storage) setSetting(store, key, value);
    for (const { value, before, declaration } of changes) declaration.onChange?.(value, call, before);
    // settings can share a function, which then runs once
    for (const [afterChanges, relatedChanges] of Map.groupBy(changes, ({ declaration }) => declaration.afterChanges))
      afterChanges?.(call, relatedChanges);
  });
  for (const { value, declaration } of changes) declaration.storage?.write(value, call);
  if (changes.length > 0) service.events.send(tenant, "settings:item.update", {}, () => true, page);
  return settingsResponse(call, person);
}

const mainSetting: Setting = { write: ["settings.main.write"], field: text({ max: 190 }) };
/** Returns a check that rejects other values with the error "choice". */
const matching = (pattern: RegExp) => (value: string) => (pattern.test(value) ? undefined : "choice");

export const settings: Feature = {
  routes: [
    // An expired token is rejected, so that the client renews it and gets all settings.
    publicRoute("GET", "/settings", (call) => {
      const isSignedIn = call.request.headers.authorization !== undefined;
      return settingsResponse(call, isSignedIn ? authenticate(call.service, call.tenant, call.request).person : undefined);
    }),
    userRoute("PUT", "/settings", save),
  ],
  settings: {
    "main.name": { ...mainSetting, field: text({ required: true, max: 190 }) },
    "main.timezone": { ...mainSetting, check: (value) => (isTimeZone(value) ? undefined : "choice") },
    // an invalid code would break every page that shows an amount or a country
    "main.currency": { ...mainSetting, check: matching(/^[A-Z]{3}$/) },
    "main.country": { ...mainSetting, check: matching(/^[A-Z]{2}$/) },
  },
};
