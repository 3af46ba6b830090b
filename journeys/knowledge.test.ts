/*
 * Plays whole stories in the knowledge base, often with two people at once. `company.signIn` opens
 * a page for a role, while `company.api` changes records without the interface and `company.store`
 * looks them up. Several stories check what an open page learns from a change made elsewhere; this
 * arrives through an event stream, which must be open before the change is made. Articles created
 * by one story can remain for the next, so checks have to tolerate them. Keys go to whatever has
 * the focus, which is why `focusStart` precedes typing into the text.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { knowledgeArticle } from "#common/records/knowledge.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";
import { waitUntilDraggable } from "./support/waitUntilDraggable.ts";
import { clickButton } from "./support/page.ts";

const waitForHeading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true }).waitFor();
/**
 * An article may be linked more than once in the lists, and Playwright rejects an action that
 * matches several elements, so the first one is taken.
 */
const treeLink = (page: Page, name: string) => page.getByRole("listitem").getByRole("link", { name, exact: true }).first();
const text = (page: Page) => page.getByRole("textbox", { name: "Text" });
/**
 * The article must exist, because an unknown name makes this throw. Of several articles with the
 * same name, the first one found is used.
 */
const idOf = ({ store }: Company, name: string) => store.find(knowledgeArticle, "name = ?", name)[0]!.id;
/**
 * Must be an image that browsers can decode, because the first test checks its width after the
 * upload.
 */
const picture = Buffer.from("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==", "base64");

/** Moves the cursor to the start by keyboard. After a click, a busy editor may move it only after the next key press. */
async function focusStart(page: Page) {
  await text(page).focus();
  await page.keyboard.press("Control+Home");
}

async function selectCommand(page: Page, name: string) {
  await page.getByRole("article").waitFor();
  // The page can have several menus with this name. The last one belongs to the article, but only
  // once the article is rendered, hence the wait above.
  await page.getByRole("button", { name: "Open menu" }).last().click();
  await page.getByRole("menuitem", { name }).click();
}

