/*
 * Works with kanban boards largely through the keyboard and checks that the address, dialogs and
 * columns stay in step. A board's address contains the id of its vacancy, which is looked up by
 * name, and its dialogs for adding candidates have addresses below it. The journeys can therefore
 * enter at any of these, reload, or go back in the browser history. Lost connections, delayed
 * responses, a colleague's changes and missing permissions are produced around the open page.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { extraJourney, journey, type Company } from "./support/journey.ts";
import { waitForTitle } from "./support/page.ts";

/**
 * The vacancy must exist; for an unknown name the first element is undefined and reading its id
 * throws.
 */
const vacancyIdOf = (company: Company, name: string) => company.store.find(vacancy, "name = ?", name)[0]!.id;
const column = (page: Page, name: string) => page.getByRole("region", { name, exact: true });

journey("a recruiter finds a board, opens a candidate there, and returns with the browser's Back button", async ({ company }) => {
  const page = await company.signIn("recruiter", "/kanban");
  const otherBoard = page.getByRole("link", { name: "Customer support specialist" });
  // The link has to be seen first. Otherwise the later wait for its removal could succeed before
  // the list has loaded, without the search having removed anything.
  await otherBoard.waitFor();
  await page.getByPlaceholder("Search vacancies").fill("product des");
  await otherBoard.waitFor({ state: "detached" });
  await page.getByRole("link", { name: "Product designer" }).press("Enter");
  await waitForTitle(page, "Product designer");
  // Only the path is kept, so a query string does not affect the comparison after the dialog is
  // closed.
  const board = new URL(page.url()).pathname;
  // The name comes from the first card on the board, so no particular candidate is required, but
  // there must be at least one.
  const candidateName = (await page.getByRole("article").getByRole("button").first().textContent())!;
  const dialog = page.getByRole("dialog", { name: candidateName });
  const open = () => page.getByRole("button", { name: candidateName, exact: true }).first().press("Enter");
  await open();
  await dialog.getByRole("heading", { name: "Main information" }).waitFor();
  await dialog.getByRole("button", { name: "Candidate history" }).press("Enter");
  await dialog.getByText("New application").first().waitFor();

  // The dialog with the candidate's history open must come back after a reload.
  await page.reload();
  await dialog.getByText("New application").first().waitFor();
  // A single step back must close the whole dialog, although the history was opened inside it and
  // the page was reloaded since.
  await page.goBack();
  await dialog.waitFor({ state: "detached" });
  await open();
  // Escape is the second way to close the dialog, and it must lead to the same path as before.
  await dialog.press("Escape");
  await dialog.waitFor({ state: "detached" });
  expect(new URL(page.url()).pathname).toBe(board);

  await page.getByRole("button", { name: "Open vacancies list panel" }).press("Enter");
  await page.getByRole("link", { name: "Data analyst" }).press("Enter");
  await waitForTitle(page, "Data analyst");
  await page.goBack();
  await waitForTitle(page, "Product designer");
  // The second step back reaches the list of boards only if closing the dialog with Escape left no
  // additional entry in the browser history.
  await page.goBack();
  await waitForTitle(page, "Kanban");
});

journey("existing and new candidates are added to a board, and input survives a lost connection", async ({ company }) => {
  const id = vacancyIdOf(company, "Technical writer");
  await company.api("recruiter").post("/candidates/common", { firstName: "Остап", lastName: "Літописець" });
  const page = await company.signIn("recruiter", `/kanban/${id}/add`);
  // The board starts empty, which is why the list of names further down can be compared in full.
  await page.getByText("No candidates").first().waitFor();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Candidate Select candidate" }).press("Enter");
  // A lower-case part of the last name is enough to find the candidate.
  await dialog.getByPlaceholder("Search").fill("літопис");
  await dialog.getByText("Остап Літописець").click();
  // The step is shown before the form is submitted, so this journey covers a vacancy that has
  // already loaded. The next journey covers the opposite order.
  await dialog.getByText("New application").waitFor();
  // Waits from now on, because the message disappears automatically.
  const savedMessage = page.getByText("is successfully updated").waitFor();
  await dialog.getByRole("button", { name: "Submit" }).press("Enter");
  await column(page, "New application").getByText("Остап Літописець").waitFor();
  // After the save the address loses its "add" part and is that of the board again.
  await page.waitForURL(`**/kanban/${id}`);
  await savedMessage;

  await page.getByRole("link", { name: "Add new candidate" }).press("Enter");
  await dialog.getByLabel("First name").fill("Марко");
  await dialog.getByLabel("Last name").fill("Перо");
  await dialog.getByText("New application").waitFor();
  const form = dialog.locator("form");
  // The difference is the width by which the content overflows its container. For example, 480
  // minus 480 gives 0, which means that nothing scrolls sideways.
  expect(await form.evaluate(({ parentElement: content }) => content!.scrollWidth - content!.clientWidth)).toBe(0);
  // The whole browser context goes offline, so the first attempt fails. The names are not typed
  // again before the second attempt, so it succeeds only if the form has kept them.
  await page.context().setOffline(true);
  await dialog.getByRole("button", { name: "Create" }).press("Enter");
  await page.getByText("There is no connection.").waitFor();
  await page.context().setOffline(false);
  await dialog.getByRole("button", { name: "Create" }).press("Enter");
  await dialog.waitFor({ state: "detached" });
  await page.reload();
  // The other buttons of a card have no text.
  const names = column(page, "New application").getByRole("article").getByRole("button").filter({ hasText: /./ });
  // Reading all texts does not wait for elements, so the second card has to be there first.
  await names.nth(1).waitFor();
  // The candidate created last is expected at the top of the column.
  expect(await names.allInnerTexts()).toEqual(["Марко Перо", "Остап Літописець"]);
  // One record shows that the failed attempt and the repeated one did not both create a candidate.
  expect(company.store.find(candidate, "lastName = 'Перо'")).toHaveLength(1);

  await names.first().press("Enter");
  await dialog.getByRole("button", { name: "Open menu" }).first().press("Enter");
  await page.getByRole("menuitem", { name: "Delete" }).press("Enter");
  await dialog.getByRole("button", { name: "Delete" }).press("Enter");
  // The texts are read repeatedly, because the card can remain visible for a moment after the
  // click on Delete.
  await expect.poll(() => names.allInnerTexts()).toEqual(["Остап Літописець"]);
});

