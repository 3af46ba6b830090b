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

/** One of the company's options. Whatever it holds is stored and sent as text. */
export type Setting = {
  /** Only who holds all of these keys may change it; "owner" leaves it to the owner. */
  write: Permission[];
  field: Field;
  /** Tells what is wrong with a value where the field cannot. */
  check?: (value: string, call: Call) => Message | undefined;
  /** For one that is kept elsewhere than the others. */
  kept?: { read: (tenant: Tenant) => string; write: (value: string, call: Call) => void };
  /** Follows when it has really become another one; forms send what nobody changed too. */
  changed?: (value: string, call: Call, before: string) => void;
  /** Tells of what is stored by now. Settings that share a function are told of together. */
  afterwards?: (call: Call, changes: SettingChange[]) => void;
};

export type SettingChange = { key: string; value: string; before: string };

/** A candidate has come to a step of hiring: who has brought them there, if not the clock, and what they have agreed to. */
export type StepEntry = Cause & {
  store: Store;
  at: Date;
  author: Id | null;
  web?: string;
  hiring: CandidatesVacancy;
  stepId: Id;
  agreed: unknown;
};

/** What somebody has answered to a form or a test. A new one names the link by which it came, as long as that is there. */
export type Answered = { kind: "surveyResult" | "quizResult"; id: Id; link?: Id };

/** What features answer to when it happens in another one, in the same transaction. That one calls `service.tell`. */
export type Happenings = {
  /**
   * Somebody is dismissed, blocked or deleted: what waits for them goes to others. A deletion comes after this, and whoever
   * is blocked may be dismissed later.
   */
  personLeaves: (cause: Cause, person: User) => void;
  /** Somebody who was dismissed or blocked, maybe by mistake, is back: what has waited for them and is still open does so again. */
  personReturns: (cause: Cause, person: User) => void;
  /** Does what the step does by itself, and tells whether that ends the hiring. */
  stepEntered: (entry: StepEntry) => boolean;
  /** Somebody brings back an archived hiring, on the step on which it stood. */
  hiringResumes: (cause: Cause, hiring: CandidatesVacancy) => void;
  answered: (cause: Cause, result: Answered) => void;
};

/** What a feature adds to the service. */
export type Feature = {
  kinds?: Kind[];
  /** What it adds to records of other kinds. */
  extensions?: KindExtension[];
  routes?: Route[];
  /** Work that waits for its time, by name. */
  jobs?: Record<string, Job>;
  /** Goes on as long as the service does, for all companies, and gives what ends it. */
  begins?: (service: Service) => () => Promise<void> | void;
  /** The company's options that belong to it, by key: "users.formatName". */
  settings?: Record<string, Setting>;
  /** Pages that strangers find, by how their addresses begin: whether there is one with this id, or one at all without. */
  publicPages?: Record<string, (store: Store, id: string) => boolean>;
  on?: Partial<Happenings>;
};
