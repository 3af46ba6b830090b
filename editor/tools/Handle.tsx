/*
 * Places a few buttons beside one block and runs commands on that block. `useHandlePosition` turns
 * pointer moves, focus and editor updates into a block id with coordinates, and `Handle` renders
 * there and passes the id to the commands. Both share the ref `isFixed`: opening the menu sets it,
 * which suspends pointer tracking and hiding until `closeMenu` clears it. A position can outlive
 * its block, so rendering looks the id up again. The element stays mounted while it is invisible,
 * so that it can still take the focus.
 */
import { AddRegular, ReOrderDotsVerticalRegular } from "@fluentui/react-icons";
import MenuItem from "@mui/material/MenuItem";
import { useEffect, useRef, useState, type DragEvent, type MouseEvent, type RefObject } from "react";
import { useTranslation } from "react-i18next";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { currentBlock, findBlock } from "../core/blocks.ts";
import type { Editor } from "../core/Editor.ts";
import { blockOf } from "../core/schema.ts";
import { BlockMenu, closeFirst } from "./BlockMenu.tsx";
import { addBelow, dragBlock, selectBlock } from "./blockHandle.ts";
import { elementOfBlock } from "./positions.ts";

type HandlePosition = { blockId: string; left: number; top: number };

const handleHeight = 20;
const defaultLineHeight = 24;
/** Position of the invisible handle, which keyboard users can focus. */
const initialPosition = { left: 52, top: 18 };

/** Returns the position next to the first line of a block. */
function handlePositionAt({ view, surface }: Editor, blockId: string): HandlePosition | undefined {
  const element = elementOfBlock(view, blockId);
  if (!element) return undefined;
  const [outer, inner] = [surface.getBoundingClientRect(), element.getBoundingClientRect()];
  const { lineHeight, paddingTop } = getComputedStyle(element);
  // The computed line height can be the word `normal`, which parses to NaN and falls back to 24.
  // The block's own height is the upper limit, so that the handle is centred on blocks lower than
  // one line.
  const firstLineHeight = Math.min(parseFloat(lineHeight) || defaultLineHeight, inner.height);
  // For a block 100 px below the top of the surface, with a padding of 4 and a line height of 28,
  // this gives 100 + 4 + (28 - 20) / 2 = 108.
  const top = inner.top - outer.top + parseFloat(paddingTop) + (firstLineHeight - handleHeight) / 2;
  return { blockId, left: inner.left - outer.left, top };
}

const buttonClassName = "grid size-5 place-items-center rounded-sm text-muted hover:bg-hover hover:text-ink max-sm:h-10 max-sm:w-8";

/** Returns the position next to the hovered block. On touch devices and for keyboard users, next to the block with the cursor. */
function useHandlePosition(editor: Editor, isFixed: RefObject<boolean>) {
  const [position, setPosition] = useState<HandlePosition>();
  useEffect(() => {
    const { surface } = editor;
    const show = (blockId: string) => setPosition(handlePositionAt(editor, blockId));
    const showCurrent = () => show(blockOf(currentBlock(editor.view.state).node).id!);

    function handlePointerMove({ pointerType, clientY, target }: PointerEvent) {
      // Ignores moves over the handle itself, which would otherwise jump to another block while
      // the pointer is on its way to a button.
      if (isFixed.current || pointerType !== "mouse" || (target as Element).closest("[data-handle]")) return;
      // Searches at the centre of the text, because the pointer can be in the margin.
      const { left, right } = editor.view.dom.getBoundingClientRect();
      // The elements come topmost first, so this skips anything that floats above the text. If no
      // block lies at this height, the handle keeps its last position.
      const hovered = document.elementsFromPoint((left + right) / 2, clientY).find((element) => editor.view.dom.contains(element));
      const block = hovered?.closest<HTMLElement>("[data-block-id]");
      if (block) show(block.dataset.blockId!);
    }
    const hide = () => !isFixed.current && setPosition(undefined);
    // Only for the mouse, because every tap on a touch device ends with this event.
    const handlePointerLeave = ({ pointerType }: PointerEvent) => pointerType === "mouse" && hide();
    let { doc } = editor.view.state;
    const hideWhileTyping = () => {
      // A change of the selection alone keeps the same document object, so the handle does not
      // vanish when a click on it selects the block.
      if (editor.view.state.doc !== doc) hide();
      doc = editor.view.state.doc;
    };
    const isTouch = matchMedia("(hover: none)").matches;
    // Without hovering, the handle follows the cursor on each update of the editor. With a mouse,
    // updates can only hide it.
    const unsubscribe = editor.subscribe(isTouch ? showCurrent : hideWhileTyping);
    // Listens to `focusin`, because `focus` does not bubble up to the surface. `:focus-visible`
    // leaves out ordinary mouse clicks, which should keep the hovered block.
    const handleFocus = ({ target }: FocusEvent) => (target as Element).matches("[data-handle] :focus-visible") && showCurrent();

    if (isTouch) showCurrent();
    surface.addEventListener("pointermove", handlePointerMove);
    surface.addEventListener("pointerleave", handlePointerLeave);
    surface.addEventListener("focusin", handleFocus);
    return () => {
      unsubscribe();
      surface.removeEventListener("pointermove", handlePointerMove);
      surface.removeEventListener("pointerleave", handlePointerLeave);
      surface.removeEventListener("focusin", handleFocus);
    };
  }, [editor, isFixed]);
  return position;
}

