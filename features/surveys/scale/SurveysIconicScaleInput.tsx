import { useState } from "react";
import type { ScalePosition } from "#common/scales.ts";
import type { IconComponent } from "#core/feature.ts";
import { surveyIconicIcons } from "./icons.tsx";
import { ScaleSymbols } from "./ScaleSymbols.tsx";
import { useScaleSelection, type ScaleInputProps } from "./useScaleSelection.ts";

type Props = ScaleInputProps & {
  /** Shown next to the icons instead of the selected number. */
  customText?: string;
};

/** Width of an icon in pixels. The minimum is large enough to select icons by touch. */
const [minIconWidth, maxIconWidth] = [26, 32];

const Row = ({ of: Icon, count }: { of: IconComponent; count: number }) =>
  Array.from({ length: count }, (_, index) => (
    <span key={index} className="min-w-0 flex-1 [&>svg]:block [&>svg]:h-auto [&>svg]:w-full">
      <Icon fontSize={28} />
    </span>
  ));

/** Rates with a number of icons, or half icons if the scale allows them. */
export function SurveysIconicScaleInput({ customText, ...props }: Props) {
  const { options, ...scale } = useScaleSelection("iconic", props);
  const [hovered, setHovered] = useState<ScalePosition>();
  const max = Math.round(Number(props.payload.max));
  const step = Number(props.payload.step);
  const { icon, filled, color } = surveyIconicIcons[props.payload.icon ?? "star"];
  // the last position may exceed the number of icons, depending on the step
  const countOf = (option?: ScalePosition) => Math.min(Number(option?.position ?? 0), max);
  const filledPercent = (100 * countOf(hovered ?? scale.selected)) / max;
  return (
    <div className="flex items-center gap-3">
      <div className="-my-1.5 min-w-0 flex-1 overflow-x-auto py-1.5" style={{ maxWidth: max * maxIconWidth }}>
        <div
          className="relative grid items-center"
          style={{ minWidth: max * minIconWidth, color: `var(--${color}-mark)` }}
          onPointerLeave={() => setHovered(undefined)}
        >
          <div aria-hidden className="col-start-1 row-start-1 flex gap-1">
            <Row of={icon} count={max} />
          </div>
          <div aria-hidden className="col-start-1 row-start-1 flex gap-1" style={{ clipPath: `inset(0 ${100 - filledPercent}% 0 0)` }}>
            <Row of={filled} count={max} />
          </div>
          <ScaleSymbols
            {...props}
            {...scale}
            // without the position for zero icons, which has no area to press
            options={options.slice(1)}
            nameOf={(option) => String(countOf(option))}
            onHover={setHovered}
            // each area covers `step` icons; the last one covers fewer if there are not enough left
            styleOf={(option) => ({ flexGrow: countOf(option) - (Number(option.position) - step) })}
            className="absolute inset-x-0 -inset-y-1.5"
            optionClassName="basis-0"
          />
        </div>
      </div>
      <span className="min-w-6 font-semibold text-ink tabular-nums">{customText ?? countOf(scale.selected)}</span>
    </div>
  );
}
