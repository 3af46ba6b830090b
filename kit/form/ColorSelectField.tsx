/*
 * Offers the palette as a select field, giving each option a swatch and a translated label.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { paletteColorOptions } from "#core/constants/options.ts";
import { ColorSwatch } from "./ColorSwatch.tsx";
import { InputSelectField } from "./InputSelectField.tsx";

type ColorSelectFieldProps = Omit<ComponentProps<typeof InputSelectField>, "options" | "placeholder"> & {
  /** Removes the option "No color". */
  withoutNoColor?: boolean;
};

/**
 * Splits off "no color" once, so `colors` can serve `withoutNoColor`.
 */
const { no_color: noColor, ...colors } = paletteColorOptions;
const texts = "core:components.colorSelectField.color";

export function ColorSelectField({ withoutNoColor = false, ...props }: ColorSelectFieldProps) {
  const { t } = useTranslation("core");
  const options = Object.values(withoutNoColor ? colors : paletteColorOptions).map(({ id }) => ({
    value: id,
    label: t(`${texts}.${id}`),
    icon: <ColorSwatch color={id} />,
  }));
  // The placeholder reads "no color" even when that option is left out. Props after the spread
  // override the caller's, including `needUnregister`.
  return <InputSelectField {...props} options={options} placeholder={t(`${texts}.${noColor.id}`)} needUnregister={false} />;
}
