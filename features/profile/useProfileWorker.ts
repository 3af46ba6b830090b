import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useRecordWorker, useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useProfile, useProfileResponse } from "./hooks.ts";
import { useIntegrationsResponse } from "./integrations.ts";

/** Shows messages about profile changes, and reloads the record and its permissions when others change them. */
export function useProfileWorker() {
  const { id, check: reloadPermissions } = useAuth();
  const { load, isComplete } = useProfile();
  useResponseSnackbars("profile", useIntegrationsResponse());
  useRecordWorker("profile", useProfileResponse(), {
    "users:common.update": (data) => {
      if (!id || eventRecordId(data) !== id) return;
      void reloadPermissions();
      void load();
    },
    // after a lost connection, loads the lists of the record only if they were loaded before
    [streamReopened]: () => void load({ isComplete }),
  });
}
