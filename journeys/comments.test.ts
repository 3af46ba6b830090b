/*
 * Drives the comment sidebar of a candidate's page in a browser and checks the outcome on screen
 * and, in places, in the company's store. A test inserts its candidate straight into the store,
 * signs in on that candidate's page, opens the thread, and then acts through roles, placeholders
 * and visible text. The helpers return locators, which search the page again at each use, so one
 * constant can follow a list that shrinks or renders anew. Two pages open side by side show
 * whether one user's change reaches the other without a reload.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { comment } from "#common/records/comment.ts";
import { file } from "#common/records/file.ts";
import { journey, mainJourney } from "./support/journey.ts";

const sidebarOf = (page: Page) => page.getByRole("complementary", { name: "Comments" });
/** The button that opens the comments, when it shows this number. */
const commentsButton = (page: Page, count: number) => page.getByRole("button", { name: "Comments" }).filter({ hasText: `${count}` });
/**
 * The filter ignores case and matches any part of the article's text, file names included. "No 40"
 * would also find "No 400", so the long thread is searched with the closing full stop, as in "No
 * 400.".
 */
const commentWith = (page: Page, text: string) => sidebarOf(page).getByRole("article").filter({ hasText: text });

/**
 * Returns only when the message field is present and the focus is inside the sidebar. Callers rely
 * on this, because a key pressed earlier, such as Escape, would go to another element.
 */
async function openThread(page: Page) {
  await page.getByRole("button", { name: "Comments" }).press("Enter");
  await sidebarOf(page).getByPlaceholder("Enter message").waitFor();
  // The sidebar receives the focus.
  await expect.poll(() => sidebarOf(page).evaluate((bar) => bar.contains(document.activeElement))).toBe(true);
}
/**
 * Files in a comment have "Open menu" buttons too, so first() takes the one that comes first in
 * the article. The menu items are looked up on the whole page, not within the comment.
 */
async function selectCommand(page: Page, text: string, command: string) {
  await commentWith(page, text).getByRole("button", { name: "Open menu" }).first().click();
  await page.getByRole("menuitem", { name: command, exact: true }).click();
}

const textFiles = (names: string[]) => names.map((name) => ({ name, mimeType: "text/plain", buffer: Buffer.from("rye") }));

mainJourney("files are removed from a comment one by one", async ({ company }) => {
  const { store } = company;
  const id = store.insert(candidate, { firstName: "Марта", lastName: "Пекар" });
  const page = await company.signIn("admin", `/candidates/${id}`);
  await openThread(page);
  await sidebarOf(page).getByPlaceholder("Enter message").fill("Bakes like nobody else");
  await sidebarOf(page)
    .locator("input[type=file]")
    .setInputFiles(textFiles(["bread.txt", "rolls.txt", "buns.txt"]));
  // The last of the three names has to be listed before the message is sent, so that the files are
  // part of it.
  await sidebarOf(page).getByText("buns.txt").waitFor();
  await sidebarOf(page).getByRole("button", { name: "Send" }).click();
  const files = commentWith(page, "Bakes like nobody else").getByRole("listitem");
  await files.last().waitFor();
  // The second file is removed while the request for the first one is pending.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // The pattern needs a segment after "comments/", so it holds back requests for a single comment
  // and lets those for the list through. It is set up after sending, which therefore is not
  // delayed.
  await page.route("**/api/comments/*", (route) => released.then(() => route.continue()));
  // Both deletions are confirmed in the page before either request may continue. If one change
  // undid the other, two files would remain instead of one.
  for (const name of ["rolls.txt", "buns.txt"]) {
    await files.filter({ hasText: name }).getByRole("button", { name: "Open menu" }).click();
    await page.getByRole("menuitem", { name: "Delete" }).click();
    await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  }
  // Resolving the promise lets the waiting requests go, and later ones pass without delay because
  // the promise stays resolved.
  release();
  await expect.poll(() => files.count()).toBe(1);
  await files.getByText("bread.txt").waitFor();
  // The list on the page could be ahead of the server, so the links in the store are counted as
  // well.
  const [stored] = store.find(comment, "candidateId = ?", id);
  expect(store.getLinks(comment, stored!.id, "files")).toHaveLength(1);
});

