/** Adds a tooltip with the key of each permission. "surveys." is replaced by "forms.", as the interface calls surveys. */
export const withKeyTooltips = <T extends { primary: Record<string, string> }>(texts: T) => ({
  ...texts,
  tooltip: Object.fromEntries(Object.keys(texts.primary).map((permission) => [permission, permission.replace("surveys.", "forms.")])),
});
