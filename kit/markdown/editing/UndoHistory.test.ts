/*
 * Checks how `UndoHistory` groups changes into steps, and when it discards them. Each test has its
 * own history and calls it as the text area would: `sync` for a loaded text, `add` for a change,
 * and `current` for a moved selection.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { UndoHistory } from "./UndoHistory.ts";

// Also replaces `Date.now`, which `add` reads. Changes without an advance in between therefore
// have the same time and can merge.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const cursorAfter = (text: string) => ({ text, start: text.length, end: text.length });

test("undo reverts a command, and then the text typed since the last pause", () => {
  const history = new UndoHistory();
  history.sync("Dear");
  history.add(cursorAfter("Dear "), "insertText");
  history.add(cursorAfter("Dear A"), "insertText");
  vi.advanceTimersByTime(2000);
  history.add(cursorAfter("Dear Am"), "insertText");
  history.add(cursorAfter("Dear **Am**"));

  const undone = Array.from({ length: 4 }, () => history.undo()?.text);
  expect(undone).toEqual(["Dear Am", "Dear A", "Dear", undefined]);
});

test("undo restores text that was replaced right after typing", () => {
  const history = new UndoHistory();
  history.add(cursorAfter("Dear Amara"), "insertText");
  // Selects all ten characters. "H" has the same kind and follows without a pause, so only this
  // selection makes it a new step.
  history.current = { text: "Dear Amara", start: 0, end: 10 };
  history.add(cursorAfter("H"), "insertText");
  history.add(cursorAfter("Hi"), "insertText");
  expect(history.undo()?.text).toBe("Dear Amara");
});

test("a loaded text cannot be undone", () => {
  const history = new UndoHistory();
  history.add(cursorAfter("typed before loading"), "insertText");
  history.sync("Dear");
  expect(history.undo()).toBeUndefined();
});

test("new text replaces the steps that could be redone", () => {
  const history = new UndoHistory();
  history.add(cursorAfter("Dear"));
  history.undo();
  expect(history.redo()?.text).toBe("Dear");
  // Fills the redo list again, because the redo above emptied it.
  history.undo();
  history.add(cursorAfter("Hello"));
  expect(history.redo()).toBeUndefined();
});
