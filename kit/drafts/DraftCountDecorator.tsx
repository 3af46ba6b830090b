import { CountBadge } from "../feedback/CountBadge.tsx";
import { useDrafts } from "./useDrafts.ts";

/** The number of drafts beside their menu entry. */
export function DraftCountDecorator() {
  const { length } = useDrafts().list;
  return length ? <CountBadge>{length}</CountBadge> : null;
}
