// @vitest-environment jsdom
import { act, useState } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { useDoubleClickGuard } from "./useDoubleClickGuard.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("the second click of a double click that closed a dialog does not reach the page below", async () => {
  const press = vi.fn<() => void>();
  // The button carries the class that the hook searches for, so it stands in for a whole dialog
  // and disappears when it is pressed.
  function Page() {
    useDoubleClickGuard();
    const [isOpen, setOpen] = useState(true);
    return (
      <>
        {isOpen && (
          <button className="MuiModal-root" onClick={() => setOpen(false)}>
            Close
          </button>
        )}
        <button id="below" onClick={press}>
          Below
        </button>
      </>
    );
  }
  const container = document.body.appendChild(document.createElement("div"));
  const root = createRoot(container);
  await act(async () => root.render(<Page />));
  // `detail` is the click count that browsers report: 1 for the first click, 2 for the second. The
  // hook tells them apart by this number alone, so no timing is needed.
  const click = (selector: string, detail: number) =>
    act(async () => void document.querySelector(selector)!.dispatchEvent(new MouseEvent("click", { bubbles: true, detail })));
  await click(".MuiModal-root", 1);
  await click("#below", 2);
  expect(press).not.toHaveBeenCalled();

  // A double click on the page itself is not affected.
  await click("#below", 1);
  // The click before it had the detail 1 and was outside a modal, which reset the stored element
  // to null. Both clicks therefore arrive.
  await click("#below", 2);
  expect(press).toHaveBeenCalledTimes(2);
  await act(async () => root.unmount());
});
