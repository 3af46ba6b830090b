import { useTranslation } from "react-i18next";
import type { ReactNode } from "react";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { FileImage } from "../FileImage.tsx";
import type { AttachedFile } from "../store.ts";
import { FileTypeIcon } from "./FileTypeIcon.tsx";

export type FileTileProps = {
  item: AttachedFile;
  onClick: () => void;
  /** Stands beside the name. */
  menu?: ReactNode;
};

const size = { width: 500, height: 260 };

/** A file in a grid: its picture, or what stands for its kind. */
export function FileTile({ item, onClick, menu }: FileTileProps) {
  const { t } = useTranslation("files");
  const isPicture = item.mimetype.startsWith("image/");
  return (
    <li className="flex min-w-0 flex-col overflow-hidden rounded-lg border border-line bg-surface">
      <div className="flex min-h-11 items-center gap-1 pr-1 pl-4">
        <OverflowText className="min-w-0 flex-1 font-semibold text-ink">{item.name}</OverflowText>
        {menu}
      </div>
      <button
        type="button"
        aria-label={item.name}
        onClick={onClick}
        className="flex h-32 items-center justify-center border-y border-line-soft bg-canvas"
      >
        {isPicture ? <FileImage id={item.id} size={size} alt="" className="size-full object-cover" /> : <FileTypeIcon item={item} />}
      </button>
      <span className="px-4 py-2 text-xs text-muted">
        {t("files:components.itemTile.updatedAt")} <RelativeTimeText value={item.updatedAt} />
      </span>
    </li>
  );
}
