/*
 * Declares the resource through which clients list, read, create and change process templates.
 * Lists omit the contents of steps, while the other routes answer through `templateResponse` with
 * the relations named in the query. The counts of assigned processes depend on who asks, because
 * they include only processes visible to that user. After a change of the steps or of `isHidden`,
 * `inTransaction` adjusts and checks the steps as they are stored.
 */
import type { ApiEnvelope, Id } from "#common/api.ts";
import {
  process,
  processTread,
  processTreadChecklist,
  processTreadChecklistOption,
  processTreadResponsible,
  processTreadResponsibleParticular,
} from "#common/records/process.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { loadVisible } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Stored } from "../../engine/data/table.ts";
import { listResponse, getVisible, listFor } from "../../engine/records.ts";
import { resource } from "../../engine/resource.ts";
import { withAliases } from "../../engine/fieldAliases.ts";
import { change, create } from "../../engine/writing.ts";
import { addPositions } from "../users/public.ts";
import { readBody, fieldAliases } from "./body.ts";
import { checkSteps } from "./check.ts";
import { neverAssigned, visibleProcesses } from "./permissions.ts";

const path = "/processes";

/** Contents of steps that lists leave out. */
const stepContents = [processTreadResponsible.kind, processTreadChecklist.kind, "survey", "quiz"];

/** Counts the processes that were made from templates, as far as the user may see them. */
const countAssigned =
  (condition = "true"): NonNullable<Kind["computedRelations"]>[string] =>
  (_, context, templates) => {
    // The placeholders of this condition come after the one for the template ids, so its values
    // must also be passed after them.
    const { sql, values } = visibleProcesses(context);
    // `condition` becomes part of the SQL text, so pass only constants, as the two calls below do.
    const counts = context.store.all<{ processId: Id; total: number }>(
      `SELECT processId, count(*) AS total FROM processAssign
        WHERE processId IN (SELECT value FROM json_each(?)) AND ${condition} AND ${sql} GROUP BY processId`,
      JSON.stringify(templates),
      ...values,
    );
    // Templates without a visible process have no row in the grouped result and get 0 here. For
    // templates 3 and 4 with two processes from 3, the result is 3 → 2, 4 → 0.
    const totals = new Map(counts.map(({ processId, total }) => [processId, total]));
    return new Map(templates.map((id) => [id, totals.get(id) ?? 0]));
  };

/** Responds with a template. Employees in the response have only their public properties, since there can be thousands. */
function templateResponse(call: Call, kind: Kind, id: Id, records: Stored[] = loadVisible(call, kind, [id])): ApiEnvelope<Id> {
  // If no records are passed, they are loaded after `create` or `change` has returned the id, so
  // the response shows the template as written.
  const response = new ResponseBuilder(call, { publicOnly: ["user"] });
  response.add(kind, records, call.query.names("relations"));
  addPositions(call, response);
  return response.envelope(id);
}

/** Process templates, which are assigned to employees. */
export const templates = resource({
  path,
  record: process,
  permissions: { read: "processes.module.read", write: "processes.module.write" },
  event: "process:common.update",
  orderBy: ["name", "created_at", "updated_at"],
  // named here, so that steps are included only on request
  requestNames: { treads: "treads" },
  computedRelations: { assignedCount: countAssigned(), startedCount: countAssigned("status = 'started'") },
  filters: { notAssignedTo: neverAssigned("process") },
  fieldAliases,
  readBody,
  // A deletion comes without `change`, and there are no steps left to check.
  inTransaction({ store }, { id, change: changes }) {
    const isDeleted = !changes;
    if (isDeleted) return;
    const { values, rows } = changes;
    // Only these two changes can make the steps invalid; renaming a template, for example, ends
    // here. Either one suffices, so `isHidden` is read from the stored template below, as the
    // request may contain only steps.
    if (values.isHidden === undefined && !rows.treads) return;
    // the employee cannot complete steps of a process that is hidden from them
    if (store.get(process, id)!.isHidden) store.run("UPDATE processTread SET selfApproved = 0 WHERE processId = ?", id);
    // Must follow the update above: the check gets the store and not the sent steps, so it finds
    // `selfApproved` already reset.
    checkSteps(store, id, { areStepsSent: !!rows.treads });
  },
  rows: [
    {
      record: processTread,
      included: ["surveys", "quizzes"],
      // forms of other clients refuse null
      derive: ({ description }) => ({ description: description ?? "" }),
    },
    { record: processTreadResponsible },
    { record: processTreadResponsibleParticular, included: ["user"] },
    { record: processTreadChecklist },
    { record: processTreadChecklistOption },
  ],
  // Reading one template passes on the record that `getVisible` found, which saves a second load.
  // Only the two writing routes accept aliases of fields.
  routes: (kind) => [
    userRoute("GET", path, (call) => listResponse(call, kind, listFor(call, kind), new ResponseBuilder(call, { without: stepContents }))),
    userRoute("GET", `${path}/:id`, (call) => templateResponse(call, kind, call.params.id!, [getVisible(call, kind, call.params.id!)])),
    userRoute(
      "POST",
      path,
      withAliases(fieldAliases, (call) => templateResponse(call, kind, create(call, kind))),
    ),
    userRoute(
      "PATCH",
      `${path}/:id`,
      withAliases(fieldAliases, (call) => templateResponse(call, kind, change(call, kind))),
    ),
  ],
});
