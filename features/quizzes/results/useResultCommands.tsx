import { ClipboardCheckmarkRegular, EyeRegular, LinkRegular } from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { useWebAddress } from "#core/session/useWebAddress.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { results, type ResultEntry } from "../store.ts";
import { canGrade, canOpenResult, offeredReview } from "./permissions.ts";

const view = results.keys!.view!;

/** Returns a function that checks whether the user may open a result, either by permission or as its reviewer. */
export function useOpensResult() {
  const { can, id } = useAuth();
  return useMemo(() => (result: ResultEntry) => canOpenResult(result, { id, can }) || canGrade(result, { id, can }), [id, can]);
}

/** Returns the menu items of a result, except for the standard ones. */
export function useResultCommands(place: "list" | "page"): (result: ResultEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("quizzes.results");
  const { can, id: viewer } = useAuth();
  const isPhone = useMediaQuery((theme: Theme) => theme.breakpoints.down("sm"));
  const opens = useOpensResult();
  const web = useWebAddress();
  const copy = useCopyText();
  const { show } = useSnackbarInitiator();

  return useMemo(() => {
    const text = (name: string) => t(`quizzes.results:components.actionMenu.title.${name}`);
    return (result) => {
      const address = `${results.address}/${result.id}`;
      const review = offeredReview(result, { id: viewer, can });
      return [
        {
          type: "url",
          text: text("view"),
          icon: <EyeRegular />,
          isDefault: true,
          // users with both permissions already have the standard menu item
          show: place === "list" && !can(view) && opens(result),
          url: () => address,
        },
        {
          type: "url",
          text: review && text(review),
          icon: <ClipboardCheckmarkRegular />,
          show: !!review,
          url: () => `${address}/verify`,
        },
        {
          type: "action",
          text: text("copyLink"),
          icon: <LinkRegular />,
          show: isPhone,
          async action() {
            if (await copy(`${web}${address}`))
              show({ message: t("quizzes.results:components.simpleListBox.messages.linkCopied") }, "info");
          },
        },
      ];
    };
  }, [t, viewer, place, isPhone, opens, can, web, copy, show]);
}
