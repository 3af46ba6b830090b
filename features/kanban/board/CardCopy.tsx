/** A likeness of a card that is being dragged: drawn in no time, since it is copied as it stands. */
export const CardCopy = ({ of }: { of: Element }) => (
  <div aria-hidden className="contents" ref={(box) => void box?.replaceChildren(of.cloneNode(true))} />
);
