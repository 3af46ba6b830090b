import { ClampedTooltip, type ClampedTooltipProps } from "../feedback/ClampedTooltip.tsx";

/** Tooltip for elements that already have an accessible name. `ClampedTooltip` would replace it by a text, but not by a function's result. */
export const DescriptionTooltip = ({ title, children }: Pick<ClampedTooltipProps, "title" | "children">) => (
  <ClampedTooltip title={typeof title === "function" ? title : () => title}>{children}</ClampedTooltip>
);
