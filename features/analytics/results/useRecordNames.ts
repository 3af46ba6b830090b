import { details, idsOf, isDetail } from "#common/analyticsDetails.ts";
import { isSame } from "#core/lib/same.ts";
import { joinRecord } from "#core/records/join.ts";
import { useAppSelector, type RootState } from "#core/state/hooks.ts";

function namesOf(records: RootState["records"], detail: string, value: unknown): string[] {
  if (!isDetail(detail)) return [];
  const { kind } = details[detail];
  return idsOf(value).flatMap((id) => (joinRecord(records, kind, id, {}) as { name?: string } | undefined)?.name ?? []);
}

/** Returns the names of the records that each filter contains. The response for a report or schema includes these records. */
export const useRecordNames = (idsByDetail: object | null | undefined): Record<string, string[]> =>
  useAppSelector(
    ({ records }) =>
      Object.fromEntries(Object.entries(idsByDetail ?? {}).map(([detail, value]) => [detail, namesOf(records, detail, value)])),
    isSame,
  );
