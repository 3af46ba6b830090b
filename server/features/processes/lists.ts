import type { Id } from "#common/api.ts";
import { processAssign, processAssignTread } from "#common/records/processAssign.ts";
import { user } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import { load } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { oneOf, type Filter } from "../../engine/filters.ts";
import { listResponse, getVisible, listFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { searchNames } from "../../engine/searchNames.ts";
import { addPositions } from "../users/public.ts";
import { processKind, stepKind } from "./kinds.ts";
import { withResponsible } from "./permissions.ts";

/** Filters by a property of the employee. */
const ofEmployee = (property: string, emptyValue?: string): Filter => {
  const { where } = oneOf(property, emptyValue);
  return {
    of: [`user.${property}`],
    where(...args) {
      const condition = where(...args);
      return condition && { ...condition, sql: `userId IN (SELECT id FROM user WHERE ${condition.sql})` };
    },
  };
};

const listedProcesses: Resource<typeof processAssign> = {
  ...processKind,
  filters: {
    processIds: oneOf("processId"),
    userIds: oneOf("userId"),
    responsibleUsersIds: { of: [], where: (ids) => withResponsible(ids) },
    processStatus: oneOf("status"),
    departmentIds: ofEmployee("departmentId"),
    positionIds: ofEmployee("positionId"),
    locationIds: ofEmployee("locationId", "NULL"),
  },
};

/** Responds with a list of processes, which can be searched by their names and those of their employees. */
export function processListResponse(call: Call) {
  const response = new ResponseBuilder(call);
  const envelope = listResponse(
    call,
    listedProcesses,
    listFor(call, listedProcesses, searchNames(call, { id: processAssign, userId: user })),
    response,
  );
  addPositions(call, response);
  return envelope;
}

const stepsOf = ({ store }: Call, id: Id) => store.find(processAssignTread, "assignId = ? ORDER BY ordering", id);

/** Responds with one process and its steps. The relation "whole" includes their contents. */
export function processResponse(call: Call, process = getVisible(call, processKind, call.params.id!)) {
  const relations = call.query.names("relations");
  const response = new ResponseBuilder(call);
  response.add(processKind, [process], relations);
  if (relations.includes("assignTreads")) response.add(stepKind, stepsOf(call, process.id), ["whole"]);
  addPositions(call, response);
  return response.envelope(process.id);
}

/** Responds with a new process. Does not check permissions: users can assign processes that they may not see. */
export function newProcessResponse(call: Call, process: Id) {
  const response = new ResponseBuilder(call);
  response.add(processKind, load(call, processKind, [process]), ["assignTreads", "process"]);
  response.add(stepKind, stepsOf(call, process));
  addPositions(call, response);
  return response.envelope(process);
}
