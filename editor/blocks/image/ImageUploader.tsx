import { useTranslation } from "react-i18next";
import { PicturePicker } from "#kit/form/PicturePicker.tsx";
import { fillAttributes } from "../../media/fillKey.ts";

/** Upload field for the image of a block. */
export function ImageUploader({ onFile }: { onFile: (file: File) => void }) {
  const { t } = useTranslation("core");
  return (
    <PicturePicker
      data-own-events
      role="group"
      aria-label={t("core:components.blocks.titles.image")}
      // Enter on the selected empty block clicks this button
      buttonProps={fillAttributes}
      onFile={onFile}
    />
  );
}
