import Popper from "@mui/material/Popper";
import { cloneElement, useEffect, useState, type FocusEvent, type HTMLAttributes, type PointerEvent, type ReactElement } from "react";
import { layers } from "../theme/layers.ts";

type TipProps = {
  /** A function is asked when the tooltip is about to show. */
  title: string | ((element: HTMLElement) => string);
  children: ReactElement<HTMLAttributes<HTMLElement>>;
};

/** What a text that ends in an ellipsis says in full. */
export const wholeText = (element: HTMLElement) => (element.scrollWidth > element.clientWidth ? (element.textContent ?? "") : "");

/** The tooltip of what stands in every row: it costs nothing until the pointer or the focus comes near. */
export function Tip({ title, children }: TipProps) {
  const [anchor, setAnchor] = useState<HTMLElement>();
  const near = ({ currentTarget, pointerType }: PointerEvent<HTMLElement>) => {
    if (pointerType !== "touch") setAnchor(currentTarget);
  };
  const focus = ({ currentTarget }: FocusEvent<HTMLElement>) => {
    if (currentTarget.matches(":focus-visible")) setAnchor(currentTarget);
  };
  return (
    <>
      {cloneElement(children, { onPointerEnter: near, onFocus: focus })}
      {anchor && <Bubble anchor={anchor} title={title} onLeave={() => setAnchor(undefined)} />}
    </>
  );
}

const endings = ["pointerleave", "pointerdown", "blur", "keydown"];

function Bubble({ anchor, title, onLeave }: { anchor: HTMLElement; title: TipProps["title"]; onLeave: () => void }) {
  const [text, setText] = useState("");
  useEffect(() => {
    // the pointer may only be passing by
    const timer = setTimeout(() => setText(typeof title === "string" ? title : title(anchor)), 100);
    for (const ending of endings) anchor.addEventListener(ending, onLeave);
    return () => {
      clearTimeout(timer);
      for (const ending of endings) anchor.removeEventListener(ending, onLeave);
    };
  }, [anchor]);

  return (
    <Popper
      open={!!text}
      anchorEl={anchor}
      modifiers={[{ name: "offset", options: { offset: [0, 8] } }]}
      style={{ zIndex: layers.tooltip }}
    >
      <div role="tooltip" className="max-w-[500px] rounded-md bg-tip px-2.5 py-1.5 text-xs text-tip-text shadow-float">
        <span className="line-clamp-6">{text}</span>
      </div>
    </Popper>
  );
}
