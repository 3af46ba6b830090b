/*
 * Builds the menu of actions for a vacancy, for the list as well as for the vacancy's own page.
 * The hook collects the translation, permissions, store and update operation once and returns a
 * plain function, so a list can call it for many rows without calling hooks per row. Actions that
 * change the vacancy share one path: save a few fields, then reload the list if the menu belongs
 * to it. Missing permissions hide an item through "show" instead of removing it from the array.
 */
import {
  ArchiveRegular,
  BoardRegular,
  CheckmarkCircleRegular,
  DismissCircleRegular,
  EyeRegular,
  FireFilled,
  FireRegular,
  GlobeOffRegular,
  GlobeRegular,
} from "@fluentui/react-icons";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { Vacancy } from "#common/records/vacancy.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { vacancies, type VacancyEntry } from "./store.ts";

/**
 * "as const" keeps the type as the literal "divider" instead of string, which a menu item needs to
 * be told apart by its type.
 */
const divider = { type: "divider" } as const;

/** Returns the actions for a vacancy besides the common ones: marking it as urgent, publishing and closing it. */
export function useVacancyCommands(context: "list" | "page"): (vacancy: VacancyEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("vacancies");
  const { can } = useAuth();
  const store = useAppStore();
  const { update } = vacancies.hooks.useOperations();

  // The returned function keeps its identity until a dependency changes. The vacancy is an
  // argument, so it does not belong in the dependencies.
  return useMemo(() => {
    const text = (name: string) => t(`vacancies:components.actionMenu.title.${name}`);
    // Evaluated once per rebuild, not once per vacancy.
    const canWrite = can("vacancies.module.write");

    // The fields are read when the menu is built, so a toggle writes the opposite of what its
    // label was based on.
    return ({ id, isHot, isPublished, status }) => {
      /** Creates an action that changes the vacancy. By default, it requires the permission to edit vacancies. */
      const updateCommand = (name: string, icon: ReactElement, values: Partial<Vacancy>, { show = canWrite } = {}): ActionsMenuItem => ({
        type: "action",
        text: text(name),
        icon,
        show,
        async action() {
          // A falsy result leaves the list alone. The reload is not awaited, so the action ends
          // once the save has.
          const isSaved = await update(id, values);
          // the vacancy's position in the list may have changed
          if (isSaved && context === "list") void vacancies.hooks.useList.load(store);
        },
      });
      // An open vacancy gets "close" and "archive", a closed one "open" and "archive", and an
      // archived one just "open", which brings it back. The publishing command passes show: true
      // because its submenu already checks the permission to publish, so it does not also require
      // the permission to edit.
      return [
        {
          type: "url",
          text: text("kanban"),
          icon: <BoardRegular />,
          show: can("kanban.module"),
          url: () => `/kanban/${id}`,
          // the vacancy's page shows it as a separate button, except in windows narrower than "md"
          ...(context === "page" && { tooltip: text("kanban"), separate: "md" }),
        },
        updateCommand(isHot ? "hotOff" : "hotOn", isHot ? <FireFilled style={{ color: "var(--red-mark)" }} /> : <FireRegular />, {
          isHot: !isHot,
        }),
        divider,
        {
          type: "submenu",
          text: text("publication"),
          icon: <GlobeRegular />,
          show: can("vacancies.publications.publish"),
          submenu: [
            { type: "url", text: text("publicPreview"), icon: <EyeRegular />, url: () => `/vacancies/${id}/preview` },
            updateCommand(
              isPublished ? "unpublish" : "publish",
              isPublished ? <GlobeOffRegular /> : <GlobeRegular />,
              { isPublished: !isPublished },
              { show: true },
            ),
          ],
        },
        divider,
        status === "open"
          ? updateCommand("close", <DismissCircleRegular />, { status: "close" })
          : updateCommand("open", <CheckmarkCircleRegular />, { status: "open" }),
        updateCommand("archive", <ArchiveRegular />, { status: "archive" }, { show: canWrite && status !== "archive" }),
      ];
    };
  }, [t, context, can, update, store]);
}
