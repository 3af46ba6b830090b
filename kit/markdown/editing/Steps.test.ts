/*
 * Plays one editing session through `Steps` and checks which states undo and redo return. The
 * clock is fake, so time passes only where the test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Steps } from "./Steps.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const at = (text: string) => ({ text, start: text.length, end: text.length });

test("words typed in one go are one step, a command is one of its own, and a text that arrives is where undoing ends", () => {
  const steps = new Steps();
  steps.add(at("typed before the record came"), "insertText");
  steps.follow("Dear");
  steps.add(at("Dear "), "insertText");
  steps.add(at("Dear A"), "insertText");
  // Longer than the pause of 1000 ms, so "Dear Am" starts a new step.
  vi.advanceTimersByTime(2000);
  steps.add(at("Dear Am"), "insertText");
  steps.add(at("Dear **Am**"));

  // The fourth undo finds nothing, because `follow` discarded the earlier text.
  const back = Array.from({ length: 4 }, () => steps.undo()?.text);
  expect(back).toEqual(["Dear Am", "Dear A", "Dear", undefined]);
  expect(steps.redo()?.text).toBe("Dear A");
  steps.add(at("Dear A,"), "insertText");
  expect(steps.redo()).toBeUndefined();
});
