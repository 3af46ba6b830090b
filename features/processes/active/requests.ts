import type { Id } from "#common/api.ts";
import { patch } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { assignedProcesses } from "../store.ts";

const path = (step: Id) => ["processes", "assign", "treads", step];

export const { useRequests: useStepRequests } = declareRequests(
  "processes.steps",
  { complete: (step: Id) => patch(path(step), { status: "success" }) },
  // the worker of the assigned processes shows the error
  { showMessage: (response) => assignedProcesses.store.item.actions.touchResponse(response) },
);

type Tick = { step: Id; option: Id; status: boolean };
/** No reducer handles this action, so errors show no message. The user sees that the checkbox changes back. */
const noMessage = () => ({ type: "processes.ticks/refused" });

export const { useRequests: useTickRequests } = declareRequests(
  "processes.ticks",
  {
    tick: ({ step, option, status }: Tick) => patch(path(step), { checklistOptionId: option, checklistOptionStatus: status }),
  },
  { showMessage: noMessage },
);
