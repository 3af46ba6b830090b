import { expect, test, vi } from "vitest";
import { addActions, createModal, handlersOf, patchModal } from "./modalList.ts";
import type { ModalPatch, OpenModal } from "./types.ts";

const [own, submit, other] = [vi.fn(), vi.fn(), vi.fn()];
const cancel = { id: "cancel", title: "Cancel", action: "close" };
const save = { id: "save", title: "Save", action: "submit" };
const modal = createModal(
  { id: "m", title: "Files", data: { list: [1, 2], from: "users" }, buttons: [cancel, save], actions: { submit, close: other } },
  own,
);

test.each<[string, ModalPatch, Partial<OpenModal>]>([
  ["properties that it was opened without are ignored", { subtitle: "x" }, {}],
  ["the status can always be set", { status: "loading", loadingActions: ["submit"] }, { status: "loading", loadingActions: ["submit"] }],
  ["undefined changes nothing", { title: undefined }, { title: "Files" }],
  ["data is merged, its lists by position", { data: { list: [3] } }, { data: { list: [3, 2], from: "users" } }],
  [
    "a button is found by its id",
    {
      buttons: [
        { id: "save", title: "Send" },
        { id: "new", title: "?" },
      ],
    },
    { buttons: [cancel, { ...save, title: "Send" }] },
  ],
  ["buttons can be replaced", { buttons: [{ title: "OK" }], mergeStrategy: "rewrite" }, { buttons: [{ title: "OK" }] }],
  ["a body can forbid closing", { actions: { close: submit } }, { actions: { submit: [submit], close: [submit, other] } }],
])("an open modal is changed: %s", (_, patch, expected) => expect(patchModal(modal, patch)).toEqual({ ...modal, ...expected }));

test("handlers are added or replaced, and the fallback runs only for actions without any", () => {
  expect(handlersOf(addActions(modal, { submit: other }), "submit")).toEqual([submit, other]);
  const rewritten = addActions(modal, { submit: other, fallback: own }, { rewrite: true });
  expect([handlersOf(rewritten, "submit"), handlersOf(rewritten, "assign"), handlersOf(rewritten)]).toEqual([[other], [own], []]);
  expect(handlersOf(createModal({ preventDefaultClose: true }, own), "close")).toEqual([]);
});
