// @vitest-environment jsdom
import { act, useState } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { tooltipTriggers, TooltipAnchor } from "./BaseTooltip.tsx";

// Tells React that this environment supports `act`; without it, React warns about each call.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

// The first column only completes the test's name, the second sets the expected call count, and
// the third selects the element that has the focus beforehand.
test.each([
  ["the rest of the page", "shows", "a"],
  ["the menu that it opened", "does not show", "[role=menuitem]"],
  ["a dialog above the page", "does not show", "[role=dialog] button"],
])("a button that gets the focus from %s %s its tooltip", async (_from, result, previousFocus) => {
  // The first tooltip of an element has to be loaded; a loaded one handles the focus itself.
  const [loadTooltip, showLoadedTooltip] = [vi.fn(), vi.fn()];
  // The anchor gets "mouseover" because a replayed "focus" would already call `showLoadedTooltip`
  // when it mounts.
  function Page() {
    // State instead of a ref object, so that setting the button renders again and mounts the
    // anchor on it.
    const [button, setButton] = useState<HTMLElement | null>(null);
    return (
      <>
        <a href="/">Home</a>
        <button id="trigger" type="button" ref={setButton} {...tooltipTriggers(loadTooltip)}>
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
        {button && <TooltipAnchor element={button} event="mouseover" onRemoved={() => {}} onFocus={showLoadedTooltip} />}
      </>
    );
  }
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  await act(async () => root.render(<Page />));
  // Focusing both in turn makes the first element the `relatedTarget` of the trigger's focus
  // event, which decides whether the focus counts as returned.
  for (const selector of [previousFocus, "#trigger"]) act(() => document.querySelector<HTMLElement>(selector)!.focus());
  const callCount = result === "shows" ? 1 : 0;
  expect(loadTooltip).toHaveBeenCalledTimes(callCount);
  expect(showLoadedTooltip).toHaveBeenCalledTimes(callCount);
  await act(async () => root.unmount());
});
