import { useState } from "react";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

/** A mark whose words stand nowhere else on the page: a tap and the keyboard show them too. */
export function TellingMark({ icon: Icon, title }: { icon: IconComponent; title: string }) {
  const [isOpen, setOpen] = useState(false);
  const open = () => setOpen(true);
  return (
    <ClampedTooltip title={title} open={isOpen} onOpen={open} onClose={() => setOpen(false)} enterTouchDelay={0} leaveTouchDelay={5000}>
      <button type="button" className="-m-1 inline-flex flex-none rounded-md p-1 text-muted" onClick={open}>
        <Icon fontSize={16} />
      </button>
    </ClampedTooltip>
  );
}
