/*
 * Renders one command as an icon button with a tooltip: a router link for the type "url", a plain
 * button otherwise. Both variants receive the same props, so the label, classes and click handling
 * are worked out once.
 */
import type { MouseEvent } from "react";
import { Link } from "react-router";
import { ClampedTooltip } from "../feedback/ClampedTooltip.tsx";
import { textOf as plainText } from "../text/textOf.ts";
import { buttonColors, iconOf, textOf, urlOf } from "./menuItems.ts";
import type { ActionsMenuItem } from "./types.ts";

/** Does nothing, because the button is not in a menu. */
const closeMenu = () => {};
const animations = { pulse: "animate-pulse text-warning", ping: "text-error", spin: "[&>svg]:animate-spin" };

/** Command shown as a separate button. */
export function SeparateButton({ item, id }: { item: ActionsMenuItem; id?: string }) {
  const { type, tooltip, tooltipProps, color = "", animate, isAnimate, isDisabled } = item;
  const icon = iconOf(item, id);
  const animation = isAnimate && animate ? animations[animate] : "";
  // Busy buttons are not disabled, so that they keep the focus.
  const isBusy = isDisabled && isAnimate;

  // Stops the click before it reaches surrounding elements that handle clicks themselves. A link
  // then returns early, because the router does the navigation.
  function handleClick(event: MouseEvent) {
    event.stopPropagation();
    if (type !== "action" || isBusy) return;
    // Reloading concerns the whole list instead of a record.
    const isReload = animate === "spin";
    void item.action?.(isReload ? undefined : id);
  }
  // An active animation replaces the colour classes. A disabled button is inert, while a busy one
  // stays focusable and relies on handleClick to ignore the click.
  const button = {
    className: `icon-button relative [&>svg]:text-[20px] ${animation || buttonColors[color] || ""} ${isDisabled ? "pointer-events-none opacity-42" : ""}`,
    "aria-label": plainText(tooltip) || plainText(textOf(item, id, closeMenu)),
    inert: isDisabled && !isBusy,
    "aria-disabled": isBusy || undefined,
    onClick: handleClick,
  };
  // For "ping" the icon is rendered twice: the absolutely positioned copy expands and fades while
  // the other stays readable.
  const content = (
    <>
      {animate === "ping" && isAnimate && <span className="absolute inline-flex animate-ping text-error">{icon}</span>}
      {icon}
    </>
  );
  return (
    <ClampedTooltip title={tooltip} {...tooltipProps}>
      {type === "url" ? (
        <Link to={urlOf(item, id)} state={item.state?.()} {...button}>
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
