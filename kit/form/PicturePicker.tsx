import { ArrowUploadRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button, { type ButtonProps } from "@mui/material/Button";
import { useRef, useState, type ChangeEvent, type ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { readFileAsBytes } from "#core/lib/files.ts";
import { DropZone } from "./DropZone.tsx";

/** First bytes of JPEG and PNG files. */
const signatures = [
  [0xff, 0xd8, 0xff],
  [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a],
];

/** Checks the first bytes of a file, since its name can be wrong. */
async function isPicture(file: File) {
  const bytes = await readFileAsBytes(file.slice(0, 8));
  return file.type.startsWith("image/") && signatures.some((signature) => signature.every((byte, index) => bytes[index] === byte));
}

/** Accepts dropped images in any format except SVG, while files selected with the button must be JPEG or PNG. */
export const isDroppable = ({ type }: File) => type.startsWith("image/") && !type.includes("svg");

type PicturePickerProps = Omit<ComponentProps<"div">, "children"> & {
  onFile: (file: File) => void;
  /** Accepted formats. */
  note?: string | undefined;
  buttonProps?: ButtonProps & { [attribute: `data-${string}`]: string };
};

/** Selects an image from the device, by dialog or drop. */
export function PicturePicker({ onFile, note, buttonProps, className = "", ...props }: PicturePickerProps) {
  const { t } = useTranslation(["files", "core"]);
  const input = useRef<HTMLInputElement>(null);
  const [isRejected, setRejected] = useState(false);

  async function handleChange({ target }: ChangeEvent<HTMLInputElement>) {
    const files = [...(target.files ?? [])];
    target.value = "";
    if (files.length !== 1) return;
    if (await isPicture(files[0]!)) onFile(files[0]!);
    else setRejected(true);
  }
  return (
    <DropZone
      {...props}
      label={t("files:components.uploadField.dropFiles")}
      onFiles={([file]) => file && isDroppable(file) && onFile(file)}
      className={`flex flex-col gap-2 ${className}`}
    >
      <Alert severity={isRejected ? "error" : "info"}>{note ?? t("core:modals.uploadAvatar.fileType")}</Alert>
      <Button
        variant="outlined"
        fullWidth
        startIcon={<ArrowUploadRegular />}
        onClick={() => input.current!.click()}
        className="border-dashed!"
        {...buttonProps}
      >
        {t("files:components.uploadField.button.selectFiles")}
      </Button>
      <input ref={input} type="file" hidden onChange={handleChange} />
    </DropZone>
  );
}
