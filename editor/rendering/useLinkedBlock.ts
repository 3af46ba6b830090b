import { useEffect, type RefObject } from "react";
import { useLocation } from "react-router";

/** Scrolls to the block in the URL's hash after the document has rendered. */
export function useLinkedBlock(root: RefObject<HTMLElement | null>, isRendered: boolean) {
  const { hash } = useLocation();
  useEffect(() => {
    if (!isRendered || !hash) return;
    const block = root.current?.querySelector(`[data-block-id="${CSS.escape(hash.slice(1))}"]`);
    block?.scrollIntoView({ block: "center" });
  }, [hash, isRendered, root]);
}
