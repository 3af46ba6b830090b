import { declareRecord, text, type RecordOf } from "../record.ts";

/** Type of employment, such as full-time or internship. */
export const employment = declareRecord("employment", {
  // Stored as typed, even if it is blank.
  name: text({ required: true, max: 190, trim: false, folded: true }),
  note: text({ max: 5000 }),
});

export type Employment = RecordOf<typeof employment>;
