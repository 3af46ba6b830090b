import { useLocation, useParams } from "react-router";

/** Returns the URL of the record to which the page belongs: "/users/1" for "/users/1/leaders". The record need not be loaded. */
export function useRecordUrl(): string {
  const { pathname } = useLocation();
  const [id = ""] = Object.values(useParams());
  return pathname.slice(0, pathname.indexOf(id) + id.length);
}
