/*
 * Renders the trash as a grid of tiles with a search field above it. List, location and reloading
 * come from the shared state of `FilesModule`. Pressing a tile puts the file's URL in place of the
 * current history entry, and `OpenFile` reads the file from that URL and shows the viewer.
 */
import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { toQueryString } from "#core/requests/query.ts";
import { SearchField } from "#kit/form/SearchField.tsx";
import type { Id } from "#common/api.ts";
import { FilesActionMenu } from "../attachments/FilesActionMenu.tsx";
import { FileTile } from "../attachments/FileTile.tsx";
import { FilesFrame } from "./FilesFrame.tsx";
import { FilesGrid } from "./FilesGrid.tsx";
import { useFilesPage } from "./FilesModule.tsx";
import { OpenFile } from "./OpenFile.tsx";
import { filesUrl } from "./location.ts";
import { useTilePress } from "./useTilePress.ts";

/** Shows deleted files, which can be viewed, restored or deleted permanently. */
export function FilesTrashPage() {
  const { t } = useTranslation("files");
  // `reloadFiles` also requests the statistics again, so removing a file from its menu refreshes
  // both.
  const { list, currentLocation, reloadFiles } = useFilesPage();
  const navigate = useNavigate();
  const press = useTilePress();
  // Trimmed for the URL only; the field keeps the text as typed. The viewer gets the same query,
  // so paging and closing preserve the search and filters.
  const query = toQueryString({ search: list.search.trim(), filters: list.filters });
  const isFiltered = query !== "";
  // Gives an empty URL until the location is known.
  const urlOf = (id: Id) => (currentLocation ? filesUrl(currentLocation, id) + query : "");
  // The count is withheld while the list is still at another location, so that its total doesn't
  // appear here.
  return (
    <FilesFrame
      count={list.isAt(currentLocation) ? list.total : undefined}
      status={list.status}
      toolbar={
        <SearchField
          placeholder={t("files:pages.list.inputPlaceholder.search")}
          search={list.search}
          onChange={list.updateSearch}
          className="border-b-0"
        />
      }
    >
      <Alert severity="info" className="m-3 mb-0 flex-none lg:m-4 lg:mb-0">
        {t("files:pages.trash.list.informText.trash")}
      </Alert>
      <FilesGrid
        tile={(file) => (
          <FileTile
            key={file.id}
            item={file}
            onClick={(event) => press(event, { open: () => void navigate(urlOf(file.id), { replace: true }) })}
            menu={<FilesActionMenu item={file} url={urlOf(file.id)} isInTrash afterRemove={() => void reloadFiles()} />}
          />
        )}
      />
      <OpenFile query={query} onlyLoaded={!isFiltered} />
    </FilesFrame>
  );
}
