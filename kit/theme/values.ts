/** A colour of the look, by its name: the class "dark" on <html> switches its value. */
export const c = (name: string) => `var(--${name})`;
export const small = { fontSize: 12, lineHeight: "16px" };
/** Smaller type makes phones zoom in on a field, and fingers need more height. */
export const onPhones = "@media (max-width: 575.95px)";

/** What floats stands on a lighter ground in the dark: its fields and buttons get their own shades. */
export const float = {
  background: c("raised"),
  border: `1px solid ${c("line-raised")}`,
  boxShadow: c("e-float"),
  "--control": c("control-raised"),
  "--field": c("raised"),
  "--hover": c("menu-hover"),
  "--press": c("menu-press"),
};
