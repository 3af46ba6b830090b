const snakeCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

/** Converts relation paths to request names. Only the first segment is sent; nested relations are included. */
export const requestNames = (paths: readonly string[]) => [...new Set(paths.map((path) => snakeCase(path.split(".")[0]!)))];
