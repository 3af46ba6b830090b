import { useMemo } from "react";
import { details, idsOf, type DetailName } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { useRecords } from "#core/records/useRecords.ts";

/** The records by which a figure is narrowed. Schemas and reports bring them along. */
export function useDetail(name: DetailName, value: Id | Id[] | undefined) {
  const wanted = idsOf(value).join();
  return useRecords<{ id: Id; name: string }>(
    details[name].kind,
    useMemo(() => idsOf(wanted.split(",")), [wanted]),
  );
}
