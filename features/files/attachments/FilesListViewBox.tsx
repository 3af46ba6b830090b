/*
 * Shows a record's files as a card, newest first, shortened to a few rows unless the full list is
 * requested. Clicking a row and choosing info in its menu both run the same function, so they open
 * the dialog with the same options. Permissions and delete settings are forwarded to the menu of
 * each row.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import type { PermissionQuery } from "#core/session/can.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import type { AttachedFile } from "../store.ts";
import { FileLine } from "./FileLine.tsx";
import { FilesListViewActionMenu } from "./FilesListViewActionMenu.tsx";
import { useFileInfo, type FileInfoOptions } from "../useFileInfo.tsx";

export type FilesListViewBoxProps = {
  files?: AttachedFile[] | null;
  status?: RequestStatus;
  /** An empty title is not rendered. */
  title?: string;
  className?: string;
  /** Shows all files instead of the newest ones and a button. */
  fullList?: boolean;
  /** Number of files shown without `fullList`. */
  hiddenSize?: number;
  onShowMore?: () => void;
  permissionsView?: PermissionQuery;
  permissionsDownload?: PermissionQuery;
  permissionsDelete?: PermissionQuery;
  withDelete?: boolean;
  /**
   * Forwarded to the row menus, where its presence turns permanent deletion into a removal that
   * the caller performs.
   */
  onDelete?: (file: AttachedFile) => void;
  /** Returns options for the dialog of a file. */
  infoOf?: (file: AttachedFile) => FileInfoOptions;
};

/**
 * Timestamps are compared as text, which matches time order as long as they share one format with
 * the largest unit first. For "2024-05-01" and "2024-05-02" the result is positive, so the later
 * one comes first.
 */
const newestFirst = (one: AttachedFile, other: AttachedFile) => other.createdAt.localeCompare(one.createdAt);

/** Lists the files of a record on its page, or renders nothing if there are none. */
export function FilesListViewBox(props: FilesListViewBoxProps) {
  const { files, status, title, className, fullList = false, hiddenSize = 3, onShowMore } = props;
  // The download default here is passed on explicitly and so replaces the menu's own default,
  // which is a different permission.
  const { permissionsDownload = "files.module.read", permissionsView, permissionsDelete, withDelete, onDelete, infoOf } = props;
  const { t } = useTranslation("files");
  const openInfo = useFileInfo();
  // This return has to follow the hooks above, because React requires the same hooks to run on
  // each render.
  if (!files?.length) return null;
  // `toSorted` returns a new array and leaves the caller's untouched. An undefined end keeps the
  // whole list; with five files and the default size, the three newest remain.
  const shownFiles = files.toSorted(newestFirst).slice(0, fullList ? undefined : hiddenSize);
  // Options from `infoOf` are spread last, so they can override the download permission for a
  // single file. If `infoOf` is omitted, spreading undefined adds nothing.
  const show = (file: AttachedFile) => openInfo(file, { permissionsDownload, ...infoOf?.(file) });
  return (
    <CardFrame
      isOpen
      title={title ?? t("files:components.listViewBox.title")}
      status={status}
      disablePadding
      disableGap
      disableHeaderDivider
      cardProps={{ className }}
      footer={
        !fullList && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t("files:components.listViewBox.buttons.showFullList")}
          </Button>
        )
      }
    >
      <RemovableRows className={`px-1 pb-3 sm:px-2 ${title === "" ? "pt-3" : ""}`}>
        {shownFiles.map((file) => (
          <li key={file.id} className="flex items-center rounded-md pr-1 hover:bg-hover">
            <button type="button" onClick={() => show(file)} className="flex min-h-12 min-w-0 flex-1 items-center gap-3 rounded-md pl-3">
              <FileLine item={file} name={file.name} size={file.size} />
            </button>
            <FilesListViewActionMenu
              item={file}
              {...{ permissionsView, permissionsDownload, permissionsDelete, withDelete, onDelete }}
              onInfo={show}
            />
          </li>
        ))}
      </RemovableRows>
    </CardFrame>
  );
}
