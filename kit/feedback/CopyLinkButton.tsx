import { CopyRegular } from "@fluentui/react-icons";
import type { MouseEvent } from "react";
import { TooltipIconButton } from "./TooltipIconButton.tsx";
import { useCopyText } from "./useCopyText.ts";

type CopyLinkButtonProps = {
  link?: string | null;
  /** Called after copying, or if there is no link. */
  onCopy?: () => void;
  tooltip?: string;
};

export function CopyLinkButton({ link, onCopy, tooltip }: CopyLinkButtonProps) {
  const copy = useCopyText();
  async function handleClick(event: MouseEvent) {
    // Prevents activating a surrounding link or form.
    event.preventDefault();
    if (!link || (await copy(link))) onCopy?.();
  }
  return (
    <TooltipIconButton title={tooltip} onClick={handleClick} buttonProps={{ className: "sm:size-7" }}>
      <CopyRegular fontSize={16} />
    </TooltipIconButton>
  );
}
