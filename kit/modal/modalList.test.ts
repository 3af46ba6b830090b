/*
 * Checks how the state of open modals is built, changed and read. One modal is created up front
 * and shared by the tests, which pass it to `patchModal` or `addActions` and look at the returned
 * copy. The mocks are never called: they only serve as distinct functions, so that the order and
 * identity of handlers can be compared.
 */
import { expect, test, vi } from "vitest";
import { addActions, createModal, handlersOf, patchModal } from "./modalList.ts";
import type { ModalPatch, OpenModal } from "./types.ts";

const [closeModal, submit, other] = [vi.fn(), vi.fn(), vi.fn()];
const cancel = { id: "cancel", title: "Cancel", action: "close" };
const save = { id: "save", title: "Save", action: "submit" };
/**
 * The default handler goes first, so `actions` becomes { submit: [submit], close: [closeModal,
 * other] }. The case that replaces `close` depends on this order.
 */
const modal = createModal(
  { id: "m", title: "Files", data: { list: [1, 2], from: "users" }, buttons: [cancel, save], actions: { submit, close: other } },
  closeModal,
);

// Each expected value is spread over the unchanged modal, so {} means that the patch had no
// effect.
test.each<[string, ModalPatch, Partial<OpenModal>]>([
  ["properties that it was not opened with are ignored", { subtitle: "x" }, {}],
  ["the status can always be set", { status: "loading", loadingActions: ["submit"] }, { status: "loading", loadingActions: ["submit"] }],
  ["undefined changes nothing", { title: undefined }, { title: "Files" }],
  ["data is merged, its lists by position", { data: { list: [3] } }, { data: { list: [3, 2], from: "users" } }],
  [
    "buttons are changed by their ids, and unknown ids are ignored",
    {
      buttons: [
        { id: "save", title: "Send" },
        { id: "new", title: "?" },
      ],
    },
    { buttons: [cancel, { ...save, title: "Send" }] },
  ],
  ["buttons can be replaced", { buttons: [{ title: "OK" }], mergeStrategy: "rewrite" }, { buttons: [{ title: "OK" }] }],
  [
    "a body can replace the default close handler, which is the first one",
    { actions: { close: submit } },
    { actions: { submit: [submit], close: [submit, other] } },
  ],
])("an open modal is changed: %s", (_, patch, expected) => expect(patchModal(modal, patch)).toEqual({ ...modal, ...expected }));

test("a body adds handlers to existing ones, or replaces them with `rewrite`", () => {
  expect(handlersOf(addActions(modal, { submit: other }), "submit")).toEqual([submit, other]);
  expect(handlersOf(addActions(modal, { submit: other }, { rewrite: true }), "submit")).toEqual([other]);
});
test("the fallback handles only actions without handlers", () => {
  const withFallback = addActions(modal, { fallback: other });
  expect(handlersOf(withFallback, "assign")).toEqual([other]);
  expect(handlersOf(withFallback, "submit")).toEqual([submit]);
  // Without an action, the result is empty before `fallback` is even looked up.
  const noAction = undefined;
  expect(handlersOf(withFallback, noAction)).toEqual([]);
});
test("a modal can be opened without the default close handler", () => {
  expect(handlersOf(createModal({ preventDefaultClose: true }, closeModal), "close")).toEqual([]);
});
