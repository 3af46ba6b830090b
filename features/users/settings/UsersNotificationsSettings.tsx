import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { textFormats } from "#common/formats.ts";
import { matchesSearch } from "#core/lib/search.ts";
import { useCan } from "#core/session/useAuth.ts";
import { SettingsPane, useSettingsForm } from "#features/settings/panes.ts";
import { HighlightFrame } from "#kit/feedback/HighlightFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { keywords } from "./keywords.ts";

const texts = "users:components.userSettings.form";
const schema = v.object({
  discordWebhookUrl: v.pipe(
    v.string(),
    v.trim(),
    v.check((address) => !address || textFormats.url.test(address), `${texts}.validation.discordWebhookUrl.valid`),
  ),
  discordNotificationNewUser: v.boolean(),
});
const keys = { discordWebhookUrl: "users.discord.webhook.url", discordNotificationNewUser: "users.discord.notification.newUser" };
const empty = { discordWebhookUrl: "", discordNotificationNewUser: false };

/** Where the company's chat is told of newcomers. */
export function UsersNotificationsSettings({ search = "" }: { search?: string }) {
  const { t } = useTranslation("users");
  const mayWrite = useCan()("settings.notifications.write");
  const form = useSettingsForm({ keys, empty, schema });
  const isFound = matchesSearch(search, keywords.discord, t);
  const field = (name: keyof typeof keys) => ({ name, label: t(`${texts}.fieldLabel.${name}`), disabled: !mayWrite, markDirty: true });
  return (
    <SettingsPane form={form} mayWrite={mayWrite}>
      <HighlightFrame show={isFound}>
        <InputTextField {...field("discordWebhookUrl")} />
      </HighlightFrame>
      <HighlightFrame show={isFound}>
        <SwitchField {...field("discordNotificationNewUser")} />
      </HighlightFrame>
    </SettingsPane>
  );
}
