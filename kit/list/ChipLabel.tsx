import { Dismiss16Regular } from "@fluentui/react-icons";
import type { ComponentProps, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { OverflowText, textOf } from "../text/OverflowText.tsx";
import { isPaletteColor } from "./colors.ts";

type ChipLabelProps = Omit<ComponentProps<"span">, "onClick"> & {
  label: ReactNode;
  /** A colour of the palette; anything else is gray. */
  bgColor?: string | null;
  onDelete?: () => void;
  /** Further controls, before the one that deletes. */
  children?: ReactNode;
};

/** A record as a small coloured label. */
export function ChipLabel({ label, bgColor, onDelete, children, className = "", ...rest }: ChipLabelProps) {
  const { t } = useTranslation("core");
  const color = isPaletteColor(bgColor) ? bgColor : "gray";
  const colors = { color: `var(--${color}-text)`, background: `var(--${color}-bg)`, boxShadow: `inset 0 0 0 1px var(--${color}-line)` };
  return (
    <span
      {...rest}
      style={{ ...colors, ...rest.style }}
      className={`inline-flex h-5 max-w-full min-w-0 items-center gap-0.5 rounded-sm px-[7px] text-xs ${className}`}
    >
      <OverflowText variant="caption" className="min-w-0 flex-1 text-inherit">
        {label}
      </OverflowText>
      {children}
      {onDelete && (
        <button
          type="button"
          aria-label={`${t("core:components.dynamicArrayField.tooltip.delete")} ${textOf(label)}`}
          className="-mr-1 flex flex-none rounded-sm opacity-80 hover:opacity-100 focus-visible:outline-offset-0"
          onClick={onDelete}
        >
          <Dismiss16Regular fontSize={14} />
        </button>
      )}
    </span>
  );
}
