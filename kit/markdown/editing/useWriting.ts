/*
 * Keeps three copies of a text in step: the text area, the form's value and `steps`. Typing
 * arrives through `onChange`, tools through `change`, and undo through `goThrough`.
 */
import { useEventCallback } from "@mui/material/utils";
import { useEffect, useLayoutEffect, useRef, type ChangeEvent } from "react";
import { continueList, type Command, type Writing } from "./commands.ts";
import type { Steps } from "./Steps.ts";

const isNewLine = ({ inputType, data }: InputEvent) => /^insert(LineBreak|Paragraph)$/.test(inputType) || data === "\n";

/** Connects a text area to the form's value and the undo history. */
export function useWriting(given: string, store: (text: string) => void, steps: Steps) {
  const area = useRef<HTMLTextAreaElement>(null);
  // Text areas normalize line breaks.
  const text = given.replace(/\r\n?/g, "\n");
  // After a change made here, `steps.now` already has this text and nothing happens. Any other
  // text resets the history, so `steps` must be updated before the form renders a new value.
  useLayoutEffect(() => steps.follow(text), [text, steps]);

  function show(writing: Writing) {
    // Set directly, because the cursor would jump to the end when the form updates the value.
    area.current!.value = writing.text;
    area.current!.setSelectionRange(writing.start, writing.end);
    store(writing.text);
  }
  const change = useEventCallback((command: Command) => {
    const next = command(steps.now);
    steps.add(next);
    show(next);
  });
  const goThrough = useEventCallback((direction: "undo" | "redo") => {
    const next = steps[direction]();
    if (next) show(next);
  });

  useEffect(() => {
    // Also handles undo from the browser's menu and from gestures.
    function takeOver(event: InputEvent) {
      if (!event.inputType.startsWith("history")) return;
      // Otherwise the browser would also apply its own undo to the text area.
      event.preventDefault();
      goThrough(event.inputType === "historyUndo" ? "undo" : "redo");
    }
    const element = area.current!;
    element.addEventListener("beforeinput", takeOver);
    return () => element.removeEventListener("beforeinput", takeOver);
  }, [goThrough]);

  const areaProps = {
    value: text,
    onSelect() {
      const { value, selectionStart: start, selectionEnd: end } = area.current!;
      // If the texts differ, `onChange` has yet to add the new one. Overwriting `now` here would
      // lose the state that undo should return to.
      if (value === steps.now.text) steps.now = { text: value, start, end };
    },
    onChange({ target: { value, selectionStart: start, selectionEnd: end }, nativeEvent }: ChangeEvent<HTMLTextAreaElement>) {
      const typed = { text: value, start, end };
      const event = nativeEvent as InputEvent;
      const next = isNewLine(event) ? continueList(typed) : typed;
      steps.add(next, event.inputType);
      // `continueList` returns the same object if there is nothing to continue. The text area then
      // already shows the right text and cursor.
      if (next === typed) store(value);
      else show(next);
    },
  };
  return { area, areaProps, change, goThrough };
}
