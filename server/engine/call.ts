import type { IncomingMessage, ServerResponse } from "node:http";
import type { LanguageCode } from "#common/api.ts";
import type { Store } from "./data/store.ts";
import type { Query } from "./http/query.ts";
import type { Bearer } from "./sessions.ts";
import type { Service } from "./service.ts";
import type { Tenant } from "./tenants.ts";
import type { Upload } from "./uploads.ts";

/** A request that anybody may send, with what its headers say. */
export type OpenCall = {
  service: Service;
  tenant: Tenant;
  store: Store;
  /** When the request came. */
  now: Date;
  /** Where the company opens the client. */
  web: string;
  language: LanguageCode;
  /** The named pieces of the path. */
  params: Record<string, string>;
  query: Query;
  body: Record<string, unknown>;
  /** What came as a form of files, where the route takes any. */
  uploads: Upload[];
  /** The event stream of the page that asks. */
  page: string;
  request: IncomingMessage;
  response: ServerResponse;
};

/** A request of somebody who signed in; what is worked out for it is worked out in its `Context`. */
export type Call = OpenCall & Bearer;

/** What a change comes from: a request, or the work of a job, which no page has sent. */
export type Cause = { service: Service; tenant: Tenant; page?: string };

/** What is answered is sent as JSON; nothing means that the answer is on its way already. */
type Answer = object | undefined | Promise<object | undefined>;

export type Route = {
  method: string;
  path: string;
  takesFiles?: boolean;
  /** Strangers may send as much as those who have signed in. */
  takesMuch?: boolean;
} & ({ open: true; answer: (call: OpenCall) => Answer } | { open: false; answer: (call: Call) => Answer });

export const open = (method: string, path: string, answer: (call: OpenCall) => Answer): Route => ({ method, path, open: true, answer });
export const signedIn = (method: string, path: string, answer: (call: Call) => Answer): Route => ({ method, path, open: false, answer });
/** Takes a form of files; what `Contents.keep` is not asked for is gone after the answer. */
export const upload = (path: string, answer: (call: Call) => Answer): Route => ({ ...signedIn("POST", path, answer), takesFiles: true });
