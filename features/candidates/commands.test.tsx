/*
 * Pins down which commands a candidate offers, depending on the place, the state of the candidate
 * and the permissions of the user. Each case runs the command hook through commandNames and
 * compares one string of names, so a changed order fails as well as a missing command.
 */
import { expect, test } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import { commandNames } from "#kit/testing/commandNames.tsx";
import type { CandidateEntry } from "./store.ts";
import { useCandidateCommands } from "./useCandidateCommands.tsx";

/**
 * Taken from the hook's own parameter, so the tables follow its type.
 */
type Context = Parameters<typeof useCandidateCommands>[0];
/**
 * Starts from an active candidate, which the given properties may override.
 */
const commandsFor = (properties: object, permissions: Permission[], context: Context = "list") =>
  commandNames(() => useCandidateCommands(context)({ id: "nina", status: "active", ...properties } as CandidateEntry), permissions);

// Leaving the list drops "view", and a dialog drops "history" too. An archived candidate swaps
// archiveAction for activateAction, an associated user removes createUser, and a readonly
// candidate keeps just view and history in the list.
test.each<[string, object, Context, string]>([
  ["in the list", {}, "list", "view edit copy createUser archiveAction add history delete"],
  ["on the page", {}, "page", "edit copy createUser archiveAction add history delete"],
  ["in a dialog on a board", {}, "dialog", "edit copy createUser archiveAction add delete"],
  ["who is archived", { status: "archived" }, "page", "edit copy createUser activateAction add history delete"],
  ["who became an employee", { associatedUser: { id: "u" } }, "page", "edit copy archiveAction add history delete"],
  ["of another office", { readonly: true }, "list", "view history"],
])("commands for a candidate %s, with all permissions", (_, properties, context, commands) =>
  expect(commandsFor(properties, ["all"], context)).toBe(commands),
);

const read: Permission = "candidates.information.main.read";
// Some commands need permissions in combination: writing vacancies gives "edit", but "add" also
// takes "vacancies.module.read". Likewise "users.module.write" brings createUser only together
// with reading the candidate's vacancies.
test.each<[Permission[], string]>([
  [[read], "view"],
  [[read, "candidates.information.tags.write"], "view edit"],
  [[read, "candidates.create"], "view copy"],
  [[read, "candidates.archive.delete"], "view archiveAction delete"],
  [[read, "candidates.information.vacancies.write"], "view edit"],
  [[read, "candidates.information.vacancies.write", "vacancies.module.read"], "view edit add"],
  [[read, "users.module.write"], "view"],
  [[read, "users.module.write", "candidates.information.vacancies.read"], "view createUser"],
])("%j allows only: %s", (permissions, commands) => expect(commandsFor({}, permissions)).toBe(commands));
