import { useEffect, type RefObject } from "react";
import type { Id } from "#common/api.ts";
import { isFocusFree } from "#kit/page/isFocusFree.ts";
import { tileIdOf } from "../attachments/TileFrame.tsx";
import type { FilesLocation } from "./location.ts";

export type DisplayedFolder = {
  currentLocation?: FilesLocation;
  /** The current folder and its ancestors, nearest first. */
  path: Id[];
};
type FocusOnFolderChangeProps = DisplayedFolder & {
  /** The folder that was shown before. */
  lastDisplayed: RefObject<DisplayedFolder | undefined>;
  /** Whether the contents of the location are rendered. */
  isReady: boolean;
};

export const breadcrumbsId = "files-path";

/**
 * Moves the focus after the location changed: to the tile of the folder that was left, otherwise to the first tile, or in an empty folder
 * to the link back.
 */
export function FocusOnFolderChange({ currentLocation, path, lastDisplayed, isReady }: FocusOnFolderChangeProps) {
  useEffect(() => {
    if (!isReady) return;
    const previous = lastDisplayed.current;
    lastDisplayed.current = { currentLocation, path };
    const hasMoved = previous !== undefined && previous.currentLocation !== currentLocation;
    if (!hasMoved || !isFocusFree()) return;
    const previousTile = previous.path.map((id) => document.getElementById(tileIdOf(id))).find((tile) => tile);
    const first = document.querySelector<HTMLElement>(`[id^=${tileIdOf("")}]`);
    const back = [...document.querySelectorAll<HTMLElement>(`#${breadcrumbsId} a`)].at(-1);
    (previousTile ?? first ?? back)?.focus();
  });
  return null;
}
