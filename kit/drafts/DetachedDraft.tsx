import { useEffect, useState } from "react";
import { Navigate, useLocation } from "react-router";
import { useAppDispatch } from "#core/state/hooks.ts";
import { draftsActions, type Draft } from "./draftsStore.ts";

/** Replaces the form of a deleted record, and continues its draft as a new record. */
export function DetachedDraft({ draft: { id } }: { draft: Draft }) {
  const dispatch = useAppDispatch();
  const { pathname, state } = useLocation();
  // "/positions/<id>/edit" becomes "/positions/new".
  const [address] = useState(() => pathname.replace(/[^/]+\/edit$/, "new"));
  useEffect(() => void dispatch(draftsActions.detach({ id, address })), [dispatch, id, address]);
  return <Navigate to={address} replace state={{ ...state, draftId: id }} />;
}
