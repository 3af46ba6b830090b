/*
 * Draws selected records as coloured chips, each with an optional extra control and a remove
 * button. The caller owns the list: a click only reports the id through `onDelete`, and the chip
 * goes when the caller passes a shorter list. Before that, the focus moves to a neighbouring chip,
 * which keeps keyboard users in place.
 */
import { Dismiss16Regular } from "@fluentui/react-icons";
import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { ChipLabel } from "../list/ChipLabel.tsx";
import { OverflowText } from "../text/OverflowText.tsx";

export type ChipRecord = { id: string; name: string; color?: string | null };

/** Control at the end of each chip, which receives the chip's id. */
export type ChipAddition<P extends object = any> = { component: ComponentType<P & { id: string }>; props?: P };

type SelectedChipsProps = {
  /**
   * Ids must be unique, since they are the React keys and tell `onDelete` which chip is meant.
   */
  chips: ChipRecord[];
  /** Stacks the chips, each as wide as the field. */
  isStacked: boolean;
  className?: string;
  addition?: ChipAddition;
  /**
   * Without it, the chips have no remove buttons.
   */
  onDelete?: (id: string) => void;
};

/** Moves the focus from a chip's remove button, which has the attribute `data-takes-out`, to that of the next chip. */
function focusNeighbour(button: HTMLElement) {
  // The search stays within the closest `data-chips` element, so chips of other fields are not
  // considered. The buttons come in document order.
  const buttons = [...button.closest("[data-chips]")!.querySelectorAll<HTMLElement>("[data-takes-out]")];
  const index = buttons.indexOf(button);
  // The last chip has no next one, so the focus goes back: of three chips, index 2 finds nothing
  // at 3 and takes 1. For a single chip nothing happens here, and `MultiSelectModalField` moves
  // the focus itself.
  (buttons[index + 1] ?? buttons[index - 1])?.focus();
}

/** Selected records as chips with remove buttons. */
export function SelectedChips({ chips, isStacked, className = "", addition, onDelete }: SelectedChipsProps) {
  const { t } = useTranslation("core");
  // In the extra control, `id` follows the spread props, so these cannot replace the chip's id.
  const renderLabel = ({ id, name }: ChipRecord) => (
    <span className="flex items-center gap-0.5">
      <OverflowText variant="caption" className="min-w-0 flex-1 text-inherit">
        {name}
      </OverflowText>
      {addition && <addition.component {...addition.props} id={id} />}
      {onDelete && (
        <button
          type="button"
          aria-label={`${t("core:components.dynamicArrayField.tooltip.delete")} ${name}`}
          className="relative -mr-1 flex flex-none items-center justify-center rounded-sm opacity-80 after:absolute after:-inset-[5px] hover:opacity-100 focus-visible:outline-offset-0 max-sm:h-8 max-sm:w-9 max-sm:after:-inset-y-1 max-sm:after:right-[-4px] max-sm:after:left-0"
          data-takes-out
          onClick={({ currentTarget }) => {
            // Must come before `onDelete`: once the chip is removed, its button has no neighbours
            // to find and the focus is lost.
            focusNeighbour(currentTarget);
            onDelete(id);
          }}
        >
          <Dismiss16Regular fontSize={14} />
        </button>
      )}
    </span>
  );
  return (
    <span data-chips className={`flex gap-1 *:pointer-events-auto max-sm:gap-2 ${isStacked ? "flex-col" : "flex-wrap"} ${className}`}>
      {chips.map((chip) => (
        <ChipLabel
          key={chip.id}
          disableMargin
          label={renderLabel(chip)}
          bgColor={chip.color}
          className={`*:min-w-0 *:overflow-visible max-sm:h-8 ${isStacked ? "*:flex-1" : ""}`}
        />
      ))}
    </span>
  );
}
