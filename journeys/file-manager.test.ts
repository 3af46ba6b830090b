/*
 * These journeys upload, move, restore, browse and search files as a user does, with mouse,
 * keyboard and dropped data. Interrupted connections are imitated by intercepted requests or by
 * switching the browser offline. A second signed-in user shows which changes reach other open
 * pages, and which files stay hidden. `tile` is the common way to find a file or folder, by its
 * exact name without the extension.
 */
import { copyFile } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { file, fileDirectory } from "#common/records/file.ts";
import { user } from "#common/records/user.ts";
import { extraJourney, journey, mainJourney } from "./support/journey.ts";

/**
 * The name also serves as content, which keeps the files tiny and makes them differ from each
 * other.
 */
const upload = (name: string, mimeType = "application/pdf") => ({ name, mimeType, buffer: Buffer.from(name) });
const tile = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
/**
 * Finds the list item through its tile and clicks the first button in it, which must be the one
 * for the menu.
 */
const openMenu = (page: Page, name: string) =>
  page
    .getByRole("listitem")
    .filter({ has: tile(page, name) })
    .getByRole("button")
    .first()
    .click();
const selectCommand = (page: Page, name: string) => page.getByRole("menuitem", { name }).click();
const pathOf = (page: Page) => new URL(page.url()).pathname;

extraJourney("files are uploaded to the current folder, moved to the trash and restored", async ({ company }) => {
  const { store } = company;
  const stored = (name: string) => store.find(file, "name = ?", name)[0];
  const page = await company.signIn("admin", "/files/home");

  const colleague = await company.signIn("owner", "/files/home");
  await page.getByRole("button", { name: "Add folder" }).click();
  await page.getByLabel("Name").fill("Contracts 2027");
  const directories = /\/api\/files\/directories(\?.*)?$/;
  // Only creating a folder fails. Other requests to this address pass, so the list keeps working.
  await page.route(directories, (route) => (route.request().method() === "POST" ? route.abort() : route.continue()));
  await page.getByRole("button", { name: "Submit" }).click();
  // The dialog keeps the typed name after an error.
  await page.getByRole("alert").waitFor();
  await page.unroute(directories);
  // Submits again without typing, so the folder can get its name only from what the dialog has
  // kept.
  await page.getByRole("button", { name: "Submit" }).click();
  await tile(colleague, "Contracts 2027").waitFor();
  await page.getByText("Contracts 2027", { exact: true }).dblclick();
  await page.getByText("No data").waitFor();
  const folder = store.find(fileDirectory, "name = 'Contracts 2027'")[0]!;
  expect(pathOf(page)).toBe(`/files/folders/${folder.id}`);

  // The uploads wait while the user opens other pages. One fails, and a proxy rejects another.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // The name of the file is part of the request's body, which tells the uploads apart. One is
  // aborted, one gets status 413, and the others are held until `release` is called.
  await page.route("**/api/files/?*", async (route) => {
    if (route.request().postDataBuffer()?.includes("lost.pdf")) return route.abort();
    if (route.request().postDataBuffer()?.includes("large.pdf")) return route.fulfill({ status: 413, body: "<h1>Too large</h1>" });
    await released;
    return route.continue();
  });
  await page
    .getByLabel("Add file")
    .last()
    .setInputFiles([upload("One.pdf"), upload("lost.pdf"), upload("large.pdf"), upload("<b>Two.txt", "text/plain")]);
  await page.getByText("lost.pdf").waitFor();
  await page.getByRole("link", { name: "Knowledge", exact: true }).click();
  await page.waitForURL("**/knowledge");
  await page.goBack();
  await page.getByText("lost.pdf").waitFor();
  // Moves to another section while uploads are still held. They must end up in the folder where
  // they were started, not in the one now open.
  await page.getByRole("link", { name: "Personal" }).click();
  await page.waitForURL("**/files/personal");
  // `dispatchEvent` returns false if a listener cancels the event. The negation therefore gives
  // true when the page would ask the user before closing.
  const asksBeforeClosing = () => page.evaluate(() => !dispatchEvent(new Event("beforeunload", { cancelable: true })));
  expect(await asksBeforeClosing()).toBe(true);
  release();
  await page.getByRole("alert").getByText("lost.pdf").waitFor();
  await page.getByRole("alert").getByText("The file is too large for the server").waitFor();
  // The name contains markup on purpose: it has to be stored and displayed as plain text. The
  // directory is the one that was open when the file was selected.
  await expect.poll(() => stored("<b>Two")).toMatchObject({ directoryId: folder.id, location: "home" });
  await expect.poll(asksBeforeClosing).toBe(false);
  // Checked after the uploads have ended, when a file added to the wrong section would already be
  // visible.
  expect(await tile(page, "One").count()).toBe(0);
  await page.goBack();
  await tile(page, "<b>Two").waitFor();

  // A colleague immediately sees a file that is dropped into the folder.
  await tile(colleague, "Contracts 2027").press("Enter");
  await tile(colleague, "One").waitFor();
  // A `DataTransfer` exists only in the browser, so it is created there and passed to the events
  // as a handle.
  const dropped = await page.evaluateHandle(() => {
    const data = new DataTransfer();
    data.items.add(new File(["x"], "Dropped.pdf", { type: "application/pdf" }));
    return data;
  });
  // The area with "Drop files here" appears only after something is dragged in, so this event has
  // to precede the drop.
  await tile(page, "One").dispatchEvent("dragenter", { dataTransfer: dropped });
  await page.getByText("Drop files here").dispatchEvent("drop", { dataTransfer: dropped });
  await tile(page, "Dropped").waitFor();
  await tile(colleague, "Dropped").waitFor();

  // Files selected offline are uploaded when the connection returns.
  await page.context().setOffline(true);
  await page
    .getByLabel("Add file")
    .last()
    .setInputFiles([upload("Patient.pdf")]);
  await page.getByText("Patient.pdf").waitFor();
  await page.context().setOffline(false);
  // Nothing is clicked after reconnecting, so the upload has to resume by itself.
  await tile(page, "Patient").waitFor();

  await openMenu(page, "One");
  await selectCommand(page, "Move to trash");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await tile(page, "One").waitFor({ state: "detached" });
  await tile(colleague, "One").waitFor({ state: "detached" });
  await page.getByRole("link", { name: "Trash" }).click();
  await openMenu(page, "One");
  await selectCommand(page, "Restore");
  await tile(page, "One").waitFor({ state: "detached" });
  // Going back from the trash leads to the folder, where the file must be again, both at once and
  // after a reload.
  await page.goBack();
  await tile(page, "One").waitFor();
  await page.reload();
  await tile(page, "One").waitFor();
  await page.getByLabel("Path").getByText("Contracts 2027").waitFor();
});

