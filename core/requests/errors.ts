import i18next from "i18next";
import type { ErrorBody } from "#common/api.ts";

/** Error of a request. `code` is the HTTP status, or 0 without a response. */
export type RequestError = { code: number; name: string; message: string; fields?: Record<string, unknown> };
/** HTTP status of the response to a change of a record that another user has changed since it was loaded. */
export const outdatedStatus = 412;
type ErrorResult = { ok: false; error: RequestError };
export type RequestStatus = "loading" | "success" | "error" | "unset";

type Failure = { code?: string; response?: { status: number; data?: Partial<ErrorBody> } } | undefined;

/** Returns the name of the message for a failure without one from the service, such as an error page of a proxy. */
function defaultMessageName({ code, response }: NonNullable<Failure>) {
  if (code === "ERR_NETWORK") return "noConnection";
  return response?.status === 413 ? "tooLarge" : "noAnswer";
}

export function toErrorResult(failure: unknown): ErrorResult {
  const { code, response } = (failure as Failure) ?? {};
  const defaultMessage = i18next.t(`core:requests.${defaultMessageName({ code, response })}`);
  const body = response?.data;
  return {
    ok: false,
    error: {
      code: response?.status ?? 0,
      name: body?.name || "error",
      message: body?.message || defaultMessage || "Uncaught server error, please try again later",
      ...(body?.fields && { fields: body.fields }),
    },
  };
}

/** Returns the validation errors by field. `fields` can also contain data for the page, such as broken rules. */
export const fieldErrorsOf = ({ name, fields }: Pick<RequestError, "name" | "fields">): Record<string, string[]> =>
  Object.fromEntries(
    Object.entries(name.toLowerCase() === "validation" ? (fields ?? {}) : {}).flatMap(([field, errors]) => {
      const messages = [errors].flat().filter((error) => typeof error === "string");
      return messages.length > 0 ? [[field, messages]] : [];
    }),
  );

type Named = { name?: string; message?: string; fields?: Record<string, unknown> };
type MessageSource<E> = string | ((error: E) => string);

/** Returns the message for an error. `overrides` contains further messages by error name, and a `fallback` for all other names. */
export function getErrorMessage<E extends Named>(error: E | null | undefined, overrides: Record<string, MessageSource<E>> = {}) {
  if (!error?.name) return "";
  const sources: Record<string, MessageSource<E>> = {
    validation: ({ fields, message = "" }) =>
      Object.values(fieldErrorsOf({ name: "validation", fields }))
        .flat()
        .join(", ") || message,
    error: ({ message }) => message ?? "",
    ...overrides,
  };
  const source = sources[error.name.toLowerCase()] ?? sources.fallback;
  return typeof source === "function" ? source(error) : source;
}

export const hasStatus = (status: RequestStatus | undefined | null, statuses: RequestStatus | RequestStatus[]) =>
  !!status && [statuses].flat().includes(status);

/** Ignores an error that is shown elsewhere. */
export const noop = () => {};
