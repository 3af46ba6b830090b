/*
 * Follows sessions through a browser: signing in and out, expired tokens, ended sessions, a
 * restart, several tabs and companies, password reset, invitations and a native shell. The
 * journeys reach a state from three sides: through the page, by calling the running service
 * directly to move its clock or end a session, and by routes that drop requests or responses.
 * Pages of one browser context share their storage, so newPage() on the context of a page stands
 * for another tab. Seeing the Login button means that a page has no session; reaching the
 * dashboard means that it has one.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { createDemo } from "#server/demo/index.ts";
import { minute } from "#server/engine/clock.ts";
import { invite } from "#server/features/users/invitations.ts";
import { userByEmail } from "#server/features/users/kind.ts";
import { startServer } from "#server/start.ts";
import { extraJourney, journey, mainJourney, password, type Company, type Person } from "./support/journey.ts";

/** Ends a user's sessions, as a new password does. Unlike `service.endSessions`, it does not close the event streams of open pages. */
const endSession = (company: Company, person: Person) => company.service.sessions.end(company.store, company.user(person).id, "password");
/** Moves the service's clock beyond the lifetime of access tokens, 15 minutes. */
const expireTokens = ({ service: { clock } }: Company) => clock.moveTo(new Date(clock.now().getTime() + 20 * minute));

const login = (page: Page) => page.getByRole("button", { name: "Login" });
const positions = (page: Page) => page.getByText("Positions").first();

/** The service handles the next request to this URL, but the page receives no response. */
const loseNextResponse = (page: Page, url: string) =>
  page.route(url, (route) => route.fetch().then(() => route.abort("connectionreset")), { times: 1 });

/**
 * Labels match exactly, because "Password" would otherwise also find "Confirm password".
 */
async function fillIn(page: Page, values: Record<string, string>) {
  for (const [label, value] of Object.entries(values)) await page.getByLabel(label, { exact: true }).fill(value);
}
/**
 * Does not wait for the result, so that callers can expect the dashboard as well as an error. By
 * default it signs in the owner with the shared test password.
 */
async function signIn(page: Page, email = "owner@vorkan.test", secret = password) {
  await fillIn(page, { Email: email, Password: secret });
  await login(page).click();
}

journey("a reload returns to the same page, also with an expired access token and in two tabs at once", async ({ company }) => {
  const page = await company.signIn("owner", "/positions?view=all");
  const otherTab = await page.context().newPage();
  await otherTab.goto("/positions");
  // The clock moves 20 minutes, 5 more than a token lives, so both tabs need a new token at the
  // same moment.
  expireTokens(company);
  await Promise.all([page.reload(), otherTab.reload()]);
  await Promise.all([positions(page).waitFor(), positions(otherTab).waitFor()]);
  expect(new URL(page.url()).pathname + new URL(page.url()).search).toBe("/positions?view=all");
});

extraJourney("seven tabs of one browser all receive updates, also after the one with the event stream is closed", async ({ company }) => {
  // Browsers allow about six connections per host, so the tabs have to share an event stream.
  const first = await company.signIn("owner", "/vacancies");
  const tabs = [first, ...(await Promise.all(Array.from({ length: 6 }, () => first.context().newPage())))];
  await Promise.all(tabs.slice(1).map((tab) => tab.goto("/vacancies")));
  const [opening] = company.store.find(vacancy, "status = 'open'");
  // Each tab has to show the old name first, so that the new one can only arrive as an update.
  await Promise.all(tabs.map((tab) => tab.getByText(opening!.name).first().waitFor()));
  async function expectUpdate(name: string) {
    // A change made before the stream is open might not reach the tabs. This matters again after
    // the closing, when one of the tabs left has to open its own.
    await company.waitForEventStream("owner");
    await company.api("admin").patch(`/vacancies/common/${opening!.id}`, { name });
    await Promise.all(tabs.map((tab) => tab.getByText(name).first().waitFor()));
  }
  await expectUpdate("Diver");
  // One of these tabs is the first one, which has the event stream.
  await Promise.all(tabs.splice(0, 4).map((tab) => tab.close()));
  // splice also took the four closed tabs out of the list, so the update is expected in the
  // remaining three.
  await expectUpdate("Baker");
});

