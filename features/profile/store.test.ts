/*
 * Checks the profile reducer by itself, without a store or a server. A helper folds fulfilled
 * responses into the state one after another, so their order matters, and most assertions compare
 * the resulting entity. The last test places such a state in a root object to check for which
 * signed-in user it can be read.
 */
import { expect, test } from "vitest";
import { profileStore, readOwnRecord, type ProfileState } from "./store.ts";

/** Returns the state after successful responses to requests of any feature. */
const after = (...responses: object[]) =>
  responses.reduce<ProfileState>(
    (state, entities) =>
      profileStore.reducer(state, { type: "any/fulfilled", payload: { entities }, meta: { requestStatus: "fulfilled", requestId: "1" } }),
    profileStore.reducer(undefined, { type: "start" }),
  );

const own = { id: "1", firstName: "Iryna", lastName: "Marchenko", middleName: null, avatar: "old", tags: ["a", "b"] };
/**
 * Has to precede the profile response: the name is computed only when a response updates the
 * profile, with the format stored by then.
 */
const nameFormat = { settings: { "users.formatName": { id: "", value: "last.first.middle" } } };

test("keeps properties that a later response lacks, and replaces complete lists", () => {
  const { entity } = after({ profile: { 1: own } }, { profile: { 1: { id: "1", phone: "+380", tags: ["c"] } } });
  expect(entity).toMatchObject({ firstName: "Iryna", avatar: "old", phone: "+380", tags: ["c"] });
});

test("changes of the user's employee record apply to the profile, changes of a colleague do not", () => {
  // Employee 2 is skipped because the id differs from the stored one. Of employee 1, `salary` is
  // dropped as it is no shared property, and the name is built again from the kept "Iryna" and the
  // new "Koval".
  const { entity } = after(
    { profile: { 1: own } },
    { user: { 2: { id: "2", avatar: "his" }, 1: { id: "1", avatar: "new", lastName: "Koval", salary: 1 } } },
  );
  expect(entity).toEqual({ ...own, avatar: "new", lastName: "Koval", name: "Iryna  Koval" });
});

test("the name has the company's format, with a space for the missing middle name", () => {
  expect(after({ profile: { 1: own } }).entity?.name).toBe("Iryna  Marchenko");
  expect(after(nameFormat, { profile: { 1: own } }).entity?.name).toBe("Marchenko Iryna ");
});

test.each([
  ["is returned for its own user", "1", own.id],
  ["is not returned for another user", "2", undefined],
  ["is returned while the id of the signed-in user is unknown", null, own.id],
])("the stored profile %s", (_, id, expectedId) =>
  expect(readOwnRecord({ auth: { id }, profile: { common: after({ profile: { 1: own } }) } })?.id).toBe(expectedId),
);
