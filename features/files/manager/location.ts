import type { Id } from "#common/api.ts";
import type { FileLocation } from "#common/records/file.ts";

export const sections = ["home", "personal", "trash", "storage"] as const;
export type FilesSection = (typeof sections)[number];

/** Folders with files from other parts of the product. They can be opened, but nothing can be added to them. */
export const systemFolders = ["candidates", "users", "comments", "avatar"] as const;
export type SystemFolder = (typeof systemFolders)[number];
export const isSystemFolder = (id?: string): id is SystemFolder => systemFolders.includes(id as SystemFolder);

/** The location shown by the file manager: a section, or a folder in it. */
export type FilesLocation = { section: FilesSection; folderId?: string };

/** Checks whether a location can contain folders. */
export const hasFolders = ({ section, folderId }: FilesLocation) =>
  (section === "home" || section === "personal") && !isSystemFolder(folderId);

/** The parts of a URL below "/files": a section or a folder, and an open file. @internal */
export type FilesUrl = { section?: FilesSection; folderId?: Id; fileId?: Id };

export function parseFilesUrl(pathname: string): FilesUrl {
  const [, , first = "", second = "", third = ""] = pathname.split("/");
  if (first === "folders") return { folderId: second, fileId: third || undefined };
  const section = sections.find((name) => name === first);
  if (section) return { section, fileId: second || undefined };
  // "/files/new" opens the file selection
  const hasFile = first !== "" && first !== "new";
  return { fileId: hasFile ? first : undefined };
}

/**
 * Returns the location for a URL, or undefined until its folder is loaded, whose record can contain the section. A URL without a section
 * keeps "personal" open, and otherwise opens "home".
 */
export function filesLocation(
  { section, folderId }: FilesUrl,
  previousSection: unknown,
  folder?: { location?: FileLocation },
): FilesLocation | undefined {
  if (isSystemFolder(folderId)) return { section: "home", folderId };
  const defaultSection = previousSection === "personal" ? "personal" : "home";
  if (folderId) return folder && { section: folder.location ?? defaultSection, folderId };
  return { section: section ?? defaultSection };
}

/** Returns the URL of a file at a location, or of the location itself. */
export const filesUrl = ({ section, folderId }: FilesLocation, fileId: Id = "") =>
  `/files/${folderId ? `folders/${encodeURIComponent(folderId)}` : section}/${encodeURIComponent(fileId)}`;

export const isSameLocation = (one: FilesLocation, other: FilesLocation) =>
  one.section === other.section && one.folderId === other.folderId;
