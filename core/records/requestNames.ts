const snakeCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

/** Relations as requests name them. What lies behind a relation comes along with it. */
export const requestNames = (paths: readonly string[]) => [...new Set(paths.map((path) => snakeCase(path.split(".")[0]!)))];
