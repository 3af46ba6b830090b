/*
 * Checks the settings pages in a browser against a running service: simultaneous edits, failed
 * loads and saves, transfer of ownership, demo data and a change of subdomain. Journeys that alter
 * a company as a whole create their own with createCompany and then answer its welcome dialog; the
 * others use the company of the fixture. A colleague acts through a second page or the API client,
 * and results are read from the page or directly from the store. A route that makes requests fail
 * stays in force until removed, so it is lifted before the same request has to succeed.
 */
import type { Page, Route } from "playwright-core";
import { expect, vi } from "vitest";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { setPassword } from "#server/engine/passwords.ts";
import type { Tenant } from "#server/engine/tenants.ts";
import { settingOf, setSetting } from "#server/engine/settings.ts";
import { journey, mainJourney, password, type Company } from "./support/journey.ts";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
/**
 * Only the beginning has to match, so "Country" finds the button whatever text follows the label.
 * The name goes into the pattern unescaped and must not contain special characters of regular
 * expressions.
 */
const opener = (page: Page, name: string) => page.getByRole("button", { name: new RegExp(`^${name}`) });
/**
 * Limited to the navigation named Settings, so that a count of 0 is not spoiled by a link of the
 * same name elsewhere.
 */
const tab = (page: Page, name: string) => page.getByRole("navigation", { name: "Settings" }).getByRole("link", { name });
const dialog = (page: Page, name: string) => page.getByRole("dialog", { name });

async function signIn(page: Page, email: string) {
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password", { exact: true }).fill(password);
  await button(page, "Login").click();
}

async function openTab(page: Page, name: string) {
  await page.getByRole("link", { name: "Settings" }).click();
  await tab(page, name).click();
}
/**
 * A host such as localhost:3000 becomes heirs.localhost:3000, and the subdomain selects the
 * company.
 */
const urlOf = ({ url }: Company, subdomain: string) => url.replace("localhost", `${subdomain}.localhost`);

/**
 * Gives each person a new role, and the password that signIn types. The role is called "Clerk"
 * unless it has the owner permission; the transfer below selects it by that name. The returned
 * promise has to be awaited before the person signs in.
 */
function addPerson({ store }: Tenant, firstName: string, permissions: string[]) {
  const roleId = store.insert(role, { name: permissions.includes("owner") ? "Owner" : "Clerk", permissions });
  const id = store.insert(user, { firstName, lastName: "Moroz", email: `${firstName}@nova.test`, roleId });
  return setPassword(store, id, password);
}

/** Creates a company with only a name and an owner, and signs in. */
async function createCompany(company: Company, subdomain: string): Promise<{ tenant: Tenant; owner: Page }> {
  const tenant = company.service.tenants.create(subdomain);
  // The markup in the name shows later whether a page displays it as plain text.
  setSetting(tenant.store, "main.name", "Nova <b>& Sons</b>");
  await addPerson(tenant, "Petro", ["owner"]);
  const owner = await company.visit(urlOf(company, subdomain));
  await signIn(owner, "Petro@nova.test");
  await dialog(owner, "Welcome to Vorkan!").waitFor();
  return { tenant, owner };
}

/** Starts without demo data. Waits for the response, because the dialog would appear again on the next page until then. */
const startEmpty = (owner: Page) => Promise.all([owner.waitForResponse("**/api/tenants/demo"), button(owner, "Start Empty").click()]);

mainJourney("two users change the company's name and country at the same time", async ({ company }) => {
  const [admin, owner] = await Promise.all([company.signIn("admin", "/settings"), company.signIn("owner", "/settings")]);
  const name = (page: Page) => page.getByLabel("Company name");
  // The owner's page now gets an unsaved country, which has to survive the admin's changes below.
  await opener(owner, "Country").click();
  await owner.getByRole("dialog").getByPlaceholder("Search").fill("pola");
  await owner.getByRole("option", { name: "Poland" }).click();
  // Leaving a changed tab asks for confirmation.
  await tab(owner, "Owner").click();
  await button(owner, "Cancel").click();

  // A space alone counts as empty, and the one after "Vorkan Lab " is gone from the name that
  // reaches the owner.
  await name(admin).fill(" ");
  await admin.getByText("Company name is required").waitFor();
  await name(admin).fill("Vorkan Lab ");
  await button(admin, "Save").click();
  await admin.getByText("Settings updated").waitFor();
  await expect.poll(() => name(owner).inputValue()).toBe("Vorkan Lab");
  await name(owner).fill("Vorkan Labs");
  // The owner has typed a name by now, so another change from outside is a conflict. The admin's
  // first save was not, because the owner's field was still untouched.
  await company.api("admin").put("/settings", { data: [{ key: "main.name", value: "Vorkan Works" }] });
  // "Theirs" drops "Vorkan Labs" for "Vorkan Works", so the save adds only the country to what the
  // admin has stored.
  await owner.getByRole("group", { name: "“Company name” was changed" }).getByRole("button", { name: "Theirs" }).click();
  await button(owner, "Save").click();
  await owner.getByText("Settings updated").waitFor();

  await admin.reload();
  await admin.getByText("Poland").waitFor();
  expect([await name(admin).inputValue(), new URL(admin.url()).pathname]).toEqual(["Vorkan Works", "/settings/main"]);
  expect(await tab(admin, "Owner").count()).toBe(0);
});

