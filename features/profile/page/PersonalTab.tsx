import { useCanRead } from "#features/users/public.ts";
import { ProfileColumns } from "#kit/person/ProfileColumns.tsx";
import type { Profile } from "../hooks.ts";
import { ownProfileCards } from "./pieces.tsx";

/** What the company knows of oneself, as far as it tells. */
export const PersonalTab = ({ item }: { item: Profile }) => (
  <ProfileColumns section="profile" pieces={ownProfileCards} item={item} canRead={useCanRead(item.id)} />
);
