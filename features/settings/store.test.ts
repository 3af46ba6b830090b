import { expect, test } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { clear } from "#core/state/coreSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { AppDispatch } from "#core/state/hooks.ts";
import { openPage } from "#core/testing/page.ts";
import { pickSettingsByPrefix } from "./pickSettings.ts";
import { loadSettings, settingsStore, updateSettings } from "./store.ts";

const { reducer } = settingsStore;
const records = (values: Record<string, string>) => Object.fromEntries(Object.entries(values).map(([key, value]) => [key, { key, value }]));
/** Creates the action of another feature's successful request whose response contains settings. */
const bring = (values: Record<string, string>) => ({
  type: "users/list/fulfilled",
  meta: { requestId: "1", requestStatus: "fulfilled" },
  payload: { entities: { settings: records(values) } },
});
const start = reducer(undefined, { type: "start" });

test("settings of any reply replace the known ones", () => {
  const known = reducer(start, bring({ "main.name": "Acme", "main.timezone": "Europe/Kyiv" }));
  expect(reducer(known, bring({ "users.formatName": "last.first.middle" })).entity).toEqual({ "users.formatName": "last.first.middle" });
});

test.each([
  [{ "main.name": "Acme", "main.timezone": "Europe/Kyiv" }, { "main.name": "Acme" }],
  [{ "main.timezone": "Europe/Kyiv" }, {}],
])("of %o signing out leaves %o", (known, left) => expect(reducer(reducer(start, bring(known)), clear()).entity).toEqual(left));

test("the newest request decides, whenever the others answer", async () => {
  openPage("http://vorkan.test");
  const asked: { body: unknown; answer: (values: Record<string, string>) => void }[] = [];
  httpClient.send = (config) =>
    new Promise((resolve) => {
      const answer = (values: Record<string, string>) =>
        resolve({ config, status: 200, headers: {}, data: { data: { settings: records(values) }, result: Object.keys(values) } });
      asked.push({ body: config.data, answer });
    });
  const store = createAppStore([settingsStore]);
  const state = () => store.getState().settings;
  async function send(request: ReturnType<typeof loadSettings | typeof updateSettings>) {
    const count = asked.length;
    const done = request(store.dispatch as AppDispatch);
    await expect.poll(() => asked.length).toBe(count + 1);
    return { ...asked.at(-1)!, done };
  }
  const all = { "main.name": "Acme", "main.country": "UA" };

  const visitors = await send(loadSettings());
  const own = await send(loadSettings());
  own.answer(all);
  await own.done;
  visitors.answer({ "main.name": "Acme" });
  await visitors.done;
  expect(state()).toMatchObject({ entity: all, status: "success", isWhole: true, response: null });

  const late = await send(loadSettings());
  const save = await send(updateSettings({ "main.country": "PL", "main.name": "Acme" }));
  expect(save.body).toEqual({ data: Object.values(records({ "main.country": "PL", "main.name": "Acme" })) });
  save.answer({ ...all, "main.country": "PL" });
  await save.done;
  late.answer(all);
  await late.done;
  expect(state()).toMatchObject({
    entity: { "main.country": "PL" },
    isWhole: true,
    response: { type: "success", data: { name: "update" } },
  });
});

test("a feature finds its own settings under short names", () => {
  const settings = records({ "users.formatName": "first.middle.last", "users.discord.webhook.url": "x", "main.name": "Acme" });
  expect(pickSettingsByPrefix(settings, "users.")).toEqual({ formatName: "first.middle.last", discordWebhookUrl: "x" });
  expect(pickSettingsByPrefix(undefined, "users.")).toEqual({});
});
