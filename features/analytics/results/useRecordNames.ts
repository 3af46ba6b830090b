import { useEffect } from "react";
import { details, idsOf, isDetail, type DetailKind } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { isSame } from "#core/lib/same.ts";
import { joinRecord } from "#core/records/join.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { get, type Path } from "#core/requests/requests.ts";
import { useAppSelector, type RootState } from "#core/state/hooks.ts";

const paths: Record<DetailKind, Path> = {
  vacancy: ["vacancies", "common"],
  step: ["steps"],
  skill: ["skills"],
  tag: ["tags"],
  department: ["departments"],
  position: ["positions"],
  gender: ["genders"],
  location: ["locations"],
  eventType: ["events", "types"],
  survey: ["surveys", "common"],
};

type Reference = { kind: DetailKind; id: Id };
const { useRequests } = declareRequests("analytics.names", { load: ({ kind, id }: Reference) => get([...paths[kind], id]) });

/** Several figures can have the same filter, and some users cannot read its records, so each is requested only once. */
const requestedIds = new Set<Id>();

const referencesIn = (idsByDetail: object | null | undefined) =>
  Object.entries(idsByDetail ?? {}).map(([detail, value]) => ({
    detail,
    references: isDetail(detail) ? idsOf(value).map((id): Reference => ({ kind: details[detail].kind, id })) : [],
  }));
const nameOf = (records: RootState["records"], { kind, id }: Reference) =>
  (joinRecord(records, kind, id, {}) as { name?: string } | undefined)?.name;

/**
 * Returns the names of the records that each filter contains. If the response for the report or schema does not include these records, they
 * are loaded.
 */
export function useRecordNames(idsByDetail: object | null | undefined): Record<string, string[]> {
  const { load } = useRequests();
  const missing = useAppSelector(
    ({ records }) =>
      referencesIn(idsByDetail)
        .flatMap(({ references }) => references)
        .filter((reference) => nameOf(records, reference) === undefined),
    isSame,
  );
  useEffect(() => {
    for (const reference of missing) {
      if (requestedIds.has(reference.id)) continue;
      requestedIds.add(reference.id);
      void load(reference);
    }
  }, [missing, load]);
  return useAppSelector(
    ({ records }) =>
      Object.fromEntries(
        referencesIn(idsByDetail).map(({ detail, references }) => [
          detail,
          references.flatMap((reference) => nameOf(records, reference) ?? []),
        ]),
      ),
    isSame,
  );
}
