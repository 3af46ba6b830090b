/*
 * Shows notification settings as cards of switches, one card per feature. The outer component
 * takes a source of settings, turns it into a list and a change function through
 * useNotificationSettings, and shows a spinner or an error until the list exists. The inner one
 * needs only the list and the callback, so it also works with settings held in local state, as the
 * gallery does. Clicks travel up through onChange, and the new position comes back down in the
 * list.
 */
import Switch from "@mui/material/Switch";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import type { NotificationDeclaration } from "#common/notification.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { allNotifications, featureOf, notificationIcon } from "./notificationParts.tsx";
import { useNotificationSettings, type SettingChange, type SettingsSource } from "./settings.ts";

type SwitchesProps = {
  settings: readonly SettingChange[];
  onChange: (type: string, state: boolean) => void;
};

const byFeature = Map.groupBy(allNotifications, featureOf);

/** Edits the notification settings of an employee. */
export function NotificationSettingsSwitches(source: SettingsSource) {
  const { settings, onChange } = useNotificationSettings(source);
  // Settings are missing as long as the source has no ids. An empty list of ids still gives an
  // array, so an employee without stored settings sees the switches and not the spinner.
  if (!settings)
    return source.status === "error" ? <LoadErrorMessage retry={() => void source.load()} /> : <Spinner className="mx-auto my-20 block!" />;
  return <NotificationSwitches settings={settings} onChange={onChange} />;
}

/** Shows a card for each feature with a switch for each notification type. */
export const NotificationSwitches = (props: SwitchesProps) => (
  <div className="-mb-2 gap-2 lg:columns-2 *:mb-2 *:break-inside-avoid">
    {[...byFeature].map(([feature, notifications]) => (
      <FeatureSwitches key={feature} {...props} feature={feature} notifications={notifications} />
    ))}
  </div>
);

function FeatureSwitches({
  feature,
  notifications,
  ...rest
}: SwitchesProps & { feature: string; notifications: NotificationDeclaration[] }) {
  const { t } = useTranslation(feature);
  // An optional notification gets a switch only if the settings already hold an entry of its type;
  // the others are listed regardless.
  return (
    <CardBox title={t(`${feature}:notices.title`)} disablePadding disableGap>
      {notifications
        .filter(({ type, isOptional }) => !isOptional || rest.settings.some((setting) => setting.type === type))
        .map((notification) => (
          <NotificationSwitch key={notification.type} notification={notification} {...rest} />
        ))}
    </CardBox>
  );
}

function NotificationSwitch({ notification, settings, onChange }: SwitchesProps & { notification: NotificationDeclaration }) {
  const { t } = useTranslation(featureOf(notification));
  const canWrite = useCan()("profile.settings.notifications.write");
  const id = useId();
  // The first entry of a type decides, and no entry means off. With a pending { type: "a", state:
  // false } ahead of a stored { type: "a", state: true }, find stops at the pending one and the
  // switch is off.
  return (
    <div
      className={`flex items-center gap-3 border-b border-line-soft px-5 py-2 last:border-transparent ${canWrite ? "" : "cursor-not-allowed"}`}
    >
      {notificationIcon(notification)}
      <div className="min-w-0 flex-1 leading-4">
        <b id={id} className="block font-semibold text-ink">
          {t(`${notification.translationKey}.wish`)}
        </b>
        <span className="text-xs text-muted">{t(`${notification.translationKey}.about`)}</span>
      </div>
      <Switch
        checked={settings.find(({ type }) => type === notification.type)?.state ?? false}
        disabled={!canWrite}
        onChange={(_, state) => onChange(notification.type, state)}
        slotProps={{ input: { "aria-labelledby": id } }}
      />
    </div>
  );
}
