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

/** Asks for a picture, and shows the one that is on its way. */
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
      // a block that was undone meanwhile may come back, and finds its picture then
      if (!fileId || setPicture(editor, block.id, { src: addressOfFile(fileId), size: arrival!.size }, !arrival!.isPasted)) endArrival(id);
      arrival!.release?.(!!fileId);
      arrival!.release = undefined;
      drawAgain();
    }
    arrival.put = put;
    arrival.release ??= lockForm(editor.view.dom.closest("form"), () => show({ title: t("core:components.blocks.savedLater") }));
    void measure(arrival).then(drawAgain);
    // whoever uploads tells the user what went wrong; here the uploader comes back
    send(arrival, upload).then(put, () => put());
  }, [arrival]);

  if (!arrival) {
    const take = (file: File) => {
      expectFile(id, file);
      drawAgain();
      // the button that had the focus is gone
      moveCursorBelow(editor.view, block.id);
      editor.view.focus();
    };
    return (
      // its texts may still be on their way, for which the whole editor would wait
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
