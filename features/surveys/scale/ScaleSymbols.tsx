import { useId, type CSSProperties, type ReactNode } from "react";
import type { ScalePosition } from "#common/scales.ts";
import { readOnlyInput } from "./ScaleRadios.tsx";
import type { ScaleInputProps, useScaleMark } from "./useScaleMark.ts";

type ScaleSymbolsProps = Pick<ScaleInputProps, "disabled" | "aria-labelledby"> &
  ReturnType<typeof useScaleMark> & {
    nameOf: (place: ScalePosition) => string;
    /** What is seen of a position; those without a picture lie over one. */
    draw?: (place: ScalePosition) => ReactNode;
    /** Told which position the mouse is over. */
    onPoint?: (place?: ScalePosition) => void;
    styleOf?: (place: ScalePosition) => CSSProperties;
    placeClassName: string;
    className: string;
  };

/** A scale that is chosen from by pictures. The marked one, pressed again, loses its mark. */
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
          // a finger only points while it presses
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
              // some browsers make a click of it, and some do not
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
