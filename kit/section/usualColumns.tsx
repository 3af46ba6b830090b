import type { ComponentType, ReactNode } from "react";
import type { CommonTableColumn } from "../list/columns.ts";
import { OverflowText } from "../text/OverflowText.tsx";
import type { RecordColumn } from "./SectionList.tsx";

/** What a record is called in its list, behind a mark where its kind has one. */
export const MarkedName = ({ mark, children }: { mark?: ReactNode; children: ReactNode }) => (
  <span className="flex min-w-0 items-center gap-2">
    {mark}
    <OverflowText component="span" className="font-semibold text-ink">
      {children}
    </OverflowText>
  </span>
);
const PlainName = ({ name }: { name: string }) => <MarkedName>{name}</MarkedName>;

type NameColumn<T> = Pick<RecordColumn<T>, "width" | "line"> & { Name?: ComponentType<T> };

/** The column with which most lists begin. */
export const nameColumn = <T extends { name: string }>({ Name = PlainName, ...column }: NameColumn<T>): RecordColumn<T> => ({
  title: "name",
  name: "name",
  type: "text",
  noTypography: true,
  content: (record) => <Name {...record} />,
  ...column,
});

/** The one with which they end. */
export const updatedColumn = (width: CommonTableColumn<never>["width"]) => ({
  title: "updated",
  name: "updated_at",
  type: "date" as const,
  width,
  content: ({ updatedAt, createdAt }: { createdAt: string; updatedAt?: string | null }) => updatedAt || createdAt,
});
