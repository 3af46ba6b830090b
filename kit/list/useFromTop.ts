import { useEffectEvent, useLayoutEffect, useRef, type RefObject } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";

type Shown = { list: unknown[]; status?: RequestStatus; part?: string };

/** Rows of another page, search or order are read from the first one, however far the box or the page around it was scrolled before. */
export function useFromTop(box: RefObject<HTMLElement | null>, { list, status, part }: Shown) {
  const shown = useRef(part);
  const follow = useEffectEvent(() => {
    // the rows before stay until the new ones are there
    if (shown.current === part || status === "loading" || !box.current) return;
    shown.current = part;
    box.current.scrollTo({ top: 0, behavior: "instant" });
    if (box.current.getBoundingClientRect().top < 0) box.current.scrollIntoView({ behavior: "instant" });
  });
  useLayoutEffect(() => follow(), [list, status]);
}
