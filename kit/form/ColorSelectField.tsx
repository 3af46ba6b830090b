import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { paletteColorOptions } from "#core/constants/options.ts";
import { InputSelectField } from "./InputSelectField.tsx";

type ColorSelectFieldProps = Omit<ComponentProps<typeof InputSelectField>, "options" | "placeholder"> & { withoutNoColor?: boolean };

const { no_color: noColor, ...colors } = paletteColorOptions;
const texts = "core:components.colorSelectField.color";

/** A record's colour as a dot; without one it is an empty ring. */
export const ColorSwatch = ({ color }: { color: string }) => (
  <span
    aria-hidden
    className="size-3.5 flex-none rounded-full"
    style={color in colors ? { background: `var(--${color}-mark)` } : { boxShadow: "inset 0 0 0 1px var(--control)" }}
  />
);

export function ColorSelectField({ withoutNoColor = false, ...props }: ColorSelectFieldProps) {
  const { t } = useTranslation("core");
  const options = Object.values(withoutNoColor ? colors : paletteColorOptions).map(({ id }) => ({
    value: id,
    label: t(`${texts}.${id}`),
    icon: <ColorSwatch color={id} />,
  }));
  return <InputSelectField {...props} options={options} placeholder={t(`${texts}.${noColor.id}`)} needUnregister={false} />;
}
