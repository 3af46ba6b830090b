import type { Id } from "#common/api.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";

/** Returns a function that checks whether the user can change a hiring. Candidates of other offices can be read-only. */
export function useCanChangeHiring() {
  const canWrite = useCan()("candidates.information.vacancies.write");
  const find = useRecordLookup<{ readonly?: boolean }>("candidate");
  return ({ candidateId }: { candidateId: Id }) => canWrite && !find(candidateId)?.readonly;
}
