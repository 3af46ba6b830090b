/*
 * Turns the permission groups into one flat list of lines, so that `LongList` can render headings,
 * dividers and permissions alike. The search text and the set of open groups decide which lines
 * exist. The state of the check boxes travels separately through `PermissionsContext`, so ticking
 * one does not rebuild the lines.
 */
import { Info20Regular } from "@fluentui/react-icons";
import { useCallback, useDeferredValue, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { PermissionEntry, RolesBlock } from "#core/feature.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { ListSkeletonRows } from "#kit/list/ListSkeletonRows.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { catalogue, rowsOf, type PermissionRow } from "./catalogue.ts";
import { DividerLine, GroupLine, RowLine } from "./lines.tsx";
import { PermissionsContext, usePermissions } from "./PermissionsContext.ts";

type Line = { id: string } & ({ block: RolesBlock; isOpen: boolean } | { entry: PermissionEntry });

/** Lists all permissions in the groups that the features declare. */
export function PermissionsTree({ search }: { search: string }) {
  const { blocks, namespaces } = catalogue();
  // Without suspense, `ready` stays false while the features' texts load, and a skeleton is shown
  // meanwhile.
  const { t, ready } = useTranslation(namespaces, { useSuspense: false });
  const permissions = usePermissions();
  const [opened, setOpened] = useState<string[]>([]);
  // typing should not wait until hundreds of rows are rendered
  const query = useDeferredValue(search.trim());

  // Groups are identified by their title, so two groups with the same title would open and close
  // together.
  const toggle = useCallback(
    (title: string) => setOpened((before) => (before.includes(title) ? before.filter((other) => other !== title) : [...before, title])),
    [],
  );
  const lines = useMemo(() => {
    const isFound = ({ title, description, key }: PermissionRow) => matchesSearch(query, [t(title), t(description), key]);
    return blocks.flatMap((block): Line[] => {
      // A search keeps matching permissions and drops the dividers, which would separate nothing
      // meaningful.
      const list = query ? rowsOf(block).filter(isFound) : block.list;
      if (query && !list.length) return [];
      // A search shows every remaining group open without changing `opened`, so clearing it brings
      // back the earlier state.
      const isOpen = !!query || opened.includes(block.title);
      // The group title keeps ids distinct when two groups list the same permission. Dividers have
      // no key, so their position is used.
      const entryLines = list.map((entry, index) => ({ id: `${block.title} ${entry.type === "divider" ? index : entry.key}`, entry }));
      // the check box of a group affects only the rows that match the search
      return [{ id: block.title, block: { ...block, list }, isOpen }, ...(isOpen ? entryLines : [])];
    });
  }, [blocks, query, opened, t]);
  const renderLine = useCallback(
    (line: Line) => {
      if ("block" in line) return <GroupLine key={line.id} {...line} onToggle={toggle} />;
      return line.entry.type === "divider" ? <DividerLine key={line.id} /> : <RowLine key={line.id} row={line.entry} />;
    },
    [toggle],
  );

  // These early returns have to stay below all hooks, which must run in the same order on every
  // render.
  if (!ready) return <ListSkeletonRows />;
  if (!lines.length)
    return (
      <EmptyStateBox reason="noMatch" icon={<Info20Regular />} className="py-10">
        {t("roles:components.form.noPermissionsFound")}
      </EmptyStateBox>
    );
  return (
    <PermissionsContext value={permissions}>
      <LongList list={lines} renderRow={renderLine} />
    </PermissionsContext>
  );
}