journey("two users comment on a candidate, and each sees the other's changes immediately", async ({ company }) => {
  const { store } = company;
  const id = store.insert(candidate, { firstName: "Марта", lastName: "Пекар" });
  // Both pages are open before the first comment exists, so whatever the admin's page shows of it
  // later has arrived while the page was open.
  const [recruiter, admin] = await Promise.all([
    company.signIn("recruiter", `/candidates/${id}`),
    company.signIn("admin", `/candidates/${id}`),
  ]);
  await openThread(recruiter);
  await sidebarOf(recruiter).getByText("No comments yet").waitFor();
  const field = sidebarOf(recruiter).getByPlaceholder("Enter message");
  await field.fill("Bakes like nobody else.\nWhen can she start?");
  await sidebarOf(recruiter)
    .locator("input[type=file]")
    .setInputFiles(textFiles(["bread.txt"]));
  await sidebarOf(recruiter).getByText("bread.txt").waitFor();
  await field.press("Control+Enter");
  // The notice turns the line break into a space and cuts the text after 40 characters: "Bakes
  // like nobody else." has 23, the space makes 24, and "When can she sta" adds 16.
  await recruiter.getByText('The comment "Bakes like nobody else. When can she sta…" is successfully created').waitFor();
  await expect.poll(() => field.inputValue()).toBe("");

  // The button shows the number of comments before they are opened.
  await commentsButton(admin, 1).waitFor();
  await openThread(admin);
  await commentWith(admin, "When can she start?").getByText("bread.txt").waitFor();
  await sidebarOf(admin).getByPlaceholder("Enter message").fill("On Monday");
  await sidebarOf(admin).getByRole("button", { name: "Send" }).click();
  await commentWith(recruiter, "On Monday").waitFor();
  // The number is matched as part of the button's text, so 2 would also match 12. That makes no
  // difference in a thread this short.
  await commentsButton(recruiter, 2).waitFor();

  // A started change is kept while the sidebar is closed.
  await selectCommand(admin, "On Monday", "Edit");
  const editedText = commentWith(admin, "On Monday").getByRole("textbox");
  // The cursor is at the end of the text.
  await expect
    .poll(() => editedText.evaluate((area: HTMLTextAreaElement) => area.matches(":focus") && area.selectionStart))
    .toBe("On Monday".length);
  await editedText.fill("On Tuesday");
  await admin.keyboard.press("Escape");
  await openThread(admin);
  // The stored text is still "On Monday", so the comment can be found by it. The button brings
  // back the text field with the unsaved change.
  await commentWith(admin, "On Monday").getByRole("button", { name: "Changes not saved" }).click();
  // The field is found by its role alone, because the article need not contain the old text while
  // it is being edited. This requires that one comment at a time is in editing mode.
  await expect.poll(() => sidebarOf(admin).getByRole("article").getByRole("textbox").inputValue()).toBe("On Tuesday");
  // Without exact, "Save" would also match the name "Changes not saved".
  await admin.getByRole("button", { name: "Save", exact: true }).click();
  await commentWith(recruiter, "On Tuesday").getByText("Edited").waitFor();

  // Text that could not be sent stays in the field.
  await recruiter.route("**/api/comments*", (route) => route.abort());
  await field.fill("Tuesday it is");
  await field.press("Control+Enter");
  await recruiter.getByRole("alert").filter({ hasText: "Error" }).first().waitFor();
  // Read once, without polling, because the text must still be there at the moment the error
  // shows.
  expect(await field.inputValue()).toBe("Tuesday it is");
  // The field is locked while sending.
  await expect.poll(() => field.isEditable()).toBe(true);
  // The pattern has to be the same as the one given to route, otherwise the handler stays and
  // requests keep failing.
  await recruiter.unroute("**/api/comments*");
  // The text is not typed again, so this sends what the field has kept.
  await field.press("Control+Enter");
  await commentWith(admin, "Tuesday it is").waitFor();

  await selectCommand(admin, "On Tuesday", "Delete");
  await admin.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await commentWith(recruiter, "On Tuesday").waitFor({ state: "detached" });
  // Three comments were stored and one was deleted, which leaves 2 on both pages.
  await Promise.all([commentsButton(recruiter, 2).waitFor(), commentsButton(admin, 2).waitFor()]);
  // The exact list also shows that the failed attempt did not leave a second "Tuesday it is", and
  // that the line break is stored although the notice showed a space.
  expect(store.find(comment, "candidateId = ? ORDER BY _row", id).map(({ text }) => text)).toEqual([
    "Bakes like nobody else.\nWhen can she start?",
    "Tuesday it is",
  ]);

  await recruiter.reload();
  await openThread(recruiter);
  await commentWith(recruiter, "Tuesday it is").waitFor();

  // A file that is the whole comment can only be deleted with the comment.
  await sidebarOf(admin)
    .locator("input[type=file]")
    .setInputFiles(textFiles(["recipe.txt"]));
  await sidebarOf(admin).getByRole("button", { name: "Send" }).click();
  // The message has no text of its own, so the comment is found by the name of its file.
  await commentWith(admin, "recipe.txt").getByRole("listitem").getByRole("button", { name: "Open menu" }).click();
  await admin.getByRole("menuitem", { name: "Download" }).waitFor();
  // count() does not wait. It means something here because "Download" has already appeared, so the
  // menu is open.
  expect(await admin.getByRole("menuitem", { name: "Delete" }).count()).toBe(0);
});

