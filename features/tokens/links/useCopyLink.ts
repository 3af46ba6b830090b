import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useCopyText } from "#kit/feedback/useCopyText.ts";
import type { AssignedLink, Links } from "./linkTypes.ts";
import { useLinkUrl } from "./useLinkUrl.ts";

/** Returns a function that shows the message that a link was copied. */
export function useCopiedMessage({ kind }: Pick<Links, "kind">) {
  const { t } = useTranslation("tokens");
  const { show } = useSnackbarInitiator();
  return useCallback(
    () => void show({ message: t(`tokens:components.assignedLinksBox.message.linkCopied.${kind}`) }, "info"),
    [show, t, kind],
  );
}

/** Returns a function that copies the URL of a link to the clipboard. */
export function useCopyLink(of: Links) {
  const copy = useCopyText();
  const showCopied = useCopiedMessage(of);
  const linkUrlOf = useLinkUrl();
  return useCallback(
    async (link: Pick<AssignedLink, "token">) => {
      if (await copy(linkUrlOf(of, link))) showCopied();
    },
    [of, copy, linkUrlOf, showCopied],
  );
}