journey(
  "an article with an image is created, found by its text, shared, and edited by two authors at the same time",
  async ({ company }) => {
    const reader = await company.signIn("employee", "/knowledge");
    const page = await company.signIn("admin", "/knowledge");
    // Delays the editor's code, to check that the editor does not take the focus from another field when it has loaded.
    const { promise: released, resolve: release } = Promise.withResolvers<void>();
    // The route affects only later requests, so the page has to be reloaded to ask for the
    // editor's code again. That request then hangs until `release` is called.
    await page.context().route(/WritingSurface/, (route) => released.then(() => route.continue()));
    await page.reload();
    await page.getByRole("link", { name: "Add article" }).click();
    await waitForHeading(page, "Add article");
    await page.getByLabel("Name").pressSequentially("Park");
    release();
    await text(page).waitFor();
    // Types into whatever has the focus now. If the loaded editor had taken it, Name would still
    // be "Park".
    await page.keyboard.type("ing");
    expect(await page.getByLabel("Name").inputValue()).toBe("Parking");
    await page.getByText("Select article").click();
    await page.getByRole("dialog").getByRole("button", { name: "Offices", exact: true }).click();
    await focusStart(page);
    await page.keyboard.type("Cars stand behind the bakery.\n/image");
    await page.getByRole("option", { name: "Image" }).click();
    const file = { name: "yard.png", mimeType: "image/png", buffer: picture };
    await page.getByRole("group", { name: "Image" }).locator("input").setInputFiles(file);
    await clickButton(page, "Create");
    await waitForHeading(page, "Parking");
    await treeLink(page, "Parking").waitFor();
    const waitForText = (content: string) => page.getByRole("article").getByText(content).waitFor();
    await waitForText("Cars stand behind the bakery.");

    await clickButton(reader, "Search is carried out only by article names");
    // The name "Parking" contains neither word, and the text has them in the other order: "stand
    // behind the bakery".
    await reader.getByRole("search").getByRole("textbox").fill("bakery stand");
    await reader.getByRole("link", { name: "Parking" }).click();
    await waitForHeading(reader, "Parking");
    const articleImage = reader.locator("article img");
    // `naturalWidth` stays 0 until the image has loaded, and also if loading fails.
    await expect.poll(() => articleImage.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
    expect(await reader.getByRole("link", { name: "Edit" }).count()).toBe(0);

    await selectCommand(page, "Access");
    const dialog = page.getByRole("dialog", { name: "Access to the document" });
    await dialog.getByRole("button", { name: "Employees" }).click();
    await dialog.getByText("Select employees").click();
    await page.getByRole("option", { name: "Marko Lysenko" }).click();
    await clickButton(page, "Select");
    await dialog.getByRole("button", { name: "Submit" }).click();
    await dialog.waitFor({ state: "detached" });

    // The reader's open page now offers to edit the article.
    await reader.getByRole("link", { name: "Edit" }).click();
    // Both authors start from the same saved text and change the start of its first block. The
    // admin saves first, so the reader's unsaved version conflicts with it. It must stay in the
    // editor until the reader chooses.
    await focusStart(reader);
    await reader.keyboard.type("Mine: ");
    await page.getByRole("link", { name: "Edit" }).click();
    await focusStart(page);
    await page.keyboard.type("Theirs: ");
    await clickButton(page, "Save");
    await reader.getByRole("group", { name: "“Text” was changed by somebody else too" }).waitFor();
    await reader.getByText("Mine: Cars stand").waitFor();
    await waitForText("Theirs: Cars stand");

    // Changes to different blocks are merged.
    await clickButton(reader, "Theirs");
    await reader.getByText("Theirs: Cars stand").waitFor();
    await focusStart(reader);
    await reader.keyboard.press("Control+End");
    await reader.keyboard.type("\nBicycles stand inside.");
    await page.getByRole("link", { name: "Edit" }).click();
    await text(page).getByText("Theirs:").waitFor();
    await focusStart(page);
    await page.keyboard.type("All of ");
    await clickButton(page, "Save");
    await waitForText("All of Theirs: Cars stand");
    // By now the saved first block has changed again, while the reader has only added a block at
    // the end. The article must contain both changes after this.
    await clickButton(reader, "Save");
    await waitForHeading(reader, "Parking");
    await reader.getByRole("article").getByText("All of Theirs: Cars stand").waitFor();
    await reader.getByRole("article").getByText("Bicycles stand inside.").waitFor();
  },
);

journey("articles can be reordered, and their order survives a reload", async ({ company }) => {
  const page = await company.signIn("admin", `/knowledge/${idOf(company, "Lviv")}`);
  await waitForHeading(page, "Lviv");
  const offices = async () => {
    const names = await page.getByRole("listitem").getByRole("link").allTextContents();
    // A name can occur repeatedly, and the set keeps its first position. The filter drops other
    // articles: "Offices", "Kyiv", "Lviv", "Kyiv" become "Kyiv", "Lviv".
    return [...new Set(names)].filter((name) => ["Kyiv", "Lviv", "Guests"].includes(name));
  };
  await expect.poll(offices).toEqual(["Kyiv", "Lviv", "Guests"]);
  await clickButton(page, "Toggle sorting");
  // A dragged article hides the articles below it and shows their number: 4, or 5 with the one from the first test.
  const dragHandle = page.getByRole("button", { name: "Drag Offices" });
  await waitUntilDraggable(dragHandle);
  await dragHandle.focus();
  await page.keyboard.press("Space");
  await page
    .getByRole("listitem")
    .getByText(/^[45]$/)
    .waitFor();
  await expect.poll(offices).toEqual([]);
  await page.keyboard.press("Escape");
  await expect.poll(offices).toEqual(["Kyiv", "Lviv", "Guests"]);
  await expect.poll(() => dragHandle.evaluate((handle) => handle === document.activeElement)).toBe(true);
  await page.getByRole("button", { name: "Drag Guests" }).focus();
  await page.keyboard.press("Space");
  // While an article is dragged, its copy is a second item of the list.
  await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Guests" }).count()).toBe(2);
  // Guests is the last of the three, so one step up puts it before Lviv. The list shows the new
  // order during the drag already; Space then drops the article and saves it.
  await page.keyboard.press("ArrowUp");
  await expect.poll(offices).toEqual(["Kyiv", "Guests", "Lviv"]);
  await page.keyboard.press("Space");
  // The message confirms the saving, which an earlier reload could interrupt.
  await page.getByText("The article 'Guests' is successfully updated").waitFor();
  await page.reload();
  await expect.poll(offices).toEqual(["Kyiv", "Guests", "Lviv"]);

  // The dialog says how many articles below "Offices" are also deleted.
  await treeLink(page, "Offices").click();
  await waitForHeading(page, "Offices");
  await selectCommand(page, "Delete");
  if (!company.isPlain) await page.getByText(/This also deletes: \d articles/).waitFor();
  await clickButton(page, "Cancel");
  // One step back must lead from Offices to Lviv, so the cancelled dialog may not leave an entry
  // in the history.
  await page.goBack();
  await waitForHeading(page, "Lviv");
});

journey("a reader can neither open nor edit articles without access, and leaves an article that is deleted", async ({ company }) => {
  const reader = await company.signIn("employee", "/knowledge");
  await treeLink(reader, "Engineering handbook").waitFor();
  // `count` does not wait, so only the wait for another article of the tree makes this zero
  // meaningful.
  expect(await reader.getByText("People and pay").count()).toBe(0);
  await reader.goto(`/knowledge/${idOf(company, "Levels and pay")}`);
  await reader.getByText("Page not found").waitFor();
  await reader.goto(`/knowledge/${idOf(company, "Code review")}/edit`);
  await reader.getByText("Access Denied").waitFor();

  // After its deletion, the page of an article shows the list of contents.
  const guests = idOf(company, "Guests");
  // Waiting for the event stream must begin before the navigation, or its response could be
  // missed. The deletion below happens through the API, so the reader's page learns of it only if
  // the stream is open.
  await Promise.all([reader.waitForResponse(/\/api\/sse/), reader.goto(`/knowledge/${guests}`)]);
  await waitForHeading(reader, "Guests");
  await company.api("admin").delete(`/knowledge/common/${guests}`);
  await waitForHeading(reader, "Content");
});

journey("an article that is being edited keeps its text if the editor loses access", async ({ company }) => {
  const owner = company.api("owner");
  const id = (await owner.post("/knowledge/common", { name: "Bicycle repair" })).body.result;
  const employeeId = company.user("employee").id;
  await owner.patch(`/knowledge/common/${id}`, { access: { add: [{ entityType: "user", id: employeeId, accessType: "edit" }] } });
  const page = await company.signIn("employee", `/knowledge/${id}/edit`);
  await focusStart(page);
  await page.keyboard.type("Turn it over.");
  await company.waitForEventStream("employee");
  // The page reacts to the lost access by requesting the article again. Waiting starts before the
  // change, since the response could otherwise arrive unnoticed. Save is clicked only afterwards,
  // so the typed text must survive both the reload and the refusal.
  const reloaded = page.waitForResponse(new RegExp(`/knowledge/common/${id}`));
  await owner.patch(`/knowledge/common/${id}`, { access: { remove: [employeeId] } });
  await reloaded;
  await clickButton(page, "Save");
  await page.getByText("You do not have the right to do this").waitFor();
  await text(page).getByText("Turn it over.").waitFor();
});

journey("a private article is never visible to others", async ({ company }) => {
  const page = await company.signIn("admin", "/knowledge/new");
  await page.getByLabel("Name").fill("Severance");
  await page.getByLabel("Public").uncheck();
  await clickButton(page, "Create");
  await waitForHeading(page, "Severance");
  const reader = await company.signIn("employee", "/knowledge");
  await treeLink(reader, "Engineering handbook").waitFor();
  expect(await reader.getByRole("link", { name: "Severance" }).count()).toBe(0);
  // Absence from the tree is not enough: the article's address must not open it either.
  await reader.goto(`/knowledge/${idOf(company, "Severance")}`);
  await reader.getByText("Page not found").waitFor();
});

mainJourney("employees who could only read an article do not appear as its editors once it is public", async ({ company }) => {
  const admin = company.api("admin");
  const { body } = await admin.post("/knowledge/common", { name: "Pensions", isPublic: false });
  const access = { add: [{ entityType: "user", id: company.user("employee").id, accessType: "view" }] };
  await admin.patch(`/knowledge/common/${body.result}`, { access });
  // Changes only the visibility, while the earlier right to view stays with the article. The
  // dialog must therefore show "Can view" for this employee, not the right to edit.
  await admin.patch(`/knowledge/common/${body.result}`, { isPublic: true });

  const page = await company.signIn("admin", `/knowledge/${body.result}`);
  await selectCommand(page, "Access");
  const select = page.getByRole("combobox", { name: "Access Marko Lysenko" });
  await select.getByText("Can view").waitFor();
  await select.click();
  await page.getByRole("option", { name: "Can edit" }).click();
  await clickButton(page, "Submit");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  // Asks the service as the employee, because the admin's dialog only shows what was chosen, not
  // what the employee has received.
  const article = await company.api("employee").get(`/knowledge/common/${body.result}`);
  expect(article.body.data.knowledgeArticle[body.result].access).toBe("edit");
});

journey("an embedded post is displayed in an article, while the page blocks foreign scripts", async ({ company }) => {
  const provider = { type: "twitter", id: "12345", url: "https://x.com/vorkan/status/12345" };
  const block = {
    id: "post",
    type: "Embed",
    value: [{ id: "1", type: "embed", children: [{ text: "" }], props: { provider } }],
    meta: { order: 0 },
  };
  // The text of an article is a JSON string: an object of blocks, in which each key equals the
  // block's `id`, here `post`.
  const { body } = await company.api("admin").post("/knowledge/common", { name: "Posts", text: JSON.stringify({ post: block }) });
  const page = await company.signIn("admin");
  // Replaces the provider's script, so the test does not depend on a foreign server. `ready` runs
  // its callback at once, and `createTweet` writes "Post 12345" into the box it is given.
  const widgetScript =
    "twttr = { ready: (run) => run(), widgets: { createTweet: async (id, box) => void (box.textContent = `Post ${id}`) } }";
  await page
    .context()
    .route("https://platform.twitter.com/widgets.js", (route) => route.fulfill({ contentType: "text/javascript", body: widgetScript }));
  await page.goto(`/knowledge/${body.result}`);
  // The post is in a frame within a frame, so the provider's script does not run in the article's
  // own document.
  await page.frameLocator("[title=Post]").frameLocator("iframe").getByText("Post 12345").waitFor();

  // An inline script runs as soon as it is appended, so the title would change at once if the page
  // allowed it.
  await page.evaluate(() =>
    document.body.append(Object.assign(document.createElement("script"), { textContent: "document.title = 'taken'" })),
  );
  // Removes the expected error, which would otherwise fail the test.
  const { consoleErrors } = company;
  // `splice(0)` empties the shared array and returns what it held, so the expected error is both
  // checked and removed. Polling repeats this until the browser has reported the error.
  await expect.poll(() => consoleErrors.splice(0).join()).toContain("Content Security Policy");
  expect(await page.title()).not.toBe("taken");
});

journey("the draft of a new article names its parent after a reload, and deleting it also clears the text", async ({ company }) => {
  const page = await company.signIn("admin", "/knowledge");
  await page.getByRole("link", { name: "Add article" }).click();
  await page.getByRole("textbox", { name: "Name" }).fill("Bicycles");
  await focusStart(page);
  await page.keyboard.type("They stand in the yard.");
  await page.getByText("Select article").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox").fill("Your first week");
  await dialog.getByRole("button", { name: "Your first week" }).click();
  await clickButton(page, "Save draft");
  await page
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  await page.getByRole("link", { name: "Bicycles" }).click();
  // The reload drops what the page held in memory, so the text and the name of the parent must
  // come from what was saved.
  await page.reload();
  await text(page).getByText("They stand in the yard.").waitFor();
  await page.getByText("Your first week").waitFor();
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).click();
  await expect.poll(() => page.getByRole("textbox", { name: "Name" }).inputValue()).toBe("");
  await expect.poll(() => text(page).textContent()).toBe("");
  // The editor still works.
  await focusStart(page);
  await page.keyboard.type("Nothing");
  // A text that is too long is reported while it is being written.
  await page.keyboard.press("Control+a");
  // The text is saved as JSON, so 65,000 letters together with their block structure exceed the
  // limit of 65,000. A single insertion can also be undone in a single step, which brings back
  // "Nothing".
  await page.keyboard.insertText("a".repeat(65_000));
  const error = page.getByText("Text must not be more than 65000 characters");
  await error.waitFor();
  await page.keyboard.press("Control+z");
  await error.waitFor({ state: "detached" });
  await page.getByRole("textbox", { name: "Name" }).fill("Scooters");
  await clickButton(page, "Create");
  await page.getByRole("article").getByText("Nothing", { exact: true }).waitFor();
});
