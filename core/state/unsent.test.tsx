// @vitest-environment jsdom
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test } from "vitest";
import { authSlice } from "../session/authSlice.ts";
import { clear } from "./coreSlice.ts";
import { createAppStore } from "./createAppStore.ts";
import { declareUnsent, readUnsent, type Unsent } from "./unsent.ts";

const useNote = declareUnsent<string>("notes");

test("an unsent text is saved once, also across a reload, and not for the next user, even if its form unmounts later", async () => {
  const store = createAppStore();
  store.dispatch(authSlice.actions.updateSession({ token: "t", view: "v" }));
  let note: Unsent<string> | undefined;
  const Form = () => ((note = useNote("a")), null);
  createRoot(document.createElement("div")).render(
    <Provider store={store}>
      <Form />
    </Provider>,
  );
  await expect.poll(() => note).toBeDefined();
  for (const _ of ["when the session ends", "when the form goes"]) note!.save("Half a w");
  const afterReload = () => createAppStore().getState();
  for (const state of [store.getState(), afterReload()]) expect(readUnsent(state)).toEqual({ notes: { a: ["Half a w"] } });
  store.dispatch(clear());
  note!.save("Half a w");
  for (const state of [store.getState(), afterReload()]) expect(readUnsent(state)).toEqual({});
});
