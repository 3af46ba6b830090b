import { isWanted, type NotificationDeclaration } from "#common/notification.ts";
import { personChanged } from "#common/notifications/users.ts";
import { careerPageChanged, vacancyPublished } from "#common/notifications/vacancies.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { user } from "#common/records/user.ts";
import type { Demo } from "../demo/demo.ts";
import { hour } from "../engine/clock.ts";
import { accounts, fillUsers } from "./users.demo.ts";
import { fillVacancies } from "./vacancies.demo.ts";

/** Demo accounts by the beginning of their e-mail addresses. */
type Handle = "owner" | "admin" | "recruiter" | "employee" | "hr";
export const everybody = Object.keys(accounts).map((address) => address.split("@")[0] as Handle);

/** Adds notifications to demo accounts by their age in hours. Those older than a day have been read. */
export function insertPastNotifications<Data extends object>(
  demo: Demo,
  declaration: NotificationDeclaration<Data>,
  to: Handle[],
  told: [hours: number, data: Data][],
) {
  const { store, now } = demo;
  const { type } = declaration;
  const people = demo.of(fillUsers);
  for (const userId of to.flatMap((handle) => people.get(handle)?.id ?? [])) {
    const isChosen = store.find(notificationSetting, "userId = ? AND type = ?", userId, type).length > 0;
    if (!isChosen && !isWanted(declaration)) store.insert(notificationSetting, { userId, type, state: true });
    for (const [hours, data] of told) {
      const createdAt = new Date(now.getTime() - hours * hour).toISOString();
      const readAt = hours > 24 ? new Date(now.getTime() - (hours - 3) * hour).toISOString() : null;
      store.insert(notification, { userId, type, data: JSON.stringify(data), createdAt, updatedAt: readAt ?? createdAt, readAt });
    }
  }
}

const hiring: Handle[] = ["owner", "admin", "recruiter"];

const told = <Data>(hours: number, data: Data): [number, Data] => [hours, data];

/** Adds two weeks of notifications about people and vacancies. */
export function fillNotifications(demo: Demo): void {
  const vacancies = demo.of(fillVacancies);
  const colleagues = [...demo.of(fillUsers).values()].slice(5, 8).map(({ id }) => demo.store.get(user, id)!);
  const changed = colleagues.map(({ id, firstName, lastName }, place) =>
    told(5 + place * 76, { changed_user_id: id, name: `${firstName} ${lastName}` }),
  );
  insertPastNotifications(demo, personChanged, everybody, changed);
  const published = ["Backend engineer", "Product designer", "QA engineer"].flatMap((name, place) =>
    vacancies[name] ? [told(2 + place * 101, { id: vacancies[name], name, isPublished: place !== 1 })] : [],
  );
  insertPastNotifications(demo, vacancyPublished, hiring, published);
  insertPastNotifications(demo, careerPageChanged, hiring, [[290, { settings: ["activated", "descriptionChanged"] }]]);
}
