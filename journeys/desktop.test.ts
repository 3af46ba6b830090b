/*
 * Runs the desktop program through startDesktop and uses its window like a browser page. The start
 * fixture launches the program, keeps each instance that a test starts, and closes them when the
 * test ends. Addresses that the program hands to the system are collected in openedUrls, which the
 * tests read in place of a real browser, and quitting is observed through a mock. The packaged
 * client first asks for an organization; connect then points it at the company's service, and this
 * must happen before signing in.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { startDesktop } from "./support/desktop.ts";
import { journey as base, password, type Company } from "./support/journey.ts";

const journey = base.extend<{ start: typeof startDesktop }>({
  async start({ company }, provide) {
    // The desktop client calls the service from this origin.
    company.service.settings.origins = ["https://localhost"];
    // A test may start the program more than once, for example for two platforms, so the instances
    // are collected in a list.
    const started: Awaited<ReturnType<typeof startDesktop>>[] = [];
    await provide(async (program) => {
      const desktop = await startDesktop(program);
      started.push(desktop);
      return desktop;
    });
    // Runs after the test, once provide has returned.
    for (const desktop of started) await desktop.close();
  },
});

/** Sets the service's URL, which installed clients get from their build. */
async function connect(page: Page, { url }: Company) {
  // Replaces just core.api in the saved state and keeps the rest. The state has to exist already,
  // because JSON.parse fails on a missing entry, so the organization is saved first. The reload
  // makes the client start from the changed state.
  await page.evaluate((api) => {
    const state = JSON.parse(localStorage.state);
    localStorage.state = JSON.stringify({ ...state, core: { ...state.core, api } });
  }, `${url}/api`);
  await page.reload();
}

