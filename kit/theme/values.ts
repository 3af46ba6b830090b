/** Returns a CSS variable of the theme. */
export const c = (name: string) => `var(--${name})`;
export const small = { fontSize: 12, lineHeight: "16px" };
/** On phones, controls are higher for touch, and fields have larger text, because iOS would zoom into smaller text. */
export const onPhones = "@media (max-width: 575.95px)";

/** Style of dialogs, menus and popovers. Their background is lighter in the dark theme, so fields and buttons on it have other colours. */
export const float = {
  background: c("raised"),
  border: `1px solid ${c("line-raised")}`,
  boxShadow: c("e-float"),
  "--control": c("control-raised"),
  "--field": c("raised"),
  "--hover": c("menu-hover"),
  "--press": c("menu-press"),
};
