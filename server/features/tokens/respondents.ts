import { respondentTypes, type RespondentType } from "#common/kinds.ts";
import type { Permission } from "#common/permissions/index.ts";
import type { User } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { isOpen } from "../../engine/data/kind.ts";
import { loadVisible } from "../../engine/data/load.ts";
import type { Store } from "../../engine/data/store.ts";
import { forbidden, invalid } from "../../engine/refusal.ts";
import { candidateKind } from "../candidates/public.ts";
import { nameWriter } from "../people/public.ts";
import { worksHere } from "../users/public.ts";
import type { Respondent } from "./links.ts";

type Group = { entityType: RespondentType; entityIds: string[] };

const given = "(SELECT value FROM json_each(?))";
/** SQL for the employees of each type of group. */
const meant: Partial<Record<RespondentType, string>> = {
  users: `id IN ${given}`,
  groups: `id IN (SELECT userId FROM groupsMembers WHERE groupId IN ${given})`,
  departments: `departmentId IN ${given}`,
  positions: `positionId IN ${given}`,
  levels: `levelId IN ${given}`,
};

/** A person who is selected individually may be one who has not signed in yet. */
function employeesOf(store: Store, { entityType, entityIds }: Group) {
  // only the names of possibly thousands of people are needed
  const ordered = (condition: string, ...values: string[]) =>
    store.all<Pick<User, "id" | "firstName" | "middleName" | "lastName">>(
      `SELECT id, firstName, middleName, lastName FROM user WHERE ${condition} ORDER BY firstName_key, lastName_key, id`,
      ...values,
    );
  if (entityType === "allUsers") return ordered("status = 'active'");
  const condition = meant[entityType];
  if (!condition) return [];
  return ordered(`${condition} AND ${entityType === "users" ? worksHere() : "status = 'active'"}`, JSON.stringify(entityIds));
}

function readGroups(sent: unknown): Group[] {
  if (!Array.isArray(sent)) throw invalid({ respondents: "list" });
  return sent.map((entry: Partial<Group> | null) => {
    if (!respondentTypes.includes(entry?.entityType as RespondentType)) throw invalid({ respondents: "choice" });
    return { entityType: entry!.entityType!, entityIds: Array.isArray(entry!.entityIds) ? entry!.entityIds : [] };
  });
}

function peopleOf(call: Call, asked: Group): Respondent[] {
  const { store, person } = call;
  const { entityType: group, entityIds } = asked;
  if (group === "candidates") {
    const nameOf = nameWriter(store, "candidates");
    const known = loadVisible(call, candidateKind, entityIds).filter((found) => isOpen(candidateKind, found, person, store));
    return known.map((found) => ({ id: found.id, kind: "candidate", name: nameOf(found), group }));
  }
  const nameOf = nameWriter(store, "users");
  return employeesOf(store, asked).map((one) => ({ id: one.id, kind: "user", name: nameOf(one), group }));
}

/**
 * Returns the people in the requested groups, each once and with the first matching group. Requires the permission to assign to each kind
 * of person.
 */
export function readRespondents(call: Call, sent: unknown, permissions: Record<"users" | "candidates", Permission>): Respondent[] {
  const groups = readGroups(sent).filter(({ entityType, entityIds }) => entityType === "allUsers" || entityIds.length > 0);
  const needed = new Set(groups.map(({ entityType }) => permissions[entityType === "candidates" ? "candidates" : "users"]));
  if (![...needed].every((key) => call.person.can(key))) throw forbidden();
  const found = new Map<string, Respondent>();
  for (const one of groups.flatMap((group) => peopleOf(call, group))) if (!found.has(one.id)) found.set(one.id, one);
  if (found.size === 0) throw invalid({ respondents: "required" });
  return [...found.values()];
}
