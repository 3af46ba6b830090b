import { LeaveAccrualHistoryBox } from "#features/leave/public.ts";
import type { Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";
import { TabSurface } from "./TabCard.tsx";

/** Shows the history of the user's leave balances. */
export const LeaveHistoryTab = ({ item }: { item: Profile }) => (
  <TabSurface>
    <LeaveAccrualHistoryBox id={item.id} backTo={returnToProfile.returnTo} backToTitle={returnToProfile.returnToTitle} />
  </TabSurface>
);
