import { useId, type CSSProperties, type ReactNode } from "react";
import type { ScalePosition } from "#common/scales.ts";
import { readOnlyInput } from "./ScaleRadios.tsx";
import type { ScaleInputProps, useScaleMark } from "./useScaleMark.ts";

type ScaleSymbolsProps = Pick<ScaleInputProps, "disabled" | "aria-labelledby"> &
  ReturnType<typeof useScaleMark> & {
    nameOf: (place: ScalePosition) => string;
    /** Renders the symbol of a position. If omitted, positions are transparent areas over a common picture. */
    draw?: (place: ScalePosition) => ReactNode;
    /** Called with the position under the mouse, or without one when it leaves. */
    onPoint?: (place?: ScalePosition) => void;
    styleOf?: (place: ScalePosition) => CSSProperties;
    placeClassName: string;
    className: string;
  };

/** Shows a scale of symbols. Pressing the selected one again clears the selection. */
export function ScaleSymbols(props: ScaleSymbolsProps) {
  const { places, marked, choose, nameOf, draw, onPoint, styleOf, disabled, placeClassName, className } = props;
  const name = useId();
  function clear() {
    onPoint?.();
    choose();
  }
  return (
    <div
      role="radiogroup"
      aria-labelledby={props["aria-labelledby"]}
      className={`flex ${disabled ? "pointer-events-none" : ""} ${className}`}
    >
      {places.map((place) => (
        <label
          key={place.position}
          style={styleOf?.(place)}
          className={`relative outline-accent-focus has-focus-visible:rounded-md has-focus-visible:outline-2 ${placeClassName}`}
          // touch triggers this event only while pressing
          onPointerEnter={({ pointerType }) => pointerType === "mouse" && onPoint?.(place)}
        >
          <input
            type="radio"
            name={name}
            aria-label={nameOf(place)}
            checked={place === marked}
            className="absolute inset-0 m-0 size-full cursor-pointer appearance-none opacity-0"
            onChange={() => choose(place)}
            onClick={() => place === marked && clear()}
            onKeyUp={(event) => {
              if (event.key !== " " || place !== marked) return;
              // some browsers also trigger a click, which would clear the selection twice
              event.preventDefault();
              clear();
            }}
            {...(disabled && readOnlyInput)}
          />
          {draw?.(place)}
        </label>
      ))}
    </div>
  );
}
