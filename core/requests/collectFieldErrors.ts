import { fieldErrorsOf, toErrorResult } from "./errors.ts";
import { addHttpInterceptors, removeHttpInterceptors } from "./http.ts";
import type { HttpFailure } from "./HttpClient.ts";

/** Runs an operation, and collects the validation errors of its requests. */
export async function collectFieldErrors<Result>(
  operation: () => Promise<Result>,
): Promise<{ result: Result; fieldErrors: Record<string, string[]> }> {
  const fieldErrors = {};
  const hooks = addHttpInterceptors({
    error(failure) {
      // Only requests that save something refer to fields of the form.
      const isLoading = (failure as HttpFailure).config?.method === "get";
      if (!isLoading) Object.assign(fieldErrors, fieldErrorsOf(toErrorResult(failure).error));
      throw failure;
    },
  });
  try {
    return { result: await operation(), fieldErrors };
  } finally {
    removeHttpInterceptors(hooks);
  }
}
