import { startTransition, useEffect, useState } from "react";
import { createPortal } from "react-dom";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";

const UsualFields = lazyNamed(() => import("./UsualFields.tsx"), "CommonFields");

/**
 * Renders common fields once while the browser is idle, outside the page. Their styles are then cached, which makes the first form open a
 * third faster.
 */
export function FieldsAhead() {
  const [place, setPlace] = useState<Element>();
  useEffect(
    () =>
      loadWhenIdle(async () => {
        await UsualFields.preload();
        startTransition(() => setPlace(document.createElement("div")));
      }),
    [],
  );
  return place && createPortal(<UsualFields onDrawn={() => setPlace(undefined)} />, place);
}
