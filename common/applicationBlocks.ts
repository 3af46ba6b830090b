import type { SurveyApplicationBlockType } from "./records/survey.ts";

export type BlockFieldValues = {
  /** Requested field, or the selected list entry: a contact type or a skill id. */
  name: string;
  visible: boolean;
  required: boolean;
  allowSalaryRange?: boolean;
  cashCurrency?: string | null;
  filesLimit?: number | string | null;
};

/** Settings of one block of an application form, such as the address. */
export type BlockValues = {
  id?: string;
  name: string;
  originalName: string;
  type: SurveyApplicationBlockType;
  allowCustomOption: boolean;
  visible: boolean;
  description: string;
  applicationBlockFields: BlockFieldValues[];
};

type BlockKind = {
  originalName: string;
  type: SurveyApplicationBlockType;
  /** Fields of a new form. Lists start with one entry of the type "other", which the author of the form can change. */
  fields: string[];
  /** Fields that every application form includes. */
  alwaysIncluded?: string[];
  /** Translation key of the entries, for blocks that are lists. */
  entries?: string;
};

/** The ten blocks, in the order in which forms store them. */
export const blockKinds: BlockKind[] = [
  {
    originalName: "mainInfo",
    type: "main_info",
    fields: ["firstName", "lastName", "middleName", "gender", "birthDate", "email", "phoneNumber"],
    alwaysIncluded: ["firstName", "lastName"],
  },
  { originalName: "address", type: "address", fields: ["country", "city", "postalCode", "address"] },
  { originalName: "additionalContacts", type: "additional_contacts", fields: ["other"], entries: "additionalContacts" },
  { originalName: "portfolios", type: "portfolio", fields: ["other"], entries: "portfolios" },
  {
    originalName: "education",
    type: "education",
    fields: ["university", "specialty", "degree", "studyPeriod"],
    alwaysIncluded: ["university", "specialty", "degree"],
  },
  {
    originalName: "experience",
    type: "work_experience",
    fields: ["company", "position", "workPeriod"],
    alwaysIncluded: ["company", "position"],
  },
  { originalName: "skills", type: "skills", fields: ["other"], entries: "skills" },
  { originalName: "languages", type: "languages", fields: ["other"], entries: "languages" },
  { originalName: "salaryExpectations", type: "salary_expectations", fields: ["salaryExpectations"] },
  { originalName: "files", type: "files", fields: ["files"] },
];

const extras: Partial<Record<SurveyApplicationBlockType, Partial<BlockFieldValues>>> = {
  salary_expectations: { allowSalaryRange: false, cashCurrency: "" },
  files: { filesLimit: 1 },
};

/** Default blocks of a new application form: all of them. */
export const defaultBlocks = (): BlockValues[] =>
  blockKinds.map(({ originalName, type, fields }) => ({
    name: "",
    originalName,
    type,
    allowCustomOption: false,
    visible: true,
    description: "",
    applicationBlockFields: fields.map((name) => ({ name, visible: true, required: true, ...extras[type] })),
  }));
