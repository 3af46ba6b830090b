// @vitest-environment jsdom
import { act, useState } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { tooltipTriggers, TooltipAnchor } from "./BaseTooltip.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test.each([
  ["the rest of the page", 1, "a"],
  ["the menu that it opened", 0, "[role=menuitem]"],
  ["a dialog above the page", 0, "[role=dialog] button"],
])("a button that gets the focus from %s loads its tooltip %i times", async (_from, times, before) => {
  const [first, further] = [vi.fn(), vi.fn()];
  function Page() {
    const [button, setButton] = useState<HTMLElement | null>(null);
    return (
      <>
        <a href="/">Home</a>
        <button id="trigger" type="button" ref={setButton} {...tooltipTriggers(first)}>
          Open menu
        </button>
        <div role="menu">
          <button type="button" role="menuitem">
            View
          </button>
        </div>
        <div role="dialog">
          <button type="button">Cancel</button>
        </div>
        {/* Elements that had a tooltip before keep their own listeners. */}
        {button && <TooltipAnchor element={button} event="mouseover" onRemoved={() => {}} onFocus={further} />}
      </>
    );
  }
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  await act(async () => root.render(<Page />));
  for (const name of [before, "#trigger"]) act(() => document.querySelector<HTMLElement>(name)!.focus());
  expect([first, further].map(({ mock }) => mock.calls.length)).toEqual([times, times]);
  await act(async () => root.unmount());
});
