import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { UndoHistory } from "./UndoHistory.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const at = (text: string) => ({ text, start: text.length, end: text.length });

test("text typed without a pause is one step, each command is its own step, and a loaded text resets the history", () => {
  const history = new UndoHistory();
  history.add(at("typed before the record came"), "insertText");
  history.sync("Dear");
  history.add(at("Dear "), "insertText");
  history.add(at("Dear A"), "insertText");
  vi.advanceTimersByTime(2000);
  history.add(at("Dear Am"), "insertText");
  history.add(at("Dear **Am**"));

  const back = Array.from({ length: 4 }, () => history.undo()?.text);
  expect(back).toEqual(["Dear Am", "Dear A", "Dear", undefined]);
  expect(history.redo()?.text).toBe("Dear A");
  history.add(at("Dear A,"), "insertText");
  expect(history.redo()).toBeUndefined();
});
