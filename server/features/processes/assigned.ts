/*
 * Connects processes that were assigned to employees with the rest of the server: their routes,
 * records, comments, jobs and reactions to events. It also adds process counts and filters to
 * employee records. Queries here that join processes take their condition from `visibleProcesses`,
 * so that counts and filters do not reveal a process which the user may not see. The name passed
 * to that function has to match the name of the process table in the query around it.
 */
import type { Id } from "#common/api.ts";
import { commentStep, userProcesses } from "#common/records/added/processes.ts";
import {
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  processAssignTreadQuiz,
  processAssignTreadResponsible,
  processAssignTreadSurvey,
} from "#common/records/processAssign.ts";
import { token } from "#common/records/token.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import type { Sql } from "../../engine/data/database.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Feature } from "../../engine/feature.ts";
import { loadVisible } from "../../engine/data/load.ts";
import { idempotent } from "../../engine/idempotent.ts";
import { lossesRoute } from "../../engine/losses.ts";
import { remove } from "../../engine/writing.ts";
import { commentsOn } from "../comments/public.ts";
import { broadcastUser, currentOrReferencedUsers } from "../users/public.ts";
import { applyResult } from "./answers.ts";
import { assign } from "./assign.ts";
import { reassignOpenSteps, handOverJobs, clearAbandoned } from "./handover.ts";
import { processKind, quizLinkKind, stepKind, surveyLinkKind } from "./kinds.ts";
import { processResponse, processListResponse } from "./lists.ts";
import { broadcastFormsAndTests } from "./notifications.ts";
import { neverAssigned, visibleProcesses } from "./permissions.ts";
import { changeStep } from "./steps.ts";

/** Deletes a process with its links to forms and tests. Used links are deleted already, and their results are kept. */
function removeProcess(call: Call) {
  const { store } = call;
  // One transaction covers the process and its tokens, so a failure cannot leave tokens behind
  // without their process.
  return store.transaction(() => {
    // The ids are collected before `remove`, because the links are found through the steps of the
    // process. Links without a token add nothing: of two links, one with a token, a single id
    // remains.
    const tokenIds = [processAssignTreadSurvey, processAssignTreadQuiz].flatMap((record) =>
      store
        .find(record, "assignTreadId IN (SELECT id FROM processAssignTread WHERE assignId = ?)", call.params.id!)
        .flatMap(({ tokenId }) => tokenId ?? []),
    );
    // Needs the rows of the steps, so it also has to run before they are deleted.
    broadcastFormsAndTests(call, store.find(processAssignTread, "assignId = ?", call.params.id!));
    const response = remove(call, processKind);
    for (const id of tokenIds) store.remove(token, id);
    // The employee is read from the response, since the process can no longer be looked up here.
    for (const { userId } of Object.values(response.data.processAssign!)) broadcastUser(call, userId as Id);
    return response;
  });
}

/** Selects employees with the processes that were assigned to them, or with those in which they are responsible for a step. */
const personProcessPairs = {
  processAssignedCount: "SELECT userId AS person, id AS process FROM processAssign",
  processAssignResponsibleCount: `SELECT userId AS person, assignId AS process FROM processAssignTreadResponsible AS responsible
    JOIN processAssignTread AS step ON step.id = responsible.assignTreadId`,
};

/** Counts the processes of employees that the user may see. */
const countProcesses = (pairs: string) => (_: ResponseBuilder, context: Context, people: Id[]) => {
  // "assigned" is the alias of processAssign in the query below, and the condition refers to its
  // columns by that name.
  const { sql, values } = visibleProcesses(context, "assigned");
  // The placeholder for the people stands before those of the condition, so their JSON must be the
  // first value. DISTINCT matters for responsible people, who have one pair for each step: three
  // steps in one process and one step in another count as 2, not 4.
  const counts = context.store.all<{ person: Id; total: number }>(
    `SELECT person, count(DISTINCT assigned.id) AS total FROM (${pairs}) AS pair JOIN processAssign AS assigned ON assigned.id = pair.process
      WHERE person IN (SELECT value FROM json_each(?)) AND ${sql} GROUP BY person`,
    JSON.stringify(people),
    ...values,
  );
  const totals = new Map(counts.map(({ person, total }) => [person, total]));
  // People without a visible process have no row in the grouped result, so they get 0 here. The
  // map has an entry for each requested id.
  return new Map(people.map((id) => [id, totals.get(id) ?? 0]));
};

