import { useEffectEvent, useLayoutEffect, useRef, type RefObject } from "react";
import type { RequestStatus } from "#core/requests/errors.ts";

type Shown = { list: unknown[]; status?: RequestStatus; part?: string };

/** Scrolls to the top when the page, search or order changes. */
export function useFromTop(box: RefObject<HTMLElement | null>, { list, status, part }: Shown) {
  const shown = useRef(part);
  const follow = useEffectEvent(() => {
    // The previous rows stay until the new ones are loaded.
    if (shown.current === part || status === "loading" || !box.current) return;
    shown.current = part;
    box.current.scrollTo({ top: 0, behavior: "instant" });
    if (box.current.getBoundingClientRect().top < 0) box.current.scrollIntoView({ behavior: "instant" });
  });
  useLayoutEffect(() => follow(), [list, status]);
}
