/*
 * Maps properties of a candidate and of a hiring to the permission keys for reading and changing
 * them, then derives the keys for the form from both lists. An entry may lack a side: `status`
 * names only a key for changes, `events` only one for reading, and `associatedUser` neither.
 * `formKeys` runs once while the module loads, on a new array spread from the two lists, so both
 * must be declared above that call, and an entry pushed into either list later does not reach it.
 * The entries for `status`, `portfolios` and `experiences` are marked `apart`.
 */
import { formKeys, type Part } from "./parts.ts";

/**
 * Prefix of the keys in both lists: `${information}.tags.read` becomes
 * "candidates.information.tags.read". Changing it changes each key built from it. The keys for
 * `status` and for chats lie outside this prefix and are therefore written in full.
 */
const information = "candidates.information";

/** Who reads and changes what of a candidate. A feature that adds something to candidates adds its line. */
export const candidateParts: Part[] = [
  {
    members: ["firstName", "lastName", "middleName", "email", "phone", "genderId", "birthDate", "note", "avatar"],
    read: [`${information}.main.read`],
    write: [`${information}.main.write`],
  },
  {
    members: ["country", "city", "postalCode", "address"],
    read: [`${information}.address.read`],
    write: [`${information}.main.write`],
  },
  { members: ["status"], write: ["candidates.archive.delete"], apart: true },
  {
    members: ["contacts"],
    read: [`${information}.additional.contacts.read`],
    write: [`${information}.additional.contacts.write`],
  },
  { members: ["portfolios"], read: [`${information}.portfolios.read`], write: [`${information}.portfolios.write`], apart: true },
  { members: ["educations"], read: [`${information}.education.read`], write: [`${information}.education.write`] },
  { members: ["experiences"], read: [`${information}.experience.read`], write: [`${information}.experience.write`], apart: true },
  { members: ["languages"], read: [`${information}.languages.read`], write: [`${information}.languages.write`] },
  { members: ["skills"], read: [`${information}.skills.read`], write: [`${information}.skills.write`] },
  { members: ["tags"], read: [`${information}.tags.read`], write: [`${information}.tags.write`] },
  { members: ["files"], read: [`${information}.files.read`], write: [`${information}.files.write`] },
  { members: ["fieldsValues"], read: [`${information}.customFields.read`], write: [`${information}.customFields.write`] },
  { members: ["usersCandidates"], read: [`${information}.recruiter.read`], write: [`${information}.recruiter.write`] },
  { members: ["linkedVacancies"], read: [`${information}.vacancies.read`], write: [`${information}.vacancies.write`] },
  { members: ["surveyResults", "quizResults"], read: [`${information}.testsForms.read`] },
  { members: ["evaluationResults"], read: [`${information}.surveys.evaluation.results.other.read`] },
  { members: ["events"], read: [`${information}.events.read`] },
  { members: ["tokens"], read: [`${information}.customFields.read`] },
  { members: ["chats", "chattedAt"], read: ["messages.module.candidates.read"] },
  { members: ["associatedUser"] },
];

/** The same of one hiring, for those who know of hirings. */
export const hiringParts: Part[] = [
  {
    members: ["candidateCashSalary", "candidateCashCurrency"],
    read: [`${information}.salary.read`],
    write: [`${information}.salary.write`],
  },
  {
    members: ["platformId", "platformFee"],
    read: [`${information}.platforms.read`],
    write: [`${information}.platforms.write`],
  },
];

/** Who may change any of these parts of a candidate, or of a hiring, opens the form. */
export const candidateFormKeys = formKeys([...candidateParts, ...hiringParts]);
