import { Suspense, useEffect, useEffectEvent, useState, type HTMLAttributes } from "react";
import { tooltipTriggers, BaseTooltip, TooltipAnchor, type TooltipTrigger } from "./BaseTooltip.tsx";
import type { TooltipTitle } from "./ClampedTooltip.tsx";

type ActiveTooltip = TooltipTrigger & { title: TooltipTitle };
let openTooltip = (_: ActiveTooltip) => {};

/**
 * Returns the event handlers of an element with a tooltip, combined with its own `handlers`. For lists with hundreds of elements: a single
 * `TooltipHost` renders all tooltips. Elsewhere, use `ClampedTooltip`.
 */
export const lightTooltip = (title: TooltipTitle, handlers?: HTMLAttributes<HTMLElement>) =>
  tooltipTriggers((trigger) => openTooltip({ ...trigger, title }), handlers);

/** Maximum number of tooltips at a time: one opening and one closing. */
const maxTooltips = 2;

export function TooltipHost() {
  const [tooltips, setTooltips] = useState<ActiveTooltip[]>([]);
  useEffect(() => {
    openTooltip = (next) =>
      setTooltips((current) => {
        const existing = current.find(({ element }) => element === next.element);
        if (!existing) return [...current, next].slice(-maxTooltips);
        // The existing tooltip opens by itself, but its text may have changed.
        return current.map((one) => (one === existing ? { ...one, title: next.title } : one));
      });
    return () => void (openTooltip = () => {});
  }, []);
  const removeTooltip = (removed: HTMLElement) => setTooltips((current) => current.filter(({ element }) => element !== removed));
  return tooltips.map((tooltip) => (
    <SharedTooltip key={keyOf(tooltip.element)} {...tooltip} onRemoved={() => removeTooltip(tooltip.element)} />
  ));
}

const keys = new WeakMap<HTMLElement, number>();
let lastKey = 0;
function keyOf(element: HTMLElement) {
  if (!keys.has(element)) keys.set(element, ++lastKey);
  return keys.get(element);
}

function SharedTooltip({ title, onRemoved, ...trigger }: ActiveTooltip & { onRemoved: () => void }) {
  const [isOpen, setOpen] = useState(false);
  const checkRemoved = useEffectEvent(() => {
    if (!trigger.element.isConnected) onRemoved();
  });
  useEffect(() => {
    if (!isOpen) return;
    // Without the observer, the tooltip of a removed element would stay open: its `mouseleave` event is never fired.
    checkRemoved();
    const observer = new MutationObserver(checkRemoved);
    observer.observe(document.body, { childList: true, subtree: true });
    return () => observer.disconnect();
  }, [isOpen]);
  return (
    <Suspense>
      <BaseTooltip
        title={typeof title === "function" ? title(trigger.element) : title}
        onOpen={() => setOpen(true)}
        onClose={() => setOpen(false)}
      >
        <TooltipAnchor {...trigger} onRemoved={onRemoved} />
      </BaseTooltip>
    </Suspense>
  );
}
