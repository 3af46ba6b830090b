/*
 * Lists the connected accounts that the caller passes in and lets users with write permission add
 * or remove them. Adding leaves the app: the footer button goes through `confirmFirst`, then
 * fetches the provider's URL and replaces the current page with it. On the way back,
 * `useConsentReturn` hands over the consent, `requests.connect` uses it, and a truthy result
 * reloads the list. Removing stays on the page and drops the record from the app store after the
 * request has succeeded.
 */
import { AddRegular, DeleteRegular, InfoRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useEffect, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { forgetRecords } from "#core/records/recordsSlice.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { useIsCurrentPage } from "#kit/page/useIsCurrentPage.ts";
import { PaneFrame } from "./SettingsPane.tsx";
import { useConsentReturn } from "./useConsentReturn.ts";

/**
 * The rows are sorted by comparing `createdAt` as text, so it needs a format whose text order is
 * also its time order, such as ISO 8601. A `status` without a translation is shown as it is.
 */
type Account = { id: Id; email: string; status: string; createdAt: string };

type AccountsPaneProps<A extends Account> = {
  search?: string;
  /** Prefix of the translation keys, including `status` and those in `translationKeys`. */
  texts: string;
  translationKeys: { add: string; empty: string; confirm: string };
  /** Kind of the account records. */
  kind: string;
  /**
   * `load` is registered directly as a focus listener, so it is then called with the event as its
   * argument. It should also keep its identity between renders, since each new function makes the
   * effect subscribe again.
   */
  accounts: { list: A[]; status: RequestStatus; load: () => unknown };
  iconOf: (account: A) => ReactNode;
  requests: {
    /**
     * Without a URL the user stays on this page.
     */
    authUrl: () => Promise<string | undefined>;
    connect: Parameters<typeof useConsentReturn>[0];
    /**
     * A truthy result means that the account is gone. With a falsy one the record stays in the
     * store and therefore in the list.
     */
    remove: (id: Id) => Promise<unknown>;
  };
  isRedirecting: boolean;
  /** Asks for confirmation before the provider's page opens. */
  confirmFirst?: (openProvider: () => void) => void;
};

/** Lists accounts at an external provider, which are connected on the provider's page. */
export function AccountsPane<A extends Account>(props: AccountsPaneProps<A>) {
  // Without `confirmFirst`, the default calls its argument at once, so the provider's page opens
  // with no question in between.
  const { search = "", texts, translationKeys, kind, iconOf, requests, isRedirecting, confirmFirst = (open) => open() } = props;
  const { list, status, load } = props.accounts;
  // The namespace is the part before the colon: with `texts` set to "users:discord.accounts", it
  // is "users".
  const { t } = useTranslation(texts.split(":")[0]);
  // Without this permission the list can still be read, but the add and delete buttons are left
  // out.
  const canWrite = useCan()("settings.modules.write");
  const { confirm } = useModalManager();
  const { dispatch } = useAppStore();
  const isCurrentPage = useIsCurrentPage();
  // if the provider's page opens in another window, the list reloads when this one gets the focus again
  useEffect(() => {
    addEventListener("focus", load);
    // Removal only works with the same function reference that was added, which is why `load` is
    // passed without a wrapper.
    return () => removeEventListener("focus", load);
  }, [load]);
  useConsentReturn(async (consent) => {
    if (await requests.connect(consent)) void load();
  });

  async function openProvider() {
    // The user may move to another page while this request runs. Hence `isCurrentPage` is asked
    // after the await, so that a late answer does not pull them away from there.
    const url = await requests.authUrl();
    // replaces the history entry, because the provider's page leads back to this one
    if (url && isCurrentPage()) location.replace(url);
  }
  const remove = ({ id }: A) =>
    confirm({
      title: t(`${texts}.${translationKeys.confirm}.title`),
      message: t(`${texts}.${translationKeys.confirm}.message`),
      caption: t("core:components.actionsMenu.modalButtons.delete"),
      color: "error",
      // Forgetting the record by its kind and id updates the store without another request for the
      // whole list.
      onConfirm: async () => {
        if (await requests.remove(id)) dispatch(forgetRecords({ kind, ids: [id] }));
      },
    });

  // Used only while the list is empty. Accounts that are already in the list stay visible during a
  // reload or after an error, and neither the error message nor the loading state replaces them.
  const noAccounts =
    status === "error" ? (
      <LoadErrorMessage retry={() => void load()} />
    ) : (
      <EmptyStateBox icon={<InfoRegular />} loading={status === "loading"}>
        {t(`${texts}.${translationKeys.empty}`)}
      </EmptyStateBox>
    );
  return (
    <PaneFrame
      footer={
        canWrite && (
          <Button
            variant="contained"
            startIcon={<AddRegular />}
            loading={isRedirecting}
            onClick={() => confirmFirst(() => void openProvider())}
          >
            {t(`${texts}.${translationKeys.add}`)}
          </Button>
        )
      }
    >
      <HighlightFrame show={matchesSearch(search, [`${texts}.status.title`], t)}>
        {list.length > 0 ? (
          <ul className="divide-y divide-line-soft rounded-lg border border-line bg-surface">
            {list
              .toSorted((one, other) => one.createdAt.localeCompare(other.createdAt))
              .map((account) => (
                <li key={account.id} className="flex items-center gap-3 px-4 py-2.5">
                  {iconOf(account)}
                  <span className="min-w-0 flex-1">
                    <span className="block truncate font-semibold text-ink">{account.email}</span>
                    <span className="block text-xs text-muted">
                      {t(`${texts}.status.title`)} {t(`${texts}.status.${account.status}`, { defaultValue: account.status })}
                    </span>
                  </span>
                  {canWrite && (
                    <TooltipIconButton title={t(`${texts}.button.delete`)} onClick={() => remove(account)}>
                      <DeleteRegular fontSize={20} />
                    </TooltipIconButton>
                  )}
                </li>
              ))}
          </ul>
        ) : (
          noAccounts
        )}
      </HighlightFrame>
    </PaneFrame>
  );
}
