import type { Id } from "#common/api.ts";
import { toErrorResult } from "#core/requests/errors.ts";
import { get } from "#core/requests/requests.ts";

/** Returns the id of the person with an email address. Without one, the result is null or the response a 404, depending on the server. */
export async function findByEmail(people: "users" | "candidates", address: string, signal: AbortSignal): Promise<Id | null> {
  try {
    return (await get<Id | null>([people, "email", address.trim()], { signal })).result;
  } catch (failure) {
    if (toErrorResult(failure).error.code === 404) return null;
    throw failure;
  }
}
