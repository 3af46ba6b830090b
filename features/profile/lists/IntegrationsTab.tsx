/*
 * Shows the tenant id with a copy button, then one row for each entry of `messengers`. A row looks
 * up its token in the profile record and derives its buttons from two facts: whether a token
 * exists and whether the account is linked. Creating, renewing and deleting all go through `run`,
 * which sends the request and then reloads the profile, since the row keeps no copy of the token.
 */
import { AddRegular, ArrowClockwiseRegular, BotRegular, PlugDisconnectedRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import { useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { TokenType } from "#common/records/token.ts";
import { buildSettings } from "#core/settings.ts";
import { useApiConfig } from "#core/state/useApiConfig.ts";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { CardStack } from "#kit/card/CardStack.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useProfile, type Profile } from "../hooks.ts";
import { useProfileIntegrations } from "../integrations.ts";

/**
 * Describes what differs between messengers, so that `MessengerRow` needs no special cases for any
 * of them.
 */
type Messenger = {
  /**
   * Also serves as the last part of the request path, as in profile, integrations, slack, and as
   * the React key of the row.
   */
  kind: "slack" | "telegram";
  name: string;
  /** Type of the token for linking an account. */
  tokenType: TokenType;
  /**
   * Each messenger keeps its link in a different field of the profile, so the check is a function.
   */
  isLinked: (item: Profile) => boolean;
  /**
   * Comes from the build settings. When it is undefined, the bot button is disabled and its
   * tooltip falls back to the messenger's name.
   */
  botUrl: string | undefined;
};

const messengers: Messenger[] = [
  {
    kind: "slack",
    name: "Slack",
    tokenType: "slackUserVerification",
    isLinked: (item) => !!item.slackChannelId,
    botUrl: buildSettings.slackBot,
  },
  {
    kind: "telegram",
    name: "Telegram",
    tokenType: "telegramUserVerification",
    isLinked: (item) => !!item.telegramId,
    botUrl: buildSettings.telegramBot,
  },
];

const texts = "profile:components.profileIntegrationTabPanel";

/** Returns the bot's name from its link: "@vorkan_bot" for "https://t.me/vorkan_bot". */
const botName = (url?: string) => url && `@${url.replace(/\/+$/, "").split("/").pop()}`;

/** Lists messengers for notifications, with the codes for linking an account. */
export function IntegrationsTab({ item }: { item: Profile }) {
  const { t } = useTranslation("profile");
  const { show } = useSnackbarInitiator();
  // The config calls this value `clientId`, while the texts on this page call it the tenant id.
  const { clientId: tenantId } = useApiConfig();
  return (
    <CardStack>
      <Alert
        severity="info"
        variant="outlined"
        className="items-center! py-1!"
        action={
          <CopyLinkButton
            link={tenantId}
            tooltip={t(`${texts}.iconTooltip.copyClientId`)}
            onCopy={() => show({ message: t(`${texts}.tooltip.clientIdCopied`) }, "info")}
          />
        }
      >
        {t(`${texts}.tenantId`)}: {tenantId}
      </Alert>
      <ul className="divide-y divide-line-soft overflow-hidden rounded-lg border border-line bg-surface">
        {messengers.map((messenger) => (
          <MessengerRow key={messenger.kind} messenger={messenger} item={item} />
        ))}
      </ul>
    </CardStack>
  );
}

/**
 * There are three states. Without a token only the create button appears. With a token but no
 * linked account there are the bot, renew and copy buttons. Once the account is linked, the unlink
 * button joins them.
 */
function MessengerRow({ messenger: { kind, name, tokenType, isLinked, botUrl }, item }: { messenger: Messenger; item: Profile }) {
  const { t } = useTranslation("profile");
  const { show } = useSnackbarInitiator();
  const { confirm } = useModalManager();
  const { load } = useProfile();
  const { createIntegration, updateIntegration, deleteIntegration } = useProfileIntegrations();
  // Belongs to one row, so a request for one messenger leaves the buttons of the other usable.
  const [isBusy, setBusy] = useState(false);
  // The profile can hold tokens of several types, so the row picks the one that matches its
  // messenger. The result is undefined while the tokens are not loaded or none matches.
  const token = item.tokens?.find(({ type }) => type === tokenType)?.token;
  const isAccountLinked = isLinked(item);

  // Keeps the row's buttons disabled until the reload is over as well. Enabling them after the
  // request alone would offer actions for the old token.
  async function run(change: (kind: Messenger["kind"]) => Promise<unknown>) {
    setBusy(true);
    await change(kind);
    // Called without arguments, `load` requests the complete profile, and it swallows its own
    // errors.
    await load();
    setBusy(false);
  }
  const dialogTexts = `${texts}.confirm.disintegrate`;
  // Unlinking only opens a dialog; the token is deleted once the user confirms. Creating and
  // renewing run at once.
  const unlink = () =>
    confirm({
      title: t(`${dialogTexts}.title`),
      message: t(`${dialogTexts}.message`),
      caption: t(`${dialogTexts}.button.caption`),
      cancelCaption: t(`${dialogTexts}.button.cancel`),
      color: "error",
      onConfirm: () => void run(deleteIntegration),
    });
  // Builds the buttons that change the token. `text` is a key under `iconTooltip`, not a finished
  // label. The bot and copy buttons are made separately because they stay usable during a request.
  const button = (text: string, icon: ReactNode, onClick: () => void, className = "") => (
    <TooltipIconButton title={t(`${texts}.iconTooltip.${text}`)} onClick={onClick} buttonProps={{ disabled: isBusy, className }}>
      {icon}
    </TooltipIconButton>
  );
  return (
    <li className="relative flex min-h-14 items-center gap-3 py-2 pr-3 pl-5">
      <i style={{ background: `var(--${isAccountLinked ? "green" : "gray"}-mark)` }} className="absolute inset-y-0 left-0 w-1" />
      <div className="min-w-0 flex-1 leading-4">
        <b className="block font-semibold text-ink">{name}</b>
        {token && <OverflowText className="text-xs text-muted">{token}</OverflowText>}
      </div>
      <div className="flex flex-none gap-1">
        {!token && button("createToken", <AddRegular fontSize={20} />, () => void run(createIntegration))}
        {token && (
          <>
            {isAccountLinked && button("disintegrate", <PlugDisconnectedRegular fontSize={20} />, unlink, "text-error")}
            <TooltipIconButton
              title={botName(botUrl) ?? name}
              onClick={() => void window.open(botUrl, "_blank", "noopener,noreferrer")}
              buttonProps={{ disabled: !botUrl }}
            >
              <BotRegular fontSize={20} />
            </TooltipIconButton>
            {button("update", <ArrowClockwiseRegular fontSize={20} />, () => void run(updateIntegration))}
            <CopyLinkButton
              link={token}
              tooltip={t(`${texts}.iconTooltip.copyToken`)}
              onCopy={() => show({ message: t(`${texts}.tooltip.tokenCopied`) }, "info")}
            />
          </>
        )}
      </div>
    </li>
  );
}