journey("the folder of avatars is read-only, and the menu's button uploads to the open section", async ({ company }) => {
  const page = await company.signIn("admin", "/files/folders/avatar");
  await page.getByLabel("Path").getByText("Avatars").waitFor();
  // Waits until the list is loaded. Before that, the absence of the buttons would prove nothing.
  await page.getByRole("button", { name: "Load more..." }).waitFor();
  expect(await page.getByRole("button", { name: /^Add/ }).count()).toBe(0);
  await page.getByRole("link", { name: "Personal" }).click();
  await tile(page, "Meetings").waitFor();
  // Waiting for the file chooser begins before the click, because the event could otherwise pass
  // unnoticed.
  const [chooser] = await Promise.all([page.waitForEvent("filechooser"), page.locator("a[href='/files/new']").click()]);
  await chooser.setFiles([upload("Mine.pdf")]);
  await tile(page, "Mine").waitFor();
  // A null directory means that the file lies directly in the section and not in a folder.
  expect(company.store.find(file, "name = 'Mine'")).toMatchObject([{ location: "personal", directoryId: null }]);
});

journey("a dropped folder is reported as unreadable, and files dropped with it are uploaded", async ({ company }) => {
  const page = await company.signIn("admin", "/files/personal");
  await tile(page, "Meetings").waitFor();
  // Only the browser itself can drop a folder.
  const protocol = await page.context().newCDPSession(page);
  // Drops the directory of this test along with a file from it, so one unreadable and one readable
  // entry arrive together.
  const data = { items: [], files: [import.meta.dirname, join(import.meta.dirname, "README.md")], dragOperationsMask: 1 };
  // The browser expects a whole drag: entering, moving over and dropping, all at the same point of
  // the page.
  for (const type of ["dragEnter", "dragOver", "drop"] as const)
    await protocol.send("Input.dispatchDragEvent", { type, x: 800, y: 400, data });
  await page.getByRole("alert").getByText("The file cannot be read").waitFor();
  await tile(page, "README").waitFor();
});

