/*
 * Shows the block kinds that match the text typed at the cursor and replaces that text with the
 * chosen block. `InsertMenu` derives the insertion and the matching kinds from the editor's state
 * on each render, and `KindList` holds the highlighted index. The focus stays in the text, so keys
 * arrive through `editor.onKey`, which `KindList` occupies while it is mounted. Pointer and
 * keyboard share the same index and both end in `insertKind`.
 */
import { useEffect, useRef, useState, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import { blockKinds } from "../blocks/index.ts";
import type { BlockKind } from "../blocks/kind.ts";
import { insertBlockOfType } from "../core/commands.ts";
import type { Editor } from "../core/Editor.ts";
import { insertionOf, closeInsertMenu, hideInsertMenu, type Insertion } from "../core/inserting.ts";
import { useEditorValue } from "../core/useEditor.ts";
import { Floating } from "./Floating.tsx";
import { findKinds } from "./findKinds.ts";
import { textPosition } from "./positions.ts";

/** Menu of blocks to insert at the cursor, filtered by further typing. */
export function InsertMenu({ editor }: { editor: Editor }) {
  const { t } = useTranslation("core");
  const insertion = insertionOf(useEditorValue(editor, (state) => state));
  // Searches by the translated titles, so the matches depend on the user's language.
  const kinds = insertion ? findKinds(blockKinds, insertion.query, ({ name }) => t(`core:components.blocks.titles.${name}`)) : [];
  // Closed if the text after "/" matches nothing.
  return insertion && kinds.length > 0 && <KindList key={insertion.query} {...{ editor, insertion, kinds }} />;
}

const listId = "insert-menu";

/** Keeps the focus in the text. */
const keepFocus = (event: MouseEvent) => event.preventDefault();

function KindList({ editor, insertion, kinds }: { editor: Editor; insertion: Insertion; kinds: BlockKind[] }) {
  const { t } = useTranslation("core");
  // `InsertMenu` uses the query as the key, so further typing mounts a new list that starts at the
  // first match again. An index from a longer list is thus not carried over.
  const [currentIndex, setCurrentIndex] = useState(0);
  const { view } = editor;

  function insertKind({ type }: BlockKind) {
    // Closing the menu, deleting the typed range and inserting the block build on one transaction,
    // so the editor never shows a state in between.
    view.dispatch(insertBlockOfType(closeInsertMenu(view.state).delete(insertion.from, insertion.to), type).scrollIntoView());
    view.focus();
  }
  // Returns true for the keys that the menu uses up and false for the others, such as letters that
  // extend the query.
  function handleKey({ key }: KeyboardEvent) {
    // Wraps around at both ends. With 3 kinds, down from 2 gives (2 + 1) % 3 = 0, and up from 0
    // gives (0 - 1 + 3) % 3 = 2. Without adding the length, the remainder would be -1.
    if (key === "ArrowDown") setCurrentIndex((currentIndex + 1) % kinds.length);
    else if (key === "ArrowUp") setCurrentIndex((currentIndex - 1 + kinds.length) % kinds.length);
    else if (key === "Enter" || key === "Tab") insertKind(kinds[currentIndex]!);
    else if (key === "Escape") view.dispatch(hideInsertMenu(view.state));
    else return false;
    return true;
  }
  // Has no dependency list on purpose: the handler reads `currentIndex` and `kinds` from its
  // render, so it must be replaced after each one. The cleanup leaves a handler that uses no key.
  useEffect(() => {
    editor.onKey = handleKey;
    return () => void (editor.onKey = () => false);
  });

  return (
    <Floating anchorEl={textPosition(view, insertion.from, insertion.from)} placement="bottom-start" gap={6}>
      <div
        id={listId}
        role="listbox"
        aria-label={t("core:components.blocks.tools.add")}
        tabIndex={-1}
        onMouseDown={keepFocus}
        className="max-h-[316px] w-80 max-w-[calc(100vw-24px)] overflow-y-auto rounded-lg border border-line-raised bg-raised p-1 shadow-float"
      >
        {kinds.map((kind, index) => (
          <KindOption
            key={kind.type}
            kind={kind}
            textbox={view.dom}
            isCurrent={index === currentIndex}
            onHighlight={() => setCurrentIndex(index)}
            onSelect={() => insertKind(kind)}
          />
        ))}
      </div>
    </Floating>
  );
}

type KindOptionProps = { kind: BlockKind; textbox: HTMLElement; isCurrent: boolean; onHighlight: () => void; onSelect: () => void };

function KindOption({ kind: { type, name, icon: Icon }, textbox, isCurrent, onHighlight, onSelect }: KindOptionProps) {
  const { t } = useTranslation("core");
  const option = useRef<HTMLDivElement>(null);
  const id = `insert-${type}`;
  // Screen readers read the current option, although the focus stays in the text.
  useEffect(() => {
    // Only the current option writes to the textbox. When the highlight moves, React runs the
    // cleanup of the old option before the effect of the new one, so the removal does not erase
    // the new id.
    if (!isCurrent) return undefined;
    // `nearest` leaves the list where it is if the option is already fully visible.
    option.current!.scrollIntoView({ block: "nearest" });
    textbox.setAttribute("aria-controls", listId);
    textbox.setAttribute("aria-activedescendant", id);
    return () => {
      textbox.removeAttribute("aria-controls");
      textbox.removeAttribute("aria-activedescendant");
    };
  }, [isCurrent, id, textbox]);
  function handleClick(event: MouseEvent) {
    // React forwards the event to the surrounding form.
    event.stopPropagation();
    onSelect();
  }
  return (
    // Key events are handled by the editor.
    // eslint-disable-next-line jsx-a11y/click-events-have-key-events
    <div
      ref={option}
      role="option"
      id={id}
      aria-selected={isCurrent}
      tabIndex={-1}
      onPointerMove={isCurrent ? undefined : onHighlight}
      onClick={handleClick}
      className={`flex h-12 cursor-pointer items-center gap-3 rounded-md px-2 ${isCurrent ? "bg-menu-hover" : ""}`}
    >
      <span className="grid size-8 flex-none place-items-center rounded-md border border-line-raised text-[20px] text-muted">
        <Icon />
      </span>
      <span className="min-w-0">
        <b className="block truncate text-[13px]/4 font-semibold text-ink">{t(`core:components.blocks.titles.${name}`)}</b>
        <span className="block truncate text-xs text-muted">{t(`core:components.blocks.descriptions.${name}`)}</span>
      </span>
    </div>
  );
}
