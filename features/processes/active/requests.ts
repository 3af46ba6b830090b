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

export const { useRequests: useTickRequests } = declareRequests(
  "processes.ticks",
  {
    tick: ({ step, option, status }: Tick) => patch(path(step), { checklistOptionId: option, checklistOptionStatus: status }),
  },
  // An action that no reducer handles: errors show no message, since the option changes back.
  { showMessage: () => ({ type: "processes.ticks/refused" }) },
);
