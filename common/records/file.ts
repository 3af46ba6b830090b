import { calculated, choice, declareRecord, link, many, moment, number, text, type RecordOf } from "../record.ts";

/** What a file was sent for: the file manager itself, somebody's picture, another section, a post's poster. */
export const fileAssignments = ["direct", "avatar", "file", "poster"] as const;
export type FileAssignment = (typeof fileAssignments)[number];

/** What lies in the file manager is the company's or one person's own. */
const fileLocations = ["home", "personal"] as const;
export type FileLocation = (typeof fileLocations)[number];

export const file = declareRecord(
  "file",
  {
    /** Without the extension, which is its `format`. */
    name: text({ required: true, max: 255, folded: true }),
    /** The whole name that it was sent with. */
    originalName: text(),
    format: text({ required: true }),
    mimetype: text({ required: true }),
    size: number({ required: true, integer: true }),
    /** Of a picture, as it is looked at. */
    width: number({ integer: true }),
    height: number({ integer: true }),
    assignment: choice(fileAssignments, { required: true }),
    location: choice(fileLocations, { required: true, default: "home" }),
    directoryId: link("fileDirectory"),
    /** Since when it lies in the trash. */
    trashedAt: moment(),
    createdById: link("user"),
    /** The text that let it go last. */
    formerTextId: text(),
    /** The employee or candidate about whom it was sent, once the comment has let it go. */
    formerSubjectId: text(),
  },
  {},
  calculated<{
    /** Its place in the list that was asked for. */
    index?: number;
  }>(),
);

export type StoredFile = RecordOf<typeof file> & { createdBy?: string | null };

export const fileDirectory = declareRecord(
  "fileDirectory",
  {
    name: text({ required: true, max: 190, folded: true }),
    location: choice(fileLocations, { required: true, default: "home" }),
    parentId: link("fileDirectory"),
    createdById: link("user"),
  },
  { children: many("fileDirectory", "parentId"), files: many("file", "directoryId") },
);

export type FileDirectory = RecordOf<typeof fileDirectory>;
