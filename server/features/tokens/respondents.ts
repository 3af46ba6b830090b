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
import { worksHereSql } from "../users/public.ts";
import type { Respondent } from "./links.ts";

/** Some of the requested respondents: "allUsers", people selected individually, or all employees of departments, positions and so on. */
type Selection = { entityType: RespondentType; entityIds: string[] };

const idList = "(SELECT value FROM json_each(?))";
/** SQL condition for the employees of each type of selection. */
const conditions: Partial<Record<RespondentType, string>> = {
  users: `id IN ${idList}`,
  groups: `id IN (SELECT userId FROM groupsMembers WHERE groupId IN ${idList})`,
  departments: `departmentId IN ${idList}`,
  positions: `positionId IN ${idList}`,
  levels: `levelId IN ${idList}`,
};

/** Returns the selected employees. Those who are not active, such as invited ones, must be selected individually. */
function employeesOf(store: Store, { entityType, entityIds }: Selection) {
  // loads only names, since there can be thousands of people
  const findEmployees = (condition: string, ...values: string[]) =>
    store.all<Pick<User, "id" | "firstName" | "middleName" | "lastName">>(
      `SELECT id, firstName, middleName, lastName FROM user WHERE ${condition} ORDER BY firstName_key, lastName_key, id`,
      ...values,
    );
  if (entityType === "allUsers") return findEmployees("status = 'active'");
  const condition = conditions[entityType];
  if (!condition) return [];
  const statusCondition = entityType === "users" ? worksHereSql() : "status = 'active'";
  return findEmployees(`${condition} AND ${statusCondition}`, JSON.stringify(entityIds));
}

function readSelections(sent: unknown): Selection[] {
  if (!Array.isArray(sent)) throw invalidFields({ respondents: "list" });
  return sent.map((entry: Partial<Selection> | null) => {
    if (!respondentTypes.includes(entry?.entityType as RespondentType)) throw invalidFields({ respondents: "choice" });
    return { entityType: entry!.entityType!, entityIds: Array.isArray(entry!.entityIds) ? entry!.entityIds : [] };
  });
}

function respondentsOf(call: Call, selection: Selection): Respondent[] {
  const { store, person } = call;
  const { entityType: group, entityIds } = selection;
  if (group === "candidates") {
    const nameOf = nameFormatter(store, "candidates");
    // `loadVisible` only checks the candidate's office, not the permission to read candidates
    const candidates = loadVisible(call, candidateKind, entityIds).filter((found) => canReadRecord(candidateKind, found, person, store));
    return candidates.map((found) => ({ id: found.id, kind: "candidate", name: nameOf(found), group }));
  }
  const nameOf = nameFormatter(store, "users");
  return employeesOf(store, selection).map((one) => ({ id: one.id, kind: "user", name: nameOf(one), group }));
}

/**
 * Returns the selected people. Those in several selections are returned once, with the type of the first. The user needs the permission to
 * assign to each kind of selected person.
 */
export function readRespondents(call: Call, sent: unknown, permissions: Record<"users" | "candidates", Permission>): Respondent[] {
  const selections = readSelections(sent).filter(({ entityType, entityIds }) => entityType === "allUsers" || entityIds.length > 0);
  const required = new Set(selections.map(({ entityType }) => permissions[entityType === "candidates" ? "candidates" : "users"]));
  if (![...required].every((key) => call.person.can(key))) throw forbidden();
  const found = new Map<string, Respondent>();
  for (const one of selections.flatMap((selection) => respondentsOf(call, selection))) if (!found.has(one.id)) found.set(one.id, one);
  if (found.size === 0) throw invalidFields({ respondents: "required" });
  return [...found.values()];
}
