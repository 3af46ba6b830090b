import path from "node:path";

type PathModule = Pick<typeof path, "join" | "sep">;

/**
 * Returns the client's file for a URL, or undefined if the path leaves the client's folder. Paths without an extension are pages of the
 * client, which share `index.html`.
 */
export function fileFor(url: string, folder: string, { join, sep }: PathModule = path): string | undefined {
  let pathname: string;
  try {
    pathname = decodeURIComponent(new URL(url).pathname);
  } catch {
    return undefined;
  }
  const fileName = pathname.split(sep === "\\" ? /[\\/]/ : "/").at(-1)!;
  // A dot at the start, as in ".htaccess", does not separate an extension.
  const hasExtension = fileName.includes(".", 1);
  const file = join(folder, hasExtension ? pathname : "index.html");
  return file.startsWith(folder + sep) ? file : undefined;
}
