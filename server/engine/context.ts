import type { LanguageCode } from "#common/api.ts";
import type { Store } from "./data/store.ts";
import type { Person } from "./person.ts";

/** For whom something is worked out, when, and from what. Every request of somebody who signed in is one. */
export type Context = {
  person: Person;
  now: Date;
  store: Store;
  /** Where the company opens the client, for the links of a reply. */
  web?: string;
  /** In which language the person reads, where a request has told. */
  language?: LanguageCode;
};

export const contextOf = (store: Store, person: Person): Context => ({ store, person, now: store.now() });
