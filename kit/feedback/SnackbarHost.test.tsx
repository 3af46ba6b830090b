// @vitest-environment jsdom
import { useEffect, useState } from "react";
import { createRoot } from "react-dom/client";
import { beforeAll, expect, test, vi } from "vitest";
import { startTranslator } from "#core/i18n/translator.ts";
import { SnackbarHost, useSnackbarInitiator } from "./SnackbarHost.tsx";

// jsdom has no `matchMedia`, so code that calls it would throw.
vi.stubGlobal("matchMedia", () => ({ matches: false }));
beforeAll(() => startTranslator({ core: () => import("#core/texts/en/index.ts") }, "en-GB"));

test("a message of an effect is shown, even if another message renders at the same time", async () => {
  // Assigned while `Page` renders, which lets the test call `show` from outside the component.
  let showMessages!: (title: string, effectTitle?: string) => void;
  function Page() {
    const { show } = useSnackbarInitiator();
    const [shownByEffect, setShownByEffect] = useState<string>();
    // Runs after the render that already contains the other message, so its own message joins the
    // queue while that one is being handled.
    useEffect(() => {
      if (shownByEffect) show({ title: shownByEffect }, "error");
    }, [shownByEffect, show]);
    showMessages = (title, effectTitle) => {
      // Both updates are batched into one render.
      show({ title }, "error");
      setShownByEffect(effectTitle);
    };
    return null;
  }
  const shown = () => [...document.querySelectorAll("[role=alert]")].map(({ textContent }) => textContent);
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  root.render(
    <SnackbarHost>
      <Page />
    </SnackbarHost>,
  );
  // `render` returns before the page has rendered, so the test has to wait for the assignment.
  await expect.poll(() => showMessages).toBeTypeOf("function");
  // The first message loads the component that displays them.
  showMessages("first");
  await expect.poll(shown).toEqual(["first"]);
  showMessages("second", "of the effect");
  // "first" is still there because nothing was submitted.
  await expect.poll(shown).toEqual(["first", "second", "of the effect"]);
  root.unmount();
});
