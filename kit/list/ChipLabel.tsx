/*
 * Renders a chip either as a plain span or as MUI's Chip, depending on the props given. Both take
 * colours and classes from ChipText, so they look alike.
 */
import { Dismiss16Regular } from "@fluentui/react-icons";
import Chip, { type ChipProps } from "@mui/material/Chip";
import type { ReactNode } from "react";
import { chipColors, chipClassName, ChipText, type ChipColors } from "./ChipText.tsx";

export type ChipLabelProps = Omit<ChipProps, "label" | "color"> &
  ChipColors & {
    label?: ReactNode;
    /** No effect: the theme determines the shades. */
    shade?: number;
    disableMargin?: boolean;
  };

/** Coloured chip for tags, skills and statuses. */
export function ChipLabel(props: ChipLabelProps) {
  // `shade` is taken out so that it neither reaches the DOM nor makes the chip count as
  // interactive.
  const { label, bgColor, textColor, border, shade: _shade, disableMargin = false, className = "", style, ...chip } = props;
  const colors = { bgColor, textColor, border };
  const classes = `${disableMargin ? "" : "m-0.5"} ${className}`;
  // MUI's chip is slower, and only needed for interaction.
  const isPlain = Object.keys(chip).every((name) => name === "size");
  if (isPlain) return <ChipText {...colors} label={label} style={style} className={classes} />;
  // The caller's style comes last and can override the palette colours.
  return (
    <Chip
      {...chip}
      label={label}
      style={{ ...chipColors(colors), ...style }}
      deleteIcon={<Dismiss16Regular className="mr-0.5 -ml-1 size-3.5 text-inherit opacity-80 hover:opacity-100" />}
      className={`${chipClassName} ${classes} [&_.MuiChip-label]:px-1.5 ${chip.onClick ? "hover:opacity-80" : ""}`}
    />
  );
}
