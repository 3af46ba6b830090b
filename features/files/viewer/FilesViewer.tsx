/*
 * Opens a full-screen viewer for the file in the URL and keeps the two in step in both directions.
 * A new id from outside makes the effect find the file's position and open a fresh viewer there; a
 * move inside the viewer goes out through onChange and comes back as an id that the effect must
 * recognise and ignore. The viewer lives outside React and outlasts single renders, so it reaches
 * changing props through the latest ref. React adds the caption through a portal into the viewer's
 * element.
 */
import { useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { createRoot } from "react-dom/client";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { FileTypeIcon } from "../attachments/FileTypeIcon.tsx";
import { formatByteSize } from "../fileTypes.ts";
import { useListPositions } from "../manager/useListPositions.ts";
import { files, type FileRecord } from "../store.ts";
import { useFileDownload } from "../useFileDownload.ts";
import { useFileView } from "../view.ts";
import { openViewer } from "./openViewer.ts";

type FilesViewerProps = {
  /** The file in the URL. */
  id: Id;
  /** Called when the user goes to another file. */
  onChange: (id: Id) => void;
  onClose: () => void;
  /** Whether to ignore a file that the page's list has not loaded. */
  onlyLoaded?: boolean;
};

/** Shows the file in the URL full-screen, together with the others of the page's list. */
export function FilesViewer({ id, onChange, onClose, onlyLoaded = false }: FilesViewerProps) {
  const { t } = useTranslation("files");
  const positions = useListPositions();
  const { src } = useFileView();
  const can = useCan();
  const download = useFileDownload();
  const fileOf = useRecordLookup<FileRecord>("file", files.joins);
  // The effect runs again when this turns true, so a file whose record arrives after the URL still
  // opens.
  const hasRecord = !!useRecord("file", id);
  const latest = useLatest({ positions, src, onChange, onClose });
  const viewer = useRef<ReturnType<typeof openViewer>>(undefined);
  // The file on screen, which can be ahead of id until the URL follows; a download takes its id
  // from here.
  const currentId = useRef(id);
  // files to which the user has moved in the viewer; the URL changes with a delay, and must not open them again
  const visitedIds = useRef(new Set<Id>());
  const [shownId, setShownId] = useState<Id>();
  const [container, setContainer] = useState<HTMLElement>();
  const text = (name: string) => t(`files:components.viewer.${name}`);

  function open(index?: number) {
    viewer.current = openViewer({
      first: id,
      index,
      total: () => latest.current.positions.total,
      idAt: (position) => latest.current.positions.idAt(position),
      loadAt: (position) => latest.current.positions.loadAt(position),
      fileOf,
      src: (fileId) => latest.current.src(fileId),
      renderIcon: (element, file) => createRoot(element).render(<FileTypeIcon item={file} />),
      onShow(fileId) {
        setShownId(fileId);
        // The viewer reports the first file too, and undefined for a position still loading. Both
        // set the caption but must not reach onChange.
        if (!fileId || fileId === currentId.current) return;
        currentId.current = fileId;
        visitedIds.current.add(fileId);
        latest.current.onChange(fileId);
      },
      onClose: () => latest.current.onClose(),
      onDownload: can("files.information.other.download") ? () => void download(currentId.current) : undefined,
      texts: {
        close: text("close"),
        zoom: text("zoom"),
        previous: text("previous"),
        next: text("next"),
        download: text("download"),
        failed: text("failed"),
      },
    });
    setContainer(viewer.current.element);
  }

  useEffectOn(() => {
    // Sliding from A to B adds B to the set, so when id becomes B the viewer stays as it is; an id
    // C that came from elsewhere opens a new one.
    const isAlreadyOpen = viewer.current !== undefined && visitedIds.current.has(id);
    if (!hasRecord || isAlreadyOpen) return;
    currentId.current = id;
    visitedIds.current.clear();
    let isLatest = true;
    const loadedIndex = positions.indexOf(id);
    if (loadedIndex === undefined && onlyLoaded) return;
    // An unknown position has to be loaded, while a known one is wrapped in a promise so that both
    // take the same path. By the time it resolves, id may have changed, hence the isLatest check.
    void (loadedIndex === undefined ? positions.loadIndexOf(id) : Promise.resolve(loadedIndex)).then((index) => {
      if (!isLatest) return;
      viewer.current?.closeSilently();
      open(index);
    });
    return () => void (isLatest = false);
  }, [id, hasRecord]);
  // Unmounting is not the user closing the viewer, so onClose is not called.
  useEffect(() => () => viewer.current?.closeSilently(), []);

  return container && createPortal(<Caption id={shownId} />, container);
}

/** File names are untrusted, so they are rendered as text. */
function Caption({ id }: { id?: Id }) {
  const { t } = useTranslation("files");
  const file = useRecord<FileRecord>("file", id, files.joins);
  if (!file) return null;
  const { name, mimetype: format, createdBy } = file;
  // Each key is both the last part of the text's key and the name of its placeholder: a mimetype
  // image/png becomes infoModal.format with format set to image/png. Empty values get no line.
  const details = { name, size: formatByteSize(file.size), format, createdBy: createdBy?.name };
  return (
    <div role="status" className="absolute inset-x-0 bottom-0 z-10 px-4 py-3 text-center text-xs leading-5 text-white">
      {Object.entries(details).map(
        ([detail, value]) =>
          value && (
            <p key={detail} className="truncate">
              {t(`files:components.infoModal.${detail}`, { [detail]: value })}
            </p>
          ),
      )}
    </div>
  );
}
