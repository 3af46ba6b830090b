/*
 * Draws the positions of a mood scale as faces, using `ScaleSymbols` for input and keyboard
 * handling.
 */
import { useTranslation } from "react-i18next";
import { surveyMoodFaceIcons } from "./icons.tsx";
import { ScaleSymbols } from "./ScaleSymbols.tsx";
import { useScaleSelection, type ScaleInputProps } from "./useScaleSelection.ts";

/** Shows a scale of faces, unhappiest first. */
export function SurveysMoodScaleInput(props: ScaleInputProps) {
  const { t } = useTranslation("surveys");
  const scale = useScaleSelection("mood", props);
  return (
    <ScaleSymbols
      {...props}
      {...scale}
      nameOf={({ position }) => t(`surveys:components.scale.mood.${position}`)}
      optionClassName="flex size-12 items-center justify-center"
      className={`-ml-1.5 gap-2 ${scale.options.length > 3 ? "max-sm:justify-between" : ""}`}
      renderSymbol={(option) => {
        // The position is an index into the full set of faces, not into the options shown. A scale
        // with only positions 1 and 3 therefore takes the icons at 1 and 3, not those at 0 and 1.
        const { icon, filled, color } = surveyMoodFaceIcons[Number(option.position)]!;
        // Compares by identity, so `selected` has to be one of the objects in `options`, not a
        // copy.
        const isSelected = option === scale.selected;
        const Face = isSelected ? filled : icon;
        // The colour is set as a variable so that both the selected state and the hover classes
        // can use it. Read-only faces leave out the hover classes.
        return (
          <span
            style={{ "--mark": `var(--${color}-mark)` } as React.CSSProperties}
            className={`flex transition-transform duration-80 ${isSelected ? "text-(--mark)" : "text-control"} ${props.disabled ? "" : "[label:hover>&]:scale-125 [label:hover>&]:text-(--mark)"}`}
          >
            <Face fontSize={36} />
          </span>
        );
      }}
    />
  );
}
