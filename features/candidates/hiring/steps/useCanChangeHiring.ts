import type { Id } from "#common/api.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";

/** Tells which hirings the viewer may change: not those of candidates who belong to other offices. */
export function useCanChangeHiring() {
  const canWrite = useCan()("candidates.information.vacancies.write");
  const find = useRecordLookup<{ readonly?: boolean }>("candidate");
  return ({ candidateId }: { candidateId: Id }) => canWrite && !find(candidateId)?.readonly;
}
