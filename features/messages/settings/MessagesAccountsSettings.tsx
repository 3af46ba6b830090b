import { AddRegular, DeleteRegular, InfoRegular, MailRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { MessageAccount } from "#common/records/message.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { PaneFrame, useConsentReturn } from "#features/settings/panes.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { PartFailed } from "#kit/feedback/PartFailed.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { useMessageRequest, useMessageRequests, useMessagesAccountsList } from "../store.ts";

const texts = "messages:components.settings.accounts";
const byAge = (one: MessageAccount, other: MessageAccount) => one.createdAt.localeCompare(other.createdAt);

/** The mailboxes through which the company writes. */
export function MessagesAccountsSettings({ search = "" }: { search?: string }) {
  const { t } = useTranslation("messages");
  const mayWrite = useCan()("settings.modules.write");
  const { confirm } = useModalManager();
  const { list, status, load } = useMessagesAccountsList({ autoload: true, background: true });
  const { dispatch } = useAppStore();
  const requests = useMessageRequests();
  const { status: leaving } = useMessageRequest("authUrl");

  useConsentReturn(async (answer) => void ((await requests.connectAccount(answer)) && load()));
  // in a window of its own the provider opens beside it
  useEffect(() => {
    addEventListener("focus", load);
    return () => removeEventListener("focus", load);
  }, []);

  const ask = (name: string, more: { color?: "error" | "primary"; caption: string; onConfirm: () => void }) =>
    confirm({ title: t(`${texts}.confirm.${name}.title`), message: t(`${texts}.confirm.${name}.message`), ...more });
  const add = () =>
    ask("recommendations", {
      color: "primary",
      caption: t(`${texts}.confirm.recommendations.button.caption`),
      onConfirm: async () => {
        const address = await requests.authUrl();
        // whoever comes back should not be led away again
        if (address) location.replace(address);
      },
    });
  const remove = ({ id }: MessageAccount) =>
    ask("delete", {
      color: "error",
      caption: t("core:components.actionsMenu.modalButtons.delete"),
      onConfirm: async () => {
        if (await requests.delete(id)) dispatch(forgetRecords({ kind: "messageAccount", ids: [id] }));
      },
    });

  return (
    <PaneFrame
      footer={
        mayWrite && (
          <Button variant="contained" startIcon={<AddRegular />} loading={leaving === "loading"} onClick={add}>
            {t(`${texts}.button.addGoogleAcc`)}
          </Button>
        )
      }
    >
      <HighlightFrame show={matchesSearch(search, [`${texts}.status.title`], t)}>
        {list.length > 0 ? (
          <ul className="divide-y divide-line-soft rounded-lg border border-line bg-surface">
            {list.toSorted(byAge).map((account) => (
              <li key={account.id} className="flex items-center gap-3 px-4 py-2.5">
                {account.adapter === "google" && <MailRegular fontSize={20} className="flex-none text-muted" />}
                <span className="min-w-0 flex-1">
                  <span className="block truncate font-semibold text-ink">{account.email}</span>
                  <span className="block text-xs text-muted">
                    {t(`${texts}.status.title`)} {t(`${texts}.status.${account.status}`)}
                  </span>
                </span>
                {mayWrite && (
                  <TooltipIconButton title={t(`${texts}.button.delete`)} onClick={() => remove(account)}>
                    <DeleteRegular fontSize={20} />
                  </TooltipIconButton>
                )}
              </li>
            ))}
          </ul>
        ) : status === "error" ? (
          <PartFailed retry={load} />
        ) : (
          <EmptyStateBox icon={<InfoRegular />} loading={status === "loading"}>
            {t(`${texts}.infoPlug.noData`)}
          </EmptyStateBox>
        )}
      </HighlightFrame>
    </PaneFrame>
  );
}
