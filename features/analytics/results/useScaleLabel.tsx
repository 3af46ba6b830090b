import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useTranslation } from "react-i18next";
import type { AnalyticsSurveyDiagram } from "#common/analyticsResults.ts";
import { positions, type ScalePosition } from "#common/scales.ts";
import { surveyIconicIcons, surveyMoodFaceIcons } from "#features/surveys/public.ts";
import { cutText, type LabelRenderer } from "#kit/charts/data.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { useChoiceLabel } from "./AnalyticsSummarySurveyReport.tsx";
import { formatValue } from "./values.ts";

/** Maximum length of labels, including the ellipsis. */
const maxLabelLength = 23;
/** Number of bars up to which labels on a phone have space for an icon next to their text. */
const maxPhoneIcons = 6;

/**
 * Returns `customLabel`, which renders a value of the scale as a face, a label or a number, and `nameOf`, which returns it as text. Custom
 * scales also have a `labelLength`.
 */
export function useScaleLabel({ type, payload }: AnalyticsSurveyDiagram) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const { t } = useTranslation("surveys");
  const choiceLabel = useChoiceLabel();
  const scalePositions = positions({ type, payload });
  const findPosition = (scaleValue: string) => scalePositions.find(({ value }) => value === Number(scaleValue));

  function textOf(scalePosition?: ScalePosition) {
    if (!scalePosition) return "";
    if (type === "mood") return t(`surveys:components.scale.mood.${scalePosition.position}`);
    return type === "choice" ? choiceLabel(scalePosition.position) : (scalePosition.label ?? formatValue(scalePosition.position));
  }
  /** A bar or slice that stands for a range is named with both values, such as "0.25-0.5". */
  const positionsOf = (name: string) => name.split("-").map(findPosition);
  const nameOf = (name: string) => positionsOf(name).map(textOf).join(" - ");
  function iconStyleOf(scalePosition?: ScalePosition) {
    if (type === "mood") return surveyMoodFaceIcons[Number(scalePosition?.position)];
    return type === "iconic" ? surveyIconicIcons[payload.icon ?? "star"] : undefined;
  }
  const customLabel: LabelRenderer = ({ datum: { name }, context }) => {
    const iconStyle = iconStyleOf(positionsOf(name)[0]);
    const text = type === "mood" ? "" : cutText(nameOf(name), maxLabelLength);
    if (context === "tooltip")
      return (
        <>
          {text} {iconStyle ? <ActionIcon {...iconStyle} className="relative top-0.5" /> : ":"}
        </>
      );
    const Icon = isPhone && text && scalePositions.length > maxPhoneIcons ? undefined : iconStyle?.icon;
    return (
      <>
        {text && <text x={Icon ? -8 : 0}>{text}</text>}
        {Icon && (
          <g transform={text ? "translate(0 -11)" : "translate(-10 -8)"} style={{ color: `var(--${iconStyle?.color}-mark)` }}>
            <Icon fontSize={text ? 14 : 20} />
          </g>
        )}
      </>
    );
  };
  const lengths = scalePositions.map(({ label = "" }) => Math.min(label.length, maxLabelLength));
  return { customLabel, nameOf, labelLength: type === "custom" ? Math.max(...lengths) : undefined };
}
