import type { ComponentType } from "react";
import type { ScaleType } from "#common/kinds.ts";
import type { Scale } from "#common/scales.ts";
import { SurveysChoiceScaleInput } from "./SurveysChoiceScaleInput.tsx";
import { SurveysCustomScaleInput } from "./SurveysCustomScaleInput.tsx";
import { SurveysIconicScaleInput } from "./SurveysIconicScaleInput.tsx";
import { SurveysMoodScaleInput } from "./SurveysMoodScaleInput.tsx";
import { SurveysRatingScaleInput } from "./SurveysRatingScaleInput.tsx";
import { SurveysSliderScaleInput } from "./SurveysSliderScaleInput.tsx";
import type { ScaleInputProps } from "./useScaleSelection.ts";

const inputs: Record<ScaleType, ComponentType<ScaleInputProps & { defaultValue?: number }>> = {
  mood: SurveysMoodScaleInput,
  choice: SurveysChoiceScaleInput,
  rating: SurveysRatingScaleInput,
  iconic: SurveysIconicScaleInput,
  slider: SurveysSliderScaleInput,
  custom: SurveysCustomScaleInput,
};

type Props = Omit<ScaleInputProps, "payload"> & {
  scale?: Scale | null;
  /** Position of a slider before a value is selected. */
  defaultValue?: number;
};

/** Initial position of sliders in previews. */
export const previewSliderPosition = 5;

/** Selects a rating on a scale of any type, or shows it read-only. */
export function SurveysScaleInput({ scale, defaultValue, ...props }: Props) {
  const Input = scale && inputs[scale.type];
  if (!Input) return null;
  return <Input {...props} payload={scale.payload} {...(scale.type === "slider" && { defaultValue })} />;
}
