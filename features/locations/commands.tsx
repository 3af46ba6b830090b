/*
 * Adapts the general record commands to offices, once for a row of the list and once for the
 * office's own page. Both start from useRecordCommands and change what it returns: the row puts
 * viewing first, the page returns to the list after a deletion.
 */
import { EyeRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useRecordCommands } from "#kit/dictionary/commands.tsx";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { locations, type Office } from "./store.ts";

const { address } = locations;

/** What can be done with an office in the list. */
export function useRowCommands() {
  const { t } = useTranslation("locations");
  const commandsOf = useRecordCommands(locations);
  // Keeps the same function between renders until commandsOf or t changes. The spread comes before
  // isDefault, so that viewing stays the one default command.
  return useCallback(
    (office: Office): ActionsMenuItem[] => [
      {
        type: "url",
        text: t("locations:components.actionMenu.title.view"),
        icon: <EyeRegular />,
        isDefault: true,
        url: (id) => `${address}/${id}`,
      },
      ...commandsOf(office).map((command) => ({ ...command, isDefault: false })),
    ],
    [commandsOf, t],
  );
}

/** The same on its own page, which is left with the office. */
export function usePageCommands() {
  const navigate = useNavigate();
  const commandsOf = useRecordCommands(locations);
  return (office: Office): ActionsMenuItem[] =>
    commandsOf(office).map((command) => {
      if (command.isDefault) return { ...command, tooltip: command.text as string, separate: "md" };
      if (!command.isDelete) return command;
      return {
        ...command,
        async action(id) {
          // Awaited, so the page is left after the deletion has finished; if it rejects, the
          // navigation below is not reached.
          await command.action?.(id);
          void navigate(address, { replace: true });
        },
      };
    });
}
