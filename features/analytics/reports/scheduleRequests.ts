import type { Id } from "#common/api.ts";
import { get, post, remove, withConfirmation } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { reports } from "../store.ts";
import type { toScheduleBody } from "./values.ts";

type Schedule = { id: Id; name: string; status: string; reports?: Id[] };

/** Finds the schedule that created a report. Without messages, since the page of the report is complete without it. */
export const { useRequests: useScheduleLookup } = declareRequests("analytics.scheduleOfReport", {
  async find(reportId: Id) {
    const params = { page: 1, perPage: 100, relations: ["reports"] };
    const { entities, result } = await get<Id[]>(["analytics", "schedule"], { params });
    const schedules = result.map((id) => entities.analyticRegularReport![id] as Schedule);
    return schedules.find(({ reports: created }) => created?.includes(reportId)) ?? null;
  },
});

/** Schedules have no pages of their own, so the section of reports shows their messages. */
export const { useRequests: useScheduleRequests } = declareRequests(
  "analytics.schedules",
  {
    createRegularReport: (body: ReturnType<typeof toScheduleBody>) =>
      withConfirmation("analyticRegularReport", post(["analytics", "schedule"], body)),
    deleteRegularReport: ({ id }: { id: Id; name: string }) => remove(["analytics", "schedule", id]),
  },
  {
    successMessages: {
      createRegularReport: ({ entities, result }) => String(entities.analyticRegularReport![result]!.name),
      deleteRegularReport: (_, { name }) => name,
    },
    showMessage: reports.store.item.actions.touchResponse,
  },
);
