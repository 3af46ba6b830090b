/** Checks whether no control has the focus: it is at the document, or at the whole page after a navigation. */
export const isFocusFree = () => document.activeElement === document.body || !!document.activeElement?.querySelector("main");
