/*
 * Draws a slider of its own and lays a transparent native range input over it, which handles
 * pointer, keyboard and screen readers. The number from the input is matched to a position of the
 * scale, and `useScaleSelection` stores and reports the rating of that position. Until something
 * is selected, the handle stands at the default position, and a separate path on pointer and key
 * release allows selecting exactly that one.
 */
import { readOnlyInput } from "./ScaleRadios.tsx";
import { useScaleSelection, type ScaleInputProps } from "./useScaleSelection.ts";

type Props = ScaleInputProps & {
  /** Position of the slider before a value is selected. */
  defaultValue?: number;
};

/** Sliders with more steps have no ticks. */
const maxTicks = 20;
/**
 * Tested when a key is released, by the beginning of its name, as in ArrowLeft or PageUp. Tab must
 * not match: its release reaches the slider that has just got the focus and would select the
 * initial value.
 */
const movingKeys = /^(Arrow|Page|Home|End)/;

/** Selects a number between zero and a maximum. The handle is hollow until a value is selected. */
export function SurveysSliderScaleInput({ defaultValue = 0, ...props }: Props) {
  const { options, selected, select } = useScaleSelection("slider", props);
  const { disabled } = props;
  const max = Number(props.payload.max);
  const step = Number(props.payload.step);
  // The cap keeps the handle on the track: a default of 5 stays 5 with a maximum of 10 but becomes
  // 3 with a maximum of 3.
  const current = Math.min(Number(selected?.position ?? defaultValue), max);
  // Position 5 of 10 becomes "50%". Fill, ticks, handle and tooltip share this formula, so they
  // stay aligned.
  const offsetOf = (position: number) => `${(100 * position) / max}%`;
  // The input gives text, so both sides are compared as numbers. A number without a matching
  // position calls `select` with undefined, which clears the selection.
  const selectValue = (text: string) => select(options.find(({ position }) => position === Number(text)));
  // browsers trigger no change event when the initial position itself is selected
  const selectInitial = ({ value }: HTMLInputElement) => !selected && selectValue(value);

  return (
    <div className="flex items-center gap-5 pl-2">
      <div className={`group relative h-10 min-w-0 flex-1 ${disabled ? "pointer-events-none" : ""}`}>
        <div aria-hidden className="absolute inset-x-0 top-1/2 h-1 -translate-y-1/2 rounded-full bg-press">
          <div className="h-full rounded-full bg-accent" style={{ width: selected ? offsetOf(current) : 0 }} />
          {max / step <= maxTicks &&
            options
              .filter(({ position }) => Number(position) <= max)
              .map(({ position }) => (
                <i
                  key={position}
                  style={{ left: offsetOf(Number(position)) }}
                  className={`absolute top-0 h-1 w-0.5 -translate-x-1/2 ${selected && Number(position) < current ? "bg-on-accent" : "bg-control"}`}
                />
              ))}
        </div>
        <input
          type="range"
          min={0}
          max={max}
          step={step}
          value={current}
          aria-labelledby={props["aria-labelledby"]}
          className="peer absolute inset-y-0 -left-2 m-0 h-full w-[calc(100%+16px)] cursor-pointer opacity-0"
          onChange={({ target }) => selectValue(target.value)}
          // touching a slider triggers no click event
          onPointerUp={({ currentTarget }) => selectInitial(currentTarget)}
          onKeyUp={({ key, currentTarget }) => movingKeys.test(key) && selectInitial(currentTarget)}
          {...(disabled && readOnlyInput)}
        />
        <span
          aria-hidden
          style={{ left: offsetOf(current) }}
          className={`pointer-events-none absolute top-1/2 size-5 -translate-1/2 rounded-full border-2 border-accent outline-offset-2 outline-accent-focus peer-focus-visible:outline-2 ${selected ? "bg-accent" : "bg-surface"}`}
        />
        <span
          aria-hidden
          style={{ left: offsetOf(current) }}
          className={`pointer-events-none absolute bottom-full -mb-1.5 -translate-x-1/2 rounded-sm bg-tip px-1.5 text-xs text-tip-text ${disabled ? "" : "opacity-0 group-hover:opacity-100"}`}
        >
          {current}
        </span>
      </div>
      <output className="min-w-6 font-semibold text-ink tabular-nums">{current}</output>
    </div>
  );
}
