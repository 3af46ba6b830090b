// @vitest-environment jsdom
import { act, useState } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { useClosingClick } from "./useClosingClick.ts";

// Tells React that `act` is in use here, which avoids its warnings.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("the second press of a double click that has closed a window does nothing to the page below", async () => {
  const press = vi.fn<() => void>();
  function Page() {
    useClosingClick();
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
  // The page must be in the document, because the hook listens on the window and checks whether
  // the pressed element is still connected.
  const place = document.body.appendChild(document.createElement("div"));
  const root = createRoot(place);
  await act(async () => root.render(<Page />));
  const click = (selector: string, detail: number) =>
    act(async () => void document.querySelector(selector)!.dispatchEvent(new MouseEvent("click", { bubbles: true, detail })));
  // This press stores the button and then unmounts it. The next event has the detail 2 and finds
  // the stored element disconnected, so it is stopped in the capture phase, before React sees it.
  await click(".MuiModal-root", 1);
  await click("#below", 2);
  expect(press).not.toHaveBeenCalled();
  await click("#below", 1);
  await click("#below", 2);
  expect(press).toHaveBeenCalledTimes(2);
  await act(async () => root.unmount());
});
