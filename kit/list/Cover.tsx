import type { MouseEvent, PointerEvent } from "react";
import { Link, type To } from "react-router";
import { PageLink } from "#core/navigation/PageLink.tsx";

type CoverProps = { url?: To; state?: unknown; target?: string; onClick?: () => void; labelledBy: string };

const fill = "absolute inset-0 focus-visible:outline-2 focus-visible:-outline-offset-2 focus-visible:outline-accent-focus";

/**
 * Makes all of a row or a card one thing to open, without holding what lies in it: it lies below the content, so that
 * links, menus and tooltips there work. The row itself takes `coveredRow`.
 */
export function cover({ url, state, target, onClick, labelledBy }: CoverProps) {
  const shared = { onClick, "aria-labelledby": labelledBy, "data-cover": true, className: fill };
  if (typeof url === "string" && url.startsWith("/")) return <PageLink to={url} state={state} target={target} {...shared} />;
  if (url !== undefined) return <Link to={url} state={state} target={target} {...shared} />;
  return onClick ? <button type="button" {...shared} /> : null;
}

export const Cover = cover;

/** What answers a press itself; "data-own" marks a cell that is no part of what opens. */
const answersItself = "a, button, input, select, textarea, label, [contenteditable], [role=menu], [data-own]";

/** The cover that a press on plain content is meant for. */
function coverBelow({ currentTarget: row, target, defaultPrevented }: MouseEvent<HTMLElement>) {
  // dialogs and menus opened from a row lie elsewhere in the page, though their events arrive here too
  const isPlain = row.contains(target as Node) && !(target as Element).closest(answersItself);
  return defaultPrevented || !isPlain ? null : row.querySelector<HTMLElement>("[data-cover]");
}

function press(event: MouseEvent<HTMLElement>) {
  // whoever marks a text to copy it does not want to leave
  if (event.button === 2 || getSelection()?.toString()) return;
  const { ctrlKey, metaKey, shiftKey, button } = event;
  const click = { bubbles: true, cancelable: true, ctrlKey: ctrlKey || button === 1, metaKey, shiftKey };
  coverBelow(event)?.dispatchEvent(new window.MouseEvent("click", click));
}

/** The browser's own menu offers to open a link only where the link lies on top. */
function raise(event: PointerEvent<HTMLElement>) {
  const cover = event.button === 2 && coverBelow(event);
  if (!cover) return;
  cover.style.zIndex = "1";
  addEventListener("contextmenu", () => setTimeout(() => (cover.style.zIndex = "")), { once: true });
}

/** A press on plain content opens what its cover opens, in a new tab too. */
export const coveredRow = { onClick: press, onAuxClick: press, onPointerDown: raise };
