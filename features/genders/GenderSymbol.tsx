/*
 * Draws one small outline icon per gender icon name and picks one by name at render time. The four
 * drawings share their stroke settings and take the text colour through currentColor.
 */
import type { ComponentType } from "react";
import type { GenderIcon } from "#common/records/gender.ts";
import { svgIcon, type IconProps } from "#kit/icons/svgIcon.tsx";

const lines = { fill: "none", stroke: "currentColor", strokeWidth: 1.25, strokeLinecap: "round", strokeLinejoin: "round" } as const;

export const genderSymbols: Record<GenderIcon, ComponentType<IconProps>> = {
  notSet: svgIcon(
    20,
    <>
      <circle cx="10" cy="10" r="6.5" strokeDasharray="2.6 2.5" />
      <path d="M7.5 10h5" />
    </>,
    lines,
  ),
  male: svgIcon(
    20,
    <>
      <circle cx="8" cy="12" r="4.5" />
      <path d="M11.3 8.7 16.5 3.5M12.5 3.5h4v4" />
    </>,
    lines,
  ),
  female: svgIcon(
    20,
    <>
      <circle cx="10" cy="7" r="4.5" />
      <path d="M10 11.5v6M7.5 14.5h5" />
    </>,
    lines,
  ),
  other: svgIcon(
    20,
    <>
      <circle cx="9" cy="9" r="4" />
      <path d="M11.8 6.2 16 2M12.5 2H16v3.5M9 13v5M6.5 15.5h5" />
    </>,
    lines,
  ),
};

/** Shows the icon of a gender, if it has a known one. */
export function GenderSymbol({ icon, ...props }: IconProps & { icon?: string | null }) {
  // The name may be null or missing from the table. The cast keeps undefined in the type, so such
  // a name renders nothing instead of failing.
  const Icon = genderSymbols[icon as GenderIcon] as ComponentType<IconProps> | undefined;
  return Icon ? <Icon {...props} /> : null;
}
