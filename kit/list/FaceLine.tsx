import type { ReactNode } from "react";
import { OverflowText } from "../text/OverflowText.tsx";

/** Person in a list: avatar, name and a second line. */
export const FaceLine = ({ face, name, second }: { face: ReactNode; name: ReactNode; second?: ReactNode }) => (
  <span className="flex min-w-0 items-center gap-2.5">
    {face}
    <span className="min-w-0">
      <OverflowText className="leading-4 font-semibold text-ink">{name}</OverflowText>
      <OverflowText className="text-xs text-muted empty:hidden">{second}</OverflowText>
    </span>
  </span>
);
