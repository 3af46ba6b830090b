/*
 * Shows a choice scale as radio buttons with translated labels, or as plain text with the labels
 * joined by a slash.
 */
import { useTranslation } from "react-i18next";
import { ScaleRadios } from "./ScaleRadios.tsx";
import { useScaleSelection, type ScaleInputProps } from "./useScaleSelection.ts";

type Props = ScaleInputProps & {
  /** Shows only the two labels, without radio buttons. */
  onlyText?: boolean;
};

export function SurveysChoiceScaleInput({ onlyText = false, ...props }: Props) {
  const { t } = useTranslation("surveys");
  const scale = useScaleSelection("choice", props);
  const textOf = ({ position }: { position: number | string }) => t(`surveys:constants.scale.choice.${position}`);
  // Stays below the hooks, which have to run in the same order on each render, even if `onlyText`
  // changes.
  if (onlyText) return <span>{scale.options.map(textOf).join(" / ")}</span>;
  return <ScaleRadios {...props} {...scale} textOf={textOf} className="gap-4" />;
}
