import { statSync } from "node:fs";
import { pathToFileURL } from "node:url";

/** Runs a module here and gives its exports; after a change it runs again. */
export const importUncached = (file: string): Promise<Record<string, unknown>> =>
  import(`${pathToFileURL(file).href}?at=${statSync(file).mtimeMs}`);
