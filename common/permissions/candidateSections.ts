/*
 * Lists which permission keys belong to which properties, in one table for candidates and a
 * separate one for hirings. The tables are plain data: each entry groups properties that share the
 * same keys, so a property that needs a different key has to move to an entry of its own. Reading
 * and changing are independent. The address, for example, has its own key for reading but is
 * changed with `main.write`, the key that also covers names and email. Entries without `write`,
 * such as quiz results and events, name no key for changes, and `status` names none for reading.
 */
import type { RecordSection } from "./recordSections.ts";

/**
 * Both tables build their keys from this prefix, so `${information}.salary.read` in the hiring
 * table becomes "candidates.information.salary.read": salary and platform keys sit under the
 * candidate's information although the values belong to a hiring. Keys outside the prefix are
 * spelled out.
 */
const information = "candidates.information";

/** Permissions for each section of a candidate. Features that extend candidates add their own entries. */
export const candidateSections: RecordSection[] = [
  {
    properties: ["firstName", "lastName", "middleName", "email", "phone", "genderId", "birthDate", "note", "avatar"],
    read: [`${information}.main.read`],
    write: [`${information}.main.write`],
  },
  {
    properties: ["country", "city", "postalCode", "address"],
    read: [`${information}.address.read`],
    write: [`${information}.main.write`],
  },
  { properties: ["status"], write: ["candidates.archive.delete"], isOutsideForm: true },
  {
    properties: ["contacts"],
    read: [`${information}.additional.contacts.read`],
    write: [`${information}.additional.contacts.write`],
  },
  { properties: ["portfolios"], read: [`${information}.portfolios.read`], write: [`${information}.portfolios.write`], isOutsideForm: true },
  { properties: ["educations"], read: [`${information}.education.read`], write: [`${information}.education.write`] },
  {
    properties: ["experiences"],
    read: [`${information}.experience.read`],
    write: [`${information}.experience.write`],
    isOutsideForm: true,
  },
  { properties: ["languages"], read: [`${information}.languages.read`], write: [`${information}.languages.write`] },
  { properties: ["skills"], read: [`${information}.skills.read`], write: [`${information}.skills.write`] },
  { properties: ["tags"], read: [`${information}.tags.read`], write: [`${information}.tags.write`] },
  { properties: ["files"], read: [`${information}.files.read`], write: [`${information}.files.write`] },
  { properties: ["fieldsValues"], read: [`${information}.customFields.read`], write: [`${information}.customFields.write`] },
  { properties: ["usersCandidates"], read: [`${information}.recruiter.read`], write: [`${information}.recruiter.write`] },
  { properties: ["linkedVacancies"], read: [`${information}.vacancies.read`], write: [`${information}.vacancies.write`] },
  { properties: ["surveyResults", "quizResults"], read: [`${information}.testsForms.read`] },
  { properties: ["evaluationResults"], read: [`${information}.surveys.evaluation.results.other.read`] },
  { properties: ["events"], read: [`${information}.events.read`] },
  // links to assigned forms and tests; they share the permission of custom fields
  { properties: ["tokens"], read: [`${information}.customFields.read`] },
  { properties: ["chats", "chattedAt"], read: ["messages.module.candidates.read"] },
  { properties: ["associatedUser"] },
];

/** Permissions for each section of a hiring, for people who can see hirings. */
export const hiringSections: RecordSection[] = [
  {
    properties: ["candidateCashSalary", "candidateCashCurrency"],
    read: [`${information}.salary.read`],
    write: [`${information}.salary.write`],
  },
  {
    properties: ["platformId", "platformFee"],
    read: [`${information}.platforms.read`],
    write: [`${information}.platforms.write`],
  },
];
