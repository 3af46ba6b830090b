import { calculated, choice, declareRecord, flag, link, links, number, owned, text, type RecordOf } from "../record.ts";

export const vacancyStatuses = ["open", "close", "archive"] as const;
export type VacancyStatus = (typeof vacancyStatuses)[number];

/** Years of experience that a vacancy may ask for. */
export const vacancyExperiences = ["0", "0.5", "1", "1.5", "2", "3", "4", "5"] as const;
export type VacancyExperience = (typeof vacancyExperiences)[number];

/** An opening for which the company hires. */
export const vacancy = declareRecord(
  "vacancy",
  {
    name: text({ required: true, max: 190, folded: true }),
    status: choice(vacancyStatuses, { required: true, default: "open" }),
    description: text({ max: 5000 }),
    note: text({ max: 5000 }),
    isHot: flag(),
    experienceFrom: choice(vacancyExperiences),
    experienceTo: choice(vacancyExperiences),
    cashSalaryMin: number({ min: 0 }),
    cashSalaryMax: number({ min: 0 }),
    cashCurrency: text({ max: 3 }),
    isPublished: flag(),
    publicShortDescription: text({ max: 300 }),
    publicSalary: flag(),
    publicExperience: flag(),
    publicEmploymentType: flag(),
    publicOffice: flag(),
    departmentId: link("department"),
    /** Who made it. */
    userId: link("user"),
  },
  {
    locations: links("location"),
    employments: links("employment"),
    vacancySteps: owned("vacancyStep", "vacancyId", "ordering"),
    platformsVacancies: owned("platformsVacancy", "vacancyId"),
  },
  calculated<{
    /** Those of its office, where it has exactly one. */
    country: string | null;
    city: string | null;
    feedback: number;
    candidatesCount: number;
    activeCandidatesCount: number;
  }>(),
);

/** A stage that its candidates pass, the lowest number first. */
export const vacancyStep = declareRecord(
  "vacancyStep",
  {
    vacancyId: link("vacancy", { required: true }),
    stepId: link("step", { required: true }),
    /** In place of the step's own note. */
    description: text({ max: 5000 }),
    ordering: number({ integer: true }),
  },
  /** In place of those of the step, where there are any. */
  { automations: owned("automation", "vacancyStepId", "ordering") },
);

/** A publication on a job platform. */
export const platformsVacancy = declareRecord("platformsVacancy", {
  vacancyId: link("vacancy", { required: true }),
  platformId: link("platform", { required: true }),
  link: text({ max: 2000, format: "url" }),
});

export type Vacancy = RecordOf<typeof vacancy>;

/** The members that the career site shows beside name and texts, by the flag that makes them public. */
const publicFacts = {
  publicSalary: ["cashSalaryMin", "cashSalaryMax", "cashCurrency"],
  publicExperience: ["experienceFrom", "experienceTo"],
  publicEmploymentType: ["employments"],
  publicOffice: ["locations", "country", "city"],
} as const;
type PublicFlag = keyof typeof publicFacts;

/** What strangers may know of a vacancy. */
export const publicProperties = (vacancy: { [F in PublicFlag]?: unknown }): string[] => [
  "name",
  "description",
  "publicShortDescription",
  "updatedAt",
  ...(Object.keys(publicFacts) as PublicFlag[]).flatMap((flag) => [flag, ...(vacancy[flag] ? publicFacts[flag] : [])]),
];

const isGiven = (value: unknown) => value !== null && value !== undefined && value !== "";
/** Whether the second end of a range is below the first; an open end fits any other. "0" is a value. */
export const isReversed = (from: unknown, to: unknown) => isGiven(from) && isGiven(to) && Number(to) < Number(from);
