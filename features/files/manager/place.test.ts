/*
 * Checks the path from an address to its parts, from these and the last section to a place, and
 * from the place back to the address.
 */
import { expect, test } from "vitest";
import { addressAt, filesLocation, readAddress, type FilesAddress, type FilesLocation } from "./place.ts";

const inFolder = { location: "personal" } as const;

test.each<[string, FilesAddress, FilesLocation, last?: string]>([
  ["/files", {}, { navigation: "personal" }, "personal"],
  ["/files/new", {}, { navigation: "home" }, "trash"],
  ["/files/42", { fileId: "42" }, { navigation: "home" }],
  ["/files/trash/42", { section: "trash", fileId: "42" }, { navigation: "trash" }],
  ["/files/home/", { section: "home" }, { navigation: "home" }, "personal"],
  ["/files/folders/7/42", { folderId: "7", fileId: "42" }, { navigation: "personal", directory: "7" }],
  ["/files/folders/avatar/", { folderId: "avatar" }, { navigation: "home", directory: "avatar" }],
])("%s names a place and a file", (address, expected, place, last) => {
  expect(readAddress(address)).toEqual(expected);
  // `toEqual` ignores undefined keys, so `directory: undefined` of a section matches a place
  // without it.
  expect(filesLocation(expected, last, inFolder)).toEqual(place);
  // "/files/42" would come back as "/files/home/42", so only addresses with a section or folder
  // must survive the round trip.
  if (expected.section || expected.folderId) expect(addressAt(place, expected.fileId)).toBe(address);
});

test("where a folder lies is not known before its record is there", () => {
  expect(filesLocation({ folderId: "7" }, "home", undefined)).toBeUndefined();
});