journey("if the service ends a session, input in two tabs is restored as drafts", async ({ company }) => {
  const page = await company.signIn("owner", "/positions/new");
  const otherTab = await page.context().newPage();
  await otherTab.goto("/tags/new");
  await page.getByLabel("Name").fill("Diver");
  await otherTab.getByLabel("Name").fill("Deep water");
  // Leaving a changed form opens a dialog, which must not cover the sign-in form after the session
  // has ended.
  await page.getByRole("navigation").getByRole("link", { name: "Offices", exact: true }).click();
  await page.getByRole("dialog").waitFor();
  // Unlike endSession, this also reaches open pages, so both go to the sign-in form without a
  // reload or a click.
  company.service.endSessions(company.tenant, company.user("owner").id, "password");
  await Promise.all([login(page).waitFor(), login(otherTab).waitFor()]);
  expect(await page.getByRole("dialog").count()).toBe(0);
  await signIn(page);
  await page.waitForURL("**/dashboard");
  await page
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  await page.getByRole("link", { name: "Diver" }).waitFor();
  await page.getByRole("link", { name: "Deep water" }).waitFor();
});

journey("signing out and in also applies to other tabs", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const otherTab = await page.context().newPage();
  await otherTab.goto("/positions");
  await positions(otherTab).waitFor();
  await page.getByRole("button", { name: /Marchenko/ }).click();
  await page.getByRole("menuitem", { name: "Exit" }).click();
  await Promise.all([login(page).waitFor(), login(otherTab).waitFor()]);
  await signIn(page, "admin@vorkan.test");
  // The other tab is not touched: it takes over the new user, recognised by the name on the
  // button.
  await otherTab.getByRole("button", { name: /Bondar/ }).waitFor();
});

journey("the next user of a tab cannot go back to the data of a copied employee", async ({ company }) => {
  const { id, lastName } = company.user("hr");
  const page = await company.signIn("admin", "/users");
  // Reads both places where the copied data could remain: the state of the history entry and the
  // saved state in localStorage.
  const storedState = () => page.evaluate(() => JSON.stringify([history.state, localStorage.state]));
  await page.goto(`/users/${id}`);
  await page.locator("header").getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Copy" }).click();
  await expect.poll(() => page.getByLabel("Last name").inputValue()).toBe(lastName);
  expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain(lastName);
  await page.getByRole("button", { name: "Save draft" }).click();
  await page
    .locator("header")
    .getByRole("button", { name: /Bondar/ })
    .click();
  await page.getByRole("menuitem", { name: "Exit" }).click();
  await signIn(page, "employee@vorkan.test");
  await page.waitForURL("**/dashboard");
  await page.goBack();
  await expect.poll(storedState).not.toContain(lastName);
});

journey("after signing out in another tab, an open form keeps its input and shows the reason", async ({ company }) => {
  const page = await company.signIn("owner", "/positions/new");
  const otherTab = await page.context().newPage();
  await otherTab.goto("/positions");
  // A real click and key presses, because browsers ask before leaving a page only if the user has
  // interacted with it.
  await page.getByLabel("Name").click();
  await page.keyboard.type("Diver");
  // The user declines to leave the page.
  page.on("dialog", (dialog) => dialog.dismiss());
  // Starts to wait before the exit, since the dialog could otherwise appear unnoticed in between.
  const confirmation = page.waitForEvent("dialog");
  await otherTab.getByRole("button", { name: /Marchenko/ }).click();
  await otherTab.getByRole("menuitem", { name: "Exit" }).click();
  await confirmation;
  // The declined navigation leaves the form open without a session, so both Create and Save draft
  // fail, each with a message, and the input stays.
  await page.getByRole("button", { name: "Create" }).click();
  await page.getByText("You have signed out in another tab").waitFor();
  await page.getByRole("button", { name: "Save draft" }).click();
  await page.getByText("Draft not saved").waitFor();
  expect(await page.getByLabel("Name").inputValue()).toBe("Diver");
});

mainJourney("without a session, a page opens the sign-in form, which takes the email from the link", async ({ company }) => {
  // The address needs a session, so the redirect has to carry the email over. After signing in,
  // the dashboard opens rather than this address.
  const page = await company.visit("/positions?token=x&email=owner@vorkan.test");
  await login(page).waitFor();
  expect(await page.getByLabel("Email").inputValue()).toBe("owner@vorkan.test");
  await signIn(page, "owner@vorkan.test", "wrong");
  await page.getByText("Incorrect credentials").waitFor();
  await signIn(page);
  await page.waitForURL("**/dashboard");
});

journey("at an address without a company, signing in shows the reason", async ({ company }) => {
  // Needs no session: this visit only provides a page on which the route can be set before the
  // unknown company is opened.
  const page = await company.visit("/terms-of-use");
  // Would show the same reason.
  await page.route("**/api/settings*", (route) => route.abort());
  await page.goto(`${company.url.replace("localhost", "nobody.localhost")}/auth`);
  await signIn(page);
  await page.getByText("There is no company at this address").waitFor();
});

