import { useState } from "react";
import { Provider } from "react-redux";
import { declareNotice } from "#common/notice.ts";
import { personChanged } from "#common/notices/users.ts";
import { careerPageChanged, vacancyPublished } from "#common/notices/vacancies.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { NotificationEntry } from "./NotificationEntry.tsx";
import { NoticeSwitches } from "./NotificationSettingsSwitches.tsx";

const dated = declareNotice("vacancies:item.notification.closed", {
  words: "vacancies:notices.publication",
  tells: () => ["Office manager", { days: ["2026-07-06", "2026-07-17"] }, { moment: "2026-07-20T09:30:00Z" }],
});

function Switches() {
  const [settings, setSettings] = useState([{ type: personChanged.type, state: true }]);
  const [store] = useState(() => {
    const own = createAppStore([]);
    own.dispatch(authSlice.actions.touchToken({ id: "viewer", permissions: ["all"] }));
    return own;
  });
  return (
    <Provider store={store}>
      <div className="grid max-w-120 gap-2">
        <NoticeSwitches
          settings={settings}
          onChange={(type, state) => setSettings((held) => [...held.filter((one) => one.type !== type), { type, state }])}
        />
      </div>
    </Provider>
  );
}

export default gallery("Notices", {
  Entries: () => (
    <div className="grid max-w-80 gap-4">
      <NotificationEntry notice={personChanged as never} data={{ name: "Daria Kovalenko" }} />
      <NotificationEntry notice={vacancyPublished as never} data={{ id: "1", name: "Baker", isPublished: true }} />
      <NotificationEntry notice={careerPageChanged as never} data={{ settings: ["activated", "descriptionChanged"] }} />
      <NotificationEntry notice={dated} data={{}} />
    </div>
  ),
  Switches,
});
