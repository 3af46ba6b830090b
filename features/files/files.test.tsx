/*
 * Runs the files feature against a real test server with a stubbed browser, so uploads, image URLs
 * and list requests go over HTTP. A throwaway render of `Page` captures the functions of the
 * hooks, which the upload tests then call outside React. The list tests skip components: they
 * dispatch actions to a fresh app store and read the slice back. Server data is shared by the
 * tests and is not reset between them, so the order of the list tests matters.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { Provider } from "react-redux";
import { MemoryRouter } from "react-router";
import sharp from "sharp";
import { afterAll, beforeAll, beforeEach, describe, expect, test } from "vitest";
import { file as storedFile } from "#common/records/file.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { loadNamespaces, startTranslator } from "#core/i18n/translator.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { RootState } from "#core/state/hooks.ts";
import { stubBrowser, signAs } from "#core/testing/page.ts";
import { startTesting, type Testing } from "#server/testing.ts";
import { FilesListViewBox } from "./attachments/FilesListViewBox.tsx";
import { files as filesStore, type AttachedFile } from "./store.ts";
import { useFileCommands, useFileUpload, useFileView } from "./public.ts";

let testing: Testing;
type Files = ReturnType<typeof useFileUpload> & ReturnType<typeof useFileView> & ReturnType<typeof useFileCommands>;
let files: Files;

/** Passes the hooks' results to the test. */
function Page({ onRender }: { onRender: (files: Files) => void }) {
  // Merges the three hooks into one object, as they can only be called while a component renders.
  // The functions stay usable afterwards because they work on the store given to the provider.
  onRender({ ...useFileUpload(), ...useFileView(), ...useFileCommands() });
  return null;
}

beforeAll(async () => {
  testing = await startTesting();
  // The address must be set and the person signed in before the hooks are used, because their
  // requests go to this server as this person.
  stubBrowser(testing.url);
  const person = testing.person();
  signAs(person);
  const store = createAppStore();
  // `view` is the token in the URLs of files
  const { view } = testing.service.sessions.start(testing.store, person.id);
  // Without this token in the store, `files.src` could not build a URL that the server accepts
  // from a plain `fetch`, as an image element would request it.
  store.dispatch(authSlice.actions.touchToken({ view }));
  renderToStaticMarkup(
    <Provider store={store}>
      <Page onRender={(found) => void (files = found)} />
    </Provider>,
  );
});
afterAll(() => testing.close());

const options = { assignment: "file", mimeType: "image" } as const;

test("a picture is stored, served at its URL and deleted", async () => {
  // Encodes a genuine JPEG of 2 by 2 pixels, because the server looks at the content: the next
  // test shows that plain text with a JPEG name is rejected.
  const content = await sharp({ create: { width: 2, height: 2, channels: 3, background: "teal" } })
    .jpeg()
    .toBuffer();
  const picture = new File([new Uint8Array(content)], "desk.jpg");
  const { result, entities } = await files.upload(picture, options);
  expect(entities.file![result[0]!]).toMatchObject({ name: "desk", format: "jpg", assignment: "file" });
  // Builds the URL and fetches it anew at each call, so the same check gives 200 before the
  // deletion and 404 after it.
  const viewStatus = async () => (await fetch(files.src(result[0]!, { size: { width: 300 } }))).status;
  expect(await viewStatus()).toBe(200);
  expect(await files.removeMany(result)).toBeDefined();
  expect(await viewStatus()).toBe(404);
  // the picture has already been deleted
  expect(await files.removeMany(result)).toBeUndefined();
});

test("an upload returns no id if it is rejected or there is no connection", async () => {
  // Both the name and the declared type claim a JPEG, but the content is text, so the rejection
  // can only come from examining the bytes.
  const text = new File(["text"], "desk.jpg", { type: "image/jpeg" });
  expect(await files.upload(text, options)).toMatchObject({ result: [], entities: {} });
  // Nothing is expected to listen on port 1, so the connection fails. The stub remains in place
  // after this test, which is why the list tests set the server's address again.
  stubBrowser("http://127.0.0.1:1");
  expect(await files.upload(text, options)).toMatchObject({ result: [] });
});

