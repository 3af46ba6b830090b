/*
 * Tests how roles are edited and how a change reaches people who are using the application at that
 * moment. Permissions are prepared directly in the store before anybody signs in, and then changed
 * through the form or the API. The journeys check dependencies between permissions, live updates
 * of links, drafts of unsaved changes, and the limits for users who are not super users.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { role } from "#common/records/role.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";

/**
 * Queries the store at each call, so the result contains the current permissions. The role must
 * exist under exactly this name.
 */
const roleOf = ({ store }: Company, name: string) => store.find(role, "name = ?", name)[0]!;
/** Sets the permissions of the recruiter's role. */
function setPermissions(company: Company, ...permissions: string[]) {
  // Replaces the whole list, so a permission that is not passed is taken away.
  company.store.update(role, roleOf(company, "Recruiter").id, { permissions });
}
/**
 * Matches only while the group is collapsed. Clicking it expands the group, after which the
 * locator no longer finds it.
 */
const collapsedGroup = (page: Page, name: string) => page.getByRole("button", { name, exact: true, expanded: false });
/**
 * `exact` separates the checkbox of a whole group, "Positions", from those of its permissions,
 * such as "Positions, view".
 */
const box = (page: Page, name: string) => page.getByRole("checkbox", { name, exact: true });
const save = (page: Page, name = "Save") => page.getByRole("button", { name, exact: true }).click();

mainJourney("a new role includes the permissions that others require, also after a reload", async ({ company }) => {
  const page = await company.signIn("admin", "/roles/new");
  // The surrounding spaces are removed on saving: the role is found below as "Team lead".
  await page.getByLabel("Name").fill(" Team lead ");
  await box(page, "Recruiter ( access for recruiters permissions )").check();
  await save(page, "Create");
  // This permission alone gives no access to any page.
  await page.getByRole("alert").getByText("Role should have one permission").waitFor();

  await page.getByPlaceholder("Search permission").fill("positions edit");
  // Uses `click` because `check` would fail if the box were not checked right afterwards, and here
  // a dialog asks first.
  await box(page, "Positions, create / edit / delete").click();
  const question = page.getByRole("dialog", { name: "Are you sure?" });
  await expect.poll(() => question.getByRole("listitem").allTextContents()).toEqual(["Positions, view"]);
  await question.getByRole("button", { name: "Confirm" }).click();
  await save(page, "Create");
  await page.getByText("The role 'Team lead' is successfully created").waitFor();
  // The required permission is appended after the one that needs it, so the list follows the order
  // of selection.
  expect(roleOf(company, "Team lead").permissions).toEqual(["recruiter", "positions.module.write", "positions.module.read"]);

  await page.getByRole("link", { name: "Team lead" }).click();
  await page.waitForURL("**/edit");
  await page.reload();
  await collapsedGroup(page, "Positions").click();
  await expect.poll(() => box(page, "Positions, view").isChecked()).toBe(true);
  // The dependency also works in reverse. Editing requires viewing, so giving up the view
  // permission has to remove the edit permission too, and the dialog lists it.
  await box(page, "Positions, view").click();
  await expect.poll(() => question.getByRole("listitem").allTextContents()).toEqual(["Positions, create / edit / delete"]);
  await question.getByRole("button", { name: "Confirm" }).click();
  await expect.poll(() => box(page, "Positions").isChecked()).toBe(false);
});

journey("a changed role takes effect on open pages of its users, including the page that changed it", async ({ company }) => {
  // The recruiter needs both permissions for roles, in order to change their own role later in
  // this journey.
  setPermissions(company, "roles.module.read", "roles.module.write", "positions.module.read");
  const [owner, recruiter] = await Promise.all([
    company.signIn("owner", `/roles/${roleOf(company, "Recruiter").id}/edit`),
    company.signIn("recruiter", "/positions"),
  ]);
  // Without write permission, positions are not links.
  await recruiter.getByText("Data analyst").waitFor();
  // `count()` returns at once, so the position's text is awaited before the absence of a link
  // means anything.
  expect(await recruiter.getByRole("link", { name: "Data analyst" }).count()).toBe(0);
  await collapsedGroup(owner, "Positions").click();
  // No dialog is expected here, because the role already contains the required view permission.
  await box(owner, "Positions, create / edit / delete").check();
  await save(owner);
  await recruiter.getByRole("link", { name: "Data analyst" }).waitFor();

  await recruiter.getByRole("link", { name: "Roles", exact: true }).click();
  await recruiter.getByRole("link", { name: "Recruiter" }).click();
  await expect.poll(() => box(recruiter, "Positions").isChecked()).toBe(true);
  // Clearing the group's checkbox removes both of its permissions at once.
  await box(recruiter, "Positions").uncheck();
  await save(recruiter);
  await recruiter.getByText("The role 'Recruiter' is successfully updated").waitFor();
  await recruiter.getByRole("link", { name: "Positions", exact: true }).waitFor({ state: "detached" });
});