journey("an unfinished comment is still there after the user has visited another page", async ({ company }) => {
  const id = company.store.insert(candidate, { firstName: "Марта", lastName: "Пекар" });
  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await openThread(page);
  const field = sidebarOf(page).getByPlaceholder("Enter message");
  // Stricter than the check in openThread, which accepts any element of the sidebar: here the
  // focus must be in the message field itself.
  await expect.poll(() => field.evaluate((box) => box === document.activeElement)).toBe(true);
  await field.pressSequentially("And her rolls");
  await field.press("Escape");
  await page.locator('nav a[href="/vacancies"]').first().click();
  await page.waitForURL("**/vacancies");
  await page.goBack();
  await openThread(page);
  await expect.poll(() => field.inputValue()).toBe("And her rolls");
});

journey("a thread of a thousand comments can be scrolled up to the first one", async ({ company }) => {
  const { store } = company;
  const id = store.insert(candidate, { firstName: "Остап", lastName: "Довгий" });
  const { id: userId } = company.api("hr");
  const attachment = {
    name: "Recipe",
    originalName: "Recipe.txt",
    format: "txt",
    mimetype: "text/plain",
    size: 3,
    assignment: "file" as const,
  };
  store.transaction(() => {
    for (let number = 0; number < 1000; number++) {
      // Repeats the word 0 to 40 times, so the comments differ in height: number 5 gets 35
      // repetitions, number 6 gets 42 % 41 = 1. Equal heights would hide errors in the scroll
      // position.
      const textOfVaryingLength = "Flour ".repeat((number * 7) % 41);
      const commentId = store.insert(comment, { text: `No ${number}. ${textOfVaryingLength}`, userId, candidateId: id });
      // The file is inserted first, because arguments are evaluated before the call, and its id
      // goes into the link row. Only comment 400 gets a file, so the "Files" tab has one entry to
      // choose.
      if (number === 400) store.run('INSERT INTO "comment.files" (owner, linked) VALUES (?, ?)', commentId, store.insert(file, attachment));
    }
  });
  const [page, colleague] = [await company.signIn("admin", `/candidates/${id}`), company.api("recruiter")];
  await openThread(page);
  await commentWith(page, "No 999.").waitFor();
  // Gives the numbers in the order of the page. A comment without a number, such as "Fresh",
  // becomes NaN.
  const renderedNumbers = async () =>
    (await sidebarOf(page).getByRole("article").allTextContents()).map((text) => Number(/No (\d+)\./.exec(text)?.[1]));
  // When the thread is scrolled to its top, the preceding comments load.
  await commentWith(page, "No 999.").hover();
  await expect
    .poll(async () => {
      // The wheel acts on what is under the mouse, hence the hover before. Each poll turns it
      // again, because one turn may load just one more batch.
      await page.mouse.wheel(0, -5000);
      return (await renderedNumbers())[0];
    })
    .toBeLessThan(800);

  // "Go to comment" also opens a comment that is far from the loaded ones.
  await sidebarOf(page).getByRole("tab", { name: "Files" }).click();
  await sidebarOf(page).getByRole("listitem").filter({ hasText: "Recipe" }).getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Go to comment" }).click();
  const found = commentWith(page, "No 400.");
  await found.waitFor();
  // The page with the older comments loads afterwards.
  await commentWith(page, "No 398.").waitFor();
  // The thread scrolls until the comment is in its middle, not at its top.
  await expect.poll(async () => (await found.boundingBox())!.y).toBeGreaterThan(150);
  // Rounds to whole pixels, so that fractions do not count as movement, and gives 0 while the
  // comment has no box.
  const getTop = async () => Math.round((await found.boundingBox())?.y ?? 0);
  let top = await getTop();
  /** The list may re-render several times until the position is final. */
  const hasStopped = async () => {
    // Compares two readings taken 200 ms apart. As a side effect, top ends up holding the resting
    // position, which the check after the deletion uses.
    const previousTop = top;
    top = await getTop();
    return top === previousTop;
  };
  await expect.poll(hasStopped, { interval: 200 }).toBe(true);
  // The comment stays in place when a colleague writes below and a comment above is deleted.
  const above = store.find(comment, "candidateId = ? AND text LIKE 'No 398.%'", id)[0]!;
  await colleague.post("/comments", { text: "Fresh", entityType: "candidates", entityId: id });
  await company.api("admin").delete(`/comments/${above.id}`);
  await commentWith(page, "No 398.").waitFor({ state: "detached" });
  // Comment 398 has 39 repetitions of the word, so its removal would visibly shift this one if the
  // scroll position were not adjusted.
  await expect.poll(getTop).toBe(top);

  // Scrolling up shows each comment, in order.
  const seen = new Set<number>();
  await found.hover();
  // Moves up 250 pixels at a time until comment 0 has been rendered, and collects the numbers met
  // on the way, since a single rendering need not contain the whole thread.
  while (!seen.has(0)) {
    // Waits until the page has handled each turn of the wheel, because several at once could skip comments.
    const wheelEvent = await page.evaluateHandle(() => ({
      received: new Promise((resolve) => addEventListener("wheel", resolve, { once: true, capture: true, passive: true })),
    }));
    // The listener is registered before the wheel turns. Its promise is wrapped in an object
    // because evaluateHandle would wait for a bare promise, and the event could then never be
    // sent.
    await page.mouse.wheel(0, -250);
    await wheelEvent.evaluate(async ({ received }) => {
      await received;
      // Two animation frames give the page time to scroll and render before the numbers are read.
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    });
    const numbers = await renderedNumbers();
    expect(numbers).toEqual(numbers.toSorted((one, next) => one - next));
    for (const number of numbers) seen.add(number);
  }
  // Covers 0 to 399, because the scrolling started at comment 400.
  const missing = Array.from({ length: 400 }, (_, number) => number).filter((number) => !seen.has(number));
  // Only the deleted comment is missing.
  expect(missing).toEqual([398]);
  await sidebarOf(page).getByRole("button", { name: "scroll down" }).click();
  await commentWith(page, "Fresh").waitFor();
});
