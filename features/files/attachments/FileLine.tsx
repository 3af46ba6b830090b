/*
 * Lays out the icon, name and size of a file as siblings without a wrapper, so the parent must
 * arrange them in a row.
 */
import type { ReactNode } from "react";
import type { StoredFile } from "#common/records/file.ts";
import { nameIdOf } from "#kit/menu/nameId.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { formatByteSize } from "../fileTypes.ts";
import { FileTypeIcon } from "./FileTypeIcon.tsx";

type FileLineProps = {
  /**
   * All properties are optional, so a file without an id can be shown too. Its name then gets no
   * element id.
   */
  item: Partial<Pick<StoredFile, "id" | "mimetype" | "format">>;
  name: string;
  /** Shown below the name in place of the file's size. */
  note?: ReactNode;
  /**
   * Ignored if there is a `note`, even an empty string.
   */
  size?: number | null;
};

/** Shows the name and size of a file. */
export const FileLine = ({ item, name, size, note }: FileLineProps) => (
  <>
    <FileTypeIcon item={item} size="small" />
    <span className="min-w-0 flex-1 text-left leading-4">
      <OverflowText component="span" id={item.id && nameIdOf(item.id)} className="block leading-[inherit] text-ink">
        {name}
      </OverflowText>
      <span className="block text-xs text-muted">{note ?? formatByteSize(size)}</span>
    </span>
  </>
);
