import { choice, declareRecord, link, number, text, type RecordOf } from "../record.ts";

/** What a file was sent for: the file manager itself, somebody's picture, another section, a post's poster. */
export const fileAssignments = ["direct", "avatar", "file", "poster"] as const;
export type FileAssignment = (typeof fileAssignments)[number];

export const file = declareRecord("file", {
  /** Without the extension, which is its `format`. */
  name: text({ required: true, folded: true }),
  format: text({ required: true }),
  mimetype: text({ required: true }),
  size: number({ required: true, integer: true }),
  assignment: choice(fileAssignments, { required: true }),
  createdById: link("user"),
});

export type StoredFile = RecordOf<typeof file> & { createdBy?: string | null };
