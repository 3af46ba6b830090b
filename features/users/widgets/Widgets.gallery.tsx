/*
 * Shows both dashboard widgets with sample people, one under its standard title and the other
 * under a given name.
 */
import { gallery } from "#kit/gallery/gallery.ts";
import { UsersTodayBirthDaysWidget, UsersTodayWorkAnniversary } from "./UpcomingDaysWidget.tsx";

export default gallery("Employees on the dashboard", {
  "Coming days": () => (
    <div className="grid gap-4 sm:grid-cols-2">
      <UsersTodayBirthDaysWidget id="1" mode="mock" />
      <UsersTodayWorkAnniversary id="2" mode="mock" name="Years with us" />
    </div>
  ),
});
