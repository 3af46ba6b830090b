/*
 * Shows how groups and their news walls behave for the people involved, often in two windows at
 * once. The first journey manages a group entirely through its pages with the help of `add`. The
 * others insert their groups directly into the store, then check what open windows show when
 * someone else writes, comments or deletes. The store is also read at the end to confirm what was
 * saved.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { group, groupsMembers } from "#common/records/group.ts";
import { post } from "#common/records/post.ts";
import { user } from "#common/records/user.ts";
import { extraJourney, journey, mainJourney } from "./support/journey.ts";

/** Adds a head or a member by the menu of the open group. */
async function add(page: Page, command: "Add head" | "Add member", name: string) {
  // The search is limited to the header, because the people in the lists have "Open menu" buttons
  // too.
  await page.locator("header").getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Add", exact: true }).click();
  await page.getByRole("menuitem", { name: command }).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByPlaceholder("Search").fill(name);
  await dialog.getByText(name, { exact: true }).click();
  await dialog.getByRole("button", { name: "Select", exact: true }).click();
}

mainJourney("HR creates a group, and adds and removes its people", async ({ company }) => {
  const hr = await company.signIn("hr", "/groups/new");
  // The first attempt has no name, and must give an error instead of a group.
  await hr.getByRole("button", { name: "Create", exact: true }).click();
  await hr.getByText("Group name is required").waitFor();
  await hr.getByLabel("Name").fill("Sailors");
  await hr.getByRole("switch", { name: "Enable news wall" }).check();
  await hr.getByText("News wall", { exact: true }).last().click();
  await hr.getByLabel("Allow reactions").check();
  await hr.getByRole("button", { name: "Create", exact: true }).click();
  await hr.getByText("No heads").waitFor();
  await add(hr, "Add head", "Marko Lysenko");
  // The counter confirms that the head was saved before the menu is opened again for the member.
  await hr.getByText("Heads : 1").waitFor();
  await add(hr, "Add member", "Sofia Kravets");
  await hr.getByText("Members : 1").waitFor();

  // After the reload, the counter comes from saved data and not from the state of the page.
  await hr.reload();
  await hr.getByText("Heads : 1").waitFor();
  // This is the menu in the member's own entry, so "Delete" removes the membership and not the
  // group.
  await hr.getByRole("listitem").filter({ hasText: "Sofia Kravets" }).getByRole("button", { name: "Open menu" }).click();
  await hr.getByRole("menuitem", { name: "Delete" }).click();
  await hr.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await hr.getByText("No members").waitFor();
  const [created] = company.store.find(group, "name = 'Sailors'");
  // Comments were never switched on, so their setting has to be false, while the two chosen
  // settings are true.
  expect(created).toMatchObject({ postsEnabled: true, allowReactions: true, allowComments: false });
  // The expected array has one element, and the lengths must match, so this also proves that the
  // member is gone.
  expect(company.store.find(groupsMembers, "groupId = ?", created!.id)).toMatchObject([{ type: "head" }]);
});

journey("the head of a group posts on its wall, and a member comments", async ({ company }) => {
  // Neither the head nor the member has permissions for groups.
  const id = company.store.insert(group, { name: "Rowers", postsEnabled: true, allowComments: true });
  company.store.insert(groupsMembers, { groupId: id, userId: company.user("employee").id, type: "head" });
  // The id is kept because this membership is removed at the end of the journey.
  const membership = company.store.insert(groupsMembers, { groupId: id, userId: company.user("recruiter").id, type: "member" });
  // The member already has the wall open while the head writes, so the post has to appear there
  // without a reload.
  const [head, member] = await Promise.all([company.signIn("employee", "/groups"), company.signIn("recruiter", `/groups/${id}`)]);
  // On some servers, members cannot load the group's posts by the path of the news wall.
  await member.route("**/api/posts/*", (route) => route.fulfill({ status: 403, json: { name: "error", message: "Forbidden" } }));
  await member.getByText("Members : 1").waitFor();
  await head.getByText("Rowers").click();
  await head.getByRole("link", { name: "Add post" }).click();
  await head.getByRole("main").locator("textarea").first().fill("We sail on **Sunday**");
  // A post from a draft still belongs to the group.
  await head.getByRole("button", { name: "Save draft" }).click();
  await head
    .getByRole("navigation")
    .getByRole("link", { name: /^Drafts/ })
    .click();
  // The link of the draft begins with the text of the post, as no title was entered.
  await head.getByRole("link", { name: /^We sail/ }).click();
  await head.getByRole("button", { name: "Create", exact: true }).click();
  await head.getByText("We sail on Sunday").waitFor();

  // The member's open wall shows the new post.
  await member.getByRole("button", { name: "Comments" }).click();
  await member.getByPlaceholder("Enter message").fill("I bring the soup");
  await member.getByRole("button", { name: "Send" }).click();
  await member.getByRole("button", { name: "Comments: 1" }).waitFor();
  // The first counter is in the window of the commenting member. This one is in the head's window,
  // which has to learn of the comment by itself.
  await head.getByRole("button", { name: "Comments: 1" }).waitFor();
  // The single match shows that creating the post from its draft left no second post in the group,
  // and that the text kept its asterisks.
  expect(company.store.find(post, "groupId = ?", id)).toMatchObject([{ text: "We sail on **Sunday**" }]);

  // On phones, the wall is not wider than the page, even if an author has a long name.
  company.store.update(user, company.user("employee").id, { middleName: "Олександрович-Задунайський" });
  await head.setViewportSize({ width: 390, height: 844 });
  // The name was changed directly in the store, so the page is loaded again to show it.
  await head.reload();
  const wall = head.getByRole("region", { name: "News wall" });
  await wall.getByText("Олександрович-Задунайський").waitFor();
  // `scrollWidth` exceeds `clientWidth` when something sticks out, so a difference of 0 means that
  // the wall fits. The wait for the long name above ensures that it is part of the measurement.
  expect(await wall.evaluate((element) => element.scrollWidth - element.clientWidth)).toBe(0);

  // Removed members cannot read the wall any more.
  company.store.remove(groupsMembers, membership);
  // Access is checked again when the page loads. Either of the two messages is accepted as a
  // refusal.
  await member.reload();
  await member
    .getByText(/Access Denied|Page not found/)
    .first()
    .waitFor();
  // The count is taken only after the refusal is visible. Before that, a zero could just mean that
  // the page is still empty.
  expect(await member.getByText("We sail on Sunday").count()).toBe(0);
});

extraJourney("a post that is being written is kept if its group is deleted", async ({ company }) => {
  const id = company.store.insert(group, { name: "Climbers", postsEnabled: true });
  const page = await company.signIn("hr", `/groups/${id}/posts/new`);
  const text = page.getByRole("main").locator("textarea").first();
  await text.fill("We meet at the wall");
  // The deletion below is announced through the event stream, so the window has to be connected
  // first.
  await company.waitForEventStream("hr");
  // Another user deletes the group, so the author's page is not prepared for it.
  await company.api("owner").delete(`/groups/${id}`);
  await page.getByText("This record does not exist or has been deleted").waitFor();
  // The message must not replace the editor, or the author would lose the text.
  expect(await text.inputValue()).toBe("We meet at the wall");
});
