import { useEffect, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { get, patch } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

export type SettingChange = Pick<NotificationSetting, "type" | "state">;

export const {
  useRequests: useSettingsRequests,
  useRequest: useSettingsRequest,
  useResponse: useSettingsResponse,
} = declareRequests("notifications.settings", {
  /** Loads the settings of an employee. Those of the user come with the profile. */
  load: (userId: Id) => get(["users", "common", userId], { params: { relations: ["notifications_settings"] } }),
  change: (setting: SettingChange & { userId?: Id }) => patch(["notifications", "settings"], setting),
});

/** The notification settings of an employee, or the user's own ones if `userId` is omitted. */
export type SettingsSource = {
  userId?: Id;
  /** Ids of the settings; undefined until they are loaded. */
  ids: Id[] | null | undefined;
  status: RequestStatus;
  load: () => Promise<unknown>;
};

/** Delay in milliseconds before a change is sent, so that switching on and off quickly sends only the last state. */
const sendDelay = 300;

const noIds: Id[] = [];

/**
 * Returns an employee's notification settings, and a function that changes one. A new setting applies immediately, and is undone if its
 * request fails.
 */
export function useNotificationSettings({ userId, ids, load }: SettingsSource) {
  const stored = useRecords<NotificationSetting>("notificationSetting", ids ?? noIds);
  const { change } = useSettingsRequests();
  const [pending, setPending] = useState<SettingChange[]>([]);
  const timers = useRef(new Map<string, ReturnType<typeof setTimeout>>());
  const lastRequest = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => void load(), [load]);

  async function send(setting: SettingChange) {
    if (await change({ ...setting, ...(userId && { userId }) })) await load();
    setPending((all) => all.filter((one) => one !== setting));
  }
  return {
    // pending changes come first, because the first setting of a type applies
    settings: ids && [...pending, ...stored],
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
