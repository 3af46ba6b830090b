import { streamReopened } from "#core/live/SseClient.ts";
import { eventRecordId } from "#core/live/useSse.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useRecordWorker, useResponseSnackbars } from "#kit/section/useRecordWorker.ts";
import { useProfile, useProfileResponse } from "./hooks.ts";
import { useIntegrationsResponse } from "./integrations.ts";

/** Says how changes of the profile went, and follows what others change about the user: the record and its rights. */
export function useProfileWorker() {
  const { id, check } = useAuth();
  const { load, isWhole } = useProfile();
  useResponseSnackbars("profile", useIntegrationsResponse());
  useRecordWorker("profile", useProfileResponse(), {
    "users:common.update": (data) => {
      if (!id || eventRecordId(data) !== id) return;
      void check();
      void load();
    },
    [streamReopened]: () => void load({ isWhole }),
  });
}
