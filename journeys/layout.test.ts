/*
 * Drives the frame around the app's pages in a browser: the menu, keyboard focus, theme and
 * language, the phone panel, and two dialogs that depend on stored state. A journey gets a
 * `company`, signs a person in, and receives a page that is already heading for the given path.
 * The small helpers take that page and find controls by their visible names, so they work only
 * while the interface is in the matching language. Journeys that need a special state write it to
 * the store or the tenant first and sign in afterwards.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { user } from "#common/records/user.ts";
import { journey, password } from "./support/journey.ts";

/**
 * `exact` matters for string names: without it, a name also matches longer names that contain it.
 * A regular expression ignores the option.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const toggle = (page: Page) => button(page, "Toggle menu").click();
/** Returns the width that the menu takes from the page. */
const menuWidth = async (page: Page) => (await page.locator("#app-layout-box").boundingBox())!.x;

async function signOut(page: Page) {
  // The labels are English, so this helper cannot be used after a journey has switched the
  // language.
  await button(page, "Iryna Marchenko").click();
  await page.getByRole("menuitem", { name: "Exit App" }).click();
  // Callers reload straight after this. Waiting for the address makes sure that the reload happens
  // on the sign-in page.
  await page.waitForURL("**/auth");
}

journey("in a wide window, the menu collapses to icons until the user signs out", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const entry = page.getByRole("link", { name: "Positions", exact: true });
  await entry.waitFor();
  // The page box starts where the menu ends, so its x coordinate is the menu's width: 250 when
  // expanded, 70 when collapsed. Polling allows for a change that takes some time.
  await expect.poll(() => menuWidth(page)).toBe(250);
  await toggle(page);
  await expect.poll(() => menuWidth(page)).toBe(70);

  await page.reload();
  await button(page, "Toggle menu").waitFor();
  await expect.poll(() => menuWidth(page)).toBe(70);
  // The pointer expands the menu over the page, which does not move.
  await page.getByRole("navigation").hover();
  // The link to the positions is clicked through its group, so the pointer has to open "Registry"
  // first.
  await button(page, "Registry").hover();
  await entry.click();
  await expect.poll(() => menuWidth(page)).toBe(70);
  // When the pointer leaves the menu, its open group is hidden.
  await button(page, "Iryna Marchenko").hover();
  // "hidden" is also fulfilled when the link is removed from the document.
  await entry.waitFor({ state: "hidden" });

  await signOut(page);
  // The reload drops what the page holds in memory. A collapsed state that had survived signing
  // out in storage would then give 70 instead of 250 at the end.
  await page.reload();
  await page.getByLabel("Email").fill("owner@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill(password);
  await button(page, "Login").click();
  await button(page, "Toggle menu").waitFor();
  await expect.poll(() => menuWidth(page)).toBe(250);
});

journey("the keyboard skips the menu in one step, and the focus moves to a page opened from it", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const search = page.getByRole("textbox", { name: "Search" });
  // Key presses go to whatever has the focus at that moment, so the page must be rendered before
  // the first Tab.
  await search.waitFor();
  // The first link skips the menu.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  // `closest` also accepts the box itself, so the focus may be on the container or on any element
  // inside it.
  const isInPage = () => page.locator(":focus").evaluate((element) => !!element.closest("#app-layout-box"));
  expect(await isInPage()).toBe(true);
  await page.getByRole("link", { name: "Skills", exact: true }).click();
  await page.waitForURL("**/skills");
  // Polls because the address can change before the new page has taken the focus.
  await expect.poll(isInPage).toBe(true);

  // The collapsed menu expands for the keyboard, and stays expanded while navigating in it.
  await button(page, "Toggle menu").press("Enter");
  // Focusing the link directly avoids counting Tab presses. The next Tab must reach the button
  // beside it, which shows that the menu did not collapse under the focus.
  await page.getByRole("link", { name: "Employees", exact: true }).focus();
  await page.keyboard.press("Tab");
  expect(await page.locator(":focus").getAttribute("aria-label")).toBe("Create Employees");
});

// The narrower window has the wider drawer: 320 of 400 pixels, against 250 of 700.
journey.for([
  { width: 700, drawerWidth: 250 },
  { width: 400, drawerWidth: 320 },
])("at $width px, the menu covers the page and closes after navigation", async ({ width, drawerWidth }, { company }) => {
  const page = await company.signIn("owner", "/users", { width });
  const drawer = page.getByRole("dialog", { name: "Main menu" });
  await toggle(page);
  await drawer.getByText("Drafts").waitFor();
  await drawer.press("Escape");
  // The drawer must be gone before the next toggle, which is meant to open it again.
  await drawer.waitFor({ state: "hidden" });

  await toggle(page);
  // A bounding box can have fractional pixels, hence the rounding.
  expect(Math.round((await drawer.boundingBox())!.width)).toBe(drawerWidth);
  await drawer.getByRole("button", { name: "Registry" }).click();
  await drawer.getByRole("link", { name: "Positions", exact: true }).click();
  await page.waitForURL("**/positions");
  await drawer.waitFor({ state: "hidden" });
});

