import { Suspense, useEffect, useEffectEvent, useState, type HTMLAttributes } from "react";
import { approachBy, Bubble, Lent, type Approach } from "./Bubble.tsx";
import type { TooltipTitle } from "./ClampedTooltip.tsx";

type Tipped = Approach & { title: TooltipTitle };
let tell = (_: Tipped) => {};

/**
 * Returns the props of a light tooltip, for lists with hundreds of elements. A single host renders them. `own` contains the element's own
 * handlers. Elsewhere, use `ClampedTooltip`.
 */
export const tip = (title: TooltipTitle, own?: HTMLAttributes<HTMLElement>) => approachBy((approach) => tell({ ...approach, title }), own);

/** Maximum number of tooltips at a time: one opening and one closing. */
const kept = 2;

export function TipHost() {
  const [tipped, setTipped] = useState<Tipped[]>([]);
  useEffect(() => {
    tell = (next) =>
      setTipped((held) => {
        const known = held.find(({ element }) => element === next.element);
        // Elements with an existing tooltip handle their events themselves.
        return known ? held.map((one) => (one === known ? { ...one, title: next.title } : one)) : [...held, next].slice(-kept);
      });
    return () => void (tell = () => {});
  }, []);
  const forget = (gone: HTMLElement) => setTipped((held) => held.filter(({ element }) => element !== gone));
  return tipped.map((one) => <SharedTip key={keyOf(one.element)} {...one} onLost={() => forget(one.element)} />);
}

const keys = new WeakMap<HTMLElement, number>();
let last = 0;
function keyOf(element: HTMLElement) {
  if (!keys.has(element)) keys.set(element, ++last);
  return keys.get(element);
}

function SharedTip({ title, onLost, ...approach }: Tipped & { onLost: () => void }) {
  const [isOpen, setOpen] = useState(false);
  // Removing a hovered element fires no event, so this checks for it.
  const look = useEffectEvent(() => void (approach.element.isConnected || onLost()));
  useEffect(() => {
    if (!isOpen) return;
    look();
    const observer = new MutationObserver(look);
    observer.observe(document.body, { childList: true, subtree: true });
    return () => observer.disconnect();
  }, [isOpen]);
  return (
    <Suspense>
      <Bubble
        title={typeof title === "function" ? title(approach.element) : title}
        onOpen={() => setOpen(true)}
        onClose={() => setOpen(false)}
      >
        <Lent {...approach} onLost={onLost} />
      </Bubble>
    </Suspense>
  );
}
