/*
 * Checks that the message alone identifies a replaced request, and that a missing message or error
 * does not count as one.
 */
import { expect, test } from "vitest";
import { AbortReason, isAbortedRequest } from "./aborted.ts";

test.each([
  [{ message: AbortReason.ABORT_PREVIOUS_REQUEST }, true],
  [{ message: "Network Error" }, false],
  [{}, false],
  [undefined, false],
])("the error %o belongs to a request that a newer one replaced: %s", (error, aborted) => expect(isAbortedRequest(error)).toBe(aborted));
