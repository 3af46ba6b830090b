/*
 * Builds the menu entries that a survey result offers beyond the common ones. The hook collects
 * the session, store, translations and screen size, then returns a function that turns a result
 * into menu items. That function returns an item even when it does not apply and leaves hiding to
 * its `show` flag, which combines the context, the permissions and the state of the result. Status
 * changes go through `update`, and the rating entry is a plain link to the verify page.
 */
import {
  ArchiveArrowBackRegular,
  ArchiveRegular,
  ArrowUndoRegular,
  CheckmarkCircleRegular,
  ClipboardCheckmarkRegular,
  LinkRegular,
} from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useClientUrl } from "#core/session/useClientUrl.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { canOpenResult, canReview } from "../permissions.ts";
import { surveyResults, type SurveyResultEntry } from "../store.ts";
import { canRate, runOf } from "./rules.ts";

/** Returns the actions for a result besides the common ones. */
export function useResultCommands(context: "list" | "page"): (result: SurveyResultEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("surveys");
  const { can, id: viewerId } = useAuth();
  const store = useAppStore();
  const { update } = surveyResults.hooks.useOperations();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const webUrl = useClientUrl();
  const copy = useCopyText();
  const { show } = useSnackbarInitiator();

  // Keeps the returned function the same between renders until a dependency changes. A value used
  // inside but left out of the dependency list would go stale in the commands.
  return useMemo(() => {
    const isInList = context === "list";
    const canWrite = can("surveys.module.write");
    const text = (name: string) => t(`surveys:components.actionMenu.title.${name}`);

    return (result) => {
      const { id, status, reviewStatus, link } = result;
      // `values` is passed to `update` as it is, so its keys are spelled as in `review_status`,
      // while the result itself is read through `reviewStatus`.
      const updateCommand = (name: string, icon: ReactElement, isShown: boolean, values: Record<string, string>): ActionsMenuItem => ({
        type: "action",
        text: text(name),
        icon,
        show: isShown,
        // Reloads only after `update` resolves to a truthy value, and does not wait for the reload
        // to finish.
        async action() {
          // reloads the list, since the result may no longer match its filters
          if ((await update(id, values)) && isInList) void surveyResults.hooks.useList.load(store);
        },
      });
      const isInReview = reviewStatus === "inReview";
      const viewer = { id: viewerId, can };
      const isReviewable = canReview(result, runOf(result), viewer);
      // On the result page this is false whatever the permissions are, so archiving is offered in
      // lists only.
      const isArchivable = isInList && canWrite && canOpenResult(result, viewer);
      // The first two entries are toggles with one target each: "new" becomes "completed", and any
      // other review status goes back to "new", which is hidden during a review. Likewise, any
      // status other than "active" offers unarchiving.
      return [
        reviewStatus === "new"
          ? updateCommand("markAsCompleted", <CheckmarkCircleRegular />, isReviewable, { review_status: "completed" })
          : updateCommand("markAsNew", <ArrowUndoRegular />, isReviewable && !isInReview, { review_status: "new" }),
        status === "active"
          ? updateCommand("archive", <ArchiveRegular />, isArchivable, { status: "archived" })
          : updateCommand("unArchive", <ArchiveArrowBackRegular />, isArchivable, { status: "active" }),
        {
          type: "action",
          text: text(isPhone ? "copyResultPageLink" : "copyLink"),
          icon: <LinkRegular />,
          show: isInList && (isPhone || (!!link && canOpenResult(result, viewer))),
          // An empty link also falls back to the address of the result page, hence `||`. Phones
          // show this entry even without a link, so they rely on the fallback.
          async action() {
            if (await copy(link || `${webUrl}${surveyResults.url}/${id}`))
              show({ message: t("surveys:components.simpleListBox.result.messages.linkCopied") }, "info");
          },
        },
        {
          type: "url",
          text: text(isInReview ? "verify" : "reVerify"),
          icon: <ClipboardCheckmarkRegular />,
          show: canRate(result, viewer),
          url: () => `${surveyResults.url}/${id}/verify`,
        },
      ];
    };
  }, [t, viewerId, context, isPhone, webUrl, show, update, store, copy, can]);
}
