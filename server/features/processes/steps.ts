import type { Id } from "#common/api.ts";
import { flag } from "#common/record.ts";
import {
  processAssign,
  processAssignTread,
  processAssignTreadChecklist,
  processAssignTreadChecklistOption,
  type ProcessAssign,
  type ProcessAssignTread,
} from "#common/records/processAssign.ts";
import { textOf } from "#common/values.ts";
import type { Call } from "../../engine/call.ts";
import { readField } from "../../engine/data/change.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Stored } from "../../engine/data/table.ts";
import { getVisible } from "../../engine/records.ts";
import { unprocessable, forbidden, invalidFields, notFound } from "../../engine/httpError.ts";
import { broadcastProcess, processKind, stepKind } from "./kinds.ts";
import { notifyNext } from "./notifications.ts";
import { canComplete } from "./permissions.ts";

const tooEarly = {
  en: "The steps of this process are completed one after the other, and this one has not had its turn yet",
  ua: "Кроки цього процесу завершують по черзі, і черга цього кроку ще не настала",
  ru: "Шаги этого процесса завершаются по порядку, и очередь этого шага еще не наступила",
};

/** Completes a step, and its process after the last one. In a strict process, activates and returns the next step. */
export function completeStep(store: Store, step: ProcessAssignTread, by: Id, at: string): ProcessAssignTread | undefined {
  store.update(processAssignTread, step.id, { status: "success", closedById: by, closedAt: at });
  const { strict } = store.get(processAssign, step.assignId)!;
  const [next] = store.find(processAssignTread, "assignId = ? AND status <> 'success' ORDER BY ordering", step.assignId);
  store.update(processAssign, step.assignId, next ? { updatedAt: at } : { updatedAt: at, status: "finished", completedAt: at });
  if (!next || !strict) return undefined;
  store.update(processAssignTread, next.id, { status: "pending" });
  return next;
}

function complete(call: Call, process: ProcessAssign, step: ProcessAssignTread) {
  const { store, person, now, body } = call;
  if (!canComplete(call, process, step)) throw forbidden();
  if (body.status !== "success") throw invalidFields({ status: "choice" });
  // nothing happens if the step is completed already: another person was faster, or the button was clicked twice
  if (step.status !== "success") {
    if (process.strict && step.status !== "pending") throw unprocessable(tooEarly);
    const next = completeStep(store, step, person.id, now.toISOString());
    broadcastProcess(call, process.id);
    if (next) store.beforeCommit(() => notifyNext(call, process, next));
  }
  return stepResponse(call, step.id);
}

/** Responds with a changed step. Other steps and options are left out, since the user may change them before the response arrives. */
function stepResponse(call: Call, id: Id, options: Stored<typeof processAssignTreadChecklistOption>[] = []) {
  const { store } = call;
  const response = new ResponseBuilder(call);
  response.add(stepKind, [store.get(processAssignTread, id)!], ["closedBy"]);
  response.add(store.kinds.get(processAssignTreadChecklistOption.kind)!, options);
  return response.envelope(id);
}

/** Ticks or unticks an option. */
function tickOption(call: Call, process: ProcessAssign, { id }: ProcessAssignTread) {
  const { store, body, now } = call;
  const status = readField("checklistOptionStatus", flag(), body.checklistOptionStatus);
  const option = store.get(processAssignTreadChecklistOption, textOf(body.checklistOptionId));
  const list = option && store.get(processAssignTreadChecklist, option.checklistId);
  if (!option || list?.assignTreadId !== id) throw invalidFields({ checklistOptionId: "unknown" });
  if (option.status !== status) {
    store.update(processAssignTreadChecklistOption, option.id, { status });
    store.update(processAssign, process.id, { updatedAt: now.toISOString() });
    broadcastProcess(call, process.id);
  }
  return stepResponse(call, id, [{ ...option, status }]);
}

/** Completes a step or ticks an option of its checklist. Everybody who sees the process can tick options. */
export const changeStep = (call: Call) =>
  call.store.transaction(() => {
    const step = call.store.get(processAssignTread, call.params.id!);
    if (!step) throw notFound();
    const process = getVisible(call, processKind, step.assignId);
    return call.body.checklistOptionId === undefined ? complete(call, process, step) : tickOption(call, process, step);
  });
