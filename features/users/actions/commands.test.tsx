/*
 * Checks which commands the user menu offers, depending on the employee's state, the viewer's
 * permissions and the office. Each case runs the hook with a given set of permissions and compares
 * the names of the commands as one string, so their order is checked as well.
 */
import { expect, test } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import type { Employee } from "#core/records/employee.ts";
import { commandNames } from "#kit/testing/commandNames.tsx";
import { useUserCommands } from "./useUserCommands.tsx";
import type { MenuContext } from "./useUserReload.ts";

/**
 * The base record for all cases, which override single properties. Its role holds just one minor
 * permission, so the comparison of permissions does not hide commands unless a case changes the
 * role. The cast allows leaving out the other fields.
 */
const colleague = { id: "colleague", status: "active", role: { permissions: ["calendar"] } } as unknown as Employee;

const commandsFor = (item: Employee, permissions: Permission[], context: MenuContext = "list") =>
  commandNames(() => useUserCommands(context)(item), permissions);

// The viewer may do everything here, so any missing command is due to the employee. A blocked one,
// for example, gets "active" in place of "block" and loses "changePassword" and "invite".
test.each<[string, Partial<Employee>, string]>([
  ["active", { status: "active" }, "view edit copy changePassword invite block dismiss delete"],
  ["invited", { status: "invited" }, "view edit copy changePassword invite cancelInvitation dismiss delete"],
  ["inactive", { status: "inactive" }, "view edit copy invite dismiss delete"],
  ["blocked", { status: "blocked" }, "view edit copy active dismiss delete"],
  ["dismissed", { status: "archived" }, "view edit copy active delete"],
  ["the viewer", { id: "viewer" }, "view edit copy"],
  ["the owner", { role: { permissions: ["owner"] } } as Partial<Employee>, "view edit copy changePassword"],
  ["of another office", { readonly: true }, "view"],
])("commands of a user with all permissions for an employee who is %s", (_, properties, commands) =>
  expect(commandsFor({ ...colleague, ...properties }, ["all"])).toBe(commands),
);

// Adds one permission at a time to show what it unlocks by itself. Writing a single block is
// enough for "edit", even without "view".
test.each<[Permission[], string]>([
  [["users.module.read"], ""],
  [["users.module.read", "users.information.general.other.read"], "view"],
  [["users.module.read", "users.information.note.other.write"], "edit"],
  [["users.module.read", "users.other.invite"], "invite"],
  [["users.module.read", "users.block.archived.other.write"], "block dismiss"],
])("%j only allows: %s", (permissions, commands) => expect(commandsFor(colleague, permissions)).toBe(commands));

test("changing employees of other offices requires a permission", () => {
  const permissions: Permission[] = ["users.location.other.read", "users.block.archived.other.write"];
  // The location sets this employee apart from the base record, which has none. The same
  // permissions that give "block dismiss" there give nothing here until writing to other locations
  // is allowed too.
  const inLviv = { ...colleague, locationId: "lviv" };
  expect([commandsFor(inLviv, permissions), commandsFor(inLviv, [...permissions, "users.location.other.write"])]).toEqual([
    "",
    "block dismiss",
  ]);
});

test.each(["active", "invited", "blocked"])(
  "users cannot activate or block an account with more permissions than their own: %s",
  (status) => {
    // These permissions would offer commands for the base colleague. The empty result therefore
    // comes from the employee's role, which holds "all" and so exceeds what the viewer has.
    const managerPermissions: Permission[] = ["users.other.password", "users.other.invite", "users.block.archived.other.write"];
    expect(commandsFor({ ...colleague, status, role: { permissions: ["all"] } } as Employee, managerPermissions)).toBe("");
  },
);
