/*
 * Describes stored email texts, active unless set otherwise, and the placeholders for names;
 * `trim: false` on the text keeps its outer whitespace.
 */
import { choice, declareRecord, text, type RecordOf } from "../record.ts";

export const templateStatuses = ["active", "archived"] as const;

/** Placeholders for the recipient's first and full name. */
export const templateNameField = "{{Name}}";
/**
 * Does not contain `{{Name}}`, because the braces are part of both strings, so replacing either
 * first leaves the other intact.
 */
export const templateFullNameField = "{{FullName}}";

/** Reusable email text. */
export const template = declareRecord("template", {
  name: text({ required: true, max: 190, folded: true }),
  text: text({ required: true, max: 10_000, trim: false }),
  status: choice(templateStatuses, { required: true, default: "active" }),
  note: text({ max: 5000 }),
});

export type Template = RecordOf<typeof template>;
