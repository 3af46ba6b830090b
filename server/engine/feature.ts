import type { Permission } from "#common/permissions/index.ts";
import type { Field } from "#common/record.ts";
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
  /**
   * Somebody leaves: they are dismissed, blocked or deleted. What waits for them goes to others here, in the same transaction
   * and before a deletion. Saving the record of somebody who has left calls it again.
   */
  personLeaves?: (cause: Cause, person: User) => void;
};
