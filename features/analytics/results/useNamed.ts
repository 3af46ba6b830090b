import { shallowEqual } from "react-redux";
import { details as detailNames, idsOf, isDetail } from "#common/analyticsDetails.ts";
import { joinRecord } from "#core/records/join.ts";
import { useAppSelector } from "#core/state/hooks.ts";

/** The names of the records that each detail or filter holds, in the order of `held`. They come along with reports and schemas. */
export const useRecordNames = (held: object | null | undefined): string[][] => {
  const entries = Object.entries(held ?? {});
  const names = useAppSelector(
    ({ records }) =>
      entries.map(([name, value]) =>
        // one text each, so that they can be told from those before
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
