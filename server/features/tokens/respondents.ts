import { respondentTypes, type RespondentType } from "#common/kinds.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { User } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { canReadRecord } from "../../engine/data/kind.ts";
import { loadVisible } from "../../engine/data/load.ts";
import type { Store } from "../../engine/data/store.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import { candidateKind } from "../candidates/public.ts";
import { nameFormatter } from "../people/public.ts";
import { worksHere } from "../users/public.ts";
import type { Respondent } from "./links.ts";

type Group = { entityType: RespondentType; entityIds: string[] };

const idList = "(SELECT value FROM json_each(?))";
/** SQL for the employees of each type of group. */
const conditions: Partial<Record<RespondentType, string>> = {
  users: `id IN ${idList}`,
  groups: `id IN (SELECT userId FROM groupsMembers WHERE groupId IN ${idList})`,
  departments: `departmentId IN ${idList}`,
  positions: `positionId IN ${idList}`,
  levels: `levelId IN ${idList}`,
};

/** A person who is selected individually may be one who has not signed in yet. */
function employeesOf(store: Store, { entityType, entityIds }: Group) {
  // only the names of possibly thousands of people are needed
  const findEmployees = (condition: string, ...values: string[]) =>
    store.all<Pick<User, "id" | "firstName" | "middleName" | "lastName">>(
      `SELECT id, firstName, middleName, lastName FROM user WHERE ${condition} ORDER BY firstName_key, lastName_key, id`,
      ...values,
    );
  if (entityType === "allUsers") return findEmployees("status = 'active'");
  const condition = conditions[entityType];
  if (!condition) return [];
  return findEmployees(`${condition} AND ${entityType === "users" ? worksHere() : "status = 'active'"}`, JSON.stringify(entityIds));
}

function readGroups(sent: unknown): Group[] {
  if (!Array.isArray(sent)) throw invalidFields({ respondents: "list" });
  return sent.map((entry: Partial<Group> | null) => {
    if (!respondentTypes.includes(entry?.entityType as RespondentType)) throw invalidFields({ respondents: "choice" });
    return { entityType: entry!.entityType!, entityIds: Array.isArray(entry!.entityIds) ? entry!.entityIds : [] };
  });
}

function peopleOf(call: Call, selected: Group): Respondent[] {
  const { store, person } = call;
  const { entityType: group, entityIds } = selected;
  if (group === "candidates") {
    const nameOf = nameFormatter(store, "candidates");
    const candidates = loadVisible(call, candidateKind, entityIds).filter((found) => canReadRecord(candidateKind, found, person, store));
    return candidates.map((found) => ({ id: found.id, kind: "candidate", name: nameOf(found), group }));
  }
  const nameOf = nameFormatter(store, "users");
  return employeesOf(store, selected).map((one) => ({ id: one.id, kind: "user", name: nameOf(one), group }));
}

/**
 * Returns the people in the requested groups, each once and with the first matching group. Requires the permission to assign to each kind
 * of person.
 */
export function readRespondents(call: Call, sent: unknown, permissions: Record<"users" | "candidates", Permission>): Respondent[] {
  const groups = readGroups(sent).filter(({ entityType, entityIds }) => entityType === "allUsers" || entityIds.length > 0);
  const required = new Set(groups.map(({ entityType }) => permissions[entityType === "candidates" ? "candidates" : "users"]));
  if (![...required].every((key) => call.person.can(key))) throw forbidden();
  const found = new Map<string, Respondent>();
  for (const one of groups.flatMap((group) => peopleOf(call, group))) if (!found.has(one.id)) found.set(one.id, one);
  if (found.size === 0) throw invalidFields({ respondents: "required" });
  return [...found.values()];
}