journey("language and theme are selected by keyboard and survive a reload; signing out keeps only the language", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const isDark = () => page.evaluate(() => document.documentElement.classList.contains("dark"));

  await button(page, "Change theme").press("Enter");
  await page.getByRole("menuitemradio", { name: "Dark" }).waitFor();
  // "Dark" is two entries above the current theme.
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("Enter");
  await expect.poll(isDark).toBe(true);
  await button(page, "EN Change language").click();
  await page.getByRole("menuitemradio", { name: "UA" }).press("Enter");
  // The new label proves that the language was applied before the reload. From here on, controls
  // are found by their Ukrainian names, which is why `signOut` is not called below.
  await button(page, "UA Змінити мову").waitFor();

  await page.reload();
  await page.getByRole("heading", { name: "Посади" }).waitFor();
  expect(await isDark()).toBe(true);

  await button(page, "Iryna Marchenko").press("Enter");
  await page.getByRole("menuitem", { name: "Вийти" }).waitFor();
  // The menu was opened with Enter, and one step down has to land on the entry that signs out.
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  // The sign-in button is still Ukrainian, so the language was kept, while the dark class has to
  // disappear.
  await button(page, "Увійти").waitFor();
  await expect.poll(isDark).toBe(false);
});

journey("on a phone, the tools are in a panel that stays open after a selection", async ({ company }) => {
  const page = await company.signIn("owner", "/positions", { width: 400 });
  const panel = page.getByRole("dialog", { name: "Toggle dashboard" });
  await button(page, "Toggle dashboard").waitFor();
  // `count` does not wait. Without the wait above, a page that is still empty would also give 0.
  expect(await button(page, "EN Change language").count()).toBe(0);
  await button(page, "Toggle dashboard").click();
  await panel.getByRole("button", { name: "Change language" }).click();
  await page.getByRole("menuitemradio", { name: "RU" }).click();
  // The panel is not opened again here. Its theme button can be found, now under its Russian name,
  // because the panel stayed open after the selection.
  await page.getByRole("button", { name: "Сменить тему" }).click();
  await page.getByRole("menuitemradio", { name: "Темная" }).waitFor();
});

journey("a user with a temporary password is asked for a new one", async ({ company }) => {
  const { store } = company;
  const { id } = company.user("employee");
  // Set before signing in, so that the profile page already loads with the flag.
  store.update(user, id, { isTmpPassword: true });
  const page = await company.signIn("employee", "/profile");
  const prompt = page.getByRole("dialog", { name: "Change password" });
  await prompt.getByLabel("Password", { exact: true }).fill("my own");
  // Two swapped letters make the passwords differ. After the error, only this field is filled
  // again, so the dialog must have kept the first one.
  await prompt.getByLabel("Confirm password").fill("my won");
  await prompt.getByRole("button", { name: "Submit" }).click();
  await prompt.getByText("Passwords are not equal").waitFor();
  await prompt.getByLabel("Confirm password").fill("my own");
  await prompt.getByRole("button", { name: "Submit" }).click();
  await page.getByText("Profile data updated successfully").waitFor();
  await prompt.waitFor({ state: "hidden" });
  expect(store.get(user, id)!.isTmpPassword).toBe(false);
});

journey("only the owner can delete demo data, and the dialog can be closed after an error", async ({ company }) => {
  const { service, tenant } = company;
  // Demo mode applies to the whole tenant, so the missing button in the admin's window is due to
  // the role and not to the mode.
  service.tenants.update(tenant, { demoMode: true });
  const [owner, admin] = await Promise.all([company.signIn("owner", "/positions"), company.signIn("admin", "/positions")]);
  await button(admin, "Toggle menu").waitFor();
  expect(await button(admin, "Delete demo data").count()).toBe(0);

  // The answer comes from the browser's route, so the deletion never reaches the server and the
  // data stays in place.
  await owner.route("**/api/tenants/demo", (route) => route.fulfill({ status: 422, json: { name: "error", message: "A job is running" } }));
  await button(owner, "Delete demo data").click();
  const question = owner.getByRole("dialog", { name: "Delete demo data" });
  await question.getByText("All existing data will be permanently deleted").waitFor();
  await question.getByRole("button", { name: "Confirm" }).click();
  await owner.getByText("A job is running").waitFor();
  await question.getByRole("button", { name: "Cancel" }).click();
  await question.waitFor({ state: "hidden" });
  service.tenants.update(tenant, { demoMode: false });
});
