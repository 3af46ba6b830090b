import { useCallback, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { SearchField } from "../form/SearchField.tsx";
import { listTools } from "../list/listTools.tsx";
import { SortableList } from "../list/SortableList.tsx";
import { SortingControl } from "../list/SortingControl.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { PageBody } from "../page/PageBody.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWithDrawer } from "../page/PageWithDrawer.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import { useRecordCommands, useRecordRights } from "./commands.tsx";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";
import { NoteMark } from "./NoteMark.tsx";
import { useOwnOrder } from "./useOwnOrder.tsx";

const textOf = { name: "name", created_at: "createdAt", updated_at: "updatedAt" };

type DictionaryListPageProps<T extends DictionaryEntry> = {
  dictionary: Dictionary<T>;
  /** What a row shows for its name. */
  title?: (record: T) => ReactNode;
  /** What it shows before its note and after it, ahead of its menu. */
  rowStart?: (record: T) => ReactNode;
  rowEnd?: (record: T) => ReactNode;
  /** Further commands of the page, which come first. */
  tools?: ActionsMenuItem[];
  /** Further commands of a record, which stand before its deletion. */
  commands?: (record: T) => ActionsMenuItem[];
  /** The form of its filters, which a command of the page shows beside the list. */
  filters?: (list: ReturnType<Dictionary<T>["hooks"]["useList"]>) => ReactNode;
};

/** The whole dictionary in one list. Functions that stay the same from one drawing to the next spare its rows the work. */
export function DictionaryListPage<T extends DictionaryEntry>(props: DictionaryListPageProps<T>) {
  const { dictionary, title, rowStart, rowEnd, tools = [], commands: ownCommands, filters } = props;
  const { key, one, address, rights, hooks, isDragged, sorting = ["name", "created_at", "updated_at"] } = dictionary;
  const { t } = useTranslation(key);
  const list = hooks.useList();
  const order = useOwnOrder(dictionary, list);
  const may = useRecordRights(dictionary);
  const mayAdd = useCan()(rights.write);
  const commandsOf = useRecordCommands(dictionary, ownCommands);
  const [isFilterOpen, setFilterOpen] = useState(false);
  const toggleFilter = () => setFilterOpen((isOpen) => !isOpen);
  const canOpen = useCallback((record: T) => may("edit", record), [may]);

  const end = useCallback(
    (record: T) => (
      <>
        {rowStart?.(record)}
        {/* what stands before the notes stays in line where there are none */}
        <span className={`flex ${rowStart ? "w-4" : "empty:hidden"}`}>
          <NoteMark note={record.note} />
        </span>
        {rowEnd?.(record)}
        <ActionsMenu id={record.id} items={commandsOf(record)} />
      </>
    ),
    [commandsOf, rowStart, rowEnd],
  );
  const commands = listTools({
    list,
    // while rows are dragged all of them must be there
    filter: filters && !order.isDraggable ? t(`${key}:pages.list.tooltip.toggleFilter`) : undefined,
    onFilter: toggleFilter,
    reload: t(`${key}:pages.list.tooltip.reloadList`),
    add: mayAdd ? t(`${key}:pages.list.tooltip.add${one}`) : undefined,
    addUrl: `${address}/new`,
  });
  return (
    <PageWrapper fullHeight>
      {filters && (
        <PageWithDrawer
          open={isFilterOpen && !order.isDraggable}
          onClose={toggleFilter}
          title={t(`${key}:pages.list.sidePanelTitle.filter`)}
          isSticky
        >
          {filters(list)}
        </PageWithDrawer>
      )}
      <PageContainer maxWidth="4xl" fullHeight>
        <PageTitleHeader
          title={t(`${key}:pages.list.pageTitle.${key}`)}
          status={list.status}
          count={String(list.list.length)}
          end={
            <>
              {!isDragged && (
                <SortingControl
                  sortingFields={sorting.map((field) => ({ id: field, field, text: t(`${key}:pages.list.sorting.${textOf[field]}`) }))}
                  {...list}
                />
              )}
              <ActionsMenu items={[...tools, ...order.tools, ...commands]} color="white" />
            </>
          }
        />
        <PageBody
          asPaper
          disablePadding
          fullHeight
          top={
            <SearchField placeholder={t(`${key}:pages.list.inputPlaceholder.search`)} search={list.search} onChange={list.updateSearch} />
          }
        >
          <SortableList
            {...order.rows}
            status={list.status}
            onReload={list.load}
            isNarrowed={!!list.search || Object.keys(list.filters).length > 0}
            canClick={false}
            onCanClick={canOpen}
            title={title}
            itemEndElement={end}
          />
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
