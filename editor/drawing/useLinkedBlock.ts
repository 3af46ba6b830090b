import { useEffect, type RefObject } from "react";
import { useLocation } from "react-router";

/** Brings the block into view that the page's address names after "#", once the document is there. */
export function useLinkedBlock(root: RefObject<HTMLElement | null>, isThere: boolean) {
  const { hash } = useLocation();
  useEffect(() => {
    if (!isThere || !hash) return;
    const block = root.current?.querySelector(`[data-block-id="${CSS.escape(hash.slice(1))}"]`);
    block?.scrollIntoView({ block: "center" });
  }, [hash, isThere, root]);
}
