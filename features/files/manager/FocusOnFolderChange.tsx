import { useEffect, type RefObject } from "react";
import type { Id } from "#common/api.ts";
import { tileIdOf } from "../attachments/TileFrame.tsx";
import type { FilesLocation } from "./location.ts";

export type DisplayedFolder = {
  currentLocation?: FilesLocation;
  /** The current folder and its ancestors, nearest first. */
  path: Id[];
};
type FocusOnFolderChangeProps = DisplayedFolder & {
  /** The folder that was shown before. */
  last: RefObject<DisplayedFolder | undefined>;
  /** Whether the contents of the location are rendered. */
  isReady: boolean;
};

export const pathId = "files-path";

/**
 * Moves the focus after the location changed: to the first entry, in an empty folder to the link back, and after leaving a folder to its
 * tile.
 */
export function FocusOnFolderChange({ currentLocation, path, last, isReady }: FocusOnFolderChangeProps) {
  useEffect(() => {
    if (!isReady) return;
    const from = last.current;
    last.current = { currentLocation, path };
    if (!from || from.currentLocation === currentLocation || document.activeElement !== document.body) return;
    const previousTile = from.path.map((id) => document.getElementById(tileIdOf(id))).find((tile) => tile);
    const first = document.querySelector<HTMLElement>(`[id^=${tileIdOf("")}]`);
    const back = [...document.querySelectorAll<HTMLElement>(`#${pathId} a`)].at(-1);
    (previousTile ?? first ?? back)?.focus();
  });
  return null;
}
