import { GroupsViewBox } from "#features/groups/public.ts";
import type { Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";

/** Lists the user's groups. Members can open their groups without a permission. */
export const GroupsTab = ({ item: { groups } }: { item: Profile }) => <GroupsViewBox groups={groups} title={false} {...returnToProfile} />;
