import { AddRegular, ArrowClockwiseRegular, CopyRegular, DeleteRegular, EditRegular } from "@fluentui/react-icons";
import { useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "../menu/types.ts";
import { addressOf, writeRight, type Dictionary, type DictionaryEntry, type RecordCommand } from "./dictionary.ts";

/** Tells what the user may do with which record. */
export function useRecordRights<T extends DictionaryEntry>(dictionary: Dictionary<T>) {
  const can = useCan();
  return useCallback(
    (command: RecordCommand, record: T) => can([writeRight(dictionary)]) && (dictionary.allows?.(command, record, can) ?? true),
    [dictionary, can],
  );
}

/** What can be done with a record: edit, copy, delete. */
export function useRecordCommands<T extends DictionaryEntry>(dictionary: Dictionary<T>): (record: T) => ActionsMenuItem[] {
  const { key, hooks } = dictionary;
  const { t } = useTranslation(key);
  const navigate = useNavigate();
  const { remove } = hooks.useItem();
  const may = useRecordRights(dictionary);
  return useMemo(() => {
    const address = addressOf(dictionary);
    const text = (command: RecordCommand) => t(`${key}:components.actionMenu.title.${command}`);
    const [edit, copy, erase] = [text("edit"), text("copy"), text("delete")];
    return (record) => [
      { type: "url", text: edit, icon: <EditRegular />, isDefault: true, show: may("edit", record), url: (id) => `${address}/${id}/edit` },
      {
        type: "action",
        text: copy,
        icon: <CopyRegular />,
        show: may("copy", record),
        action: () => navigate(`${address}/new`, { state: { item: record } }),
      },
      { type: "divider" },
      {
        type: "action",
        text: erase,
        icon: <DeleteRegular />,
        color: "error",
        isDelete: true,
        show: may("delete", record),
        action: (id) => id && remove(id),
      },
    ];
  }, [may, t, key]);
}

/** What can be done with the list: load it again, add a record. */
export function useListCommands<T extends DictionaryEntry>(
  dictionary: Dictionary<T>,
  list: { load: () => unknown; status: string },
): ActionsMenuItem[] {
  const { key, one } = dictionary;
  const { t } = useTranslation(key);
  const canWrite = useCan()([writeRight(dictionary)]);
  const isLoading = list.status === "loading";
  const [reload, add] = [t(`${key}:pages.list.tooltip.reloadList`), t(`${key}:pages.list.tooltip.add${one}`)];
  return [
    {
      type: "action",
      text: reload,
      tooltip: reload,
      icon: <ArrowClockwiseRegular />,
      separate: "md",
      animate: "spin",
      isAnimate: isLoading,
      isDisabled: isLoading,
      action: list.load,
    },
    {
      type: "url",
      text: add,
      tooltip: add,
      icon: <AddRegular />,
      separate: "md",
      color: "primary",
      show: canWrite,
      url: () => `${addressOf(dictionary)}/new`,
    },
  ];
}