journey("a blocked account shows another message than a wrong password", async ({ company }) => {
  const { store } = company.tenant;
  const { id } = company.user("employee");
  store.update(user, id, { status: "blocked" });
  const page = await company.visit("/auth");
  // The password is right, so the message can only come from the status.
  await signIn(page, "employee@vorkan.test");
  await page.getByText("Your account is unavailable.").waitFor();
});

journey("if the service does not respond, the session is kept, and the page loads when the connection returns", async ({ company }) => {
  const page = await company.signIn("admin", "/positions");
  await page.route("**/api/**", (route) => route.abort());
  await page.reload();
  await page.getByText("There is no connection").waitFor();
  // An unreachable service is no proof that the session has ended, so the form must not appear.
  expect(await login(page).isVisible()).toBe(false);
  await page.unroute("**/api/**");
  // Removing a route fires no browser event, so the return of the connection is announced by hand.
  await page.evaluate(() => window.dispatchEvent(new Event("online")));
  await page.waitForURL("**/positions");
});

journey("sessions survive a restart of the service", async ({ company }) => {
  const data = await mkdtemp(join(tmpdir(), "vorkan-"));
  // The first start gets no port; the second reuses the one from the first URL, so the page
  // returns to the same origin.
  const start = (port?: number) => startServer({ data, port });
  let running = await start();
  try {
    await createDemo(running.service, password);
    const { port } = new URL(running.url);
    const page = await company.visit(`http://localhost:${port}/auth`);
    await signIn(page);
    await page.waitForURL("**/dashboard");
    // While the service is stopped, an open page could fail to load code, and reload.
    await page.goto("about:blank");
    // Both instances use the same data directory, which is how the session can outlast the first
    // one.
    await running.close();
    running = await start(Number(port));
    await page.goto(`http://localhost:${port}/positions`);
    await positions(page).waitFor();
  } finally {
    await running.close();
    await rm(data, { recursive: true, maxRetries: 10 });
  }
});

journey("two companies in one browser have their own sessions", async ({ company }) => {
  const page = await company.signIn("owner");
  const acme = await page.context().newPage();
  await acme.goto(company.url.replace("localhost", "acme.localhost"));
  await acme.getByText("our community Acme").waitFor();
  // The same browser context now holds the owner's session for one subdomain and the admin's for
  // another.
  await signIn(acme, "admin@vorkan.test");
  await acme.waitForURL("**/dashboard");
  await page.goto("/positions");
  await positions(page).waitFor();
});

extraJourney("a password reset link works once, also in a browser with an ended session", async ({ company }) => {
  const page = await company.signIn("recruiter");
  endSession(company, "recruiter");
  // The ended session is noticed at the reload, as the open event stream was not closed.
  await page.reload();
  await page.getByText("our community Vorkan").waitFor();
  await page.getByRole("link", { name: "Forgot password?" }).click();
  await page.getByRole("heading", { name: "Forgot password" }).waitFor();
  await page.getByLabel("Email").fill("recruiter@vorkan.test");
  await page.getByRole("button", { name: "Restore password" }).click();
  await page.getByText("A password recovery link has been sent to your email").waitFor();
  await login(page).waitFor();

  const link = /http\S+/.exec(await company.latestEmailTo("recruiter@vorkan.test"))![0];
  await signIn(page, "recruiter@vorkan.test");
  await page.waitForURL("**/dashboard");
  // Ends the session again, so that the link is opened in a browser that still holds the remains
  // of one.
  endSession(company, "recruiter");
  await page.goto(link);
  // Opened while the link is still valid, to be submitted after it has been used.
  const otherBrowser = await company.visit(link);
  await fillIn(otherBrowser, { Password: "newer", "Confirm password": "newer" });
  // Spaces around a password are ignored.
  await fillIn(page, { Password: "new secret", "Confirm password": "new secret " });
  await loseNextResponse(page, "**/api/auth/reset*");
  await page.getByRole("button", { name: "Restore Password" }).click();
  await page.getByText("There is no connection.").waitFor();
  // The service has already changed the password, so the repeated request must succeed, although
  // the link works only once.
  await page.getByRole("button", { name: "Restore Password" }).click();
  await page.getByText("Your password has been successfully reset.").waitFor();
  // The confirmation was typed as "new secret " with a space at the end, yet the password without
  // it is accepted.
  await signIn(page, "recruiter@vorkan.test", "new secret");
  await page.waitForURL("**/dashboard");

  await otherBrowser.getByRole("button", { name: "Restore Password" }).click();
  // Two ways to meet the used link: a form filled in earlier, and a fresh visit.
  for (const expiredPage of [otherBrowser, await company.visit(link)]) {
    await expiredPage.getByRole("heading", { name: "Forgot password" }).waitFor();
    // The count must be 1, so a message shown twice would fail as well.
    await expect.poll(() => expiredPage.getByText("This link is not valid any more.").count()).toBe(1);
  }
});

