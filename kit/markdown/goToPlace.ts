import type { MouseEvent } from "react";

/** Leads to another place in the same text. The address stays: in the native shells it is what follows the "#". */
export function scrollToAnchor(event: MouseEvent<HTMLAnchorElement>) {
  event.preventDefault();
  const { currentTarget: link } = event;
  const places = [...link.closest("article")!.querySelectorAll("[id]")];
  places.find(({ id }) => encodeURI(`#${id}`) === link.hash)?.scrollIntoView({ behavior: "smooth", block: "center" });
}
