import { expect, test } from "vitest";
import { addressAt, readAddress, type FilesAddress, type FilesPlace } from "./place.ts";

test.each<[string, FilesAddress, FilesPlace?]>([
  ["/files", {}],
  ["/files/new", {}],
  ["/files/42", { fileId: "42" }],
  ["/files/trash/42", { section: "trash", fileId: "42" }, { navigation: "trash" }],
  ["/files/home/", { section: "home" }, { navigation: "home" }],
  ["/files/folders/7/42", { folderId: "7", fileId: "42" }, { navigation: "personal", directory: "7" }],
  ["/files/folders/avatar/", { folderId: "avatar" }, { navigation: "home", directory: "avatar" }],
])("%s names a place and a file", (address, expected, place) => {
  expect(readAddress(address)).toEqual(expected);
  if (place) expect(addressAt(place, expected.fileId)).toBe(address);
});
