import { shallowEqual } from "react-redux";
import { details as detailNames, idsOf, isDetail } from "#common/analyticsDetails.ts";
import { joinRecord } from "#core/records/join.ts";
import { useAppSelector } from "#core/state/hooks.ts";

/** Returns the names of the records in each detail or filter, in order. Reports and schemas include these records. */
export const useRecordNames = (idsByName: object | null | undefined): string[][] => {
  const entries = Object.entries(idsByName ?? {});
  const names = useAppSelector(
    ({ records }) =>
      entries.map(([name, value]) =>
        // a single string, so that it can be compared with the previous one
        JSON.stringify(
          isDetail(name)
            ? idsOf(value).flatMap(
                (id) => (joinRecord(records, detailNames[name].kind, id, {}) as { name?: string } | undefined)?.name ?? [],
              )
            : [],
        ),
      ),
    shallowEqual,
  );
  return names.map((text) => JSON.parse(text) as string[]);
};
