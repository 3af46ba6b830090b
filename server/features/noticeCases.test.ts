/*
 * Checks for each declared notice who gets it, with one server and store shared by the tests. A
 * test looks up the case for the notice's type, creates four people who differ in keys, setting
 * and role, and lets the last of them cause the notice. Afterwards it reads the stored
 * notifications and expects a single one, for the person who has the keys and the setting switched
 * on.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { NoticeDeclaration } from "#common/notice.ts";
import { notices } from "#common/notices/index.ts";
import { personChanged } from "#common/notices/users.ts";
import { careerPageChanged, vacancyPublished } from "#common/notices/vacancies.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { startTesting, type Answer, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

type Case = {
  /** Makes happen what the notice tells of. */
  cause: (by: SignedIn) => Promise<Answer>;
  /** The keys with which somebody may know. */
  keys: string[];
};

const cases: Record<string, Case> = {
  [personChanged.type]: {
    cause: (by) => by.patch(`/users/common/${vorkan.person().id}`, { phone: "+380441234567" }),
    keys: ["users.module.read", "users.information.general.other.read", "users.location.other.read"],
  },
  [vacancyPublished.type]: {
    cause: (by) => by.patch(`/vacancies/common/${vorkan.store.insert(vacancy, { name: "Baker" })}`, { isPublished: true }),
    keys: ["vacancies.module.read"],
  },
  [careerPageChanged.type]: {
    cause: (by) => by.put("/settings", { data: [{ key: "vacancies.career.general.careerDescription", value: "We bake" }] }),
    keys: ["vacancies.module.read"],
  },
};

it.each(notices as NoticeDeclaration[])("$type reaches those who may know and want to, and nobody else", async ({ type }) => {
  // The empty object lets a notice without a case reach the error below, which names its type.
  const { cause, keys } = cases[type] ?? {};
  if (!cause) throw new Error(`Add a case that shows whom "${type}" reaches`);
  const [reader, silent, stranger, causer] = [vorkan.person(keys), vorkan.person(keys), vorkan.person(), vorkan.person(["all"])];
  // The stranger and the causer have the setting switched on too, so that it cannot be what keeps
  // the notice from them.
  for (const { id: userId } of [reader, silent, stranger, causer])
    vorkan.store.insert(notificationSetting, { userId, type, state: userId !== silent.id });
  expect((await cause(causer)).status).toBe(200);
  const people = [reader, silent, stranger, causer].map(({ id }) => id);
  // People from earlier tests are still in the store and may hold the same keys, so their
  // notifications are left out.
  const told = vorkan.store.find(notification, "type = ?", type).filter(({ userId }) => people.includes(userId));
  expect(told.map(({ userId }) => userId)).toEqual([reader.id]);
});
