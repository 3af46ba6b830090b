import { Suspense } from "react";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import { hasStatus } from "#core/requests/errors.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useWasOpen } from "#kit/page/useWasOpen.ts";
import { useFilesPage } from "./FilesModule.tsx";
import { addressAt, type FilesLocation } from "./place.ts";

const FilesViewer = lazyNamed(() => import("../viewer/FilesViewer.tsx"), "FilesViewer");

type OpenFileProps = {
  /** Query of the file's address. */
  search?: string;
  onlyLoaded?: boolean;
};

/** Shows the file in the address in the viewer. */
export function OpenFile(props: OpenFileProps) {
  const { place, fileId } = useFilesPage();
  return place && fileId ? <Viewer key={addressAt(place)} {...props} place={place} id={fileId} /> : null;
}

function Viewer({ place, id, search = "", onlyLoaded }: OpenFileProps & { place: FilesLocation; id: Id }) {
  const { list } = useFilesPage();
  const navigate = useNavigate();
  // the file's position is known only after its list is loaded
  const isReady = useWasOpen(list.isAt(place) && hasStatus(list.status, ["success", "error"]));
  const go = (file: Id, replace: boolean) => void navigate({ pathname: addressAt(place, file), search }, { replace });
  return isReady ? (
    <Suspense>
      <FilesViewer id={id} onlyLoaded={onlyLoaded} onChange={(file: Id) => go(file, true)} onClose={() => go("", false)} />
    </Suspense>
  ) : null;
}
