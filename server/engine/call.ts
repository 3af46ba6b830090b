import type { IncomingMessage, ServerResponse } from "node:http";
import type { LanguageCode } from "#common/api.ts";
import type { Store } from "./data/store.ts";
import type { Query } from "./http/query.ts";
import type { Bearer } from "./sessions.ts";
import type { Service } from "./service.ts";
import type { Tenant } from "./tenants.ts";
import type { Upload } from "./uploads.ts";

/** Request without authentication. */
export type OpenCall = {
  service: Service;
  tenant: Tenant;
  store: Store;
  /** Time of the request. */
  now: Date;
  /** URL of the company's client. */
  web: string;
  language: LanguageCode;
  /** Path parameters. */
  params: Record<string, string>;
  query: Query;
  body: Record<string, unknown>;
  /** Uploaded files, if the route accepts any. */
  uploads: Upload[];
  /** Id of the page's event stream. */
  page: string;
  request: IncomingMessage;
  response: ServerResponse;
};

/** Authenticated request, which is also the `Context` for responses. */
export type Call = OpenCall & Bearer;

/** Cause of a change: a request, or a job, which has no page. */
export type Cause = { service: Service; tenant: Tenant; page?: string };

/** JSON response; undefined if the response has already been sent. */
type Answer = object | undefined | Promise<object | undefined>;

export type Route = {
  method: string;
  path: string;
  takesFiles?: boolean;
  /** Allows large bodies from visitors. */
  takesMuch?: boolean;
} & ({ open: true; answer: (call: OpenCall) => Answer } | { open: false; answer: (call: Call) => Answer });

export const open = (method: string, path: string, answer: (call: OpenCall) => Answer): Route => ({ method, path, open: true, answer });
export const signedIn = (method: string, path: string, answer: (call: Call) => Answer): Route => ({ method, path, open: false, answer });
/** Route that accepts file uploads. Files that are not stored with `Contents.keep` are deleted after the response. */
export const upload = (path: string, answer: (call: Call) => Answer): Route => ({ ...signedIn("POST", path, answer), takesFiles: true });
