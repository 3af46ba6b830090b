import { useState } from "react";
import { Provider } from "react-redux";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { gallery } from "#kit/gallery/gallery.ts";
import { personData, UserNotificationsSettings, UsersNotification } from "../settings/notices.tsx";
import { UsersTodayBirthDaysWidget, UsersTodayWorkAnniversary } from "./ComingDaysWidget.tsx";

function Notices() {
  const [isOn, setOn] = useState(false);
  const [store] = useState(() => {
    const store = createAppStore([]);
    store.dispatch(authSlice.actions.touchToken({ id: "viewer", permissions: ["all"] }));
    return store;
  });
  return (
    <Provider store={store}>
      <div className="grid max-w-120 gap-4">
        <UsersNotification entity={{ id: "1", type: personData, data: { name: "Daria Kovalenko" } }} navigateMap={{}} />
        <UserNotificationsSettings settings={[{ type: personData, state: isOn }]} onChange={(_, state) => setOn(!state)} />
      </div>
    </Provider>
  );
}

export default gallery("Employees on the dashboard and in notices", {
  "Coming days": () => (
    <div className="grid gap-4 sm:grid-cols-2">
      <UsersTodayBirthDaysWidget id="1" mode="mock" />
      <UsersTodayWorkAnniversary id="2" mode="mock" name="Years with us" />
    </div>
  ),
  Notices,
});
