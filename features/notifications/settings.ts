import { useEffect, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import { useRecord, useRecords } from "#core/records/useRecords.ts";
import { get, patch } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { useAuth } from "#core/session/useAuth.ts";

type SettingChange = Pick<NotificationSetting, "type" | "state">;

export const {
  useRequests: useSettingsRequests,
  useRequest: useSettingsRequest,
  useResponse: useSettingsResponse,
} = declareRequests("notifications.settings", {
  load: (user: Id) => get(["users", "common", user], { params: { relations: ["notifications_settings"] } }),
  change: (setting: SettingChange & { userId?: Id }) => patch(["notifications", "settings"], setting),
});

/** Delay in milliseconds before a change is sent, so that switching on and off quickly sends only the last state. */
const sendDelay = 300;

const noIds: Id[] = [];

/**
 * Returns the notification settings that an employee has changed; all others have their defaults. If `userId` is omitted, they are the
 * user's own ones. Until they are loaded, they are undefined. A new setting applies immediately, and is undone if its request fails.
 */
export function useNotificationSettings(userId?: Id) {
  const { id: ownId } = useAuth();
  const user = userId ?? ownId!;
  const storedIds = useRecord<{ notificationsSettings?: Id[] }>("user", user)?.notificationsSettings;
  const stored = useRecords<NotificationSetting>("notificationSetting", storedIds ?? noIds);
  const { load, change } = useSettingsRequests();
  const { status } = useSettingsRequest("load");
  const [pending, setPending] = useState<SettingChange[]>([]);
  const timers = useRef(new Map<string, ReturnType<typeof setTimeout>>());
  const lastRequest = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => void load(user), [user, load]);

  async function send(setting: SettingChange) {
    if (await change({ ...setting, ...(userId && { userId }) })) await load(user);
    setPending((all) => all.filter((one) => one !== setting));
  }
  return {
    status,
    load: () => void load(user),
    // pending changes come first, because the first setting of a type applies
    settings: storedIds && [...pending, ...stored],
    onChange(type: string, state: boolean) {
      const setting = { type, state };
      setPending((all) => [setting, ...all.filter((one) => one.type !== type)]);
      clearTimeout(timers.current.get(type));
      function sendAfterLastRequest() {
        lastRequest.current = lastRequest.current.then(() => send(setting));
      }
      timers.current.set(type, setTimeout(sendAfterLastRequest, sendDelay));
    },
  };
}
