import { Suspense, useReducer } from "react";
import { useTranslation } from "react-i18next";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { lockForm } from "#kit/form/holdForm.ts";
import { moveCursorBelow } from "../../core/blocks.ts";
import { useEditor } from "../../core/useEditor.ts";
import { addressOfFile, useEditorFiles } from "../../media/files.ts";
import { MediaFrame } from "../../media/MediaFrame.tsx";
import { ResizableMedia } from "../../media/ResizableMedia.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { PartProps } from "../kind.ts";
import { arrivalFor, endArrival, expectFile, measure, send } from "./arrivals.ts";
import { setPicture, sizesFor } from "./commands.ts";
import { maxImageSize } from "./exchange.ts";
import { ImageUploader } from "./ImageUploader.tsx";
import { ImageView } from "./ImageView.tsx";

export function ImageEditing(part: PartProps) {
  const { element } = part;
  if (!element.props?.src) return <MissingPicture key={element.id} {...part} />;
  return (
    <ResizableMedia {...part} most={maxImageSize}>
      {(size) => <ImageView props={element.props} size={size} />}
    </ResizableMedia>
  );
}

/** Upload field, or the preview of an image that is being uploaded. */
function MissingPicture({ element: { id, props }, block }: PartProps) {
  const editor = useEditor();
  const { upload } = useEditorFiles();
  const { t } = useTranslation("core");
  const { show } = useSnackbarInitiator();
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);
  const arrival = arrivalFor(id);

  useChangeEffect(() => {
    if (!arrival) return;
    function put(fileId?: string) {
      if (arrival!.put !== put) return;
      // The block may have been removed by undo. If it is restored, it finds its image.
      if (!fileId || setPicture(editor, block.id, { src: addressOfFile(fileId), size: arrival!.size }, !arrival!.isPasted)) endArrival(id);
      arrival!.release?.(!!fileId);
      arrival!.release = undefined;
      drawAgain();
    }
    arrival.put = put;
    arrival.release ??= lockForm(editor.view.dom.closest("form"), () => show({ title: t("core:components.blocks.savedLater") }));
    void measure(arrival).then(drawAgain);
    // The uploader reports errors; afterwards, the upload field is shown again.
    send(arrival, upload).then(put, () => put());
  }, [arrival]);

  if (!arrival) {
    const take = (file: File) => {
      expectFile(id, file);
      drawAgain();
      // The focused button has disappeared.
      moveCursorBelow(editor.view, block.id);
      editor.view.focus();
    };
    return (
      // A separate boundary, because otherwise the whole editor would wait for the texts.
      <Suspense fallback={<div className="h-19" />}>
        <ImageUploader onFile={take} />
      </Suspense>
    );
  }
  return (
    <MediaFrame size={sizeOf({ sizes: sizesFor(props, arrival.size) })} align={block.align}>
      <img src={arrival.preview} alt="" aria-busy className="size-full rounded-lg object-contain opacity-50" />
    </MediaFrame>
  );
}
