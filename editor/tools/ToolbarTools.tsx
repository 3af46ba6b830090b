/*
 * Renders the tools for selected text: block type, marks, link and alignment. What the buttons
 * display comes from the `state` prop, while commands read `view.state` at the moment of the
 * click. `isPinned` belongs to the parent and has two uses here: it opens the menu of block types,
 * and it keeps the toolbar in place while the link form replaces the tools. `isLinking` tells the
 * two apart, so both values have to change together. Commands that close something first give up
 * the pin and then return the focus to the text.
 */
import {
  ChevronDownRegular,
  CodeRegular,
  LinkRegular,
  TextAlignCenterRegular,
  TextAlignLeftRegular,
  TextAlignRightRegular,
  TextBoldRegular,
  TextItalicRegular,
  TextStrikethroughRegular,
  TextUnderlineRegular,
} from "@fluentui/react-icons";
import Menu from "@mui/material/Menu";
import MenuItem from "@mui/material/MenuItem";
import type { Command, EditorState } from "prosemirror-state";
import { useRef, useState, type KeyboardEvent, type MouseEvent, type ReactNode, type Ref, type SyntheticEvent } from "react";
import { useTranslation } from "react-i18next";
import { aligns, marks, type Align } from "#common/document/types.ts";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { layers } from "#kit/theme/layers.ts";
import { blockKinds, kindOf } from "../blocks/index.ts";
import { currentBlock } from "../core/blocks.ts";
import { alignBlocks, hasMark, toggle, convertTo, currentBlockType } from "../core/commands.ts";
import type { Editor } from "../core/Editor.ts";
import { linkUrlAt } from "../core/links.ts";
import { blockOf } from "../core/schema.ts";
import { closeFirst } from "./BlockMenu.tsx";
import { LinkForm } from "./LinkForm.tsx";

/**
 * Icon and translation key, relative to `core:components.`, for each mark. The toolbar loops over
 * `marks` and looks each one up here, so a new mark needs an entry too.
 */
const markTools = {
  bold: { icon: TextBoldRegular, text: "textEditor.tools.bold" },
  italic: { icon: TextItalicRegular, text: "textEditor.tools.italic" },
  underline: { icon: TextUnderlineRegular, text: "blocks.tools.underline" },
  strike: { icon: TextStrikethroughRegular, text: "textEditor.tools.strikethrough" },
  code: { icon: CodeRegular, text: "textEditor.tools.code" },
} as const;
const alignIcons = { left: TextAlignLeftRegular, center: TextAlignCenterRegular, right: TextAlignRightRegular };

/** Blocks with a single text, which can be converted into each other. */
const textKinds = blockKinds.filter(({ root, elements }) => /^(text|plain)$/.test(elements[root]!.content));

/** Prevents events from reaching the text and the surrounding form. */
const stop = (event: SyntheticEvent) => event.stopPropagation();

type ToolbarToolsProps = {
  editor: Editor;
  state: EditorState;
  /** Whether the toolbar stays open for the menu of block types or the link form. */
  isPinned: boolean;
  onPin: (isPinned: boolean) => void;
  ref: Ref<HTMLDivElement>;
};

