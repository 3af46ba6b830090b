import Switch from "@mui/material/Switch";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { isEnabled, type NotificationDeclaration } from "#common/notification.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { allNotifications, featureOf, notificationIcon } from "./notificationParts.tsx";
import { useNotificationSettings } from "./settings.ts";

type SwitchesProps = {
  /** The settings that were changed. All others have their default. */
  settings: readonly Pick<NotificationSetting, "type" | "state">[];
  onChange: (type: string, state: boolean) => void;
};

const byFeature = Map.groupBy(allNotifications, featureOf);

/** Edits the notification settings of an employee, or the user's own ones if `userId` is omitted. */
export function NotificationSettingsSwitches({ userId }: { userId?: Id }) {
  const { settings, status, load, onChange } = useNotificationSettings(userId);
  if (!settings) return status === "error" ? <LoadErrorMessage retry={load} /> : <Spinner className="mx-auto my-20 block!" />;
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
  return (
    <CardBox title={t(`${feature}:notices.title`)} disablePadding disableGap>
      {notifications.map((notification) => (
        <NotificationSwitch key={notification.type} notification={notification} {...rest} />
      ))}
    </CardBox>
  );
}

function NotificationSwitch({ notification, settings, onChange }: SwitchesProps & { notification: NotificationDeclaration }) {
  const { t } = useTranslation(featureOf(notification));
  const canWrite = useCan()("profile.settings.notifications.write");
  const id = useId();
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
        checked={isEnabled(notification, settings)}
        disabled={!canWrite}
        onChange={(_, state) => onChange(notification.type, state)}
        slotProps={{ input: { "aria-labelledby": id } }}
      />
    </div>
  );
}
