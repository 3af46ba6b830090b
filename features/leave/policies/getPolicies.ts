import type { Id, Records } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { mergeEntities } from "#core/records/mergeEntities.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { get } from "#core/requests/requests.ts";

/** Adds the records of another response. */
export function mergeRecords(records: Records, added: Records): Records {
  for (const [kind, incoming] of Object.entries(added)) mergeEntities((records[kind] ??= {}), incoming);
  return records;
}

/** Loads all policies with their types and rules. */
export async function getPolicies() {
  const [entities, result]: [Records, Id[]] = [{}, []];
  for (let page = 1; ; page += 1) {
    const response = await get<Id[]>(["leave", "policy"], { params: { page, perPage: 100, relations: ["type", "rules"] } });
    mergeRecords(entities, response.entities);
    result.push(...response.result);
    const isLast = response.result.length === 0 || result.length >= (response.meta?.total ?? 0);
    if (isLast) return { entities, result };
  }
}

const { useRequests, useRequest } = declareRequests("leave.allPolicies", { load: getPolicies });
const joins = joinsOf("leavePolicy", ["type"]);
const noIds: Id[] = [];

/** Loads all policies, for fields that offer only some of them. */
export function useAllPolicies() {
  const { load } = useRequests();
  const { result } = useRequest("load");
  useMountEffect(() => void load());
  return useRecords<RecordWith<"leavePolicy", "type">>("leavePolicy", result?.result ?? noIds, joins);
}
