/*
 * Loads an employee again, with the followed relations, when a `users:common.update` event carries
 * a record id; events without one are ignored.
 */
import { eventRecordId } from "#core/live/useSse.ts";
import { followedRelations } from "#core/records/employee.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useUser, useUsersResponse } from "./store.ts";

export function useUsersWorker() {
  const { load } = useUser(followedRelations);
  useRecordWorker("users", useUsersResponse(), {
    "users:common.update": (data) => {
      const id = eventRecordId(data);
      if (id) void load(id);
    },
  });
}
