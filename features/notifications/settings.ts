import { useEffect, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import { useRecord, useRecords } from "#core/records/useRecords.ts";
import { get, patch } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

type Choice = Pick<NotificationSetting, "type" | "state">;

export const {
  useRequests: useSettingsRequests,
  useRequest: useSettingsRequest,
  useResponse: useSettingsResponse,
} = declareRequests("notifications.settings", {
  load: (user: Id) => get(["users", "common", user], { params: { relations: ["notifications_settings"] } }),
  change: (choice: Choice & { userId?: Id }) => patch(["notifications", "settings"], choice),
});

/** Delay in milliseconds before a change is sent, so that switching back sends nothing. */
const delay = 300;

const none: Id[] = [];

/**
 * Returns the changed settings; undefined until they are loaded. A switch moves immediately and returns if the request fails. Each is sent
 * separately.
 */
export function useSwitches(user: Id, isOwn: boolean) {
  const held = useRecord<{ notificationsSettings?: Id[] }>("user", user)?.notificationsSettings;
  const stored = useRecords<NotificationSetting>("notificationSetting", held ?? none);
  const { load, change } = useSettingsRequests();
  const { status } = useSettingsRequest("load");
  const [pending, setPending] = useState<Choice[]>([]);
  const timers = useRef(new Map<string, ReturnType<typeof setTimeout>>());
  const last = useRef<Promise<unknown>>(Promise.resolve());
  useEffect(() => void load(user), [user, load]);

  async function send(choice: Choice) {
    if (await change({ ...choice, ...(!isOwn && { userId: user }) })) await load(user);
    setPending((all) => all.filter((one) => one !== choice));
  }
  return {
    status,
    load: () => void load(user),
    settings: held && [...pending, ...stored],
    onChange(type: string, state: boolean) {
      const choice = { type, state };
      setPending((all) => [choice, ...all.filter((one) => one.type !== type)]);
      clearTimeout(timers.current.get(type));
      timers.current.set(
        type,
        setTimeout(() => void (last.current = last.current.then(() => send(choice))), delay),
      );
    },
  };
}
