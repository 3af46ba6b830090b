import { InfoRegular } from "@fluentui/react-icons";
import { Suspense, useState, type MouseEvent, type ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { tooltipTriggers, BaseTooltip, TooltipAnchor, type TooltipTrigger } from "./BaseTooltip.tsx";

type TooltipIconProps = {
  icon?: IconComponent;
  title: ReactNode;
  /** Accessible name, if the tooltip is not plain text. */
  label?: string;
  className?: string;
  /** Set to false to remove it from the tab order, for example in lists with arrow keys. */
  isTabbable?: boolean;
};

/** Icon whose tooltip also opens by tap and keyboard, for information shown nowhere else. */
export function TooltipIcon({ icon: Icon = InfoRegular, title, label, className = "text-muted", isTabbable = true }: TooltipIconProps) {
  // The tooltip is rendered after the first hover, focus or tap, which `TooltipAnchor` then repeats for it.
  const [trigger, setTrigger] = useState<TooltipTrigger>();
  const [isOpen, setOpen] = useState(false);
  function handleClick(event: MouseEvent<HTMLElement>) {
    // Prevents activating a surrounding row or label.
    event.preventDefault();
    event.stopPropagation();
    if (!trigger) setTrigger({ element: event.currentTarget, event: "focus" });
    setOpen(true);
  }
  return (
    <>
      <button
        type="button"
        aria-label={label ?? (typeof title === "string" ? title : undefined)}
        tabIndex={isTabbable ? undefined : -1}
        className={`relative -m-1 inline-flex flex-none rounded-md p-1 after:absolute after:-inset-2 sm:after:hidden ${className}`}
        onClick={handleClick}
        {...tooltipTriggers(setTrigger)}
      >
        <Icon fontSize={16} />
      </button>
      <Suspense>
        {trigger && (
          <BaseTooltip
            title={title}
            open={isOpen}
            onOpen={() => setOpen(true)}
            onClose={() => setOpen(false)}
            enterTouchDelay={0}
            leaveTouchDelay={5000}
          >
            <TooltipAnchor {...trigger} onRemoved={() => setTrigger(undefined)} />
          </BaseTooltip>
        )}
      </Suspense>
    </>
  );
}
