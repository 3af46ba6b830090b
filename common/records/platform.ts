import { calculated, declareRecord, text, type RecordOf } from "../record.ts";

/** Where vacancies are published and candidates come from. */
export const platform = declareRecord(
  "platform",
  {
    name: text({ required: true, max: 190, folded: true }),
    url: text({ max: 190, format: "site" }),
    note: text({ max: 5000 }),
  },
  {},
  // the counts come from the features that have candidates and vacancies
  calculated<{ candidatesCount?: number; vacanciesCount?: number }>(),
);

export type Platform = RecordOf<typeof platform>;
