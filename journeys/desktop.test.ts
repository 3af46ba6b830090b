import type { Page } from "playwright-core";
import { expect } from "vitest";
import { userByEmail } from "#server/features/users/kind.ts";
import { startDesktop } from "./support/desktop.ts";
import { journey as base, password, type Company } from "./support/journey.ts";

const journey = base.extend<{ start: typeof startDesktop }>({
  async start({ company }, provide) {
    company.service.settings.origins = ["https://localhost"];
    const started: Awaited<ReturnType<typeof startDesktop>>[] = [];
    await provide(async (program) => {
      const desktop = await startDesktop(program);
      started.push(desktop);
      return desktop;
    });
    for (const desktop of started) await desktop.close();
  },
});

/** Installed clients have the service's URL from their build. */
async function connect(page: Page, { url }: Company) {
  await page.evaluate((api) => {
    const state = JSON.parse(localStorage.state);
    localStorage.state = JSON.stringify({ ...state, core: { ...state.core, api } });
  }, `${url}/api`);
  await page.reload();
}

journey("in a window of its own the client asks for the company, and a whole day's work stays in it", async ({ company, start }) => {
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
  await page.reload();
  await title.waitFor();

  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  const address = new URL(page.url()).hash.slice(1);
  await page.getByRole("link", { name: "Edit" }).click();
  await page.getByRole("textbox", { name: "Text" }).getByRole("paragraph").first().hover();
  await page.getByRole("button", { name: "Drag to move" }).click();
  await page.getByRole("menuitem", { name: "Copy link to block" }).click();
  const copied = () => page.evaluate(() => navigator.clipboard.readText());
  await expect.poll(async () => (await copied()).split("#")[0]).toBe(company.url + address);

  const { id } = userByEmail(company.service.tenants.default!.store, "employee@vorkan.test")!;
  await page.evaluate((to) => void (location.hash = to), `/users/${id}/files`);
  await page.getByRole("button", { name: "Contract", exact: true }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Download" }).click();
  await expect.poll(() => desktop.outside).toHaveLength(1);
  const file = await fetch(desktop.outside[0]!);
  expect(file.headers.get("content-disposition")).toContain("Contract.pdf");
  await page.getByRole("dialog").getByText("Owner: Oleh Bondar").waitFor();
});

journey("whatever a page opens, there is one window, and it shows the client", async ({ start }) => {
  const desktop = await start();
  const page = await desktop.window();
  const organization = page.getByRole("textbox", { name: "Organization" });
  await organization.fill("vor");
  const follow = async (href: string, target = "") => {
    await page.evaluate((link) => Object.assign(document.createElement("a"), link).click(), { href, target, rel: "noopener" });
    // Earlier requests have been answered.
    await page.evaluate(() => fetch("/manifest.json"));
  };
  const refused = ["file:///etc/passwd", "ms-settings:about", "app://elsewhere/index.html"];
  for (const address of refused) await follow(address, "_blank");
  const harmless = ["https://example.test/a?b=c#d", "mailto:ira@vorkan.test", "tel:+380671234567"];
  for (const address of harmless) await follow(address, "_blank");
  await follow("http://example.test/same-window");
  await expect.poll(() => desktop.outside).toEqual([...harmless, "http://example.test/same-window"]);
  expect(await organization.inputValue()).toBe("vor");
  expect([await desktop.allows("openExternal"), await desktop.allows("fullscreen")]).toEqual([false, true]);

  await follow("#/terms-of-use", "_blank");
  await page.getByRole("heading", { name: "Terms", exact: false }).first().waitFor();
  // Chromium opens the new window before it can be closed.
  await expect.poll(() => page.context().pages()).toHaveLength(1);
  expect(desktop.outside).toHaveLength(4);
});

journey("the program ends with its window, but on a Mac waits for the next one", async ({ start }) => {
  const ended = await start();
  await (await ended.window()).close();
  await expect.poll(() => ended.quit.mock.calls.length).toBe(1);

  const waiting = await start({ platform: "darwin" });
  await (await waiting.window()).context().close();
  expect(waiting.quit).not.toHaveBeenCalled();
  waiting.app.emit("activate");
  waiting.app.emit("activate");
  await (await waiting.window()).getByRole("textbox", { name: "Organization" }).waitFor();
});

journey("where only the browser's name tells of the program, the client knows it too", async ({ start }) => {
  const desktop = await start({ userAgent: "Mozilla/5.0 Chrome/150.0 Electron/45.0 Safari/537.36" });
  const page = await desktop.window();
  await page.getByRole("textbox", { name: "Organization" }).waitFor();
  expect(await page.evaluate("typeof desktopShell")).toBe("undefined");
});

journey("a developer's window shows what the service gives out, and an account is connected beside it", async ({ company, start }) => {
  process.env.VORKAN_WINDOW = company.url;
  const desktop = await start({ isPackaged: false });
  const page = await desktop.window();
  const signIn = async (at: Page) => {
    await at.getByRole("textbox", { name: "Email" }).fill("admin@vorkan.test");
    await at.getByLabel("Password", { exact: true }).fill(password);
    await at.getByRole("button", { name: "Login" }).click();
  };
  await page.getByRole("textbox", { name: "Organization" }).fill("vorkan");
  await page.getByRole("button", { name: "Save" }).click();
  await signIn(page);
  await page.getByRole("link", { name: "Employees" }).first().waitFor();

  await page.evaluate(() => void (location.hash = "/settings/messages-accounts"));
  await page.getByRole("button", { name: "Add Google Account" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Add google account" }).click();
  await expect.poll(() => desktop.outside).toHaveLength(1);
  // The browser has no session.
  const browser = await company.visit(desktop.outside[0]!);
  await browser.getByLabel("E-mail address").fill("talent@vorkan.test");
  await browser.getByRole("button", { name: "Allow" }).click();
  await signIn(browser);
  await browser.getByText("talent@vorkan.test").waitFor();
  await page.evaluate(() => dispatchEvent(new Event("focus")));
  await page.getByText("talent@vorkan.test").waitFor();

  await page.evaluate(() => void open("/api/files/view/some-picture", "_blank", "noopener"));
  await expect.poll(() => desktop.outside.at(-1)).toBe(`${company.url}/api/files/view/some-picture`);
  await page.getByText("talent@vorkan.test").waitFor();
});