export function ToolbarTools({ editor, state, isPinned, onPin, ref }: ToolbarToolsProps) {
  const { t } = useTranslation("core");
  const { view } = editor;
  const [isLinking, setLinking] = useState(false);
  // Wraps a command as a click handler. The state is read when the handler runs, because the one
  // from rendering could be outdated by then.
  const run = (command: Command) => () => void command(view.state, view.dispatch, view);
  // A block without a stored alignment counts as left-aligned.
  const { align = "left" } = blockOf(currentBlock(state).node).meta;
  const AlignIcon = alignIcons[align] ?? TextAlignLeftRegular;
  // One button steps through the alignments: its icon shows the current one and its label names
  // the next. In a list of three, index 2 leads to (2 + 1) % 3 = 0. An alignment missing from the
  // list has index -1 and leads to the first entry.
  const nextAlign: Align = aligns[(aligns.indexOf(align) + 1) % aligns.length]!;

  function handleKeyDown(event: KeyboardEvent) {
    event.stopPropagation();
    // Also receives Escape from the input of the link form, which handles only Enter itself. The
    // typed URL is then dropped without being applied.
    if (event.key === "Escape") returnToText();
  }
  /** Closes the link form, if it is open, and focuses the text. */
  function returnToText() {
    setLinking(false);
    // The toolbar ignores changes of the selection while it is pinned or contains the focus, so
    // both are released. React batches this with `setLinking`. If the tools came back while still
    // pinned, the menu of block types would open.
    onPin(false);
    view.focus();
  }
  function startLink() {
    // Pinning alone would open the menu of block types. Both updates land in the same render, in
    // which the link form has already replaced that menu.
    onPin(true);
    setLinking(true);
  }
  return (
    <div
      ref={ref}
      role="toolbar"
      tabIndex={-1}
      aria-label={t("core:components.textEditor.tools.label")}
      // Keeps the text selected, except when clicking on inputs.
      onMouseDown={(event) => {
        if (!(event.target instanceof HTMLInputElement)) event.preventDefault();
      }}
      onClick={stop}
      onKeyDown={handleKeyDown}
      className="flex max-w-[calc(100vw-16px)] items-center gap-0.5 rounded-lg border border-line-raised bg-raised p-[3px] text-text shadow-float starting:opacity-0 motion-safe:transition-opacity motion-safe:duration-100"
    >
      {isLinking ? (
        <LinkForm editor={editor} initialUrl={linkUrlAt(state) ?? ""} onClose={returnToText} />
      ) : (
        <>
          <TypeTool {...{ editor, state, isPinned, onPin }} />
          <Line />
          {marks.map((mark) => {
            const { icon: Icon, text } = markTools[mark];
            return (
              <Tool key={mark} label={t(`core:components.${text}`)} isOn={hasMark(state, mark)} onClick={run(toggle(mark))}>
                <Icon fontSize={20} />
              </Tool>
            );
          })}
          <Line />
          <Tool label={t("core:components.textEditor.tools.link")} isOn={linkUrlAt(state) !== undefined} onClick={startLink}>
            <LinkRegular fontSize={20} />
          </Tool>
          <Tool label={t(`core:components.blocks.tools.align.${nextAlign}`)} onClick={run(alignBlocks(nextAlign))}>
            <AlignIcon fontSize={20} />
          </Tool>
        </>
      )}
    </div>
  );
}

const Line = () => <i className="mx-1 h-4 w-px flex-none bg-line-raised max-sm:mx-0" />;

type ToolProps = { label: string; isOn?: boolean; onClick: (event: MouseEvent<HTMLButtonElement>) => void; children: ReactNode };

/**
 * Without `isOn`, React omits `aria-pressed`, so the alignment button is presented as a plain
 * button and not as a toggle.
 */
const Tool = ({ label, isOn, onClick, children }: ToolProps) => (
  <DescriptionTooltip title={label}>
    <button
      type="button"
      aria-label={label}
      aria-pressed={isOn}
      onClick={onClick}
      className={`grid size-7 flex-none place-items-center rounded-md hover:bg-hover hover:text-ink max-sm:h-10 max-sm:w-9 ${isOn ? "bg-menu-press text-ink" : "text-muted"}`}
    >
      {children}
    </button>
  </DescriptionTooltip>
);

/**
 * Button with the name of the current block type, and the menu to change it. The menu has no state
 * of its own: it is open exactly while the toolbar is pinned.
 */
function TypeTool({ editor, state, isPinned, onPin }: Omit<ToolbarToolsProps, "ref">) {
  const { t } = useTranslation("core");
  // The menu reads this ref through a function, because the button does not exist yet during the
  // first render.
  const button = useRef<HTMLButtonElement>(null);
  const { view } = editor;
  const type = currentBlockType(state);
  // Stays undefined for a type without a kind. The button then shows no name but keeps its
  // `aria-label`.
  const name = kindOf(type)?.name;

  // The parameter is the chosen type and hides the current `type` outside.
  function selectType(type: string) {
    // The order matters: the menu has to be gone before the conversion sets a selection, and only
    // then can the text take the focus.
    closeFirst(() => onPin(false));
    convertTo(type)(view.state, view.dispatch, view);
    view.focus();
  }
  return (
    <>
      <button
        ref={button}
        type="button"
        aria-haspopup="menu"
        aria-label={t("core:components.blocks.tools.turnInto")}
        onClick={() => onPin(true)}
        className="flex h-7 items-center gap-1.5 rounded-md px-2 text-[13px] font-semibold whitespace-nowrap hover:bg-hover max-sm:h-10"
      >
        <span className="w-28 truncate text-left max-sm:w-14">{name && t(`core:components.blocks.titles.${name}`)}</span>
        <ChevronDownRegular fontSize={16} className="text-muted" />
      </button>
      <Menu
        open={isPinned}
        anchorEl={() => button.current!}
        onClose={() => onPin(false)}
        // While the menu closes, the toolbar above it accepts clicks again.
        style={{ zIndex: isPinned ? layers.dialog : layers.dialog - 1 }}
      >
        {textKinds.map(({ type: other, name, icon: Icon }) => (
          <MenuItem key={other} selected={other === type} onClick={() => selectType(other)} className="gap-2.5!">
            <Icon className="text-[20px] text-muted" />
            {t(`core:components.blocks.titles.${name}`)}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
