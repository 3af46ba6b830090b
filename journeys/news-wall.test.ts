/*
 * Checks the wall of posts, mostly by causing a change in one place and waiting for it in another.
 * The longest journey keeps two windows open, one for HR and one for an employee, and follows a
 * post from its creation to its deletion, comparing the number of reactions in both. The others
 * delete a post through the API while its comments are open, and add a post from an older page.
 * Event streams are awaited before the changes that an open page must receive by itself.
 */
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { post } from "#common/records/post.ts";
import { reaction } from "#common/records/reaction.ts";
import { extraJourney, journey, mainJourney } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/**
 * The path starts from this module's folder, so it does not depend on where the tests are started.
 */
const picture = join(import.meta.dirname, "../server/demo/files/posters/Peaks.jpg");

mainJourney("HR publishes a post with an image, and reactions and comments appear in both windows", async ({ company }) => {
  const [hr, employee] = await Promise.all([company.signIn("hr", "/posts/new"), company.signIn("employee", "/posts")]);
  const { store } = company;
  // The form is submitted empty first, to show that a post needs a text.
  await clickButton(hr, "Create");
  await hr.getByText("Text is required field").waitFor();
  await hr.getByRole("textbox").fill("**Snow!** The office opens at noon");
  await clickButton(hr, "Add");
  const dialog = hr.getByRole("dialog");
  await dialog.locator("input[type=file]").setInputFiles(picture);
  await dialog.getByRole("combobox", { name: "Aspect ratio" }).click();
  await hr.getByRole("option", { name: "3:1" }).click();
  // The slider shows that the chosen aspect ratio has taken effect. It is not moved, so the size
  // is later stored as “100”.
  await dialog.getByRole("slider").waitFor();
  await dialog.getByRole("button", { name: "Submit" }).click();
  await dialog.waitFor({ state: "detached" });
  await company.waitForEventStream("employee");
  // Waits from now on, because the message disappears automatically.
  const newPostMessage = employee.getByText("New publication").waitFor();
  await clickButton(hr, "Create");

  // The post is found by its text, so one function serves both windows, and still works after a
  // reload.
  const postOn = (page: Page) => page.locator("article[aria-labelledby]", { hasText: "The office opens at noon" });
  await postOn(hr).getByRole("img", { name: "Poster" }).waitFor();
  const [created] = store.find(post, "text LIKE '**Snow!**%'");
  expect(created).toMatchObject({ posterAspectRatio: "3:1", posterSize: "100", poster: expect.any(String) });

  // The employee's open wall shows a message and the post.
  await newPostMessage;
  await postOn(employee).getByRole("button", { name: "Add reaction" }).click();
  await employee.getByRole("dialog").getByPlaceholder("Search").fill("snowman");
  await employee.getByRole("button", { name: "snowman", exact: true }).click();
  // The number is part of the button's name, so waiting for a chip also checks the count. The
  // employee's reaction makes it 1, and HR's click makes it 2.
  const chip = (page: Page, count: number) => postOn(page).getByRole("button", { name: `☃️ ${count}` });
  await chip(hr, 1).click();
  await chip(employee, 2).waitFor();
  // A second click removes the reaction, also if the first one got no response.
  // Further clicks are ignored until the post is reloaded.
  const waitForReload = () => employee.waitForResponse(/\/api\/posts\//);
  // The wait is created before the click, because the response could arrive before a later wait
  // begins.
  let reloaded = waitForReload();
  await chip(employee, 2).click();
  await reloaded;
  await chip(hr, 1).waitFor();
  // The service handles the request, but the employee's page gets a connection error. HR sees the
  // count rise from 1 to 2, and after the reload the employee's next click must remove the
  // reaction, not add it again. `times: 1` lets that click through.
  await employee.route("**/api/reactions", (route) => route.fetch().then(() => route.abort("connectionreset")), { times: 1 });
  reloaded = waitForReload();
  await chip(employee, 1).click();
  await chip(hr, 2).waitFor();
  await employee.getByText("There is no connection.").waitFor();
  await reloaded;
  await chip(employee, 2).click();
  await chip(hr, 1).waitFor();
  // The remaining reaction is HR's; the employee's was added twice and removed twice.
  await expect.poll(() => store.find(reaction, "postId = ?", created!.id)).toHaveLength(1);

  await postOn(hr).getByRole("button", { name: "Comments" }).click();
  await hr.getByPlaceholder("Enter message").fill("Bring a carrot");
  await hr.getByPlaceholder("Enter message").press("Control+Enter");
  await postOn(employee).getByRole("button", { name: "Comments: 1" }).click();
  await employee.getByText("Bring a carrot").waitFor();

  await hr.reload();
  await chip(hr, 1).waitFor();
  await postOn(hr).getByRole("button", { name: "Open menu" }).click();
  await hr.getByRole("menuitem", { name: "Delete" }).click();
  await hr.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await postOn(hr).waitFor({ state: "detached" });
  // Focus must move to an item of the list, or keyboard users would lose their place along with
  // the deleted post.
  await hr.getByRole("main").getByRole("listitem").locator(":focus").waitFor();
  expect(store.find(reaction, "postId = ?", created!.id)).toEqual([]);
});

extraJourney("a post that a colleague deletes disappears, and its comments close", async ({ company }) => {
  const id = company.store.insert(post, { text: "The lift is stuck", userId: company.user("hr").id });
  const page = await company.signIn("employee", "/posts");
  const card = page.locator("article[aria-labelledby]", { hasText: "The lift is stuck" });
  await card.getByRole("button", { name: "Comments" }).click();
  await page.getByPlaceholder("Enter message").waitFor();
  await company.waitForEventStream("employee");
  // The deletion goes through the API, so the employee's page has to react to an event.
  await company.api("hr").delete(`/posts/${id}`);
  await card.waitFor({ state: "detached" });
  await page.getByPlaceholder("Enter message").waitFor({ state: "detached" });
});

journey("after an older page, the wall opens with the new post", async ({ company }) => {
  const { store } = company;
  // The dates run from 1 to 30 January 2020, which makes “Day 1” the oldest of these posts and
  // puts it on the second page.
  for (let day = 1; day <= 30; day++)
    store.insert(post, { text: `Day ${day}`, userId: company.user("hr").id, updatedAt: new Date(Date.UTC(2020, 0, day)).toISOString() });
  const page = await company.signIn("hr", "/posts");
  await page.getByRole("button", { name: "Go to next page" }).click();
  // Without `exact`, “Day 1” would also match “Day 10” to “Day 19”.
  await page.getByText("Day 1", { exact: true }).waitFor();
  await page.getByRole("link", { name: "Add publication" }).first().click();
  // Until the form opens, the only text box is the search.
  await page.getByRole("heading", { name: "Add publication" }).waitFor();
  await page.getByRole("textbox").fill("Day 31");
  await clickButton(page, "Create");
  // The wall was left on its second page, yet the newest post must be visible without going back
  // to the first.
  await page.locator("article[aria-labelledby]", { hasText: "Day 31" }).waitFor();
});
