import ButtonBase from "@mui/material/ButtonBase";
import IconButton from "@mui/material/IconButton";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { AriaAttributes, MouseEvent, ReactNode } from "react";
import type { IconComponent } from "#core/feature.ts";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";

export type ToolButtonProps = AriaAttributes & {
  /** Icon, or a short text such as a language code. */
  icon: IconComponent | string;
  caption: string;
  /** Tooltip, if it differs from the caption. */
  tooltip?: string;
  onClick: (event: MouseEvent<HTMLElement>) => void;
  /** Never rendered as a tile, for use outside the top bar. */
  isCompact?: boolean;
  /** Badge on the icon. */
  children?: ReactNode;
};

/** Tool of the top bar: an icon with a tooltip, or a tile with its name in the menu on small screens. */
export function ToolButton({ icon: Icon, caption, tooltip = caption, isCompact = false, children, ...props }: ToolButtonProps) {
  const isTile = useMediaQuery((theme: Theme) => theme.breakpoints.down("md")) && !isCompact;
  const picture =
    typeof Icon === "string" ? <b className={isTile ? "font-bold" : "font-semibold"}>{Icon}</b> : <Icon fontSize={isTile ? 24 : 20} />;
  if (isTile)
    return (
      <ButtonBase
        className="flex h-21 w-full flex-col gap-1.5 rounded-md px-1 text-center text-xs text-text hover:bg-menu-hover"
        {...props}
      >
        <span className="relative grid h-6 place-items-center text-base text-muted">
          {picture}
          {children}
        </span>
        {caption}
      </ButtonBase>
    );
  return (
    <ClampedTooltip title={tooltip}>
      <IconButton aria-label={typeof Icon === "string" ? `${Icon} ${caption}` : caption} className="relative text-xs" {...props}>
        {picture}
        {children}
      </IconButton>
    </ClampedTooltip>
  );
}
