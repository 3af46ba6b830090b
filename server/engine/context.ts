import type { LanguageCode } from "#common/api.ts";
import type { Store } from "./data/store.ts";
import type { Query } from "./http/query.ts";
import type { Person } from "./person.ts";

/** User, time and data for which a response is created. The `Call` of an authenticated request is also a context. */
export type Context = {
  person: Person;
  now: Date;
  store: Store;
  /** URL of the company's client, for links in responses. */
  clientUrl?: string;
  /** Language of the request, if there is one. */
  language?: LanguageCode;
  /** Parameters of the request, if there is one. */
  query?: Query;
};

export const contextOf = (store: Store, person: Person): Context => ({ store, person, now: store.now() });
