import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useCallback, useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { SearchField } from "#kit/form/SearchField.tsx";
import { PagedRows, Paging } from "#kit/list/ListPage.tsx";
import { useRecordCommands } from "#kit/section/commands.tsx";
import { useSectionRows } from "#kit/section/SectionList.tsx";
import { assignedProcesses, type ProcessAssignEntry } from "../../store.ts";
import { card, columns } from "../rows.tsx";
import { useProcessesAssignByUser, type UserProcessType } from "./lists.ts";

type PersonProcessesProps = {
  userId: Id;
  type: UserProcessType;
  /** Whether rows link to the pages of the processes. */
  isLinked?: boolean;
  /** Navigation state for the back button on the page of a process. */
  state?: ReturnState;
  /** Called after a process was deleted. */
  onDeleted?: () => unknown;
};

/** Lists the processes of an employee with search and paging, for use inside another page. */
export const PersonProcesses = (props: PersonProcessesProps) => <Processes key={`${props.type} ${props.userId}`} {...props} />;

function Processes({ userId, type, isLinked = true, state, onDeleted }: PersonProcessesProps) {
  const { t } = useTranslation("users");
  const records = useProcessesAssignByUser(userId, type);
  const { search, updateSearch, load, clear } = records;
  const { timezone } = useTimezone();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const commandsOf = useRecordCommands(assignedProcesses, {
    onDeleted() {
      void load();
      onDeleted?.();
    },
  });
  const url = useCallback(({ id }: ProcessAssignEntry) => (isLinked ? `${assignedProcesses.url}/${id}` : undefined), [isLinked]);
  // resets the search when the user leaves
  useEffect(() => clear, [clear]);
  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <SearchField
        placeholder={t("users:pages.assignedProcesses.inputPlaceholder.search")}
        search={search}
        onChange={updateSearch}
        withBg={isPhone}
        flexAuto={false}
        className="flex-none max-sm:mb-2"
      />
      <PagedRows
        records={records}
        {...useSectionRows({ of: assignedProcesses, columns, card, commandsOf })}
        {...{ url, state, timezone }}
      />
      <Paging records={records} />
    </div>
  );
}
