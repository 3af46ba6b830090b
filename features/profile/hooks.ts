import { useMemo, useRef } from "react";
import type { Values } from "#core/entity/itemPart.ts";
import { noop } from "#core/requests/errors.ts";
import { useAppDispatch, useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { clearResponses, loadProfile, readProfile, updateProfile } from "./store.ts";

/** The signed-in user's own record. `relations` are asked for by this hook's own loads. */
export function useProfile(relations: string[] = []) {
  const data = useAppSelector((root) => readProfile(root).entity);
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
      get: () => readProfile(store.getState()).entity,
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
