import { useState } from "react";
import type { Id } from "#common/api.ts";
import type { NotificationSetting } from "#common/records/notification.ts";
import { useRecords } from "#core/records/useRecords.ts";
import { get, patch } from "#core/requests/ask.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";

type Choice = Pick<NotificationSetting, "type" | "state">;

export const { useRequests: useSettingsRequests, useResponse: useSettingsResponse } = declareRequests("notifications.settings", {
  load: (user: Id) => get(["users", "common", user], { params: { relations: ["notifications_settings"] } }),
  change: (choice: Choice & { userId?: Id }) => patch(["notifications", "settings"], choice),
});

/** The switches that somebody has touched. A switch moves at once, and back if the change was refused. */
export function useSwitches(ids: Id[], reload: () => Promise<unknown>, userId?: Id) {
  const stored = useRecords<NotificationSetting>("notificationSetting", ids);
  const { change } = useSettingsRequests();
  const [pending, setPending] = useState<Choice[]>([]);
  return {
    settings: [...pending, ...stored],
    async onChange(type: string, state: boolean) {
      const choice = { type, state };
      setPending((held) => [choice, ...held]);
      if (await change({ ...choice, userId })) await reload();
      setPending((held) => held.filter((one) => one !== choice));
    },
  };
}
