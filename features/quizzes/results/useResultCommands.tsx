/*
 * Builds the extra menu items of a result: opening it, reviewing it and copying its link. The
 * permission rules decide per result which items show, using the current user's id and
 * permissions. The list and the page of a result share the hook and differ only in the item for
 * opening.
 */
import { ClipboardCheckmarkRegular, EyeRegular, LinkRegular } from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useClientUrl } from "#core/session/useClientUrl.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { results, type ResultEntry } from "../store.ts";
import { canGrade, canOpenResult, reviewActionOf } from "./permissions.ts";

/**
 * Read once when the module loads. The assertions hold as long as the results section declares a
 * permission for "view".
 */
const viewPermission = results.commandPermissions!.view!;

/** Returns a function that checks whether the user may open a result, either by permission or as its reviewer. */
export function useCanOpenResult() {
  const { can, id } = useAuth();
  // Being responsible for the test is enough to open a result, since `canGrade` accepts that
  // without a permission. The function is memoized because the menu items below depend on it.
  return useMemo(() => (result: ResultEntry) => canOpenResult(result, { id, can }) || canGrade(result, { id, can }), [id, can]);
}

/** Returns the menu items of a result, except for the standard ones. */
export function useResultCommands(context: "list" | "page"): (result: ResultEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("quizzes.results");
  const { can, id: viewerId } = useAuth();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const canOpen = useCanOpenResult();
  const webUrl = useClientUrl();
  const copy = useCopyText();
  const { show } = useSnackbarInitiator();

  return useMemo(() => {
    const text = (name: string) => t(`quizzes.results:components.actionMenu.title.${name}`);
    return (result) => {
      // Relative to the app, which suits the menu links. The copied link needs the client URL in
      // front to work elsewhere.
      const path = `${results.url}/${result.id}`;
      // The action is also the key of the item's text, so "verify" and "reVerify" have different
      // titles. Undefined hides the item.
      const review = reviewActionOf(result, { id: viewerId, can });
      return [
        {
          type: "url",
          text: text("view"),
          icon: <EyeRegular />,
          isDefault: true,
          // users with the permissions for all results have the standard menu item instead
          show: context === "list" && !can(viewPermission) && canOpen(result),
          url: () => path,
        },
        {
          type: "url",
          text: review && text(review),
          icon: <ClipboardCheckmarkRegular />,
          show: !!review,
          // Both review actions lead to the same page, whose route is ":resultId/verify".
          url: () => `${path}/verify`,
        },
        {
          type: "action",
          text: text("copyLink"),
          icon: <LinkRegular />,
          show: isPhone,
          // The message appears only once copying has reported success.
          async action() {
            if (await copy(`${webUrl}${path}`))
              show({ message: t("quizzes.results:components.simpleListBox.messages.linkCopied") }, "info");
          },
        },
      ];
    };
  }, [t, viewerId, context, isPhone, canOpen, can, webUrl, copy, show]);
}
