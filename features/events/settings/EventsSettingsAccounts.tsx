import { AddRegular, CalendarLtrRegular, DeleteRegular, InfoRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { EventAccount } from "#common/records/event.ts";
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
import { useEventRequest, useEventRequests } from "../requests.ts";
import { useEventsAccountsList } from "../store.ts";

const texts = "events:components.settings.accounts";
const byAge = (one: EventAccount, other: EventAccount) => one.createdAt.localeCompare(other.createdAt);

/** The calendars elsewhere in which events can be kept. */
export function EventsSettingsAccounts({ search = "" }: { search?: string }) {
  const { t } = useTranslation("events");
  const mayWrite = useCan()("settings.modules.write");
  const { confirm } = useModalManager();
  const { list, status, load } = useEventsAccountsList({ autoload: true, background: true });
  const { dispatch } = useAppStore();
  const { authUrl, connectAccount, removeAccount } = useEventRequests();
  const { status: leaving } = useEventRequest("authUrl");

  useConsentReturn(async (answer) => void ((await connectAccount(answer)) && load()));

  async function add() {
    const address = await authUrl();
    // whoever comes back should not be led away again
    if (address) location.replace(address);
  }
  const remove = ({ id }: EventAccount) =>
    confirm({
      title: t(`${texts}.confirm.title`),
      message: t(`${texts}.confirm.message`),
      caption: t("core:components.actionsMenu.modalButtons.delete"),
      color: "error",
      onConfirm: async () => {
        if (await removeAccount(id)) dispatch(forgetRecords({ kind: "eventAccount", ids: [id] }));
      },
    });

  return (
    <PaneFrame
      footer={
        mayWrite && (
          <Button variant="contained" startIcon={<AddRegular />} loading={leaving === "loading"} onClick={() => void add()}>
            {t(`${texts}.button.add`)}
          </Button>
        )
      }
    >
      <HighlightFrame show={matchesSearch(search, [`${texts}.status.title`], t)}>
        {list.length > 0 ? (
          <ul className="divide-y divide-line-soft rounded-lg border border-line bg-surface">
            {list.toSorted(byAge).map((account) => (
              <li key={account.id} className="flex items-center gap-3 px-4 py-2.5">
                <CalendarLtrRegular fontSize={20} className="flex-none text-muted" />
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
            {t(`${texts}.empty`)}
          </EmptyStateBox>
        )}
      </HighlightFrame>
    </PaneFrame>
  );
}
