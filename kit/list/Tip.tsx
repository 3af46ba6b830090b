import { ClampedTooltip, type ClampedTooltipProps } from "../feedback/ClampedTooltip.tsx";

/** The tooltip of what has a name of its own already, such as a labelled button or a field. */
export const Tip = ({ title, children }: Pick<ClampedTooltipProps, "title" | "children">) => (
  <ClampedTooltip title={typeof title === "function" ? title : () => title}>{children}</ClampedTooltip>
);
