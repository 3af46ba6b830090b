/*
 * Renders the editor's toolbar and its keyboard navigation. Standard tools are plain names, whose
 * icon, label and keys are looked up and which are passed to run, while custom tools are objects
 * with their own icon and action. The toolbar remembers which tool had the focus last and makes it
 * the only one reachable with Tab. Arrow keys move the DOM focus, and the resulting focus event
 * updates that state.
 */
import { createElement, memo, useState, type KeyboardEvent, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { DescriptionTooltip } from "../../list/DescriptionTooltip.tsx";
import { keysOf, toolbarOf, tools, type CustomTool, type ToolbarEntry, type ToolName } from "./tools.ts";

type EditorToolsProps = { exclude?: string[]; customTools?: ToolbarEntry[]; run: (name: ToolName) => void };

/**
 * Names serve as React keys and mark the tab stop, so a custom tool must not share its name with
 * another tool in the toolbar.
 */
const nameOf = (entry: ToolbarEntry) => (typeof entry === "string" ? entry : entry.name);
const offsets: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, Home: -Infinity, End: Infinity };

function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const offset = offsets[event.key];
  // Other keys have no offset and keep their normal effect, including Tab, which leaves the
  // toolbar.
  if (!offset) return;
  event.preventDefault();
  const buttons = [...event.currentTarget.querySelectorAll("button")];
  // Is -1 plus the offset if no button has the focus, for example when the toolbar itself has it.
  const index = buttons.indexOf(document.activeElement as HTMLButtonElement) + offset;
  // Stops at the ends instead of wrapping around. With 8 buttons, ArrowRight on the last gives 8,
  // limited to 7; Home gives -Infinity, limited to 0; End gives Infinity, limited to 7.
  buttons.at(Math.min(Math.max(index, 0), buttons.length - 1))!.focus();
}
/** Keeps the focus in the text, and a phone's keyboard open. */
const keepFocus = (event: MouseEvent) => event.preventDefault();

/** Toolbar of the editor: a single tab stop, navigated with arrow keys. */
export const EditorTools = memo(function EditorTools({ exclude, customTools, run }: EditorToolsProps) {
  const { t } = useTranslation("core");
  const [focused, setFocused] = useState<string>();
  const entries = toolbarOf(exclude, customTools);
  // Separators cannot take the focus, so they must not become the tab stop.
  const names = entries.map(nameOf).filter((name) => name !== "|");
  // Falls back to the first tool if none was focused yet or the remembered one is now excluded.
  // Otherwise no button would have tabIndex 0 and Tab would skip the tools.
  const tabStop = focused && names.includes(focused) ? focused : names[0];
  // Separators all have the same name, so their position serves as the key.
  const renderEntry = (entry: ToolbarEntry, index: number) =>
    entry === "|" ? (
      <i key={index} className="mx-1 h-4 w-px flex-none bg-line sm:@max-[440px]:mx-0.5" />
    ) : (
      <Tool key={nameOf(entry)} entry={entry} isTabStop={nameOf(entry) === tabStop} onFocus={setFocused} run={run} />
    );
  // Custom tools are drawn after all standard ones, in a group of their own, wherever they stand
  // in entries.
  const customEntries = entries.filter((entry) => typeof entry === "object");

  return (
    <div
      role="toolbar"
      tabIndex={-1}
      aria-label={t("core:components.textEditor.tools.label")}
      onMouseDown={keepFocus}
      onKeyDown={moveFocus}
      className="flex min-h-9 flex-wrap items-center gap-0.5 border-b border-line bg-sunken px-1 py-[3px] [scrollbar-width:none] max-sm:h-11 max-sm:flex-nowrap max-sm:overflow-x-auto sm:@max-[440px]:gap-0"
    >
      {entries.filter((entry) => typeof entry === "string").map(renderEntry)}
      {customEntries.length > 0 && (
        // Stays in place on phones while the other tools scroll.
        <span className="flex flex-none items-center max-sm:sticky max-sm:-right-1 max-sm:ml-auto max-sm:border-l max-sm:border-line max-sm:bg-sunken max-sm:px-1">
          {customEntries.map(renderEntry)}
        </span>
      )}
    </div>
  );
});

type ToolProps = { entry: ToolName | CustomTool; isTabStop: boolean; onFocus: (name: string) => void; run: EditorToolsProps["run"] };

function Tool({ entry, isTabStop, onFocus, run }: ToolProps) {
  const { t } = useTranslation("core");
  // A string is always a tool's name here, because renderEntry handles separators itself.
  const isStandard = typeof entry === "string";
  const label = isStandard ? t(`core:components.textEditor.tools.${entry}`) : (entry.title ?? entry.name);
  const icon = isStandard ? createElement(tools[entry].icon) : entry.icon;
  return (
    // A wrapper, because the tooltip replaces the button's own focus handler.
    <span className="flex flex-none" onFocus={() => onFocus(nameOf(entry))}>
      <DescriptionTooltip title={isStandard ? `${label} (${keysOf(entry)})` : label}>
        <button
          type="button"
          aria-label={label}
          tabIndex={isTabStop ? 0 : -1}
          onClick={() => (isStandard ? run(entry) : entry.action())}
          className={`grid size-7 place-items-center rounded-md text-muted hover:bg-hover hover:text-ink max-sm:size-10 sm:@max-[440px]:w-6.5 [&>svg]:text-[20px] ${isStandard ? "" : (entry.className ?? "")}`}
        >
          {icon}
        </button>
      </DescriptionTooltip>
    </span>
  );
}
