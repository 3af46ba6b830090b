import path from "node:path";

type PathModule = Pick<typeof path, "join" | "sep">;

/**
 * Returns the client's file for a URL, or undefined outside its folder. Paths without an extension are client pages, which share one file.
 */
export function fileFor(url: string, folder: string, { join, sep }: PathModule = path): string | undefined {
  let name: string;
  try {
    name = decodeURIComponent(new URL(url).pathname);
  } catch {
    return undefined;
  }
  const last = name.split(sep === "\\" ? /[\\/]/ : "/").at(-1)!;
  const file = join(folder, last.includes(".", 1) ? name : "index.html");
  return file.startsWith(folder + sep) ? file : undefined;
}
