/*
 * Combines the frame of a tile with content that suits the file: a preview for pictures, an icon
 * for everything else. The frame receives the click handler, menu and current state unchanged.
 */
import type { MouseEvent, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { FileImage } from "../FileImage.tsx";
import type { AttachedFile } from "../store.ts";
import { FileTypeIcon } from "./FileTypeIcon.tsx";
import { TileFrame } from "./TileFrame.tsx";

export type FileTileProps = {
  item: Pick<AttachedFile, "id" | "name" | "mimetype" | "format" | "updatedAt">;
  onClick: (event: MouseEvent) => void;
  /** Shown beside the name. */
  menu?: ReactNode;
  isCurrent?: boolean;
};

/**
 * Requested size of the preview, not its size on the page: the classes of the picture make it fill
 * the tile and crop what does not fit.
 */
const size = { width: 500, height: 260 };

/** Shows a file in a grid with a preview or an icon. */
export function FileTile({ item, ...frame }: FileTileProps) {
  const { t } = useTranslation("files");
  // Matches by prefix, so "image/png" and "image/jpeg" both get a preview.
  const isPicture = item.mimetype.startsWith("image/");
  return (
    <TileFrame
      {...frame}
      id={item.id}
      name={item.name}
      footer={
        <>
          {t("files:components.itemTile.updatedAt")} <RelativeTimeText value={item.updatedAt} />
        </>
      }
    >
      {isPicture ? <FileImage id={item.id} size={size} alt="" className="size-full object-cover" /> : <FileTypeIcon item={item} />}
    </TileFrame>
  );
}
