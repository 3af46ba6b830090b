import { ContactCardRegular, GridRegular } from "@fluentui/react-icons";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { keptChoice } from "#core/state/keptChoice.ts";
import { nameFormatSortFields } from "#features/users/public.ts";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { ListPage } from "#kit/list/ListPage.tsx";
import { ViewSwitcher } from "#kit/list/ViewSwitcher.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { useListTools } from "#kit/section/useListTools.ts";
import { useNameSortField } from "../names.ts";
import { candidates, useCandidatesList, type CandidateEntry } from "../store.ts";
import { useCandidateCommands } from "../useCandidateCommands.tsx";
import { useMayRead } from "../useMayRead.ts";
import type { CandidatesListView } from "../vocabulary.ts";
import { cardOf } from "./cards.tsx";
import { columnsOf } from "./columns.tsx";

const views = [
  { value: "main", icon: GridRegular },
  { value: "contacts", icon: ContactCardRegular },
] satisfies { value: CandidatesListView; icon: unknown }[];
const useView = keptChoice<CandidatesListView>("candidates.view", "main");
const nameFields = Object.values(nameFormatSortFields);
const filters = filterPanel(candidates, () => import("./CandidatesFilters.tsx"));
const pageOf = ({ id }: CandidateEntry) => `/candidates/${id}`;
const text = "candidates:pages.list";

/** Those who might join the company. */
export function CandidatesListPage() {
  const { t } = useTranslation("candidates");
  const mayRead = useMayRead();
  const { timezone } = useTimezone();
  const records = useCandidatesList();
  const [view, setView] = useView();
  const nameField = useNameSortField();
  const commandsOf = useCandidateCommands("list");
  const tools = useListTools(candidates, records);

  const [tags, hirings] = [mayRead("tags"), mayRead("linkedVacancies")];
  const menu = useCallback((item: CandidateEntry) => <ActionsMenu id={item.id} items={commandsOf(item)} />, [commandsOf]);
  const { columns, card } = useMemo(() => {
    const seen = { tags, hirings };
    const titled = columnsOf(view, seen).map((column) => ({ ...column, title: t(`${text}.columnTitle.${column.title}`) }));
    const last: CommonTableColumn<CandidateEntry> = { type: "action", width: "40px", noPadding: true, content: menu };
    return { columns: [...titled, last], card: cardOf(view, seen, menu) };
  }, [view, tags, hirings, menu, t]);

  function choose(next: string) {
    setView(next as CandidatesListView);
    records.updateOrder({ field: "updated_at", direction: "desc" });
  }
  return (
    <ListPage
      title={t(`${text}.pageTitle.candidates`)}
      records={records}
      searchPlaceholder={t(`${text}.inputPlaceholder.search`)}
      columns={columns}
      card={card}
      active={nameFields.includes(records.orderBy) ? "name" : records.orderBy}
      onSort={(field) => records.updateOrder({ field: field === "name" ? nameField : field })}
      url={pageOf}
      timezone={timezone}
      filter={{ title: t(`${text}.sidePanelTitle.filter`), panel: filters }}
      tools={(toggleFilter) => (
        <>
          <ViewSwitcher list={views} currentView={view} handleChangeView={choose} tooltip={t(`${text}.tooltip.viewSelection`)} />
          <ActionsMenu color="white" items={tools(toggleFilter)} />
        </>
      )}
    />
  );
}
