import type { Id } from "#common/api.ts";
import type { FileLocation } from "#common/records/file.ts";

export const sections = ["home", "personal", "trash", "storage"] as const;
export type FilesSection = (typeof sections)[number];

/** Folders that nobody made: what other sections hold. They are opened like the others, and nothing can be put into them. */
export const systemFolders = ["candidates", "users", "comments", "avatar"] as const;
export type SystemFolder = (typeof systemFolders)[number];
export const isSystemFolder = (id?: string): id is SystemFolder => systemFolders.includes(id as SystemFolder);

/** What the file manager shows: a section, or one of its folders, which decides alone. */
export type FilesLocation = { navigation: FilesSection; directory?: string };

/** People make folders in two of the sections, and in those folders again. */
export const hasFolders = ({ navigation, directory }: FilesLocation) =>
  (navigation === "home" || navigation === "personal") && !isSystemFolder(directory);

/** What an address under "/files" names: a section or a folder, and the file that is open there. */
export type FilesAddress = { section?: FilesSection; folderId?: Id; fileId?: Id };

export function readAddress(pathname: string): FilesAddress {
  const [, , first = "", second = "", third = ""] = pathname.split("/");
  if (first === "folders") return { folderId: second, fileId: third || undefined };
  const section = sections.find((name) => name === first);
  if (section) return { section, fileId: second || undefined };
  return { fileId: first === "new" ? undefined : first || undefined };
}

/** The place that an address names. A folder lies where its record says; where nothing is named, the last section stays. */
export function filesLocation(
  { section, folderId }: FilesAddress,
  last: unknown,
  folder?: { location: FileLocation },
): FilesLocation | undefined {
  const usual = last === "personal" ? "personal" : "home";
  const navigation = section ?? (isSystemFolder(folderId) ? "home" : folderId ? folder?.location : usual);
  return navigation && { navigation, directory: folderId };
}

/** The address of a file at a place, or that of the place itself. */
export const addressAt = ({ navigation, directory }: FilesLocation, fileId: Id = "") =>
  `/files/${directory ? `folders/${encodeURIComponent(directory)}` : navigation}/${encodeURIComponent(fileId)}`;

export const isSameLocation = (one: FilesLocation, other: FilesLocation) =>
  one.navigation === other.navigation && one.directory === other.directory;