extraJourney("an invited person signs up, and opening the terms keeps the input", async ({ company }) => {
  const { roleId } = company.user("employee");
  const link = invite(company.service, company.tenant, {
    email: "new@vorkan.test",
    roleId,
    hireDate: "2026-01-12",
    invitedBy: company.user("admin").id,
  });
  // A page has to exist before the route can be set, so the link is opened in a second step.
  const page = await company.visit("/auth");
  // The invitation is loaded again after a lost connection.
  await page.route("**/api/auth/invite/*", (route) => route.abort(), { times: 1 });
  await page.goto(link);
  await page.getByText("new@vorkan.test").waitFor();
  // With the clock under control, runFor can pass the delay of the draft without real waiting.
  await page.clock.install();
  await fillIn(page, { "First name": "Yaryna", "Last name": "Hnatiuk", Password: "abc" });
  await page.getByLabel("Remember me").check();
  await page.clock.runFor(500); // The draft is saved shortly after typing.
  await page.getByRole("link", { name: "Terms of use" }).click();
  await page.getByLabel("Last name").waitFor({ state: "detached" });
  // All input is restored, except for the password.
  await page.goBack();
  await expect.poll(() => page.getByLabel("Last name").inputValue()).toBe("Hnatiuk");
  await expect.poll(() => page.getByLabel("Remember me").isChecked()).toBe(true);
  expect(await page.getByLabel("Password", { exact: true }).inputValue()).toBe("");

  await page.getByLabel("Password", { exact: true }).fill("abc");
  await page.getByRole("button", { name: "Registration" }).click();
  await page.getByText("You must accept the terms and conditions").waitFor();
  await page.getByLabel("I have read the").check();
  const otherTab = await company.visit(link);
  await otherTab.getByText("new@vorkan.test").waitFor();
  await loseNextResponse(page, "**/api/auth/registration*");
  await page.getByRole("button", { name: "Registration" }).click();
  await page.getByText("There is no connection.").waitFor();
  // The person exists already after the lost response. The repetition has to end in success
  // instead of reporting a used invitation.
  await page.getByRole("button", { name: "Registration" }).click();
  await page.getByText("Employee registered successfully").waitFor();
  await page.waitForURL("**/dashboard");
  expect(userByEmail(company.store, "new@vorkan.test")).toMatchObject({ firstName: "Yaryna", lastName: "Hnatiuk" });

  // The names and the password equal those of the repeated request above, but this page has not
  // made it, and is refused.
  await fillIn(otherTab, { "First name": "Yaryna", "Last name": "Hnatiuk", Password: "abc" });
  await otherTab.getByLabel("I have read the").check();
  await otherTab.getByRole("button", { name: "Registration" }).click();
  await otherTab.locator("form").getByText("This invitation is not valid any more.").waitFor();
  const expiredPage = await company.visit(link);
  await expiredPage.locator("form").getByText("This invitation is not valid any more.").waitFor();
  expect(await expiredPage.getByRole("button", { name: "Registration" }).isDisabled()).toBe(true);
  await expiredPage.getByRole("link", { name: "Sign in" }).click();
  await expiredPage.getByRole("link", { name: /^Forgot/ }).click();
  await expiredPage.getByRole("button", { name: "Restore password" }).waitFor();
  // The message about the invitation must not follow to the other form.
  expect(await expiredPage.locator("form").getByRole("alert").count()).toBe(0);
});

journey("a native shell first asks for the company and remembers it", async ({ company }) => {
  const page = await company.visit("/terms-of-use");
  // Init scripts run before the scripts of each page loaded from now on, so the app finds
  // desktopShell when it starts.
  await page.context().addInitScript(() => Object.assign(window, { desktopShell: {} }));
  await page.goto("/#/auth");
  await page.waitForURL("**/#/auth/config");
  await fillIn(page, { Organization: "Acme!" });
  await page.getByText("Incorrect format.").waitFor();
  // Spaces around the name are dropped and a hyphen is allowed, whereas the exclamation mark was
  // rejected.
  await fillIn(page, { Organization: " acme-two " });
  await page.getByRole("button", { name: "Save" }).click();
  await login(page).waitFor();
  expect(await page.evaluate(() => JSON.parse(localStorage.state).core)).toMatchObject({ client: "acme-two", api: null });
  await page.getByRole("link", { name: "Settings" }).click();
  expect(await page.getByLabel("Organization").inputValue()).toBe("acme-two");
});
