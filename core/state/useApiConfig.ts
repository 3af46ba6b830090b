import { useMemo } from "react";
import { coreSlice } from "./coreSlice.ts";
import { useAppDispatch, useAppSelector } from "./hooks.ts";

const { setApiUrl, setClient, setClientId } = coreSlice.actions;

/** Returns the service and company selected on the configuration page of a native shell. */
export function useApiConfig() {
  const url = useAppSelector((state) => state.core.api);
  const client = useAppSelector((state) => state.core.client);
  const clientId = useAppSelector((state) => state.core.clientId);
  const dispatch = useAppDispatch();
  return useMemo(
    () => ({
      /** URL of the service. */
      url,
      /** Name of the company. */
      client,
      /** Id of the company. */
      clientId,
      setUrl: (value: string | null) => void dispatch(setApiUrl(value)),
      setClient: (value: string | null) => void dispatch(setClient(value)),
      setClientId: (value: string | null) => void dispatch(setClientId(value)),
    }),
    [url, client, clientId, dispatch],
  );
}
