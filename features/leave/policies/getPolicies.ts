import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { getAllPages } from "#core/requests/allPages.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

/** Loads all policies with their types and rules. */
export const getPolicies = () => getAllPages(["leave", "policy"], { relations: ["type", "rules"] });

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
