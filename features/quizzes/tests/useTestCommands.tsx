/*
 * Builds the menu items for previewing, blocking or activating, and assigning a test. The hook
 * returns a function from a test to its items, so one call serves all rows of a list as well as a
 * single page. Permissions are checked here and expressed through `show`, and assigning also
 * requires an active test.
 */
import { CheckmarkCircleRegular, PeopleListRegular, PreviewLinkRegular, ProhibitedRegular, SendRegular } from "@fluentui/react-icons";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { quizLinks, useAssignDialog } from "#features/tokens/public.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { quizzes, type QuizEntry } from "../store.ts";

/** Returns the menu items that only tests have: preview, block and assign. */
export function useTestCommands(context: "list" | "page"): (quiz: QuizEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("quizzes");
  const { can } = useAuth();
  const store = useAppStore();
  const { update } = quizzes.hooks.useOperations();
  // The click handler reads `.current`, so it uses the dialog function held at that moment and not
  // one captured when the menu was built.
  const assign = useLatest(useAssignDialog());

  return useMemo(() => {
    const text = (name: string) => t(`quizzes:components.actionMenu.title.${name}`);
    // With "some", the permission for either users or candidates is enough.
    const canAssign = can({ required: [quizLinks.permissions.users, quizLinks.permissions.candidates], compare: "some" });
    return ({ id, status }) => {
      const isActive = status === "active";
      return [
        { type: "url", text: text("preview"), icon: <PreviewLinkRegular />, url: () => `/tests/${id}/preview` },
        {
          type: "action",
          text: text(isActive ? "block" : "activate"),
          icon: isActive ? <ProhibitedRegular /> : <CheckmarkCircleRegular />,
          show: can("quizzes.module.write"),
          // The list is reloaded only after a successful update and only in the list context.
          // `void` marks that the action does not wait for the reload.
          async action() {
            const isSaved = await update(id, { status: isActive ? "block" : "active" });
            // the new status may change the test's position in the list
            if (isSaved && context === "list") void quizzes.hooks.useList.load(store);
          },
        },
        { type: "divider" },
        {
          type: "action",
          text: text("link"),
          icon: <SendRegular />,
          show: canAssign && isActive,
          // `quizLinks` tells the shared dialog which kind of link to create, and `id` names the
          // test.
          action: () => assign.current({ of: quizLinks, id }),
        },
        { type: "url", text: text("assigned"), icon: <PeopleListRegular />, show: canAssign && isActive, url: () => `/tests/${id}/assign` },
      ];
    };
  }, [t, context, update, can, store, assign]);
}
