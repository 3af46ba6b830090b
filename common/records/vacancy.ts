import { calculated, choice, declareRecord, flag, link, links, number, owned, text, type RecordOf } from "../record.ts";

export const vacancyStatuses = ["open", "close", "archive"] as const;
export type VacancyStatus = (typeof vacancyStatuses)[number];

/** Selectable years of experience. */
export const vacancyExperiences = ["0", "0.5", "1", "1.5", "2", "3", "4", "5"] as const;
export type VacancyExperience = (typeof vacancyExperiences)[number];

/** Vacancy. */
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
    /** Creator. */
    userId: link("user"),
  },
  {
    locations: links("location"),
    employments: links("employment"),
    vacancySteps: owned("vacancyStep", "vacancyId", "ordering"),
    platformsVacancies: owned("platformsVacancy", "vacancyId"),
  },
  calculated<{
    /** Country and city of the vacancy's office, if it has exactly one. */
    country: string | null;
    city: string | null;
    /** Number of applications, one per candidate; equals `candidatesCount`. */
    feedback: number;
    candidatesCount: number;
    activeCandidatesCount: number;
  }>(),
);

/** Hiring stage of the vacancy, sorted by `ordering` ascending. */
export const vacancyStep = declareRecord(
  "vacancyStep",
  {
    vacancyId: link("vacancy", { required: true }),
    stepId: link("step", { required: true }),
    /** Replaces the step's own note. */
    description: text({ max: 5000 }),
    ordering: number({ integer: true }),
  },
  /** If there are any, they replace the step's own automations. */
  { automations: owned("automation", "vacancyStepId", "ordering") },
);

/** Publication on a job platform. */
export const platformsVacancy = declareRecord("platformsVacancy", {
  vacancyId: link("vacancy", { required: true }),
  platformId: link("platform", { required: true }),
  link: text({ max: 2000, format: "url" }),
});

export type Vacancy = RecordOf<typeof vacancy>;

/** Details on the career site, by the flag that makes them public. */
const publicDetails = {
  publicSalary: ["cashSalaryMin", "cashSalaryMax", "cashCurrency"],
  publicExperience: ["experienceFrom", "experienceTo"],
  publicEmploymentType: ["employments"],
  publicOffice: ["locations", "country", "city"],
} as const;
type PublicFlag = keyof typeof publicDetails;

/** Returns the properties that are public. */
export const publicProperties = (vacancy: { [F in PublicFlag]?: unknown }): string[] => [
  "name",
  "description",
  "publicShortDescription",
  "updatedAt",
  ...(Object.keys(publicDetails) as PublicFlag[]).flatMap((flag) => [flag, ...(vacancy[flag] ? publicDetails[flag] : [])]),
];

const hasValue = (value: unknown) => value !== null && value !== undefined && value !== "";
/** Checks whether the upper limit is below the lower one. Empty limits are valid; "0" counts as a value. */
export const isReversed = (from: unknown, to: unknown) => hasValue(from) && hasValue(to) && Number(to) < Number(from);
