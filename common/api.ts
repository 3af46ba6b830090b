// Request and response types shared by client and service.

import type { RecordOf } from "./record.ts";
import type { Kind, records } from "./records/index.ts";

export type Id = string;

/** Maximum number of records in a response to a paged request. */
export const maxPageSize = 1000;

/** Records by kind and id. */
export type Records = { [K in Kind]?: Record<Id, RecordOf<(typeof records)[K]>> } & Record<
  string,
  Record<Id, { id: Id; [property: string]: unknown }>
>;

/** Response body for requests about records. */
export type ApiEnvelope<Result = Id | Id[] | null> = {
  data: Records;
  result: Result;
  meta?: {
    total?: number;
    /** Whether `data` lacks the changed record, because the user cannot see it any more. */
    isHidden?: boolean;
    core?: { languages?: string[]; capabilities?: string[] };
    [property: string]: unknown;
  };
};

/** Error response body. "validation" lists the invalid request properties; "error" may include data that the page needs to continue. */
export type ErrorBody = { message: string } & (
  | { name: "validation"; fields: Record<string, string[]> }
  | { name: "error"; fields?: Record<string, unknown> }
);

export const tenantModules = ["recruiting", "messages", "calendar", "hr", "surveys", "quizzes", "analytics"] as const;
export type TenantModule = (typeof tenantModules)[number];

export const languageCodes = ["en", "ua", "ru"] as const;
export type LanguageCode = (typeof languageCodes)[number];

/** Response of sign-in, sign-up, session check and token refresh. */
export type SessionInfo = {
  token: string;
  refresh: string;
  /** Token for URLs of images and files, which cannot contain the access token. */
  view: string;
  id: Id;
  permissions: string[];
  modules: TenantModule[];
  host: string;
  demoOnboardingCompleted: boolean;
  demoMode: boolean;
  demoLoading: boolean;
  tenantCreatedAt: string;
};

/** A message of the event stream. */
export type SseFrame = {
  data: { name: string; payload: unknown; /** Page that made the change, for tabs that share one stream. */ page?: string };
};
