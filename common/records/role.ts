import { declareRecord, json, text, type RecordOf } from "../record.ts";

/** Role with permission keys. "owner" grants everything, "all" everything except transferring ownership. */
export const role = declareRecord("role", {
  name: text({ required: true, max: 190, folded: true }),
  note: text({ max: 5000 }),
  permissions: json<string[]>({ required: true, default: [] }),
});

export type Role = RecordOf<typeof role>;
