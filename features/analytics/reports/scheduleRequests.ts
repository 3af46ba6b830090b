import type { Id } from "#common/api.ts";
import { post, remove } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { reports } from "../store.ts";
import type { toScheduleBody } from "./values.ts";

/** Schedules have no pages of their own, so the section of reports shows their messages. */
export const { useRequests: useScheduleRequests } = declareRequests(
  "analytics.schedules",
  {
    createRegularReport: (body: ReturnType<typeof toScheduleBody>) => post(["analytics", "schedule"], body),
    deleteRegularReport: ({ id }: { id: Id; name: string }) => remove(["analytics", "schedule", id]),
  },
  {
    successMessages: { createRegularReport: (_, { name }) => name, deleteRegularReport: (_, { name }) => name },
    showMessage: reports.store.item.actions.touchResponse,
  },
);
