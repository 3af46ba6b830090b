import { fieldErrorsOf, toErrorResult } from "./errors.ts";
import { addHttpInterceptors, removeHttpInterceptors } from "./http.ts";
import type { HttpFailure } from "./HttpClient.ts";

/** Does something that sends, and tells what the service found wrong with what was sent meanwhile. */
export async function collectFieldErrors<Result>(
  work: () => Promise<Result>,
): Promise<{ result: Result; faults: Record<string, string[]> }> {
  const faults = {};
  const hooks = addHttpInterceptors({
    error(failure) {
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
