import { renderToStaticMarkup } from "react-dom/server";
import { Provider } from "react-redux";
import sharp from "sharp";
import { afterAll, beforeAll, expect, test } from "vitest";
import { httpClient } from "#core/requests/http.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { openPage } from "#core/testing/page.ts";
import { startTesting, type Testing } from "#server/testing.ts";
import { useFileCommands, useFileUpload, useFileView } from "./public.ts";

let vorkan: Testing;
type Files = ReturnType<typeof useFileUpload> & ReturnType<typeof useFileView> & ReturnType<typeof useFileCommands>;
let files: Files;

/** What a page gets when it asks for the hooks. */
function Page({ onOpen }: { onOpen: (files: Files) => void }) {
  onOpen({ ...useFileUpload(), ...useFileView(), ...useFileCommands() });
  return null;
}

beforeAll(async () => {
  vorkan = await startTesting();
  openPage(vorkan.url);
  const person = vorkan.person();
  httpClient.defaults.headers.common.Authorization = person.headers.Authorization;
  const store = createAppStore();
  const { view } = vorkan.service.sessions.start(vorkan.store, person.id, false);
  store.dispatch(authSlice.actions.touchToken({ view }));
  renderToStaticMarkup(
    <Provider store={store}>
      <Page onOpen={(found) => void (files = found)} />
    </Provider>,
  );
});
afterAll(() => vorkan.close());

const options = { assignment: "file", mimeType: "image" } as const;

test("a picture is stored, shown at its address and deleted", async () => {
  const content = await sharp({ create: { width: 2, height: 2, channels: 3, background: "teal" } })
    .jpeg()
    .toBuffer();
  const picture = new File([new Uint8Array(content)], "desk.jpg");
  const { result, entities } = await files.upload(picture, options);
  expect(entities.file![result[0]!]).toMatchObject({ name: "desk", format: "jpg", assignment: "file" });
  const shown = async () => (await fetch(files.src(result[0]!, { size: { width: 300 } }))).status;
  expect(await shown()).toBe(200);
  expect(await files.removeMany(result)).toBe(result[0]);
  expect(await shown()).toBe(404);
  expect(await files.removeMany(result)).toBeUndefined();
});

test("a refused file has no id, nor has one that does not arrive", async () => {
  const text = new File(["text"], "desk.jpg", { type: "image/jpeg" });
  expect(await files.upload(text, options)).toMatchObject({ result: [], entities: {} });
  openPage("http://127.0.0.1:1");
  expect(await files.upload(text, options)).toMatchObject({ result: [] });
});
