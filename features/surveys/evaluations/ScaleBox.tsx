import { useTranslation } from "react-i18next";
import type { Scale } from "#common/scales.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { SurveysScaleInput } from "../scale/SurveysScaleInput.tsx";

/** Shows the scale of an evaluation. Unless disabled, users can try it out; the selection is not saved. */
export function ScaleBox({ scale, disabled }: { scale?: Scale | null; disabled?: boolean }) {
  const { t } = useTranslation("surveys.evaluations");
  if (!scale) return null;
  return (
    <CardBox title={t("surveys.evaluations:pages.info.title.scale")}>
      <SurveysScaleInput scale={scale} disabled={disabled} />
    </CardBox>
  );
}
