import { CountBadge } from "../feedback/CountBadge.tsx";
import { useDrafts } from "./useDrafts.ts";

/** Shows the number of drafts next to their menu entry. */
export function DraftCountDecorator() {
  const { length } = useDrafts().list;
  return length ? <CountBadge>{length}</CountBadge> : null;
}
