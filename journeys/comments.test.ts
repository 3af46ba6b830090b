import type { Page } from "playwright-core";
import { expect } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { comment } from "#common/records/comment.ts";
import { file } from "#common/records/file.ts";
import { journey } from "./support/journey.ts";

const barOf = (page: Page) => page.getByRole("complementary", { name: "Comments" });
/** Button in the page's header, with its count. */
const button = (page: Page, count: number) => page.getByRole("button", { name: "Comments" }).filter({ hasText: `${count}` });
const commentWith = (page: Page, text: string) => barOf(page).getByRole("article").filter({ hasText: text });

async function openThread(page: Page) {
  await page.getByRole("button", { name: "Comments" }).press("Enter");
  await barOf(page).getByPlaceholder("Enter message").waitFor();
  // The focus moves there.
  await expect.poll(() => barOf(page).evaluate((bar) => bar.contains(document.activeElement))).toBe(true);
}
async function selectCommand(page: Page, text: string, command: string) {
  await commentWith(page, text).getByRole("button", { name: "Open menu" }).first().click();
  await page.getByRole("menuitem", { name: command, exact: true }).click();
}

journey("two users comment on a candidate, and each sees the other's changes immediately", async ({ company }) => {
  const { store } = company;
  const id = store.insert(candidate, { firstName: "Марта", lastName: "Пекар" });
  const [recruiter, admin] = await Promise.all([
    company.signIn("recruiter", `/candidates/${id}`),
    company.signIn("admin", `/candidates/${id}`),
  ]);
  await openThread(recruiter);
  await barOf(recruiter).getByText("No comments yet").waitFor();
  const field = barOf(recruiter).getByPlaceholder("Enter message");
  await field.fill("Bakes like nobody else.\nWhen can she start?");
  await barOf(recruiter)
    .locator("input[type=file]")
    .setInputFiles(["bread.txt", "rolls.txt", "buns.txt"].map((name) => ({ name, mimeType: "text/plain", buffer: Buffer.from("rye") })));
  await barOf(recruiter).getByText("buns.txt").waitFor();
  await field.press("Control+Enter");
  await recruiter.getByText('The comment "Bakes like nobody else. When can she sta…" is successfully created').waitFor();
  await expect.poll(() => field.inputValue()).toBe("");

  // The count is displayed before the comments are opened.
  await button(admin, 1).waitFor();
  await openThread(admin);
  await commentWith(admin, "When can she start?").getByText("bread.txt").waitFor();
  await barOf(admin).getByPlaceholder("Enter message").fill("On Monday");
  await barOf(admin).getByRole("button", { name: "Send" }).click();
  await commentWith(recruiter, "On Monday").waitFor();
  await button(recruiter, 2).waitFor();

  // The second file is removed while the request for the first one is pending.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  await admin.route("**/api/comments/*", (route) => released.then(() => route.continue()));
  for (const name of ["rolls.txt", "buns.txt"]) {
    await commentWith(admin, "bread.txt")
      .getByRole("listitem")
      .filter({ hasText: name })
      .getByRole("button", { name: "Open menu" })
      .click();
    await admin.getByRole("menuitem", { name: "Delete" }).click();
    await admin.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  }
  release();
  await commentWith(recruiter, "buns.txt").waitFor({ state: "detached" });
  await admin.unroute("**/api/comments/*");
  await expect.poll(() => commentWith(recruiter, "bread.txt").getByRole("listitem").count()).toBe(1);

  await selectCommand(admin, "On Monday", "Edit");
  // An unfinished change is saved with its comment.
  await commentWith(admin, "On Monday").getByRole("textbox").fill("On Tuesday");
  await admin.keyboard.press("Escape");
  await openThread(admin);
  await commentWith(admin, "On Monday").getByRole("button", { name: "Changes not saved" }).click();
  await expect.poll(() => barOf(admin).getByRole("article").getByRole("textbox").inputValue()).toBe("On Tuesday");
  await admin.getByRole("button", { name: "Save", exact: true }).click();
  await commentWith(recruiter, "On Tuesday").getByText("Edited").waitFor();

  // Text that could not be sent stays in the field.
  await recruiter.route("**/api/comments*", (route) => route.abort());
  await field.fill("Tuesday it is");
  await field.press("Control+Enter");
  await recruiter.getByRole("alert").filter({ hasText: "Error" }).first().waitFor();
  expect(await field.inputValue()).toBe("Tuesday it is");
  // The field is locked while sending.
  await expect.poll(() => field.isEditable()).toBe(true);
  await recruiter.unroute("**/api/comments*");
  await field.press("Control+Enter");
  await commentWith(admin, "Tuesday it is").waitFor();

  await selectCommand(admin, "On Tuesday", "Delete");
  await admin.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await commentWith(recruiter, "On Tuesday").waitFor({ state: "detached" });
  await Promise.all([button(recruiter, 2).waitFor(), button(admin, 2).waitFor()]);
  expect(store.find(comment, "candidateId = ? ORDER BY _row", id).map(({ text }) => text)).toEqual([
    "Bakes like nobody else.\nWhen can she start?",
    "Tuesday it is",
  ]);

  await recruiter.reload();
  await openThread(recruiter);
  await commentWith(recruiter, "Tuesday it is").waitFor();

  // The field is focused, and unfinished text is saved with its record.
  await expect.poll(() => field.evaluate((box) => box === document.activeElement)).toBe(true);
  await field.pressSequentially("And her rolls");
  await field.press("Escape");
  await recruiter.locator('nav a[href="/vacancies"]').first().click();
  await recruiter.waitForURL("**/vacancies");
  await recruiter.goBack();
  await openThread(recruiter);
  await expect.poll(() => field.inputValue()).toBe("And her rolls");
});