journey("the search finds a tab by the fields in its pane", async ({ company }) => {
  const page = await company.signIn("owner", "/settings/owner?view=all");
  await tab(page, "Subdomain").waitFor();
  const search = page.getByPlaceholder("Search");
  await search.fill("time zone");
  // Polls, because the tab was there before the filter and has to disappear. "Time zone" is a
  // field of Main, which therefore stays.
  await expect.poll(() => tab(page, "Subdomain").count()).toBe(0);
  await tab(page, "Main").click();
  await opener(page, "Time zone").waitFor();
  expect(new URL(page.url()).search).toBe("?view=all");
  await search.fill("unicorn");
  await page.getByText("Nothing to show").waitFor();
  // An unknown tab name in the address leads to Main instead of an error.
  await page.goto("/settings/unicorn");
  await page.waitForURL("**/settings/main");
});

journey("without permission for any setting, the settings redirect to the dashboard", async ({ company }) => {
  const page = await company.signIn("employee", "/settings/main");
  await page.waitForURL("**/dashboard");
});

journey("settings that could not be loaded are not overwritten", async ({ company }) => {
  const page = await company.signIn("admin", "/");
  // Only reading fails. A save would reach the service, so the disabled button is what protects
  // the stored values.
  await page.route("**/api/settings", (route) => (route.request().method() === "GET" ? route.abort() : route.continue()));
  await page.getByRole("link", { name: "Settings" }).click();
  await page.getByText("There is no connection").waitFor();
  expect(await button(page, "Save").isDisabled()).toBe(true);
  await page.unroute("**/api/settings");
  await button(page, "Reload").last().click();
  await expect.poll(() => button(page, "Save").isEnabled()).toBe(true);
});

journey("the owner transfers the company and continues as an employee", async ({ company }) => {
  const { tenant, owner } = await createCompany(company, "heirs");
  await addPerson(tenant, "Ada", ["settings.main.write"]);
  await startEmpty(owner);
  await openTab(owner, "Owner");
  const name = owner.getByLabel("Owner", { exact: false }).and(owner.getByRole("textbox"));
  await expect.poll(() => name.inputValue()).toBe("Petro Moroz");
  expect(await button(owner, "Save").isDisabled()).toBe(true);

  await button(owner, "Change").click();
  await owner.getByRole("option", { name: "Ada" }).click();
  // Matches the text as displayed, so it would fail if the tags were interpreted as markup.
  await owner.getByText("transferring the company Nova <b>& Sons</b> in the Vorkan system").waitFor();
  // The former owner needs a new role, so the transfer is refused until one is selected.
  await button(owner, "Save").click();
  await owner.getByText("Role is required").waitFor();
  await opener(owner, "Role").click();
  await owner.getByRole("option", { name: "Clerk" }).click();

  await owner.route("**/api/users/owner/*", (route) => route.abort());
  await button(owner, "Save").click();
  await owner.getByText("There is no connection").waitFor();
  // The failed request has not reset the selection, so one more click on Save is enough.
  expect(await name.inputValue()).toBe("Ada Moroz");
  await owner.unroute("**/api/users/owner/*");
  await button(owner, "Save").click();
  // The former owner now has the role Clerk, which addPerson created with settings.main.write:
  // Main remains, Owner goes.
  await tab(owner, "Owner").waitFor({ state: "detached" });
  await tab(owner, "Main").waitFor();
  expect(await tab(owner, "Owner").count()).toBe(0);

  const newOwner = await company.visit(urlOf(company, "heirs"));
  await signIn(newOwner, "Ada@nova.test");
  await openTab(newOwner, "Owner");
});

