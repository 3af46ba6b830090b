/*
 * Checks how the settings slice merges, replaces and drops values, and which response wins when
 * requests overlap. The first tests feed hand-made actions straight to the reducer. The request
 * test uses a real store over a stubbed HTTP client, so each response arrives exactly when the
 * test calls its `respond`. The last test covers the lookup by prefix, without a store.
 */
import { expect, test } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { AppDispatch } from "#core/state/hooks.ts";
import { stubBrowser } from "#core/testing/page.ts";
import { pickSettingsByPrefix } from "./pickSettings.ts";
import { loadSettings, settingsStore, updateSettings } from "./store.ts";

const { reducer } = settingsStore;
const records = (values: Record<string, string>) => Object.fromEntries(Object.entries(values).map(([key, value]) => [key, { key, value }]));
/** Creates the action of another feature's successful request whose response contains settings. */
const fulfilledWith = (values: Record<string, string>) => ({
  type: "users/list/fulfilled",
  meta: { requestId: "1", requestStatus: "fulfilled" },
  payload: { entities: { settings: records(values) } },
});
/**
 * No case handles this action, so the reducer returns its initial state: no settings and
 * `isComplete` false.
 */
const start = reducer(undefined, { type: "start" });

test("settings from other responses are added to the existing ones", () => {
  const previous = reducer(start, fulfilledWith({ "main.name": "Acme", "main.timezone": "Europe/Kyiv" }));
  // The repeated key takes the newer value and the time zone survives. `isComplete` stays false
  // because only a successful `loadSettings` sets it.
  expect(reducer(previous, fulfilledWith({ "main.name": "Vorkan", "users.formatName": "last.first.middle" }))).toMatchObject({
    entity: { "main.name": "Vorkan", "main.timezone": "Europe/Kyiv", "users.formatName": "last.first.middle" },
    isComplete: false,
  });
});

// The second row signs out before a name is known, which must leave nothing.
test.each([
  [{ "main.name": "Acme", "main.timezone": "Europe/Kyiv" }, { "main.name": "Acme" }],
  [{ "main.timezone": "Europe/Kyiv" }, {}],
])("signing out keeps only the company's name: %o becomes %o", (settings, remaining) =>
  expect(reducer(reducer(start, fulfilledWith(settings)), clear()).entity).toEqual(remaining),
);

test("only the response to the latest request is stored, in whatever order responses arrive", async () => {
  stubBrowser("http://vorkan.test");
  const requests: { body: unknown; respond: (values: Record<string, string>) => void }[] = [];
  // Each promise stays pending until the test calls the matching `respond`.
  httpClient.send = (config) =>
    new Promise((resolve) => {
      const respond = (values: Record<string, string>) =>
        resolve({ config, status: 200, headers: {}, data: { data: { settings: records(values) }, result: Object.keys(values) } });
      requests.push({ body: config.data, respond });
    });
  const store = createAppStore([settingsStore]);
  const state = () => store.getState().settings;
  // Returns `done` inside an object, since awaiting `send` would otherwise also await the request,
  // which cannot finish before `respond` is called.
  async function send(request: ReturnType<typeof loadSettings | typeof updateSettings>) {
    const count = requests.length;
    const done = request(store.dispatch as AppDispatch);
    // Waits until the stub has received the request, so that `requests.at(-1)` is the one just
    // dispatched.
    await expect.poll(() => requests.length).toBe(count + 1);
    return { ...requests.at(-1)!, done };
  }
  const all = { "main.name": "Acme", "main.country": "UA" };

  const visitorRequest = await send(loadSettings());
  // Starting the second load aborts the first.
  const userRequest = await send(loadSettings());
  userRequest.respond(all);
  await userRequest.done;
  visitorRequest.respond({ "main.name": "Acme" });
  await visitorRequest.done;
  // A full load replaces all settings, so accepting the visitor's late response would have removed
  // "main.country".
  expect(state()).toMatchObject({ entity: all, status: "success", isComplete: true, response: null });

  const lateRequest = await send(loadSettings());
  const saveRequest = await send(updateSettings({ "main.country": "PL", "main.name": "Acme" }));
  expect(saveRequest.body).toEqual({ data: Object.values(records({ "main.country": "PL", "main.name": "Acme" })) });
  // The response leaves out the name, which must survive from the earlier load because updates are
  // merged.
  saveRequest.respond({ "main.country": "PL" });
  await saveRequest.done;
  // This outdated response would turn the country back to "UA", had the update not aborted its
  // request.
  lateRequest.respond(all);
  await lateRequest.done;
  expect(state()).toMatchObject({
    entity: { "main.country": "PL", "main.name": "Acme" },
    response: { type: "success", data: { name: "update" } },
  });
});

test("a feature finds its own settings under short names", () => {
  const settings = records({ "users.formatName": "first.middle.last", "users.discord.webhook.url": "x", "main.name": "Acme" });
  expect(pickSettingsByPrefix(settings, "users.")).toEqual({ formatName: "first.middle.last", discordWebhookUrl: "x" });
  expect(pickSettingsByPrefix(undefined, "users.")).toEqual({});
});
