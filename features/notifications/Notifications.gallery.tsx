/*
 * Supplies the gallery with sample notifications and a working set of switches that need no
 * server. The entries pair declarations with fixed data, while the switches keep their settings in
 * component state and run inside a store of their own.
 */
import { useState } from "react";
import { Provider } from "react-redux";
import { declareNotification } from "#common/notification.ts";
import { personChanged } from "#common/notifications/users.ts";
import { careerPageChanged, vacancyPublished } from "#common/notifications/vacancies.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { NotificationEntry } from "./NotificationEntry.tsx";
import { NotificationSwitches } from "./NotificationSettingsSwitches.tsx";

/**
 * Covers three kinds of line in one entry: plain text, a range of days and a moment in UTC. Its
 * lines ignore their argument, so empty data is enough.
 */
const notificationWithDates = declareNotification("vacancies:item.notification.closed", {
  translationKey: "vacancies:notices.publication",
  lines: () => ["Office manager", { days: ["2026-07-06", "2026-07-17"] }, { moment: "2026-07-20T09:30:00Z" }],
});

function Switches() {
  const [settings, setSettings] = useState([{ type: personChanged.type, state: true }]);
  // The initializer runs once per mount, so a click on a switch does not replace the store. The
  // token is set before the first render because the switches ask useCan for the write permission.
  const [store] = useState(() => {
    const galleryStore = createAppStore([]);
    galleryStore.dispatch(authSlice.actions.touchToken({ id: "viewer", permissions: ["all"] }));
    return galleryStore;
  });
  return (
    <Provider store={store}>
      <div className="grid max-w-120 gap-2">
        <NotificationSwitches
          settings={settings}
          onChange={(type, state) => setSettings((current) => [...current.filter((one) => one.type !== type), { type, state }])}
        />
      </div>
    </Provider>
  );
}

export default gallery("Notices", {
  Entries: () => (
    <div className="grid max-w-80 gap-4">
      <NotificationEntry notification={personChanged as never} data={{ name: "Daria Kovalenko" }} />
      <NotificationEntry notification={vacancyPublished as never} data={{ id: "1", name: "Baker", isPublished: true }} />
      <NotificationEntry notification={careerPageChanged as never} data={{ settings: ["activated", "descriptionChanged"] }} />
      <NotificationEntry notification={notificationWithDates} data={{}} />
    </div>
  ),
  Switches,
});
