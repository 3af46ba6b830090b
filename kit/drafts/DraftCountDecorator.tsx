import { useDrafts } from "./useDrafts.ts";

/** The number of drafts beside their menu entry. */
export function DraftCountDecorator() {
  const { length } = useDrafts().list;
  return length ? (
    <span className="flex h-4 min-w-4 items-center justify-center rounded-full bg-badge px-1 text-[10px] font-bold text-on-accent">
      {length}
    </span>
  ) : null;
}
