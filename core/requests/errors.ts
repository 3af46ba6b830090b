import i18next from "i18next";
import type { ErrorBody } from "#common/api.ts";

/** A request that failed. `code` is the reply's status, 0 when no reply came. */
export type RequestError = { code: number; name: string; message: string; fields?: Record<string, unknown> };
/** Somebody else has changed the record that a change was meant for. */
export const outdated = 412;
type ErrorResult = { ok: false; error: RequestError };
export type RequestStatus = "loading" | "success" | "error" | "unset";

type Failure = { code?: string; response?: { status: number; data?: Partial<ErrorBody> } } | undefined;

export function toErrorResult(failure: unknown): ErrorResult {
  const { code, response } = (failure as Failure) ?? {};
  const noAnswer = i18next.t(`core:requests.${code === "ERR_NETWORK" ? "noConnection" : "noAnswer"}`);
  const body = response?.data;
  return {
    ok: false,
    error: {
      code: response?.status ?? 0,
      name: body?.name || "error",
      message: body?.message || noAnswer || "Uncaught server error, please try again later",
      ...(body?.fields && { fields: body.fields }),
    },
  };
}

/** What is wrong with which member of what was sent. */
export const fieldErrorsOf = ({ name, fields }: Pick<RequestError, "name" | "fields">) =>
  (name.toLowerCase() === "validation" ? (fields ?? {}) : {}) as Record<string, string[]>;

type Named = { name?: string; message?: string; fields?: Record<string, unknown> };
type MessageSource<E> = string | ((error: E) => string);

/** The text to show for a failed request, or for any record with a name when `fallback` knows its words. */
export function getErrorMessage<E extends Named>(error: E | null | undefined, overrides: Record<string, MessageSource<E>> = {}) {
  if (!error?.name) return "";
  const sources: Record<string, MessageSource<E>> = {
    validation: ({ fields }) =>
      Object.values(fields ?? {})
        .flat()
        .join(", "),
    error: ({ message }) => message ?? "",
    ...overrides,
  };
  const source = sources[error.name.toLowerCase()] ?? sources.fallback;
  return typeof source === "function" ? source(error) : source;
}

export const hasStatus = (status: RequestStatus | undefined | null, statuses: RequestStatus | RequestStatus[]) =>
  !!status && [statuses].flat().includes(status);

/** Ends the chain of an action whose failure is shown elsewhere. */
export const noop = () => {};