journey("the desktop client asks for the company, and navigation, links and downloads work in its window", async ({ company, start }) => {
  const desktop = await start();
  const page = await desktop.window();
  expect(page.viewportSize()).toEqual({ width: 1400, height: 900 });
  expect(await page.evaluate("desktopShell")).toEqual({ isDesktopShell: true, platform: "linux" });
  await page.getByRole("textbox", { name: "Organization" }).fill("vorkan");
  await page.getByRole("button", { name: "Save" }).click();
  const email = page.getByRole("textbox", { name: "Email" });
  await email.waitFor();
  await connect(page, company);
  await email.fill("admin@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill(password);
  await page.getByRole("button", { name: "Login" }).click();

  await page.getByRole("link", { name: "Knowledge" }).first().click();
  await page.getByRole("link", { name: "Learning", exact: true }).first().click();
  await page.getByRole("article").getByRole("link", { name: "Conferences" }).first().click();
  const title = page.getByRole("heading", { name: "Conferences", exact: true });
  await title.waitFor();
  // The location is in the URL's hash, so the same article must open again after a reload.
  await page.reload();
  await title.waitFor();

  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  // Taken before "Edit" changes the location. slice(1) drops the "#", so "#/a/b" becomes "/a/b".
  const path = new URL(page.url()).hash.slice(1);
  await page.getByRole("link", { name: "Edit" }).click();
  await page.getByRole("textbox", { name: "Text" }).getByRole("paragraph").first().hover();
  await page.getByRole("button", { name: "Drag to move" }).click();
  await page.getByRole("menuitem", { name: "Copy link to block" }).click();
  const readClipboard = () => page.evaluate(() => navigator.clipboard.readText());
  // A copied link must lead to the service, not to the window's own origin. The part after "#"
  // points to the block and is cut off before comparing.
  await expect.poll(async () => (await readClipboard()).split("#")[0]).toBe(company.url + path);

  const { id } = company.user("employee");
  // Changing the hash moves within the client without loading the page anew. void keeps the
  // assigned text from being returned.
  await page.evaluate((to) => void (location.hash = to), `/users/${id}/files`);
  await page.getByRole("button", { name: "Contract", exact: true }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Download" }).click();
  await expect.poll(() => desktop.openedUrls).toHaveLength(1);
  // This request comes from the test process and carries no cookies of the window, so the address
  // has to work on its own.
  const file = await fetch(desktop.openedUrls[0]!);
  expect(file.headers.get("content-disposition")).toContain("Contract.pdf");
  // The download leaves the page open.
  await page.getByRole("dialog").getByText("Owner: Oleh Bondar").waitFor();
});

journey("links open neither a second window nor another page in place of the client", async ({ start }) => {
  const desktop = await start();
  const page = await desktop.window();
  const organization = page.getByRole("textbox", { name: "Organization" });
  await organization.fill("vor");
  // Clicks a link that is not part of the page. With an empty target it acts on the same window,
  // with "_blank" it asks for a new one.
  const openLink = async (href: string, target = "") => {
    await page.evaluate((link) => Object.assign(document.createElement("a"), link).click(), { href, target, rel: "noopener" });
    // Waits until the click has been handled, because requests are answered in order.
    await page.evaluate(() => fetch("/manifest.json"));
  };
  const forbidden = ["file:///etc/passwd", "ms-settings:about", "app://elsewhere/index.html"];
  for (const url of forbidden) await openLink(url, "_blank");
  const allowed = ["https://example.test/a?b=c#d", "mailto:ira@vorkan.test", "tel:+380671234567"];
  for (const url of allowed) await openLink(url, "_blank");
  await openLink("http://example.test/same-window");
  // The comparison is exact and in order. The forbidden links were clicked first, so any that had
  // been passed on would stand at the front of the list.
  await expect.poll(() => desktop.openedUrls).toEqual([...allowed, "http://example.test/same-window"]);
  // The typed text shows that the page was not replaced.
  expect(await organization.inputValue()).toBe("vor");
  expect([await desktop.hasPermission("openExternal"), await desktop.hasPermission("fullscreen")]).toEqual([false, true]);

  await openLink("#/terms-of-use", "_blank");
  await page.getByRole("heading", { name: "Terms", exact: false }).first().waitFor();
  // Chromium opens a second window, which the application then closes.
  await expect.poll(() => page.context().pages()).toHaveLength(1);
  // Still the three allowed links and the one for the same window: the client's own page was not
  // handed to the system.
  expect(desktop.openedUrls).toHaveLength(4);
});

journey("closing the window quits the application, except on macOS", async ({ start }) => {
  const linuxApp = await start();
  await (await linuxApp.window()).close();
  // quit is a mock, so the program keeps running and the call can be counted. It is polled because
  // it may follow the closing with a delay.
  await expect.poll(() => linuxApp.quit.mock.calls.length).toBe(1);

  const macApp = await start({ platform: "darwin" });
  await (await macApp.window()).context().close();
  expect(macApp.quit).not.toHaveBeenCalled();
  // Two quick clicks on the application's icon open only one window.
  macApp.app.emit("activate");
  // Emitted directly after the first, with no wait between them, so it arrives while the first
  // window may still be opening.
  macApp.app.emit("activate");
  await (await macApp.window()).getByRole("textbox", { name: "Organization" }).waitFor();
});

journey("the client also recognizes the application by its user agent", async ({ start }) => {
  const desktop = await start({ userAgent: "Mozilla/5.0 Chrome/150.0 Electron/45.0 Safari/537.36" });
  const page = await desktop.window();
  await page.getByRole("textbox", { name: "Organization" }).waitFor();
  // typeof gives "undefined" for a name that does not exist, where reading it would throw. The
  // client therefore had to work without this object.
  expect(await page.evaluate("typeof desktopShell")).toBe("undefined");
});

journey("a development window shows the service's client, and an account is connected in the browser", async ({ company, start }) => {
  process.env.VORKAN_WINDOW = company.url;
  const desktop = await start({ isPackaged: false });
  const page = await desktop.window();
  // Takes the page as a parameter because the same form is filled in twice, in the program's
  // window and in the browser.
  const signIn = async (target: Page) => {
    await target.getByRole("textbox", { name: "Email" }).fill("admin@vorkan.test");
    await target.getByLabel("Password", { exact: true }).fill(password);
    await target.getByRole("button", { name: "Login" }).click();
  };
  await page.getByRole("textbox", { name: "Organization" }).fill("vorkan");
  await page.getByRole("button", { name: "Save" }).click();
  await signIn(page);
  await page.getByRole("link", { name: "Employees" }).first().waitFor();

  await page.evaluate(() => void (location.hash = "/settings/messages-accounts"));
  await page.getByRole("button", { name: "Add Google Account" }).click();
  // Names are compared without regard to case, so this button also matches the one that opened the
  // dialog. Searching within the dialog tells them apart.
  await page.getByRole("dialog").getByRole("button", { name: "Add google account" }).click();
  await expect.poll(() => desktop.openedUrls).toHaveLength(1);
  // Other servers connect the account themselves, without a session in the system's browser.
  if (company.isPlain) return;
  // The system's browser has no session, so the user signs in there too.
  const browser = await company.visit(desktop.openedUrls[0]!);
  await browser.getByLabel("E-mail address").fill("talent@vorkan.test");
  await browser.getByRole("button", { name: "Allow" }).click();
  await signIn(browser);
  await browser.getByText("talent@vorkan.test").waitFor();
  // Stands for the user returning to the window. The account was added in the browser, and the
  // window must then show it.
  await page.evaluate(() => dispatchEvent(new Event("focus")));
  await page.getByText("talent@vorkan.test").waitFor();

  await page.evaluate(() => void open("/api/files/view/some-picture", "_blank", "noopener"));
  // The relative address is resolved against the service, because this window shows the service's
  // client. Only the last entry is compared, as the list already holds the sign-in address.
  await expect.poll(() => desktop.openedUrls.at(-1)).toBe(`${company.url}/api/files/view/some-picture`);
  await page.getByText("talent@vorkan.test").waitFor();
});
