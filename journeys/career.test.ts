/*
 * Checks the public career site as visitors, signed-in staff and keyboard users meet it. Vacancies
 * come from the demo data or from `addOpening`, whose salary and note must never reach the public
 * page. Some journeys pair a visitor with a signed-in page or a direct change in the store, and
 * reload the visitor's page to see the effect. Network routes, the fake clock and the script
 * watcher are set up before the career page is opened, because they have to be in place for its
 * first requests and timers.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { vacancy } from "#common/records/vacancy.ts";
import { journey, type Company } from "./support/journey.ts";
import { watchScripts } from "./support/scripts.ts";

const heading = (page: Page, name: string) => page.getByRole("heading", { name });
const phone = { width: 390, height: 844 };

/** Creates a published vacancy, whose salary and note are hidden from visitors. */
const addOpening = (company: Company, name: string) =>
  company.store.insert(vacancy, {
    name,
    description: "Bread and **rolls**",
    note: "Hurry",
    isPublished: true,
    cashSalaryMin: 4321,
    experienceFrom: "1",
    experienceTo: "1",
    publicExperience: true,
  });

journey("a visitor finds a vacancy on a phone and loads no code of staff pages", async ({ company }) => {
  // Starts with an image, so that the scripts of the first page are counted too.
  const page = await company.visit("/favicon.png", phone);
  const expectLittleCode = watchScripts(page);
  // Replaces the page's timers before the career page sets any, so the delay below passes without
  // real waiting.
  await page.clock.install();
  await page.goto("/x/career");
  await heading(page, "Current vacancies").waitFor();
  await page.clock.runFor(10_000); // Preloading starts after a delay.
  await page.getByText("forty thousand people").click();
  await heading(page, "Backend engineer").waitFor();
  await page.getByText("Salary: From 3000 to 4500 USD").waitFor();
  await page.getByText("write services in Node.js").waitFor();
  expect(await page.getByRole("button", { name: "Show more" }).count()).toBe(0);
  // Parts of script names that belong to staff pages. Preloading has already run by now, so
  // scripts fetched in advance count as well.
  const staffScripts = /frame|list-pages|forms|Vacancies/;
  await expectLittleCode(staffScripts);

  await page.getByRole("link", { name: "Back to all vacancies" }).click();
  await heading(page, "Current vacancies").waitFor();
});

journey("the career site shows signed-in users only public fields, even if the client has cached others", async ({ company }) => {
  const id = addOpening(company, "Cook");
  const page = await company.signIn("recruiter", `/vacancies/${id}/edit`);
  // Waits until the record is loaded, since the test depends on the client holding the salary and
  // the note.
  await expect.poll(() => page.getByLabel("Name").inputValue()).toBe("Cook");
  // Navigates without a reload, so that the client still has the loaded salary and note.
  await page.evaluate((url) => {
    // `pushState` changes the address without notifying anybody, so the event is dispatched by
    // hand to make the router show the new page.
    history.pushState({}, "", url);
    dispatchEvent(new PopStateEvent("popstate"));
  }, `/x/career/${id}`);
  // Both limits of the experience are "1", which is shown as a single value and not as a range.
  await page.getByText("Work experience: 1 year").waitFor();
  // Looks for the salary 4321 and the note "Hurry". The wait above ensures that the public page
  // has replaced the form.
  expect(await page.getByText(/4321|Hurry/).count()).toBe(0);
});

journey("visitors see the description of the career page until it is deactivated", async ({ company }) => {
  const id = addOpening(company, "Baker");
  const [admin, visitor] = await Promise.all([company.signIn("admin", "/settings/career.general"), company.visit("/x/career")]);
  await heading(visitor, "Baker").waitFor();
  const save = async () => {
    // Waits for the response, because the message of the previous save may still be visible.
    const saveResponse = admin.waitForResponse(
      (response) => response.url().includes("/api/settings") && response.request().method() !== "GET",
    );
    // The wait for the response is already active here, so even a quick answer is not missed.
    await admin.getByRole("button", { name: "Save", exact: true }).click();
    expect((await saveResponse).ok()).toBe(true);
    await admin.getByText("Settings updated").first().waitFor();
  };
  // Mixes Markdown with an HTML element that has an event handler, to see what the public page
  // makes of it.
  await admin.getByLabel("Description").fill('We bake <img src="x" onerror="document.title=1"> **daily**\n');
  await save();
  await visitor.reload();
  await visitor.getByText("We bake").waitFor();
  // The administrator's own save must not be reported as a change by somebody else.
  expect(await admin.getByText("Somebody else has changed this too").count()).toBe(0);
  // The text is shown, but no element with the handler may exist in the visitor's page.
  expect(await visitor.locator("[onerror]").count()).toBe(0);

  // The switch is named after what it will do, so the same control is found as "Activate" further
  // down.
  await admin.getByRole("switch", { name: "Deactivate" }).click();
  await save();
  await admin.getByText("Career page deactivated").waitFor();
  await visitor.reload();
  await visitor.getByText("Page not found").waitFor();
  // A vacancy is still available at its own URL, without a link to the career page.
  await visitor.goto(`/x/career/${id}`);
  await heading(visitor, "Baker").waitFor();
  expect(await visitor.getByRole("link", { name: "Back to all vacancies" }).count()).toBe(0);

  // The vacancy is closed while the career page is still deactivated, so the message must not
  // offer a link to the list.
  company.store.update(vacancy, id, { status: "close" });
  await visitor.reload();
  await heading(visitor, "no longer open").waitFor();
  // A locator is evaluated on each use. It finds nothing now, and finds the link after the page
  // has been activated again.
  const listLink = visitor.getByRole("link", { name: "See the open vacancies" });
  expect(await listLink.count()).toBe(0);
  await admin.getByRole("switch", { name: "Activate" }).click();
  await save();
  await visitor.reload();
  await listLink.click();
  await heading(visitor, "Current vacancies").waitFor();
});

journey("the career page reports a lost connection, and can be reloaded by keyboard", async ({ company }) => {
  // Opens another page first, so that the route is in place before the career page asks for its
  // vacancies.
  const page = await company.visit("/terms-of-use");
  await page.route("**/api/vacancies/**", (route) => route.abort());
  await page.goto("/x/career");
  const reload = page.getByRole("button", { name: "Reload" });
  await reload.waitFor();
  // Lets requests through again before the button is used, otherwise the reload would fail too.
  await page.unroute("**/api/vacancies/**");
  // A single Tab has to reach the "Reload" button, as Enter acts on whatever has the focus.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await heading(page, "Backend engineer").waitFor();
  // Once the list has replaced the error, the next Tab must land on a vacancy, which Enter then
  // opens.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await page.getByText("Key information").waitFor();
});
