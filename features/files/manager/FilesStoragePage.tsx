/*
 * Shows the storage statistics as a bar chart by file type and as a table grouped by the selected
 * tab. The tab, the paging and a reload counter are the inputs of one effect, which requests the
 * statistics; the handlers only change these inputs and never call `load` themselves. Chart and
 * table both draw on the same response, so a change of tab or page requests the figures of the
 * chart again too.
 */
import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { personName } from "#common/personName.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { StackedBarChart } from "#kit/charts/StackedBarChart.tsx";
import type { CommonTableColumn } from "#kit/list/columns.ts";
import { CommonTable } from "#kit/list/CommonTable.tsx";
import { TablePagination } from "#kit/list/TablePagination.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { formatByteSize } from "../fileTypes.ts";
import { FilesFrame } from "./FilesFrame.tsx";
import { useStatisticsRequests, type FilesStatistics } from "./statistics.ts";

/** The tabs, with the `groupBy` of their statistics. */
const groupingByTab = { modules: "assignments", users: "users" } as const;
/**
 * Given to the table as its `perPage`, independently of the `perPage` state that goes into the
 * requests and the pagination.
 */
const placeholderRows = 4;
type Row = { id: string; name: string; totalSize: number };

/** Shows how much storage the company's files use, by purpose and by user. */
export function FilesStoragePage() {
  const { t } = useTranslation("files");
  const { load } = useStatisticsRequests();
  const [tab, setTab] = useState<keyof typeof groupingByTab>("modules");
  // Page and size are kept together so that one update changes both. The page counts from 0. The
  // effect depends on the two numbers, not on the object, so setting equal values requests
  // nothing.
  const [{ page, perPage }, setPaging] = useState({ page: 0, perPage: 25 });
  const [statistics, setStatistics] = useState<FilesStatistics>();
  const [status, setStatus] = useState<RequestStatus>("unset");
  // Its value is never sent. Raising it reruns the effect with the same tab and page, which is how
  // the table's reload works.
  const [reloadCount, setReloadCount] = useState(0);
  const nameFormat = useAppSelector(({ records }) => records.settings?.["users.formatName"]?.value) as string | undefined;
  // Falls back to the raw type when there is no translation for it.
  const typeName = (type: string) => t(`files:components.typesMultiSelectField.${type}`, { defaultValue: type });
  const text = (name: string) => t(`files:pages.storage.${name}`);

  useEffect(() => {
    // Belongs to one run of the effect. When someone goes from page 0 to page 1 quickly, the
    // cleanup clears the flag of the first run, so a late response for page 0 can't overwrite page
    // 1. It also stops updates after unmounting.
    let isLatest = true;
    setStatus("loading");
    void load({ groupBy: groupingByTab[tab], page, perPage }).then((response) => {
      if (!isLatest) return;
      // A failed request keeps the former statistics, and only the status tells of the error.
      if (response) setStatistics(response);
      setStatus(response ? "success" : "error");
    });
    return () => void (isLatest = false);
  }, [tab, page, perPage, reloadCount, load]);

  // Starts at the first page, since a page number of one grouping means nothing in another. The
  // page size is kept. React batches both updates, so the effect runs once, with the new tab and
  // page 0 together.
  function changeTab(next: keyof typeof groupingByTab) {
    setTab(next);
    setPaging({ page: 0, perPage });
  }
  const sizes = statistics?.sizeByType ?? [];
  // Already formatted for the title, whereas `total` stays a number because the chart needs it for
  // its scale.
  const used = formatByteSize(sizes.reduce((sum, { totalSize }) => sum + totalSize, 0));
  const total = statistics?.totalStorage ?? 0;
  // After a change of tab, `statistics` still holds the response of the former one until the next
  // arrives. Entries without the field that the current tab needs yield an empty array, which
  // `flatMap` drops, so each row has an id.
  const rows = (statistics?.groupedFilesBySize ?? []).flatMap(({ assignment, user, totalSize }): Row[] => {
    if (tab === "modules")
      return assignment
        ? [{ id: assignment, name: t(`files:components.filesAssignment.${assignment}`, { defaultValue: assignment }), totalSize }]
        : [];
    const { id, first_name: firstName, middle_name: middleName, last_name: lastName } = user ?? {};
    return id ? [{ id, name: personName({ firstName, middleName, lastName }, nameFormat), totalSize }] : [];
  });
  const columns: CommonTableColumn<Row>[] = [
    {
      title: text("list.title.name"),
      type: "text",
      width: "1fr",
      noTypography: true,
      content: ({ name }) => <OverflowText className="font-semibold text-ink">{name}</OverflowText>,
    },
    { title: text("list.title.size"), type: "text", width: "140px", content: ({ totalSize }) => formatByteSize(totalSize) },
  ];
  return (
    <FilesFrame status={status}>
      <div className="flex min-h-0 flex-1 flex-col overflow-y-auto">
        <CardBox title={t("files:components.storageBar.title", { used, total: formatByteSize(total) })} disableShadow>
          <StackedBarChart
            data={{ series: Object.fromEntries(sizes.map(({ type, totalSize }) => [typeName(type), totalSize])), total }}
            height={100}
            options={{ showLegend: true, getTooltipText: ([start, end]) => formatByteSize(end - start) }}
          />
        </CardBox>
        <Tabs value={tab} onChange={(_, next) => changeTab(next)} className="flex-none border-b border-line px-2">
          {(Object.keys(groupingByTab) as (keyof typeof groupingByTab)[]).map((name) => (
            <Tab key={name} value={name} label={text(`tabs.${name}`)} />
          ))}
        </Tabs>
        <CommonTable
          list={rows}
          status={status}
          columns={columns}
          perPage={placeholderRows}
          onReload={() => setReloadCount(reloadCount + 1)}
        />
        {tab === "users" && (
          <TablePagination
            count={statistics?.totalCount ?? 0}
            page={page}
            rowsPerPage={perPage}
            onPageChange={(next) => setPaging({ page: next, perPage })}
            onRowsPerPageChange={(next) => setPaging({ page: 0, perPage: next })}
          />
        )}
      </div>
    </FilesFrame>
  );
}
