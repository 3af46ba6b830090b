import { ClampedTooltip, type ClampedTooltipProps } from "../feedback/ClampedTooltip.tsx";

/** Tooltip for elements that already have an accessible name. A plain text would replace the name, so the title is passed as a function. */
export const DescriptionTooltip = ({ title, children }: Pick<ClampedTooltipProps, "title" | "children">) => (
  <ClampedTooltip title={typeof title === "function" ? title : () => title}>{children}</ClampedTooltip>
);
