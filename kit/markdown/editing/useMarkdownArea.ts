import { useEventCallback } from "@mui/material/utils";
import { useEffect, useLayoutEffect, useRef, type ChangeEvent } from "react";
import { continueList, type Command, type TextSelection } from "./commands.ts";
import type { UndoHistory } from "./UndoHistory.ts";

const isNewLine = ({ inputType, data }: InputEvent) => /^insert(LineBreak|Paragraph)$/.test(inputType) || data === "\n";

/** Connects a text area to the form's value and the undo history. */
export function useMarkdownArea(formValue: string, setFormValue: (text: string) => void, undoHistory: UndoHistory) {
  const area = useRef<HTMLTextAreaElement>(null);
  // Text areas normalize line breaks.
  const text = formValue.replace(/\r\n?/g, "\n");
  useLayoutEffect(() => undoHistory.sync(text), [text, undoHistory]);

  function applyText(selection: TextSelection) {
    // Set directly, because the cursor would jump to the end when the form updates the value.
    area.current!.value = selection.text;
    area.current!.setSelectionRange(selection.start, selection.end);
    setFormValue(selection.text);
  }
  const change = useEventCallback((command: Command) => {
    const next = command(undoHistory.current);
    undoHistory.add(next);
    applyText(next);
  });
  const undoOrRedo = useEventCallback((direction: "undo" | "redo") => {
    const next = undoHistory[direction]();
    if (next) applyText(next);
  });

  useEffect(() => {
    // The browser's menu and gestures can undo too.
    function handleHistoryInput(event: InputEvent) {
      if (!event.inputType.startsWith("history")) return;
      event.preventDefault();
      undoOrRedo(event.inputType === "historyUndo" ? "undo" : "redo");
    }
    const element = area.current!;
    element.addEventListener("beforeinput", handleHistoryInput);
    return () => element.removeEventListener("beforeinput", handleHistoryInput);
  }, [undoOrRedo]);

  const areaProps = {
    value: text,
    onSelect() {
      const { value, selectionStart: start, selectionEnd: end } = area.current!;
      // The next command changes this selection. A new text is added to the history by `onChange`, together with its selection.
      if (value === undoHistory.current.text) undoHistory.current = { text: value, start, end };
    },
    onChange({ target: { value, selectionStart: start, selectionEnd: end }, nativeEvent }: ChangeEvent<HTMLTextAreaElement>) {
      const typed = { text: value, start, end };
      const event = nativeEvent as InputEvent;
      const next = isNewLine(event) ? continueList(typed) : typed;
      // Such as "insertFromPaste".
      const isFromElsewhere = event.inputType.startsWith("insertFrom");
      undoHistory.add(next, isFromElsewhere ? "" : event.inputType);
      if (next === typed) setFormValue(value);
      else applyText(next);
    },
  };
  return { area, areaProps, change, undoOrRedo };
}
