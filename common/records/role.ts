import { declareRecord, json, text, type RecordOf } from "../record.ts";

/** What its holders may do: permission keys, among them "owner" (everything) and "all" (everything but handing the company over). */
export const role = declareRecord("role", {
  name: text({ required: true, max: 190, folded: true }),
  note: text({ max: 5000 }),
  permissions: json<string[]>({ required: true, default: [] }),
});

export type Role = RecordOf<typeof role>;
