/*
 * Registers an error interceptor while an operation runs, and returns the validation messages of
 * its failed requests beside its result.
 */
import { fieldErrorsOf, toErrorResult } from "./errors.ts";
import { addHttpInterceptors, removeHttpInterceptors } from "./http.ts";
import type { HttpFailure } from "./HttpClient.ts";

/** Runs an operation, and collects the validation errors of its requests. */
export async function collectFieldErrors<Result>(
  work: () => Promise<Result>,
): Promise<{ result: Result; faults: Record<string, string[]> }> {
  const faults = {};
  const hooks = addHttpInterceptors({
    error(failure) {
      // A failed read has no form to mark. Messages of a later failure replace earlier ones for
      // the same field.
      if ((failure as HttpFailure).config?.method !== "get") Object.assign(faults, fieldErrorsOf(toErrorResult(failure).error));
      throw failure;
    },
  });
  try {
    return { result: await work(), faults };
  } finally {
    removeHttpInterceptors(hooks);
  }
}
