import type { Id } from "#common/api.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { Field } from "#common/record.ts";
import type { CandidatesVacancy } from "#common/records/candidateHiring.ts";
import type { User } from "#common/records/user.ts";
import type { Call, Cause, Route } from "./call.ts";
import type { Kind } from "./data/kind.ts";
import type { KindExtension } from "./data/kinds.ts";
import type { Store } from "./data/store.ts";
import type { Job } from "./jobs.ts";
import type { Message } from "./messages/index.ts";
import type { Service } from "./service.ts";
import type { Tenant } from "./tenants.ts";

/** Setting of the company, stored and sent as text. */
export type Setting = {
  /** Permissions required to change it; "owner" restricts it to the owner. */
  write: Permission[];
  field: Field;
  /** Returns an error that the field's rules cannot detect. */
  check?: (value: string, call: Call) => Message | undefined;
  /** For settings that are stored elsewhere. */
  storage?: { read: (tenant: Tenant) => string; write: (value: string, call: Call) => void };
  /** Runs when the value has changed. Forms also send unchanged values. */
  onChange?: (value: string, call: Call, before: string) => void;
  /** Runs when all changed settings are stored, once for those that share the function. */
  afterChanges?: (call: Call, changes: SettingChange[]) => void;
};

export type SettingChange = { key: string; value: string; before: string };

/** A candidate has entered a hiring step. */
export type StepEntry = Cause & {
  store: Store;
  at: Date;
  /** User who moved the candidate; null if it happened automatically. */
  author: Id | null;
  /** URL of the company's client, for links. */
  clientUrl?: string;
  hiring: CandidatesVacancy;
  stepId: Id;
  /** The user's answers to the automations that ask before they run, as sent by the form. */
  confirmations: unknown;
};

/** Result of a submitted form, or of a test that has begun. A new one includes the link that was used. */
export type SubmittedResult = { kind: "surveyResult" | "quizResult"; id: Id; tokenId?: Id };

/** Events between features, sent with `service.emit`. The handlers run in the transaction of the sender. */
export type FeatureEvents = {
  /**
   * An employee is dismissed, blocked or deleted, and their tasks need a successor. Runs before a deletion, and again if a blocked employee
   * is dismissed. The cause must not contain the user, who would otherwise not be notified of tasks that they take over.
   */
  personLeaves: (cause: Cause, person: User) => void;
  /** A dismissed or blocked employee is active again, and continues their open tasks. */
  personReturns: (cause: Cause, person: User) => void;
  /** Runs the automations of a step. Returns whether they end the hiring. */
  stepEntered: (entry: StepEntry) => boolean;
  /** An archived hiring was restored on its former step. */
  hiringResumes: (cause: Cause, hiring: CandidatesVacancy) => void;
  /** A form was submitted, a test was begun, or the result of either has changed. */
  resultChanged: (cause: Cause, result: SubmittedResult) => void;
};

/** Feature of the service. */
export type Feature = {
  kinds?: Kind[];
  /** Extensions of other features' records. */
  extensions?: KindExtension[];
  routes?: Route[];
  /** Scheduled jobs by name. */
  jobs?: Record<string, Job>;
  /** Starts a background task for all companies, and returns the function that stops it. */
  start?: (service: Service) => () => Promise<void> | void;
  /** Company settings by key: "users.formatName". */
  settings?: Record<string, Setting>;
  /** Public pages by path prefix. Each function checks whether a page with this id exists or, for an empty id, whether there is any. */
  publicPages?: Record<string, (store: Store, id: string) => boolean>;
  on?: Partial<FeatureEvents>;
};
