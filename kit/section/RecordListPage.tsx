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
  opens?: (record: T) => boolean;
};

/** List page of a section whose records have the standard commands. */
export function RecordListPage<T extends SectionRecord>({ tools = [], commands: more, opens, ...props }: RecordListPageProps<T>) {
  const { of: section, filters } = props;
  const { address, hasPage } = section;
  const records = section.hooks.useList();
  const commandsOf = useRecordCommands(section, { more });
  const listTools = useListTools(section, records);
  const urlOf = useCallback(
    (record: T) => (!opens || opens(record) ? `${address}/${record.id}${hasPage ? "" : "/edit"}` : undefined),
    [address, hasPage, opens],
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
