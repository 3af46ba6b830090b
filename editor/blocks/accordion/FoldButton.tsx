/*
 * Renders the chevron that opens and closes an accordion item. It derives the state from its
 * context and writes the opposite to the item through the changes object. An effect connects it to
 * the heading element around it, which has to carry data-heading and have the text as its first
 * child.
 */
import { ChevronDownRegular } from "@fluentui/react-icons";
import { useEffect, useId, useRef } from "react";
import type { ElementComponentProps } from "../kind.ts";
import { isOpen } from "./items.ts";

/** Button that toggles an item. Readers can also click on the item's heading; in the editor, that places the cursor. */
export function FoldButton({ isEditable, isSelected, changes, ...context }: ElementComponentProps) {
  const id = useId();
  const isExpanded = isOpen(context);
  // The state belongs to the item, so setProps needs the item's id and not that of the heading.
  const item = context.parents[0]!;
  const button = useRef<HTMLButtonElement>(null);

  useEffect(() => {
    const heading = button.current!.closest<HTMLElement>("[data-heading]")!;
    // The adjacent text labels the button.
    heading.firstElementChild!.id = id;
    if (isEditable) return undefined;
    function toggle({ target }: MouseEvent) {
      // Dragging to select text can end in a click, which must not fold the item.
      const hasSelectedText = getSelection()?.isCollapsed === false;
      // Links keep their own action. Clicks on the button bubble up to here too, including the one
      // triggered by this line, and would toggle again.
      if (!hasSelectedText && !(target as Element).closest("a, button")) button.current!.click();
    }
    heading.addEventListener("click", toggle);
    return () => heading.removeEventListener("click", toggle);
  }, [id, isEditable]);

  return (
    <button
      ref={button}
      type="button"
      aria-labelledby={id}
      aria-expanded={isExpanded}
      tabIndex={isEditable && !isSelected ? -1 : 0}
      onClick={() => changes.setProps(item.id, { isExpanded: !isExpanded })}
      className={`order-last grid size-6 flex-none cursor-pointer place-items-center rounded-sm text-muted hover:text-ink print:hidden ${isEditable ? "max-sm:-my-2 max-sm:h-10 max-sm:w-8" : ""}`}
    >
      <ChevronDownRegular fontSize={20} className={`transition-transform duration-200 ${isExpanded ? "rotate-180" : ""}`} />
    </button>
  );
}