test("the card of a record shows the newest files", async () => {
  await startTranslator({ core: () => import("#core/texts/en/index.ts"), files: () => import("./texts/en.ts") }, "en-GB");
  await loadNamespaces("files");
  // The dates ascend with the ids, so the input is in the opposite order to the expected output.
  // Of the four files, the two newest remain: 04, then 03.
  const days = ["01", "02", "03", "04"];
  const attached = days.map((day) => ({ id: day, name: `File ${day}`, mimetype: "text/plain", createdAt: `2026-01-${day}` }));
  // `hiddenSize` is the number of files shown
  const markup = renderToStaticMarkup(
    <Provider store={createAppStore()}>
      <MemoryRouter>
        <FilesListViewBox files={attached as AttachedFile[]} hiddenSize={2} />
      </MemoryRouter>
    </Provider>,
  );
  expect(markup.match(/File \d+/g)).toEqual(["File 04", "File 03"]);
});

// The list loads pages of 25 files, and appends each to the previous ones.
describe("the list of 60 files", () => {
  const { list } = filesStore;
  let store: ReturnType<typeof createAppStore>;
  // Reads the slice anew at each call. A state kept in a variable would be outdated after the next
  // dispatch.
  const state = () => filesStore.read(store.getState() as RootState).list;
  const load = () => store.dispatch(list.load(state()));
  const names = () => state().ids.map((id) => store.getState().records.file![id]!.name);
  const defaultValues = { format: "pdf", mimetype: "application/pdf", size: 1, assignment: "direct" } as const;

  beforeAll(() => {
    stubBrowser(testing.url);
    const admin = testing.person(["all"]);
    signAs(admin);
    // Creates "File 100" to "File 159". As the numbers all have three digits, sorting by name
    // gives the same order as sorting by number.
    for (let number = 100; number < 160; number += 1)
      testing.store.insert(storedFile, { ...defaultValues, name: `File ${number}`, createdById: admin.id });
  });
  beforeEach(async () => {
    // A new store per test drops the loaded pages, but not changes made on the server. After the
    // load, the list holds "File 100" to "File 124", unless an earlier test removed or renamed
    // some.
    store = createAppStore();
    store.dispatch(list.actions.touchOrder({ field: "name", direction: "asc" }));
    await load();
  });

  test("starts with the first page at another location", async () => {
    store.dispatch(list.actions.touchPagination({ page: 1 }));
    await load();
    store.dispatch(list.actions.touchFilters({ navigation: "trash" }));
    expect(state()).toMatchObject({ page: 0, ids: [] });
  });

  // phones add a space after a completed word
  test("keeps its files when a space is added to the search", async () => {
    store.dispatch(list.actions.touchSearch("File 150"));
    await load();
    // There is no load after this change, so the name can only still be there if the action left
    // the ids alone.
    store.dispatch(list.actions.touchSearch("File 150 "));
    expect(names()).toEqual(["File 150"]);
  });

  test("skips no file on the second page after one was deleted from the first", async () => {
    store.dispatch(list.actions.touchPagination({ page: 1 }));
    await load();
    const [first] = state().ids;
    testing.store.remove(storedFile, first!);
    // Removes the record from the client as well, as a deletion in the app would. The loaded part
    // now has one file less than two full pages, so continuing at offset 50 would skip a file.
    store.dispatch(forgetRecords({ kind: "file", ids: [first!] }));
    await load();
    // Index 0 gives "File 101" and index 49 gives "File 150": two full pages without a gap, from
    // the 59 files that are left.
    expect(names()).toEqual(Array.from({ length: 50 }, (_, index) => `File ${index + 101}`));
    expect(state().total).toBe(59);
  });

  test("shows what others have added to the first page and deleted from it, after the second one was loaded", async () => {
    store.dispatch(list.actions.touchPagination({ page: 1 }));
    await load();
    // "File 100" was deleted by the previous test, so these are "File 101" and "File 102". One is
    // renamed and the other removed, which makes "File 103" the third name after the two that
    // start with "A".
    const [first, second] = state().ids;
    testing.store.remove(storedFile, second!);
    testing.store.update(storedFile, first!, { name: "A renamed file" });
    testing.store.insert(storedFile, { ...defaultValues, name: "An added file" });
    await load();
    expect(names().slice(0, 3)).toEqual(["A renamed file", "An added file", "File 103"]);
  });
});
