/** The keys as the page of a role names them: a survey is called a form there. */
export const withKeyNames = <T extends { primary: Record<string, string> }>(texts: T) => ({
  ...texts,
  tooltip: Object.fromEntries(Object.keys(texts.primary).map((permission) => [permission, permission.replace("surveys.", "forms.")])),
});
