import { declareRecord, text, type RecordOf } from "../record.ts";

/** How somebody is employed: full time, for a project, as an intern. */
export const employment = declareRecord("employment", {
  name: text({ required: true, max: 190, trim: false, folded: true }),
  note: text({ max: 5000 }),
});

export type Employment = RecordOf<typeof employment>;
