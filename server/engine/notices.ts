import type { Id } from "#common/api.ts";
import { notification, notificationSetting } from "#common/records/notification.ts";
import { contextOf, type Context } from "./context.ts";
import type { Person } from "./person.ts";
import type { Service } from "./service.ts";
import { personOf } from "./sessions.ts";
import type { Tenant } from "./tenants.ts";

/** A request, or the work of a job, which nobody causes. */
type Cause = { service: Service; tenant: Tenant; person?: Person };

export type Notice<Data extends object> = {
  /** The name of its event, by which people switch it on. */
  type: string;
  /** Tells those who want to know, may know and did not cause it; of several people only these, where they are named. */
  send: (cause: Cause, data: Data, to?: readonly Id[]) => void;
};

/** A type of notice: what it carries, and who may get it. */
export const declareNotice = <Data extends object>(type: string, mayGet: (data: Data, context: Context) => boolean): Notice<Data> => ({
  type,
  send({ service, tenant, person: causer }, data, to) {
    const { store } = tenant;
    const wanting = store.find(notificationSetting, "type = ? AND state", type).map((setting) => setting.userId);
    const receivers = wanting.filter((id) => {
      const person = id !== causer?.id && (!to || to.includes(id)) && personOf(store, id);
      return person && mayGet(data, contextOf(store, person));
    });
    if (receivers.length === 0) return;
    store.transaction(() => {
      for (const userId of receivers) store.insert(notification, { userId, type, data: JSON.stringify(data) });
    });
    service.events.send(tenant, type, { data }, ({ id }) => receivers.includes(id));
  },
});
