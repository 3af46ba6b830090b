/*
 * Connects the shared accounts pane to the events feature by passing it the list of accounts, the
 * texts, an icon and the requests. `authUrl` gets the address for connecting a calendar, and the
 * pane counts as redirecting while that request is loading. `connectAccount` and `removeAccount`
 * change the connected accounts.
 */
import { CalendarLtrRegular } from "@fluentui/react-icons";
import { AccountsPane } from "#features/settings/panes.ts";
import { useEventRequest, useEventRequests } from "../requests.ts";
import { useEventsAccountsList } from "../store.ts";

const icon = <CalendarLtrRegular fontSize={20} className="flex-none text-muted" />;

/** Connects external calendars. */
export function EventsSettingsAccounts({ search }: { search?: string }) {
  const { authUrl, connectAccount, removeAccount } = useEventRequests();
  return (
    <AccountsPane
      search={search}
      texts="events:components.settings.accounts"
      translationKeys={{ add: "button.add", empty: "empty", confirm: "confirm" }}
      kind="eventAccount"
      // `background`: an error does not replace the page
      accounts={useEventsAccountsList({ autoload: true, background: true })}
      iconOf={() => icon}
      requests={{ authUrl, connect: connectAccount, remove: removeAccount }}
      isRedirecting={useEventRequest("authUrl").status === "loading"}
    />
  );
}
