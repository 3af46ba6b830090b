/*
 * Returns one policy's balances in the same shape from either of two sources. If the server
 * supports it, its pages are passed on; otherwise the rows are cut from the policy's own
 * `accruals`, and the paged list only lends its search and page state.
 */
import type { Id } from "#common/api.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { isCurrentEmployee } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import { nameMatchesSearch } from "#core/lib/search.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import { leavePolicies } from "../../store.ts";

const useBalancePages = declareList({
  key: "leave.assigned",
  record: leaveBalance,
  relations: ["user"],
  path: "/leave/accruals",
  params: (policy) => ({ policy }),
  paged: true,
  initial: { orderBy: "user", orderDir: "asc" },
});

/** Returns the balances of the current employees under a policy, page by page. If the server has no pages, the policy contains all. */
export function useBalancesOfPolicy(policyId: Id) {
  const isPaged = useServerSupports("peopleLists");
  // Called in both cases to keep the order of hooks, but loads by itself only if the server has
  // pages.
  const pages = useBalancePages({ list: policyId, autoload: isPaged });
  const { item: policy, status, load } = leavePolicies.hooks.useItemById(policyId);
  if (isPaged) return pages;
  const { search, page, perPage } = pages;
  const found = (policy?.accruals ?? [])
    .filter(({ user }) => isCurrentEmployee(user?.status) && nameMatchesSearch(user?.name ?? "", search))
    .toSorted((one, other) => one.user!.name.localeCompare(other.user!.name));
  // Pages count from 0: page 1 with 20 rows takes the indexes 20 to 39. The total counts the
  // matches of the search.
  return { ...pages, list: found.slice(page * perPage, (page + 1) * perPage), total: found.length, status, load: () => load() };
}
