/*
 * Displays the address of one link with buttons to delete, renew and copy it. Copying happens at
 * once, while the other two first ask for confirmation, then send their request and finally call
 * `onChanged`. The box keeps no copy of the link, so a renewed address appears only when the
 * caller passes the new `link`.
 */
import { ArrowSyncRegular, CopyRegular, DeleteRegular, LinkRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { AssignedLink, Links } from "./linkTypes.ts";
import { useCopyLink } from "./useCopyLink.ts";
import { useLinkUrl } from "./useLinkUrl.ts";

type ReusableLinkBoxProps = {
  of: Links;
  /**
   * The `id` addresses the requests, while the whole object is passed on for building the address
   * and for copying.
   */
  link: Pick<AssignedLink, "id" | "token">;
  status: RequestStatus;
  /**
   * Runs after a confirmed deletion or renewal. The caller has to refresh `link` and `status`
   * here.
   */
  onChanged: () => unknown;
};

/** Shows the reusable link, with which anybody can answer. */
export function ReusableLinkBox({ of, link, status, onChanged }: ReusableLinkBoxProps) {
  const texts = `${of.namespace}:pages.assign`;
  const { t } = useTranslation(of.namespace);
  const { confirm } = useModalManager();
  const { updateLink, deleteLink } = of.useRequests();
  const copy = useCopyLink(of);
  // The hook returns a function, which is called right away for this link.
  const linkUrl = useLinkUrl()(of, link);

  // The keys select the request and are also part of the translation keys, so renaming one changes
  // the texts that are looked up. The captions end in `confirm.delete.button.delete` and
  // `confirm.update.button.submit`.
  const changes = {
    delete: { request: deleteLink, captionKey: "delete" },
    update: { request: updateLink, captionKey: "submit" },
  };
  const confirmChange = (change: keyof typeof changes) =>
    confirm({
      title: t(`${texts}.confirm.${change}.title`),
      message: t(`${texts}.confirm.${change}.message`),
      caption: t(`${texts}.confirm.${change}.button.${changes[change].captionKey}`),
      cancelCaption: t(`${texts}.confirm.${change}.button.cancel`),
      color: "error",
      async onConfirm() {
        // Awaited so that `onChanged` runs after the answer; a refresh started earlier could still
        // get the old link. The result itself is not used.
        await changes[change].request(link.id);
        // also after an error, since the link may have changed although the response was lost
        onChanged();
      },
    });
  const tooltip = (name: string) => t(`${texts}.reusableBox.tooltip.${name}`);
  return (
    <InfoBox
      title={t(`${texts}.reusableBox.title`)}
      status={status}
      listClassName="grid-cols-1"
      list={[
        {
          icon: LinkRegular,
          text: linkUrl,
          actions: [
            <TooltipIconButton key="delete" title={tooltip("delete")} onClick={() => confirmChange("delete")}>
              <DeleteRegular fontSize={16} />
            </TooltipIconButton>,
            <TooltipIconButton key="update" title={tooltip("update")} onClick={() => confirmChange("update")}>
              <ArrowSyncRegular fontSize={16} />
            </TooltipIconButton>,
            <TooltipIconButton key="copy" title={tooltip("copy")} onClick={() => copy(link)}>
              <CopyRegular fontSize={16} />
            </TooltipIconButton>,
          ],
        },
      ]}
    />
  );
}
