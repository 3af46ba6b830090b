import type { MouseEvent } from "react";

/** Scrolls to an anchor in the same text. The URL does not change, because native shells use its hash for routing. */
export function scrollToAnchor(event: MouseEvent<HTMLAnchorElement>) {
  event.preventDefault();
  const { currentTarget: link } = event;
  const anchors = [...link.closest("article")!.querySelectorAll("[id]")];
  anchors.find(({ id }) => encodeURI(`#${id}`) === link.hash)?.scrollIntoView({ behavior: "smooth", block: "center" });
}
