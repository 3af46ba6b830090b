/*
 * Decides which user records a person may read as a whole, and which members of a readable record
 * need a further permission. `mayReadUser` judges the record by identity, status and office. The
 * table `parts` groups members with the permissions that open them, and `userMembers` turns it
 * into one `read` right for each member name. A member that is missing from the table gets no
 * right here, so a new confidential one has to be added to it.
 */
import { profilePermissions as own, usersPermissions as others } from "#common/permissions/people.ts";
import type { Kind, Right } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Row } from "../engine/data/table.ts";
import type { Person } from "../engine/person.ts";

/** The office in which somebody works. */
export const officeOf = (store: Store, id: string) =>
  store.remember(
    `office of ${id}`,
    () => store.first<{ locationId: string | null }>("SELECT locationId FROM user WHERE id = ?", id)?.locationId,
  );

/** Whose whole record somebody sees. Everybody else is known by name. */
export function mayReadUser(person: Person, { id, locationId, status }: Row, store: Store): boolean {
  // One's own record comes first, so it needs neither the module permission nor the one for
  // archived people.
  if (person.id === id) return true;
  // The permission for archived people comes on top of the module permission and does not replace
  // the office check below.
  if (!person.may(others.ModuleRead) || (status === "archived" && !person.may(others.InformationDismissedOtherRead))) return false;
  // Without the permission for other offices, the record must have the same `locationId` as the
  // reader's own.
  return person.may(others.LocationOtherRead) || locationId === officeOf(store, person.id);
}

/**
 * A missing `own` and an empty one differ: without the list people see these members in their own
 * record, while an empty list makes `opens` call `person.may` with no keys at all.
 */
type Part = {
  members: string[];
  /** The keys that open it in one's own record, where not everybody sees it. */
  own?: string[];
  /** Those that open it in the records of others. */
  others: string[];
};

/** What not everybody sees who may read the record. Whoever may change a part may see it too. */
const parts: Part[] = [
  {
    members: ["country", "city", "postalCode", "address"],
    others: [others.InformationAddressOtherRead, others.InformationGeneralOtherWrite],
  },
  {
    members: ["departmentId", "levelId", "timetableId", "employmentId"],
    others: [others.InformationJobOtherRead, others.InformationJobOtherWrite],
  },
  {
    members: ["salary", "salaryCurrency"],
    own: [own.InformationSalaryRead, own.InformationSalaryWrite],
    others: [others.InformationSalaryOtherRead, others.InformationSalaryOtherWrite],
  },
  {
    members: ["contacts"],
    own: [own.InformationAdditionalContactsRead, own.InformationAdditionalContactsWrite],
    others: [others.InformationAdditionalContactsOtherRead, others.InformationAdditionalContactsOtherWrite],
  },
  {
    members: ["portfolios"],
    own: [own.InformationPortfolioRead, own.InformationPortfolioWrite],
    others: [others.InformationPortfoliosOtherRead, others.InformationPortfoliosOtherWrite],
  },
  {
    members: ["languages"],
    own: [own.InformationLanguagesRead, own.InformationLanguagesWrite],
    others: [others.InformationLanguagesOtherRead, others.InformationLanguagesOtherWrite],
  },
  {
    members: ["skills"],
    own: [own.InformationSkillsRead, own.InformationSkillsWrite],
    others: [others.InformationSkillsOtherRead, others.InformationSkillsOtherWrite],
  },
  {
    members: ["fieldsValues"],
    own: [own.InformationFieldsRead, own.InformationFieldsWrite],
    others: [others.InformationFieldsOtherRead, others.InformationFieldsOtherWrite],
  },
  {
    members: ["tags"],
    own: [own.InformationTagsRead, own.InformationTagsWrite],
    others: [others.InformationTagsOtherRead, others.InformationTagsOtherWrite],
  },
  {
    members: ["educations"],
    own: [own.InformationEducationRead, own.InformationEducationWrite],
    others: [others.InformationEducationOtherRead, others.InformationEducationOtherWrite],
  },
  {
    members: ["children"],
    own: [own.InformationChildrenRead, own.InformationChildrenWrite],
    others: [others.InformationChildrenOtherRead, others.InformationChildrenOtherWrite],
  },
  {
    members: ["note"],
    own: [own.InformationNoteSelfRead, own.InformationNoteSelfWrite],
    others: [others.InformationNoteOtherRead, others.InformationNoteOtherWrite],
  },
  {
    members: ["dismissalDate"],
    own: [own.InformationDismissalDateRead],
    others: [others.InformationDismissalDateOtherRead, others.BlockArchivedOtherWrite],
  },
  // the person may not know of it yet
  { members: ["dismissalType", "dismissalComment"], own: [], others: [others.InformationDismissalDetailsOtherRead] },
  // whoever may block people must see who is the owner
  { members: ["roleId"], others: [others.RoleOtherRead, others.RoleOtherWrite, others.BlockArchivedOtherWrite] },
  { members: ["isTmpPassword"], others: [others.OtherPassword] },
  { members: ["slackUserId", "telegramId", "tokens"], others: [] },
];

/**
 * The two lists are never combined. Somebody who holds only the `others` keys for salaries does
 * not see their own salary through them, since their own record is checked against `own` alone.
 * The address has no `own` list, so it is open in one's own record without any key.
 */
const opens =
  (part: Part): Right =>
  (person, { id }) =>
    person.id === id ? !part.own || person.may(...part.own) : person.may(...part.others);

/**
 * Each member becomes a key of its own, so `salary` and `salaryCurrency` get separate entries with
 * the same rule. A name must stand in one part only, because `Object.fromEntries` keeps just the
 * last entry for a repeated key.
 */
export const userMembers: Kind["members"] = Object.fromEntries(
  parts.flatMap((part) => part.members.map((member) => [member, { read: opens(part) }])),
);
