import type { KeyboardEvent } from "react";

const directions: Record<string, [x: number, y: number]> = { ArrowLeft: [-1, 0], ArrowRight: [1, 0], ArrowUp: [0, -1], ArrowDown: [0, 1] };

const topLeftOf = (element: Element) => {
  const { left, top } = element.getBoundingClientRect();
  return [left, top] as const;
};

/** Sideways distance counts this many times, so that the focus moves straight where possible. */
const sidewaysWeight = 4;

/**
 * Returns a key handler that moves the focus to the nearest entry in the direction of an arrow key. With `onMovePeriod`, Page Up and Page
 * Down change the period, for views that do not scroll.
 */
export const arrowKeys = (onMovePeriod?: (by: number) => void) => (event: KeyboardEvent<HTMLElement>) => {
  const { key, target, currentTarget, altKey, ctrlKey, metaKey } = event;
  if (altKey || ctrlKey || metaKey) return;
  if (onMovePeriod && (key === "PageUp" || key === "PageDown")) {
    event.preventDefault();
    // Keeps the focus in the calendar, because the focused entry disappears.
    currentTarget.focus();
    return onMovePeriod(key === "PageUp" ? -1 : 1);
  }
  const direction = directions[key];
  if (!direction || !(target as Element).matches("[data-entry]")) return;
  event.preventDefault();
  const [x, y] = topLeftOf(target as Element);
  const entriesInDirection = [...currentTarget.querySelectorAll<HTMLElement>("[data-entry]")].flatMap((element) => {
    const [left, top] = topLeftOf(element);
    const along = (left - x) * direction[0] + (top - y) * direction[1];
    const sideways = Math.abs((left - x) * direction[1]) + Math.abs((top - y) * direction[0]);
    return along > 1 ? [{ element, distance: along + sidewaysWeight * sideways }] : [];
  });
  entriesInDirection.sort((one, other) => one.distance - other.distance)[0]?.element.focus();
};
