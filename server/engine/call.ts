import type { IncomingMessage, ServerResponse } from "node:http";
import type { LanguageCode } from "#common/api.ts";
import type { Store } from "./data/store.ts";
import type { Query } from "./http/query.ts";
import type { Bearer } from "./sessions.ts";
import type { Service } from "./service.ts";
import type { Tenant } from "./tenants.ts";
import type { Upload } from "./fileStorage.ts";

/** Request without authentication. */
export type OpenCall = {
  service: Service;
  tenant: Tenant;
  store: Store;
  /** Time of the request. */
  now: Date;
  /** URL of the company's client. */
  clientUrl: string;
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
type JsonResponse = object | undefined | Promise<object | undefined>;

export type Route = {
  method: string;
  path: string;
  acceptsFiles?: boolean;
  /** Allows large bodies from visitors. */
  allowsLargeBody?: boolean;
} & ({ isPublic: true; handle: (call: OpenCall) => JsonResponse } | { isPublic: false; handle: (call: Call) => JsonResponse });

export const publicRoute = (method: string, path: string, handle: (call: OpenCall) => JsonResponse): Route => ({
  method,
  path,
  isPublic: true,
  handle,
});
export const userRoute = (method: string, path: string, handle: (call: Call) => JsonResponse): Route => ({
  method,
  path,
  isPublic: false,
  handle,
});
/** Route that accepts file uploads. Files that are not stored with `FileStorage.store` are deleted after the response. */
export const uploadRoute = (path: string, handle: (call: Call) => JsonResponse): Route => ({
  ...userRoute("POST", path, handle),
  acceptsFiles: true,
});
