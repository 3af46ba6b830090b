import { ArrowUploadRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useRef, useState, type ChangeEvent, type DragEvent } from "react";
import { useTranslation } from "react-i18next";
import { readFileAsBytes } from "#core/lib/files.ts";
import { fills } from "../../media/fillKey.ts";

const signatures = [
  [0xff, 0xd8, 0xff, 0xe0],
  [0xff, 0xd8, 0xff, 0xe1],
  [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a],
];

/** The name of a file says little about what is in it. */
async function isPicture(file: File) {
  const bytes = await readFileAsBytes(file.slice(0, 8));
  return file.type.startsWith("image/") && signatures.some((signature) => signature.every((byte, index) => bytes[index] === byte));
}

export const isDroppable = ({ type }: File) => type.startsWith("image/") && !type.includes("svg");

/** Takes a picture from the device, chosen or dropped. */
export function ImageUploader({ onFile }: { onFile: (file: File) => void }) {
  const { t } = useTranslation(["files", "core"]);
  const input = useRef<HTMLInputElement>(null);
  const [isOver, setOver] = useState(false);
  const [isRefused, setRefused] = useState(false);

  function dragOver(event: DragEvent) {
    event.preventDefault();
    event.stopPropagation();
    setOver(true);
  }
  function drop(event: DragEvent) {
    event.preventDefault();
    event.stopPropagation();
    setOver(false);
    const file = event.dataTransfer.files[0];
    if (file && isDroppable(file)) onFile(file);
  }
  async function choose({ target }: ChangeEvent<HTMLInputElement>) {
    const files = [...(target.files ?? [])];
    target.value = "";
    setOver(false);
    if (files.length !== 1) return;
    if (await isPicture(files[0]!)) onFile(files[0]!);
    else setRefused(true);
  }
  return (
    <div
      data-own-events
      role="group"
      aria-label={t("core:components.blocks.titles.image")}
      onDragEnter={dragOver}
      onDragOver={dragOver}
      onDrop={drop}
      className="relative flex flex-col gap-2"
    >
      <Alert severity={isRefused ? "error" : "info"}>{t("core:modals.uploadAvatar.fileType")}</Alert>
      <Button
        {...fills}
        variant="outlined"
        fullWidth
        startIcon={<ArrowUploadRegular />}
        onClick={() => input.current!.click()}
        className={`border-dashed! ${isOver ? "invisible" : ""}`}
      >
        {t("files:components.uploadField.button.selectFiles")}
      </Button>
      <input ref={input} type="file" hidden onChange={choose} />
      {isOver && (
        <div
          onDragLeave={() => setOver(false)}
          className="absolute inset-0 flex items-center justify-center gap-3 rounded-lg border border-dashed border-accent-mark bg-accent-soft font-semibold text-accent-ink"
        >
          <ArrowUploadRegular fontSize={32} className="pointer-events-none" />
          <span className="pointer-events-none">{t("files:components.uploadField.dropFiles")}</span>
        </div>
      )}
    </div>
  );
}
