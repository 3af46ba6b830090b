import type { ReactNode } from "react";
import { Navigate } from "react-router";
import type { FormMode } from "#core/entity/itemSlice.ts";
import { hasStatus, type RequestStatus } from "#core/requests/errors.ts";
import { LoadErrorMessage } from "../../feedback/LoadErrorMessage.tsx";
import { useWasAvailable } from "../../form/useWasAvailable.ts";

type FormGateProps<T> = {
  mode: FormMode;
  item?: T | null;
  status?: RequestStatus;
  /** Whether the user can edit the person. By default, everybody can be edited who is not `readonly`. */
  canEdit?: boolean | undefined;
  /** Whether the initial values of a new person are loaded. */
  hasInitialValues: boolean;
  /** URL for users who cannot edit the person. */
  url: string;
  load: () => void;
  children: (item?: T | null) => ReactNode;
};

/** Checks whether a value has loaded, or cannot be loaded. */
export const hasFinishedLoading = (data: unknown, status: RequestStatus) => !!data || !hasStatus(status, ["unset", "loading"]);

/**
 * Renders the form once the initial values of a new person are loaded. The form of an existing person renders without waiting for the
 * person, who is passed when completely loaded.
 */
export function FormGate<T extends { readonly?: boolean }>(props: FormGateProps<T>) {
  const { mode, item, status = "unset", canEdit = !item?.readonly, hasInitialValues, url, load, children } = props;
  const isReady = useWasAvailable(hasInitialValues);
  // A list may have cached the person with some properties only. The others would look empty, and be deleted when saving.
  const isComplete = useWasAvailable(mode !== "edit" || (!!item && status === "success"));

  if (mode === "edit" && !canEdit) return <Navigate to={url} replace />;
  if (!isComplete && status === "error") return <LoadErrorMessage retry={load} />;
  return isReady && children(isComplete ? item : undefined);
}
