/*
 * Declares the genders that a candidate's `genderId` can link to, each with a required name and an
 * icon from a fixed list, by default "notSet".
 */
import { choice, declareRecord, text, type RecordOf } from "../record.ts";

export const genderIcons = ["notSet", "male", "female", "other"] as const;
export type GenderIcon = (typeof genderIcons)[number];

export const gender = declareRecord("gender", {
  name: text({ required: true, max: 190, folded: true }),
  icon: choice(genderIcons, { required: true, default: "notSet" }),
  note: text({ max: 5000 }),
});

export type Gender = RecordOf<typeof gender>;
