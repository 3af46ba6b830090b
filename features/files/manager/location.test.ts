import { expect, test } from "vitest";
import { filesUrl, filesLocation, parseFilesUrl, type FilesUrl, type FilesLocation } from "./location.ts";

/** Record of the folder "7". */
const folder = { location: "personal" } as const;

test.each<[url: string, parsedUrl: FilesUrl, location: FilesLocation, previousSection?: string]>([
  // Without a section or folder, "personal" stays open, and any other section is replaced by "home".
  ["/files", {}, { section: "personal" }, "personal"],
  ["/files/new", {}, { section: "home" }, "trash"],
  ["/files/42", { fileId: "42" }, { section: "home" }],
  ["/files/trash/42", { section: "trash", fileId: "42" }, { section: "trash" }],
  ["/files/home/", { section: "home" }, { section: "home" }, "personal"],
  ["/files/folders/7/42", { folderId: "7", fileId: "42" }, { section: "personal", folderId: "7" }],
  // a system folder, which is always in "home"
  ["/files/folders/avatar/", { folderId: "avatar" }, { section: "home", folderId: "avatar" }],
])("finds the location and the file in %s", (url, parsedUrl, location, previousSection) => {
  expect(parseFilesUrl(url)).toEqual(parsedUrl);
  expect(filesLocation(parsedUrl, previousSection, folder)).toEqual(location);
  // a URL without a section or folder is only read: `filesUrl` always includes one of them
  if (parsedUrl.section || parsedUrl.folderId) expect(filesUrl(location, parsedUrl.fileId)).toBe(url);
});

test("the location of a folder is undefined until its record is loaded", () => {
  expect(filesLocation({ folderId: "7" }, "home", undefined)).toBeUndefined();
});
