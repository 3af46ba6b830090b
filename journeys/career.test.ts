import type { Page } from "playwright-core";
import { expect } from "vitest";
import { vacancy } from "#common/records/vacancy.ts";
import { journey, type Company } from "./support/journey.ts";
import { watchScripts } from "./support/scripts.ts";

const heading = (page: Page, name: string) => page.getByRole("heading", { name });
const storeOf = ({ service }: Company) => service.tenants.default!.store;
const phone = { width: 390, height: 844 };

/** Creates a vacancy with a hidden salary. */
const addOpening = (company: Company, name: string) =>
  storeOf(company).insert(vacancy, {
    name,
    description: "Bread and **rolls**",
    note: "Hurry",
    isPublished: true,
    cashSalaryMin: 4321,
    experienceFrom: "1",
    experienceTo: "1",
    publicExperience: true,
  });

journey("a stranger finds a vacancy on the phone and fetches nothing of the staff's pages", async ({ company }) => {
  const page = await company.visit("/favicon.png", phone);
  const seeLittleCode = watchScripts(page);
  await page.clock.install();
  await page.goto("/x/career");
  await heading(page, "Current vacancies").waitFor();
  await page.clock.runFor(10_000); // Preloading starts after a delay.
  await page.getByText("forty thousand people").click();
  await heading(page, "Backend engineer").waitFor();
  await page.getByText("Salary: From 3000 to 4500 USD").waitFor();
  await page.getByText("write services in Node.js").waitFor();
  expect(await page.getByRole("button", { name: "Show more" }).count()).toBe(0);
  await seeLittleCode(/frame|list-pages|forms|Vacancies/);

  await page.getByRole("link", { name: "Back to all vacancies" }).click();
  await heading(page, "Current vacancies").waitFor();
});

journey("a colleague sees on the career site what strangers see, whatever the client knows besides", async ({ company }) => {
  const id = addOpening(company, "Cook");
  const page = await company.signIn("recruiter", `/vacancies/${id}/edit`);
  await expect.poll(() => page.getByLabel("Name").inputValue()).toBe("Cook");
  // Navigates within the same page, with everything that it has loaded.
  await page.evaluate((address) => {
    history.pushState({}, "", address);
    dispatchEvent(new PopStateEvent("popstate"));
  }, `/x/career/${id}`);
  await page.getByText("Work experience: 1 year").waitFor();
  expect(await page.getByText(/4321|Hurry/).count()).toBe(0);
});

journey("the career page is described and switched off, and strangers notice", async ({ company }) => {
  const id = addOpening(company, "Baker");
  const [admin, stranger] = await Promise.all([company.signIn("admin", "/settings/career.general"), company.visit("/x/career")]);
  await heading(stranger, "Baker").waitFor();
  const save = async () => {
    // The previous message may still be visible.
    const stored = admin.waitForResponse((answer) => answer.url().includes("/api/settings") && answer.request().method() !== "GET");
    await admin.getByRole("button", { name: "Save", exact: true }).click();
    expect((await stored).ok()).toBe(true);
    await admin.getByText("Settings updated").first().waitFor();
  };
  await admin.getByLabel("Description").fill('We bake <img src="x" onerror="document.title=1"> **daily**');
  await save();
  await stranger.reload();
  await stranger.getByText("We bake").waitFor();
  expect(await stranger.locator("[onerror]").count()).toBe(0);

  await admin.getByRole("switch", { name: "Deactivate" }).click();
  await save();
  await admin.getByText("Career page deactivated").waitFor();
  await stranger.reload();
  await stranger.getByText("Page not found").waitFor();
  await stranger.goto(`/x/career/${id}`);
  await heading(stranger, "Baker").waitFor();
  expect(await stranger.getByRole("link", { name: "Back to all vacancies" }).count()).toBe(0);

  storeOf(company).update(vacancy, id, { status: "close" });
  await stranger.reload();
  await heading(stranger, "no longer open").waitFor();
  const others = stranger.getByRole("link", { name: "See the open vacancies" });
  expect(await others.count()).toBe(0);
  await admin.getByRole("switch", { name: "Activate" }).click();
  await save();
  await stranger.reload();
  await others.click();
  await heading(stranger, "Current vacancies").waitFor();
});

journey("without a connection the career page says so, and goes on by the keyboard", async ({ company }) => {
  const page = await company.visit("/terms-of-use");
  await page.route("**/api/vacancies/**", (route) => route.abort());
  await page.goto("/x/career");
  const reload = page.getByRole("button", { name: "Reload" });
  await reload.waitFor();
  await page.unroute("**/api/vacancies/**");
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await heading(page, "Backend engineer").waitFor();
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await page.getByText("Key information").waitFor();
});
