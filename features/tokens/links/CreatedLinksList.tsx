/*
 * Splits the links by the way their holders were selected and turns each part into an accordion
 * section with a translated title, a count and rows that each have a copy button. Data only flows
 * down: the caller passes the links, and the accordion remembers which section is open.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { LongList } from "#kit/list/LongList.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { GroupAccordion } from "./GroupAccordion.tsx";
import type { CreatedLink, Links } from "./linkTypes.ts";
import { useCopiedMessage } from "./useCopyLink.ts";

/** Lists newly created links, grouped by how their holders were selected: as employees, through a department and so on. */
export function CreatedLinksList({ of, links }: { of: Links; links: CreatedLink[] }) {
  const { t } = useTranslation(of.namespace);
  const showCopied = useCopiedMessage(of);
  // Only types that occur become keys, so no section is empty. Two links from "users" and one from
  // "groups" give two entries, with counts 2 and 1.
  const groups = useMemo(() => Object.entries(Object.groupBy(links, ({ entityGroup }) => entityGroup)), [links]);
  const row = ({ id, name, link }: CreatedLink) => (
    <li key={id} className="flex h-11 items-center gap-2 border-t border-line-soft pr-3 pl-5">
      <OverflowText className="min-w-0 flex-1">{name}</OverflowText>
      <CopyLinkButton link={link} tooltip={t("tokens:components.assignedLinksBox.tooltip.copyLink")} onCopy={showCopied} />
    </li>
  );
  // A single link has its section opened at once. With no links or several, `defaultOpen` is
  // undefined and all sections start closed.
  return (
    <GroupAccordion
      defaultOpen={links.length === 1 ? groups[0]?.[0] : undefined}
      groups={groups.map(([group, list = []]) => ({
        id: group,
        title: t(`${of.namespace}:components.linkRespondentsField.type.${group}`),
        count: list.length,
        content: <LongList list={list} renderRow={row} />,
      }))}
    />
  );
}
