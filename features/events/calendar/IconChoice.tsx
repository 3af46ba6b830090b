/*
 * Renders one toggle button per choice, with an icon and a tooltip. The parent owns the selection:
 * a click is only reported, and the pressed look moves once the parent passes the new value.
 */
import type { ReactElement } from "react";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";

type IconChoiceProps<T extends string> = {
  /**
   * The values also serve as React keys, so they must be unique.
   */
  choices: readonly T[];
  chosen: T;
  icons: Record<T, ReactElement>;
  nameOf: (choice: T) => string;
  onChoose: (choice: T) => void;
};

/** Switches between views with icon buttons. */
export const IconChoice = <T extends string>({ choices, chosen, icons, nameOf, onChoose }: IconChoiceProps<T>) => (
  <div className="mr-1 flex items-center gap-1 border-r border-line pr-2">
    {choices.map((choice) => (
      <ClampedTooltip key={choice} title={nameOf(choice)}>
        <button
          type="button"
          aria-pressed={choice === chosen}
          onClick={() => onChoose(choice)}
          className={`icon-button [&>svg]:text-[20px] ${choice === chosen ? "bg-accent-soft text-accent-ink" : ""}`}
        >
          {icons[choice]}
        </button>
      </ClampedTooltip>
    ))}
  </div>
);
