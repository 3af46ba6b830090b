/*
 * Shows the templates with a status icon after the note and a menu command that archives or
 * activates a record. The icon, the command and the filter panel are handed to DictionaryListPage,
 * while records and updates go through the templates store.
 */
import { ArchiveArrowBackRegular, ArchiveRegular, CheckmarkCircleRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import type { Template } from "#common/records/template.ts";
import { useCan } from "#core/session/useAuth.ts";
import { DictionaryListPage } from "#kit/dictionary/DictionaryListPage.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { filterPanel } from "#kit/section/filterPanel.tsx";
import { templates } from "./store.ts";

/**
 * Keyed by the record's status, so a new status needs an entry here as well as a text under
 * columnText.
 */
const statusIcons = {
  active: { icon: CheckmarkCircleRegular, color: "lime" },
  archived: { icon: ArchiveRegular, color: "orange" },
};

function StatusIcon({ status }: Template) {
  const { t } = useTranslation("templates");
  return <ActionIcon {...statusIcons[status]} title={t(`templates:pages.list.columnText.status.${status}`)} />;
}
/**
 * A record without a status gets no icon, because neither statusIcons nor the texts have an entry
 * for it.
 */
const renderStatus = (record: Template) => record.status && <StatusIcon {...record} />;

const filters = filterPanel(templates, () => import("./TemplatesFilters.tsx"));

export function TemplatesList() {
  const { t } = useTranslation("templates");
  const { update } = templates.hooks.useOperations();
  const canWrite = useCan()(templates.permissions.write);
  // Memoized, so that the list receives the same function until the language, the operation or the
  // permission changes.
  const commands = useCallback(
    ({ id, status }: Template): ActionsMenuItem[] => {
      // Anything but "active", even a missing status, counts as archived here and leads to the
      // "activate" command.
      const isActive = status === "active";
      return [
        {
          type: "action",
          text: t(`templates:components.actionMenu.title.${isActive ? "archive" : "activate"}`),
          icon: isActive ? <ArchiveRegular /> : <ArchiveArrowBackRegular />,
          show: canWrite,
          action: () => update(id, { status: isActive ? "archived" : "active" }),
        },
      ];
    },
    [t, update, canWrite],
  );
  return <DictionaryListPage of={templates} afterNote={renderStatus} commands={commands} filters={filters} />;
}
