import { declareRecord, json, link, text, type RecordOf } from "../record.ts";

// What was changed, by whom and when. Records that an entry names stay readable in it when they are gone.

const change = {
  /** A member, or the part of the record that it belongs to. */
  field: text({ required: true }),
  oldValue: json<unknown>(),
  newValue: json<unknown>(),
  payload: json<Record<string, unknown>>({ default: {} }),
};

export const candidateHistory = declareRecord("candidateHistory", {
  candidateId: link("candidate", { required: true }),
  /** Nobody, where the clock did it. */
  userId: link("user"),
  ...change,
  /** By their ids. */
  relations: json<Record<string, Record<string, unknown>>>({ default: {} }),
});

export const candidatesVacancyHistory = declareRecord("candidatesVacancyHistory", {
  candidateVacancyId: link("candidatesVacancy", { required: true }),
  createdById: link("user"),
  ...change,
});

export type CandidateHistory = RecordOf<typeof candidateHistory>;
