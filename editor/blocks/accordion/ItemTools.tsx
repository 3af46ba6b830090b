/*
 * Renders the buttons that delete an accordion item or add one below it. A click finds the item in
 * the current document by block id and path, then hands it to the commands, which dispatch the
 * change to the editor's view.
 */
import { AddRegular, DeleteRegular } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { DescriptionTooltip } from "#kit/list/DescriptionTooltip.tsx";
import { findBlock } from "../../core/blocks.ts";
import { useEditor } from "../../core/useEditor.ts";
import { elementAt, type FoundElement } from "../elements.ts";
import type { ElementComponentProps } from "../kind.ts";
import { addItem, deleteItem } from "./commands.ts";

/** Buttons of an item in the editor. */
export function ItemTools({ block, path, isSelected }: ElementComponentProps) {
  const { view } = useEditor();
  // The buttons are in the item's heading, whose path begins with the index of the item.
  const itemPath = path.slice(0, 1);
  // Wraps a change in a click handler. The lookup waits for the click because edits earlier in the
  // document shift the item's position. If the item is no longer found, nothing changes, but the
  // focus still returns to the text.
  const withItem = (change: (item: FoundElement) => void) => () => {
    // For example, a heading at the path [2, 0] leads to [2], the third item of the block.
    const item = elementAt(findBlock(view.state.doc, block.id), itemPath);
    if (item) change(item);
    view.focus();
  };
  return (
    <>
      <ItemTool label="Delete item" isSelected={isSelected} onClick={withItem((item) => deleteItem(view, block.id, item))}>
        <DeleteRegular fontSize={16} />
      </ItemTool>
      <ItemTool label="Add item" isSelected={isSelected} onClick={withItem((item) => view.dispatch(addItem(view.state.tr, item)))}>
        <AddRegular fontSize={20} />
      </ItemTool>
    </>
  );
}

type ItemToolProps = { label: string; isSelected: boolean; onClick: () => void; children: ReactNode };

/**
 * Hidden by opacity alone, the button keeps its space and can still receive focus, which reveals
 * it. With a coarse pointer, it ignores taps until it is shown, so nobody hits an invisible
 * button.
 */
const ItemTool = ({ label, isSelected, onClick, children }: ItemToolProps) => (
  <DescriptionTooltip title={label}>
    <button
      type="button"
      aria-label={label}
      // Part of the tab order while the block is selected.
      tabIndex={isSelected ? 0 : -1}
      onClick={onClick}
      className="grid size-6 flex-none place-items-center rounded-sm text-muted opacity-0 group-hover/heading:opacity-100 hover:bg-hover hover:text-ink focus-visible:opacity-100 max-sm:-my-2 max-sm:h-10 max-sm:w-8 pointer-coarse:pointer-events-none pointer-coarse:in-data-current:pointer-events-auto pointer-coarse:in-data-current:opacity-100"
    >
      {children}
    </button>
  </DescriptionTooltip>
);
