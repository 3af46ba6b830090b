/** Returns the CSS variable of a theme colour. */
export const c = (name: string) => `var(--${name})`;
export const small = { fontSize: 12, lineHeight: "16px" };
/** iOS zooms into fields with smaller text, and touch targets need more height. */
export const onPhones = "@media (max-width: 575.95px)";

/** Overlays have a lighter background in the dark theme, and own colours for fields and buttons. */
export const float = {
  background: c("raised"),
  border: `1px solid ${c("line-raised")}`,
  boxShadow: c("e-float"),
  "--control": c("control-raised"),
  "--field": c("raised"),
  "--hover": c("menu-hover"),
  "--press": c("menu-press"),
};
