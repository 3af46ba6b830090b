import { renderToStaticMarkup } from "react-dom/server";
import { Provider } from "react-redux";
import sharp from "sharp";
import { afterAll, beforeAll, expect, test } from "vitest";
import { file as storedFile } from "#common/records/file.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { RootState } from "#core/state/hooks.ts";
import { openPage, signAs } from "#core/testing/page.ts";
import { startTesting, type Testing } from "#server/testing.ts";
import { files as filesStore } from "./store.ts";
import { useFileCommands, useFileUpload, useFileView } from "./public.ts";

let vorkan: Testing;
type Files = ReturnType<typeof useFileUpload> & ReturnType<typeof useFileView> & ReturnType<typeof useFileCommands>;
let files: Files;

/** Passes the hooks' results to the test. */
function Page({ onOpen }: { onOpen: (files: Files) => void }) {
  onOpen({ ...useFileUpload(), ...useFileView(), ...useFileCommands() });
  return null;
}

beforeAll(async () => {
  vorkan = await startTesting();
  openPage(vorkan.url);
  const person = vorkan.person();
  signAs(person);
  const store = createAppStore();
  const { view } = vorkan.service.sessions.start(vorkan.store, person.id, false);
  store.dispatch(authSlice.actions.updateSession({ view }));
  renderToStaticMarkup(
    <Provider store={store}>
      <Page onOpen={(found) => void (files = found)} />
    </Provider>,
  );
});
afterAll(() => vorkan.close());

const options = { assignment: "file", mimeType: "image" } as const;

test("a picture is stored, served at its URL and deleted", async () => {
  const content = await sharp({ create: { width: 2, height: 2, channels: 3, background: "teal" } })
    .jpeg()
    .toBuffer();
  const picture = new File([new Uint8Array(content)], "desk.jpg");
  const { result, entities } = await files.upload(picture, options);
  expect(entities.file![result[0]!]).toMatchObject({ name: "desk", format: "jpg", assignment: "file" });
  const viewStatus = async () => (await fetch(files.src(result[0]!, { size: { width: 300 } }))).status;
  expect(await viewStatus()).toBe(200);
  expect(await files.removeMany(result)).toBe(result[0]);
  expect(await viewStatus()).toBe(404);
  expect(await files.removeMany(result)).toBeUndefined();
});

test("a rejected upload returns no id, nor does one without a connection", async () => {
  const text = new File(["text"], "desk.jpg", { type: "image/jpeg" });
  expect(await files.upload(text, options)).toMatchObject({ result: [], entities: {} });
  openPage("http://127.0.0.1:1");
  expect(await files.upload(text, options)).toMatchObject({ result: [] });
});

test("pages are appended, and no file is skipped after a deletion; another location starts again", async () => {
  openPage(vorkan.url);
  const admin = vorkan.person(["all"]);
  signAs(admin);
  const defaultValues = { format: "pdf", mimetype: "application/pdf", size: 1, assignment: "direct", createdById: admin.id } as const;
  for (let number = 100; number < 160; number += 1) vorkan.store.insert(storedFile, { ...defaultValues, name: `File ${number}` });

  const store = createAppStore([]);
  const { list } = filesStore;
  const state = () => filesStore.read(store.getState() as RootState).list;
  const load = () => store.dispatch(list.load(state()));
  const names = () => state().ids.map((id) => store.getState().records.file![id]!.name);
  store.dispatch(list.actions.setOrder({ field: "name", direction: "asc" }));
  await load();
  store.dispatch(list.actions.setPagination({ page: 1 }));
  await load();
  const [first] = state().ids;
  vorkan.store.remove(storedFile, first!);
  store.dispatch(forgetRecords({ kind: "file", ids: [first!] }));
  await load();
  expect([names().length, new Set(names()).size, names().at(-1), state().total]).toEqual([50, 50, "File 150", 59]);

  // phones add a space after a completed word, which must not cause another request
  store.dispatch(list.actions.setSearch("File 150"));
  await load();
  store.dispatch(list.actions.setSearch("File 150 "));
  expect(names()).toEqual(["File 150"]);

  store.dispatch(list.actions.setFilters({ navigation: "trash" }));
  expect([state().page, state().ids]).toEqual([0, []]);
});
