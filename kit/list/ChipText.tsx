import type { CSSProperties, ReactNode } from "react";
import { isPaletteColor } from "./colors.ts";

export type ChipColors = {
  /** Palette colour; other values result in grey. */
  bgColor?: string | null;
  /** Palette colour. Other values, such as "white", result in the readable colour for the background. */
  textColor?: string;
  border?: boolean;
};

export const chipClassName = "h-5 max-w-full rounded-sm border border-solid text-xs";

export function chipColors({ bgColor, textColor, border = true }: ChipColors): CSSProperties {
  const background = isPaletteColor(bgColor) ? bgColor : "gray";
  const text = isPaletteColor(textColor) ? textColor : background;
  return {
    background: `var(--${background}-bg)`,
    color: `var(--${text}-text)`,
    borderColor: border ? `var(--${background}-line)` : "transparent",
  };
}

type ChipTextProps = ChipColors & { label?: ReactNode; style?: CSSProperties; className?: string };

/** Chip without interaction. */
export const ChipText = ({ label, style, className = "", ...colors }: ChipTextProps) => (
  <span
    style={{ ...chipColors(colors), ...style }}
    className={`inline-flex items-center px-1.5 align-middle ${chipClassName} ${className}`}
  >
    <span className="truncate">{label}</span>
  </span>
);
