// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { beforeAll, expect, test, vi } from "vitest";
import { startTranslator } from "#core/i18n/translator.ts";
import { OpenMenu } from "./OpenMenu.tsx";
import type { ActionsMenuItem } from "./types.ts";

// Tells React that updates are wrapped in `act`; otherwise it logs warnings.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
beforeAll(() => startTranslator({ core: () => import("#core/texts/en/index.ts") }, "en-GB"));

test("a focused menu entry keeps the focus when other entries are added", async () => {
  const anchor = { current: document.body.appendChild(document.createElement("button")) };
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  // Renders into the same root each time, so a second call updates the existing entries instead of
  // creating a new menu.
  const render = (...texts: string[]) => {
    const entries = texts.map((text): ActionsMenuItem => ({ type: "action", text }));
    return act(async () => root.render(<OpenMenu open anchor={anchor} label="Menu" onClose={() => {}} entries={entries} />));
  };
  await render("Edit", "Delete");
  act(() => [...document.querySelectorAll<HTMLElement>("[role=menuitem]")].at(-1)!.focus());
  // "Delete" moves from index 1 to index 3. If keys were plain indexes, React would reuse the
  // focused element for "Archive", and the focus would silently pass to another command.
  await render("Edit", "Archive", "Assign", "Delete");
  expect(document.activeElement?.textContent).toBe("Delete");
  await act(async () => root.unmount());
});
