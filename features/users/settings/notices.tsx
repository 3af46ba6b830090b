import { PersonRegular } from "@fluentui/react-icons";
import Switch from "@mui/material/Switch";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import type { NotificationSetting } from "#common/records/notification.ts";
import type { NotificationRenderer } from "#core/feature.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { NoticeEntry } from "#kit/feedback/NoticeEntry.tsx";

export const personData = "users:common.notification.personData";

/** Tells in the tray whose record was changed, and leads there. */
export const UsersNotification: NotificationRenderer = ({ entity, navigateMap }) => {
  const { t } = useTranslation("users");
  const data = entity?.data as { changed_user_id?: string; name?: string } | undefined;
  const isOurs = entity?.type === personData;
  if (!entity) return null;
  return (
    <NoticeEntry
      {...{ entity, navigateMap }}
      icon={PersonRegular}
      title={isOurs && t("users:components.notification.title.personData")}
      to={isOurs && data?.changed_user_id ? `/users/${data.changed_user_id}` : undefined}
    >
      {data?.name}
    </NoticeEntry>
  );
};

type UserNotificationsSettingsProps = {
  settings: Pick<NotificationSetting, "type" | "state">[];
  /** Gets the state that the switch shows; whoever saves turns it round. */
  onChange: (type: string, state: boolean) => void;
};
const texts = "users:components.notificationsSettings";

/** Whether somebody is told of changes to people's records. */
export function UserNotificationsSettings({ settings, onChange }: UserNotificationsSettingsProps) {
  const { t } = useTranslation("users");
  const mayWrite = useCan()("profile.settings.notifications.write");
  const id = useId();
  const isOn = settings.some(({ type, state }) => type === personData && state);
  return (
    <CardBox title={t(`${texts}.title`)}>
      <div className={`flex items-center gap-3 ${mayWrite ? "" : "cursor-not-allowed"}`}>
        <PersonRegular fontSize={20} className="flex-none text-muted" />
        <div className="min-w-0 flex-1">
          <b id={id} className="block font-semibold text-ink">
            {t(`${texts}.primary.personData`)}
          </b>
          <span className="text-xs text-muted">{t(`${texts}.secondary.personData`)}</span>
        </div>
        <Switch
          checked={isOn}
          disabled={!mayWrite}
          onChange={() => onChange(personData, isOn)}
          slotProps={{ input: { "aria-labelledby": id } }}
        />
      </div>
    </CardBox>
  );
}
