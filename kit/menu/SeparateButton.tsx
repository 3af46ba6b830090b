import type { MouseEvent } from "react";
import { Link } from "react-router";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { textOf as plainText } from "../text/textOf.ts";
import { buttonColors, iconOf, textOf, urlOf } from "./menuItems.ts";
import type { ActionsMenuItem } from "./types.ts";

const moving = { pulse: "animate-pulse text-warning", ping: "text-error", spin: "[&>svg]:animate-spin" };

/** Command shown as a separate button. */
export function SeparateButton({ item, id }: { item: ActionsMenuItem; id?: string }) {
  const { type, tooltip, tooltipProps, color = "", animate, isAnimate, isDisabled } = item;
  const icon = iconOf(item, id);
  const move = isAnimate && animate ? moving[animate] : "";
  // Busy buttons are not disabled, so that they keep the focus.
  const isAtWork = isDisabled && isAnimate;

  function run(event: MouseEvent) {
    event.stopPropagation();
    if (type === "action" && !isAtWork) void item.action?.(animate === "spin" ? undefined : id);
  }
  const button = {
    className: `icon-button relative [&>svg]:text-[20px] ${move || buttonColors[color] || ""} ${isDisabled ? "pointer-events-none opacity-42" : ""}`,
    "aria-label": plainText(tooltip) || plainText(textOf(item, id, () => {})),
    inert: isDisabled && !isAtWork,
    "aria-disabled": isAtWork || undefined,
    onClick: run,
  };
  const content = (
    <>
      {animate === "ping" && isAnimate && <span className="absolute inline-flex animate-ping text-error">{icon}</span>}
      {icon}
    </>
  );
  return (
    <ClampedTooltip title={tooltip} {...tooltipProps}>
      {type === "url" ? (
        <Link to={urlOf(item, id)} {...button}>
          {content}
        </Link>
      ) : (
        <button type="button" {...button}>
          {content}
        </button>
      )}
    </ClampedTooltip>
  );
}