/** Handle of a block, with buttons to open its menu, drag it, or add a block below. */
export function Handle({ editor }: { editor: Editor }) {
  const { t } = useTranslation("core");
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  // While the menu is open, the handle stays at its block.
  const isFixed = useRef(false);
  const position = useHandlePosition(editor, isFixed);
  function openMenu(button: HTMLElement) {
    isFixed.current = true;
    setAnchor(button);
  }
  function closeMenu() {
    isFixed.current = false;
    setAnchor(null);
  }

  const blockId = position?.blockId ?? "";
  const isVisible = !!position && !!findBlock(editor.view.state.doc, blockId);
  function handleClick({ currentTarget, shiftKey }: MouseEvent<HTMLElement>) {
    selectBlock(editor.view, blockId, { extend: shiftKey });
    if (!shiftKey) openMenu(currentTarget);
  }
  // `dragBlock` sets `view.dragging`. The button's `onDragEnd` clears it again, also after a
  // cancelled drag, so that a later drop is not taken for this one.
  function drag(event: DragEvent<HTMLElement>) {
    dragBlock(editor.view, blockId, event.dataTransfer);
  }
  function add() {
    // Clears `isFixed` before the document changes, so that the update from a new paragraph can
    // hide the handle. If the menu is not open, closing changes nothing.
    closeFirst(closeMenu);
    addBelow(editor.view, blockId);
  }
  return (
    <div
      data-handle
      style={{ left: (position ?? initialPosition).left, top: (position ?? initialPosition).top }}
      className={`absolute z-10 flex -translate-x-full pr-1 max-sm:-translate-y-2.5 ${isVisible ? "" : "opacity-0 focus-within:opacity-100 not-focus-within:pointer-events-none"}`}
    >
      <DescriptionTooltip title={t("core:components.blocks.tools.add")}>
        <button
          type="button"
          aria-label={t("core:components.blocks.tools.add")}
          onClick={add}
          className={`${buttonClassName} max-sm:hidden`}
        >
          <AddRegular fontSize={16} />
        </button>
      </DescriptionTooltip>
      <DescriptionTooltip title={t("core:components.blocks.tools.handle")}>
        <button
          type="button"
          draggable
          aria-label={t("core:components.blocks.tools.handle")}
          aria-haspopup="menu"
          onClick={handleClick}
          onDragStart={drag}
          onDragEnd={() => void (editor.view.dragging = null)}
          className={`${buttonClassName} cursor-grab`}
        >
          <ReOrderDotsVerticalRegular fontSize={16} />
        </button>
      </DescriptionTooltip>
      {anchor && (
        <BlockMenu editor={editor} blockId={blockId} anchor={anchor} onClose={closeMenu}>
          <MenuItem onClick={add} className="gap-2.5! sm:hidden!">
            <AddRegular fontSize={20} className="text-muted" />
            {t("core:components.blocks.tools.add")}
          </MenuItem>
        </BlockMenu>
      )}
    </div>
  );
}
