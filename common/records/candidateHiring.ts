import type { Id } from "../api.ts";
import { calculated, choice, day, declareRecord, flag, link, links, moment, number, owned, text, type RecordOf } from "../record.ts";
import { stepTypes } from "./step.ts";

const hiringStatuses = ["active", "archived"] as const;
export type HiringStatus = (typeof hiringStatuses)[number];

const hiringStepStatuses = ["unset", "pending", "success", "reject"] as const;
export type HiringStepStatus = (typeof hiringStepStatuses)[number];

/** Hiring: the application of a candidate to a vacancy. */
export const candidateHiring = declareRecord(
  "candidatesVacancy",
  {
    candidateId: link("candidate", { required: true }),
    /** Null once the vacancy is deleted. */
    vacancyId: link("vacancy"),
    status: choice(hiringStatuses, { required: true, default: "active" }),
    /** Copy of the current step's id, indexed for lists. */
    currentStepId: link("step"),
    /** Outcome, while the candidate is on a closing step. */
    closedStatus: choice(stepTypes),
    closedAt: day(),
    candidateCashSalary: text({ max: 190, format: "salary" }),
    candidateCashCurrency: text({ max: 3 }),
    /** Source of the candidate and its cost. */
    platformId: link("platform"),
    platformFee: text({ max: 190 }),
    locationId: link("location", { guards: true }),
  },
  {
    employments: links("employment"),
    /** Steps that the candidate has entered, the current one first. */
    linkedSteps: owned("candidatesStep", "candidateVacancyId", "-current"),
  },
);

/** A candidate's status on one step of a vacancy. */
export const candidateHiringStep = declareRecord(
  "candidatesStep",
  {
    candidateVacancyId: link("candidatesVacancy", { required: true }),
    stepId: link("step", { required: true }),
    status: choice(hiringStepStatuses, { required: true, default: "unset" }),
    /** Current step. A hiring with steps has exactly one. */
    current: flag(),
    note: text({ max: 5000 }),
    /** Vacancy whose board shows the card: set while the step is current and the hiring is open. */
    boardId: link("vacancy"),
    /** Position of the card in its column, ascending. */
    ordering: number({ integer: true }),
    activatedAt: moment(),
  },
  {},
  calculated<{
    /** Zero-based position of the card in its column, if the board was requested. */
    index?: number;
  }>(),
);

/** Step and status of a hiring before a move, to detect concurrent changes. */
export type HiringState = { status: HiringStatus; stepId: Id; stepStatus: HiringStepStatus };

export type CandidatesVacancy = RecordOf<typeof candidateHiring>;
export type CandidatesStep = RecordOf<typeof candidateHiringStep>;
