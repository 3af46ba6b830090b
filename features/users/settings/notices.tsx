/*
 * Shows change notices about people's records and builds the settings for them. Both halves share
 * one type string, `personData`: the tray entry compares an incoming entity with it, and the
 * settings pass it as the `type` of their only kind. The text inside the entry and the link both
 * come from the entity's untyped `data`.
 */
import { PersonRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { NotificationRenderer } from "#core/feature.ts";
import { NoticeEntry } from "#kit/feedback/NoticeEntry.tsx";
import { NoticeSwitches, type NoticeSettingsProps } from "#kit/feedback/NoticeSwitches.tsx";

/**
 * Matched against `entity.type` and also passed to the settings, so changing the string here
 * changes both at once.
 */
export const personData = "users:common.notification.personData";

/** Tells in the tray whose record was changed, and leads there. */
export const UsersNotification: NotificationRenderer = ({ entity, navigateMap }) => {
  // Called before the early return below, because React needs hooks to run in the same order on
  // every render, with or without an entity.
  const { t } = useTranslation("users");
  // The cast checks nothing at run time. Both fields are therefore optional, and their uses below
  // must cope with either being absent.
  const data = entity?.data as { changed_user_id?: string; name?: string } | undefined;
  const isOurs = entity?.type === personData;
  // From here on `entity` is known to be present, so `NoticeEntry` never gets an empty one from
  // this component.
  if (!entity) return null;
  // For an entity of another type the title is `false` and the link undefined, while the name is
  // still shown. With a matching type and `changed_user_id` "42" the link is `/users/42`; a
  // missing or empty id leaves the entry without a link.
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

const texts = "users:components.notificationsSettings";

/** Whether somebody is told of changes to people's records. */
export function UserNotificationsSettings(props: NoticeSettingsProps) {
  const { t } = useTranslation("users");
  // The labels are translated during render, inside the component, so they follow the language `t`
  // currently has.
  const kind = { type: personData, name: t(`${texts}.primary.personData`), explanation: t(`${texts}.secondary.personData`) };
  return <NoticeSwitches {...props} title={t(`${texts}.title`)} icon={PersonRegular} kinds={[kind]} />;
}
