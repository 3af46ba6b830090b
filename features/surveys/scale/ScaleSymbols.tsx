import { useId, type CSSProperties, type ReactNode } from "react";
import type { ScalePosition } from "#common/scales.ts";
import { readOnlyInput } from "./ScaleRadios.tsx";
import type { ScaleInputProps, useScaleSelection } from "./useScaleSelection.ts";

type ScaleSymbolsProps = Pick<ScaleInputProps, "disabled" | "aria-labelledby"> &
  ReturnType<typeof useScaleSelection> & {
    nameOf: (option: ScalePosition) => string;
    /** Renders the symbol of a position. If omitted, positions are transparent areas over the icons of the caller. */
    renderSymbol?: (option: ScalePosition) => ReactNode;
    /** Called with the position under the mouse, and without one when the selection is cleared. */
    onHover?: (option?: ScalePosition) => void;
    styleOf?: (option: ScalePosition) => CSSProperties;
    optionClassName: string;
    className: string;
  };

/** Shows a scale of symbols. Pressing the selected one again clears the selection. */
export function ScaleSymbols(props: ScaleSymbolsProps) {
  const { options, selected, select, nameOf, renderSymbol, onHover, styleOf, disabled, optionClassName, className } = props;
  const name = useId();
  function clear() {
    onHover?.();
    select();
  }
  return (
    <div
      role="radiogroup"
      aria-labelledby={props["aria-labelledby"]}
      className={`flex ${disabled ? "pointer-events-none" : ""} ${className}`}
    >
      {options.map((option) => (
        <label
          key={option.position}
          style={styleOf?.(option)}
          className={`relative outline-accent-focus has-focus-visible:rounded-md has-focus-visible:outline-2 ${optionClassName}`}
          // a finger cannot hover: touch triggers this event only while pressing
          onPointerEnter={({ pointerType }) => pointerType === "mouse" && onHover?.(option)}
        >
          <input
            type="radio"
            name={name}
            aria-label={nameOf(option)}
            checked={option === selected}
            className="absolute inset-0 m-0 size-full cursor-pointer appearance-none opacity-0"
            onChange={() => select(option)}
            onClick={() => option === selected && clear()}
            onKeyUp={(event) => {
              if (event.key !== " " || option !== selected) return;
              // some browsers also trigger a click, which would clear the selection twice
              event.preventDefault();
              clear();
            }}
            {...(disabled && readOnlyInput)}
          />
          {renderSymbol?.(option)}
        </label>
      ))}
    </div>
  );
}