/**
 * Selects the employees to whom a process was assigned or, for the relation "responsible", who are responsible for a step of one. Only
 * processes that the user may see count.
 */
function employeesWith(relation: string, context: Context): Sql {
  // Any relation other than "responsible" selects by assignment.
  const pairs = relation === "responsible" ? personProcessPairs.processAssignResponsibleCount : personProcessPairs.processAssignedCount;
  const { sql, values } = visibleProcesses(context, "assigned");
  // The pairs contain no placeholders, so the values of the condition are enough. An employee with
  // several matching pairs occurs several times in the result.
  return { sql: `SELECT person FROM (${pairs}) AS pair JOIN processAssign AS assigned ON assigned.id = pair.process WHERE ${sql}`, values };
}

const path = "/processes/assign";

/** Processes that were assigned to employees. */
export const assigned: Feature = {
  kinds: [
    processKind,
    stepKind,
    surveyLinkKind,
    quizLinkKind,
    {
      record: processAssignTreadResponsible,
      included: ["user"],
      // employee records include these rows too, which must not reveal hidden processes
      visible(context) {
        // Without an alias here, so the join below keeps the table's own name, processAssign.
        const { sql, values } = visibleProcesses(context);
        const steps = "processAssignTread AS step JOIN processAssign ON processAssign.id = step.assignId";
        // `assignTreadId` is the column of the responsible row being checked, which ties the
        // subquery to that row. The row is visible only if the process of its step is.
        return { sql: `EXISTS (SELECT 1 FROM ${steps} WHERE step.id = assignTreadId AND ${sql})`, values };
      },
    },
    { record: processAssignTreadChecklist },
    { record: processAssignTreadChecklistOption },
  ],
  extensions: [
    // users who can see a process can comment on its steps
    commentsOn("process_assign_treads", commentStep, (context, id) => {
      // A step has no visibility of its own: its process is loaded under the rules of
      // `processKind`, and an empty result means that the user may not see it. The step must
      // exist, as its `assignId` is read without a check.
      const isVisible = loadVisible(context, processKind, [context.store.get(processAssignTread, id)!.assignId]).length > 0;
      // Whoever can read the comments can also write them, while deleting those of others takes a
      // separate permission.
      return { read: isVisible, write: isVisible, removeOthers: context.person.can("processes.comments.other.delete") };
    }),
    {
      extension: userProcesses,
      filters: { orWithProcesses: currentOrReferencedUsers(employeesWith), withoutProcess: neverAssigned("user") },
      requestNames: { assignedProcesses: "processes", processAssignedCount: "processAssignCount" },
      computedRelations: {
        processAssignedCount: countProcesses(personProcessPairs.processAssignedCount),
        processAssignResponsibleCount: countProcesses(personProcessPairs.processAssignResponsibleCount),
      },
    },
  ],
  on: { personLeaves: reassignOpenSteps, personReturns: clearAbandoned, resultChanged: applyResult },
  jobs: handOverJobs,
  routes: [
    userRoute("GET", path, processListResponse),
    userRoute("GET", `${path}/:id`, (call) => processResponse(call)),
    userRoute("POST", path, idempotent(assign)),
    userRoute("DELETE", `${path}/:id`, removeProcess),
    lossesRoute(path, processKind),
    userRoute("PATCH", `${path}/treads/:id`, changeStep),
  ],
};
