import { useMemo, useRef } from "react";
import type { Values } from "#core/entity/itemPart.ts";
import { employeeJoins, type Employee } from "#core/records/employee.ts";
import { joinRecord } from "#core/records/join.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppDispatch, useAppSelector, useAppStore, type RootState } from "#core/state/hooks.ts";
import { clearResponses, loadProfile, readOwnRecord, readProfile, updateProfile, type StoredProfile } from "./store.ts";

/** The profile as screens show it, with records in place of ids. */
export type Profile = Employee & Pick<StoredProfile, "slackChannelId">;

function profileOf(state: RootState): Profile | null {
  const entity = readOwnRecord(state);
  return entity && (joinRecord({ ...state.records, profile: { [entity.id]: entity } }, "profile", entity.id, employeeJoins) as Profile);
}

/** The signed-in user's own record. `relations` are asked for by this hook's own loads. */
export function useProfile(relations: string[] = []) {
  const data = useAppSelector(profileOf);
  const status = useAppSelector((root) => readProfile(root).status);
  const store = useAppStore();
  const asked = useRef(relations);

  const operations = useMemo(
    () => ({
      /** `background` tells that the page is not about the profile. */
      load: ({ background = true } = {}) =>
        store
          .dispatch(loadProfile({ relations: asked.current, background }))
          .unwrap()
          .catch(noop),
      get: () => profileOf(store.getState()),
      update: (values: Values) => store.dispatch(updateProfile(values)).unwrap().catch(noop),
      setRelationsState: (next: string[]) => void (asked.current = next),
    }),
    [store],
  );
  return { data, status, ...operations };
}

export function useProfileResponse() {
  const response = useAppSelector((root) => readProfile(root).response);
  const dispatch = useAppDispatch();
  return { response, clear: () => void dispatch(clearResponses()) };
}
