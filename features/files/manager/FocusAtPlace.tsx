import { useEffect, type RefObject } from "react";
import type { Id } from "#common/api.ts";
import { tileIdOf } from "../attachments/TileFrame.tsx";
import type { FilesLocation } from "./place.ts";

export type DisplayedFolder = {
  place?: FilesLocation;
  /** The folder that is shown and those around it, the nearest first. */
  path: Id[];
};
type FocusAtPlaceProps = DisplayedFolder & {
  /** What was shown last. */
  last: RefObject<DisplayedFolder | undefined>;
  /** All that lies there is shown. */
  isReady: boolean;
};

export const pathId = "files-path";

/**
 * What opened a place goes with the former one, and the focus with it. One goes on at the first entry, in an empty folder
 * on the way back, and after leaving a folder at its tile.
 */
export function FocusOnFolderChange({ place, path, last, isReady }: FocusAtPlaceProps) {
  useEffect(() => {
    if (!isReady) return;
    const from = last.current;
    last.current = { place, path };
    if (!from || from.place === place || document.activeElement !== document.body) return;
    const left = from.path.map((id) => document.getElementById(tileIdOf(id))).find((tile) => tile);
    const first = document.querySelector<HTMLElement>(`[id^=${tileIdOf("")}]`);
    const back = [...document.querySelectorAll<HTMLElement>(`#${pathId} a`)].at(-1);
    (left ?? first ?? back)?.focus();
  });
  return null;
}