journey("a new candidate that is saved before the vacancy has loaded enters its first step", async ({ company }) => {
  const id = vacancyIdOf(company, "Technical writer");
  const page = await company.signIn("recruiter");
  // This promise is a gate: the request for the vacancy waits behind it until the test calls its
  // resolve function.
  const { promise: isSubmitted, resolve: submitted } = Promise.withResolvers<void>();
  // The route is in place before the page is opened, so the first request for the vacancy is
  // already held back.
  await page.route(`**/api/vacancies/common/${id}*`, async (route) => {
    await isSubmitted;
    await route.continue();
  });
  await page.goto(`/kanban/${id}/new`);
  const dialog = page.getByRole("dialog");
  await dialog.getByLabel("First name").fill("Ада");
  await dialog.getByLabel("Last name").fill("Швидка");
  await dialog.getByRole("button", { name: "Create" }).click();
  // The gate opens only after the click on Create, which fixes the order: first the submission,
  // then the vacancy. The form has to cope without knowing the steps when it is submitted.
  submitted();
  await dialog.waitFor({ state: "detached" });
  await column(page, "New application").getByText("Ада Швидка").waitFor();
});

extraJourney("a board shows that its vacancy was closed or deleted, also after a reload", async ({ company }) => {
  const id = vacancyIdOf(company, "Mobile engineer");
  const page = await company.signIn("recruiter", `/kanban/${id}`);
  // The column proves that the board has loaded before the colleague changes anything. The next
  // two states must then appear in the open page without a reload.
  await column(page, "New application").waitFor();
  const colleague = company.api("admin");
  await colleague.patch(`/vacancies/common/${id}`, { status: "close" });
  await page.getByRole("heading", { name: "Mobile engineer Closed" }).waitFor();
  await colleague.delete(`/vacancies/common/${id}`);
  await page.getByText("This vacancy has been deleted").waitFor();
  // The reload checks that the message also appears when the vacancy is already gone as the page
  // loads.
  await page.reload();
  await page.getByText("This vacancy has been deleted").waitFor();
  await page.getByRole("link", { name: "Back to kanban" }).last().click();
  await waitForTitle(page, "Kanban");
});

journey("a board hides the commands for which the user lacks permission", async ({ company }) => {
  const { store } = company;
  const colleague = company.api("employee");
  // The earlier role is remembered so that the last line can give it back to the user.
  const previousRoleId = store.get(user, colleague.id)!.roleId;
  // None of these permissions mentions writing or the history of candidates, which matches the
  // links and buttons expected to be absent below.
  const permissions = ["candidates.information.main.read", "vacancies.module.read", "steps.module.read", "kanban.module"];
  store.update(user, colleague.id, { roleId: store.insert(role, { name: "Looks at boards", permissions }) });
  const board = `/kanban/${vacancyIdOf(company, "Product designer")}`;
  // The address of the form for a new candidate is opened directly, so hiding the link is not
  // enough: the form must not open either.
  const page = await company.signIn("employee", `${board}/new`);
  // Counting does not wait, and 0 would also be found on a page that is still empty. A card and a
  // permitted link are therefore awaited first.
  await page.getByRole("article").first().waitFor();
  await page.getByRole("link", { name: "Go to vacancy" }).waitFor();
  for (const name of ["Add exists candidate", "Add new candidate"]) expect(await page.getByRole("link", { name }).count()).toBe(0);
  expect(await page.getByRole("dialog").count()).toBe(0);
  await page.getByRole("article").first().getByRole("button").first().press("Enter");
  // The heading is awaited for the same reason: the buttons are counted only once the dialog has
  // content.
  await page.getByRole("dialog").getByRole("heading", { name: "Main information" }).waitFor();
  for (const name of ["Candidate history", "Open menu"])
    expect(await page.getByRole("dialog").getByRole("button", { name }).count()).toBe(0);
  store.update(user, colleague.id, { roleId: previousRoleId });
});
