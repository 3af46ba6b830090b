/*
 * Renders a row of toggle buttons, each with an icon and a tooltip. It stores no selection itself:
 * a click calls back to the parent, whose next `selected` value decides which button looks
 * pressed.
 */
import type { ReactElement } from "react";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

type IconSwitcherProps<T extends string> = {
  /**
   * Duplicates are not allowed, since each option is also its button's React key.
   */
  options: readonly T[];
  selected: T;
  icons: Record<T, ReactElement>;
  nameOf: (option: T) => string;
  onSelect: (option: T) => void;
};

/** Switches between views with icon buttons. */
export const IconSwitcher = <T extends string>({ options, selected, icons, nameOf, onSelect }: IconSwitcherProps<T>) => (
  <div className="mr-1 flex items-center gap-1 border-r border-line pr-2">
    {options.map((option) => (
      <ClampedTooltip key={option} title={nameOf(option)}>
        <button
          type="button"
          aria-pressed={option === selected}
          onClick={() => onSelect(option)}
          className={`icon-button [&>svg]:text-[20px] ${option === selected ? "bg-accent-soft text-accent-ink" : ""}`}
        >
          {icons[option]}
        </button>
      </ClampedTooltip>
    ))}
  </div>
);