journey("a changed role takes effect on open pages of users who cannot read roles", async ({ company }) => {
  setPermissions(company, "positions.module.read");
  const page = await company.signIn("recruiter", "/positions");
  await page.getByText("Data analyst").waitFor();
  // The change comes from outside this page, which is not reloaded, so its stream must be open
  // beforehand.
  await company.waitForEventStream("recruiter");
  await company.api("owner").patch(`/roles/${roleOf(company, "Recruiter").id}`, { permissions: ["posts.module.read"] });
  await page.getByRole("link", { name: "News wall", exact: true }).waitFor();
  // Needs no waiting of its own: the new link has just appeared, which shows that the page has
  // applied the changed permissions.
  expect(await page.getByRole("link", { name: "Positions", exact: true }).count()).toBe(0);
});

journey("unsaved permissions survive a colleague's save of the role, and leaving asks for confirmation", async ({ company }) => {
  const path = `/roles/${roleOf(company, "Employee").id}/edit`;
  // Both forms are opened before either of them is changed, so the administrator's form starts
  // from the old name.
  const [owner, admin] = await Promise.all([company.signIn("owner", path), company.signIn("admin", path)]);
  await collapsedGroup(admin, "Roles").click();
  await box(admin, "Roles, view").check();
  await owner.getByLabel("Name").fill("Colleague");
  await save(owner);

  await admin.getByRole("heading", { name: "Colleague" }).waitFor();
  // The field that the administrator has not touched takes over the colleague's value, while the
  // checkbox changed here keeps its unsaved state.
  await expect.poll(() => admin.getByLabel("Name").inputValue()).toBe("Colleague");
  expect(await box(admin, "Roles, view").isChecked()).toBe(true);
  await admin.getByRole("link", { name: "Back to roles" }).click();
  await admin.getByRole("dialog").getByRole("button", { name: "Save draft" }).click();
  await admin.getByRole("link", { name: "Colleague" }).click();
  await collapsedGroup(admin, "Roles").click();
  // The role was left without saving, so the checked box can only come from the draft.
  await expect.poll(() => box(admin, "Roles, view").isChecked()).toBe(true);
});

journey("only super users can grant permissions to edit roles and to everything", async ({ company }) => {
  setPermissions(company, "roles.module.read", "roles.module.write");
  const page = await company.signIn("recruiter", "/roles");
  const row = (name: string) => page.getByRole("listitem").filter({ hasText: name });
  // The administrator's role has all permissions, and the owner's role can only be edited.
  await row("Administrator").waitFor();
  // Neither a link nor a menu is offered for a role that contains more than this user may grant.
  expect(await row("Administrator").getByRole("link").count()).toBe(0);
  expect(await row("Administrator").getByRole("button").count()).toBe(0);
  await row("Owner").getByRole("button").click();
  await expect.poll(() => page.getByRole("menuitem").allTextContents()).toEqual(["Edit"]);
  // Closes the menu, which could otherwise intercept the next click on a row.
  await page.keyboard.press("Escape");

  // Users see that their own role contains the permission to edit roles, but cannot change it.
  await row("Recruiter").getByRole("link").click();
  await collapsedGroup(page, "Roles").click();
  await expect.poll(() => box(page, "Roles, create / edit / delete").isChecked()).toBe(true);
  expect(await box(page, "Roles, create / edit / delete").isDisabled()).toBe(true);
  await page.getByRole("link", { name: "Back to roles" }).click();

  // In a copy of their own role, users cannot even select the permission to edit roles, which they have.
  await row("Recruiter").getByRole("button").click();
  await page.getByRole("menuitem", { name: "Copy" }).click();
  // A copy takes over the permissions but not the name, which has to be entered anew.
  expect(await page.getByLabel("Name").inputValue()).toBe("");
  await collapsedGroup(page, "Roles").click();
  // Waits until the copied permissions are displayed. The checks after it read the state at once
  // and could otherwise see a form that is not filled in yet.
  await expect.poll(() => box(page, "Roles, view").isChecked()).toBe(true);
  expect(await box(page, "Roles, create / edit / delete").isChecked()).toBe(false);
  expect(await box(page, "Roles, create / edit / delete").isDisabled()).toBe(true);
  expect(await box(page, "Super employee ( max access to all modules )").isDisabled()).toBe(true);
  await page.getByRole("img", { name: "Available only for super employees" }).waitFor();
});
