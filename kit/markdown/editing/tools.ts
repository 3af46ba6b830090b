import {
  ArrowRedoRegular,
  ArrowUndoRegular,
  CodeRegular,
  ImageRegular,
  LinkRegular,
  QuestionCircleRegular,
  TextBoldRegular,
  TextBulletListLtrRegular,
  TextHeader1Regular,
  TextItalicRegular,
  TextNumberListLtrRegular,
  TextQuoteRegular,
  TextStrikethroughRegular,
} from "@fluentui/react-icons";
import type { KeyboardEvent, ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";

/** Tools in the order of the toolbar. */
export const tools = {
  bold: { icon: TextBoldRegular, keys: "Ctrl+B" },
  italic: { icon: TextItalicRegular, keys: "Ctrl+I" },
  strikethrough: { icon: TextStrikethroughRegular, keys: "Ctrl+Shift+X" },
  heading: { icon: TextHeader1Regular, keys: "Ctrl+Shift+H" },
  quote: { icon: TextQuoteRegular, keys: "Ctrl+Shift+9" },
  code: { icon: CodeRegular, keys: "Ctrl+E" },
  "unordered-list": { icon: TextBulletListLtrRegular, keys: "Ctrl+Shift+8" },
  "ordered-list": { icon: TextNumberListLtrRegular, keys: "Ctrl+Shift+7" },
  link: { icon: LinkRegular, keys: "Ctrl+K" },
  image: { icon: ImageRegular, keys: "Ctrl+Shift+K" },
  undo: { icon: ArrowUndoRegular, keys: "Ctrl+Z" },
  redo: { icon: ArrowRedoRegular, keys: "Ctrl+Shift+Z" },
  guide: { icon: QuestionCircleRegular, keys: "F1" },
} satisfies Record<string, { icon: IconComponent; keys: string }>;

export type ToolName = keyof typeof tools;
export const toolNames = Object.keys(tools) as ToolName[];

/** Additional tool of a single form, such as attaching a file. */
export type CustomTool = { name: string; action: () => void; icon: ReactNode; title?: string; className?: string };
export type ToolbarEntry = ToolName | "|" | CustomTool;

const lastOfGroup = ["heading", "ordered-list", "image", "redo"];
const standard = toolNames.flatMap((name): ToolbarEntry[] => (lastOfGroup.includes(name) ? [name, "|"] : [name]));

/** Returns the entries of the toolbar, without excluded tools and adjacent dividers. */
export const toolbarOf = (exclude: string[] = [], customTools: ToolbarEntry[] = []) =>
  [...standard, ...customTools]
    .filter((entry) => typeof entry === "object" || !exclude.includes(entry))
    .filter((entry, index, all) => entry !== "|" || all[index + 1] !== "|");

const isMac = /^(Mac|iP)/.test(navigator.platform);

/** Returns the shortcut of a tool for the user's platform. */
export const keysOf = (name: ToolName) => (isMac ? tools[name].keys.replace("Ctrl+", "⌘").replace("Shift+", "⇧") : tools[name].keys);

/** Returns the tool of a shortcut. Latin letters are matched as typed, other keys by their position, such as "B" for the Cyrillic "и". */
export function toolOfKeys(event: KeyboardEvent): ToolName | undefined {
  const { key, code, altKey, shiftKey } = event;
  const keyName = /^[a-z]$/i.test(key) ? key.toUpperCase() : code.replace(/^(Key|Digit)/, "");
  const isControl = isMac ? event.metaKey : event.ctrlKey;
  const keys = `${isControl ? "Ctrl+" : ""}${altKey ? "Alt+" : ""}${shiftKey ? "Shift+" : ""}${keyName}`;
  return keys === "Ctrl+Y" ? "redo" : toolNames.find((name) => tools[name].keys === keys);
}
