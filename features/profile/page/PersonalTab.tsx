import { useCanRead } from "#features/users/public.ts";
import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import type { Profile } from "../hooks.ts";
import { ownProfileCards } from "./ownProfileCards.tsx";

/** Shows the user's own data, as far as permissions allow. */
export const PersonalTab = ({ item }: { item: Profile }) => (
  <ProfileColumns section="profile" cards={ownProfileCards} item={item} canRead={useCanRead(item.id)} />
);
