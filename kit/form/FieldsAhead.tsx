import { startTransition, useEffect, useState } from "react";
import { createPortal } from "react-dom";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";

const UsualFields = lazyNamed(() => import("./UsualFields.tsx"), "CommonFields");

/**
 * Draws the usual fields once, in a place that is on no page, while the browser has nothing else to do. The first form
 * then finds their styles written, which takes a third of the time in which it opens.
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
