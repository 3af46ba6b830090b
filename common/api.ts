// What client and service agree on for every request and reply.

import type { RecordOf } from "./record.ts";
import type { Kind, records } from "./records/index.ts";

export type Id = string;

/** Records by kind, then by id. */
export type Records = { [K in Kind]?: Record<Id, RecordOf<(typeof records)[K]>> } & Record<
  string,
  Record<Id, { id: Id; [member: string]: unknown }>
>;

/** The body of every reply about records. */
export type ApiEnvelope<Result = Id | Id[] | null> = {
  data: Records;
  result: Result;
  meta?: { total?: number; core?: { languages?: string[] }; [member: string]: unknown };
};

/** The body of every refusal: "validation" names the members of the request that are wrong, "error" may bring what its page goes on with. */
export type ErrorBody = { message: string } & (
  | { name: "validation"; fields: Record<string, string[]> }
  | { name: "error"; fields?: Record<string, unknown> }
);

export const tenantModules = ["recruiting", "messages", "calendar", "hr", "surveys", "quizzes", "analytics"] as const;
export type TenantModule = (typeof tenantModules)[number];

export const languageCodes = ["en", "ua", "ru"] as const;
export type LanguageCode = (typeof languageCodes)[number];

/** What signing in, signing up, the session check and a refresh answer with. */
export type SessionInfo = {
  token: string;
  refresh: string;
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

/** One line of the event stream holds this. */
export type SseFrame = {
  data: { name: string; payload: unknown; /** The page that made the change, where tabs share the stream. */ page?: string };
};