journey("a thread of a thousand comments scrolls back to the first one while others write", async ({ company }) => {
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
      const commentId = store.insert(comment, { text: `No ${number}. ${"Flour ".repeat((number * 7) % 41)}`, userId, candidateId: id });
      if (number === 400) store.run('INSERT INTO "comment.files" (owner, linked) VALUES (?, ?)', commentId, store.insert(file, attachment));
    }
  });
  const [page, other] = [await company.signIn("admin", `/candidates/${id}`), company.api("recruiter")];
  await openThread(page);
  await commentWith(page, "No 999.").waitFor();
  // Jumping to the first comment loads the preceding ones.
  const renderedNumbers = async () =>
    (await barOf(page).getByRole("article").allTextContents()).map((text) => Number(/No (\d+)\./.exec(text)?.[1]));
  await commentWith(page, "No 999.").hover();
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, -5000);
      return (await renderedNumbers())[0];
    })
    .toBeLessThan(800);

  // The file links to its comment, far from the loaded ones.
  await barOf(page).getByRole("tab", { name: "Files" }).click();
  await barOf(page).getByRole("listitem").filter({ hasText: "Recipe" }).getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Go to comment" }).click();
  const found = commentWith(page, "No 400.");
  await found.waitFor();
  await expect.poll(async () => (await found.boundingBox())!.y).toBeGreaterThan(150);
  // The list may re-render until the position is final.
  const getTop = async () => Math.round((await found.boundingBox())?.y ?? 0);
  let top = await getTop();
  await expect.poll(async () => top === (top = await getTop()), { interval: 200 }).toBe(true);
  const above = store.find(comment, "candidateId = ? AND text LIKE 'No 398.%'", id)[0]!;
  await other.post("/comments", { text: "Fresh", entityType: "candidates", entityId: id });
  await company.api("admin").delete(`/comments/${above.id}`);
  await commentWith(page, "No 398.").waitFor({ state: "detached" });
  await expect.poll(getTop).toBe(top);

  const seen = new Set<number>();
  await found.hover();
  while (!seen.has(0)) {
    // Waits for each scroll event, because several at once could skip comments.
    const wheelEvent = await page.evaluateHandle(() => ({
      received: new Promise((resolve) => addEventListener("wheel", resolve, { once: true, capture: true, passive: true })),
    }));
    await page.mouse.wheel(0, -250);
    await wheelEvent.evaluate(async ({ received }) => {
      await received;
      await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    });
    const numbers = await renderedNumbers();
    expect(numbers).toEqual(numbers.toSorted((one, next) => one - next));
    for (const number of numbers) seen.add(number);
  }
  const missing = Array.from({ length: 400 }, (_, number) => number).filter((number) => !seen.has(number));
  expect(missing.filter((number) => number !== 398)).toEqual([]);
  await barOf(page).getByRole("button", { name: "scroll down" }).click();
  await commentWith(page, "Fresh").waitFor();
});
