import { CopyRegular, DeleteRegular, EditRegular, EyeRegular } from "@fluentui/react-icons";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useReturnTo, type ReturnState } from "#core/navigation/useReturnTo.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "../menu/types.ts";
import { useNavigateAfterResponse } from "../page/useNavigateAfterResponse.ts";
import { useLatest } from "../select/useLatest.ts";
import type { RecordCommand, Section, SectionRecord } from "./section.ts";
import { useCanList } from "./useCanList.ts";
import { recordTexts } from "./translationKeys.ts";

/** Returns a function that checks whether the user can run a command on a record. */
export function useRecordPermissions<T extends SectionRecord>({
  permissions,
  commandPermissions,
  isAllowed,
}: Pick<Section<T>, "permissions" | "commandPermissions" | "isAllowed">) {
  const can = useCan();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  return useCallback(
    (command: RecordCommand, record: T) =>
      can(commandPermissions?.[command] ?? permissions.write) && (isAllowed?.(command, record, can, viewerId) ?? true),
    [permissions, commandPermissions, isAllowed, can, viewerId],
  );
}

type CommandOptions<T> = {
  /** Place of the menu. On a record's page and in its dialog, the link to the page is omitted. The page is left when the record is deleted. */
  context?: "list" | "page" | "dialog";
  /** Page to return to from the form of a copy, and in lists also from the form of the record, if it differs from the default. */
  backTo?: (record: T) => ReturnState;
  onDeleted?: (id: string) => void;
  /** Further commands of the section, placed before "Delete". */
  extraCommands?: (record: T) => ActionsMenuItem[];
};

/** Returns the commands of a record: view, edit, copy, delete, and those of the section. */
export function useRecordCommands<T extends SectionRecord>(
  section: Section<T>,
  { context = "list", backTo, onDeleted, extraCommands }: CommandOptions<T> = {},
): (record: T) => ActionsMenuItem[] {
  const { namespace, url, store, hooks, commandPermissions, hasPage = false, hasForm = true } = section;
  const { t } = useTranslation(namespace);
  const navigate = useNavigateAfterResponse();
  const { remove } = hooks.useOperations();
  const isAllowed = useRecordPermissions(section);
  const can = useCan();
  const showsPage = hasPage && context === "list" && (!commandPermissions?.view || can(commandPermissions.view));
  const canList = useCanList(section);
  const { to: previousUrl } = useReturnTo({ noUrl: "/" });
  // Users without access to the list return to the page that they came from, or to "/" if it is unknown.
  const returnUrl = canList ? url : previousUrl;
  const latest = useLatest({ backTo, onDeleted, returnUrl });
  const isOnPage = context === "page";
  return useMemo(() => {
    const text = recordTexts({ namespace });
    async function handleDelete(id?: string) {
      if (!id || !(await remove(id))) return;
      latest.current.onDeleted?.(id);
      if (isOnPage) void navigate(latest.current.returnUrl, { replace: true });
    }
    return (record) => [
      {
        type: "url",
        // Sections without pages do not define the text.
        text: hasPage && t(text.view),
        icon: <EyeRegular />,
        isDefault: true,
        show: showsPage,
        url: (id) => `${url}/${id}`,
      },
      {
        type: "url",
        text: t(text.edit),
        icon: <EditRegular />,
        isDefault: !hasPage,
        show: hasForm && isAllowed("edit", record),
        url: (id) => `${url}/${id}/edit`,
        state: () => (context === "list" ? latest.current.backTo?.(record) : undefined),
        // On the record's page, a button next to the menu if the window is wide enough.
        ...(isOnPage && { tooltip: t(text.edit), separate: "md" }),
      },
      {
        type: "action",
        text: t(text.copy),
        icon: <CopyRegular />,
        show: hasForm && isAllowed("copy", record),
        action: () => void navigate(`${url}/new?copy=${record.id}`, { state: latest.current.backTo?.(record) }),
      },
      ...(extraCommands?.(record) ?? []),
      { type: "divider" },
      {
        type: "action",
        text: t(text.delete),
        icon: <DeleteRegular />,
        color: "error",
        isDelete: true,
        subject: record.name,
        path: store.path,
        show: isAllowed("delete", record),
        action: handleDelete,
      },
    ];
  }, [namespace, url, store, hasPage, hasForm, t, isAllowed, extraCommands, context, isOnPage, showsPage, remove, navigate, latest]);
}
