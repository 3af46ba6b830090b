/*
 * Describes the employee form as a list of cards: the properties a card covers, the component that
 * shows them and, where the service expects another shape, a `toBody` that converts them. `toBody`
 * receives the card's fields that are to be sent, then the values of the form, including those of
 * other cards, then the access. A card without it sends its fields under their own names.
 * `OwnForm` picks from this list by title, so renaming "password", "access" or "candidate" here
 * would bring that card into the user's own profile.
 */
import { serverSupports } from "#core/requests/capabilities.ts";
import { FilesUploadField, toAttachments } from "#features/files/public.ts";
import { FieldGroupsValuesField, toFieldValuesPayload } from "#features/fields/public.ts";
import { GendersSingleSelectField } from "#features/genders/public.ts";
import { TagsMultiSelectField } from "#features/tags/public.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { AdditionalContactInfo } from "#kit/person/AdditionalContactInfo.tsx";
import { ChildInfo } from "#kit/person/ChildInfo.tsx";
import { EducationInfo } from "#kit/person/EducationInfo.tsx";
import { PortfolioInfo } from "#kit/person/PortfolioInfo.tsx";
import { AddressFields } from "#kit/person/form/AddressFields.tsx";
import { withNull, withOrdering, type PersonCard } from "#kit/person/form/cards.tsx";
import { withoutIds } from "#kit/person/form/values.ts";
import { canSelectRole, useFormAccess, type FormAccess } from "./access.ts";
import { AccessCard, canSelectStatus } from "./AccessCard.tsx";
import { hasJobFields, JobCard } from "./JobCard.tsx";
import { CandidateCard } from "./CandidateCard.tsx";
import { MainCard } from "./MainCard.tsx";
import { PasswordCard, PasswordSwitch } from "./PasswordCard.tsx";
import type { FormValues } from "./values.ts";

export type EmployeeCard = PersonCard<FormValues, FormAccess>;

/** Returns the rows of a list as sent. Servers that replace all of them do not expect their ids. */
const toRows = <R extends { id?: string }>(rows: R[] = []) => (serverSupports("listChanges") ? rows : withoutIds(rows));

