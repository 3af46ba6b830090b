import type { Id } from "../api.ts";
import { calculated, choice, day, declareRecord, flag, link, links, moment, number, owned, text, type RecordOf } from "../record.ts";
import { stepTypes } from "./step.ts";

const hiringStatuses = ["active", "archived"] as const;
export type HiringStatus = (typeof hiringStatuses)[number];

const hiringStepStatuses = ["unset", "pending", "success", "reject"] as const;
export type HiringStepStatus = (typeof hiringStepStatuses)[number];

/** A candidate's way through one vacancy. */
export const candidatesVacancy = declareRecord(
  "candidatesVacancy",
  {
    candidateId: link("candidate", { required: true }),
    /** Nothing once the vacancy is deleted. */
    vacancyId: link("vacancy"),
    status: choice(hiringStatuses, { required: true, default: "active" }),
    /** Where the candidate stands: the same as the current one of the steps, so that lists find it at once. */
    currentStepId: link("step"),
    /** How it ended, while the candidate stands on a closing step. */
    closedStatus: choice(stepTypes),
    closedAt: day(),
    candidateCashSalary: text({ max: 190, format: "salary" }),
    candidateCashCurrency: text({ max: 3 }),
    /** Where the candidate comes from, and what that costs. */
    platformId: link("platform"),
    platformFee: text({ max: 190 }),
    locationId: link("location", { guards: true }),
  },
  {
    employments: links("employment"),
    /** The steps that the candidate has touched, the current one first. */
    linkedSteps: owned("candidatesStep", "candidateVacancyId", "-current"),
  },
);

/** How a candidate stands on one step of a vacancy. */
export const candidatesStep = declareRecord(
  "candidatesStep",
  {
    candidateVacancyId: link("candidatesVacancy", { required: true }),
    stepId: link("step", { required: true }),
    status: choice(hiringStepStatuses, { required: true, default: "unset" }),
    /** Here the candidate stands; a hiring with steps has exactly one such. */
    current: flag(),
    note: text({ max: 5000 }),
    /** The vacancy on whose board the card stands: it does while the candidate stands here and the hiring goes on. */
    boardId: link("vacancy"),
    /** The place of the card in its column, the lowest number first. */
    ordering: number({ integer: true }),
    activatedAt: moment(),
  },
  {},
  calculated<{
    /** The place of the card in its column, the first being 0, where a board was asked for. */
    index?: number;
  }>(),
);

/** Where a hiring stood, and how, when somebody began to move it. */
export type HiringState = { status: HiringStatus; stepId: Id; stepStatus: HiringStepStatus };

export type CandidatesVacancy = RecordOf<typeof candidatesVacancy>;
export type CandidatesStep = RecordOf<typeof candidatesStep>;
