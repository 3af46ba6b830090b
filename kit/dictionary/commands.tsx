/*
 * Builds the action menu of a dictionary record and decides which commands it shows. The rights
 * hook answers per command and record, and the commands hook uses those answers while assembling
 * the menu entries.
 */
import { CopyRegular, DeleteRegular, EditRegular } from "@fluentui/react-icons";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "../menu/types.ts";
import type { Dictionary, DictionaryEntry, RecordCommand } from "./dictionary.ts";

/** Tells what the user may do with which record. */
export function useRecordRights<T extends DictionaryEntry>(dictionary: Dictionary<T>) {
  const can = useCan();
  // The write permission is checked first, so `allows` can only narrow it, never grant more.
  // Without `allows`, the write permission alone decides.
  return useCallback(
    (command: RecordCommand, record: T) => can(dictionary.rights.write) && (dictionary.allows?.(command, record, can) ?? true),
    [dictionary, can],
  );
}

/** What can be done with a record: edit, copy, delete, and before that what only this dictionary offers. */
export function useRecordCommands<T extends DictionaryEntry>(
  dictionary: Dictionary<T>,
  more?: (record: T) => ActionsMenuItem[],
): (record: T) => ActionsMenuItem[] {
  const { key, address, hooks } = dictionary;
  const { t } = useTranslation(key);
  const navigate = useNavigate();
  const { remove } = hooks.useItem();
  const may = useRecordRights(dictionary);
  // Memoizes the function, not the menus: texts are translated once for all records, while each
  // call builds a new array. Pass a stable `more`, or the function changes on every render.
  return useMemo(() => {
    const text = (command: RecordCommand) => t(`${key}:components.actionMenu.title.${command}`);
    const [edit, copy, erase] = [text("edit"), text("copy"), text("delete")];
    return (record) => [
      { type: "url", text: edit, icon: <EditRegular />, isDefault: true, show: may("edit", record), url: (id) => `${address}/${id}/edit` },
      {
        type: "action",
        text: copy,
        icon: <CopyRegular />,
        show: may("copy", record),
        // The whole record travels as location state, where the form page finds it and starts in
        // "copy" mode.
        action: () => navigate(`${address}/new`, { state: { item: record } }),
      },
      ...(more?.(record) ?? []),
      { type: "divider" },
      {
        type: "action",
        text: erase,
        icon: <DeleteRegular />,
        color: "error",
        isDelete: true,
        show: may("delete", record),
        // The id may be missing, in which case nothing is removed.
        action: (id) => id && remove(id),
      },
    ];
  }, [may, t, key, more]);
}
