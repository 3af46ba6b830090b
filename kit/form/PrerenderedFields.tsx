import { startTransition, useEffect, useState } from "react";
import { createPortal } from "react-dom";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";

const CommonFields = lazyNamed(() => import("./CommonFields.tsx"), "CommonFields");

/**
 * Renders common fields once while the browser is idle, outside the page. Their styles are then cached, which makes the first form open a
 * third faster.
 */
export function PrerenderedFields() {
  const [container, setContainer] = useState<Element>();
  useEffect(
    () =>
      loadWhenIdle(async () => {
        await CommonFields.preload();
        startTransition(() => setContainer(document.createElement("div")));
      }),
    [],
  );
  return container && createPortal(<CommonFields onRendered={() => setContainer(undefined)} />, container);
}
