/*
 * Checks the bell, its list of notifications, and the messages that pop up on an open page. New
 * notifications come from `toggleVacancy`, which changes a vacancy through the recruiter's API, or
 * from records inserted into the store. Counts are compared with the number read at the start, so
 * the journeys do not depend on how many notifications exist. The journeys that expect live
 * updates wait for the event stream before changing anything.
 */
import { expect } from "vitest";
import { postPublished } from "#common/notifications/posts.ts";
import { notification } from "#common/records/notification.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { journey, mainJourney, type Company } from "./support/journey.ts";

/** Publishes or unpublishes a vacancy, which notifies the admin. */
async function toggleVacancy(company: Company, name: string) {
  // The new value is the opposite of the stored one, so every call is a real change. The vacancy
  // must exist under this name.
  const [opening] = company.store.find(vacancy, "name = ?", name);
  await company.api("recruiter").patch(`/vacancies/common/${opening!.id}`, { isPublished: !opening!.isPublished });
}

mainJourney("the bell counts a new notification immediately, and a click opens its page", async ({ company }) => {
  const page = await company.signIn("admin");
  const bell = page.getByRole("button", { name: "Notifications" });
  // An empty bell counts as 0, because `Number("")` is 0. Polling for more than 0 therefore waits
  // until the count has loaded, and requires at least one unread notification.
  const unreadCount = async () => Number(await bell.textContent());
  await expect.poll(unreadCount).toBeGreaterThan(0);
  const before = await unreadCount();
  await company.waitForEventStream("admin");

  await toggleVacancy(company, "Data analyst");
  await page.getByText(/The vacancy Data analyst is successfully/).waitFor();
  await expect.poll(unreadCount).toBe(before + 1);

  await bell.click();
  const panel = page.getByRole("dialog", { name: "Last notifications" });
  // Inside this journey, the name hides the imported record type `notification`.
  const notification = panel.getByRole("listitem").filter({ hasText: "Data analyst" }).first();
  // A double click marks only this notification as read.
  const otherNotification = panel.getByRole("listitem").filter({ hasText: "Backend engineer" }).first();
  await otherNotification.getByRole("button", { name: "Mark as read" }).dblclick();
  // With 5 unread at first, the new notification makes 6 and marking the other one makes 5 again.
  // A double click that counted twice would give 4.
  await panel.getByText(`Unread: ${before}`).waitFor();
  // Opening the notification marks it as read too, so the count falls to one below the start. The
  // reload then shows that this was saved.
  await notification.getByRole("link").click();
  await page.getByRole("heading", { name: "Data analyst" }).waitFor();
  await expect.poll(unreadCount).toBe(before - 1);

  await page.reload();
  await expect.poll(unreadCount).toBe(before - 1);
});

journey("a message tells when the connection is lost and when it is restored", async ({ company }) => {
  const page = await company.signIn("admin");
  await company.waitForEventStream("admin");
  // The worker that reports the connection also shows new notifications, so it has started when one appears.
  await toggleVacancy(company, "Data analyst");
  await page.getByText(/The vacancy Data analyst is/).waitFor();
  // This cuts off the whole browser context, not just one request.
  await page.context().setOffline(true);
  await page.getByText("You lost the internet connection").waitFor();
  await page.context().setOffline(false);
  await page.getByText("Your internet connection restored").waitFor();
});

journey("the open list shows a new notification, and how many are unread", async ({ company }) => {
  const page = await company.signIn("admin");
  const bell = page.getByRole("button", { name: "Notifications" });
  const unreadCount = async () => Number(await bell.textContent());
  await expect.poll(unreadCount).toBeGreaterThan(0);
  const before = await unreadCount();
  // Servers need not report that the user has read a notification on another device.
  const [unread] = company.store.find(notification, "userId = ? AND readAt IS NULL", company.user("admin").id);
  // The record is changed directly in the store, so the bell may still show the old number.
  // Opening the list must correct it to one less.
  company.store.update(notification, unread!.id, { readAt: new Date().toISOString() });
  await bell.click();
  const panel = page.getByRole("dialog", { name: "Last notifications" });
  await panel.getByText(`Unread: ${before - 1}`).waitFor();
  const list = panel.getByRole("listitem");
  // The list has loaded before the vacancy changes, so the new entry has to be added to it while
  // it is open.
  await list.first().waitFor();
  await company.waitForEventStream("admin");
  const [opening] = company.store.find(vacancy, "name = 'QA engineer'");
  // With another name, older notifications about “QA engineer” cannot match the filter below.
  company.store.update(vacancy, opening!.id, { name: "Chief baker" });
  await toggleVacancy(company, "Chief baker");
  await list.filter({ hasText: "Chief baker" }).waitFor();
});

journey("older notifications can be loaded", async ({ company }) => {
  const userId = company.user("hr").id;
  // The dates lie in January 2020, and “Author 1” is the oldest of the thirty, so it is missing at
  // first and must appear after loading more once.
  for (let day = 1; day <= 30; day++) {
    const createdAt = new Date(Date.UTC(2020, 0, day)).toISOString();
    company.store.insert(notification, {
      userId,
      type: postPublished.type,
      data: JSON.stringify({ userName: `Author ${day}` }),
      createdAt,
    });
  }
  const page = await company.signIn("hr");
  await page.getByRole("button", { name: "Notifications" }).click();
  const panel = page.getByRole("dialog", { name: "Last notifications" });
  await panel.getByRole("listitem").first().waitFor();
  // The end of the pattern excludes “Author 10” to “Author 19”.
  const oldest = panel.getByText(/Author 1$/);
  expect(await oldest.count()).toBe(0);
  await panel.getByRole("button", { name: "Load more" }).click();
  await oldest.waitFor();
});
