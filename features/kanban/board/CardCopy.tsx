/** Shows a copy of a dragged card's DOM, which is faster than rendering it again. */
export const CardCopy = ({ of }: { of: Element }) => (
  <div aria-hidden className="contents" ref={(box) => void box?.replaceChildren(of.cloneNode(true))} />
);
