import { calculated, choice, day, declareRecord, json, link, links, many, number, one, owned, text, type RecordOf } from "../record.ts";
import {
  contactFields,
  educationFields,
  experienceFields,
  nameFields,
  addressFields,
  portfolioFields,
  type SpokenLanguage,
} from "./personRows.ts";

export const candidateStatuses = ["active", "archived"] as const;
export type CandidateStatus = (typeof candidateStatuses)[number];

/** A person who may join the company. */
export const candidate = declareRecord(
  "candidate",
  {
    ...nameFields,
    email: text({ max: 73, format: "email", folded: true }),
    phone: text({ max: 190, format: "phone", folded: true }),
    /** Picture file. */
    avatar: link("file"),
    status: choice(candidateStatuses, { required: true, default: "active" }),
    birthDate: day(),
    genderId: link("gender"),
    ...addressFields,
    note: text({ max: 5000 }),
    languages: json<SpokenLanguage[]>({ default: [] }),
    /** Office of the last deleted hiring. It restricts access while no hiring has an office. */
    formerLocationId: link("location", { guards: true }),
  },
  {
    contacts: owned("candidatesContact", "candidateId", "ordering"),
    portfolios: owned("candidatesPortfolio", "candidateId", "ordering"),
    educations: owned("candidatesEducation", "candidateId"),
    experiences: owned("candidatesExperience", "candidateId"),
    skills: owned("candidatesSkill", "candidateId", "ordering"),
    tags: links("tag"),
    files: links("file"),
    /** Recruiters responsible for the candidate. */
    usersCandidates: owned("usersCandidates", "candidateId"),
    linkedVacancies: many("candidatesVacancy", "candidateId"),
    /** Employee that the candidate became. */
    associatedUser: one("user", "candidateId"),
  },
  calculated<{
    /** The current user cannot change the candidate. */
    readonly: boolean;
    /** The candidate is the current user, now an employee. */
    byUser: boolean;
  }>(),
);

const candidateId = link("candidate", { required: true });

export const candidatesContact = declareRecord("candidatesContact", { candidateId, ...contactFields });
export const candidatesPortfolio = declareRecord("candidatesPortfolio", { candidateId, ...portfolioFields });
export const candidatesEducation = declareRecord("candidatesEducation", { candidateId, ...educationFields });
export const candidatesExperience = declareRecord("candidatesExperience", { candidateId, ...experienceFields });
export const candidatesSkill = declareRecord("candidatesSkill", {
  candidateId,
  skillId: link("skill", { required: true }),
  rangeId: link("skillRange"),
  ordering: number({ integer: true }),
});

/** A recruiter of a candidate. */
export const usersCandidates = declareRecord("usersCandidates", { candidateId, userId: link("user", { required: true }) });

export type Candidate = RecordOf<typeof candidate>;
