import Slider from "@mui/material/Slider";
import { useEffect, useRef, useState } from "react";
import Cropper from "react-easy-crop";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { FileAssignment } from "#common/records/file.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { isDroppable, PicturePicker } from "#kit/form/PicturePicker.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useFileUpload } from "../upload.ts";
import { useFileView } from "../view.ts";
import { cropImageToJpeg, type Area } from "./cropImage.ts";

export type PictureCropperProps = {
  /** The current picture of the record. */
  picture?: Id | null;
  /** Whether the current picture is still temporary. */
  isTmp?: boolean;
  /** Uploads the cropped picture as a temporary file, which becomes permanent when its record is saved. */
  tmp?: boolean;
  /** The purpose of the cropped picture. */
  assignment: FileAssignment;
  /** Aspect ratio of the crop area: width divided by height. */
  aspect?: number;
  /** Text above the file selection, if the picture is not a portrait. */
  note?: string;
  /** Adds the uploaded picture to the record. The dialog stays open if it returns undefined. */
  save: (fileId: Id) => unknown;
};

type Source = { url: string; name?: string };

/** Crops a picture in a dialog. The dialog's buttons are "submit", and "update" to select another picture. */
export function PictureCropper({ picture, isTmp, tmp, assignment, aspect = 1, note, save }: PictureCropperProps) {
  const { t } = useTranslation("files");
  const { actions: setActions, update: updateDialog, close } = useCurrentModal();
  const { show } = useSnackbarInitiator();
  const { upload } = useFileUpload();
  const { src } = useFileView();
  const [source, setSource] = useState<Source | undefined>(picture ? { url: src(picture, { isTmp }) } : undefined);
  /** The selected picture; undefined after the dialog was closed. */
  const latestSource = useRef(source);
  const [crop, setCrop] = useState({ x: 0, y: 0 });
  const [zoom, setZoom] = useState(1);
  const area = useRef<Area>(undefined);
  const isSubmitRequested = useRef(false);

  function changeSource(next?: Source) {
    const previous = latestSource.current;
    if (previous?.url.startsWith("blob:")) URL.revokeObjectURL(previous.url);
    latestSource.current = next;
    area.current = undefined;
    isSubmitRequested.current = false;
    setCrop({ x: 0, y: 0 });
    setZoom(1);
    setSource(next);
  }

  async function submit() {
    // if the button is clicked before the picture has loaded, it is submitted afterwards
    isSubmitRequested.current = !area.current;
    if (!source || !area.current) return;
    updateDialog({ status: "loading" });
    try {
      const file = await cropImageToJpeg(source.url, area.current, source.name);
      const stored = file && (await upload(file, { assignment, mimeType: "image", tmp })).result[0];
      // the user may have cancelled or selected another picture during the upload
      const isWanted = latestSource.current === source;
      if (stored && isWanted && (await save(stored))) return close();
    } catch (failure) {
      show({ title: (failure as Error).message }, "error");
    }
    updateDialog({ status: "unset" });
  }

  useEffect(() => {
    setActions({ submit: () => void submit(), update: () => changeSource() }, { rewrite: true });
  });
  // releases the selected file when the dialog closes
  useMountEffect(() => () => changeSource());

  const openFile = (file: File) => changeSource({ url: URL.createObjectURL(file), name: file.name });
  if (!source) return <PicturePicker className="px-5 pt-1 pb-5" onFile={openFile} note={note} />;
  return (
    <DropZone
      label={t("files:components.uploadField.dropFiles")}
      onFiles={([file]) => file && isDroppable(file) && openFile(file)}
      className="flex flex-col gap-3 px-5 pt-1 pb-5"
    >
      <div className="relative h-[min(50vh,400px)] overflow-hidden rounded-md bg-press">
        <Cropper
          image={source.url}
          aspect={aspect}
          crop={crop}
          zoom={zoom}
          onCropChange={setCrop}
          onZoomChange={setZoom}
          // also called initially, before the user moves anything
          onCropAreaChange={(_, pixels) => {
            area.current = pixels;
            if (isSubmitRequested.current) void submit();
          }}
          mediaProps={{ crossOrigin: "anonymous" }}
        />
      </div>
      <label className="flex items-center gap-4 text-xs text-muted">
        {t("files:components.avatar.zoom")}
        <Slider
          size="small"
          min={1}
          max={3}
          step={0.1}
          value={zoom}
          onChange={(_, value) => setZoom(value as number)}
          aria-label={t("files:components.avatar.zoom")}
        />
      </label>
    </DropZone>
  );
}
