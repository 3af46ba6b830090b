import type { Id } from "#common/api.ts";
import type { FileLocation } from "#common/records/file.ts";

export const sections = ["home", "personal", "trash", "storage"] as const;
export type FilesSection = (typeof sections)[number];

/** Folders with the files of other sections. They can be opened, but nothing can be added to them. */
export const systemFolders = ["candidates", "users", "comments", "avatar"] as const;
export type SystemFolder = (typeof systemFolders)[number];
export const isSystemFolder = (id?: string): id is SystemFolder => systemFolders.includes(id as SystemFolder);

/** The location shown by the file manager: a section or a folder. If there is a folder, the section is ignored. */
export type FilesLocation = { navigation: FilesSection; directory?: string };

/** Checks whether a location can contain folders. */
export const hasFolders = ({ navigation, directory }: FilesLocation) =>
  (navigation === "home" || navigation === "personal") && !isSystemFolder(directory);

/** The parts of a URL below "/files": a section or a folder, and an open file. */
export type FilesUrl = { section?: FilesSection; folderId?: Id; fileId?: Id };

export function parseFilesUrl(pathname: string): FilesUrl {
  const [, , first = "", second = "", third = ""] = pathname.split("/");
  if (first === "folders") return { folderId: second, fileId: third || undefined };
  const section = sections.find((name) => name === first);
  if (section) return { section, fileId: second || undefined };
  return { fileId: first === "new" ? undefined : first || undefined };
}

/** Returns the location for a URL. A folder has the section of its record. Without either, "personal" stays open; others become "home". */
export function filesLocation(
  { section, folderId }: FilesUrl,
  previous: unknown,
  folder?: { location: FileLocation },
): FilesLocation | undefined {
  const defaultSection = previous === "personal" ? "personal" : "home";
  const navigation = section ?? (isSystemFolder(folderId) ? "home" : folderId ? folder?.location : defaultSection);
  return navigation && { navigation, directory: folderId };
}

/** Returns the URL of a file at a location, or of the location itself. */
export const filesUrl = ({ navigation, directory }: FilesLocation, fileId: Id = "") =>
  `/files/${directory ? `folders/${encodeURIComponent(directory)}` : navigation}/${encodeURIComponent(fileId)}`;

export const isSameLocation = (one: FilesLocation, other: FilesLocation) =>
  one.navigation === other.navigation && one.directory === other.directory;
