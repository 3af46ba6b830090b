/*
 * Describes coloured tags and the kinds of records each one applies to, held as a list inside the
 * tag itself.
 */
import { paletteColors } from "../kinds.ts";
import { choice, declareRecord, json, text, type RecordOf } from "../record.ts";

/** Records that can have tags. */
export const tagApplications = ["users", "candidates", "evaluations", "questions"] as const;
export type TagApplication = (typeof tagApplications)[number];

/**
 * `TagApplication` is erased at runtime, so `applications` passes `json` no list of permitted
 * values, unlike `color` with `choice`.
 */
export const tag = declareRecord("tag", {
  name: text({ required: true, max: 190, folded: true }),
  note: text({ max: 5000 }),
  color: choice([...paletteColors, "no_color"], { required: true, default: "no_color" }),
  applications: json<TagApplication[]>({ required: true, default: [] }),
});

export type Tag = RecordOf<typeof tag>;
