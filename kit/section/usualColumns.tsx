/*
 * Supplies the first and last columns that lists of records share. Both functions return plain
 * column descriptions, whose `content` turns a record into what its cell shows.
 */
import type { ComponentType, ReactNode } from "react";
import type { CommonTableColumn } from "../list/columns.ts";
import { OverflowText } from "../text/OverflowText.tsx";
import type { RecordColumn } from "./SectionList.tsx";

/** Name of a record in its list, with an optional icon. */
export const NameWithIcon = ({ icon, children }: { icon?: ReactNode; children: ReactNode }) => (
  <span className="flex min-w-0 items-center gap-2">
    {icon}
    <OverflowText component="span" className="font-semibold text-ink">
      {children}
    </OverflowText>
  </span>
);
const PlainName = ({ name }: { name: string }) => <NameWithIcon>{name}</NameWithIcon>;

type NameColumn<T> = Pick<RecordColumn<T>, "width" | "line"> & { Name?: ComponentType<T> };

/** Default first column. */
export const nameColumn = <T extends { name: string }>({ Name = PlainName, ...column }: NameColumn<T>): RecordColumn<T> => ({
  title: "name",
  name: "name",
  type: "text",
  noTypography: true,
  // The whole record becomes the props, so a custom `Name` can use more fields than `name`. The
  // caller's `width` and `line` are spread last.
  content: (record) => <Name {...record} />,
  ...column,
});

/** Default last column. */
export const updatedColumn = (width: CommonTableColumn<never>["width"]) => ({
  title: "updated",
  name: "updated_at",
  type: "date" as const,
  width,
  // `||` passes over null, undefined and an empty string alike, so a record without an update
  // shows its creation time.
  content: ({ updatedAt, createdAt }: { createdAt: string; updatedAt?: string | null }) => updatedAt || createdAt,
});
