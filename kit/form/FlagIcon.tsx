/*
 * Shows a country's flag as an inline image. The code is lowercased for the image's path, and
 * entries in `style` override the defaults.
 */
import type { ComponentProps } from "react";

type FlagIconProps = ComponentProps<"img"> & { countryCode: string; top?: string };

export const FlagIcon = ({ countryCode, top = "0", width = "14px", height = "auto", style, ...props }: FlagIconProps) => (
  <img
    {...props}
    src={`/img/flags/${countryCode.toLowerCase()}.svg`}
    alt=""
    title={`${countryCode} flag icon`}
    style={{ display: "inline", position: "relative", top, width, height, ...style }}
  />
);
