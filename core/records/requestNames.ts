import { relationNames } from "#common/relationNames.ts";

const snakeCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

/**
 * Returns the names by which requests include relations, given as property paths such as "blocks.schema", and counts. Relations of included
 * records are only named if servers distinguish them.
 */
export function requestNames(kind: string, paths: readonly string[]): string[] {
  const names = relationNames[kind] ?? {};
  const nameOf = (path: string) => {
    const [first = ""] = path.split(".");
    const nestedName = path === first ? undefined : names[path];
    return [names[first] ?? snakeCase(first), ...(nestedName ? [nestedName] : [])];
  };
  return [...new Set(paths.flatMap(nameOf))];
}
