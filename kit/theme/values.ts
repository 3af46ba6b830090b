/** Returns a CSS variable of the theme. */
export const cssVar = (name: string) => `var(--${name})`;
export const smallText = { fontSize: 12, lineHeight: "16px" };
/** On phones, controls are higher for touch, and fields have larger text, because iOS would zoom into smaller text. */
export const onPhones = "@media (max-width: 575.95px)";

/** Style of dialogs, menus and popovers. Their background is lighter in the dark theme, so fields and buttons on it have other colours. */
export const overlayStyle = {
  background: cssVar("raised"),
  border: `1px solid ${cssVar("line-raised")}`,
  boxShadow: cssVar("e-float"),
  "--control": cssVar("control-raised"),
  "--field": cssVar("raised"),
  "--hover": cssVar("menu-hover"),
  "--press": cssVar("menu-press"),
};
