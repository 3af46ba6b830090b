// @vitest-environment jsdom
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import { authSlice } from "../session/authSlice.ts";
import { clear } from "./coreSlice.ts";
import { createAppStore } from "./createAppStore.ts";
import { declareUnsent, readUnsent, type Unsent } from "./unsent.ts";

/**
 * The kind "notes" is the outer key in the expected texts, and the id "a" the inner one.
 */
const useNote = declareUnsent<string>("notes");

/** Signs in, and renders a form that can save its text. */
async function openForm() {
  const store = createAppStore();
  // `save` ignores texts while the auth state has no token.
  store.dispatch(authSlice.actions.touchToken({ token: "t", view: "v" }));
  let note: Unsent<string> | undefined;
  function Form() {
    note = useNote("a");
    return null;
  }
  createRoot(document.createElement("div")).render(
    <Provider store={store}>
      <Form />
    </Provider>,
  );
  // React renders asynchronously, so `note` is not yet set when `render` returns.
  await expect.poll(() => note).toBeDefined();
  return { store, save: note!.save };
}
/**
 * A second store reads the same local storage, as a reloaded page would.
 */
const stateAfterReload = () => createAppStore().getState();

test("a text that its form saves twice is stored once, and survives a reload", async () => {
  const { store, save } = await openForm();
  save("Half a w");
  // Equals the last text in the queue, so it is not added again.
  save("Half a w");
  for (const state of [store.getState(), stateAfterReload()]) expect(readUnsent(state)).toEqual({ notes: { a: ["Half a w"] } });
});

test("a form that unmounts after signing out saves nothing for the next user", async () => {
  const { store, save } = await openForm();
  save("Half a w");
  store.dispatch(clear());
  // This `save` was created before signing out, but reads the current token on each call and
  // therefore stores nothing.
  save("Half a w");
  for (const state of [store.getState(), stateAfterReload()]) expect(readUnsent(state)).toEqual({});
});
