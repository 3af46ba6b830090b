import type { ReactNode } from "react";
import { Navigate } from "react-router";
import type { FormMode } from "#core/entity/itemPart.ts";
import { hasStatus, type RequestStatus } from "#core/requests/errors.ts";
import { LoadErrorMessage } from "../../feedback/PartFailed.tsx";
import { useArrival } from "../../form/useArrival.ts";

type FormGateProps<T> = {
  mode: FormMode;
  item?: T | null;
  status?: RequestStatus;
  /** What a new person begins with is known. */
  hasStart: boolean;
  /** Where somebody is sent who may not change the person. */
  address: string;
  load: () => void;
  children: (item?: T | null) => ReactNode;
};

/** Whether something has come, or is known not to come. */
export const isLoaded = (data: unknown, status: RequestStatus) => !!data || !hasStatus(status, ["unset", "loading"]);

/** Opens a person's form once it is known what it begins with. */
export function FormGate<T extends { readonly?: boolean }>(props: FormGateProps<T>) {
  const { mode, item, status = "unset", hasStart, address, load, children } = props;
  const isReady = useArrival(hasStart);
  // a list brings little of a person: what it lacks would look empty here, and be deleted with the next save
  const isWhole = useArrival(mode !== "edit" || (!!item && status === "success"));

  if (mode === "edit" && item?.readonly) return <Navigate to={address} replace />;
  if (!isWhole && status === "error") return <LoadErrorMessage retry={load} />;
  return isReady && children(isWhole ? item : undefined);
}
