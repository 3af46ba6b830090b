import { ChevronDownRegular } from "@fluentui/react-icons";
import { useId } from "react";
import type { PartProps } from "../kind.ts";
import { isOpen } from "./items.ts";

/** Opens and closes an item. For readers it covers the whole heading; whoever writes there places the caret. */
export function FoldButton({ isEditable, isSelected, changes, ...place }: PartProps) {
  const id = useId();
  const isExpanded = isOpen(place);
  const item = place.parents[0]!;

  /** The words beside the button are its name. */
  function nameByHeading(button: HTMLElement | null) {
    const words = button?.closest("[data-heading]")?.firstElementChild;
    if (words) words.id = id;
  }
  return (
    <button
      ref={nameByHeading}
      type="button"
      aria-labelledby={id}
      aria-expanded={isExpanded}
      tabIndex={isEditable && !isSelected ? -1 : 0}
      onClick={() => changes.setProps(item.id, { isExpanded: !isExpanded })}
      className={`order-last grid size-6 flex-none cursor-pointer place-items-center rounded-sm text-muted hover:text-ink ${isEditable ? "max-sm:-my-2 max-sm:h-10 max-sm:w-8" : "after:absolute after:inset-0"}`}
    >
      <ChevronDownRegular fontSize={20} className={`transition-transform duration-200 ${isExpanded ? "rotate-180" : ""}`} />
    </button>
  );
}
