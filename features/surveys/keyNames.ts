/** Adds tooltips with the names of permissions as the role page shows them, where surveys are called forms. */
export const withKeyNames = <T extends { primary: Record<string, string> }>(texts: T) => ({
  ...texts,
  tooltip: Object.fromEntries(Object.keys(texts.primary).map((permission) => [permission, permission.replace("surveys.", "forms.")])),
});
