import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { AnalyticsSurveyDiagram } from "#common/analyticsResults.ts";
import { positions, type ScalePosition } from "#common/scales.ts";
import { surveyIconicIcons, surveyMoodFaceIcons } from "#features/surveys/public.ts";
import { cutText, type LabelPainter } from "#kit/charts/data.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { useChoiceLabel } from "./AnalyticsSummarySurveyReport.tsx";
import { written } from "./values.ts";

/** Maximum length of labels, including the ellipsis. */
const mostLetters = 23;
/** Number of symbols that fit below the bars on a phone. */
const fewPlaces = 6;

/** Returns a function that renders the faces, labels and numbers of a scale for its values. */
export function useScaleLabel({ type, payload }: AnalyticsSurveyDiagram) {
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const wordOf = useChoiceLabel();
  const places = positions({ type, payload });
  const placeOf = (worth: string) => places.find(({ value }) => value === Number(worth));

  function textOf(place?: ScalePosition) {
    if (!place) return "";
    return type === "choice" ? wordOf(place.position) : (place.label ?? written(place.position));
  }
  function markOf(place?: ScalePosition) {
    if (type === "mood") return surveyMoodFaceIcons[Number(place?.position)];
    return type === "iconic" ? surveyIconicIcons[payload.icon ?? "star"] : undefined;
  }
  const customLabel: LabelPainter = ({ datum: { name }, place: where }) => {
    const known = name.split("-").map(placeOf);
    const mark = markOf(known[0]);
    const text = type === "mood" ? "" : cutText(known.map(textOf).join(" - "), mostLetters);
    if (where === "tooltip")
      return (
        <>
          {text} {mark ? <ActionIcon {...mark} className="relative top-0.5" /> : ":"}
        </>
      );
    const Icon = isPhone && text && places.length > fewPlaces ? undefined : mark?.icon;
    return (
      <>
        {text && <text x={Icon ? -8 : 0}>{text}</text>}
        {Icon && (
          <g transform={text ? "translate(0 -11)" : "translate(-10 -8)"} style={{ color: `var(--${mark?.color}-mark)` }}>
            <Icon fontSize={text ? 14 : 20} />
          </g>
        )}
      </>
    );
  };
  const lengths = places.map(({ label = "" }) => Math.min(label.length, mostLetters));
  return { customLabel, longest: type === "custom" ? Math.max(...lengths) : undefined };
}
