import { useCallback } from "react";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useRecordCommands } from "./commands.tsx";
import type { SectionRecord } from "./section.ts";
import { SectionList, type SectionListProps } from "./SectionList.tsx";
import { useListTools } from "./useListTools.ts";

export type { RecordColumn } from "./SectionList.tsx";

type RecordListPageProps<T extends SectionRecord> = Pick<SectionListProps<T>, "of" | "columns" | "card" | "filters"> & {
  /** Further commands of the page, placed first. */
  tools?: ActionsMenuItem[];
  /** Further commands of a record, placed before "Delete". */
  commands?: (record: T) => ActionsMenuItem[];
  /** Checks whether the user can open a record. Other rows are not links. */
  canOpen?: (record: T) => boolean;
};

/** List page of a section whose records have the standard commands. */
export function RecordListPage<T extends SectionRecord>({
  tools = [],
  commands: extraCommands,
  canOpen,
  ...props
}: RecordListPageProps<T>) {
  const { of: section, filters } = props;
  const { url, hasPage } = section;
  const records = section.hooks.useList();
  const commandsOf = useRecordCommands(section, { extraCommands });
  const listTools = useListTools(section, records);
  const urlOf = useCallback(
    (record: T) => (!canOpen || canOpen(record) ? `${url}/${record.id}${hasPage ? "" : "/edit"}` : undefined),
    [url, hasPage, canOpen],
  );
  return (
    <SectionList
      {...props}
      {...{ records, commandsOf }}
      url={urlOf}
      tools={(toggleFilter) => [...tools, ...listTools(filters && toggleFilter)]}
    />
  );
}
