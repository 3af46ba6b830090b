import { GroupsViewBox } from "#features/groups/public.ts";
import type { Profile } from "../hooks.ts";
import { returnToProfile } from "../wayToProfile.ts";

/** The groups in which one is. Their pages are open to their people, whatever keys they hold. */
export const GroupsTab = ({ item: { groups } }: { item: Profile }) => <GroupsViewBox groups={groups} title={false} {...returnToProfile} />;
