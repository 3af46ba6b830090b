import type { Id } from "#common/api.ts";
import { joinRecord } from "#core/records/join.ts";
import { post } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { findByEmail } from "#kit/person/form/findByEmail.ts";
import { candidates, type CandidateEntry } from "./store.ts";

export const { useRequests: useCandidateRequests } = declareRequests(
  "candidates.requests",
  {
    /** Finds the candidate with an e-mail address. */
    findByEmail: (address: string, signal: AbortSignal) => findByEmail("candidates", address, signal),
    /** Parses a stored CV. Returns null if it has no text, like a scan. No candidate is created; the values fill the form. */
    parseCv: async (fileId: Id) => {
      const { entities, result } = await post<Id | null>(["candidates", "parse"], { fileId });
      return result === null ? null : (joinRecord(entities, "candidate", result, candidates.store.joins) as CandidateEntry);
    },
  },
  // shows errors like those of saving a candidate
  { showMessage: candidates.store.item.actions.touchResponse },
);
