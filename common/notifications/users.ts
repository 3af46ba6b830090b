import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Sections of an employee's record, with their properties. */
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

/** Returns the section of a property. Properties without one, such as the password, are not reported. */
export const partOfPerson = (property: string) =>
  (Object.keys(parts) as PersonPart[]).find((part) => (parts[part] as string[]).includes(property));

/** Sent when an employee's record changes. Notifications stored by earlier versions have no `parts`. */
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
