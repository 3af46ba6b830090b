/*
 * Tests the notification routes through requests of test persons against one running instance.
 * Rows are mostly inserted directly into the store, because the API refuses to create
 * notifications, and the responses are then compared with them. The tests cover access and
 * sorting, read marks with their events, links to deleted records, and rewritten form addresses.
 * They share the store, so they create their own persons and stay independent of each other's
 * rows.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { leaveApproved } from "#common/notifications/leave.ts";
import { surveyAssigned } from "#common/notifications/surveys.ts";
import { vacancyPublished } from "#common/notifications/vacancies.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { notification } from "#common/records/notification.ts";
import { startTesting, type Testing } from "../testing.ts";
import { insertPolicy } from "./leave/testing.ts";

let vorkan: Testing;
// `void` drops the assigned value, so the hook resolves to nothing; Vitest would treat a returned
// function as a cleanup step.
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

/**
 * Returns the new id. The empty data suffices where a test looks only at ownership, order or read
 * marks.
 */
const addNotification = (userId: string, createdAt: string) =>
  vorkan.store.insert(notification, { userId, type: vacancyPublished.type, data: "{}", createdAt });

it("lists the user's own notifications, the newest first, and rejects requests for those of others", async () => {
  const [reader, other] = [vorkan.person(), vorkan.person(["all"])];
  const [first, last, othersNotification] = [
    addNotification(reader.id, "2026-01-01"),
    addNotification(reader.id, "2026-02-01"),
    addNotification(other.id, "2026-03-01"),
  ];
  // The older row was inserted first, so the expected `[last, first]` proves the sorting, and the
  // total of 2 proves that the third row is not counted.
  const { data, result, meta } = (await reader.get("/notifications?page=1&perPage=25&orderBy=created_at&orderDir=DESC")).body;
  expect([Object.keys(data.notification).length, result, meta.total]).toEqual([2, [last, first], 2]);
  for (const send of [reader.get, reader.patch, reader.delete])
    expect((await send(`/notifications/${othersNotification}`)).status).toBe(403);
  // Creating is refused as well, since the resource denies writing to everybody.
  expect((await reader.post("/notifications", { userId: other.id, type: vacancyPublished.type, data: "{}" })).status).toBe(403);
});

it("marks one or all of the user's notifications as read, and notifies the user's other pages", async () => {
  const [reader, other] = [vorkan.person(), vorkan.person()];
  // Creates two notifications for the reader and one for the other person; `first` is one of the
  // reader's.
  const [first] = [reader, reader, other].map(({ id }) => addNotification(id, "2026-01-01"));
  const countUnread = async (by = reader) => (await by.get("/notifications/count")).body.total;
  expect(await countUnread()).toBe(2);

  // The second page has to be open before the changes to receive their events.
  const page = await reader.page("another");
  // the second request changes nothing, so it sends no event
  for (const _ of [1, 2]) expect((await reader.patch(`/notifications/${first}`)).status).toBe(200);
  expect(await countUnread()).toBe(1);
  await reader.get("/notifications/mark-all");
  expect(await countUnread()).toBe(0);
  // One event comes from the first PATCH and one from marking the rest; the repeated PATCH adds
  // none.
  expect((await page.received()).map(({ name }) => name)).toEqual(Array(2).fill("notifications:item.notification.read"));
  // Marking all must not touch the rows of another person.
  expect(await countUnread(other)).toBe(1);
});

it("reports that the leave request of a notification no longer exists after its employee was deleted", async () => {
  const [admin, reader] = [vorkan.person(["all"]), vorkan.person()];
  const employee = vorkan.person();
  const policyId = insertPolicy(vorkan);
  const day = { startDate: "2026-03-02", endDate: "2026-03-02", daysCount: 1 };
  const leaveRequestId = vorkan.store.insert(leaveRequest, { userId: employee.id, policyId, ...day });
  const data = JSON.stringify({ leaveRequestId, startDate: day.startDate, endDate: day.endDate });
  // The notification belongs to the reader, not to the employee, so it can still be requested once
  // the employee is deleted.
  const id = vorkan.store.insert(notification, { userId: reader.id, type: leaveApproved.type, data });
  const isGone = async () => (await reader.get(`/notifications/${id}`)).body.data.notification[id].isGone;
  expect(await isGone()).toBe(false);
  expect((await admin.delete(`/users/common/${employee.id}`)).status).toBe(200);
  // Only the employee was deleted, so this also relies on the leave request disappearing along
  // with its user.
  expect(await isGone()).toBe(true);
});

it("contains links to forms with the company's current address", async () => {
  const reader = vorkan.person();
  // The name contains an old address too, but not one followed by `/qna-form/`, so it must come
  // back unchanged. Only the address in `link` is replaced.
  const surveyName = "Q&A at https://old.test/qna";
  const data = JSON.stringify({ surveyName, link: "https://old.test/qna-form/abc" });
  const id = vorkan.store.insert(notification, { userId: reader.id, type: surveyAssigned.type, data });
  // The stored data has no type; the response adds it, as the expectation below shows.
  const received = JSON.parse((await reader.get("/notifications")).body.data.notification[id].data);
  const link = `${vorkan.service.webUrl(vorkan.tenant)}/qna-form/abc`;
  expect(received).toEqual({ type: surveyAssigned.type, surveyName, link });
});
