/*
 * Defines the cards of the candidate form as data: each entry names the form fields it covers,
 * renders them through `Content`, and may convert them for the request with `toBody`. The form's
 * field names and the request's differ in places, so the renaming happens here, for example
 * `genderId` to `gender` and `tags` to `tagIds`. The access object from `accessOf` reaches the
 * `isShown`, `isOpen` and `toBody` callbacks as an argument, while the components at the end read
 * it from context. Both ways use `isNew` to keep the source candidate of a copy out of the new
 * record.
 */
import { FieldGroupsValuesField, toFieldValuesPayload } from "#features/fields/public.ts";
import { FilesUploadField, toAttachments } from "#features/files/public.ts";
import { TagsMultiSelectField } from "#features/tags/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { AdditionalContactInfo } from "#kit/person/AdditionalContactInfo.tsx";
import { EducationInfo } from "#kit/person/EducationInfo.tsx";
import { ExperienceInfo } from "#kit/person/ExperienceInfo.tsx";
import { AddressFields } from "#kit/person/form/AddressFields.tsx";
import { withNull, withOrdering, type PersonCard } from "#kit/person/form/cards.tsx";
import { useFormField } from "#kit/person/form/useFormField.ts";
import { PortfolioInfo } from "#kit/person/PortfolioInfo.tsx";
import { HiringsField } from "../hiring/fields/HiringsField.tsx";
import { useFormAccess, type FormAccess } from "./access.ts";
import { toHiringBodies } from "./hirings.ts";
import { MainFields } from "./MainFields.tsx";
import type { FormValues } from "./values.ts";

/** The cards of the candidate form. */
export const candidateCards: PersonCard<FormValues, FormAccess>[] = [
  {
    title: "mainInfo",
    properties: ["firstName", "lastName", "middleName", "genderId", "birthDate", "status", "email", "phone"],
    // with the second permission, users can change the status
    isShown: ({ canEdit, can }) => canEdit("firstName") || can("candidates.archive.delete"),
    isOpen: true,
    Content: MainFields,
    // `sent` lacks the fields that the user may not edit, so an undefined `genderId` means "not
    // sent", while null passes through as `gender: null` and clears the value. An empty phone
    // becomes null.
    toBody: ({ genderId, ...sent }, _, { isNew }) => ({
      ...withNull(sent, "phone"),
      ...(genderId !== undefined && { gender: genderId }),
      // only existing candidates have a birthday to clear
      ...(isNew && !sent.birthDate && { birthDate: undefined }),
    }),
  },
  { title: "address", properties: ["country", "city", "address", "postalCode"], Content: () => <AddressFields feature="candidates" /> },
  { title: "recruiters", properties: ["recruiterIds"], isOpen: true, Content: Recruiters },
  {
    title: "additionalContacts",
    properties: ["contacts"],
    Content: () => <AdditionalContactInfo markDirty />,
    toBody: ({ contacts }) => ({ contacts: withOrdering(contacts) }),
  },
  {
    title: "portfolios",
    properties: ["portfolios"],
    Content: () => <PortfolioInfo markDirty />,
    toBody: ({ portfolios }) => ({ portfolios: withOrdering(portfolios) }),
  },
  {
    title: "education",
    properties: ["educations"],
    // `withoutEmptyYears` is a const declared below this array. That works because the arrow
    // function reads it only when a body is built, after the module has loaded.
    Content: () => <EducationInfo markDirty />,
    toBody: ({ educations = [] }) => ({ educations: educations.map(withoutEmptyYears) }),
  },
  { title: "experience", properties: ["experiences"], Content: () => <ExperienceInfo markDirty /> },
  {
    title: "tags",
    properties: ["tags"],
    Content: () => <TagsMultiSelectField name="tags" label="" application="candidates" markDirty />,
    toBody: ({ tags }) => ({ tagIds: tags }),
  },
  {
    title: "vacancies",
    properties: ["vacancies"],
    isOpen: ({ isOnBoard }) => isOnBoard,
    Content: Hirings,
    // A copy passes null instead of its source, so no row keeps a stored id and the source's
    // archived hirings are not added. For an existing candidate the item is needed, because
    // hirings missing from the request are deleted.
    toBody: ({ vacancies = [] }, _, { item, isNew }) => ({ vacancies: toHiringBodies(vacancies, isNew ? null : item) }),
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
    toBody: ({ fieldGroups = [] }) => ({ fieldsValues: toFieldValuesPayload(fieldGroups) }),
  },
  { title: "note", properties: ["note"], Content: () => <TextEditor fieldName="note" markDirty /> },
];

/** Servers read a missing year as no year. */
const withoutEmptyYears = ({ startYear, endYear, ...education }: FormValues["educations"][number]) => ({
  ...education,
  ...(startYear && { startYear: Number(startYear) }),
  ...(endYear && { endYear: Number(endYear) }),
});

/**
 * The components below are function declarations, which are hoisted, so the array above can refer
 * to them while the module loads.
 */
function Recruiters() {
  return <UsersMultiSelectField {...useFormField("candidates")("recruiterIds")} recruiter />;
}

/**
 * For a new candidate or a copy the field gets no candidate, and a null item also becomes
 * undefined.
 */
function Hirings() {
  const { item, isNew } = useFormAccess();
  return <HiringsField candidate={(!isNew && item) || undefined} />;
}

/**
 * A copy starts without files, so the source candidate is not passed on either.
 */
function Files() {
  const { item, isNew } = useFormAccess();
  return <FilesUploadField entityType="candidates" item={isNew ? undefined : item} />;
}
