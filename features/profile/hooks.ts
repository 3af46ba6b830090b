import { useMemo } from "react";
import type { Values } from "#core/entity/itemSlice.ts";
import { joinsWithAdded } from "#core/records/additions.ts";
import { employeeJoins, type Employee } from "#core/records/employee.ts";
import { joinRecord } from "#core/records/join.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppDispatch, useAppSelector, useAppStore, type RootState } from "#core/state/hooks.ts";
import {
  clearResponses,
  loadProfile,
  readOwnRecord,
  readProfile,
  updateProfile,
  type OwnProperties,
  type ProfileRequest,
} from "./store.ts";

/** The user's profile with joined records instead of ids. */
export type Profile = Employee & OwnProperties;

function profileOf(state: RootState): Profile | null {
  const entity = readOwnRecord(state);
  const records = entity && { ...state.records, profile: { [entity.id]: entity } };
  return records && (joinRecord(records, "profile", entity.id, joinsWithAdded("user", employeeJoins)) as Profile);
}

/** Returns the signed-in user's own record. Its lists are available once `isComplete` is true. */
export function useProfile() {
  const data = useAppSelector(profileOf);
  const status = useAppSelector((root) => readProfile(root).status);
  const isComplete = useAppSelector((root) => readProfile(root).isComplete);
  const store = useAppStore();

  const operations = useMemo(() => {
    const save = (values: Values, baseVersion?: string) => store.dispatch(updateProfile({ values, baseVersion })).unwrap();
    return {
      load: (request: ProfileRequest = { isComplete: true }) => store.dispatch(loadProfile(request)).unwrap().catch(noop),
      get: () => profileOf(store.getState()) ?? undefined,
      update: (values: Values) => save(values).catch(noop),
      /** Saves the profile for a form. Rejects if the service returns an error, or if the record has changed since `baseVersion`. */
      save,
    };
  }, [store]);
  return { data, status, isComplete: isComplete && !!data, ...operations };
}

export function useProfileResponse() {
  const response = useAppSelector((root) => readProfile(root).response);
  const dispatch = useAppDispatch();
  return { response, clear: () => void dispatch(clearResponses()) };
}
