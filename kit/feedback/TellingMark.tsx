import { InfoRegular } from "@fluentui/react-icons";
import { Suspense, useState, type MouseEvent, type ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { approachBy, Bubble, Lent, type Approach } from "./Bubble.tsx";

type TellingMarkProps = {
  icon?: IconComponent;
  title: ReactNode;
  /** Names the mark where its words are more than a text. */
  label?: string;
  className?: string;
  /** False where the keyboard goes past it, as in a list whose rows it takes by arrows. */
  isStop?: boolean;
};

/** A mark whose words stand nowhere else on the page: a tap and the keyboard show them, and not only the pointer. */
export function TooltipIcon({ icon: Icon = InfoRegular, title, label, className = "text-muted", isStop = true }: TellingMarkProps) {
  const [approach, setApproach] = useState<Approach>();
  const [isOpen, setOpen] = useState(false);
  function press(event: MouseEvent<HTMLElement>) {
    // a row or a label around it would answer for itself
    event.preventDefault();
    event.stopPropagation();
    if (!approach) setApproach({ element: event.currentTarget, event: "focus" });
    setOpen(true);
  }
  return (
    <>
      <button
        type="button"
        aria-label={label ?? (typeof title === "string" ? title : undefined)}
        tabIndex={isStop ? undefined : -1}
        className={`relative -m-1 inline-flex flex-none rounded-md p-1 after:absolute after:-inset-2 sm:after:hidden ${className}`}
        onClick={press}
        {...approachBy(setApproach)}
      >
        <Icon fontSize={16} />
      </button>
      <Suspense>
        {approach && (
          <Bubble
            title={title}
            open={isOpen}
            onOpen={() => setOpen(true)}
            onClose={() => setOpen(false)}
            enterTouchDelay={0}
            leaveTouchDelay={5000}
          >
            <Lent {...approach} onLost={() => setApproach(undefined)} />
          </Bubble>
        )}
      </Suspense>
    </>
  );
}
