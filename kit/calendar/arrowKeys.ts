import type { KeyboardEvent } from "react";

const ways: Record<string, [x: number, y: number]> = { ArrowLeft: [-1, 0], ArrowRight: [1, 0], ArrowUp: [0, -1], ArrowDown: [0, 1] };

const startOf = (element: Element) => {
  const { left, top } = element.getBoundingClientRect();
  return [left, top] as const;
};

/** Weight of the sideways distance, so that the focus moves straight where possible. */
const sideways = 4;

/**
 * Moves the focus to the nearest entry in the direction of an arrow key. Without one, the left and right keys change the period if the page
 * does not scroll.
 */
export const arrowKeys = (turn?: (by: number) => void) => (event: KeyboardEvent<HTMLElement>) => {
  const { key, target, currentTarget, altKey, ctrlKey, metaKey } = event;
  if (altKey || ctrlKey || metaKey) return;
  if (turn && (key === "PageUp" || key === "PageDown")) {
    event.preventDefault();
    // The focused entry disappears with its period.
    currentTarget.focus();
    return turn(key === "PageUp" ? -1 : 1);
  }
  const way = ways[key];
  if (!way || !(target as Element).matches("[data-entry]")) return;
  event.preventDefault();
  const [x, y] = startOf(target as Element);
  const near = [...currentTarget.querySelectorAll<HTMLElement>("[data-entry]")].flatMap((element) => {
    const [left, top] = startOf(element);
    const along = (left - x) * way[0] + (top - y) * way[1];
    const aside = Math.abs((left - x) * way[1]) + Math.abs((top - y) * way[0]);
    return along > 1 ? [{ element, distance: along + sideways * aside }] : [];
  });
  near.sort((one, other) => one.distance - other.distance)[0]?.element.focus();
};
