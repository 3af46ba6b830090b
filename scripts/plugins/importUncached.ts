import { statSync } from "node:fs";
import { pathToFileURL } from "node:url";

/** Imports a module during the build, and again after a change. */
export const importUncached = (file: string): Promise<Record<string, unknown>> =>
  import(`${pathToFileURL(file).href}?at=${statSync(file).mtimeMs}`);
