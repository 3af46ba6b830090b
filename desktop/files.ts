import path from "node:path";

type Rules = Pick<typeof path, "join" | "sep">;

/**
 * The file that answers an address of the window; none where it names nothing in the folder of the client. What has no extension is
 * a page of the client, and all of those are one file.
 */
export function fileFor(address: string, folder: string, { join, sep }: Rules = path): string | undefined {
  let name: string;
  try {
    name = decodeURIComponent(new URL(address).pathname);
  } catch {
    return undefined;
  }
  const last = name.split(sep === "\\" ? /[\\/]/ : "/").at(-1)!;
  const file = join(folder, last.includes(".", 1) ? name : "index.html");
  return file.startsWith(folder + sep) ? file : undefined;
}
