import type { ReactNode } from "react";
import { OverflowText } from "../text/OverflowText.tsx";

/** Person in a list: avatar, name and a second line. */
export const PersonLine = ({ avatar, name, details }: { avatar: ReactNode; name: ReactNode; details?: ReactNode }) => (
  <span className="flex min-w-0 items-center gap-2.5">
    {avatar}
    <span className="min-w-0">
      <OverflowText className="leading-4 font-semibold text-ink">{name}</OverflowText>
      <OverflowText className="text-xs text-muted empty:hidden">{details}</OverflowText>
    </span>
  </span>
);
