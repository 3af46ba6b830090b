/*
 * Lists the loaded files newest first and leaves the actions of each row to a render function from
 * the caller. Below the rows comes a spinner while loading, or a button that asks the caller for
 * more. The component holds no paging state: the caller supplies the files, the total and the
 * status.
 */
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import type { AttachedFile } from "../store.ts";
import { useFileDownload } from "../useFileDownload.ts";
import { FileLine } from "./FileLine.tsx";

export type FilesListWithActionMenuProps = {
  /**
   * Gaps are allowed and are skipped, so they count neither as rows nor as loaded files.
   */
  files: (AttachedFile | null | undefined)[];
  status?: RequestStatus;
  /** Total number of files, including those that are not loaded. */
  total?: number;
  onLoadMore: () => void;
  /** Renders the menu of a file; `download` loads that file. */
  actionMenu: (id: Id, download: () => void) => ReactNode;
};

const texts = "files:components.listWithActionMenu";

/** Lists files with actions provided by the caller, newest first, page by page. */
export function FilesListWithActionMenu({ files, status, total = 0, onLoadMore, actionMenu }: FilesListWithActionMenuProps) {
  const { t } = useTranslation("files");
  const download = useFileDownload();
  const shown = files.filter((file) => !!file).toSorted((one, other) => other.createdAt.localeCompare(one.createdAt));
  const isLoading = status === "loading";
  // The notice waits until loading has ended; an empty list that is still loading shows the
  // spinner instead.
  if (!shown.length && !isLoading)
    return (
      <Alert severity="info" className="mx-auto w-fit">
        {t(`${texts}.alert.noItems`)}
      </Alert>
    );
  // The button depends on the rows left after filtering: 10 rows of a total of 25 show it, 25 of
  // 25 do not. If `total` is omitted it is 0, and the button never appears.
  return (
    <>
      <RemovableRows className="divide-y divide-line-soft">
        {shown.map((file) => (
          <li key={file.id} className="flex min-h-12 items-center gap-3 py-1">
            <FileLine item={file} name={file.name} size={file.size} />
            {actionMenu(file.id, () => void download(file.id))}
          </li>
        ))}
      </RemovableRows>
      {isLoading ? (
        <Spinner className="my-1.5 ml-auto" />
      ) : (
        shown.length < total && (
          <Button fullWidth onClick={onLoadMore}>
            {t(`${texts}.title.loadMore`)}
          </Button>
        )
      )}
    </>
  );
}
