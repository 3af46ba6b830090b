import { calculated, declareRecord, text, type RecordOf } from "../record.ts";

/** Job platform, where vacancies are published and candidates come from. */
export const platform = declareRecord(
  "platform",
  {
    name: text({ required: true, max: 190, folded: true }),
    url: text({ max: 190, format: "site" }),
    note: text({ max: 5000 }),
  },
  {},
  // The candidates and vacancies features supply the counts.
  calculated<{ candidatesCount?: number; vacanciesCount?: number }>(),
);

export type Platform = RecordOf<typeof platform>;
