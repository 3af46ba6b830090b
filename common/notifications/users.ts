import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Sections of an employee's record, with their properties. */
const sections = {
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
export type PersonSection = keyof typeof sections;

/** Returns the section of a property. Properties without one, such as the password, are not reported. */
export const sectionOfProperty = (property: string) =>
  (Object.keys(sections) as PersonSection[]).find((section) => (sections[section] as string[]).includes(property));

/** Sent when an employee's record changes. `parts` lists the changed sections; earlier versions did not store it. */
export const personChanged = declareNotification<{ changed_user_id: Id; name: string; parts?: readonly PersonSection[] }>(
  "users:common.notification.personData",
  {
    icon: "person",
    translationKey: "users:notices.personChanged",
    linkTo({ changed_user_id: id }, can, reader) {
      if (id === reader) return "/profile";
      return can("users.module.read") && can("users.information.general.other.read") ? `/users/${id}` : undefined;
    },
    lines: ({ name, parts: changed = [] }) => [name, ...changed.map((part) => ({ text: `parts.${part}` }))],
    isOffByDefault: true,
  },
);
