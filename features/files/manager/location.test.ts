import { expect, test } from "vitest";
import { filesUrl, filesLocation, parseFilesUrl, type FilesUrl, type FilesLocation } from "./location.ts";

const inFolder = { location: "personal" } as const;

test.each<[string, FilesUrl, FilesLocation, last?: string]>([
  ["/files", {}, { navigation: "personal" }, "personal"],
  ["/files/new", {}, { navigation: "home" }, "trash"],
  ["/files/42", { fileId: "42" }, { navigation: "home" }],
  ["/files/trash/42", { section: "trash", fileId: "42" }, { navigation: "trash" }],
  ["/files/home/", { section: "home" }, { navigation: "home" }, "personal"],
  ["/files/folders/7/42", { folderId: "7", fileId: "42" }, { navigation: "personal", directory: "7" }],
  ["/files/folders/avatar/", { folderId: "avatar" }, { navigation: "home", directory: "avatar" }],
])("%s contains a location and a file", (url, expected, location, previous) => {
  expect(parseFilesUrl(url)).toEqual(expected);
  expect(filesLocation(expected, previous, inFolder)).toEqual(location);
  if (expected.section || expected.folderId) expect(filesUrl(location, expected.fileId)).toBe(url);
});

test("the location of a folder is undefined until its record is loaded", () => {
  expect(filesLocation({ folderId: "7" }, "home", undefined)).toBeUndefined();
});
