import { Suspense } from "react";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import { hasStatus } from "#core/requests/errors.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useWasOpen } from "#kit/page/useWasOpen.ts";
import { useFilesPage } from "./FilesModule.tsx";
import { filesUrl, type FilesLocation } from "./location.ts";

const FilesViewer = lazyNamed(() => import("../viewer/FilesViewer.tsx"), "FilesViewer");

type OpenFileProps = {
  /** Query string of the file's URL. */
  query?: string;
  /** Whether to ignore a URL with a file that the list has not loaded. */
  onlyLoaded?: boolean;
};

/** Shows the file in the URL in the viewer. */
export function OpenFile(props: OpenFileProps) {
  const { currentLocation, fileId } = useFilesPage();
  return currentLocation && fileId ? (
    <Viewer key={filesUrl(currentLocation)} {...props} currentLocation={currentLocation} id={fileId} />
  ) : null;
}

function Viewer({ currentLocation, id, query = "", onlyLoaded }: OpenFileProps & { currentLocation: FilesLocation; id: Id }) {
  const { list } = useFilesPage();
  const navigate = useNavigate();
  // the file's position is known only after its list is loaded; reloading the list later does not close the viewer
  const isReady = useWasOpen(list.isAt(currentLocation) && hasStatus(list.status, ["success", "error"]));
  const openUrl = (fileId: Id, options: { replace: boolean }) =>
    void navigate({ pathname: filesUrl(currentLocation, fileId), search: query }, options);
  return isReady ? (
    <Suspense>
      <FilesViewer
        id={id}
        onlyLoaded={onlyLoaded}
        onChange={(file: Id) => openUrl(file, { replace: true })}
        onClose={() => openUrl("", { replace: false })}
      />
    </Suspense>
  ) : null;
}
