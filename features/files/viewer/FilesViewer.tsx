import { useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { createRoot } from "react-dom/client";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useRecord, useRecordLookup } from "#core/records/useRecords.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { FileTypeIcon } from "../attachments/FileTypeIcon.tsx";
import { formatByteSize } from "../fileTypes.ts";
import { useListPositions } from "../manager/usePlacesInList.ts";
import { files, type FileRecord } from "../store.ts";
import { useFileDownload } from "../useFileDownload.ts";
import { useFileView } from "../view.ts";
import { openViewer } from "./openViewer.ts";

type FilesViewerProps = {
  /** The file in the address. */
  id: Id;
  /** Called when the user goes to another file. */
  onChange: (id: Id) => void;
  onClose: () => void;
  /** Whether to ignore files that the page has not loaded. */
  onlyLoaded?: boolean;
};

/** Shows the file in the address full-screen, together with the others of the page's list. */
export function FilesViewer({ id, onChange, onClose, onlyLoaded = false }: FilesViewerProps) {
  const { t } = useTranslation("files");
  const places = useListPositions();
  const { src } = useFileView();
  const can = useCan();
  const download = useFileDownload();
  const fileOf = useRecordLookup<FileRecord>("file", files.joins);
  const isKnown = !!useRecord("file", id);
  const latest = useLatest({ places, src, onChange, onClose });
  const viewer = useRef<ReturnType<typeof openViewer>>(undefined);
  // the address changes slightly later than the viewer, and may contain files that were passed quickly
  const wanted = useRef(id);
  const passed = useRef(new Set<Id>());
  const [shown, setShown] = useState<Id>();
  const [frame, setFrame] = useState<HTMLElement>();
  const text = (name: string) => t(`files:components.viewer.${name}`);

  function open(index?: number) {
    viewer.current = openViewer({
      first: id,
      index,
      total: () => latest.current.places.total,
      idAt: (place) => latest.current.places.idAt(place),
      loadAt: (place) => latest.current.places.loadAt(place),
      fileOf,
      src: (file) => latest.current.src(file),
      drawSign: (element, file) => createRoot(element).render(<FileTypeIcon item={file} />),
      onShow(file) {
        setShown(file);
        if (!file || file === wanted.current) return;
        wanted.current = file;
        passed.current.add(file);
        latest.current.onChange(file);
      },
      onClose: () => latest.current.onClose(),
      onDownload: can("files.information.other.download") ? () => void download(wanted.current) : undefined,
      texts: {
        close: text("close"),
        zoom: text("zoom"),
        previous: text("previous"),
        next: text("next"),
        download: text("download"),
        failed: text("failed"),
      },
    });
    setFrame(viewer.current.element);
  }

  useChangeEffect(() => {
    if (!isKnown || (viewer.current && passed.current.has(id))) return;
    wanted.current = id;
    passed.current.clear();
    let isLatest = true;
    const known = places.indexOf(id);
    if (known === undefined && onlyLoaded) return;
    void (known === undefined ? places.loadPlaceOf(id) : Promise.resolve(known)).then((index) => {
      if (!isLatest) return;
      viewer.current?.leave();
      open(index);
    });
    return () => void (isLatest = false);
  }, [id, isKnown]);
  useEffect(() => () => viewer.current?.leave(), []);

  return frame && createPortal(<Caption id={shown} />, frame);
}

/** File names are untrusted, so they are rendered as text. */
function Caption({ id }: { id?: Id }) {
  const { t } = useTranslation("files");
  const file = useRecord<FileRecord>("file", id, files.joins);
  if (!file) return null;
  const { name, mimetype: format, createdBy } = file;
  const facts = { name, size: formatByteSize(file.size), format, createdBy: createdBy?.name };
  return (
    <div role="status" className="absolute inset-x-0 bottom-0 z-10 px-4 py-3 text-center text-xs leading-5 text-white">
      {Object.entries(facts).map(
        ([fact, value]) =>
          value && (
            <p key={fact} className="truncate">
              {t(`files:components.infoModal.${fact}`, { [fact]: value })}
            </p>
          ),
      )}
    </div>
  );
}