/** The cards of the employee form. Other features can add their own. */
export const employeeCards: EmployeeCard[] = [
  {
    title: "mainInfo",
    properties: ["firstName", "lastName", "middleName", "genderId", "birthDate", "timezone", "email", "phone", "isInvite", "avatar"],
    isOpen: true,
    Content: MainCard,
    // A missing `genderId` means that it is not to be sent, whereas null is passed on as a cleared
    // gender. An empty avatar is left out.
    toBody: ({ genderId, isInvite, avatar, ...sent }, { status }, { isNew }) => ({
      ...withNull(sent, "middleName", "phone"),
      ...(avatar && { avatar }),
      ...(genderId !== undefined && { gender: genderId }),
      // the form offers to invite an existing employee only with this status
      ...(isInvite && (isNew || status === "inactive") && { isInvite }),
    }),
  },
  {
    title: "password",
    properties: ["newPassword", "password", "isTmpPassword", "sendChangePasswordEmail"],
    Content: PasswordCard,
    Action: PasswordSwitch,
    // The status belongs to the access card, so it is read from the form's values: a password
    // typed before the employee is blocked in the same form is not sent. `newPassword` is missing
    // if it was not changed or the user cannot edit it, and then counts as "none". For a new
    // employee that still leads to `password: null`.
    toBody({ newPassword = "none", sendChangePasswordEmail, ...sent }, { password, status }, { isNew }) {
      // the form offers a new password only for active employees
      const keepsPassword = !isNew && (newPassword === "none" || status !== "active");
      // This drops the other fields of the card as well: with "none" and `isTmpPassword: true`,
      // nothing is sent for an existing employee.
      if (keepsPassword) return {};
      // without a password, the service generates one
      return { ...sent, ...(!isNew && { sendChangePasswordEmail }), password: newPassword === "typed" ? password.trim() : null };
    },
  },
  {
    title: "access",
    properties: ["roleId", "status"],
    // One editable select is enough to show the card.
    isShown: (access) => canSelectRole(access) || canSelectStatus(access),
    Content: AccessCard,
  },
  {
    title: "address",
    properties: ["country", "city", "address", "postalCode"],
    // The arrow function is created once, together with the list. If it were created while
    // rendering, React would see a new component type each time and mount the fields anew.
    Content: () => <AddressFields feature="users" />,
    // Only a cleared country becomes null; a cleared city is sent as "".
    toBody: (sent) => withNull(sent, "country"),
  },
  { title: "candidate", properties: ["candidateId"], Content: CandidateCard },
  {
    title: "jobInfo",
    properties: [
      "hireDate",
      "testPeriod",
      "dismissalDate",
      "dismissalType",
      "dismissalComment",
      "departmentId",
      "positionId",
      "levelId",
      "supervisorUserId",
      "timetableId",
      "locationId",
      "employmentId",
      "salary",
      "salaryCurrency",
    ],
    isShown: hasJobFields,
    isOpen: true,
    Content: JobCard,
    toBody: (sent) => withNull(sent, "salaryCurrency"),
  },
  {
    title: "additionalContacts",
    properties: ["contacts"],
    Content: () => <AdditionalContactInfo markDirty />,
    // The rows are numbered in the order of the form, so the first contact gets `ordering` 0.
    toBody: ({ contacts }) => ({ contacts: withOrdering(toRows(contacts)) }),
  },
  {
    title: "portfolios",
    properties: ["portfolios"],
    Content: () => <PortfolioInfo markDirty />,
    toBody: ({ portfolios }) => ({ portfolios: withOrdering(toRows(portfolios)) }),
  },
  {
    title: "education",
    properties: ["educations"],
    Content: () => <EducationInfo markDirty />,
    // Unlike contacts and portfolios, these rows carry no `ordering`.
    toBody: ({ educations }) => ({ educations: toRows(educations) }),
  },
  { title: "children", properties: ["children"], Content: () => <ChildInfo markDirty GendersSelectField={GendersSingleSelectField} /> },
  {
    title: "tags",
    properties: ["tags"],
    // Besides the right to edit the employee's tags, the user needs the right to read the tags to
    // choose from.
    isShown: ({ canEdit, can, hasTags }) => hasTags && canEdit("tags") && can("tags.module.read"),
    Content: () => <TagsMultiSelectField name="tags" label="" application="users" markDirty />,
    toBody: ({ tags }) => ({ tagIds: tags }),
  },
  {
    title: "files",
    properties: ["files"],
    Content: Files,
    toBody: ({ files = [] }) => ({ files: toAttachments(files as Parameters<typeof toAttachments>[0]) }),
  },
  {
    properties: ["fieldGroups"],
    Content: () => <FieldGroupsValuesField collapsible collapseStartState markDirty />,
    // `canEdit("fieldGroups")` checks the write permission under the name used here,
    // `fieldsValues`.
    toBody: ({ fieldGroups = [] }) => ({ fieldsValues: toFieldValuesPayload(fieldGroups) }),
  },
  {
    title: "note",
    properties: ["note"],
    // users edit the note about themselves only in their profile
    isShown: ({ canEdit, isOwn, section }) => canEdit("note") && (!isOwn || section === "profile"),
    Content: () => <TextEditor fieldName="note" markDirty />,
  },
];

/**
 * For a copy, `item` is the employee who is copied, so it is withheld: the files of a new employee
 * must not be tied to that record. The list above can refer to this function because function
 * declarations are hoisted.
 */
function Files() {
  const { item, isNew } = useFormAccess();
  return <FilesUploadField entityType="users" item={isNew ? undefined : item} />;
}
