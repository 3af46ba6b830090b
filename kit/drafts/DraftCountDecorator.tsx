import { CountBadge } from "../feedback/CountBadge.tsx";
import { useDrafts } from "./useDrafts.ts";

/** Number of drafts in the menu. */
export function DraftCountDecorator() {
  const { length } = useDrafts().list;
  return length ? <CountBadge>{length}</CountBadge> : null;
}
