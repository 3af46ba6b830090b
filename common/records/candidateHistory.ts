import { declareRecord, json, link, text, type RecordOf } from "../record.ts";

// History of changes. Records that an entry refers to stay readable after their deletion.

const change = {
  /** Changed property, or its section of the record. */
  field: text({ required: true }),
  oldValue: json<unknown>(),
  newValue: json<unknown>(),
  payload: json<Record<string, unknown>>({ default: {} }),
};

export const candidateHistory = declareRecord("candidateHistory", {
  candidateId: link("candidate", { required: true }),
  /** Null for automatic changes. */
  userId: link("user"),
  ...change,
  /** Records that the values refer to, by kind and id. */
  relations: json<Record<string, Record<string, unknown>>>({ default: {} }),
});

export const candidateHiringHistory = declareRecord("candidatesVacancyHistory", {
  candidateVacancyId: link("candidatesVacancy", { required: true }),
  createdById: link("user"),
  ...change,
});

export type CandidateHistory = RecordOf<typeof candidateHistory>;
