import { useEffect } from "react";
import { eventRecordId } from "#core/live/useSse.ts";
import { can } from "#core/session/can.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useRecordWorker } from "#kit/section/useRecordWorker.ts";
import { useRoleOperations, useRolesResponse } from "./store.ts";

/** Shows messages about changes to roles, and updates the user's permissions when their role changes. */
export function useRolesWorker() {
  const { id: ownId, check } = useAuth();
  const { getState } = useAppStore();
  const { load } = useRoleOperations();
  const responseState = useRolesResponse();
  const { response } = responseState;

  async function handleUpdate(data: unknown) {
    const id = eventRecordId(data);
    if (!id) return;
    const { userIds = [] } = (data as { data: { userIds?: string[] } }).data;
    // updates the user's permissions first, since they decide whether the role can be loaded
    if (ownId && userIds.includes(ownId)) await check();
    if (can(getState().auth.permissions, "roles.module.read")) void load(id);
  }

  useRecordWorker("roles", responseState, { "roles:item.update": (data) => void handleUpdate(data) });
  // the page that saved a role gets no event, so it updates the user's permissions here: the role may be the user's own
  useEffect(() => {
    if (response?.type === "success" && response.data.name === "update") void check();
  }, [response, check]);
}
