/** Patterns of single files by name. */
const declared = new Map<string, RegExp>();

/**
 * Returns a pattern for source files by the end of their path: "MainLayout" or "tray/tools". The names can contain regular expressions. The
 * build fails if one of them matches no file, because pages that were renamed would load later without notice.
 */
export function files(...names: string[]): RegExp {
  const patternOf = (name: string) => new RegExp(`/(${name})\\.tsx?$`);
  for (const name of names) declared.set(name, patternOf(name));
  return patternOf(names.join("|"));
}

/** Returns the names that match none of the files. */
export const findUnmatchedNames = (paths: string[]): string[] =>
  [...declared].filter(([, pattern]) => !paths.some((path) => pattern.test(path))).map(([name]) => name);
