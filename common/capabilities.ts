/**
 * What the local service offers beyond the interface that every server has. Responses list it in `meta.core.capabilities`. The client works
 * without each of them, so it must check `serverSupports` before it relies on one.
 */
export const capabilities = [
  /** Requests with the same `idempotency-key` run only once. */
  "repeatedRequests",
  /**
   * Changes with an outdated `if-match` are rejected with 412, and moves of candidates with an outdated `from` with 422. Changes of a step's
   * note do not need its status. A leave balance that replaces another one takes over the current days if the request contains no number.
   */
  "versions",
  /**
   * Lists in a body can be `{ add, remove }` instead of the complete list. The widgets of a panel and the contacts, links and educations of
   * an employee can be listed with ids, which they then keep.
   */
  "listChanges",
  /** Responses to POST and PATCH contain the requested relations of the saved record. */
  "savedRelations",
  /** Lists of offices contain the number of employees of each, instead of all employees. */
  "officeCounts",
  /**
   * The people of groups, leave policies, events and processes are available in pages, and groups, events and processes contain their
   * numbers. Otherwise each record contains all its people.
   */
  "peopleLists",
  /** The links to a form or test are available in pages, and forms can be requested with only their reusable link. */
  "linkLists",
  /** All tabs of a browser share one event stream, whose events name the page that made the change. */
  "sharedStream",
  /** The event stream contains a message at least every 25 seconds, so that silence means a lost connection. */
  "streamPings",
] as const;
export type Capability = (typeof capabilities)[number];
