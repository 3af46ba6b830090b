import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { readScalePayload } from "#common/scalePayload.ts";
import { positions, type Scale } from "#common/scales.ts";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { previewSliderPosition, SurveysScaleInput } from "./SurveysScaleInput.tsx";

/** Shows the scale as respondents will see it, once it has at least two positions. */
export function ScalePreview() {
  const { t } = useTranslation("surveys");
  const scale: Scale | null = useWatch({ name: "scale" });
  if (!scale) return null;
  const shown = { type: scale.type, payload: readScalePayload(scale.type, scale.payload).payload };
  const positionValues = positions(shown).map(({ position }) => position);
  if (positionValues.length < 2) return null;
  return (
    <div className="flex flex-col gap-3">
      <LineTitle>{t(`surveys:components.scale.form.${scale.type}Field.divider.preview`)}</LineTitle>
      {/* resets the selection when the positions change */}
      <SurveysScaleInput key={positionValues.join()} scale={shown} defaultValue={previewSliderPosition} />
    </div>
  );
}
