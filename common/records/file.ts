import { calculated, choice, declareRecord, flag, link, many, moment, number, text, type RecordOf } from "../record.ts";

/** Purpose of the upload: file manager, profile picture, another section or a post's poster. */
export const fileAssignments = ["direct", "avatar", "file", "poster"] as const;
export type FileAssignment = (typeof fileAssignments)[number];

/** Folders of the file manager: shared or personal. */
const fileLocations = ["home", "personal"] as const;
export type FileLocation = (typeof fileLocations)[number];

export const file = declareRecord(
  "file",
  {
    /** Name without extension, which is in `format`. */
    name: text({ required: true, max: 255, folded: true }),
    /** Complete name of the uploaded file. */
    originalName: text(),
    format: text({ required: true }),
    mimetype: text({ required: true }),
    size: number({ required: true, integer: true }),
    /** Width of an image in pixels, with its orientation applied. */
    width: number({ integer: true }),
    height: number({ integer: true }),
    assignment: choice(fileAssignments, { required: true }),
    location: choice(fileLocations, { required: true, default: "home" }),
    directoryId: link("fileDirectory"),
    /** When the file was moved to the trash. */
    trashedAt: moment(),
    createdById: link("user"),
    /** Last record whose text contained the file. Only users who can read the record can open the file, even if the text has changed. */
    formerTextId: text(),
    /** Employee or candidate on whose record a comment contained the file. Only users who can see this person can open it. */
    formerSubjectId: text(),
    /**
     * Whether a record that contained the file was deleted, or somebody other than the uploader removed the file from it. The right to the
     * record cannot be checked any more, so it ends for all.
     */
    wasInDeletedRecord: flag(),
  },
  {},
  calculated<{
    /** Position in the requested list. */
    index?: number;
  }>(),
);

export type StoredFile = RecordOf<typeof file>;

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
