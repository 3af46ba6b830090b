// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { beforeAll, expect, test, vi } from "vitest";
import { startTranslator } from "#core/i18n/translator.ts";
import { ModalManager } from "./ModalManager.tsx";
import { useModalManager, type ModalManagerValue } from "./ModalManagerContext.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
beforeAll(() => startTranslator({ core: () => import("#core/texts/en/index.ts") }, "en-GB"));

test("a modal that comes, changes or goes draws nothing anew of the page, which may be a long form", async () => {
  const draw = vi.fn<(manager: ModalManagerValue) => null>(() => null);
  const Page = () => draw(useModalManager());
  const root = createRoot(document.createElement("div"));
  await act(async () =>
    root.render(
      <ModalManager>
        <Page />
      </ModalManager>,
    ),
  );
  const { open, update, close, params } = draw.mock.lastCall![0];
  draw.mockClear();
  let id = "";
  await act(async () => void (id = open({ title: "Why?", component: null })));
  await act(async () => update(id, { title: "How?" }));
  expect(params(id)?.title).toBe("How?");
  await act(async () => close(id));
  expect(params(id)).toBeUndefined();
  expect(draw).not.toHaveBeenCalled();
  await act(async () => root.unmount());
});
