import type { MouseEvent, PointerEvent } from "react";
import { Link, type To } from "react-router";
import { PageLink } from "#core/navigation/PageLink.tsx";

type CoverProps = { url?: To; state?: unknown; target?: string; onClick?: () => void; labelledBy: string };

const fill = "absolute inset-0 focus-visible:outline-2 focus-visible:-outline-offset-2 focus-visible:outline-accent-focus";

/**
 * Link that covers a row or card below its content, so that links, menus and tooltips inside remain usable. Spread `coveredRow` on the row.
 */
export function renderCover({ url, state, target, onClick, labelledBy }: CoverProps) {
  const shared = { onClick, "aria-labelledby": labelledBy, "data-cover": true, className: fill };
  if (typeof url === "string" && url.startsWith("/")) return <PageLink to={url} state={state} target={target} {...shared} />;
  if (url !== undefined) return <Link to={url} state={state} target={target} {...shared} />;
  return onClick ? <button type="button" {...shared} /> : null;
}

/** `renderCover` as a component. Table rows call the function instead, which is faster. */
export const Cover = renderCover;

/** Elements that handle clicks themselves; "data-own" marks cells outside the link. */
const interactiveElements = "a, button, input, select, textarea, label, [contenteditable], [role=menu], [data-own]";

/** Returns the covering link for a click on plain content. */
function findCover({ currentTarget: row, target, defaultPrevented }: MouseEvent<HTMLElement>) {
  // React also forwards events of dialogs and menus that were opened from the row.
  const isPlain = row.contains(target as Node) && !(target as Element).closest(interactiveElements);
  return defaultPrevented || !isPlain ? null : row.querySelector<HTMLElement>("[data-cover]");
}

function handleClick(event: MouseEvent<HTMLElement>) {
  const { ctrlKey, metaKey, shiftKey, button } = event;
  const [isMiddleClick, isRightClick] = [button === 1, button === 2];
  const endsTextSelection = !!getSelection()?.toString();
  if (isRightClick || endsTextSelection) return;
  // Like Ctrl, the middle button opens a new tab.
  const click = { bubbles: true, cancelable: true, ctrlKey: ctrlKey || isMiddleClick, metaKey, shiftKey };
  findCover(event)?.dispatchEvent(new window.MouseEvent("click", click));
}

/** Moves the link to the top on a right click, because the browser's context menu needs it there. */
function raiseCover(event: PointerEvent<HTMLElement>) {
  const cover = event.button === 2 && findCover(event);
  if (!cover) return;
  cover.style.zIndex = "1";
  addEventListener("contextmenu", () => setTimeout(() => (cover.style.zIndex = "")), { once: true });
}

/** Handlers that open the covering link on clicks on plain content, also in a new tab. */
export const coveredRow = { onClick: handleClick, onAuxClick: handleClick, onPointerDown: raiseCover };
