import { AddRegular, ArrowClockwiseRegular, CopyRegular, DeleteRegular, EditRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import type { ActionsMenuItem } from "../menu/types.ts";
import { addressOf, writeRight, type Dictionary, type DictionaryEntry } from "./dictionary.ts";

/** What can be done with a record: edit, copy, delete. */
export function useRecordCommands<T extends DictionaryEntry>(dictionary: Dictionary<T>): ActionsMenuItem[] {
  const { key, hooks } = dictionary;
  const { t } = useTranslation(key);
  const navigate = useNavigate();
  const { remove, get } = hooks.useItem();
  const canWrite = useCan()([writeRight(dictionary)]);
  return useMemo(() => {
    if (!canWrite) return [];
    const text = (command: string) => t(`${key}:components.actionMenu.title.${command}`);
    const copy = (id?: string) => navigate(`${addressOf(dictionary)}/new`, { state: { item: get(id) } });
    return [
      { type: "url", text: text("edit"), icon: <EditRegular />, isDefault: true, url: (id) => `${addressOf(dictionary)}/${id}/edit` },
      { type: "action", text: text("copy"), icon: <CopyRegular />, action: copy },
      { type: "divider" },
      { type: "action", text: text("delete"), icon: <DeleteRegular />, color: "error", isDelete: true, action: (id) => id && remove(id) },
    ];
  }, [canWrite, t, key]);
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