journey("a new company starts with demo data, which can be deleted", async ({ company }) => {
  const { tenant, owner } = await createCompany(company, "fresh");
  // The welcome dialog requires a decision, so Escape does not close it.
  await owner.keyboard.press("Escape");
  await button(owner, "Start with Demo Data").click();
  await owner.route("**/api/tenants/demo", (route) => route.abort());
  await button(owner, "Confirm").click();
  await owner.getByText("There is no connection").waitFor();
  await owner.unroute("**/api/tenants/demo");

  // Simulates a slow connection: the creation has ended, which reloads the page, before the response to its start arrives.
  const sendWithoutResponse = async (route: Route) => void (await route.fetch({ url: `${company.url}/api/tenants/demo` }));
  await owner.route("**/api/tenants/demo", sendWithoutResponse, { times: 1 });
  // Makes the creation of demo data fail, without an error in the log.
  const errorLog = vi.spyOn(company.service, "report").mockReturnValue();
  // Any insert into department now aborts, which makes the creation fail inside the database. The
  // trigger is dropped before the next attempt.
  tenant.store.exec("CREATE TRIGGER broken AFTER INSERT ON department BEGIN SELECT raise(ABORT, 'disk full'); END");
  await button(owner, "Confirm").click();
  await owner.getByText("Demo data were not applied").waitFor();
  tenant.store.exec("DROP TRIGGER broken");
  errorLog.mockRestore();
  await button(owner, "Start with Demo Data").click();
  await button(owner, "Confirm").click();
  await button(owner, "Delete demo data").waitFor();

  const colleague = await company.visit(urlOf(company, "fresh"));
  // This account came with the demo data, so it disappears together with them.
  await signIn(colleague, "admin@vorkan.test");
  await colleague.waitForURL("**/dashboard");
  const search = owner.getByRole("textbox", { name: "Search groups" });
  await owner.goto(`${urlOf(company, "fresh")}/groups`);
  await search.fill("Design");
  // Waits until the filter is in localStorage; otherwise the empty field at the end would prove
  // nothing.
  await owner.waitForFunction(() => localStorage.state.includes('"search":"Design"'));
  // The demo users are signed out when their data is deleted.
  await button(owner, "Delete demo data").click();
  await owner.getByText("All existing data will be permanently deleted").waitFor();
  await button(owner, "Confirm").click();
  await button(colleague, "Login").waitFor();
  await button(owner, "Delete demo data").waitFor({ state: "detached" });
  // A filter for deleted records would hide new ones.
  await owner.goto(`${urlOf(company, "fresh")}/groups`);
  expect(await search.inputValue()).toBe("");
  await openTab(owner, "Demo data");
});

journey("a renamed company moves to its new URL", async ({ company }) => {
  const { tenant, owner } = await createCompany(company, "former");
  await addPerson(tenant, "Ada", ["settings.main.write"]);
  const colleague = await company.visit(urlOf(company, "former"));
  await signIn(colleague, "Ada@nova.test");
  await colleague.waitForURL("**/dashboard");

  await startEmpty(owner);
  await openTab(owner, "Subdomain");
  await button(owner, "Change").click();
  const name = owner.getByRole("textbox", { name: "Subdomain" });
  // This is the name of the second demo company.
  await name.fill("acme");
  await owner.getByText("Subdomain is not valid").waitFor();
  // A cancelled change cannot be saved.
  await button(owner, "Cancel").click();
  expect(await button(owner, "Save").isDisabled()).toBe(true);
  await button(owner, "Change").click();
  await name.fill("present-day");
  await owner.getByText("Subdomain is valid").waitFor();
  await button(owner, "Save").click();
  // The new host is another origin, where the browser has no session yet, so the owner signs in
  // again.
  await owner.waitForURL(`${urlOf(company, "present-day")}/auth`);
  await button(colleague, "Login").waitFor();
  await signIn(owner, "Petro@nova.test");
  await owner.waitForURL("**/dashboard");
});

journey("a failed save can be repeated, without reverting a colleague's changes", async ({ company }) => {
  const { store } = company;
  const page = await company.signIn("owner", "/settings/main");
  await page.getByLabel("Company name").fill("Vorkan Hub");
  // Saves fail while reading still works, so the first failure is an answer of the service. The
  // second is a lost connection.
  await page.route("**/api/settings", (route) =>
    route.request().method() === "PUT"
      ? route.fulfill({ status: 500, json: { name: "error", message: "Out of order" } })
      : route.continue(),
  );
  await button(page, "Save").click();
  await page.getByText("Out of order").waitFor();
  await page.unroute("**/api/settings");
  await page.context().setOffline(true);
  await button(page, "Save").click();
  await page.getByText("There is no connection").waitFor();
  // The API client is not part of the page's browser context, so it works while the page is
  // offline.
  await company.api("admin").put("/settings", { data: [{ key: "main.currency", value: "EUR" }] });
  await page.context().setOffline(false);
  await page.getByText("EUR", { exact: true }).waitFor();
  await button(page, "Save").click();
  await expect.poll(() => settingOf(store, "main.name")).toBe("Vorkan Hub");
  expect(settingOf(store, "main.currency")).toBe("EUR");
});

journey("saving a setting keeps another that a colleague has changed meanwhile", async ({ company }) => {
  const page = await company.signIn("owner", "/settings/main");
  // Without the event stream, the page does not receive the change.
  await page.route("**/api/sse*", (route) => route.abort());
  // A route affects only new requests, so the reload closes the stream that is already open, and
  // the route blocks its successor.
  await page.reload();
  await expect.poll(() => button(page, "Save").isEnabled()).toBe(true);
  await page.getByLabel("Company name").fill("Vorkan Crew");
  await company.api("admin").put("/settings", { data: [{ key: "main.currency", value: "PLN" }] });
  await button(page, "Save").click();
  await expect.poll(() => settingOf(company.store, "main.name")).toBe("Vorkan Crew");
  // The page has not received the new currency; "PLN" remains only if the old value is not written
  // back.
  expect(settingOf(company.store, "main.currency")).toBe("PLN");
});
