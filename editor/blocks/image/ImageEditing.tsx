import { Suspense, useReducer } from "react";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { lockForm } from "#kit/form/lockForm.ts";
import { moveCursorBelow } from "../../core/blocks.ts";
import { useEditor } from "../../core/useEditor.ts";
import { fileUrl, useEditorFiles } from "../../media/files.ts";
import { MediaFrame } from "../../media/MediaFrame.tsx";
import { ResizableMedia } from "../../media/ResizableMedia.tsx";
import { sizeOf } from "../../media/sizes.ts";
import type { ElementComponentProps } from "../kind.ts";
import { pendingUploadOf, removeUpload, registerFileUpload, measure, uploadOnce } from "./pendingUploads.ts";
import { setImage, sizesFor } from "./commands.ts";
import { maxImageSize } from "./exchange.ts";
import { ImageUploader } from "./ImageUploader.tsx";
import { ImageView } from "./ImageView.tsx";

export function ImageEditing(props: ElementComponentProps) {
  const { element } = props;
  if (!element.props?.src) return <ImageUpload key={element.id} {...props} />;
  return (
    <ResizableMedia {...props} maxSize={maxImageSize}>
      {(size) => <ImageView props={element.props} size={size} />}
    </ResizableMedia>
  );
}

/** Upload field, or the preview of an image that is being uploaded. */
function ImageUpload({ element: { id, props }, block }: ElementComponentProps) {
  const editor = useEditor();
  const { upload } = useEditorFiles();
  const { t } = useTranslation("core");
  const { show } = useSnackbarInitiator();
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  const pendingUpload = pendingUploadOf(id);

  useEffectOn(() => {
    if (!pendingUpload) return;
    function handleUploaded(fileId?: string) {
      // If the block was mounted again during the upload, the function of that component handles the result.
      if (pendingUpload!.onUploaded !== handleUploaded) return;
      const { size, isPasted } = pendingUpload!;
      const isInserted = !!fileId && setImage(editor, block.id, { src: fileUrl(fileId), size, isUndoStep: !isPasted });
      // If undo has removed the block, the upload is preserved, so that the block has its image when it is restored.
      if (!fileId || isInserted) removeUpload(id);
      pendingUpload!.unlockForm?.(!!fileId);
      pendingUpload!.unlockForm = undefined;
      rerender();
    }
    pendingUpload.onUploaded = handleUploaded;
    // Submitting waits for the upload; the message appears if the user submits meanwhile. If the upload fails, the user submits again.
    pendingUpload.unlockForm ??= lockForm(editor.view.dom.closest("form"), () => show({ title: t("core:components.blocks.savedLater") }));
    void measure(pendingUpload).then(rerender);
    // The uploader reports errors; afterwards, the upload field is shown again.
    uploadOnce(pendingUpload, upload).then(handleUploaded, () => handleUploaded());
  }, [pendingUpload]);

  if (!pendingUpload) {
    const handleFile = (file: File) => {
      registerFileUpload(id, file);
      rerender();
      // The preview replaces the button that had the focus.
      moveCursorBelow(editor.view, block.id);
      editor.view.focus();
    };
    return (
      // A separate boundary, because otherwise the whole editor would wait for the texts.
      <Suspense fallback={<div className="h-19" />}>
        <ImageUploader onFile={handleFile} />
      </Suspense>
    );
  }
  return (
    <MediaFrame size={sizeOf({ sizes: sizesFor(props, pendingUpload.size) })} align={block.align}>
      <img src={pendingUpload.preview} alt="" aria-busy className="size-full rounded-lg object-contain opacity-50" />
    </MediaFrame>
  );
}
