import { Dismiss16Regular } from "@fluentui/react-icons";
import Chip, { type ChipProps } from "@mui/material/Chip";
import type { ReactNode } from "react";
import { isPaletteColor } from "./colors.ts";

export type ChipLabelProps = Omit<ChipProps, "label" | "color"> & {
  label?: ReactNode;
  /** A colour of the palette; anything else is gray. */
  bgColor?: string | null;
  /** "white" stands for the colour that reads well on the ground. */
  textColor?: string;
  shade?: number;
  border?: boolean;
  disableMargin?: boolean;
};

/** A coloured chip: a tag, a skill, a status. */
export function ChipLabel(props: ChipLabelProps) {
  const {
    label,
    bgColor,
    textColor = "white",
    shade: _shade,
    border = true,
    disableMargin = false,
    className = "",
    style,
    ...chip
  } = props;
  const ground = isPaletteColor(bgColor) ? bgColor : "gray";
  const text = isPaletteColor(textColor) ? textColor : ground;
  const look = {
    style: {
      background: `var(--${ground}-bg)`,
      color: `var(--${text}-text)`,
      borderColor: border ? `var(--${ground}-line)` : "transparent",
      ...style,
    },
    className: `h-5 max-w-full rounded-sm border border-solid text-xs ${disableMargin ? "" : "m-0.5"} ${className}`,
  };
  // most chips only tell something, and lists hold many of them
  if (Object.keys(chip).every((name) => name === "size"))
    return (
      <span {...look} className={`inline-flex items-center px-1.5 align-middle ${look.className}`}>
        <span className="truncate">{label}</span>
      </span>
    );
  return (
    <Chip
      {...look}
      {...chip}
      label={label}
      deleteIcon={<Dismiss16Regular className="mr-0.5 -ml-1 size-3.5 text-inherit opacity-80 hover:opacity-100" />}
      className={`${look.className} [&_.MuiChip-label]:px-1.5 ${chip.onClick ? "hover:opacity-80" : ""}`}
    />
  );
}