journey("arrow keys browse images, and the URL contains the current one", async ({ company }) => {
  const { store, tenant } = company;
  const { fileStorage } = company.service;
  const admin = store.find(user, "email = 'admin@vorkan.test'")[0]!;
  const [source] = store.find(file, "name = 'Office Kyiv'");
  // Drops the id, name and timestamps, so that each copy gets its own. The remaining metadata
  // still fits, as the content is copied too.
  const { id: _id, name: _name, createdAt: _createdAt, updatedAt: _updatedAt, ...metadata } = source!;
  const directoryId = store.insert(fileDirectory, { name: "Many", location: "personal", createdById: admin.id });
  // Creates 60 pictures, from 10 to 69. With two digits throughout, sorting by name equals sorting
  // by number.
  for (let number = 10; number < 70; number += 1) {
    const id = store.insert(file, { ...metadata, name: `Picture ${number}`, directoryId, location: "personal", createdById: admin.id });
    // The content is stored under the id of the record, so a copied record needs a copied file as
    // well.
    await copyFile(fileStorage.pathOf(tenant, source!.id), fileStorage.pathOf(tenant, id));
  }
  const page = await company.signIn("admin", "/files/personal");
  const requestedPages: string[] = [];
  page.on("request", (request) => {
    // Notes which pages of the list are requested. A request without the parameter counts as the
    // first page.
    if (/\/api\/files\?/.test(request.url())) requestedPages.push(new URL(request.url()).searchParams.get("page") ?? "1");
  });
  await page.getByRole("button", { name: "Sort field" }).click();
  await page.getByRole("menuitem", { name: "Name" }).click();
  await tile(page, "Many").dblclick();
  await tile(page, "Picture 10").dblclick();
  const waitForCaption = (name: string) => page.getByText(`Name: ${name}`, { exact: true }).waitFor();
  await waitForCaption("Picture 10");

  // From the first image, the left arrow key opens the last one, without loading the pages between.
  await page.keyboard.press("ArrowLeft");
  await waitForCaption("Picture 69");
  // Page 2 would lie between the first and the last picture. The jump must not request it.
  expect(requestedPages).not.toContain("2");
  const last = store.find(file, "name = 'Picture 69'")[0]!;
  const path = `/files/folders/${directoryId}/${last.id}`;
  await page.waitForURL(`**${path}`);
  // After the reload, the URL alone determines the picture. Browsing must go on from there, so the
  // left arrow key leads from 69 to 68.
  await page.reload();
  await waitForCaption("Picture 69");
  await page.keyboard.press("ArrowLeft");
  await waitForCaption("Picture 68");
  await page.keyboard.press("Escape");
  await page.waitForURL(`**/files/folders/${directoryId}/`);
  await page.getByRole("link", { name: "Trash" }).click();
  await openMenu(page, "Blurred");
  await selectCommand(page, "View");
  await waitForCaption("Blurred");

  // Not even the owner learns that another user's personal file exists.
  const otherUser = await company.signIn("owner", path);
  await otherUser.getByText("Page not found").waitFor();
});

mainJourney("files can be searched and folders opened by keyboard", async ({ company }) => {
  const page = await company.signIn("admin", "/files/personal");
  // Reads the label of the focused element, or its text if it has none. Polling is needed because
  // the focus moves only after the new folder is rendered.
  const expectFocus = (name: string) =>
    expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel ?? document.activeElement?.textContent)).toBe(name);
  const add = async (name: string) => {
    await page.getByRole("button", { name: "Add folder" }).click();
    // Keys go to whatever has the focus, so typing must wait until the dialog has focused its
    // input.
    await page.getByLabel("Name").and(page.locator(":focus")).waitFor();
    await page.keyboard.type(name);
    await page.getByRole("button", { name: "Submit" }).click();
    await tile(page, name).waitFor();
  };
  await add("Outer");
  await tile(page, "Outer").press("Enter");
  // In an empty folder, the link to its parent receives the focus.
  await expectFocus("Personal");
  await add("Inner");
  await page.getByRole("link", { name: "Personal" }).last().press("Enter");
  // On the way up, the focus returns to the folder that was just left. On the way down, it goes to
  // the first entry, or to the parent's link in an empty folder.
  await expectFocus("Outer");
  await page.keyboard.press("Enter");
  await expectFocus("Inner");
  await page.keyboard.press("Enter");
  await expectFocus("Outer");
  // The browser's back button must restore the focus in the same way as the links do.
  await page.goBack();
  await expectFocus("Inner");
  await page.goBack();
  await expectFocus("Outer");
  await page.getByRole("button", { name: "Open menu Outer", exact: true }).waitFor();

  // Typing into the search field does not render the list again.
  await page.getByRole("button", { name: "Search files" }).click();
  await page.getByRole("textbox", { name: "Search files" }).focus();
  // Input and counting happen in a single call inside the page, so the later change of the list,
  // when the search takes effect, is not included.
  const mutationCount = await page.evaluate(async () => {
    const tiles = document.querySelector("[id^=tile-]")!.closest("ul")!;
    const observer = new MutationObserver(() => {});
    observer.observe(tiles.parentElement!, { childList: true, subtree: true, attributes: true });
    document.execCommand("insertText", false, "meetin");
    await Promise.resolve();
    return observer.takeRecords().length;
  });
  expect(mutationCount).toBe(0);
  // "Outer" does not contain the typed text, so its disappearance shows that the search did take
  // effect afterwards.
  await tile(page, "Outer").waitFor({ state: "detached" });
});
