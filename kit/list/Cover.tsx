import type { MouseEvent } from "react";
import { Link, type To } from "react-router";

type CoverProps = { url?: To; state?: unknown; target?: string; onClick?: () => void; labelledBy: string };

const fill = "absolute inset-0 focus-visible:outline-2 focus-visible:-outline-offset-2 focus-visible:outline-accent-focus";

/**
 * Makes all of a row or a card one thing to open, without holding what lies in it: it lies below the content, so that
 * links, menus and tooltips there work, and what it opens can be opened in a new tab.
 */
export function Cover({ url, state, target, onClick, labelledBy }: CoverProps) {
  if (url !== undefined)
    return <Link to={url} state={state} target={target} onClick={onClick} aria-labelledby={labelledBy} data-cover className={fill} />;
  return onClick ? <button type="button" onClick={onClick} aria-labelledby={labelledBy} data-cover className={fill} /> : null;
}

/** What answers a press itself; "data-own" marks a cell that is no part of what opens. */
const answersItself = "a, button, input, select, textarea, label, [contenteditable], [role=menu], [data-own]";

/** Hands a press on plain content to the cover below it, in a new tab if that was asked for. */
export function pressCover(event: MouseEvent<HTMLElement>) {
  const { currentTarget: row, ctrlKey, metaKey, shiftKey } = event;
  const target = event.target as Element;
  // dialogs and menus opened from a row lie elsewhere in the page, though their events arrive here too
  if (event.defaultPrevented || !row.contains(target) || target.closest(answersItself)) return;
  // whoever marks a text to copy it does not want to leave
  if (event.button === 2 || getSelection()?.toString()) return;
  const isMiddle = event.button === 1;
  const click = new window.MouseEvent("click", { bubbles: true, cancelable: true, ctrlKey: ctrlKey || isMiddle, metaKey, shiftKey });
  row.querySelector("[data-cover]")?.dispatchEvent(click);
}
