import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** What people call the parts of a record, with the members that belong to each. */
const parts = {
  name: ["firstName", "lastName", "middleName"],
  photo: ["avatar"],
  contacts: ["email", "phone", "contacts", "country", "city", "postalCode", "address"],
  personal: ["birthDate", "genderId", "children"],
  job: ["hireDate", "testPeriod", "departmentId", "positionId", "levelId", "locationId", "employmentId", "timetableId", "supervisorUserId"],
  salary: ["salary", "salaryCurrency"],
  status: ["status", "dismissalDate", "dismissalType", "dismissalComment"],
  role: ["roleId"],
  experience: ["skills", "languages", "educations", "experiences", "portfolios"],
  other: ["note", "tags", "files", "fieldsValues", "inventories"],
};
export type PersonPart = keyof typeof parts;

/** The part to which a member belongs. Passwords, time zones and the like are nobody else's matter. */
export const partOfPerson = (property: string) =>
  (Object.keys(parts) as PersonPart[]).find((part) => (parts[part] as string[]).includes(property));

/** Somebody's record was changed. Those told before there were parts do not say in what. */
export const personChanged = declareNotification<{ changed_user_id: Id; name: string; parts?: readonly PersonPart[] }>(
  "users:common.notification.personData",
  {
    icon: "person",
    words: "users:notices.personChanged",
    leadsTo({ changed_user_id: id }, can, reader) {
      if (id === reader) return "/profile";
      return can("users.module.read") && can("users.information.general.other.read") ? `/users/${id}` : undefined;
    },
    tells: ({ name, parts: changed = [] }) => [name, ...changed.map((part) => ({ text: `parts.${part}` }))],
    isOff: true,
  },
);
