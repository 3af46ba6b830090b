import { CopyRegular } from "@fluentui/react-icons";
import type { MouseEvent } from "react";
import { TooltipIconButton } from "./TooltipIconButton.tsx";
import { useCopyText } from "./useCopyText.ts";

type CopyLinkButtonProps = {
  link?: string | null;
  /** Called once the link is on the clipboard, and when there is none to copy. */
  onCopy?: () => void;
  tooltip?: string;
};

export function CopyLinkButton({ link, onCopy, tooltip }: CopyLinkButtonProps) {
  const copy = useCopyText();
  async function press(event: MouseEvent) {
    // the link or form around stays as it is
    event.preventDefault();
    if (!link || (await copy(link))) onCopy?.();
  }
  return (
    <TooltipIconButton title={tooltip} onClick={press} buttonProps={{ className: "sm:size-7" }}>
      <CopyRegular fontSize={16} />
    </TooltipIconButton>
  );
}
